#pragma once

#include <QQuickItem>

// Functions for what scrolls: a Flickable, a list, or a text in one of them.
namespace palindorvex {

/// Whether a part of the item is in sight in every view that scrolls around it.
bool isInSight(const QQuickItem& item);

/// The visible piece of `part`, which is a place in the item, in the window's coordinates.
QRectF placeInSight(const QQuickItem& item, const QRectF& part);

/// Scrolls every view around the item until `part`, a place in the item, is in sight.
void bringIntoSight(const QQuickItem& item, const QRectF& part);

/// The position nearest to `contentY` that the view can scroll to.
qreal nearestPlace(QQuickItem& view, qreal contentY);

/// Scrolls as an arrow, Page Up, Page Down, Home or End asks: a view around the item, or else the
/// largest view in the room. False when nothing moved.
bool scrollByKey(QQuickItem& item, QQuickItem& room, int key);

}
