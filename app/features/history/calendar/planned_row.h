#pragma once

#include "features/history/message_words.h"

namespace palindorvex::history {

/// A scheduled message, with the values that lists and calendar days show of it.
struct Planned {
    message::Message message;
    /// The message's `preview()`, kept because the calendar reads it often.
    QString preview;
    WrittenTime time;
    MessageState state = MessageState::Waiting;

    explicit Planned(message::Message scheduled = {});
    QDate day() const { return time.date(); }
};

/// A row in a list of scheduled messages: one message, or the line that opens and closes the past
/// ones.
struct PlannedRow {
    Q_GADGET
    QML_VALUE_TYPE(plannedRow)
    Q_PROPERTY(qint64 id MEMBER id)
    Q_PROPERTY(QString heading MEMBER heading)
    Q_PROPERTY(bool isPast MEMBER isPast)
    Q_PROPERTY(QString time MEMBER time)
    Q_PROPERTY(QString preview MEMBER preview)
    Q_PROPERTY(bool isTextless MEMBER isTextless)
    Q_PROPERTY(bool isCancelled MEMBER isCancelled)
    Q_PROPERTY(int state MEMBER state)
    Q_PROPERTY(QString label MEMBER label)
    Q_PROPERTY(QVariantList signs MEMBER signs)
    Q_PROPERTY(bool canChange MEMBER canChange)
    Q_PROPERTY(QString spoken MEMBER spoken)
public:
    /// The message's id; 0 for the line that opens and closes the past messages.
    qint64 id = 0;
    /// The name of the day above its first message; empty above the others.
    QString heading;
    bool isPast = false;
    QString time;
    QString preview;
    bool isTextless = false;
    bool isCancelled = false;
    /// A `MessageState`, as a number for QML.
    int state = 0;
    QString label;
    /// The messengers that get the message, each a `MessengerSign`.
    QVariantList signs;
    /// Whether the message can still be moved to another time or cancelled.
    bool canChange = false;
    QString spoken;
    bool operator==(const PlannedRow&) const = default;
};
PlannedRow plannedRow(const Planned& planned, qsizetype mostSigns = 5);

/// The message that goes out next.
struct NextSend {
    Q_GADGET
    QML_VALUE_TYPE(nextSend)
    Q_PROPERTY(palindorvex::history::PlannedRow row MEMBER row)
    Q_PROPERTY(QString countdown MEMBER countdown)
    Q_PROPERTY(QString when MEMBER when)
public:
    /// The message's row. Its id is 0 if no message is scheduled.
    PlannedRow row;
    QString countdown;
    QString when;
    bool operator==(const NextSend&) const = default;
};
NextSend nextSend(const QList<Planned>& planned, const QDateTime& now);
/// A duration in its two largest units, such as "۱ روز و ۲ ساعت".
QString countdownLabel(qint64 seconds);

}
