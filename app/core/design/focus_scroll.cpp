#include "core/design/focus_scroll.h"

#include <QGuiApplication>

namespace palindorvex {

namespace {

/// Between what is shown and the edge of the page.
constexpr qreal margin = 8;

/// The caret of a text, otherwise the whole control.
QRectF placeOf(const QQuickItem& focused)
{
    const auto caret = focused.property("cursorRectangle");
    return caret.isValid() ? caret.toRectF() : QRectF({}, focused.size());
}

}

FocusScroll::FocusScroll()
{
    connect(qGuiApp, &QGuiApplication::focusObjectChanged, this, &FocusScroll::follow);
}

QQuickItem* FocusScroll::content() const
{
    return m_flickable ? m_flickable->property("contentItem").value<QQuickItem*>() : nullptr;
}

void FocusScroll::follow(QObject* focused)
{
    if (m_focused)
        m_focused->disconnect(this);
    m_focused = qobject_cast<QQuickItem*>(focused);
    if (!m_focused || !content() || !content()->isAncestorOf(m_focused)) {
        m_focused.clear();
        return;
    }
    // Later, when the text has its new height.
    if (m_focused->property("cursorRectangle").isValid())
        connect(m_focused, SIGNAL(cursorRectangleChanged()), SLOT(show()), Qt::QueuedConnection);
    // A press must not move the control away from under the pointer.
    const auto reason = m_focused->property("focusReason").toInt();
    if (reason == Qt::TabFocusReason || reason == Qt::BacktabFocusReason)
        QMetaObject::invokeMethod(this, &FocusScroll::show, Qt::QueuedConnection);
}

void FocusScroll::show()
{
    if (!m_focused || !content())
        return;
    const auto place = m_focused->mapRectToItem(content(), placeOf(*m_focused));
    const qreal current = m_flickable->property("contentY").toReal();
    const qreal atTop = place.top() - margin;
    const qreal atBottom = place.bottom() + margin - m_flickable->height();
    const qreal shown = std::min(std::max(current, atBottom), atTop);
    const qreal end = m_flickable->property("contentHeight").toReal() - m_flickable->height();
    if (shown != current)
        m_flickable->setProperty("contentY", std::clamp(shown, 0.0, std::max(0.0, end)));
}

}
