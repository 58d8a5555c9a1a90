#pragma once

#include "features/history/message_words.h"

namespace palindorvex::history {

/// A scheduled message with what its rows and cells show of it.
struct Planned {
    message::Message message;
    /// Its text in one line; empty without one.
    QString preview;
    WrittenTime time;
    MessageState state = MessageState::Waiting;

    explicit Planned(message::Message scheduled = {});
    QDate day() const { return time.date(); }
};

/// One scheduled message in a list, or the line that opens and closes the past ones.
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
    /// 0 for the line of the past.
    qint64 id = 0;
    /// Above the first message of a day.
    QString heading;
    bool isPast = false;
    QString time;
    QString preview;
    bool isTextless = false;
    bool isCancelled = false;
    /// A MessageState.
    int state = 0;
    QString label;
    /// Of MessengerSign.
    QVariantList signs;
    /// It can have another time, or be cancelled.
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
    /// Without an id when there is none.
    PlannedRow row;
    QString countdown;
    QString when;
    bool operator==(const NextSend&) const = default;
};
NextSend nextSend(const QList<Planned>& planned, const QDateTime& now);
/// "۱ روز و ۲ ساعت": the two largest units.
QString countdownLabel(qint64 seconds);

}
