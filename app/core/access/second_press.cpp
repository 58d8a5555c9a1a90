/*
 * Drops the second of two quick left presses at about the same place when what the first one
 * pressed is gone, disabled or covered, so that it doesn't hit whatever has come there instead.
 * Each release records what the next press is compared with. The decision falls at the press and
 * holds until its release, so that no half of a click gets through.
 */
#include "core/access/second_press.h"

#include "core/access/popups.h"

#include <QGuiApplication>
#include <QQuickWindow>
#include <QStyleHints>

namespace palindorvex {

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
    case QEvent::MouseButtonPress: {
        const auto& press = static_cast<const QMouseEvent&>(*event);
        m_isDropping = isSecond(press) && !isStillThere(*window, press.scenePosition());
        // Noted before the press takes effect: a popup that it opens will differ from this one and
        // count as a cover.
        if (!m_isDropping)
            m_popup = topPopup(*window);
        return m_isDropping;
    }
    case QEvent::MouseButtonDblClick:
        // Qt sends this in addition to the second press, so it shares that press's fate.
        return m_isDropping;
    case QEvent::MouseButtonRelease: {
        const auto& release = static_cast<const QMouseEvent&>(*event);
        // The time of a dropped press is kept too: when somebody impatient presses a third time,
        // that press is compared with the second one.
        m_time = release.timestamp();
        // Place and item stay those of the first press. If releases come at 0 and 350 ms, a third
        // press at 600 ms is 250 ms late, not 600.
        if (std::exchange(m_isDropping, false))
            return true;
        // Read before the window handles the release, which ends the grab. When no item has taken
        // the press, the next one is let through.
        m_pressed = window->mouseGrabberItem();
        m_hasPressed = m_pressed && release.button() == Qt::LeftButton;
        m_place = release.scenePosition();
        return false;
    }
    default:
        return false;
    }
}

bool SecondPress::isSecond(const QMouseEvent& press) const
{
    const auto& hints = *QGuiApplication::styleHints();
    const auto way = (press.scenePosition() - m_place).toPoint();
    // Time runs from release to press. With a double-click distance of 5, a shift of 6 across and
    // 4 down still counts, but 6 and 5 doesn't.
    return m_hasPressed && press.button() == Qt::LeftButton
        && press.timestamp() - m_time < quint64(hints.mouseDoubleClickInterval())
        && way.manhattanLength() <= 2 * hints.mouseDoubleClickDistance();
}

bool SecondPress::isStillThere(const QQuickWindow& window, QPointF place) const
{
    if (!m_pressed || !m_pressed->isVisible() || !m_pressed->isEnabled()
        || !m_pressed->contains(m_pressed->mapFromScene(place)))
        return false;
    const auto* top = topPopup(window);
    const bool isCovered = top && top != m_popup;
    // The button may stand in a popup that is closing, and can still be seen and pressed.
    const auto* popup = popupOf(*m_pressed);
    return !isCovered && (!popup || popup->property("opened").toBool());
}

}
