#pragma once

#include "features/message/records/message.h"

#include <QStringList>

// What an edit or a deletion did on the messengers, in words.
namespace palindorvex::message {

/// What an edit or a deletion did on one messenger.
struct OutcomeLine {
    Q_GADGET
    QML_VALUE_TYPE(outcomeLine)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QString summary MEMBER summary)
    Q_PROPERTY(bool hasProblem MEMBER hasProblem)
    Q_PROPERTY(QStringList failures MEMBER failures)
public:
    QString icon;
    QString title;
    QString summary;
    bool hasProblem = false;
    /// The chats that were not reached, each with the reason.
    QStringList failures;
    bool operator==(const OutcomeLine&) const = default;
};

QList<OutcomeLine> editOutcomeLines(const Message& message);
QList<OutcomeLine> removalOutcomeLines(const Message& message);

/// These two tell the user in a toast how the edit or the deletion went.
void showEditOutcome(const Message& message);
void showRemovalOutcome(const Message& message);

/// Gives QML the lines of an edit or a deletion.
class MessageOutcomes : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    Q_INVOKABLE static QList<palindorvex::message::OutcomeLine> ofEdit(
        const palindorvex::message::Message& message)
    {
        return editOutcomeLines(message);
    }
    Q_INVOKABLE static QList<palindorvex::message::OutcomeLine> ofRemoval(
        const palindorvex::message::Message& message)
    {
        return removalOutcomeLines(message);
    }
};

}
