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
    /// Stores what stands in an open form, in case the program ends. Several forms may be open.
    void saveDrafts(const void* form, const QList<WrittenMessage>& messages);

    /// The oldest message that was sent to this room, or without a room from the sending form, and
    /// whose page has gone. The page that asks looks after it from now on.
    std::shared_ptr<Outgoing> resume(std::optional<qint64> chatRoomId);
    /// Takes out the oldest half-written message for this room, or without a room for the sending
    /// form.
    std::optional<WrittenMessage> takeWaiting(std::optional<qint64> chatRoomId);

    /// Watches the messages on their way for Leaving, which asks before the program or the session
    /// ends. changed() tells each change.
    Leaving::Watch watch() const;

Q_SIGNALS:
    /// The service has taken the message and given it an id.
    void accepted(const palindorvex::message::WrittenMessage& message);

private:
    void onReset() override;
    void onDispose() override;

    /// Takes up what the last run has left, as soon as a user is signed in, and what the service
    /// has cut off by ending this user's last session.
    void begin();
    /// Takes in a message whose page has gone. If it was sent, and not changed since, the next page
    /// resumes it; otherwise it waits as half written.
    void takeIn(const WrittenMessage& message);

    QCoro::Task<> send(std::shared_ptr<Outgoing> outgoing, qint64 newestThere);
    /// The earlier message for which this one waits; null if there is none. So the messages to one
    /// room keep their order, and of two equal ones, neither is taken for the other.
    std::shared_ptr<Outgoing> predecessor(const std::shared_ptr<Outgoing>& outgoing) const;
    void follow(const std::shared_ptr<Outgoing>& outgoing);
    void tell(const std::shared_ptr<Outgoing>& outgoing);

    /// The messages that were sent and that the service doesn't have.
    QList<WrittenMessage> unsent() const;
    bool isKeeping() const;
    void saveOutgoing();
    void saveDrafts();

    std::shared_ptr<SentMessages> m_sent;
    std::shared_ptr<account::BaseController> m_account;
    std::shared_ptr<AuthState> m_auth;
    std::shared_ptr<Leaving> m_leaving;
    std::shared_ptr<Sender> m_sender;
    OutboxStorage m_storage;

    /// The messages that were sent, until the service has told how they fared. So a page finds its
    /// message when the user comes back.
    QList<std::shared_ptr<Outgoing>> m_outgoing;
    Drafts m_drafts;
    /// What the last user had written when the service ended the session. It is given back if this
    /// user is the next one to sign in, and otherwise forgotten.
    struct {
        QString user;
        QList<WrittenMessage> messages;
    } m_kept;
    /// The id of the newest message that the service has named to this device.
    qint64 m_newest = 0;
    /// Whether the outbox has taken up what was left for the user who is signed in.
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
