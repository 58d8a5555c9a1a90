/*
 * Scrolls the surrounding page by as much as the focused control has moved within it. Each change
 * of focus makes follow find the page, listen to the control and its ancestors, and note the
 * control's place. Each later move runs keepPlace, which compares the new place with the noted
 * one.
 */
#include "features/compose/recipients/steady_focus.h"

#include <QQuickWindow>

namespace palindorvex::compose {

namespace {

QQuickItem* pageAround(QQuickItem* item)
{
    while (item && !item->inherits("QQuickFlickable"))
        item = item->parentItem();
    return item;
}

QQuickItem* contentOf(const QQuickItem* page)
{
    return page->property("contentItem").value<QQuickItem*>();
}

void scroll(QQuickItem* page, qreal to) { page->setProperty("contentY", std::max(0.0, to)); }

}

void SteadyFocus::itemChange(ItemChange change, const ItemChangeData& data)
{
    if (change == ItemSceneChange) {
        // The item has lost its old window already.
        disconnect(m_focus);
        if (data.window)
            m_focus = connect(
                data.window, &QQuickWindow::activeFocusItemChanged, this, &SteadyFocus::follow);
    }
    QQuickItem::itemChange(change, data);
}

void SteadyFocus::follow()
{
    for (const auto& move : std::exchange(m_moves, {}))
        disconnect(move);
    m_control = window()->activeFocusItem();
    m_page
        = m_control && parentItem()->isAncestorOf(m_control) ? pageAround(parentItem()) : nullptr;
    if (!m_page)
        return;
    // The control's own y stays the same when an ancestor moves, so every item from the control up
    // to the page's content is listened to.
    for (auto* item = m_control.get(); item && item != contentOf(m_page); item = item->parentItem())
        m_moves.append(connect(item, &QQuickItem::yChanged, this, &SteadyFocus::keepPlace));
    m_place = place();
}

void SteadyFocus::keepPlace()
{
    if (!m_page || !m_control || !contentOf(m_page)->isAncestorOf(m_control))
        return;
    // The new place is stored even when no scrolling follows, so the next move is measured from
    // here.
    const auto was = std::exchange(m_place, place());
    const auto shown = m_page->property("contentY").toReal();
    const bool wasInSight = was.bottom() > shown && was.top() < shown + m_page->height();
    // A control that moves from 300 to 350 while the page stands at 200 scrolls it to 250.
    if (wasInSight)
        scroll(m_page, shown + m_place.top() - was.top());
}

QRectF SteadyFocus::place() const
{
    return m_control->mapRectToItem(contentOf(m_page), m_control->boundingRect());
}

}
