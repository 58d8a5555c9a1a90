#include "watched_application.h"

#include "harness/work_clock.h"

#include <QAbstractEventDispatcher>
#include <QThread>

namespace palindorvex {

namespace {

/// The time for one frame at sixty frames a second.
constexpr double frameMilliseconds = 16;

}

WatchedApplication::WatchedApplication(int& argc, char** argv)
    : QGuiApplication(argc, argv)
{
    connect(QAbstractEventDispatcher::instance(), &QAbstractEventDispatcher::aboutToBlock, this,
        &WatchedApplication::endTurn);
}

bool WatchedApplication::notify(QObject* receiver, QEvent* event)
{
    // Other threads, such as those that read pictures, have events too. They don't hold the window
    // up.
    if (m_isWorking || QThread::currentThread() != thread())
        return QGuiApplication::notify(receiver, event);
    m_isWorking = true;
    const WorkClock clock;
    const bool isHandled = QGuiApplication::notify(receiver, event);
    m_turn += clock.milliseconds();
    m_isWorking = false;
    return isHandled;
}

void WatchedApplication::endTurn()
{
    m_longest = std::max(m_longest, m_turn);
    m_late += m_turn > frameMilliseconds;
    m_work += m_turn;
    m_turn = 0;
}

}
