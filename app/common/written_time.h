#pragma once

#include <QDateTime>
#include <QString>

namespace palindorvex {

/// A date and a clock as they were written, without a zone. It also has the hour that this PC's
/// clock skips when it is put forward, which no local QDateTime can hold.
class WrittenTime {
public:
    WrittenTime() = default;
    WrittenTime(QDate date, QTime clock)
        : m_time(date, clock, Qt::UTC)
    {
    }
    /// As that time's own zone writes it.
    WrittenTime(const QDateTime& time)
        : WrittenTime(time.date(), time.time())
    {
    }
    /// Of an ISO 8601 text; whatever zone it names is left out. Invalid when it is none.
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

    /// When this PC's clock shows it; a skipped hour is the one after it.
    QDateTime moment() const
    {
        const QDateTime local(date(), time());
        if (local.isValid() || !isValid())
            return local;
        constexpr int hour = 60 * 60;
        const auto before = m_time.addSecs(-hour);
        return QDateTime(before.date(), before.time()).addSecs(hour);
    }
    /// As they pass on this PC's clock.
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

/// The moment that an ISO 8601 text means; without a zone it is this PC's time, and a skipped hour
/// the one after it. Invalid when it is none.
inline QDateTime timeFromText(const QString& text)
{
    const auto time = QDateTime::fromString(text, Qt::ISODateWithMs);
    return time.isValid() ? time : WrittenTime::fromText(text).moment();
}

}
