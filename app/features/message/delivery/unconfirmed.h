#pragma once

#include "features/message/records/message.h"

#include <QHash>
#include <QSet>

namespace palindorvex::message {

/// Messages whose answer was lost on the way. What became of them shows when they are read again.
class UnconfirmedDeliveries {
public:
    /// The success of all these messengers will settle it.
    void add(
        int id, const QSet<QString>& awaited, const QDateTime& now = QDateTime::currentDateTime());
    /// Takes the message as read again; whether that has settled it.
    bool settle(const Message& message, const QDateTime& now = QDateTime::currentDateTime());

    QSet<int> ids() const;

private:
    struct Expectation {
        QSet<QString> awaited;
        /// From then on, a message that isn't on its way any more is settled, whatever came of it.
        QDateTime deadline;
    };
    QHash<int, Expectation> m_expectations;
};

}
