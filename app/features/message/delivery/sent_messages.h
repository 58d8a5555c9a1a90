#pragma once

#include "core/state/operations.h"
#include "features/message/delivery/message_changes.h"
#include "features/message/delivery/unclear_deliveries.h"
#include "features/message/sending/message_service.h"

#include <QtQml/qqmlregistration.h>

namespace palindorvex::message {

/// The messages that the service has: what the user does with them, and what becomes of them. There
/// is one for the session, so that every page that shows a message learns of its changes, and
/// nothing is done twice from two pages.
class SentMessages : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by sentMessagesProvider")

public:
    explicit SentMessages(std::shared_ptr<MessageService> service)
        : m_service(std::move(service))
    {
    }

    /// Reads the message again from the service.
    QCoro::Task<ServiceResult<ShowResponse>> show(qint64 id, std::optional<qint64> chatRoomId = {});
    /// Reads the first five of these messages again.
    QCoro::Task<> refreshDeliveryStatuses(QList<qint64> ids, std::optional<qint64> chatRoomId = {});

    /// Sends the message again to the chats that it did not reach, on one messenger or on all.
    QCoro::Task<Outcome> retry(Message message, std::optional<QString> platform = {},
        std::optional<qint64> chatRoomId = {});
    QCoro::Task<Outcome> cancelScheduled(qint64 id);
    QCoro::Task<Outcome> reschedule(qint64 id, WrittenTime time);
    /// Changes the message's text. The outcome brings the message as edited.
    QCoro::Task<OutcomeWith<Message>> edit(qint64 id, QString content);
    /// Deletes the message from its chats. The outcome brings the message with what came of that;
    /// the deletion may still be going on.
    QCoro::Task<OutcomeWith<Message>> removeFromMessengers(qint64 id, bool deleteSource);

    // These functions also tell the user how it went, on whatever page they are by then.

    Q_INVOKABLE void removeAndTell(qint64 id, bool deleteSource) { tellRemoval(id, deleteSource); }
    Q_INVOKABLE void cancelAndTell(qint64 id) { tellCancel(id); }
    /// Tells only a failure, as success shows in the message itself.
    void retryAndTell(const Message& message, std::optional<QString> platform,
        std::optional<qint64> chatRoomId = {})
    {
        tellRetry(message, platform, chatRoomId);
    }
    /// Edits the message and tells how it went. True when the message was edited.
    QCoro::Task<bool> editAndTell(qint64 id, QString content);

    /// Whether an answer about the message was lost, and nobody knows yet how the message fared.
    bool isDeliveryUnclear(qint64 id) const { return m_unclear.contains(id); }
    /// Counts the message's delivery as unclear until these messengers are through with it.
    void awaitDelivery(qint64 id, const QSet<QString>& messengers, Attempt attempt);

    /// Whoever loads messages in another way brings them up to date with these changes.
    MessageChanges& changes() { return m_changes; }

Q_SIGNALS:
    void messageChanged(const palindorvex::message::MessageChange& change);

private:
    void onReset() override;

    void announce(const MessageChanges::Question& question, const Message& answer,
        MessageParts made, MessageParts seen = {});
    using Request = std::function<QCoro::Task<ServiceResult<ShowResponse>>()>;
    using IsDone = std::function<bool(const Message&)>;
    QCoro::Task<OutcomeWith<Message>> change(
        const char* operation, qint64 id, MessageParts made, Request request, IsDone isDone);
    /// Looks at the service after a lost answer: gives the message when `isDone` says that the
    /// change was made, and otherwise nothing.
    QCoro::Task<ServiceResult<std::optional<Message>>> look(qint64 id, IsDone isDone);
    QCoro::Task<> tellRemoval(qint64 id, bool deleteSource);
    QCoro::Task<> tellCancel(qint64 id);
    QCoro::Task<> tellRetry(
        Message message, std::optional<QString> platform, std::optional<qint64> chatRoomId);

    std::shared_ptr<MessageService> m_service;
    MessageChanges m_changes;
    UnclearDeliveries m_unclear;
    QSet<qint64> m_refreshing;
};

inline const Provider<SentMessages> sentMessagesProvider { "sentMessagesProvider",
    Lifetime::Session, [](Container& container) {
        return std::make_shared<SentMessages>(container.read(messageServiceProvider));
    } };

}
