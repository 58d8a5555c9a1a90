#pragma once

#include "features/scenes/drawing/paper.h"

#include <QBrush>
#include <QList>
#include <QMarginsF>

#include <functional>
#include <memory>
#include <optional>

// What mock screens are put together from.
namespace palindorvex::scenes {

/// A part of a mock screen: a value that knows how much room it takes and paints itself.
class Piece {
public:
    using Measure = std::function<QSizeF(qreal width)>;
    using Paint = std::function<void(Paper&, const QRectF& place)>;

    /// An empty piece, which takes no room.
    Piece() = default;
    Piece(Measure measure, Paint paint);

    bool isEmpty() const { return !m_body; }
    /// The room that the piece takes when it can be this wide at most.
    QSizeF sizeIn(qreal width) const;
    void paint(Paper& paper, const QRectF& place) const;

    /// The piece, but with this share of the room that the others in its row or column leave, in
    /// place of its own size.
    Piece growing(qreal share = 1) const;
    qreal share() const { return m_share; }

private:
    struct Body;
    std::shared_ptr<Body> m_body;
    qreal m_share = 0;
};

using Pieces = QList<Piece>;

/// The pieces beside each other in the reading direction, on one middle line. Where they don't fit,
/// the widest gets narrower.
Piece row(const Pieces& pieces, qreal spacing = 0);
/// The pieces below each other, at the reading start.
Piece column(const Pieces& pieces, qreal spacing = 0);
/// The pieces over each other, each as large as the largest.
Piece layers(const Pieces& pieces);

Piece gap(qreal length);
/// An empty piece that takes all the room that the others leave.
Piece space();
Piece centred(const Piece& piece);
Piece atEnd(const Piece& piece);
/// The piece, made as wide as there is room.
Piece wide(const Piece& piece);

struct Box {
    /// The size of the box. Where a length is 0, the content decides.
    qreal width = 0;
    qreal height = 0;
    qreal widest = 10000;
    QMarginsF padding;
    QBrush fill;
    qreal radius = 0;
    QColor border;
    qreal borderWidth = 1;
    /// How soft the shadow is; 0 for none.
    qreal shadow = 0;
    QColor shadowColor = QColor(0, 0, 0, 20);
};
/// A box with the content in its middle.
Piece box(const Box& box, const Piece& content = {});
/// The piece with empty room around it.
Piece padded(const QMarginsF& padding, const Piece& piece);

/// A place within a larger piece, by the distances from its edges. Between two opposite distances a
/// piece is stretched; without either, it stands in the middle.
struct Spot {
    std::optional<qreal> left, top, right, bottom;

    QRectF in(const QRectF& place, QSizeF size) const;
};
/// The piece at a spot within layers(). It doesn't make the layers any larger.
Piece at(const Spot& spot, const Piece& piece);

Piece faded(qreal opacity, const Piece& piece);
/// The piece without what reaches out of its place. With a radius, its corners are round.
Piece clipped(const Piece& piece, qreal radius = 0);
/// The piece at its full height, with its lower end in sight: what doesn't fit is cut off at the
/// top.
Piece endOf(const Piece& piece);

/// The piece, painted once and then copied, for what is large and never changes. Each such piece
/// has a name of its own.
Piece kept(const QString& name, const Piece& piece);

/// The piece with its rows and columns in this direction. Texts have a direction of their own.
Piece reading(Qt::LayoutDirection direction, const Piece& piece);

/// The colour with this share of its opacity, from 0 to 1.
QColor faint(QColor color, qreal share);
/// The colours one after the other over the whole of what is filled, from left to right unless
/// `towards` says otherwise.
QBrush gradient(const QList<QColor>& colors, QPointF towards = { 1, 0 });
/// An icon, by its name in AppIcon. It is never mirrored.
Piece icon(const QString& name, qreal size, const QColor& color = {});

}
