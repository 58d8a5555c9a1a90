#include "features/rooms/sending/send_time_label.h"

#include "core/text/digits.h"
#include "core/text/text.h"

namespace palindorvex::rooms {

QString sendTimeLabel(const WrittenTime& time)
{
    const auto day = toSolar(time.date());
    return localizedDigits(QString::number(day.day) + " " + solarMonthName(day.month) + " "
        + QString::number(day.year) + text("، ساعت ", ", at ") + time.toString("HH:mm"));
}

}
