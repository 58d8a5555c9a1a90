#pragma once

#include "core/text/digits.h"

namespace palindorvex::account {

/// The day in the Solar Hijri calendar, such as "1403/02/09".
inline QString solarDay(QDate date)
{
    const auto day = toSolar(date);
    return QString("%1/%2/%3")
        .arg(day.year, 4, 10, QChar('0'))
        .arg(day.month, 2, 10, QChar('0'))
        .arg(day.day, 2, 10, QChar('0'));
}

}
