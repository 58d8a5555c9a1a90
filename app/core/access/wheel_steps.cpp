#include "core/access/wheel_steps.h"

#include "core/access/scrolling.h"

#include <QGuiApplication>
#include <QStyleHints>
#include <QWheelEvent>

namespace palindorvex {

namespace {

/// The height of a line, as browsers have it: 100 pixels for the three lines that systems scroll
/// unless the user wants others.
constexpr qreal lineHeight = 100 / 3.0;

qreal distanceOf(const QWheelEvent& wheel)
{
    const qreal notches = wheel.angleDelta().y() / qreal(QWheelEvent::DefaultDeltasPerStep);
    return -notches * QGuiApplication::styleHints()->wheelScrollLines() * lineHeight;
}

}

void WheelSteps::componentComplete()
{
    auto* bar = parent();
    // The view that a bar scrolls is among the QObject parents of the bar, wherever the bar is
    // shown.
    for (auto* owner = bar; owner && !m_view; owner = owner->parent()) {
        if (owner->inherits("QQuickFlickable"))
            m_view = qobject_cast<QQuickItem*>(owner);
    }
    if (!m_view)
        return;
    bar->installEventFilter(this);
    m_view->installEventFilter(this);
    connect(m_view, SIGNAL(flickEnded()), SLOT(rest()));
    connect(m_view, SIGNAL(dragStarted()), SLOT(rest()));
}

bool WheelSteps::eventFilter(QObject*, QEvent* event)
{
    if (event->type() != QEvent::Wheel || !m_view)
        return false;
    const auto& wheel = static_cast<QWheelEvent&>(*event);
    // Where the system tells how the fingers move on a touchpad, the view follows them by itself.
    const auto angle = wheel.angleDelta();
    if (std::abs(angle.x()) >= std::abs(angle.y()) || wheel.phase() != Qt::NoScrollPhase)
        return false;
    event->setAccepted(roll(wheel));
    return true;
}

/// Scrolls the view; false when it is at its end already, so that the view around it scrolls.
bool WheelSteps::roll(const QWheelEvent& wheel)
{
    if (!m_view->property("interactive").toBool())
        return false;
    const qreal place = m_view->property("contentY").toReal();
    const qreal start = m_isRolling || std::abs(m_goal - place) < 1 ? m_goal : place;
    const qreal goal = nearestPlace(*m_view, start + distanceOf(wheel));
    const qreal way = goal - place;
    const bool isNotch = wheel.angleDelta().y() % QWheelEvent::DefaultDeltasPerStep == 0;
    if (std::abs(way) < 1 && (isNotch || goal == start))
        return false;
    if (isNotch) {
        // A flick that begins with this speed ends at the goal.
        const qreal slowing = m_view->property("flickDeceleration").toReal();
        const qreal speed = std::sqrt(2 * slowing * std::abs(way));
        QMetaObject::invokeMethod(
            m_view, "flick", Q_ARG(qreal, 0), Q_ARG(qreal, way > 0 ? -speed : speed));
    } else {
        // Finer steps come from fingers on a touchpad, which the view follows at once.
        QMetaObject::invokeMethod(m_view, "cancelFlick");
        m_view->setProperty("contentY", std::round(goal));
    }
    m_goal = goal;
    m_isRolling = isNotch;
    return true;
}

}
