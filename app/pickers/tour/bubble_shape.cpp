/*
 * Paints a box with three wide corners and a narrow one at the bottom. The shape is built for
 * left-to-right windows and mirrored for the others. An empty gradient selects the plain bubble
 * with a border.
 */
#include "pickers/tour/bubble_shape.h"

#include <QGuiApplication>
#include <QPainter>
#include <QPainterPath>

namespace palindorvex::pickers {

namespace {

constexpr qreal wide = 16, narrow = 4;

/// The outline of a bubble in a left-to-right window, where the start side is the left one.
QPainterPath outline(const QRectF& box, bool isOwn)
{
    const qreal start = isOwn ? wide : narrow, end = isOwn ? narrow : wide;
    QPainterPath path;
    // The path runs clockwise from below the top left corner; arcTo() draws the straight edges
    // between the corners itself.
    path.moveTo(box.left(), box.top() + wide);
    path.arcTo(box.left(), box.top(), 2 * wide, 2 * wide, 180, -90);
    path.arcTo(box.right() - 2 * wide, box.top(), 2 * wide, 2 * wide, 90, -90);
    path.arcTo(box.right() - 2 * end, box.bottom() - 2 * end, 2 * end, 2 * end, 0, -90);
    path.arcTo(box.left(), box.bottom() - 2 * start, 2 * start, 2 * start, 270, -90);
    path.closeSubpath();
    return path;
}

}

BubbleShape::BubbleShape()
{
    setAntialiasing(true);
    connect(this, &BubbleShape::changed, this, [this] { update(); });
}

void BubbleShape::paint(QPainter* painter)
{
    if (QGuiApplication::isRightToLeft()) {
        // Together these map x to width - x, so the left edge lands on the right.
        painter->translate(width(), 0);
        painter->scale(-1, 1);
    }
    const auto box = boundingRect();
    if (m_gradient.isEmpty()) {
        painter->setPen(m_border);
        painter->setBrush(m_color);
        // Half a pixel inwards keeps the one pixel wide border inside the item.
        painter->drawPath(outline(box.adjusted(0.5, 0.5, -0.5, -0.5), false));
        return;
    }
    QLinearGradient colors(box.topLeft(), box.bottomRight());
    // Colours between the first and the last are not used.
    colors.setColorAt(0, m_gradient.first());
    colors.setColorAt(1, m_gradient.last());
    painter->fillPath(outline(box, true), colors);
}

}
