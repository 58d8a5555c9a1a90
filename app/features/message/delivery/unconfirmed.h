#pragma once

#include "features/message/records/message.h"

#include <QHash>
#include <QSet>

namespace palindorvex::message {

enum class Attempt {
    First,
    Repeated, ///< A failure that shows may be the old one.
};

/// Messages whose answer was lost on the way. What became of them shows when they are read again.
class UnconfirmedDeliveries {
public:
    /// It is settled once these messengers are through with it.
    void add(qint64 id, const QSet<QString>& awaited, Attempt attempt,
        const QDateTime& now = QDateTime::currentDateTime());
    /// Takes the message as read again.
    void settle(const Message& message, const QDateTime& now = QDateTime::currentDateTime());

    bool contains(qint64 id) const { return m_expectations.contains(id); }

private:
    struct Expectation {
        QSet<QString> awaited;
        Attempt attempt;
        /// From then on, a message that isn't on its way any more is settled, whatever came of it.
        QDateTime deadline;
    };
    static bool isMet(const Expectation& expectation, const Message& message);

    QHash<qint64, Expectation> m_expectations;
};

}
