#include "features/history/calendar/planned_row.h"

#include "core/design/messengers.h"
#include "core/text/digits.h"
#include "core/text/isolation.h"
#include "core/text/text.h"
#include "features/message/schedule/scheduled_when.h"

namespace palindorvex::history {

using message::Message;

namespace {

constexpr qsizetype mostSignsOfNext = 4;
/// For this long after its time, a message counts as the next one, because it is probably being
/// sent. Later, something must be wrong with it.
constexpr qint64 latestSeconds = 60;

QString countdownText(qint64 seconds)
{
    if (seconds < 1)
        return text("همین الان داره ارسال می‌شه…", "Going out right now…");
    return text(countdownLabel(seconds) + " دیگه", "In " + countdownLabel(seconds));
}

}

Planned::Planned(Message scheduled)
    : message(std::move(scheduled))
    , preview(message.preview())
    , time(sendTimeOf(message))
    , state(messageStateOf(message))
{
}

PlannedRow plannedRow(const Planned& planned, qsizetype mostSigns)
{
    const auto& message = planned.message;
    PlannedRow row {
        .id = message.id,
        .time = clockLabel(planned.time.time()),
        .preview = planned.preview,
        .isTextless = planned.preview.isEmpty(),
        .isCancelled = message.isCancelled,
        .state = int(planned.state),
        .label = stateLabel(planned.state),
        .canChange = message.canCancel && !message.isCancelled,
    };
    if (row.isTextless)
        row.preview = text("پیام بدون متن", "Message without text");
    QStringList messengers;
    for (const auto& target : targetsOf(message)) {
        if (!messengers.contains(getPlatformName(target.name)) && row.signs.size() < mostSigns)
            row.signs.append(QVariant::fromValue(MessengerSign { target.name }));
        messengers.append(getPlatformName(target.name));
    }
    messengers.removeDuplicates();
    const QStringList words { row.time, withoutIsolates(row.preview), row.label };
    row.spoken = (words + messengers).join("، ");
    return row;
}

NextSend nextSend(const QList<Planned>& planned, const QDateTime& now)
{
    const Planned* next = nullptr;
    for (const auto& one : planned) {
        const bool isComing = one.state == MessageState::Waiting && one.message.canCancel
            && one.time >= now.addSecs(-latestSeconds);
        if (isComing && (!next || one.time < next->time))
            next = &one;
    }
    if (!next)
        return {};
    return { plannedRow(*next, mostSignsOfNext), countdownText(now.secsTo(next->time.moment())),
        message::scheduledWhenLabel(next->time, now) };
}

QString countdownLabel(qint64 seconds)
{
    if (seconds < 60)
        return text("کمتر از یک دقیقه", "less than a minute");
    const auto minutes = (seconds + 59) / 60;
    const auto days = minutes / 1440;
    QStringList parts;
    const auto add = [&](qint64 count, const char* persian, const char* english) {
        if (count > 0)
            parts.append(localizedDigits(count) + text(persian, english));
    };
    add(days, " روز", " d");
    add(minutes / 60 % 24, " ساعت", " h");
    if (days == 0)
        add(minutes % 60, " دقیقه", " min");
    return parts.mid(0, 2).join(text(" و ", " "));
}

}
