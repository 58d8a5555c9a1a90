#include "image_editor/layer_painter.h"

#include "core/text/direction.h"
#include "core/text/whole_emoji.h"

#include <QPainter>
#include <QPainterPath>
#include <QRandomGenerator>
#include <QTextLayout>
#include <QtMath>

namespace palindorvex::image_editor {

namespace {

constexpr qreal platePadding = 0.32 * Writing::fontSize;

QPainterPath smoothPath(const QPolygonF& points)
{
    QPainterPath path(points.value(0));
    for (int i = 1; i + 1 < points.size(); ++i)
        path.quadTo(points[i], (points[i] + points[i + 1]) / 2);
    // A press without a movement leaves a dot.
    path.lineTo(points.value(points.size() - 1) + QPointF(0.01, 0));
    return path;
}

QPainterPath stroked(const QPainterPath& path, qreal width, const QList<qreal>& dashes = {})
{
    QPainterPathStroker stroker;
    stroker.setWidth(width);
    stroker.setCapStyle(Qt::RoundCap);
    stroker.setJoinStyle(Qt::RoundJoin);
    if (!dashes.isEmpty())
        stroker.setDashPattern(dashes);
    return stroker.createStroke(path);
}

QPainterPath arrow(const QLineF& line, qreal width)
{
    const qreal headLength = std::min(width * 4.2, line.length());
    QPainterPath shaft(line.p1());
    shaft.lineTo(line.p2());
    QPainterPath head;
    for (const int side : { -1, 1 }) {
        QLineF wing(line.p2(), line.p1());
        wing.setAngle(wing.angle() + side * 36);
        wing.setLength(headLength);
        side == -1 ? head.moveTo(wing.p2()) : head.lineTo(wing.p2());
        if (side == -1)
            head.lineTo(line.p2());
    }
    auto whole = stroked(shaft, width);
    whole.addPath(stroked(head, width));
    return whole;
}

/// The area that the drawing fills with its colour.
QPainterPath areaOf(const Drawing& drawing)
{
    const auto& points = drawing.points;
    const QRectF box = QRectF(points.value(0), points.value(points.size() - 1)).normalized();
    const QLineF line(points.value(0), points.value(points.size() - 1));
    QPainterPath outline;
    switch (drawing.shape) {
    case Drawing::Free:
        return stroked(smoothPath(points), drawing.width);
    case Drawing::Arrow:
        return arrow(line, drawing.width);
    case Drawing::Line:
    case Drawing::DashedLine:
        outline.moveTo(line.p1());
        outline.lineTo(line.p2());
        return stroked(outline, drawing.width,
            drawing.shape == Drawing::Line ? QList<qreal> {} : QList<qreal> { 2, 2.4 });
    case Drawing::Blur:
    case Drawing::Pixelate:
        outline.addRect(box);
        return outline;
    case Drawing::Rectangle:
        outline.addRect(box);
        break;
    case Drawing::Circle:
        outline.addEllipse(box);
        break;
    case Drawing::Polygon:
        outline.addPolygon(points);
        outline.closeSubpath();
        break;
    }
    const auto edge = stroked(outline, drawing.width);
    return drawing.isFilled ? edge.united(outline) : edge;
}

/// Squares in shades of what lies around the place. They show nothing of what they hide: from even
/// a strongly blurred number, a program can find out its digits, by trying which ones would look
/// like that.
QImage squaresOver(const QRect& place, const QImage& picture, QSize count)
{
    const int side = std::max(1, std::max(picture.width(), picture.height()) / 48);
    QImage corners(2, 2, QImage::Format_RGB32);
    for (const bool isRight : { false, true }) {
        for (const bool isBelow : { false, true }) {
            const int x = isRight ? place.right() + 1 : place.left() - side;
            const int y = isBelow ? place.bottom() + 1 : place.top() - side;
            const QRect beside(std::clamp(x, 0, std::max(0, picture.width() - side)),
                std::clamp(y, 0, std::max(0, picture.height() - side)), side, side);
            const auto mean = picture.copy(beside).scaled(
                1, 1, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
            corners.setPixelColor(isRight, isBelow, mean.pixelColor(0, 0));
        }
    }
    auto squares = corners.scaled(count, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
    QRandomGenerator shades(1);
    for (int y = 0; y < squares.height(); ++y) {
        for (int x = 0; x < squares.width(); ++x) {
            const int shade = shades.bounded(-24, 24);
            const auto mixed = [shade](int part) { return std::clamp(part + shade, 0, 255); };
            const QColor color = squares.pixelColor(x, y);
            squares.setPixelColor(
                x, y, { mixed(color.red()), mixed(color.green()), mixed(color.blue()) });
        }
    }
    return squares;
}

void paintCover(
    QPainter& painter, const QPainterPath& area, Drawing::Shape cover, const Backdrop& backdrop)
{
    const auto place
        = backdrop.fromPicture.mapRect(area.boundingRect()).toAlignedRect() & backdrop.image.rect();
    if (place.isEmpty())
        return;
    const auto whole = backdrop.fromPicture.inverted().mapRect(QRectF(backdrop.image.rect()));
    const auto count = area.boundingRect().size() * 48 / std::max(whole.width(), whole.height());
    painter.save();
    painter.setClipPath(area, Qt::IntersectClip);
    // Without smoothing, the squares have sharp edges.
    painter.setRenderHint(QPainter::SmoothPixmapTransform, cover == Drawing::Blur);
    painter.drawImage(area.boundingRect(),
        squaresOver(place, backdrop.image, count.toSize().expandedTo({ 1, 1 })));
    painter.restore();
}

void paintDrawing(QPainter& painter, const Drawing& drawing, const QTransform& placement,
    const Backdrop& backdrop)
{
    const auto area = placement.map(areaOf(drawing));
    if (drawing.isCover())
        return paintCover(painter, area, drawing.shape, backdrop);
    auto color = drawing.color;
    color.setAlphaF(color.alphaF() * float(drawing.opacity));
    auto filled = area;
    filled.setFillRule(Qt::WindingFill);
    painter.fillPath(filled, color);
}

/// Paints the drawing on an image of its own first, so that the eraser takes away nothing else.
void paintErased(QPainter& painter, const Drawing& drawing, const QTransform& placement,
    const Backdrop& backdrop)
{
    const auto toDevice = painter.deviceTransform();
    const QRect device(0, 0, painter.device()->width(), painter.device()->height());
    const auto place
        = (placement * toDevice).mapRect(areaOf(drawing).boundingRect()).toAlignedRect() & device;
    if (place.isEmpty())
        return;
    QImage alone(place.size(), QImage::Format_ARGB32_Premultiplied);
    alone.fill(Qt::transparent);
    QPainter layer(&alone);
    layer.setRenderHints(painter.renderHints());
    layer.setWorldTransform(toDevice * QTransform::fromTranslate(-place.x(), -place.y()));
    paintDrawing(layer, drawing, placement, backdrop);
    layer.setCompositionMode(QPainter::CompositionMode_DestinationOut);
    for (const auto& erasure : drawing.erasures)
        layer.fillPath(placement.map(stroked(smoothPath(erasure.path), erasure.width)), Qt::black);
    layer.end();
    painter.save();
    painter.setWorldTransform(toDevice.inverted() * painter.worldTransform());
    painter.drawImage(place.topLeft(), alone);
    painter.restore();
}

/// The lines of a text, centred on the origin. The block is as wide as its widest line.
class TextBlock {
public:
    explicit TextBlock(const Writing& writing)
        : m_layout(withWholeEmoji(isolateLines(writing.text, directionOfLine))
                       .replace('\n', QChar::LineSeparator),
              font())
    {
        m_layout.setFormats(keycapFormats(m_layout.text()));
        QTextOption option(writing.alignment);
        option.setWrapMode(QTextOption::WrapAtWordBoundaryOrAnywhere);
        m_layout.setTextOption(option);
        const qreal widest = breakLines(writing.lineWidth);
        m_size = { std::ceil(widest) + 1, 0 };
        breakLines(m_size.width());
        for (int i = 0; i < m_layout.lineCount(); ++i)
            m_size.rheight() += m_layout.lineAt(i).height();
    }

    QRectF bounds() const { return { { -m_size.width() / 2, -m_size.height() / 2 }, m_size }; }
    void paint(QPainter& painter) const { m_layout.draw(&painter, bounds().topLeft()); }

private:
    static QFont font()
    {
        QFont font("Dana");
        font.setPixelSize(Writing::fontSize);
        font.setBold(true);
        font.setHintingPreference(QFont::PreferNoHinting);
        return font;
    }

    /// Breaks the text into lines, and gives the width of the widest one.
    qreal breakLines(qreal width)
    {
        qreal widest = 0, height = 0;
        m_layout.beginLayout();
        for (auto line = m_layout.createLine(); line.isValid(); line = m_layout.createLine()) {
            line.setLineWidth(width);
            line.setPosition({ 0, height });
            height += line.height();
            widest = std::max(widest, line.naturalTextWidth());
        }
        m_layout.endLayout();
        return widest;
    }

    QTextLayout m_layout;
    QSizeF m_size;
};

void paintWriting(QPainter& painter, const Writing& writing, const QTransform& placement)
{
    const TextBlock block(writing);
    painter.save();
    painter.setWorldTransform(placement * painter.worldTransform());
    if (writing.hasPlate) {
        const auto plate = block.bounds().adjusted(
            -platePadding, -platePadding / 3, platePadding, platePadding / 3);
        QPainterPath path;
        path.addRoundedRect(plate, platePadding * 0.9, platePadding * 0.9);
        painter.fillPath(path, writing.color);
    }
    painter.setPen(inkOf(writing));
    block.paint(painter);
    painter.restore();
}

}

void paintLayer(QPainter& painter, const Layer& layer, const Backdrop& backdrop)
{
    if (const auto* writing = std::get_if<Writing>(&layer.content))
        return paintWriting(painter, *writing, layer.placement);
    const auto& drawing = std::get<Drawing>(layer.content);
    if (drawing.erasures.isEmpty())
        paintDrawing(painter, drawing, layer.placement, backdrop);
    else
        paintErased(painter, drawing, layer.placement, backdrop);
}

QColor inkOf(const Writing& writing)
{
    if (!writing.hasPlate)
        return writing.color;
    return qGray(writing.color.rgb()) > 150 ? QColor(0x10, 0x14, 0x26) : QColor(Qt::white);
}

QRectF boundsOf(const Layer& layer)
{
    if (const auto* writing = std::get_if<Writing>(&layer.content)) {
        return TextBlock(*writing).bounds().adjusted(
            -platePadding, -platePadding / 3, platePadding, platePadding / 3);
    }
    return areaOf(std::get<Drawing>(layer.content)).boundingRect();
}

bool isHit(const Layer& layer, QPointF place, qreal distance)
{
    const auto own = layer.placement.inverted().map(place);
    const auto* drawing = std::get_if<Drawing>(&layer.content);
    if (!drawing)
        return boundsOf(layer).contains(own);
    for (const auto& erasure : drawing->erasures) {
        if (stroked(smoothPath(erasure.path), erasure.width).contains(own))
            return false;
    }
    QPainterPath finger;
    finger.addEllipse(own, distance, distance);
    auto area = areaOf(*drawing);
    area.setFillRule(Qt::WindingFill);
    return area.intersects(finger);
}

bool isTouched(const Layer& layer, const Erasure& erasure)
{
    const auto* drawing = std::get_if<Drawing>(&layer.content);
    if (!drawing)
        return false;
    const auto area = layer.placement.map(areaOf(*drawing));
    const auto eraserPath = stroked(smoothPath(erasure.path), erasure.width);
    return area.boundingRect().intersects(eraserPath.boundingRect()) && area.intersects(eraserPath);
}

Layer erased(const Layer& layer, const Erasure& erasure)
{
    const auto toLayer = layer.placement.inverted();
    auto rest = layer;
    std::get<Drawing>(rest.content)
        .erasures.append({ toLayer.map(erasure.path),
            erasure.width * std::sqrt(std::abs(toLayer.determinant())) });
    return rest;
}

}
