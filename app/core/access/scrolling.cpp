#include "core/access/scrolling.h"

#include <algorithm>
#include <optional>

namespace palindorvex {

namespace {

/// The space that stays between what is scrolled into sight and the edge of the view.
constexpr qreal margin = 8;
constexpr qreal lineHeight = 56;

/// One direction in which a Flickable scrolls.
class Axis {
public:
    Axis(QQuickItem& flickable, Qt::Orientation orientation)
        : m_flickable(flickable)
        , m_isVertical(orientation == Qt::Vertical)
    {
    }

    /// Scrolls as little as it takes to show everything between the two places, or at least the
    /// first of them. Other things may lie over the view's margin at the end, so nothing is shown
    /// there.
    void show(qreal from, qreal to) const
    {
        const qreal position = value("contentY", "contentX");
        const qreal end = to + margin + value("bottomMargin", "rightMargin");
        scrollTo(std::min(std::max(position, end - length()), from - margin));
    }

    bool canScroll() const { return lastPosition() > firstPosition() + 1; }

    /// The position nearest to the given one that the view can scroll to. A view whose content fits
    /// stays where it is: where it reads from the right, that lies outside of its limits.
    qreal nearest(qreal position) const
    {
        return canScroll() ? std::clamp(position, firstPosition(), lastPosition())
                           : value("contentY", "contentX");
    }

    bool scrollBy(qreal distance) const
    {
        return scrollTo(value("contentY", "contentX") + distance);
    }

    qreal length() const { return m_isVertical ? m_flickable.height() : m_flickable.width(); }

private:
    qreal value(const char* vertical, const char* horizontal) const
    {
        return m_flickable.property(m_isVertical ? vertical : horizontal).toReal();
    }

    qreal firstPosition() const
    {
        return value("originY", "originX") - value("topMargin", "leftMargin");
    }

    qreal lastPosition() const
    {
        return value("originY", "originX") + value("contentHeight", "contentWidth")
            + value("bottomMargin", "rightMargin") - length();
    }

    bool scrollTo(qreal position) const
    {
        const qreal reached = nearest(position);
        if (qFuzzyCompare(1 + reached, 1 + value("contentY", "contentX")))
            return false;
        return m_flickable.setProperty(m_isVertical ? "contentY" : "contentX", reached);
    }

    QQuickItem& m_flickable;
    bool m_isVertical;
};

bool isFlickable(const QQuickItem& item) { return item.inherits("QQuickFlickable"); }

/// How far the key scrolls a view that shows so much at a time; nothing for any other key. Home and
/// End go further than any view is long.
std::optional<qreal> distanceOf(int key, qreal page)
{
    constexpr qreal beyond = 1e9;
    switch (key) {
    case Qt::Key_Up:
        return -lineHeight;
    case Qt::Key_Down:
        return lineHeight;
    case Qt::Key_PageUp:
        return lineHeight - page;
    case Qt::Key_PageDown:
        return page - lineHeight;
    case Qt::Key_Home:
        return -beyond;
    case Qt::Key_End:
        return beyond;
    default:
        return {};
    }
}

bool scroll(QQuickItem& flickable, int key)
{
    const Axis axis(flickable, Qt::Vertical);
    const auto distance = distanceOf(key, axis.length());
    return distance && axis.scrollBy(*distance);
}

bool scrollsVertically(QQuickItem& item)
{
    return isFlickable(item) && Axis(item, Qt::Vertical).canScroll();
}

/// The largest view in the room that can scroll; null when there is none.
QQuickItem* largestIn(QQuickItem& room)
{
    if (!room.isVisible())
        return nullptr;
    if (scrollsVertically(room))
        return &room;
    const auto size = [](const QQuickItem* flickable) {
        return flickable ? flickable->width() * flickable->height() : 0;
    };
    QQuickItem* largest = nullptr;
    for (auto* child : room.childItems())
        largest = std::ranges::max(largest, largestIn(*child), {}, size);
    return largest;
}

}

bool isInSight(const QQuickItem& item)
{
    for (const auto* around = item.parentItem(); around; around = around->parentItem()) {
        const auto place = item.mapRectToItem(around, item.boundingRect());
        if (isFlickable(*around) && !around->boundingRect().intersects(place))
            return false;
    }
    return true;
}

QRectF placeInSight(const QQuickItem& item, const QRectF& part)
{
    auto place = item.mapRectToScene(part);
    for (const auto* around = item.parentItem(); around; around = around->parentItem()) {
        if (isFlickable(*around) || !around->parentItem())
            place &= around->mapRectToScene(around->boundingRect());
    }
    return place;
}

void bringIntoSight(const QQuickItem& item, const QRectF& part)
{
    for (auto* around = item.parentItem(); around; around = around->parentItem()) {
        if (!isFlickable(*around))
            continue;
        const auto* content = around->property("contentItem").value<QQuickItem*>();
        const auto place = item.mapRectToItem(content, part);
        Axis(*around, Qt::Vertical).show(place.top(), place.bottom());
        Axis(*around, Qt::Horizontal).show(place.left(), place.right());
    }
}

qreal nearestPlace(QQuickItem& view, qreal contentY)
{
    return Axis(view, Qt::Vertical).nearest(contentY);
}

bool scrollByKey(QQuickItem& item, QQuickItem& room, int key)
{
    bool isInside = false;
    for (auto* around = &item; around; around = around->parentItem()) {
        const bool scrolls = scrollsVertically(*around);
        if (scrolls && scroll(*around, key))
            return true;
        isInside |= scrolls;
    }
    auto* largest = isInside ? nullptr : largestIn(room);
    return largest && scroll(*largest, key);
}

}
