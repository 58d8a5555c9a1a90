#pragma once

#include "core/leaving/leaving.h"
#include "features/account/base_controller.h"
#include "features/message/sending/drafts.h"
#include "features/message/sending/outbox_storage.h"
#include "features/message/sending/sender.h"

namespace palindorvex::message {

/// Every message that this device has and the service doesn't: what is on its way, what was refused
/// and what is half written, from whatever page.
///
/// The end of a page stops nothing. A message that the service has refused, or that was never
/// finished, waits here until a page of its kind opens: the sending form, or its room.
///
/// All of it is stored on this device before it leaves (OutboxStorage), and the next start of the
/// program takes it up again. Nothing goes out by itself then: the outbox looks for what was posted
/// (Sender), and names what was not.
class Outbox : public Controller {
    Q_OBJECT

public:
    explicit Outbox(Container& container);

    /// Sends the message, or plans it. What is written to a room goes out one after the other.
    /// `newestThere` is the newest message that its page knows at the service.
    std::shared_ptr<Outgoing> store(WrittenMessage message, qint64 newestThere = 0);

    // Until the service has a message, either its page or the outbox looks after it.

    /// The page that sent the message goes. The next page of its kind takes the message up.
    void leave(const std::shared_ptr<Outgoing>& outgoing);
    /// The page turns to its next message. If the service has this one, no page takes it up again.
    void dismiss(const std::shared_ptr<Outgoing>& outgoing);
    /// The page has the message in its form again.
    void takeBack(const std::shared_ptr<Outgoing>& outgoing);
    /// This message no longer stands in a form: its page goes, or the user has typed over it.
    void keep(const WrittenMessage& message);
    /// What stands in an open form, in case the program ends. Several forms may be open.
    void saveDrafts(const void* form, const QList<WrittenMessage>& messages);

    /// The oldest message that was sent to this room, or without a room from the sending form, and
    /// whose page has gone. The page that asks looks after it from now on.
    std::shared_ptr<Outgoing> resume(std::optional<qint64> chatRoomId);
    /// The same for half-written messages.
    std::optional<WrittenMessage> takeWaiting(std::optional<qint64> chatRoomId);

    /// For whoever wants to leave the program or the session. Each change is told by changed().
    Leaving::Watch watch() const;

Q_SIGNALS:
    /// The service has named the message.
    void accepted(const palindorvex::message::WrittenMessage& message);

private:
    void onReset() override;
    void onDispose() override;

    /// Takes up what the last run has left, as soon as its user is there.
    void begin();
    /// A message without a page: one that was sent stays that message, the rest is half written.
    void takeIn(const WrittenMessage& message);

    QCoro::Task<> send(std::shared_ptr<Outgoing> outgoing, qint64 newestThere);
    /// An earlier message to the same room that has to reach the service first.
    std::shared_ptr<Outgoing> predecessor(const std::shared_ptr<Outgoing>& outgoing) const;
    void follow(const std::shared_ptr<Outgoing>& outgoing);
    void tell(const Outgoing& outgoing);

    bool isKeeping() const;
    void saveOutgoing();
    void saveDrafts();

    std::shared_ptr<SentMessages> m_sent;
    std::shared_ptr<account::BaseController> m_account;
    std::shared_ptr<AuthState> m_auth;
    std::shared_ptr<Sender> m_sender;
    OutboxStorage m_storage;

    /// What was sent, until the service has it. One that it has stays for as long as it tells more,
    /// so that the page finds it when the user comes back.
    QList<std::shared_ptr<Outgoing>> m_outgoing;
    Drafts m_drafts;
    /// The newest message that the service has named to this device.
    qint64 m_newest = 0;
    /// What the last run has left was read.
    bool m_hasBegun = false;
};

inline const Provider<Outbox> outboxProvider { "outboxProvider", Lifetime::Session,
    [](Container& container) {
        const auto outbox = std::make_shared<Outbox>(container);
        container.read(leavingProvider)->addSender(*outbox, [outbox = outbox.get()] {
            return outbox->watch();
        });
        return outbox;
    } };

}
