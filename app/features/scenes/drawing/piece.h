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

    /// Nothing, which takes no room.
    Piece() = default;
    Piece(Measure measure, Paint paint);

    bool isEmpty() const { return !m_body; }
    /// The room it takes where there is that width at most.
    QSizeF sizeIn(qreal width) const;
    void paint(Paper& paper, const QRectF& place) const;

    /// Takes this share of what the row or column has left, and no room of its own.
    Piece growing(qreal share = 1) const;
    qreal share() const { return m_share; }

private:
    struct Body;
    std::shared_ptr<Body> m_body;
    qreal m_share = 0;
};

using Pieces = QList<Piece>;

/// Beside each other in the reading direction, on one middle line. Where they don't fit, the widest
/// gives way.
Piece row(const Pieces& pieces, qreal spacing = 0);
/// Below each other, at the reading start.
Piece column(const Pieces& pieces, qreal spacing = 0);
/// Over each other, as large as the largest.
Piece layers(const Pieces& pieces);

Piece gap(qreal length);
/// Takes all the room that the others leave.
Piece space();
Piece centred(const Piece& piece);
Piece atEnd(const Piece& piece);
/// As wide as there is room.
Piece wide(const Piece& piece);

struct Box {
    /// Where a length is missing, the content decides.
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
/// The content in the middle of a box.
Piece box(const Box& box, const Piece& content = {});
/// The content fills what the padding leaves.
Piece padded(const QMarginsF& padding, const Piece& piece);

/// Distances from the edges of what lies below. Between two opposite ones a piece is stretched;
/// where there is none, it stands in the middle.
struct Spot {
    std::optional<qreal> left, top, right, bottom;

    QRectF in(const QRectF& place, QSizeF size) const;
};
/// For layers: the piece at that spot. It doesn't make them any larger.
Piece at(const Spot& spot, const Piece& piece);

Piece faded(qreal opacity, const Piece& piece);
/// Cuts off what reaches out of its place, at round corners if it has a radius.
Piece clipped(const Piece& piece, qreal radius = 0);
/// At its own height in the space there is: the end is always to be seen, the beginning is cut off.
Piece endOf(const Piece& piece);

/// Painted once and then copied: for what is large and never changes. The name tells it from all
/// others.
Piece kept(const QString& name, const Piece& piece);

/// Rows and columns in it begin on that side; texts have a direction of their own.
Piece reading(Qt::LayoutDirection direction, const Piece& piece);

/// The colour at that share (0 to 1) of its strength.
QColor faint(QColor color, qreal share);
/// The colours from left to right, over the whole of what is filled.
QBrush gradient(const QList<QColor>& colors, QPointF towards = { 1, 0 });
/// An icon by the names of AppIcon; nothing is turned round.
Piece icon(const QString& name, qreal size, const QColor& color = {});

}
