/*
 * Asks the message controller for a filtered list and turns its items into preview rows. A new
 * kind or search loads with the clear flag set, while the public load leaves it unset. The rows
 * carry only ids, so pick looks up the full message in the controller again.
 */
#include "features/compose/reply/reply_picker.h"

namespace palindorvex::compose {

namespace {

constexpr int perPage = 20;

std::optional<QString> given(const QString& text)
{
    // An empty text means no filter, not a filter for empty text.
    return text.isEmpty() ? std::nullopt : std::optional(text);
}

}

void ReplyPicker::setKind(const QString& kind)
{
    m_kind = kind;
    load(true);
}

void ReplyPicker::setSearch(const QString& search)
{
    m_search = search;
    load(true);
}

void ReplyPicker::load(bool clear)
{
    m_messages->index(
        clear, { .perPage = perPage, .search = given(m_search), .status = given(m_kind) });
}

void ReplyPicker::update()
{
    QList<MessagePreview> rows;
    for (const auto& message : m_messages->items())
        rows.append(messagePreview(message));
    m_rows.update(rows);
    Q_EMIT changed();
}

void ReplyPicker::pick(qint64 id)
{
    const auto& messages = m_messages->items();
    // An id that is no longer in the list changes nothing.
    const auto message = std::ranges::find(messages, id, &message::Message::id);
    if (message != messages.end())
        m_messages->setReply(*message);
}

}
