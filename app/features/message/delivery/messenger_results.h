#pragma once

#include "features/message/records/message.h"

#include <QStringList>

// What an edit or a deletion came to on the messengers, in words.
namespace palindorvex::message {

/// One messenger's share.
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
    /// Chat and reason.
    QStringList failures;
    bool operator==(const OutcomeLine&) const = default;
};

QList<OutcomeLine> editOutcomeLines(const Message& message);
QList<OutcomeLine> removalOutcomeLines(const Message& message);

/// Tells at once how it went; a warning says what to do about it.
void showEditOutcome(const Message& message);
void showRemovalOutcome(const Message& message);

/// The same for QML.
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
