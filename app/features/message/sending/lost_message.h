#pragma once

#include "features/message/sending/message_service.h"
#include "features/message/sending/written_message.h"

namespace palindorvex::message {

/// Knows a message that was sent from here among those of the service, which has not named it.
class SentLikeness {
public:
    explicit SentLikeness(const WrittenMessage& message);

    /// Whether all but the chats is the same.
    bool isLike(const Message& found) const;
    /// The service had it before this one was sent.
    bool isEarlier(const Message& found) const;

private:
    ClientReference m_reference;
    QString m_sendAt;
    QString m_content;
    Json m_poll;
    QString m_fileName;
    QList<std::optional<QString>> m_albumNames;
    std::optional<qint64> m_replyTo;
};

/// Looks for a message whose answer was lost: in its room, among the planned ones of its day, or in
/// the history. Sent again, it could go out twice.
QCoro::Task<ServiceResult<std::optional<Message>>> findLost(
    std::shared_ptr<MessageService> service, WrittenMessage lost);

}
