#include "core/state/controller.h"

#include <QQmlEngine>
#include <QTimer>

namespace palindorvex {

using namespace std::chrono_literals;

Controller::Controller()
{
    // Otherwise QML deletes what the container owns.
    QQmlEngine::setObjectOwnership(this, QQmlEngine::CppOwnership);
}

void Controller::dispose()
{
    m_disposed = true;
    ++m_session;
    onDispose();
}

void Controller::reset()
{
    ++m_session;
    m_busy.clear();
    onReset();
    // The pages of the user who has signed out keep what they show until they are out of sight.
    // Pages that stay hear of the reset then.
    QTimer::singleShot(1s, this, &Controller::changed);
}

bool Controller::begin(const QString& key)
{
    if (m_busy.contains(key))
        return false;
    m_busy.append(key);
    touch();
    return true;
}

void Controller::end(const QString& key)
{
    m_busy.removeOne(key);
    touch();
}

void Controller::touch()
{
    if (m_changeQueued)
        return;
    m_changeQueued = true;
    QMetaObject::invokeMethod(
        this,
        [this] {
            m_changeQueued = false;
            Q_EMIT changed();
        },
        Qt::QueuedConnection);
}

}
