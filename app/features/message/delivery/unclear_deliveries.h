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
    /// The message is settled once these messengers are through with it.
    void add(qint64 id, const QSet<QString>& awaited, Attempt attempt,
        const QDateTime& now = QDateTime::currentDateTime());
    /// The message was read again.
    void settle(const Message& message, const QDateTime& now = QDateTime::currentDateTime());

    bool contains(qint64 id) const { return m_expectations.contains(id); }

private:
    struct Expectation {
        QSet<QString> awaited;
        Attempt attempt;
        /// From then on, a message is settled as soon as no messenger is busy with it any more.
        QDateTime deadline;
    };
    static bool isMet(const Expectation& expectation, const Message& message);

    QHash<qint64, Expectation> m_expectations;
};

}
