#include "core/state/controller.h"

#include <QQmlEngine>

namespace palindorvex {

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
    // What stands on the user's pages stays until they have gone.
    onReset();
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
