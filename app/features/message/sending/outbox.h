#pragma once

#include "core/storage/preferences.h"
#include "features/account/base_controller.h"
#include "features/message/sending/client_references.h"
#include "features/message/sending/immediate_send.h"
#include "features/message/sending/outgoing.h"

namespace palindorvex::message {

/// Every message that leaves this device, from whatever page. The end of that page doesn't stop it,
/// nor does another message. What the service has not taken waits here, over the end of the program
/// too, until a page of its kind opens: the sending form, or the room that it was for.
class Outbox : public Controller {
    Q_OBJECT

public:
    explicit Outbox(Container& container);

    /// Sends the message, or plans it. However often the same one is tried, it goes out once. What
    /// is written to a room goes out one after the other, and the same words twice are two
    /// messages.
    std::shared_ptr<Outgoing> store(const WrittenMessage& message);

    // Until the service has a message, either its page or the outbox looks after it.

    /// The page goes: the next one of its kind takes the message up.
    void leave(const std::shared_ptr<Outgoing>& outgoing);
    /// The page turns to its next message: what the service has goes on by itself.
    void dismiss(const std::shared_ptr<Outgoing>& outgoing);
    /// The page has the message in its form again.
    void takeBack(const std::shared_ptr<Outgoing>& outgoing);
    /// The page has found it at the service, whose answer was lost.
    void confirm(const std::shared_ptr<Outgoing>& outgoing, const Message& found);
    /// What a page leaves behind that it never sent.
    void keep(const WrittenMessage& message);

    /// How many messages the service has not named yet. What was refused doesn't count. Each change
    /// is told by changed().
    int onTheirWay() const;

    /// A message that an earlier page of this kind has left on its way.
    std::shared_ptr<Outgoing> resume(std::optional<qint64> chatRoomId);
    /// The oldest one that waits for a page of this kind.
    std::optional<WrittenMessage> takeWaiting(std::optional<qint64> chatRoomId);
    /// What stands in an open sending form, for the case that the program ends. Several may be
    /// open.
    void saveDraft(const void* form, const WrittenMessage& message);

private:
    /// Why the service has not taken the message; nothing when it has.
    using Refusal = std::optional<QString>;

    void onReset() override;
    void onDispose() override;

    QCoro::Task<> sendInTurn(std::shared_ptr<Outgoing> outgoing);
    /// What the service has to have first.
    std::shared_ptr<Outgoing> predecessor(const std::shared_ptr<Outgoing>& outgoing) const;
    QCoro::Task<> send(std::shared_ptr<Outgoing> outgoing);
    QCoro::Task<Refusal> post(std::shared_ptr<Outgoing> outgoing, Json body);
    void follow(Outgoing& outgoing, const SendProgress& progress);
    QCoro::Task<Refusal> plan(std::shared_ptr<Outgoing> outgoing, StoreRequest request);
    /// Whether an earlier attempt got through.
    QCoro::Task<ServiceResult<bool>> isPlanned(std::shared_ptr<Outgoing> outgoing);
    void takePlan(Outgoing& outgoing, const Message& planned);
    void accept(Outgoing& outgoing, qint64 messageId);
    void finish(const std::shared_ptr<Outgoing>& outgoing, const Refusal& refusal);
    void tell(const Outgoing& outgoing, const Refusal& refusal);
    /// Nobody knows whether an attempt got through.
    bool isOpen(const Outgoing& outgoing) const;
    void setOpen(const Outgoing& outgoing, bool isOpen);

    WrittenMessage unsent(const Outgoing& outgoing) const;
    void saveDrafts();
    void load();
    void save();

    std::shared_ptr<MessageService> m_service;
    std::shared_ptr<ImmediateSend> m_immediateSend;
    std::shared_ptr<SentMessages> m_sent;
    std::shared_ptr<account::BaseController> m_account;
    std::shared_ptr<Preferences> m_preferences;
    std::shared_ptr<AuthState> m_auth;

    /// On their way, or with a page that has not left them yet.
    QList<std::shared_ptr<Outgoing>> m_outgoing;
    QList<WrittenMessage> m_waiting;
    struct Draft {
        const void* form;
        Json stored;
    };
    QList<Draft> m_drafts;
    ClientReferences m_references;
};

inline const Provider<Outbox> outboxProvider { "outboxProvider", Lifetime::Session,
    [](Container& container) { return std::make_shared<Outbox>(container); } };

}
