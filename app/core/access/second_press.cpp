#include "core/access/second_press.h"

#include "core/access/popups.h"

#include <QGuiApplication>
#include <QQuickWindow>
#include <QStyleHints>

namespace palindorvex {

namespace {

/// What it says of itself, and of what the next press would do.
QVariantList meaningOf(const QQuickItem& control)
{
    return { control.property("text"), control.property("checked") };
}

}

SecondPress::SecondPress(QObject* parent)
    : QObject(parent)
{
    qGuiApp->installEventFilter(this);
}

bool SecondPress::eventFilter(QObject* receiver, QEvent* event)
{
    const auto* window = qobject_cast<QQuickWindow*>(receiver);
    if (!window)
        return false;
    switch (event->type()) {
    case QEvent::MouseButtonPress:
        m_isHeldBack
            = isSecond(static_cast<const QMouseEvent&>(*event)) && wouldHitAnother(*window);
        if (!m_isHeldBack)
            m_popup = topPopup(*window);
        return m_isHeldBack;
    case QEvent::MouseButtonDblClick:
        return m_isHeldBack;
    case QEvent::MouseButtonRelease:
        if (std::exchange(m_isHeldBack, false)) {
            // Somebody impatient goes on: the third one is no more meant than the second.
            m_time = static_cast<const QMouseEvent&>(*event).timestamp();
            return true;
        }
        remember(*window, static_cast<const QMouseEvent&>(*event));
        return false;
    default:
        return false;
    }
}

void SecondPress::remember(const QQuickWindow& window, const QMouseEvent& release)
{
    m_pressed = window.mouseGrabberItem();
    m_hasPressed = m_pressed && release.button() == Qt::LeftButton;
    m_meaning = m_pressed ? meaningOf(*m_pressed) : QVariantList();
    m_place = release.scenePosition();
    m_time = release.timestamp();
}

bool SecondPress::isSecond(const QMouseEvent& press) const
{
    const auto& hints = *QGuiApplication::styleHints();
    const auto way = (press.scenePosition() - m_place).toPoint();
    return m_hasPressed && press.button() == Qt::LeftButton
        && press.timestamp() - m_time < quint64(hints.mouseDoubleClickInterval())
        && way.manhattanLength() <= 2 * hints.mouseDoubleClickDistance();
}

bool SecondPress::wouldHitAnother(const QQuickWindow& window) const
{
    if (!m_pressed || !m_pressed->isVisible() || !m_pressed->isEnabled()
        || meaningOf(*m_pressed) != m_meaning)
        return true;
    // One that is closing can still be seen, and pressed.
    const auto* popup = popupOf(*m_pressed);
    return topPopup(window) != m_popup || (popup && !popup->property("opened").toBool());
}

}
