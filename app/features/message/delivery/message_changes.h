#pragma once

#include "features/message/records/message.h"

#include <QFlags>

#include <set>

namespace palindorvex::message {

/// The parts of a message. What belongs to one part changes together.
enum class MessagePart {
    Text = 1, ///< The text, and what its edit did on each messenger.
    Progress = 2, ///< How far the message has got on each messenger.
    Chats = 4, ///< How far the message has got in each chat.
    Plan = 8, ///< When the message goes out, and whether that was cancelled.
    Removal = 16, ///< The deletion from the messengers.
};
Q_DECLARE_FLAGS(MessageParts, MessagePart)
Q_DECLARE_OPERATORS_FOR_FLAGS(MessageParts)

/// The parts that can change without the user.
inline constexpr MessageParts delivery { MessagePart::Progress, MessagePart::Chats,
    MessagePart::Plan, MessagePart::Removal };

void takeParts(Message& message, const Message& fresh, MessageParts parts);

/// Something new about a message, for every page that shows it.
struct MessageChange {
    Message fresh;
    /// The parts that the user has changed. They hold, whatever an answer says that was asked for
    /// earlier.
    MessageParts made;
    /// The parts that the answer has told besides, without a change by the user.
    MessageParts seen;
    /// When the service was asked, and when it had answered, as MessageChanges counts the time.
    quint64 askedAt = 0;
    quint64 number = 0;

    /// Brings a message up to date that a page has loaded at the moment `loadedAt`. What the
    /// service had told before that is in the message already.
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
    /// A question to the service. The object lives until the answer has been dealt with.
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

    /// The next moment: a number above all earlier ones.
    quint64 now() { return ++m_clock; }
    /// Notes a change from an answer, and returns it brought up to date.
    MessageChange add(
        const Question& question, Message fresh, MessageParts made, MessageParts seen);
    void bringUpToDate(const Question& question, Message& answer) const;

private:
    void end(quint64 question);

    quint64 m_clock = 0;
    std::set<quint64> m_questions;
    /// The changes since the oldest question that is still open, in their order.
    QList<MessageChange> m_changes;
};

}
