#pragma once

#include <QObject>
#include <QStringList>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::pickers {

/// What a wheel offers: consecutive numbers, each with the text of its row.
struct WheelChoice {
    Q_GADGET
    QML_VALUE_TYPE(wheelChoice)
    Q_PROPERTY(int first MEMBER first)
    Q_PROPERTY(int last READ last)
    Q_PROPERTY(int current MEMBER current)

public:
    /// The numbers themselves as rows, of at least so many digits.
    static WheelChoice numbers(int first, int last, int current, int digits = 1);

    int last() const { return first + int(texts.size()) - 1; }
    /// Rows are counted on past the ends; there they are empty, or start again when the wheel
    /// loops.
    Q_INVOKABLE QString text(int row) const;
    int indexOf(int row) const;

    int first = 0;
    /// The number that the wheel's owner holds.
    int current = 0;
    QStringList texts;
    /// After the last row comes the first one again.
    bool isLooping = false;

    bool operator==(const WheelChoice&) const = default;
};

/// The wheels of a clock, whose owner keeps hour and minute as texts.
class ClockWheels : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    /// The numbers below `count` in two digits, standing at the text: at 0 when it is no number.
    Q_INVOKABLE static palindorvex::pickers::WheelChoice choice(const QString& text, int count);
    /// As the owner keeps it: "07".
    Q_INVOKABLE static QString text(int number);
    /// Both together: "07:30". What is no number counts as 0, what is too large as the last one.
    Q_INVOKABLE static QString time(const QString& hour, const QString& minute);
};

}
