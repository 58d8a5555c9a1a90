#include "features/message/schedule/schedule.h"

#include "core/text/digits.h"
#include "core/text/text.h"
#include "features/message/schedule/scheduled_when.h"

namespace palindorvex::message {

namespace {

QString timeOfDay(const UsualTime& time)
{
    const auto hour = QString::number(time.hour);
    return localizedDigits(
        time.minute == 0 ? hour : hour + QString(":%1").arg(time.minute, 2, 10, QChar('0')));
}

class PresetList {
public:
    explicit PresetList(const QDateTime& now)
        : m_now(now)
    {
        m_presets.append({ scheduleInHour(now), text("یک ساعت دیگه", "In 1 hour"), false });
    }

    void addUsual(const UsualTime& time)
    {
        const QTime clock(time.hour, time.minute);
        const WrittenTime today(m_now.date(), clock);
        if (m_now.addSecs(30 * 60) < today)
            add({ today, text("امروز ساعت ", "Today ") + timeOfDay(time), true });
        else
            add({ tomorrowAt(clock), text("فردا ساعت ", "Tomorrow ") + timeOfDay(time), true });
    }

    void addFixed()
    {
        if (isLateNight(m_now.time()))
            add({ WrittenTime(m_now.date(), QTime(9, 0)), text("امروز ساعت ۹ صبح", "Today 9:00"),
                false });
        if (m_now.time() < QTime(20, 30))
            add({ WrittenTime(m_now.date(), QTime(21, 0)), text("امشب ساعت ۲۱", "Tonight 21:00"),
                false });
        add({ tomorrowAt(QTime(9, 0)), text("فردا ساعت ۹ صبح", "Tomorrow 9:00"), false });
    }

    const QList<SchedulePreset>& presets() const { return m_presets; }

private:
    WrittenTime tomorrowAt(QTime clock) const { return { m_now.date().addDays(1), clock }; }

    void add(SchedulePreset preset)
    {
        const bool isThere = std::ranges::any_of(
            m_presets, [&](const auto& other) { return other.at.time() == preset.at.time(); });
        if (!isThere && m_presets.size() < 3)
            m_presets.append(std::move(preset));
    }

    const QDateTime m_now;
    QList<SchedulePreset> m_presets;
};

}

QString sendTimeText(const WrittenTime& time)
{
    const auto day = toSolar(time.date());
    return QString("%1-%2-%3 ")
               .arg(day.year, 4, 10, QChar('0'))
               .arg(day.month, 2, 10, QChar('0'))
               .arg(day.day, 2, 10, QChar('0'))
        + time.toString("HH:mm:00");
}

WrittenTime scheduleInHour(const QDateTime& from)
{
    const auto later = from.addSecs(60 * 60);
    const QDateTime hour(later.date(), QTime(later.time().hour(), 0));
    return hour.addSecs((later.time().minute() + 4) / 5 * 5 * 60);
}

QList<SchedulePreset> schedulePresets(const QList<UsualTime>& usualTimes, const QDateTime& now)
{
    PresetList list(now);
    for (const auto& time : usualTimes.first(std::min(usualTimes.size(), qsizetype(2))))
        list.addUsual(time);
    list.addFixed();
    return list.presets();
}

}
