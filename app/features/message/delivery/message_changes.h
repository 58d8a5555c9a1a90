#pragma once

#include "features/message/records/message.h"

#include <QFlags>

#include <set>

namespace palindorvex::message {

/// What of a message changes together.
enum class MessagePart {
    Text = 1, ///< With what an edit came to.
    Progress = 2, ///< On each messenger.
    Chats = 4, ///< The same for each chat.
    Plan = 8, ///< The time, and whether it still holds.
    Removal = 16,
};
Q_DECLARE_FLAGS(MessageParts, MessagePart)
Q_DECLARE_OPERATORS_FOR_FLAGS(MessageParts)

/// All that a message can go through without the user.
inline constexpr MessageParts delivery { MessagePart::Progress, MessagePart::Chats,
    MessagePart::Plan, MessagePart::Removal };

void takeParts(Message& message, const Message& fresh, MessageParts parts);

/// Something new about a message.
struct MessageChange {
    Message fresh;
    /// What the user has changed: this is so, whatever was asked for before or meanwhile.
    MessageParts made;
    /// What the service told besides.
    MessageParts seen;
    /// When the service was asked, and when it had answered; see MessageChanges.
    quint64 askedAt = 0;
    quint64 number = 0;

    /// Brings a message up to date that a page has loaded at that moment. What the service told
    /// before is in it already.
    void applyTo(Message& message, quint64 loadedAt) const;
};

/// Puts the answers about messages in order. An answer that was asked for before a change may know
/// nothing of it, and never undoes it.
///
///     const MessageChanges::Question question(changes);
///     auto answer = co_await …;
///     changes.bringUpToDate(question, answer->data);
class MessageChanges {
public:
    /// Stands from the question to its answer.
    class Question {
    public:
        explicit Question(MessageChanges& changes)
            : m_changes(changes)
            , m_askedAt(changes.now())
        {
            changes.m_questions.insert(m_askedAt);
        }
        ~Question() { m_changes.end(m_askedAt); }
        Question(const Question&) = delete;

        quint64 askedAt() const { return m_askedAt; }

    private:
        MessageChanges& m_changes;
        const quint64 m_askedAt;
    };

    /// Later than all that was before.
    quint64 now() { return ++m_clock; }
    /// Takes an answer, brought up to date.
    MessageChange add(
        const Question& question, Message fresh, MessageParts made, MessageParts seen);
    void bringUpToDate(const Question& question, Message& answer) const;

private:
    void end(quint64 question);

    quint64 m_clock = 0;
    std::set<quint64> m_questions;
    /// Those that some question has not seen, in their order.
    QList<MessageChange> m_changes;
};

}
