#pragma once

#include <QDateTime>
#include <QElapsedTimer>
#include <QObject>
#include <QTimer>

#include <functional>
#include <map>

namespace palindorvex::service {

/// How the service's pauses pass: those between two deliveries, until a QR code is scanned, …
enum class Pace {
    /// As a person would live them.
    Lifelike,
    /// A hundred times quicker.
    Fast,
    /// Only when a test says so.
    ByHand,
};

class Clock : public QObject {
public:
    explicit Clock(Pace pace);

    Pace pace() const { return m_pace; }
    /// The service's wall clock: the machine's, less what that is ahead, and whatever `pass` has
    /// added.
    QDateTime now() const;
    void setMachineAhead(qint64 milliseconds) { m_machineAhead = milliseconds; }
    void after(qint64 milliseconds, std::function<void()> action);
    /// Lives through so much time at once, with everything that falls into it.
    void pass(qint64 milliseconds);

private:
    qint64 elapsed() const;
    void runUntil(qint64 moment);
    void wakeForNext();

    Pace m_pace;
    QElapsedTimer m_started;
    qint64 m_passed = 0;
    qint64 m_machineAhead = 0;
    std::multimap<qint64, std::function<void()>> m_pending;
    QTimer m_alarm;
};

}
