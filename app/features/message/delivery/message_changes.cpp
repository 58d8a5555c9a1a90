/*
 * Orders answers by the moments at which they were asked for and noted, so that late answers
 * cannot undo newer changes. add and bringUpToDate overlay the changes noted after a question was
 * asked, and end discards those that no open question needs.
 */
#include "features/message/delivery/message_changes.h"

namespace palindorvex::message {

void takeParts(Message& message, const Message& fresh, MessageParts parts)
{
    if (parts & MessagePart::Text) {
        message.content = fresh.content;
        message.editedAt = fresh.editedAt;
        message.edit = fresh.edit;
    }
    if (parts & MessagePart::Progress)
        message.platformStatus = fresh.platformStatus;
    if (parts & MessagePart::Chats) {
        message.chats = fresh.chats;
        message.status = fresh.status;
    }
    if (parts & MessagePart::Plan) {
        message.sendAt = fresh.sendAt;
        message.isCancelled = fresh.isCancelled;
        message.canCancel = fresh.canCancel;
    }
    if (parts & MessagePart::Removal) {
        message.removedAt = fresh.removedAt;
        message.removal = fresh.removal;
        message.removalRequested = fresh.removalRequested;
    }
}

// If the service was asked at 4 and the page loaded at 6, only the made parts are copied; a page
// loaded at 3 takes the seen parts too.
void MessageChange::applyTo(Message& message, quint64 loadedAt) const
{
    takeParts(message, fresh, askedAt > loadedAt ? made | seen : made);
}

MessageChange MessageChanges::add(
    const Question& question, Message fresh, MessageParts made, MessageParts seen)
{
    // A part made by this answer yields only to a later made one, while a seen part yields to
    // later seen ones as well.
    for (const auto& change : std::as_const(m_changes)) {
        if (change.number > question.askedAt() && change.fresh.id == fresh.id)
            takeParts(
                fresh, change.fresh, (made & change.made) | (seen & (change.made | change.seen)));
    }
    m_changes.append({ std::move(fresh), made, seen, question.askedAt(), now() });
    return m_changes.last();
}

void MessageChanges::bringUpToDate(const Question& question, Message& answer) const
{
    for (const auto& change : m_changes) {
        if (change.number > question.askedAt() && change.fresh.id == answer.id)
            takeParts(answer, change.fresh, change.made | change.seen);
    }
}

void MessageChanges::end(quint64 question)
{
    m_questions.erase(question);
    // The set is sorted, so its first entry is the oldest open question, and changes numbered
    // below it can no longer matter.
    m_changes.removeIf([this](const MessageChange& change) {
        return m_questions.empty() || change.number < *m_questions.begin();
    });
}

}
