#pragma once

#include <QDateTime>
#include <QElapsedTimer>
#include <QObject>
#include <QTimer>

#include <functional>
#include <map>

namespace palindorvex::service {

/// How fast the service's waiting times pass, such as those between two deliveries or until a QR
/// code is scanned.
enum class Pace {
    /// In real time, for a person who tries the program.
    Lifelike,
    /// A hundred times faster.
    Fast,
    /// Only when a test calls `pass`.
    ByHand,
};

class Clock : public QObject {
public:
    explicit Clock(Pace pace);

    Pace pace() const { return m_pace; }
    /// The time by the service's clock: the machine's time without the part that it is ahead, plus
    /// whatever `pass` has added.
    QDateTime now() const;
    void setMachineAhead(qint64 milliseconds) { m_machineAhead = milliseconds; }
    void after(qint64 milliseconds, std::function<void()> action);
    /// Lets this much time pass at once, and runs every action that falls into it.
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
