#include "features/rooms/conversation/details/messenger_fare.h"

#include "core/state/watch.h"
#include "core/text/text.h"
#include "features/rooms/sending/send_time_label.h"

namespace palindorvex::rooms {

using message::Delivery;

void MessengerFare::setMessages(RoomMessages* messages)
{
    watch(m_messages, messages, this, &MessengerFare::follow);
}

void MessengerFare::show(const message::Message& message, const QString& messenger)
{
    m_message = message;
    m_status = { .name = messenger };
    follow();
}

void MessengerFare::follow()
{
    if (m_messages)
        m_message = m_messages->find(m_message.id).value_or(m_message);
    message::PlatformStatus status { .name = m_status.name };
    for (const auto& one : m_message.platformStatus) {
        if (one.name == status.name)
            status = one;
    }
    m_status = status;
    Q_EMIT changed();
}

DeliveryState MessengerFare::state() const
{
    const auto marks = marksOf(m_message, { m_status.name });
    return marks.isEmpty() ? stateOf(m_status.status) : marks.first().state;
}

QString MessengerFare::label() const
{
    return isTargeted(m_status.status) ? labelOf(state()) : text("انتخاب نشده", "Not selected");
}

QString MessengerFare::sendTime() const
{
    if (!m_message.canCancel || !m_message.sendAt)
        return {};
    return text("ارسال خواهد شد در ", "Goes out on ") + sendTimeLabel(*m_message.sendAt);
}

QStringList MessengerFare::failures() const
{
    QStringList failures;
    for (const auto& failure : m_status.failures) {
        const auto reason = failure.failureReason.trimmed();
        failures.append(reason.isEmpty() ? failure.title : failure.title + "\n" + reason);
    }
    return failures;
}

QString MessengerFare::note() const
{
    if (!m_status.failures.isEmpty() || waitsForWhatsapp())
        return {};
    return m_status.status == Delivery::Success
        ? text("این پیام با موفقیت ارسال شد.", "This message was sent.")
        : text(
              "برای دیدن جزئیات هر گفت‌وگو، صفحه پیام را باز کنید.",
              "Open the message's page to see how it fares in each chat.");
}

bool MessengerFare::canRetry() const
{
    return rooms::canRetry(m_message, { m_status.name })
        && !(m_messages && m_messages->isDeliveryUnclear(m_message.id));
}

bool MessengerFare::waitsForWhatsapp() const
{
    return m_status.name == "whatsapp" && m_status.status == Delivery::Pending
        && !m_message.canCancel && !m_message.isCancelled;
}

}
