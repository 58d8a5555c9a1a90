/*
 * Holds drafts in two lists: those that wait for a form, oldest first, and those in open forms,
 * with one entry for each form. take() moves a draft out of the first list, and setOpen() replaces
 * a form's entry in the second.
 */
#include "features/message/sending/drafts.h"

namespace palindorvex::message {

void Drafts::add(WrittenMessage message)
{
    // When this draft is sent, it is a new message, even if an earlier version of it was sent
    // before.
    message.reference.reset();
    m_waiting.append(std::move(message));
}

std::optional<WrittenMessage> Drafts::take(std::optional<qint64> chatRoomId)
{
    // Without a room, only messages that have no room themselves match.
    const auto waiting = std::ranges::find(m_waiting, chatRoomId, &WrittenMessage::chatRoomId);
    if (waiting == m_waiting.end())
        return std::nullopt;
    return m_waiting.takeAt(waiting - m_waiting.begin());
}

bool Drafts::setOpen(const void* form, const QList<WrittenMessage>& messages)
{
    // The form's address is only compared, never followed. Emptying a filled form gives true,
    // since its entry went.
    const auto removed = m_openForms.removeIf([=](const auto& open) { return open.form == form; });
    if (!messages.isEmpty())
        m_openForms.append({ form, messages });
    return removed || !messages.isEmpty();
}

QList<WrittenMessage> Drafts::all() const
{
    auto all = m_waiting;
    for (const auto& open : m_openForms)
        all += open.messages;
    return all;
}

bool Drafts::hasContent() const { return std::ranges::any_of(all(), &WrittenMessage::hasContent); }

}
