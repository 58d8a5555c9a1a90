/*
 * Lets the user choose the area of the crop with a frame over the canvas. A press picks a grip,
 * whose x and y are -1, 0 or 1 for the side it holds, with 0, 0 for moving the whole frame. Each
 * move computes a new frame in dragged() and stores it through setFrame(), and the release keeps
 * the edit. The frame itself isn't stored: frame() derives it from the crop in the edit, so it
 * follows the canvas and an undo.
 */
#include "image_editor/crop_frame.h"

#include <QCursor>
#include <QPainter>
#include <QPainterPath>

namespace palindorvex::image_editor {

namespace {

constexpr qreal gripDistance = 22;
constexpr qreal smallestFrame = 48;

/// The place of a grip on the frame.
QPointF placeOf(const QRectF& frame, Grip grip)
{
    // On a frame from (0, 0) to (100, 60), the grip (1, -1) lies at (100, 0), the top right
    // corner.
    return frame.center() + QPointF(grip.x() * frame.width() / 2, grip.y() * frame.height() / 2);
}

/// How long a side of the frame can be when it grows from the anchor: to the right or down for 1,
/// to the left or up for -1, both ways for 0.
qreal roomFrom(qreal anchor, int way, qreal from, qreal to)
{
    // A frame that grows both ways is stopped by the nearer bound: from 30 between 0 and 100 it
    // can be 60 long.
    return way > 0 ? to - anchor
        : way < 0  ? anchor - from
                   : 2 * std::min(anchor - from, to - anchor);
}

struct Ratio {
    QString name;
    qreal value;
};
// Neither is a real proportion: 0 leaves the sides independent, and -1 is replaced in
// proportion().
constexpr qreal anyRatio = 0, pictureRatio = -1;

const QList<Ratio>& allRatios()
{
    // m_ratio is an index into this list, and reset() relies on the free ratio being first.
    static const QList<Ratio> ratios { { "Free", anyRatio }, { "Original", pictureRatio },
        { "1*1", 1 }, { "4*3", 4 / 3.0 }, { "3*4", 3 / 4.0 }, { "16*9", 16 / 9.0 },
        { "9*16", 9 / 16.0 } };
    return ratios;
}

QRectF moved(QRectF frame, QPointF centre, QRectF bounds)
{
    frame.moveCenter(centre);
    // std::clamp would fail for a frame as large as the bounds, which may be larger by a rounding
    // error.
    frame.moveLeft(std::max(bounds.left(), std::min(frame.left(), bounds.right() - frame.width())));
    frame.moveTop(std::max(bounds.top(), std::min(frame.top(), bounds.bottom() - frame.height())));
    return frame;
}

}

QRectF dragged(
    QRectF frame, Grip grip, QPointF place, qreal ratio, QRectF bounds, qreal smallestSide)
{
    if (grip.isNull())
        return moved(frame, place, bounds);
    // The opposite corner or side stays in place while the grip is dragged.
    const auto anchor = placeOf(frame, -grip);
    // The factor makes the width positive on either side: a left grip at 150 with its anchor at
    // 300 gives (150 - 300) * -1 = 150. Dragged past the anchor it turns negative and is raised to
    // the smallest side below.
    qreal width = grip.x() ? (place.x() - anchor.x()) * grip.x() : frame.width();
    qreal height = grip.y() ? (place.y() - anchor.y()) * grip.y() : frame.height();
    const qreal widest = roomFrom(anchor.x(), grip.x(), bounds.left(), bounds.right());
    const qreal highest = roomFrom(anchor.y(), grip.y(), bounds.top(), bounds.bottom());
    if (ratio > 0) {
        // The direction in which the hand asks for the larger frame decides.
        const qreal wanted = std::max(grip.x() ? width : 0, grip.y() ? height * ratio : 0);
        // With ratio 2, a corner that asks for 100 by 80 gets a width of max(100, 80 * 2) = 160
        // and so a height of 80. For a smallest side of 48 the width is at least 96, so that the
        // height isn't less than 48. The room is applied last and wins over the smallest size.
        width = std::min(std::max(wanted, smallestSide * std::max(1.0, ratio)),
            std::min(widest, highest * ratio));
        height = width / ratio;
    } else {
        width = std::min(std::max(width, smallestSide), widest);
        height = std::min(std::max(height, smallestSide), highest);
    }
    // For a side grip the anchor is the middle of the opposite side, so a fixed ratio makes the
    // frame grow evenly both ways across the drag.
    const QPointF centre = anchor + QPointF(grip.x() * width / 2, grip.y() * height / 2);
    return { centre - QPointF(width / 2, height / 2), QSizeF(width, height) };
}

QRectF fitted(QRectF bounds, qreal ratio)
{
    if (ratio <= 0)
        return bounds;
    // Ratio 2 in bounds of 400 by 400 gives 400 by 200 in the middle.
    const auto size = QSizeF(ratio, 1).scaled(bounds.size(), Qt::KeepAspectRatio);
    return { bounds.center() - QPointF(size.width() / 2, size.height() / 2), size };
}

CropFrame::CropFrame()
{
    setAcceptedMouseButtons(Qt::LeftButton);
    setAcceptHoverEvents(true);
}

void CropFrame::setCanvas(Canvas* canvas)
{
    m_canvas = canvas;
    connect(canvas, &Canvas::viewChanged, this, [this] { update(); });
}

QStringList CropFrame::ratios()
{
    QStringList names;
    for (const auto& ratio : allRatios())
        names.append(ratio.name);
    return names;
}

qreal CropFrame::proportion() const
{
    const qreal ratio = allRatios()[m_ratio].value;
    const auto picture = m_canvas->pictureRect();
    // Taken from the picture as it is shown, so the original ratio changes with a turn. A free
    // ratio stays 0, for which callers test.
    return ratio == pictureRatio ? picture.width() / picture.height() : ratio;
}

void CropFrame::setRatio(int ratio)
{
    m_ratio = ratio;
    Q_EMIT ratioChanged();
    // Choosing the free ratio leaves the frame as it is.
    if (proportion() > 0)
        setFrame(fitted(m_canvas->pictureRect(), proportion()));
    m_editing->keep();
}

void CropFrame::turn()
{
    auto crop = m_editing->edit().crop;
    crop.turnLeft();
    // The turn must be in the edit before pictureRect() is asked again. Both changes are kept
    // together at the end.
    change(crop);
    // The ratio is kept for the picture as it now lies, so the frame is made anew.
    if (proportion() > 0)
        setFrame(fitted(m_canvas->pictureRect(), proportion()));
    m_editing->keep();
}

void CropFrame::flip()
{
    auto crop = m_editing->edit().crop;
    crop.flip();
    change(crop);
    m_editing->keep();
}

void CropFrame::reset()
{
    m_ratio = 0;
    Q_EMIT ratioChanged();
    // An empty crop also takes back turns and flips, not only the area.
    change({});
    m_editing->keep();
}

void CropFrame::change(const Crop& crop)
{
    auto edit = m_editing->edit();
    edit.crop = crop;
    m_editing->change(edit);
}

QRectF CropFrame::frame() const
{
    const auto& crop = m_editing->edit().crop;
    return m_canvas->fromPicture().mapRect(crop.areaOf(m_editing->pictureSize()));
}

void CropFrame::setFrame(const QRectF& frame)
{
    auto crop = m_editing->edit().crop;
    const QRectF whole({}, m_editing->pictureSize());
    // Cuts off what rounding in the mapping has put outside the picture. An area that rounds to
    // the whole picture is stored as empty, the form for no cut.
    crop.area = m_canvas->fromPicture().inverted().mapRect(frame) & whole;
    if (crop.area.toRect() == whole.toRect())
        crop.area = {};
    change(crop);
}

void CropFrame::paint(QPainter* painter)
{
    if (!m_canvas || m_canvas->pictureRect().isEmpty())
        return;
    const auto frame = this->frame();
    // A path fills by the odd-even rule, so the frame inside the picture's rectangle stays a hole
    // and only the rest is darkened.
    QPainterPath outside;
    outside.addRect(m_canvas->pictureRect());
    outside.addRect(frame);
    painter->fillPath(outside, QColor(14, 18, 32, 170));

    painter->setPen(QPen(QColor(255, 255, 255, 90), 1));
    for (const qreal third : { 1 / 3.0, 2 / 3.0 }) {
        const qreal x = frame.left() + third * frame.width(),
                    y = frame.top() + third * frame.height();
        painter->drawLine(QPointF(x, frame.top()), QPointF(x, frame.bottom()));
        painter->drawLine(QPointF(frame.left(), y), QPointF(frame.right(), y));
    }
    painter->setPen(QPen(Qt::white, 1.5));
    painter->drawRect(frame);

    painter->setPen(QPen(Qt::white, 4, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
    for (const Grip corner : { Grip(-1, -1), Grip(1, -1), Grip(1, 1), Grip(-1, 1) }) {
        const auto place = placeOf(frame, corner);
        painter->drawPolyline(QPolygonF {
            place - QPointF(corner.x() * 18, 0), place, place - QPointF(0, corner.y() * 18) });
    }
    for (const Grip side : { Grip(0, -1), Grip(1, 0), Grip(0, 1), Grip(-1, 0) }) {
        // Swapping x and y gives the direction along the side: the top grip (0, -1) gets a
        // horizontal mark.
        const QPointF along(side.y() * 10, side.x() * 10);
        painter->drawLine(placeOf(frame, side) - along, placeOf(frame, side) + along);
    }
}

std::optional<Grip> CropFrame::gripAt(QPointF place) const
{
    const auto frame = this->frame();
    // Near a corner, the corner is meant and not the side.
    for (const Grip grip : { Grip(-1, -1), Grip(1, -1), Grip(1, 1), Grip(-1, 1) }) {
        if (QLineF(place, placeOf(frame, grip)).length() < gripDistance)
            return grip;
    }
    const auto around = frame.adjusted(-gripDistance, -gripDistance, gripDistance, gripDistance);
    // Further out there is no grip. Inside, a place near no side gives (0, 0), which moves the
    // frame.
    if (!around.contains(place))
        return std::nullopt;
    const auto isNear = [](qreal a, qreal b) { return std::abs(a - b) < gripDistance / 2; };
    const int x = isNear(place.x(), frame.left()) ? -1 : isNear(place.x(), frame.right()) ? 1 : 0;
    const int y = isNear(place.y(), frame.top()) ? -1 : isNear(place.y(), frame.bottom()) ? 1 : 0;
    return Grip(x, y);
}

void CropFrame::mousePressEvent(QMouseEvent* event)
{
    m_grip = gripAt(event->position());
    if (m_grip)
        m_fromGrip = placeOf(frame(), *m_grip) - event->position();
    // A press without a grip is left to the items below.
    event->setAccepted(m_grip.has_value());
}

void CropFrame::mouseMoveEvent(QMouseEvent* event)
{
    if (m_grip) {
        // The distance between the press and the grip is added at each move, so the frame doesn't
        // jump to the mouse.
        setFrame(dragged(frame(), *m_grip, event->position() + m_fromGrip, proportion(),
            m_canvas->pictureRect(), smallestFrame));
    }
}

void CropFrame::mouseReleaseEvent(QMouseEvent*)
{
    m_grip.reset();
    m_editing->keep();
}

void CropFrame::hoverMoveEvent(QHoverEvent* event)
{
    // Uses the same test as a press, so the cursor shows what a press would do. Corners with equal
    // x and y, top left and bottom right, share one diagonal.
    const auto grip = gripAt(event->position());
    if (!grip)
        unsetCursor();
    else if (grip->isNull())
        setCursor(Qt::SizeAllCursor);
    else if (grip->x() == 0)
        setCursor(Qt::SizeVerCursor);
    else if (grip->y() == 0)
        setCursor(Qt::SizeHorCursor);
    else
        setCursor(grip->x() == grip->y() ? Qt::SizeFDiagCursor : Qt::SizeBDiagCursor);
}

}
