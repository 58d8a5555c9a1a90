#pragma once

#include <QDateTime>

// Times and phone numbers on the messengers' pages.
namespace palindorvex::platform_kit {

/// The time by the clock of Tehran, as the service counts it: three and a half hours ahead of UTC,
/// in summer too.
QDateTime tehranTime(const QDateTime& time);
/// The hour and the Solar Hijri date in Tehran, with Persian digits in every language.
QString tehranTimestamp(const QDateTime& time);

/// An Iranian mobile number as people write it, "09121234567"; any other text as it is.
QString iranLocalPhone(const QString& phone);

}
