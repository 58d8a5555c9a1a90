#include "core/access/cover.h"

#include "core/access/popups.h"

#include <QQuickWindow>

namespace palindorvex {

void Cover::setItem(QQuickItem* item)
{
    disconnect(m_openings);
    m_item = item;
    if (auto* popups = item && item->window() ? overlayOf(*item->window()) : nullptr)
        m_openings = connect(popups, &QQuickItem::visibleChildrenChanged, this, &Cover::look);
    look();
}

void Cover::look()
{
    const bool isThere
        = m_item && m_item->window() && (isBehindModal(*m_item) || hasOpened(*m_item));
    if (std::exchange(m_isThere, isThere) != isThere)
        Q_EMIT changed();
}

}
