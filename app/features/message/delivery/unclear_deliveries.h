#pragma once

#include "features/message/records/message.h"

#include <QHash>
#include <QSet>

namespace palindorvex::message {

enum class Attempt {
    First,
    Repeated, ///< A failure that the message shows may be that of the first attempt.
};

/// Messages that the service has, but whose delivery is unclear, since an answer about it was lost.
/// How they fared shows when they are read again.
class UnclearDeliveries {
public:
    /// Counts the message's delivery as unclear until the awaited messengers are through with it.
    void add(qint64 id, const QSet<QString>& awaited, Attempt attempt,
        const QDateTime& now = QDateTime::currentDateTime());
    /// Takes a message that was read again, and forgets it once its delivery is clear.
    void settle(const Message& message, const QDateTime& now = QDateTime::currentDateTime());

    bool contains(qint64 id) const { return m_expectations.contains(id); }

private:
    struct Expectation {
        QSet<QString> awaited;
        Attempt attempt;
        /// From this time on, the delivery counts as clear as soon as no messenger is busy with the
        /// message.
        QDateTime deadline;
    };
    static bool isMet(const Expectation& expectation, const Message& message);

    QHash<qint64, Expectation> m_expectations;
};

}
