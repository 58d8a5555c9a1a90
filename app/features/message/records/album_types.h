#pragma once

#include "features/message/records/message.h"

namespace palindorvex::message {

/// What each file of an album is: "photo", "video", "audio", "voice" or "document".
QStringList albumTypes(const Message& message);

}
