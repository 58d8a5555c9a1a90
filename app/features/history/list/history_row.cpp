#include "features/history/list/history_row.h"

#include "core/design/messengers.h"
#include "core/text/digits.h"
#include "core/text/isolation.h"
#include "core/text/text.h"

namespace palindorvex::history {

using message::Message;

namespace {

constexpr qsizetype mostSigns = 5;

QString editLabel(const Message& message)
{
    if (!message.editedAt || message.removedAt)
        return {};
    if (const int missed = message.editNotApplied(); missed > 0)
        return text("در %1 چت ویرایش نشد", "Not edited in %1 chats").arg(localizedDigits(missed));
    return text("ویرایش‌شده", "Edited");
}

QString outcomeLabel(const Message& message, MessageState state)
{
    if (message.removedAt)
        return text(
            "حذف‌شده از پیام‌رسان‌ها", "Deleted from the messengers");
    const auto failed = std::ranges::count(
        message.platformStatus, message::Delivery::Failed, &message::PlatformStatus::status);
    return state == MessageState::Partly && failed > 0
        ? text("%1 ناموفق", "%1 failed").arg(localizedDigits(failed))
        : stateLabel(state);
}

void addSigns(HistoryRow& row, const Message& message)
{
    const auto targets = targetsOf(message);
    for (const auto& target : targets.first(std::min(targets.size(), mostSigns)))
        row.signs.append(
            QVariant::fromValue(MessengerSign { target.name, int(arrivalOf(target.status)) }));
    if (targets.size() > mostSigns)
        row.more = "+" + localizedDigits(targets.size() - mostSigns);
}

QString spoken(const HistoryRow& row, const Message& message)
{
    QStringList parts { row.kind, row.preview, row.time, row.plan, row.outcome, row.edited };
    for (const auto& target : targetsOf(message))
        parts.append(getPlatformName(target.name) + ": " + arrivalLabel(arrivalOf(target.status)));
    parts.removeAll(QString());
    return parts.join("، ");
}

}

HistoryRow historyRow(const QList<Message>& messages, qsizetype place)
{
    const auto& message = messages[place];
    const auto state = messageStateOf(message);
    HistoryRow row {
        .id = message.id,
        .kind = kindLabel(message.status),
        .kindIcon = kindIcon(message.status),
        .preview = message.preview(),
        .isStruck = message.isCancelled || message.removedAt,
        .isRemoved = message.removedAt.has_value(),
        .edited = editLabel(message),
        .hasEditFailed = message.editNotApplied() > 0,
        .time = clockLabel(message.createdAt.time()),
        .state = int(state),
        .outcome = outcomeLabel(message, state),
    };
    if (row.preview.isEmpty()) {
        row.isTextless = true;
        row.preview = typeLabel(message.type) + text(" (بدون متن)", ", no text");
    }
    if (message.status == "scheduled" && message.sendAt)
        row.plan = text("برای ", "For ") + relativeDayLabel(message.sendAt->date()) + "، "
            + clockLabel(message.sendAt->time());
    addSigns(row, message);
    row.spoken = withoutIsolates(spoken(row, message));
    if (place == 0 || messages[place - 1].createdAt.date() != message.createdAt.date())
        row.day = relativeDayLabel(message.createdAt.date());
    return row;
}

}
