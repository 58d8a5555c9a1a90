/*
 * Builds screens out of closures that work in two passes: sizeIn() asks how large a piece is in
 * the width on offer, and paint() then gives it its place. Containers hold copies of their pieces,
 * and the copies of a piece share one body with its measured sizes. Painting measures the content
 * again in the final width, so both passes of a container have to work out lengths in the same
 * way. Direction, opacity and clip travel down as state of the Paper, and a piece that changes
 * them puts them back.
 */
#include "features/scenes/drawing/piece.h"

#include "core/design/icon_provider.h"

#include <QPainterPath>
#include <QPixmapCache>

#include <algorithm>
#include <map>
#include <numeric>

namespace palindorvex::scenes {

namespace {

qreal sum(const QList<qreal>& lengths)
{
    return std::accumulate(lengths.begin(), lengths.end(), 0.0);
}

// An empty piece has to go before the gaps are counted, or it would still cost its row or column
// one spacing.
Pieces present(const Pieces& pieces)
{
    Pieces present;
    std::copy_if(pieces.begin(), pieces.end(), std::back_inserter(present),
        [](const Piece& piece) { return !piece.isEmpty(); });
    return present;
}

/// Gives the growing pieces their shares of what the lengths leave of `whole`.
void grow(QList<qreal>& lengths, const Pieces& pieces, qreal whole)
{
    const qreal shares = std::accumulate(pieces.begin(), pieces.end(), 0.0,
        [](qreal shares, const Piece& piece) { return shares + piece.share(); });
    // When nothing is left, growing pieces get 0 instead of a negative length. With 90 left,
    // shares of 1 and 2 get 30 and 60.
    const qreal rest = std::max(0.0, whole - sum(lengths));
    for (qsizetype i = 0; shares > 0 && i < pieces.size(); ++i)
        lengths[i] += rest * pieces[i].share() / shares;
}

/// The widths of the pieces of a row that has this much room.
QList<qreal> widthsOf(const Pieces& pieces, qreal room)
{
    QList<qreal> widths;
    for (const auto& piece : pieces)
        widths.append(piece.share() > 0 ? 0 : piece.sizeIn(room).width());
    // Only the widest piece gives way, and not below 0. Widths of 100 and 60 in a room of 120 are
    // 40 too many, which leaves 60 and 60. Growing pieces then get nothing.
    if (const qreal excess = sum(widths) - room; excess > 0) {
        auto& widest = *std::max_element(widths.begin(), widths.end());
        widest = std::max(0.0, widest - excess);
    }
    grow(widths, pieces, room);
    return widths;
}

// Lays six faint shapes over each other, which add up towards the middle and thin out at the edge.
// A shadow of 12 grows them by -5, -3, -1, 1, 3 and 5. The caller has to switch the pen off first,
// or each shape would get an outline.
void paintShadow(QPainter& painter, const QRectF& rect, const Box& box)
{
    constexpr int rings = 6;
    painter.setBrush(faint(box.shadowColor, 1.0 / rings));
    for (int ring = 0; ring < rings; ++ring) {
        const qreal grown = box.shadow * ((ring + 0.5) / rings - 0.5);
        painter.drawRoundedRect(rect.adjusted(-grown, -grown, grown, grown).translated(0, 1),
            box.radius + grown, box.radius + grown);
    }
}

void paintBox(QPainter& painter, const QRectF& rect, const Box& box)
{
    painter.setPen(Qt::NoPen);
    if (box.shadow > 0)
        paintShadow(painter, rect, box);
    qreal inset = 0;
    if (box.border.isValid() && box.border.alpha() > 0) {
        painter.setPen(QPen(box.border, box.borderWidth));
        // A pen draws to both sides of its path, so the path moves in by half the line's width to
        // keep the border within `rect`.
        inset = box.borderWidth / 2;
    }
    // A box whose fill was set from an invalid colour has a solid brush, which would paint black.
    // It gets no brush instead.
    const bool isFilled = box.fill.style() != Qt::SolidPattern || box.fill.color().isValid();
    painter.setBrush(isFilled ? box.fill : QBrush());
    // The cap turns a large radius into round ends: a radius of 16 on a height of 20 becomes 10.
    // Taking off the inset keeps the outer edge of the border at the radius that was asked for.
    const qreal radius = std::min({ box.radius, rect.width() / 2, rect.height() / 2 }) - inset;
    painter.drawRoundedRect(rect.adjusted(inset, inset, -inset, -inset), radius, radius);
}

}

struct Piece::Body {
    // The answer is remembered for each width, so it may depend on nothing but the width and on
    // values that stay the same.
    Measure measure;
    Paint paint;
    /// The sizes that were measured, by the width that was offered. Without them, everything around
    /// a nested piece would measure it again.
    std::map<qreal, QSizeF> sizes;
};

Piece::Piece(Measure measure, Paint paint)
    : m_body(new Body { std::move(measure), std::move(paint), {} })
{
}

QSizeF Piece::sizeIn(qreal width) const
{
    if (!m_body)
        return { 0, 0 };
    // One lookup both finds a known width and makes the entry for a new one, which is filled right
    // after. Only exactly equal widths share an entry.
    const auto [known, isNew] = m_body->sizes.try_emplace(width);
    if (isNew)
        known->second = m_body->measure(width);
    return known->second;
}

void Piece::paint(Paper& paper, const QRectF& place) const
{
    if (m_body)
        m_body->paint(paper, place);
}

// The copy shares the body and its measured sizes with the original; only the share is its own.
// The share has an effect only where a row or column reads it.
Piece Piece::growing(qreal share) const
{
    Piece piece = *this;
    piece.m_share = share;
    return piece;
}

Piece row(const Pieces& given, qreal spacing)
{
    const auto pieces = present(given);
    const qreal gaps = spacing * std::max<qsizetype>(0, pieces.size() - 1);
    return { [=](qreal width) {
                // The widths come first and the heights after them, since a piece that had to get
                // narrower may need more lines. With a growing piece in it, the row takes the
                // whole width on offer.
                const auto widths = widthsOf(pieces, width - gaps);
                qreal height = 0;
                for (qsizetype i = 0; i < pieces.size(); ++i)
                    height = std::max(height, pieces[i].sizeIn(widths[i]).height());
                return QSizeF(sum(widths) + gaps, height);
            },
        [=](Paper& paper, const QRectF& place) {
            const auto widths = widthsOf(pieces, place.width() - gaps);
            const bool fromRight = paper.layoutDirection() == Qt::RightToLeft;
            // `x` is the edge at which the next piece starts. From the right at 260, a piece 40
            // wide lies at 220, and with a spacing of 8 the next one ends at 212.
            qreal x = fromRight ? place.right() : place.left();
            for (qsizetype i = 0; i < pieces.size(); ++i) {
                const qreal height = pieces[i].sizeIn(widths[i]).height();
                const qreal left = fromRight ? x - widths[i] : x;
                pieces[i].paint(
                    paper, { left, place.center().y() - height / 2, widths[i], height });
                x += (fromRight ? -1 : 1) * (widths[i] + spacing);
            }
        } };
}

Piece column(const Pieces& given, qreal spacing)
{
    const auto pieces = present(given);
    const qreal gaps = spacing * std::max<qsizetype>(0, pieces.size() - 1);
    // Growing pieces count as 0 here, so the measured height of a column leaves them out. They get
    // height only in painting, when the place is higher than the others need.
    const auto heightsIn = [pieces](qreal width) {
        QList<qreal> heights;
        for (const auto& piece : pieces)
            heights.append(piece.share() > 0 ? 0 : piece.sizeIn(width).height());
        return heights;
    };
    return { [=](qreal width) {
                qreal widest = 0;
                for (const auto& piece : pieces)
                    widest = std::max(widest, piece.sizeIn(width).width());
                return QSizeF(widest, sum(heightsIn(width)) + gaps);
            },
        [=](Paper& paper, const QRectF& place) {
            auto heights = heightsIn(place.width());
            grow(heights, pieces, place.height() - gaps);
            qreal y = place.top();
            for (qsizetype i = 0; i < pieces.size(); ++i) {
                // A growing piece is stretched to the full width as well, while the others keep
                // their own width and stand at the reading start.
                const qreal width = pieces[i].share() > 0 ? place.width()
                                                          : pieces[i].sizeIn(place.width()).width();
                const bool fromRight = paper.layoutDirection() == Qt::RightToLeft;
                const qreal left = fromRight ? place.right() - width : place.left();
                pieces[i].paint(paper, { left, y, width, heights[i] });
                y += heights[i] + spacing;
            }
        } };
}

// Each piece gets the whole place, which lets at() measure its distances from the outer edges.
// Later pieces cover earlier ones.
Piece layers(const Pieces& pieces)
{
    return { [pieces](qreal width) {
                QSizeF size;
                for (const auto& piece : pieces)
                    size = size.expandedTo(piece.sizeIn(width));
                return size;
            },
        [pieces](Paper& paper, const QRectF& place) {
            for (const auto& piece : pieces)
                piece.paint(paper, place);
        } };
}

// The length counts in both directions, so that the same gap works in a row and in a column.
Piece gap(qreal length)
{
    return { [length](qreal) { return QSizeF(length, length); }, [](Paper&, const QRectF&) {} };
}

Piece space() { return gap(0).growing(); }

// The two spaces share the rest equally: a piece 60 wide in 260 gets 100 on either side.
Piece centred(const Piece& piece) { return row({ space(), piece, space() }); }

Piece atEnd(const Piece& piece) { return row({ space(), piece }); }

Piece wide(const Piece& piece) { return row({ piece.growing() }); }

Piece box(const Box& box, const Piece& content)
{
    const qreal sides = box.padding.left() + box.padding.right();
    const qreal ends = box.padding.top() + box.padding.bottom();
    return { [=](qreal width) {
                // A fixed width wins over the room on offer. Without one, the box closes around
                // its content: offered 260 with `widest` 200 and a padding of 10 on each side, the
                // content may take 180, and if it takes 90, the box is 110 wide.
                const qreal outer = box.width > 0 ? box.width : std::min(width, box.widest);
                const auto inner = content.sizeIn(outer - sides);
                return QSizeF(box.width > 0 ? box.width : inner.width() + sides,
                    box.height > 0 ? box.height : inner.height() + ends);
            },
        [=](Paper& paper, const QRectF& place) {
            paintBox(paper, place, box);
            const auto inner = place.marginsRemoved(box.padding);
            // The fill covers the whole place, but the content keeps its measured size in the
            // middle, even if the box was stretched. Content that should fill the box has to grow,
            // as in wide().
            const auto size = content.sizeIn(inner.width());
            QRectF middle({}, size);
            middle.moveCenter(inner.center());
            content.paint(paper, middle);
        } };
}

Piece padded(const QMarginsF& padding, const Piece& piece)
{
    const QSizeF frame(padding.left() + padding.right(), padding.top() + padding.bottom());
    return { [=](qreal width) { return piece.sizeIn(width - frame.width()) + frame; },
        [=](Paper& paper, const QRectF& place) {
            piece.paint(paper, place.marginsRemoved(padding));
        } };
}

QRectF Spot::in(const QRectF& place, QSizeF size) const
{
    QRectF spot({}, size);
    spot.moveCenter(place.center());
    // The left and top edges come first and move the rectangle without resizing it. A second,
    // opposite distance then sets the far edge and so stretches it: 12 from both sides of a place
    // 260 wide gives a width of 236.
    if (left)
        spot.moveLeft(place.left() + *left);
    if (right && left)
        spot.setRight(place.right() - *right);
    else if (right)
        spot.moveRight(place.right() - *right);
    if (top)
        spot.moveTop(place.top() + *top);
    if (bottom && top)
        spot.setBottom(place.bottom() - *bottom);
    else if (bottom)
        spot.moveBottom(place.bottom() - *bottom);
    return spot;
}

Piece at(const Spot& spot, const Piece& piece)
{
    return { [](qreal) { return QSizeF(0, 0); },
        [=](Paper& paper, const QRectF& place) {
            // The distances come off before measuring, so that a text at the spot wraps within
            // what is left.
            const qreal room = place.width() - spot.left.value_or(0) - spot.right.value_or(0);
            piece.paint(paper, spot.in(place, piece.sizeIn(room)));
        } };
}

Piece faded(qreal opacity, const Piece& piece)
{
    return { [piece](qreal width) { return piece.sizeIn(width); },
        [=](Paper& paper, const QRectF& place) {
            const qreal outer = paper.opacity();
            // Multiplying lets nested fades add to each other: 0.5 within 0.5 paints at 0.25. At 0
            // nothing is painted, but the piece still takes its room.
            paper.setOpacity(outer * std::clamp(opacity, 0.0, 1.0));
            if (opacity > 0)
                piece.paint(paper, place);
            paper.setOpacity(outer);
        } };
}

Piece clipped(const Piece& piece, qreal radius)
{
    return { [piece](qreal width) { return piece.sizeIn(width); },
        [=](Paper& paper, const QRectF& place) {
            QPainterPath shape;
            shape.addRoundedRect(place, radius, radius);
            paper.save();
            // Intersecting keeps the clip that is already set; replacing it would let a nested
            // piece paint outside the outer one.
            paper.setClipPath(shape, Qt::IntersectClip);
            piece.paint(paper, place);
            paper.restore();
        } };
}

Piece endOf(const Piece& piece)
{
    return clipped({ [piece](qreal width) { return piece.sizeIn(width); },
        [piece](Paper& paper, const QRectF& place) {
            // Content 500 high in a place of 300 starts 200 above it, and the clip cuts that part
            // off. Content that is lower than its place stands at the bottom.
            const qreal height = piece.sizeIn(place.width()).height();
            piece.paint(paper, { place.left(), place.bottom() - height, place.width(), height });
        } });
}

Piece kept(const QString& name, const Piece& piece)
{
    return { [piece](qreal width) { return piece.sizeIn(width); },
        [=](Paper& paper, const QRectF& place) {
            const auto pixels = paper.transform().mapRect(place).toAlignedRect();
            // Only the name and the size in pixels tell pictures apart. Whatever else changes the
            // picture, such as the palette, has to be part of the name.
            const auto key = QString("%1 %2 %3").arg(name).arg(pixels.width()).arg(pixels.height());
            QPixmap picture;
            if (!QPixmapCache::find(key, &picture)) {
                picture = QPixmap(pixels.size());
                picture.fill(Qt::transparent);
                // The copy takes over the render hints and the transform, moved so that the place
                // begins at its corner. Other state, such as the reading direction, isn't handed
                // on, and a finger set by the piece stays with the copy.
                Paper copy(&picture);
                copy.setRenderHints(paper.renderHints());
                copy.setTransform(
                    paper.transform() * QTransform::fromTranslate(-pixels.x(), -pixels.y()));
                piece.paint(copy, place);
                QPixmapCache::insert(key, picture);
            }
            paper.save();
            paper.resetTransform();
            paper.drawPixmap(pixels.topLeft(), picture);
            paper.restore();
        } };
}

// Only painting looks at the direction. Sizes are the same both ways, so the measured ones stay
// valid.
Piece reading(Qt::LayoutDirection direction, const Piece& piece)
{
    return { [piece](qreal width) { return piece.sizeIn(width); },
        [piece, direction](Paper& paper, const QRectF& place) {
            const auto outer = paper.layoutDirection();
            paper.setLayoutDirection(direction);
            piece.paint(paper, place);
            paper.setLayoutDirection(outer);
        } };
}

QColor faint(QColor color, qreal share)
{
    color.setAlphaF(float(color.alphaF() * share));
    return color;
}

QBrush gradient(const QList<QColor>& colors, QPointF towards)
{
    QLinearGradient gradient({ 0, 0 }, towards);
    gradient.setCoordinateMode(QGradient::ObjectMode);
    // The colours are spread evenly, three of them at 0, 0.5 and 1. There have to be at least two,
    // since the division is by one less than their number.
    for (qsizetype i = 0; i < colors.size(); ++i)
        gradient.setColorAt(qreal(i) / (colors.size() - 1), colors[i]);
    return gradient;
}

Piece icon(const QString& name, qreal size, const QColor& color)
{
    return { [size](qreal) { return QSizeF(size, size); },
        [=](Paper& paper, const QRectF& place) {
            // The icon lies on whole device pixels, or it would blur. It has the same size wherever
            // it lies, so that drawIcon() draws it only once.
            const auto onDevice = paper.transform().mapRect(place);
            const QSize pixels(qRound(onDevice.width()), qRound(onDevice.height()));
            paper.save();
            // The position is already in device pixels, so the transform must not apply a second
            // time.
            paper.resetTransform();
            paper.drawImage(onDevice.topLeft().toPoint(), drawIcon(name, pixels, color));
            paper.restore();
        } };
}

}
