#include "core/motion/sight.h"

#include "core/access/popups.h"

#include <QQuickItem>
#include <QQuickWindow>

namespace palindorvex {

namespace {

bool isInSight(const QQuickItem& item)
{
    const auto* window = item.window();
    if (!window || !window->isExposed() || !item.isVisible())
        return false;
    auto shown = item.mapRectToScene(item.boundingRect()) & QRectF({}, window->size());
    for (const auto* around = item.parentItem(); around; around = around->parentItem()) {
        if (around->clip())
            shown &= around->mapRectToScene(around->clipRect());
    }
    return !shown.isEmpty() && !isBehindModal(item);
}

}

Sight::Sight(QQuickItem& item)
    : QObject(&item)
    , m_item(item)
{
    connect(&item, &QQuickItem::windowChanged, this, &Sight::follow);
    connect(&item, &QQuickItem::visibleChanged, this, &Sight::look);
    follow(item.window());
}

void Sight::follow(QQuickWindow* window)
{
    if (m_window) {
        m_window->removeEventFilter(this);
        m_window->disconnect(this);
    }
    m_window = window;
    if (window) {
        window->installEventFilter(this);
        // Nothing brings the item into sight or out of it without a new frame, so each frame looks
        // again.
        connect(window, &QQuickWindow::afterAnimating, this, &Sight::look);
    }
    look();
}

bool Sight::eventFilter(QObject* window, QEvent* event)
{
    if (event->type() == QEvent::Expose)
        look();
    return QObject::eventFilter(window, event);
}

void Sight::look()
{
    const bool isSeen = isInSight(m_item);
    if (isSeen == m_isSeen)
        return;
    m_isSeen = isSeen;
    Q_EMIT changed();
}

}
