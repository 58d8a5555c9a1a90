#include "watched_application.h"

#include <QAbstractEventDispatcher>
#include <QThread>

#include <ctime>

namespace palindorvex {

namespace {

using Time = WatchedApplication::Time;

/// How long this thread has worked, however busy the machine is with other things.
Time work()
{
    timespec time {};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return std::chrono::seconds(time.tv_sec) + std::chrono::nanoseconds(time.tv_nsec);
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
    // Other threads have events too: pictures are read there.
    if (m_isWorking || QThread::currentThread() != thread())
        return QGuiApplication::notify(receiver, event);
    m_isWorking = true;
    const auto start = work();
    const bool isHandled = QGuiApplication::notify(receiver, event);
    m_turn += work() - start;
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
