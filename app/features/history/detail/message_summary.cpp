#include "features/history/detail/message_summary.h"

#include "core/design/messengers.h"
#include "core/rich_text/markdown_view.h"
#include "core/text/digits.h"
#include "core/text/text.h"
#include "features/history/message_words.h"

namespace palindorvex::history {

using message::Delivery;
using message::Message;

namespace {

const QString comma = "، ";

QString countsOf(const QList<message::PlatformStatus>& targets)
{
    const std::pair<Arrival, QString> words[] = {
        { Arrival::Delivered, text(" موفق", " delivered") },
        { Arrival::Failed, text(" ناموفق", " failed") },
        { Arrival::Partly, text(" ناقص", " partly") },
        { Arrival::Waiting, text(" در انتظار", " waiting") },
    };
    QStringList counts;
    for (const auto& [arrival, word] : words) {
        const auto count = std::ranges::count_if(
            targets, [&](const auto& target) { return arrivalOf(target.status) == arrival; });
        if (count > 0)
            counts.append(localizedDigits(count) + word);
    }
    return counts.join(comma);
}

QString clockOf(const std::optional<WrittenTime>& time)
{
    return time ? clockLabel(time->time()) : QString();
}

}

MessageSummary messageSummary(const Message& message)
{
    const auto state = messageStateOf(message);
    const auto targets = targetsOf(message);
    MessageSummary summary {
        .origin = kindLabel(message.status) + comma
            + momentLabel(state == MessageState::Waiting ? sendTimeOf(message) : message.createdAt),
        .originIcon = kindIcon(message.status),
        .state = int(state),
        .title = stateLabel(state),
        .counts = countsOf(targets),
        .canRetry = message.hasRetryableDelivery() && !message.removedAt,
    };
    for (const auto& target : targets) {
        const auto arrival = arrivalOf(target.status);
        summary.messengers.append(QVariant::fromValue(MessengerResult { target.name, int(arrival),
            getPlatformName(target.name) + ": " + arrivalLabel(arrival) }));
    }
    return summary;
}

AnsweredMessage answeredMessage(const Message& message)
{
    if (!message.replyMessage)
        return {};
    const auto& quoted = *message.replyMessage;
    if (quoted.deleted)
        return { text("پیام اصلی حذف شده", "The original message was deleted"), "block_outlined",
            true };
    const auto words = stripMarkdown(quoted.content);
    return { words.isEmpty() ? typeLabel(quoted.type) : words,
        quoted.type == "text" ? QString() : typeIcon(quoted.type), words.isEmpty() };
}

SendPlan sendPlan(const Message& message, const QDateTime& now)
{
    SendPlan plan { .created = momentLabel(message.createdAt) };
    if (!message.sendAt)
        return plan;
    const auto state = messageStateOf(message);
    plan.sendTime = momentLabel(*message.sendAt);
    plan.state = int(state);
    if (state == MessageState::Cancelled) {
        plan.label = text("ارسالش لغو شد", "Its send was cancelled");
        plan.state = int(MessageState::Failed);
        plan.icon = "block_outlined";
    } else if (sendTimeOf(message) > now) {
        plan.label = text("منتظر زمان ارسال", "Waiting for its time");
        plan.state = int(MessageState::Waiting);
        plan.icon = "hourglass_empty_rounded";
    } else if (state == MessageState::Sent) {
        plan.label = text("سر وقتش فرستاده شد", "Sent at its time");
    } else {
        plan.label = stateLabel(state);
    }
    return plan;
}

AfterSending afterEdit(const Message& message)
{
    if (message.removedAt || message.edit.isEmpty())
        return {};
    const int missed = message.editNotApplied();
    return { missed > 0
            ? text("در %1 چت ویرایش نشد", "Not edited in %1 chats").arg(localizedDigits(missed))
            : text("ویرایش‌شده", "Edited"),
        clockOf(message.editedAt), missed > 0 };
}

AfterSending afterRemoval(const Message& message)
{
    if (!message.removedAt)
        return {};
    return { text("حذف‌شده از پیام‌رسان‌ها", "Deleted from the messengers"),
        clockOf(message.removedAt), message.removalFailed() > 0 };
}
}
