#include "features/message/schedule/send_time_choice.h"

#include "core/text/text.h"
#include "features/message/schedule/scheduled_when.h"

namespace palindorvex::message {

namespace {

/// The number that the text holds, if it is below the limit.
std::optional<int> numberBelow(int limit, const QString& text)
{
    bool isNumber = false;
    const int number = text.toInt(&isNumber);
    return isNumber && number >= 0 && number < limit ? std::optional(number) : std::nullopt;
}

}

bool isSameMinute(const WrittenTime& time, const WrittenTime& other)
{
    return time.date() == other.date() && time.time().hour() == other.time().hour()
        && time.time().minute() == other.time().minute();
}

SendTimeChoice::SendTimeChoice(QObject* parent)
    : QObject(parent)
    , m_times(Container::current().read(message::scheduleTimesProvider))
{
    connect(this, &SendTimeChoice::changed, this, &SendTimeChoice::showQuickChoices);
    connect(m_times.get(), &Controller::changed, this, &SendTimeChoice::showQuickChoices);
    start(message::scheduleInHour());
}

void SendTimeChoice::start(const WrittenTime& time)
{
    m_date = toSolar(time.date());
    m_hour = time.toString("HH");
    m_minute = time.toString("mm");
    m_error.clear();
    ++m_starts;
    Q_EMIT started();
    Q_EMIT changed();
}

void SendTimeChoice::pick(int quickChoice)
{
    const auto shown = m_rows.rows().at(quickChoice);
    // "In an hour" counts from the press, however long the choices have been in sight.
    const auto presets = m_times->presets();
    const auto current = std::ranges::find(presets, shown.label, &message::SchedulePreset::label);
    start(current == presets.end() ? shown.at : current->at);
}

void SendTimeChoice::setDate(SolarDate date)
{
    m_date = date;
    follow();
}

void SendTimeChoice::setHour(const QString& hour)
{
    m_hour = hour;
    follow();
}

void SendTimeChoice::setMinute(const QString& minute)
{
    m_minute = minute;
    follow();
}

std::optional<WrittenTime> SendTimeChoice::picked() const
{
    const auto hour = numberBelow(24, m_hour);
    const auto minute = numberBelow(60, m_minute);
    if (!hour || !minute)
        return std::nullopt;
    return WrittenTime(fromSolar(m_date), QTime(*hour, *minute));
}

std::optional<WrittenTime> SendTimeChoice::confirmed()
{
    const auto time = picked();
    if (!time)
        setError(text("فرمت زمان نادرست است.", "Invalid time format."));
    else if (*time <= QDateTime::currentDateTime())
        setError(text("زمان انتخاب‌شده باید در آینده باشد.",
            "The selected time must be in the future."));
    else
        return time;
    return std::nullopt;
}

QString SendTimeChoice::summary() const
{
    const auto time = picked();
    if (!time)
        return {};
    const auto when = scheduledWhenLabel(*time);
    return text(when + " ارسال می‌شه", "Goes out " + when);
}

void SendTimeChoice::setError(const QString& error)
{
    m_error = error;
    Q_EMIT changed();
}

void SendTimeChoice::follow()
{
    m_error.clear();
    Q_EMIT changed();
}

void SendTimeChoice::showQuickChoices()
{
    const auto time = picked();
    QList<SendTimeRow> rows;
    for (const auto& preset : m_times->presets()) {
        const bool isPicked = time && isSameMinute(*time, preset.at);
        rows.append({ .at = preset.at,
            .label = preset.label,
            .icon = isPicked   ? "check"
                : preset.usual ? "history"
                               : "clock",
            .tip = preset.usual ? text("ساعتی که معمولاً انتخاب می‌کنی",
                                      "A time you often pick")
                                : QString(),
            .isPicked = isPicked });
    }
    m_rows.update(rows);
}

}
