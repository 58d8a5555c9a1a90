#include "features/history/message_words.h"

#include "core/router/router.h"
#include "core/text/digits.h"
#include "core/text/text.h"

namespace palindorvex::history {

using message::Delivery;
using message::Message;
using message::PlatformStatus;

MessageState messageStateOf(const Message& message)
{
    if (message.isCancelled)
        return MessageState::Cancelled;
    auto targets = targetsOf(message);
    if (targets.isEmpty())
        return MessageState::Waiting;
    // Messengers that can't take this message don't count.
    targets.removeIf([](const auto& target) { return target.status == Delivery::Skipped; });
    const auto count = [&](Arrival arrival) {
        return std::ranges::count_if(
            targets, [=](const auto& target) { return arrivalOf(target.status) == arrival; });
    };
    if (count(Arrival::Failed) == targets.size())
        return MessageState::Failed;
    if (count(Arrival::Delivered) == targets.size())
        return MessageState::Sent;
    const bool isOver = count(Arrival::Waiting) == 0;
    const bool isMixed = count(Arrival::Delivered) > 0 && count(Arrival::Failed) > 0;
    return isOver || isMixed ? MessageState::Partly : MessageState::Waiting;
}

QString stateLabel(MessageState state)
{
    switch (state) {
    case MessageState::Waiting:
        return text("در انتظار ارسال", "Waiting to send");
    case MessageState::Sent:
        return text("ارسال شد", "Sent");
    case MessageState::Partly:
        return text("بخشی ارسال نشد", "Partly sent");
    case MessageState::Failed:
        return text("ارسال نشد", "Not sent");
    case MessageState::Cancelled:
        break;
    }
    return text("لغو شده", "Cancelled");
}

Arrival arrivalOf(Delivery delivery)
{
    switch (delivery) {
    case Delivery::Success:
        return Arrival::Delivered;
    case Delivery::Failed:
        return Arrival::Failed;
    case Delivery::Some:
        return Arrival::Partly;
    case Delivery::Skipped:
    case Delivery::NotChosen:
        return Arrival::Skipped;
    case Delivery::Pending:
    case Delivery::Running:
    case Delivery::Retrying:
    case Delivery::Unknown:
        break;
    }
    return Arrival::Waiting;
}

QString arrivalLabel(Arrival arrival)
{
    switch (arrival) {
    case Arrival::Delivered:
        return text("موفق", "Success");
    case Arrival::Failed:
        return text("ناموفق", "Failed");
    case Arrival::Partly:
        return text("ناموفق در برخی موارد", "Partially Failed");
    case Arrival::Skipped:
        return text("ارسال نشد", "Not sent");
    case Arrival::Waiting:
        break;
    }
    return text("درانتظار", "Pending");
}

Delivery outcomeOf(const Message& message, Delivery delivery)
{
    const bool isOff = message.isCancelled && arrivalOf(delivery) == Arrival::Waiting;
    return isOff ? Delivery::Skipped : delivery;
}

QList<PlatformStatus> targetsOf(const Message& message)
{
    auto targets = message.platformStatus;
    targets.removeIf([](const auto& target) { return target.status == Delivery::NotChosen; });
    for (auto& target : targets)
        target.status = outcomeOf(message, target.status);
    return targets;
}

QString kindLabel(const QString& status)
{
    if (status == "auto")
        return text("ارسال خودکار", "Auto-send");
    if (status == "scheduled")
        return text("ارسال زمان‌بندی‌شده", "Scheduled send");
    if (status == "news")
        return text("کوروان", "News alert");
    return text("ارسال معمولی", "Regular send");
}

QString kindIcon(const QString& status)
{
    static const QHash<QString, QString> icons { { "auto", "autosend" },
        { "scheduled", "calendarClock" }, { "news", "newspaper" } };
    return icons.value(status, "send");
}

QString typeLabel(const QString& type)
{
    if (type == "photo")
        return text("تصویر", "Photo");
    if (type == "video")
        return text("فیلم", "Video");
    if (type == "audio")
        return text("صوتی", "Audio");
    if (type == "voice")
        return text("صدا", "Voice");
    if (type == "document")
        return text("فایل", "Document");
    if (type == "album")
        return text("آلبوم", "Album");
    return text("متن", "Text");
}

QString typeIcon(const QString& type)
{
    static const QHash<QString, QString> icons { { "photo", "image" }, { "video", "video" },
        { "audio", "music" }, { "voice", "music" }, { "album", "photo_library_outlined" },
        { "gif", "gif_box_outlined" }, { "sticker", "smile" },
        { "location", "location_on_outlined" }, { "contact", "contact_page_outlined" },
        { "poll", "poll_outlined" } };
    return icons.value(type, "file");
}

WrittenTime sendTimeOf(const Message& message)
{
    return message.sendAt.value_or(message.createdAt);
}

QString momentLabel(const WrittenTime& time)
{
    return relativeDayLabel(time.date()) + text("، ساعت ", ", ") + clockLabel(time.time());
}

void openMessage(const Message& message)
{
    Container::current()
        .read(goRouterProvider)
        ->push("/messages/" + QString::number(message.id),
            QVariantMap { { "message", QVariant::fromValue(message) } });
}

}
