#pragma once

#include <QDateTime>

namespace palindorvex::rooms {

/// "۱۲ دی ۱۴۰۵، ساعت ۰۹:۰۵"
QString sendTimeLabel(const QDateTime& time);

}
