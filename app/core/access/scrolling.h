#pragma once

#include <QQuickItem>

// What a Flickable, a list or a text in one of them shows.
namespace palindorvex {

/// Whether some of the item is seen in everything that scrolls around it.
bool isInSight(const QQuickItem& item);

/// What is seen of that part of the item, in the window's coordinates.
QRectF placeInSight(const QQuickItem& item, const QRectF& part);

/// Scrolls everything around the item until that part of it is in sight.
void bringIntoSight(const QQuickItem& item, const QRectF& part);

/// The contentY nearest to that one to which the view can scroll.
qreal nearestPlace(QQuickItem& view, qreal contentY);

/// Scrolls as an arrow, Page Up, Page Down, Home or End asks: what lies around the item, or else
/// the largest that there is in the room. False when nothing moved.
bool scrollByKey(QQuickItem& item, QQuickItem& room, int key);

}
