/*
 * Makes the rows of number wheels, finds the text for a row, and reads and writes the two-digit
 * texts of a clock.
 */
#include "pickers/wheels/wheel_choice.h"

#include "core/text/digits.h"

namespace palindorvex::pickers {

WheelChoice WheelChoice::numbers(int first, int last, int current, int digits)
{
    WheelChoice choice { .first = first, .current = current };
    for (int number = first; number <= last; ++number)
        choice.texts.append(localizedDigits(QString::number(number).rightJustified(digits, u'0')));
    return choice;
}

// Outside the list value() gives an empty text, by which WheelMotion::step() knows the end.
QString WheelChoice::text(int row) const { return texts.value(isLooping ? indexOf(row) : row); }

int WheelChoice::indexOf(int row) const
{
    const int count = std::max<int>(1, texts.size());
    // The remainder of a negative row is negative, hence the addition: of 12 rows, row -1 is index
    // 11.
    return (row % count + count) % count;
}

WheelChoice ClockWheels::choice(const QString& text, int count)
{
    auto choice = WheelChoice::numbers(0, count - 1, std::clamp(text.toInt(), 0, count - 1), 2);
    choice.isLooping = true;
    return choice;
}

QString ClockWheels::text(int number) { return QString::number(number).rightJustified(2, u'0'); }

QString ClockWheels::time(const QString& hour, const QString& minute)
{
    return text(std::clamp(hour.toInt(), 0, 23)) + ":" + text(std::clamp(minute.toInt(), 0, 59));
}

}
