#include "features/rooms/bubble/delivery_state.h"

#include "core/design/messengers.h"
#include "core/text/text.h"

namespace palindorvex::rooms {

using message::Delivery;
using enum DeliveryStates::DeliveryState;

bool isTargeted(Delivery delivery)
{
    return delivery != Delivery::NotChosen && delivery != Delivery::Skipped;
}

DeliveryState stateOf(Delivery delivery)
{
    switch (delivery) {
    case Delivery::Success:
        return Read;
    case Delivery::Failed:
        return Failed;
    case Delivery::Some:
        return Partial;
    case Delivery::Skipped:
        return Skipped;
    case Delivery::Pending:
    case Delivery::Running:
    case Delivery::Retrying:
        return Sending;
    case Delivery::NotChosen:
    case Delivery::Unknown:
        break;
    }
    return Sent;
}

DeliveryState overallState(const QList<Delivery>& deliveries)
{
    QList<DeliveryState> states;
    for (const auto delivery : deliveries) {
        if (isTargeted(delivery))
            states.append(stateOf(delivery));
    }
    const auto all = [&](DeliveryState state) { return states.count(state) == states.size(); };
    if (states.isEmpty())
        return Sent;
    if (all(Read))
        return Read;
    if (all(Failed))
        return Failed;
    if (states.contains(Sending))
        return Sending;
    return states.contains(Failed) || states.contains(Partial) ? Partial : Sent;
}

QString labelOf(DeliveryState state)
{
    switch (state) {
    case Sending:
        return text("در حال ارسال…", "Sending…");
    case Sent:
        return text("ارسال شد", "Sent");
    case Delivered:
        return text("تحویل شد", "Delivered");
    case Read:
        return text("خوانده شد", "Read");
    case Partial:
        return text("ارسال جزئی", "Partly sent");
    case Failed:
        return text("ناموفق", "Failed");
    case Scheduled:
        return text("زمان‌بندی‌شده", "Scheduled");
    case Cancelled:
        return text("لغو شده", "Cancelled");
    case Skipped:
        return text("ارسال نشد (نامناسب مقصد)", "Not sent (unsuitable)");
    }
    return {};
}

namespace {

DeliveryMark mark(const QString& messenger, DeliveryState state, bool isTargeted = true)
{
    const auto words = isTargeted ? labelOf(state) : text("انتخاب نشده", "Not selected");
    return { messenger, state, isTargeted, getPlatformName(messenger) + ": " + words };
}

bool isSettled(Delivery delivery)
{
    return delivery == Delivery::Success || delivery == Delivery::Failed
        || delivery == Delivery::Some || delivery == Delivery::Skipped;
}

}

QList<DeliveryMark> marksOf(const message::Message& message, const QStringList& messengers)
{
    QList<DeliveryMark> marks;
    for (const auto& [messenger, delivery, failures] : message.platformStatus) {
        if (!messengers.contains(messenger))
            continue;
        const bool isMeant = isTargeted(delivery);
        const auto state = message.isCancelled && isMeant          ? Cancelled
            : message.canCancel && isMeant && !isSettled(delivery) ? Scheduled
                                                                   : stateOf(delivery);
        marks.append(mark(messenger, state, isMeant));
    }
    return marks;
}

QList<DeliveryMark> liveMarks(const message::MessengerProgresses& messengers)
{
    QList<DeliveryMark> marks;
    for (const auto& progress : messengers) {
        if (progress.status != Delivery::NotChosen)
            marks.append(
                mark(progress.messenger, progress.status ? stateOf(*progress.status) : Sending));
    }
    return marks;
}

}
