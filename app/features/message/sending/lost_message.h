#pragma once

#include "features/message/sending/message_service.h"
#include "features/message/sending/written_message.h"

namespace palindorvex::message {

/// Recognises a message that was sent from here among those that the service has. While its answer
/// is lost, nobody knows its id: it is recognised by its words, its files and its time.
class SentLikeness {
public:
    explicit SentLikeness(const WrittenMessage& message);

    /// Whether `found` may be the message. Only the chats are not compared.
    bool isLike(const Message& found) const;
    /// Whether the service had `found` before the message was sent.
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

/// Looks for a message whose answer was lost: in its room, among those that are planned for its
/// day, or in the history. Gives nothing when the service doesn't have it, and a failure when that
/// can't be found out.
QCoro::Task<ServiceResult<std::optional<Message>>> findLost(
    std::shared_ptr<MessageService> service, WrittenMessage lost);

}
