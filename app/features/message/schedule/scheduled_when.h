#pragma once

#include <QDateTime>

namespace palindorvex::message {

/// When a message goes out, as seen from today: "فردا، ساعت ۰۹:۳۰". The time is told as it is
/// written, whatever its zone.
QString scheduledWhenLabel(
    const QDateTime& time, const QDateTime& now = QDateTime::currentDateTime());

}
