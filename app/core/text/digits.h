#pragma once

#include <QDateTime>
#include <QString>

namespace palindorvex {

/// The text with Persian digits in place of 0 to 9.
QString persianDigits(QString text);
/// The text with Persian digits while the language is Persian, otherwise unchanged.
QString localizedDigits(const QString& text);
QString localizedDigits(qint64 number);
/// The text with 0 to 9 in place of Persian and Arabic digits.
QString latinDigits(QString text);

/// The day as people say it: "امروز", "فردا", "دیروز", or weekday, day and month, with the year
/// when it is another one.
QString relativeDayLabel(QDate date);
QString relativeDayLabel(const QDateTime& time);
/// The time in hours and minutes, such as "۰۹:۰۵".
QString clockLabel(QTime time);
QString clockLabel(const QDateTime& time);

/// A day of the Solar Hijri calendar.
struct SolarDate {
    int year = 0;
    int month = 0;
    int day = 0;
    bool operator==(const SolarDate&) const = default;
};
SolarDate toSolar(QDate date);
QDate fromSolar(SolarDate date);
int daysInSolarMonth(int year, int month);
/// The name of the month with that number: 1 is "فروردین".
QString solarMonthName(int month);
/// The name of the weekday, such as "شنبه" for a Saturday.
QString persianWeekdayName(QDate date);

/// A size limit in whole megabytes.
QString fileLimitMegabytes(qint64 bytes);

}
