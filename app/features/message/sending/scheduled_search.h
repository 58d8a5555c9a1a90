#pragma once

#include "features/message/sending/message_service.h"

namespace palindorvex::message {

/// Looks for a message that was to be scheduled when the answer got lost: the one that the service
/// has with the same text, files, time and chats. Scheduled again, it would go out twice.
QCoro::Task<ServiceResult<std::optional<message::Message>>> findScheduled(
    std::shared_ptr<message::MessageService> service, message::Message wanted);

}
