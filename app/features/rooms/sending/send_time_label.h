#pragma once

#include "common/written_time.h"

namespace palindorvex::rooms {

/// The time as the user reads it: "۱۲ دی ۱۴۰۵، ساعت ۰۹:۰۵".
QString sendTimeLabel(const WrittenTime& time);

}
