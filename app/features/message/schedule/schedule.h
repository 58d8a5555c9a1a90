#pragma once

#include "common/record.h"

// When a message goes out later.
namespace palindorvex::message {

/// A send time as the service takes it: local time in the Solar Hijri calendar, "1403-02-09
/// 18:05:00".
QString sendTimeText(const WrittenTime& time);

/// The time an hour after `from`, rounded up to five minutes.
WrittenTime scheduleInHour(const QDateTime& from = QDateTime::currentDateTime());

/// A time of day at which the user often sends.
struct UsualTime {
    int hour = 0;
    int minute = 0;
    bool operator==(const UsualTime&) const = default;
};

/// A send time that the user picks with one press.
struct SchedulePreset {
    WrittenTime at;
    QString label;
    /// Whether the time was learned from the user's habits.
    bool usual = false;
    bool operator==(const SchedulePreset&) const = default;
};

/// One to three send times to pick from, "in an hour" first.
QList<SchedulePreset> schedulePresets(
    const QList<UsualTime>& usualTimes, const QDateTime& now = QDateTime::currentDateTime());

}

namespace palindorvex {

template <> struct Schema<message::UsualTime> {
    static constexpr auto name = "UsualTime";
    static constexpr auto fields = std::tuple { required("hour", &message::UsualTime::hour),
        required("minute", &message::UsualTime::minute) };
};

}
