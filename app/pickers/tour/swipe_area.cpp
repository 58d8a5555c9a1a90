/*
 * Collects the pointer's places from press to release, and turns the speed at the end into a step.
 */
#include "pickers/tour/swipe_area.h"

#include <QGuiApplication>
#include <QStyleHints>

namespace palindorvex::pickers {

namespace {

constexpr qreal slowestSwipe = 200;
/// The speed of a swipe is measured over its last milliseconds.
constexpr quint64 lastMoments = 100;

}

// Without this the item gets no mouse events, as a QQuickItem accepts no buttons by default.
SwipeArea::SwipeArea() { setAcceptedMouseButtons(Qt::LeftButton); }

int SwipeArea::stepsOf(qreal speed, bool isRightToLeft)
{
    if (std::abs(speed) < slowestSwipe)
        return 0;
    // At -500 in a left-to-right window both sides are false, which gives 1.
    return (speed > 0) == isRightToLeft ? 1 : -1;
}

void SwipeArea::mousePressEvent(QMouseEvent* event)
{
    m_places.clear();
    remember(event);
}

void SwipeArea::mouseMoveEvent(QMouseEvent* event)
{
    remember(event);
    // After this distance it is a swipe, and nothing around may scroll with it.
    if (std::abs(m_places.back().x - m_places.front().x)
        > QGuiApplication::styleHints()->startDragDistance())
        setKeepMouseGrab(true);
}

void SwipeArea::mouseReleaseEvent(QMouseEvent* event)
{
    remember(event);
    setKeepMouseGrab(false);
    if (const int steps = stepsOf(speed(), QGuiApplication::isRightToLeft()))
        Q_EMIT swiped(steps);
}

void SwipeArea::mouseUngrabEvent()
{
    m_places.clear();
    setKeepMouseGrab(false);
}

void SwipeArea::remember(const QMouseEvent* event)
{
    // Scene positions stay right even when the item moves under the pointer.
    m_places.push_back({ event->timestamp(), event->scenePosition().x() });
}

qreal SwipeArea::speed() const
{
    const auto& last = m_places.back();
    // The last place always fits, so the search finds one.
    const auto first = std::find_if(m_places.begin(), m_places.end(),
        [&](const Place& place) { return place.time + lastMoments >= last.time; });
    const auto time = last.time - first->time;
    // 30 pixels in 60 milliseconds make 500 a second; no time passed counts as no speed.
    return time > 0 ? (last.x - first->x) * 1000 / qreal(time) : 0;
}

}
