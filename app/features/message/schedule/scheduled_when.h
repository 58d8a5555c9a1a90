#pragma once

#include "common/written_time.h"

namespace palindorvex::message {

/// Whether somebody who is still up calls the coming morning "tomorrow".
inline bool isLateNight(QTime now) { return now < QTime(5, 0); }

/// When a message goes out, as seen from today: "فردا، ساعت ۰۹:۳۰".
QString scheduledWhenLabel(
    const WrittenTime& time, const WrittenTime& now = QDateTime::currentDateTime());

}
