#include "features/history/detail/messenger_delivery.h"

#include "core/text/digits.h"
#include "core/text/text.h"
#include "features/history/message_words.h"

namespace palindorvex::history {

using message::FailureDetail;
using message::Message;
using message::PlatformChat;
using message::PlatformStatus;

namespace {

QString chatIcon(const QString& type)
{
    return type == "channel" ? "channel" : type == "group" ? "groups_outlined" : "user";
}

QStringList reasonsOf(const QList<FailureDetail>& failures, const QString& chat)
{
    QStringList reasons;
    for (const auto& failure : failures) {
        if (failure.title == chat && !failure.failureReason.trimmed().isEmpty())
            reasons.append(failure.failureReason);
    }
    reasons.removeDuplicates();
    return reasons;
}

ChatDelivery chatDelivery(const PlatformChat& chat, const QList<FailureDetail>& failures)
{
    const auto arrival = arrivalOf(chat.status);
    ChatDelivery row { chat.title, chatIcon(chat.type), chat.avatarUrl, int(arrival),
        arrival == Arrival::Skipped, arrivalLabel(arrival) };
    // Another chat of the same name may have failed.
    if (arrival != Arrival::Delivered)
        row.reasons = reasonsOf(failures, chat.title);
    row.spoken = (QStringList { row.title + ": " + row.label } + row.reasons).join("، ");
    return row;
}

QVariantList chatRows(QList<PlatformChat> chats, const QList<FailureDetail>& failures)
{
    const auto urgency = [](const PlatformChat& chat) {
        static const QList<Arrival> order { Arrival::Failed, Arrival::Partly, Arrival::Waiting };
        const auto place = order.indexOf(arrivalOf(chat.status));
        return place < 0 ? order.size() : place;
    };
    std::ranges::stable_sort(chats, {}, urgency);
    QVariantList rows;
    for (const auto& chat : chats)
        rows.append(QVariant::fromValue(chatDelivery(chat, failures)));
    return rows;
}

/// Rows for failures in chats that the service doesn't list any more.
QVariantList otherRows(const QList<PlatformChat>& chats, const QList<FailureDetail>& failures)
{
    QVariantList rows;
    QStringList known;
    for (const auto& chat : chats)
        known.append(chat.title);
    for (const auto& failure : failures) {
        if (known.contains(failure.title))
            continue;
        known.append(failure.title);
        rows.append(QVariant::fromValue(chatDelivery(
            { .title = failure.title, .status = message::Delivery::Failed }, failures)));
    }
    return rows;
}

/// The result on one messenger. The service may send several records for it, whose failures are put
/// together.
PlatformStatus statusOf(const Message& message, const QString& messenger)
{
    PlatformStatus whole { .name = messenger };
    bool isFirst = true;
    for (const auto& status : message.platformStatus) {
        if (status.name != messenger)
            continue;
        if (std::exchange(isFirst, false))
            whole.status = status.status;
        whole.failures += status.failures;
    }
    return whole;
}

bool canSendAgain(const Message& message)
{
    return !message.canCancel && !message.isCancelled && !message.removedAt
        && !message.removalRequested && !message.isAttachmentExpired();
}

}

QList<MessengerDelivery> messengerDeliveries(const Message& message)
{
    QList<MessengerDelivery> deliveries;
    for (auto [messenger, chats] : message.chats) {
        if (chats.isEmpty())
            continue;
        for (auto& chat : chats)
            chat.status = outcomeOf(message, chat.status);
        auto status = statusOf(message, messenger);
        status.status = outcomeOf(message, status.status);
        const auto arrival = arrivalOf(status.status);
        const auto reached
            = std::ranges::count(chats, message::Delivery::Success, &PlatformChat::status);
        deliveries.append({
            .messenger = messenger,
            .reached = text("%1 از %2 مقصد رسید", "%1 of %2 destinations got it")
                .arg(localizedDigits(reached), localizedDigits(chats.size())),
            .arrival = int(arrival),
            .label
            = status.status == message::Delivery::NotChosen ? QString() : arrivalLabel(arrival),
            .chats = chatRows(chats, status.failures),
            .others = otherRows(chats, status.failures),
            .canRetry = canSendAgain(message) && status.canRetry(),
            .needsConnection = status.needsWhatsappConnection(),
            .waitsForWhatsapp = messenger == "whatsapp" && status.isPending() && !message.canCancel,
        });
    }
    return deliveries;
}

}
