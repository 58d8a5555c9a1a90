#pragma once

#include <QDateTime>

// Times and phone numbers on the messengers' pages.
namespace palindorvex::platform_kit {

/// The service counts by the clock of Tehran: three and a half hours ahead, in summer too.
QDateTime tehranTime(const QDateTime& time);
/// "1403/01/02"
QString solarDate(QDate date);
/// The hour and the Solar Hijri date in Tehran, with Persian digits in every language.
QString tehranTimestamp(const QDateTime& time);

/// An Iranian mobile number as people write it, "09121234567"; any other text as it is.
QString iranLocalPhone(const QString& phone);

}
