#include "core/text/digits.h"

#include "core/text/text.h"

#include <QCalendar>

namespace palindorvex {

namespace {

const QCalendar& solarCalendar()
{
    static const QCalendar calendar(QCalendar::System::Jalali);
    return calendar;
}

}

QString persianDigits(QString text)
{
    for (auto& character : text) {
        if (character >= u'0' && character <= u'9')
            character = QChar(u'۰' + (character.unicode() - u'0'));
    }
    return text;
}

QString localizedDigits(const QString& text)
{
    return language() == Language::Persian ? persianDigits(text) : text;
}

QString localizedDigits(qint64 number) { return localizedDigits(QString::number(number)); }

QString latinDigits(QString text)
{
    for (auto& character : text) {
        for (const char16_t zero : { u'۰', u'٠' }) {
            if (character >= zero && character < char16_t(zero + 10))
                character = QChar(u'0' + (character.unicode() - zero));
        }
    }
    return text;
}

QString relativeDayLabel(const QDateTime& time)
{
    return relativeDayLabel(time.toLocalTime().date());
}

QString relativeDayLabel(QDate date)
{
    const auto today = QDate::currentDate();
    switch (today.daysTo(date)) {
    case 0:
        return text("امروز", "Today");
    case 1:
        return text("فردا", "Tomorrow");
    case -1:
        return text("دیروز", "Yesterday");
    default:
        break;
    }
    const auto solar = toSolar(date);
    auto label = persianWeekdayName(date) + " " + QString::number(solar.day) + " "
        + solarMonthName(solar.month);
    if (solar.year != toSolar(today).year)
        label += " " + QString::number(solar.year).rightJustified(4, '0');
    return localizedDigits(label);
}

QString clockLabel(const QDateTime& time) { return clockLabel(time.time()); }

QString clockLabel(QTime time) { return localizedDigits(time.toString("HH:mm")); }

SolarDate toSolar(QDate date)
{
    if (!date.isValid())
        return {};
    const auto parts = solarCalendar().partsFromDate(date);
    return { parts.year, parts.month, parts.day };
}

QDate fromSolar(SolarDate date)
{
    return solarCalendar().dateFromParts(date.year, date.month, date.day);
}

int daysInSolarMonth(int year, int month) { return solarCalendar().daysInMonth(month, year); }

QString solarMonthName(int month)
{
    static const QStringList names { "فروردین", "اردیبهشت", "خرداد", "تیر", "مرداد", "شهریور",
        "مهر", "آبان", "آذر", "دی", "بهمن", "اسفند" };
    return names.value(month - 1);
}

QString persianWeekdayName(QDate date)
{
    static const QStringList names { "دو شنبه", "سه شنبه", "چهار شنبه", "پنج شنبه", "جمعه", "شنبه",
        "یک شنبه" };
    return names.value(date.dayOfWeek() - 1);
}

QString fileLimitMegabytes(qint64 bytes)
{
    return localizedDigits(qRound64(double(bytes) / 1048576));
}

}
