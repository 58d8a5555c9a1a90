#pragma once

#include "common/written_time.h"

namespace palindorvex::rooms {

/// "۱۲ دی ۱۴۰۵، ساعت ۰۹:۰۵"
QString sendTimeLabel(const WrittenTime& time);

}
