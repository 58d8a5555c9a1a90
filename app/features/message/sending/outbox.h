#pragma once

#include "core/leaving/leaving.h"
#include "features/account/base_controller.h"
#include "features/message/sending/immediate_send.h"
#include "features/message/sending/outbox_place.h"
#include "features/message/sending/outgoing.h"

#include <QTimer>

namespace palindorvex::message {

/// Every message that leaves this device, from whatever page. The end of that page doesn't stop it,
/// nor does another message. What the service has not taken waits here until a page of its kind
/// opens: the sending form, or the room that it was for.
///
/// All of it is stored before it leaves, and the next start of the program makes it again. Then
/// nothing goes out by itself: the outbox looks for what was posted, and tells what was not.
class Outbox : public Controller {
    Q_OBJECT

public:
    explicit Outbox(Container& container);

    /// Sends the message, or plans it. However often the same one is tried, it goes out once; the
    /// same words written twice are two messages. What is written to a room goes out one after the
    /// other. `newestThere` is the newest message that its page knows at the service.
    std::shared_ptr<Outgoing> store(WrittenMessage message, qint64 newestThere = 0);

    // Until the service has a message, either its page or the outbox looks after it.

    /// The page goes: the next one of its kind takes the message up.
    void leave(const std::shared_ptr<Outgoing>& outgoing);
    /// The page turns to its next message: what the service has goes on by itself.
    void dismiss(const std::shared_ptr<Outgoing>& outgoing);
    /// The page has the message in its form again.
    void takeBack(const std::shared_ptr<Outgoing>& outgoing);
    /// What a page leaves behind in its form.
    void keep(const WrittenMessage& message);

    /// For whoever wants to leave the program or the session. Each change is told by changed().
    Leaving::Watch watch() const;

    /// The oldest message that an earlier page of this kind has sent and left, or an earlier run.
    std::shared_ptr<Outgoing> resume(std::optional<qint64> chatRoomId);
    /// The oldest half-written one that waits for a page of this kind.
    std::optional<WrittenMessage> takeWaiting(std::optional<qint64> chatRoomId);
    /// What stands in an open form, for the case that the program ends. Several may be open.
    void saveDrafts(const void* form, const QList<WrittenMessage>& messages);

Q_SIGNALS:
    /// The service has named the message.
    void accepted(const palindorvex::message::WrittenMessage& message);

private:
    struct OpenForm {
        const void* form;
        /// As they are stored.
        boost::json::array drafts;
        bool hasContent;
    };
    /// Why the service has not taken the message; nothing when it has.
    using Refusal = std::optional<QString>;

    void onReset() override;
    void onDispose() override;

    QCoro::Task<> send(std::shared_ptr<Outgoing> outgoing);
    /// What the service has to have first.
    std::shared_ptr<Outgoing> predecessor(const std::shared_ptr<Outgoing>& outgoing) const;
    QCoro::Task<Refusal> post(std::shared_ptr<Outgoing> outgoing, Json body);
    void follow(Outgoing& outgoing, const SendProgress& progress);
    QCoro::Task<Refusal> plan(std::shared_ptr<Outgoing> outgoing, StoreRequest request);
    void accept(Outgoing& outgoing, qint64 messageId);

    /// The end of an attempt. After a lost answer the service is asked for the message, before
    /// anybody hears of it and then again until it has the message, or should have had it by now.
    QCoro::Task<> settle(
        std::shared_ptr<Outgoing> outgoing, Refusal refusal, std::chrono::milliseconds pause);
    void seekLater(const std::shared_ptr<Outgoing>& outgoing, std::chrono::milliseconds pause);
    void finish(const std::shared_ptr<Outgoing>& outgoing, const Refusal& refusal);
    void tell(const Outgoing& outgoing, const Refusal& refusal);
    /// Whether an earlier attempt got through.
    QCoro::Task<ServiceResult<bool>> isThere(std::shared_ptr<Outgoing> outgoing);
    /// One with the same words has left, and the service has not answered yet.
    bool hasTwinUnderWay(const Outgoing& outgoing) const;
    void takeFound(Outgoing& outgoing, const Message& found);
    void setOpen(Outgoing& outgoing, bool isOpen);

    bool hasDrafts() const;

    Json stored(const WrittenMessage& message) const;
    /// Another program may have gone on for a user who has signed out here.
    bool isOfOtherUser(const Json& stored) const;
    void save();
    void saveOpenForms();
    /// Says when this device doesn't keep what is written.
    void write(const char* key, const Json& json, bool hasMessages);
    /// Another program has ended: what it has left is this one's from now on.
    QCoro::Task<> takeOver();
    void load();
    /// Waits for the user whose it is.
    void read();
    /// The user is there: what an earlier run has left is told, or looked for.
    void begin();
    /// What was sent before is such a message again; the rest is half-written.
    std::shared_ptr<Outgoing> take(const WrittenMessage& message);

    std::shared_ptr<MessageService> m_service;
    std::shared_ptr<ImmediateSend> m_immediateSend;
    std::shared_ptr<SentMessages> m_sent;
    std::shared_ptr<account::BaseController> m_account;
    std::shared_ptr<AuthState> m_auth;
    std::shared_ptr<TokenService> m_tokens;
    OutboxPlace m_place;

    /// All that was sent and that the service has not taken, or whose page has not turned to the
    /// next one yet.
    QList<std::shared_ptr<Outgoing>> m_outgoing;
    /// Half-written.
    QList<WrittenMessage> m_waiting;
    QList<OpenForm> m_openForms;
    /// As they are stored: what other users have left on this device waits until they sign in.
    boost::json::array m_ofOthers;
    /// The newest message that the service has named to this device.
    qint64 m_newest = 0;
    /// The same before the last sign-out.
    qint64 m_formerNewest = 0;
    /// Those of an earlier run, until the user is there.
    QList<std::shared_ptr<Outgoing>> m_left;
    bool m_hasBegun = false;
    bool m_isKept = true;
    QTimer m_others;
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
