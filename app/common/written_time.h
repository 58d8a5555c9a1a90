#pragma once

#include <QDateTime>
#include <QString>
#include <QTimeZone>

namespace palindorvex {

/// A date and a clock as they were written, without a zone. Unlike a local QDateTime, it can hold a
/// time in the hour that this PC's clock skips when it is put forward.
class WrittenTime {
public:
    WrittenTime() = default;
    WrittenTime(QDate date, QTime clock)
        : m_time(date, clock, QTimeZone::utc())
    {
    }
    /// The date and the clock of `time` in its own zone.
    WrittenTime(const QDateTime& time)
        : WrittenTime(time.date(), time.time())
    {
    }
    /// The date and the clock in an ISO 8601 text, whatever zone it names. Invalid when the text is
    /// no such time.
    static WrittenTime fromText(const QString& text)
    {
        const auto time = QDateTime::fromString(text + 'Z', Qt::ISODateWithMs);
        return time.isValid() ? time : QDateTime::fromString(text, Qt::ISODateWithMs);
    }

    bool isValid() const { return m_time.isValid(); }
    QDate date() const { return m_time.date(); }
    QTime time() const { return m_time.time(); }
    WrittenTime addSecs(qint64 seconds) const { return m_time.addSecs(seconds); }
    QString toString(const QString& format) const { return m_time.toString(format); }

    /// The moment at which this PC's clock shows this time. A time in a skipped hour counts as one
    /// hour later.
    QDateTime moment() const
    {
        const QDateTime local(date(), time());
        if (local.isValid() || !isValid())
            return local;
        constexpr int hour = 60 * 60;
        const auto before = m_time.addSecs(-hour);
        return QDateTime(before.date(), before.time()).addSecs(hour);
    }
    /// The seconds that pass on this PC's clock between the two times.
    qint64 secsTo(const WrittenTime& other) const { return moment().secsTo(other.moment()); }

    friend bool operator==(const WrittenTime& one, const WrittenTime& other)
    {
        return one.m_time == other.m_time;
    }
    friend auto operator<=>(const WrittenTime& one, const WrittenTime& other)
    {
        return one.m_time.toMSecsSinceEpoch() <=> other.m_time.toMSecsSinceEpoch();
    }

private:
    QDateTime m_time;
};

/// The moment that an ISO 8601 text means. Without a zone, it is the moment() of this PC's clock.
/// Invalid when the text is no such time.
inline QDateTime timeFromText(const QString& text)
{
    const auto time = QDateTime::fromString(text, Qt::ISODateWithMs);
    return time.isValid() ? time : WrittenTime::fromText(text).moment();
}

}
