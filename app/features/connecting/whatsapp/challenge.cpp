#include "features/connecting/whatsapp/challenge.h"

#include "core/network/service_clock.h"

#include <QGuiApplication>

namespace palindorvex::connecting {

namespace {

constexpr int usualSeconds = 45;

}

Challenge::Challenge(QObject* parent)
    : QObject(parent)
    , m_expiresAt(serviceTime().addSecs(usualSeconds))
{
    m_timer.setSingleShot(true);
    connect(&m_timer, &QTimer::timeout, this, &Challenge::look);
    // Timers stand still while the computer sleeps, so the time is also checked when the user comes
    // back to the window.
    connect(qGuiApp, &QGuiApplication::applicationStateChanged, this, &Challenge::look);
    look();
}

void Challenge::setExpiresAt(const QDateTime& time)
{
    if (!time.isValid() || time == m_expiresAt)
        return;
    m_expiresAt = time;
    m_isExpired = false;
    look();
    Q_EMIT changed();
}

void Challenge::look()
{
    const auto left = serviceTime().msecsTo(m_expiresAt);
    m_timer.stop();
    if (left > 0 && !m_isExpired)
        m_timer.start(int(std::min<qint64>(left, std::numeric_limits<int>::max())));
    else if (!std::exchange(m_isExpired, true))
        Q_EMIT changed();
}

}
