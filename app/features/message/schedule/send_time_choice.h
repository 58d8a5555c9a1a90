#pragma once

#include "core/state/row_model.h"
#include "core/text/digits.h"
#include "features/message/schedule/schedule_times.h"

#include <QtQml/qqmlregistration.h>

namespace palindorvex::message {

/// A quick choice of the send time.
struct SendTimeRow {
    Q_GADGET
    QML_VALUE_TYPE(sendTimeRow)
    Q_PROPERTY(QString label MEMBER label)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(QString tip MEMBER tip)
    Q_PROPERTY(bool isPicked MEMBER isPicked)
public:
    WrittenTime at;
    QString label;
    QString icon;
    QString tip;
    /// Whether the wheels stand at this time.
    bool isPicked = false;
    bool operator==(const SendTimeRow&) const = default;
};

/// The choice of a send time on wheels and by quick choices; see SendTimePicker.
class SendTimeChoice : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(palindorvex::SolarDate date MEMBER m_date WRITE setDate NOTIFY changed)
    /// The hour and the minute on the wheels, with two digits each.
    Q_PROPERTY(QString hour MEMBER m_hour WRITE setHour NOTIFY changed)
    Q_PROPERTY(QString minute MEMBER m_minute WRITE setMinute NOTIFY changed)
    /// Counts how often the choice has started anew. The view makes new wheels each time.
    Q_PROPERTY(int starts MEMBER m_starts NOTIFY started)
    Q_PROPERTY(QAbstractItemModel* quickChoices READ quickChoices CONSTANT)
    /// When the message goes out, in words; empty while the hour or the minute makes no sense.
    Q_PROPERTY(QString summary READ summary NOTIFY changed)
    Q_PROPERTY(QString error READ error WRITE setError NOTIFY changed)

public:
    explicit SendTimeChoice(QObject* parent = nullptr);

    /// Starts anew, with the wheels at this time.
    void start(const WrittenTime& time);
    Q_INVOKABLE void pick(int quickChoice);
    void setDate(palindorvex::SolarDate date);
    void setHour(const QString& hour);
    void setMinute(const QString& minute);

    /// The chosen time; nothing while the hour or the minute makes no sense.
    std::optional<WrittenTime> picked() const;
    /// The chosen time if a message can go out then. Otherwise `error` says why not.
    std::optional<WrittenTime> confirmed();

    QAbstractItemModel* quickChoices() { return &m_rows; }
    QString summary() const;
    const QString& error() const { return m_error; }
    void setError(const QString& error);

Q_SIGNALS:
    void started();
    void changed();

private:
    /// The user has moved the wheels: the old error no longer holds.
    void follow();
    void showQuickChoices();

    std::shared_ptr<message::ScheduleTimes> m_times;
    SolarDate m_date;
    QString m_hour;
    QString m_minute;
    int m_starts = 0;
    QString m_error;
    RowModel<SendTimeRow> m_rows { &SendTimeRow::label };
};

/// Whether both times have the same year, month, day, hour and minute.
bool isSameMinute(const WrittenTime& time, const WrittenTime& other);

}
