#pragma once

#include "features/message/sending/message_service.h"

namespace palindorvex::message {

/// Looks for a message that was to be scheduled when the answer got lost: the one that the service
/// has with the same text, files, time and chats, or room. Scheduled again, it would go out twice.
QCoro::Task<ServiceResult<std::optional<Message>>> findScheduled(
    std::shared_ptr<MessageService> service, Message wanted, std::optional<qint64> chatRoomId);

}
