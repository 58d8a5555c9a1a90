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
    // What lies around it may get its place in this same turn.
    const auto show = [this] {
        if (parentItem() && isVisible())
            bringIntoSight(*parentItem(), parentItem()->boundingRect());
    };
    QMetaObject::invokeMethod(this, show, Qt::QueuedConnection);
}

}
