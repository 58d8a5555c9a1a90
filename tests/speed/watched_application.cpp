#include "watched_application.h"

#include <QAbstractEventDispatcher>

#include <ctime>

namespace palindorvex {

namespace {

using Time = WatchedApplication::Time;

Time now(clockid_t clock)
{
    timespec time {};
    clock_gettime(clock, &time);
    return std::chrono::seconds(time.tv_sec) + std::chrono::nanoseconds(time.tv_nsec);
}

/// Drawing waits for the thread that paints: that is the processor's work here, and elsewhere the
/// graphics card's.
clockid_t clockFor(const QObject& receiver)
{
    return receiver.isWindowType() ? CLOCK_THREAD_CPUTIME_ID : CLOCK_MONOTONIC;
}

}

WatchedApplication::WatchedApplication(int& argc, char** argv)
    : QGuiApplication(argc, argv)
{
    connect(QAbstractEventDispatcher::instance(), &QAbstractEventDispatcher::aboutToBlock, this,
        &WatchedApplication::endTurn);
}

bool WatchedApplication::notify(QObject* receiver, QEvent* event)
{
    if (m_isWorking)
        return QGuiApplication::notify(receiver, event);
    m_isWorking = true;
    const auto clock = clockFor(*receiver);
    const auto type = event->type(); const QByteArray cls = receiver->metaObject()->className(); const QString name = receiver->objectName();
    const auto start = now(clock);
    const bool isHandled = QGuiApplication::notify(receiver, event);
    m_turn += now(clock) - start;
    if (now(clock) - start > std::chrono::milliseconds(15))
        fprintf(stderr, "  [%lld ms wall=%d] event %d to %s %s\n", (long long)(now(clock) - start).count() / 1000000, clock == CLOCK_MONOTONIC, int(type), cls.constData(), qPrintable(name));
    m_isWorking = false;
    return isHandled;
}

void WatchedApplication::endTurn()
{
    m_longest = std::max(m_longest, m_turn);
    m_work += m_turn;
    m_turn = {};
}

}
