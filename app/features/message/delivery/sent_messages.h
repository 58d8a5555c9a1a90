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

    /// One message as it stands now.
    QCoro::Task<ServiceResult<ShowResponse>> show(qint64 id, std::optional<qint64> chatRoomId = {});
    /// Reads the first five of these messages again.
    QCoro::Task<> refreshDeliveryStatuses(QList<qint64> ids, std::optional<qint64> chatRoomId = {});

    /// Sends it again to the chats that it did not reach, on that messenger or on all.
    QCoro::Task<Outcome> retry(Message message, std::optional<QString> platform = {},
        std::optional<qint64> chatRoomId = {});
    QCoro::Task<Outcome> cancelScheduled(qint64 id);
    QCoro::Task<Outcome> reschedule(qint64 id, WrittenTime time);
    /// The message as edited.
    QCoro::Task<OutcomeWith<Message>> edit(qint64 id, QString content);
    /// The message with what came of the deletion, which may still be going on.
    QCoro::Task<OutcomeWith<Message>> removeFromMessengers(qint64 id, bool deleteSource);

    // The same, and the user is told how it went, on whatever page they are by then.

    Q_INVOKABLE void removeAndTell(qint64 id, bool deleteSource) { tellRemoval(id, deleteSource); }
    Q_INVOKABLE void cancelAndTell(qint64 id) { tellCancel(id); }
    /// Success shows in the message itself.
    void retryAndTell(const Message& message, std::optional<QString> platform,
        std::optional<qint64> chatRoomId = {})
    {
        tellRetry(message, platform, chatRoomId);
    }
    /// Whether it was edited.
    QCoro::Task<bool> editAndTell(qint64 id, QString content);

    /// An answer about the message was lost, and its fate is still open.
    bool isDeliveryUnclear(qint64 id) const { return m_unclear.contains(id); }
    /// Follows such a message until these messengers are through with it.
    void awaitDelivery(qint64 id, const QSet<QString>& messengers, Attempt attempt);

    /// For other answers that hold messages.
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
    /// The message when that is done, as every page shows it from here on.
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
