#include "core/design/skeleton.h"

#include "core/design/theme.h"

#include <QGuiApplication>

#include <algorithm>
#include <cmath>

namespace palindorvex {

namespace {

Theme& theme() { return *Container::current().read(themeProvider); }

/// Whether the item is as wide as its children, as a Row, Flow or Grid is. A box that took its
/// width from one would make it wider without end.
bool followsItsChildren(const QQuickItem& item)
{
    return item.inherits("QQuickBasePositioner") && !item.inherits("QQuickColumn");
}

QColor highlight(const Theme& theme)
{
    return theme.isDark() ? mixed(theme.surfaceContainerHigh, Qt::white, 0.06)
                          : mixed(theme.surfaceContainerHigh, theme.surfaceContainerHighest, 0.9);
}

}

Skeleton::Skeleton()
{
    m_clock.setStartValue(0.0);
    m_clock.setEndValue(1.0);
    m_clock.setDuration(1600);
    m_clock.setLoopCount(-1);
    connect(&m_clock, &QVariantAnimation::valueChanged, this, &Skeleton::ticked);
    connect(&theme(), &Theme::motionChanged, this, &Skeleton::follow);
    connect(this, &QQuickItem::childrenRectChanged, this,
        [this](const QRectF& children) { setImplicitSize(children.right(), children.bottom()); });
    childrenRect();
}

void Skeleton::itemChange(ItemChange change, const ItemChangeData& data)
{
    QQuickItem::itemChange(change, data);
    if (change == ItemVisibleHasChanged || change == ItemSceneChange)
        follow();
}

void Skeleton::follow()
{
    const bool moves = isVisible() && window() && !theme().reducedMotion();
    if (moves && m_clock.state() == QAbstractAnimation::Paused)
        m_clock.resume();
    else if (moves)
        m_clock.start();
    else if (m_clock.state() == QAbstractAnimation::Running)
        m_clock.pause();
}

SkeletonBox::SkeletonBox()
{
    connect(this, &SkeletonBox::changed, this, &QQuickItem::update);
    connect(&theme(), &Theme::colorsChanged, this, &QQuickItem::update);
}

void SkeletonBox::itemChange(ItemChange change, const ItemChangeData& data)
{
    QQuickItem::itemChange(change, data);
    if (change == ItemSceneChange && data.window)
        joinSkeleton();
    if (change == ItemParentHasChanged && data.item) {
        disconnect(m_width);
        if (followsItsChildren(*data.item))
            return;
        const auto follow = [this, parent = data.item] { setImplicitWidth(parent->width()); };
        m_width = connect(data.item, &QQuickItem::widthChanged, this, follow);
        follow();
    }
}

void SkeletonBox::joinSkeleton()
{
    if (m_skeleton)
        m_skeleton->disconnect(this);
    auto* ancestor = parentItem();
    while (ancestor && !qobject_cast<Skeleton*>(ancestor))
        ancestor = ancestor->parentItem();
    m_skeleton = static_cast<Skeleton*>(ancestor);
    if (m_skeleton)
        connect(m_skeleton, &Skeleton::ticked, this, &QQuickItem::update);
}

Triangles SkeletonBox::draw() const
{
    const QColor base = theme().surfaceContainerHigh;
    const qreal radius = m_circle ? std::min(width(), height()) / 2 : m_radius;
    Triangles triangles;
    if (m_skeleton && m_skeleton->width() > 0) {
        const QColor bright = highlight(theme());
        const qreal whole = m_skeleton->width();
        const qreal clock
            = QGuiApplication::isRightToLeft() ? 1 - m_skeleton->clock() : m_skeleton->clock();
        const qreal centre = (1.5 * clock - 0.25) * whole - mapToItem(m_skeleton, QPointF()).x();
        const qreal half = 0.18 * whole;
        RoundedShape(size(), radius, { centre - half, centre, centre + half })
            .fill(triangles, [&](QPointF point) {
                return mixed(base, bright, std::max(0.0, 1 - std::abs(point.x() - centre) / half));
            });
    } else {
        RoundedShape(size(), radius).fill(triangles, [&](QPointF) { return base; });
    }
    return triangles;
}

}
