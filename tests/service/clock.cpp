/*
 * Runs actions at moments of the service's own time, which can follow real time, run a hundred
 * times faster or stand still. Actions wait in a map sorted by due moment; either the alarm or
 * `pass` moves time on, and both run what is due through runUntil.
 */
#include "service/clock.h"

namespace palindorvex::service {

Clock::Clock(Pace pace)
    : m_pace(pace)
{
    m_started.start();
    m_alarm.setSingleShot(true);
    m_alarm.setTimerType(Qt::PreciseTimer);
    connect(&m_alarm, &QTimer::timeout, this, [this] {
        runUntil(elapsed());
        wakeForNext();
    });
}

QDateTime Clock::now() const
{
    return QDateTime::currentDateTime().addMSecs(m_passed - m_machineAhead);
}

qint64 Clock::elapsed() const
{
    switch (m_pace) {
    case Pace::Lifelike:
        return m_passed + m_started.elapsed();
    case Pace::Fast:
        return m_passed + m_started.elapsed() * 100;
    case Pace::ByHand:
        return m_passed;
    }
    return 0;
}

void Clock::after(qint64 milliseconds, std::function<void()> action)
{
    m_pending.emplace(elapsed() + milliseconds, std::move(action));
    wakeForNext();
}

void Clock::pass(qint64 milliseconds)
{
    const auto end = m_passed + milliseconds;
    while (!m_pending.empty()) {
        // Time jumps from action to action, so one that plans another is served too: in
        // `pass(1000)` by hand, an action at 300 that asks for 500 more still gets it at 800.
        const auto wait = m_pending.begin()->first - elapsed();
        if (m_passed + wait > end)
            break;
        m_passed += std::max<qint64>(wait, 0);
        runUntil(elapsed());
    }
    m_passed = std::max(m_passed, end);
    wakeForNext();
}

void Clock::runUntil(qint64 moment)
{
    while (!m_pending.empty() && m_pending.begin()->first <= moment) {
        const auto action = std::move(m_pending.begin()->second);
        // The entry is removed before it runs, so an action that calls `pass` can't meet itself
        // again.
        m_pending.erase(m_pending.begin());
        action();
    }
}

void Clock::wakeForNext()
{
    if (m_pace == Pace::ByHand || m_pending.empty())
        return;
    // A QTimer can wait only for some weeks, so it looks at least once an hour.
    const auto wait = std::clamp<qint64>(m_pending.begin()->first - elapsed(), 0, 3600 * 1000);
    // Rounded up so that the alarm isn't early: 150 ms at the fast pace become 2 ms, not 1.
    m_alarm.start(int(m_pace == Pace::Fast ? (wait + 99) / 100 : wait));
}

}
