#include "core/access/into_sight.h"

#include "core/access/scrolling.h"

namespace palindorvex {

void IntoSight::itemChange(ItemChange change, const ItemChangeData& data)
{
    if (change == ItemVisibleHasChanged && data.boolValue)
        polish();
    QQuickItem::itemChange(change, data);
}

void IntoSight::geometryChange(const QRectF& geometry, const QRectF& former)
{
    if (geometry.height() > former.height())
        polish();
    QQuickItem::geometryChange(geometry, former);
}

void IntoSight::updatePolish()
{
    // The items around the parent may still get their places in this turn of the event loop, so the
    // view scrolls in the next one.
    const auto show = [this] {
        if (parentItem() && isVisible())
            bringIntoSight(*parentItem(), parentItem()->boundingRect());
    };
    QMetaObject::invokeMethod(this, show, Qt::QueuedConnection);
}

}
