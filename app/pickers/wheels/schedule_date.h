#pragma once

#include "core/text/digits.h"
#include "pickers/wheels/wheel_choice.h"

#include <QQmlParserStatus>

namespace palindorvex::pickers {

/// The last day that can be chosen: three months after today.
SolarDate lastScheduleDay(SolarDate today);

/// The choice of a date on wheels for day, month and year. The owner keeps the date.
class ScheduleDate : public QObject, public QQmlParserStatus {
    Q_OBJECT
    QML_ELEMENT
    Q_INTERFACES(QQmlParserStatus)
    /// The owner's date. Year 0 stands for no date, and the wheels begin today. When the owner sets
    /// another date, the wheels begin anew from there.
    Q_PROPERTY(palindorvex::SolarDate initial MEMBER m_initial WRITE setInitial)
    /// Whether `initial` may lie after the last day, which then moves there. This is for what was
    /// scheduled earlier.
    Q_PROPERTY(bool extendToInitial MEMBER m_extendToInitial)
    Q_PROPERTY(palindorvex::pickers::WheelChoice days READ days NOTIFY changed)
    Q_PROPERTY(palindorvex::pickers::WheelChoice months READ months NOTIFY changed)
    Q_PROPERTY(palindorvex::pickers::WheelChoice years READ years NOTIFY changed)
    Q_PROPERTY(bool spansYears READ spansYears NOTIFY changed)

public:
    void classBegin() override { }
    void componentComplete() override;
    void setInitial(SolarDate date);
    /// Starts the wheels. What is today, and the last day, stay the same from here on.
    void start(SolarDate today, SolarDate initial, bool extendToInitial);

    WheelChoice days() const;
    WheelChoice months() const;
    WheelChoice years() const;
    bool spansYears() const { return m_today.year != m_last.year; }

    Q_INVOKABLE void pickDay(int day);
    Q_INVOKABLE void pickMonth(int month);
    Q_INVOKABLE void pickYear(int year);

Q_SIGNALS:
    void changed();
    /// The user has chosen a date, or the wheels can't show the owner's date and stand at another
    /// one.
    void picked(palindorvex::SolarDate date);

private:
    int firstMonth() const;
    int lastMonth() const;
    int firstDay() const;
    int lastDay() const;
    /// Takes the date, or the nearest one that can be chosen.
    void pick(SolarDate date);

    SolarDate m_initial;
    bool m_extendToInitial = false;
    SolarDate m_today;
    SolarDate m_last;
    SolarDate m_date;
};

}
