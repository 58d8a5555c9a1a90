/*
 * Words a scheduled message for display. follow() caches the message and the number of chats, then
 * emits changed(), and the getters read only that cache.
 */
#include "features/send/outcome/scheduled_send.h"

#include "core/text/digits.h"
#include "core/text/text.h"
#include "features/message/schedule/scheduled_when.h"

namespace palindorvex::send {

namespace {

constexpr int mostMessengers = 6;

}

void ScheduledSend::follow()
{
    // Without a message yet, a default one stands in, so the getters need no check for its
    // absence.
    m_message = m_outgoing->state().message.value_or(message::Message());
    m_chats = message::chatKeys(m_outgoing->written().recipients).size();
    Q_EMIT changed();
}

QString ScheduledSend::when() const
{
    if (!m_message.sendAt)
        return {};
    const auto when = message::scheduledWhenLabel(*m_message.sendAt);
    return text(when + " ارسال می‌شه.", "It goes out " + when + ".");
}

QString ScheduledSend::preview() const
{
    const auto words = m_message.preview();
    return words.isEmpty() ? text("پیام بدون متن", "Message without text") : words;
}

QString ScheduledSend::recipients() const
{
    const auto chats = localizedDigits(m_chats);
    return text("به " + chats + " چت", "To " + chats + " chats");
}

QStringList ScheduledSend::messengers() const
{
    QStringList names;
    for (const auto& status : m_message.platformStatus) {
        // Several entries may share a name; the first keeps its place and later ones are dropped.
        if (status.status != message::Delivery::NotChosen && !names.contains(status.name))
            names.append(status.name);
    }
    // first() must not be asked for more than the list holds, hence the smaller of the two: two
    // names stay two, eight become six.
    return names.first(std::min<qsizetype>(names.size(), mostMessengers));
}

}
