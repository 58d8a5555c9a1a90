#pragma once

#include <QObject>
#include <QStringList>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::pickers {

/// The numbers on a wheel, which follow each other, and the texts of their rows.
struct WheelChoice {
    Q_GADGET
    QML_VALUE_TYPE(wheelChoice)
    Q_PROPERTY(int first MEMBER first)
    Q_PROPERTY(int last READ last)
    Q_PROPERTY(int current MEMBER current)

public:
    /// A wheel from `first` to `last` that shows the numbers themselves, with at least that many
    /// digits.
    static WheelChoice numbers(int first, int last, int current, int digits = 1);

    int last() const { return first + int(texts.size()) - 1; }
    /// The text of a row. Rows are counted on past both ends: there the text is empty or, when the
    /// wheel loops, begins again.
    Q_INVOKABLE QString text(int row) const;
    int indexOf(int row) const;

    int first = 0;
    /// The number that the owner of the wheel keeps.
    int current = 0;
    QStringList texts;
    /// Whether the first row comes again after the last one.
    bool isLooping = false;

    bool operator==(const WheelChoice&) const = default;
};

/// The wheels of a clock, whose owner keeps hour and minute as texts.
class ClockWheels : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    /// A wheel with the numbers below `count` in two digits. It stands at the number in the text,
    /// or at 0 when that is none.
    Q_INVOKABLE static palindorvex::pickers::WheelChoice choice(const QString& text, int count);
    /// The text of a number as the owner keeps it, such as "07".
    Q_INVOKABLE static QString text(int number);
    /// The time of day, such as "07:30". A text that is no number counts as 0, and one that is too
    /// large as the last hour or minute.
    Q_INVOKABLE static QString time(const QString& hour, const QString& minute);
};

}
