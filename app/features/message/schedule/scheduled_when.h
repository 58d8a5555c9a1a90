#pragma once

#include "common/written_time.h"

namespace palindorvex::message {

/// When a message goes out, as seen from today: "فردا، ساعت ۰۹:۳۰".
QString scheduledWhenLabel(
    const WrittenTime& time, const WrittenTime& now = QDateTime::currentDateTime());

}
