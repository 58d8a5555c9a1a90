/*
 * Turns presses, moves and wheel steps into changes of the edit, and paints what the preview's
 * frame still lacks. A press sets m_hand, moves act according to it, and the release ends it and
 * keeps the edit once. Layers live in picture coordinates and the mouse in canvas coordinates;
 * fromPicture() and its inverse link the two. Changes of view go through movePicture() to
 * refresh(), which places the picture, asks the preview for a new frame and repaints. The
 * selection is a copy of a layer, found again in the edit by comparison.
 */
#include "image_editor/canvas.h"

#include "image_editor/layer_painter.h"
#include "image_editor/picture_item.h"

#include <QPainter>
#include <QPainterPath>
#include <QQuickWindow>
#include <QtMath>

namespace palindorvex::image_editor {

namespace {

constexpr qreal margin = 24;
constexpr qreal largestZoom = 8;
/// Small pictures are enlarged by no more than this.
constexpr qreal largestEnlargement = 3;
constexpr int largestPreview = 2048;
/// How far from a thin line, in pixels of the screen, a press still selects it.
constexpr qreal pressDistance = 8;
constexpr qreal smallestLayer = 10;

// The determinant is the factor for areas, so its root is the factor for lengths: doubling both
// sides gives 4, and so 2. A flip makes it negative, hence the absolute value.
qreal scaleOf(const QTransform& transform) { return std::sqrt(std::abs(transform.determinant())); }

}

Canvas::Canvas()
    : m_picture(new PictureItem(this))
{
    // The canvas paints over the preview.
    m_picture->setZ(-1);
    setAcceptedMouseButtons(Qt::LeftButton);
    setAntialiasing(true);
}

void Canvas::setEditing(ImageEditing* editing)
{
    m_editing = editing;
    connect(editing, &ImageEditing::editChanged, this, &Canvas::refresh);
    connect(editing, &ImageEditing::phaseChanged, this, [this] {
        m_zoom = 1;
        m_selected.reset();
        movePicture({});
    });
    connect(editing, &ImageEditing::toolChanged, this, &Canvas::followTool);
    // paint() leaves out the layers that the frame contains, so the canvas must be repainted
    // together with each new frame.
    connect(&editing->preview(), &Preview::frameChanged, this, [this] {
        m_picture->setImage(m_editing->preview().frame());
        update();
    });
    refresh();
}

// The selection survives the opening of a tool only while a text is being rewritten. Closing the
// tool ends the rewriting but leaves the selection, so a text just written can be moved at once.
void Canvas::followTool()
{
    const auto tool = m_editing->tool();
    m_openPolygon = -1;
    if (tool == ImageEditing::NoTool)
        m_isRewriting = false;
    else if (!m_isRewriting)
        m_selected.reset();
    if (tool == ImageEditing::Crop)
        m_zoom = 1;
    movePicture({});
}

// While the crop tool is open the area is emptied, which stands for the whole picture, so the user
// also sees what would be cut off. The rest of the crop still applies.
Crop Canvas::shownCrop() const
{
    auto crop = m_editing->edit().crop;
    if (m_editing->tool() == ImageEditing::Crop)
        crop.area = {};
    return crop;
}

QRectF Canvas::pictureRect() const
{
    if (!m_editing || m_editing->pictureSize().isEmpty())
        return {};
    // A picture of 2000 by 1000 on a canvas of 1048 by 848 has room for 1000 by 800 and is shown
    // as 1000 by 500. One of 100 by 100 would fill 800 by 800 but stops at 300 by 300. The zoom is
    // applied after these limits. The room is at least 1 by 1, so a canvas smaller than its
    // margins gives no negative size.
    const auto size = shownCrop().sizeOf(m_editing->pictureSize());
    const auto room = this->size() - QSizeF(2 * margin, 2 * margin);
    const auto fitted = size.scaled(room.expandedTo({ 1, 1 }), Qt::KeepAspectRatio)
                            .boundedTo(size * largestEnlargement)
        * m_zoom;
    const QPointF centre(width() / 2, height() / 2);
    return { centre + m_offset - QPointF(fitted.width() / 2, fitted.height() / 2), fitted };
}

QTransform Canvas::fromPicture() const
{
    // The left factor of a QTransform product applies first: the crop maps the picture to a result
    // as wide as the rectangle, which is then moved to its place.
    const auto rect = pictureRect();
    return shownCrop().toResult(m_editing->pictureSize(), rect.width())
        * QTransform::fromTranslate(rect.x(), rect.y());
}

void Canvas::geometryChange(const QRectF& now, const QRectF& before)
{
    QQuickPaintedItem::geometryChange(now, before);
    movePicture({});
}

Edit Canvas::previewEdit() const
{
    auto edit = m_editing->edit();
    edit.crop = shownCrop();
    // A layer that is being moved would need a new frame for each step, so it is left out here and
    // painted by paint(). One that is being rewritten is left out in both places.
    if (hasSelection() && (m_hand == Hand::MovesLayer || m_isRewriting))
        edit.layers.removeAt(selectedIndex());
    return edit;
}

void Canvas::refresh()
{
    if (!m_editing || pictureRect().isEmpty())
        return;
    const auto rect = pictureRect();
    m_picture->setPosition(rect.topLeft());
    m_picture->setSize(rect.size());
    // The frame is asked for in device pixels, so it stays sharp on dense screens, but is limited
    // in size however far the user zooms in.
    const qreal density = window() ? window()->effectiveDevicePixelRatio() : 1;
    m_editing->preview().show(previewEdit(),
        (rect.size() * density).toSize().boundedTo({ largestPreview, largestPreview }));
    update();
    Q_EMIT viewChanged();
}

void Canvas::paint(QPainter* painter)
{
    if (!m_editing || m_editing->preview().frame().isNull())
        return;
    const auto& preview = m_editing->preview();
    // The frame may belong to an earlier edit than the current one, so its transform is made from
    // the crop that the preview shows and not from shownCrop().
    const Backdrop backdrop { preview.frame(),
        preview.shown().crop.toResult(m_editing->pictureSize(), preview.frame().width()) };
    painter->setRenderHints(QPainter::Antialiasing | QPainter::SmoothPixmapTransform);
    painter->setClipRect(pictureRect(), Qt::IntersectClip);
    painter->save();
    painter->setWorldTransform(fromPicture(), true);
    for (const auto& layer : m_editing->edit().layers) {
        const bool isHidden = m_isRewriting && layer == m_selected;
        if (!isHidden && !preview.shown().layers.contains(layer))
            paintLayer(*painter, layer, backdrop);
    }
    if (m_draft && m_ink.isNull())
        paintLayer(*painter, *m_draft, backdrop);
    // The ink is an image of the whole canvas, so it is drawn without the picture's transform. The
    // clip was set before save() and still holds.
    painter->restore();
    if (!m_ink.isNull()) {
        // The pieces of the ink overlap and are painted opaque. Applying the opacity once to the
        // finished image keeps the overlaps from turning darker.
        painter->setOpacity(std::get<Drawing>(m_draft->content).opacity);
        painter->drawImage(QPointF(), m_ink);
    }
}

void Canvas::mousePressEvent(QMouseEvent* event)
{
    const auto place = event->position();
    m_pressPlace = m_lastPlace = place;
    if (m_editing->tool() == ImageEditing::Paint) {
        if (m_brush->mode() == Brush::Zoom)
            m_hand = Hand::Zooms;
        else if (m_brush->mode() == Brush::Eraser)
            startErasing(place);
        else
            startDrawing(place);
    } else if (m_editing->tool() == ImageEditing::NoTool) {
        select(place);
        m_hand = hasSelection() ? Hand::MovesLayer : Hand::MovesPicture;
    } else {
        // With another tool open, the press is left to other items.
        event->ignore();
    }
}

void Canvas::mouseMoveEvent(QMouseEvent* event)
{
    const auto place = event->position();
    const auto by = place - m_lastPlace;
    switch (m_hand) {
    case Hand::Draws:
        draw(place);
        break;
    case Hand::Erases:
        erase(place);
        break;
    case Hand::MovesLayer:
        moveSelection(QTransform::fromTranslate(by.x(), by.y()));
        break;
    case Hand::MovesPicture:
    case Hand::Zooms:
        movePicture(by);
        break;
    case Hand::Free:
        break;
    }
    m_lastPlace = place;
}

void Canvas::mouseReleaseEvent(QMouseEvent*)
{
    // The hand is freed first, so that a mouseUngrabEvent() after the release finds nothing left
    // to finish and doesn't keep the edit twice.
    const auto hand = std::exchange(m_hand, Hand::Free);
    if (hand == Hand::Zooms && m_lastPlace == m_pressPlace)
        zoomStep(m_pressPlace);
    // Moving or zooming the picture changes only the view, so there is no edit to keep.
    if (hand == Hand::Free || hand == Hand::MovesPicture || hand == Hand::Zooms)
        return;
    if (hand == Hand::Draws)
        finishDrawing();
    m_editing->keep();
}

void Canvas::mouseDoubleClickEvent(QMouseEvent* event)
{
    if (m_editing->tool() == ImageEditing::NoTool && isWritingSelected())
        rewriteSelection();
    else if (isPolygonOpen())
        m_openPolygon = -1;
    else
        mousePressEvent(event);
}

void Canvas::mouseUngrabEvent() { mouseReleaseEvent(nullptr); }

void Canvas::wheelEvent(QWheelEvent* event)
{
    // One common wheel step of 120 enlarges by 1.0015^120, about 1.2, and a step back undoes it
    // unless a limit was met. The view must stand still while the hand works, because the ink is
    // painted in places of the canvas and wouldn't follow the picture.
    if (m_editing->tool() != ImageEditing::Crop && m_hand == Hand::Free)
        zoom(std::pow(1.0015, event->angleDelta().y()), event->position());
}

void Canvas::zoom(qreal factor, QPointF place)
{
    const qreal zoomed = std::clamp(m_zoom * factor, 1.0, largestZoom);
    // Keeps the point under the mouse where it is. If it lies 100 right of the picture's centre
    // and the zoom goes from 1 to 2, it moves to 200, so the offset changes by 100 * (1 - 2) =
    // -100. movePicture() may still limit the result.
    const QPointF fromCentre = place - QPointF(width() / 2, height() / 2) - m_offset;
    m_offset += fromCentre * (1 - zoomed / m_zoom);
    m_zoom = zoomed;
    movePicture({});
}

// The factor 0 is raised to a zoom of 1 by the clamp in zoom(), so the steps from 1 are 2, 4, 8
// and then 1 again.
void Canvas::zoomStep(QPointF place) { zoom(m_zoom < largestZoom ? 2 : 0, place); }

void Canvas::movePicture(QPointF by)
{
    // The picture can be moved until its edge comes into sight, and no further.
    const auto beyond = (pictureRect().size() - size() + QSizeF(2 * margin, 2 * margin)) / 2;
    const auto limited = [](qreal offset, qreal limit) {
        return std::clamp(offset, -std::max(0.0, limit), std::max(0.0, limit));
    };
    // For a picture 2000 wide on a canvas 1000 wide the limit is (2000 - 1000 + 48) / 2 = 524 to
    // either side, which lets the margin show beyond the edge. A picture that fits has a negative
    // limit, taken as 0, and stays centred. Calling this with no movement applies the limits anew
    // after the size has changed.
    m_offset += by;
    m_offset = { limited(m_offset.x(), beyond.width()), limited(m_offset.y(), beyond.height()) };
    refresh();
}

bool Canvas::isPolygonOpen() const
{
    // The index must still be that of the last layer: after an undo, or when another layer has
    // been added, the next press begins a new polygon.
    return m_brush->mode() == Brush::Polygon && m_openPolygon >= 0
        && m_openPolygon == m_editing->edit().layers.size() - 1;
}

void Canvas::startDrawing(QPointF place)
{
    const auto toPicture = fromPicture().inverted();
    m_hand = Hand::Draws;
    if (isPolygonOpen()) {
        // The open polygon leaves the edit and becomes the draft again, so that it isn't painted
        // twice. finishDrawing() puts it back.
        auto edit = m_editing->edit();
        m_draft = edit.layers.takeLast();
        m_editing->change(edit);
    } else {
        m_draft = Layer { m_brush->begin(toPicture.map(place), scaleOf(fromPicture())), {} };
    }
    auto& drawing = std::get<Drawing>(m_draft->content);
    // A new drawing now holds its first point twice: one stays as the start and the other follows
    // the hand. spreadInk() relies on there being at least two.
    drawing.points.append(toPicture.map(place));
    if (drawing.shape == Drawing::Free)
        startInk();
    update();
}

void Canvas::draw(QPointF place)
{
    auto& drawing = std::get<Drawing>(m_draft->content);
    const auto point = fromPicture().inverted().map(place);
    if (drawing.shape != Drawing::Free) {
        // Shapes other than the free stroke are set by their points so far and the one under the
        // hand, so the last point is replaced and not added to.
        drawing.points.last() = point;
        return update();
    }
    drawing.points.append(point);
    spreadInk();
    // Only the newest part of the stroke is painted anew.
    const qreal around = m_brush->width() + 4;
    QRectF stretch;
    for (int i = std::max(0, int(drawing.points.size()) - 4); i < drawing.points.size(); ++i) {
        const auto corner = fromPicture().map(drawing.points[i]);
        // A rectangle without any size would be ignored when united with another, so each point
        // counts as one pixel.
        stretch |= QRectF(corner, QSizeF(1, 1));
    }
    update(stretch.adjusted(-around, -around, around, around).toAlignedRect());
}

void Canvas::startInk()
{
    const qreal density = window()->effectiveDevicePixelRatio();
    // The image has device pixels but is painted in canvas coordinates: at density 2, a canvas of
    // 800 by 600 gets 1600 by 1200 pixels.
    m_ink = QImage((size() * density).toSize(), QImage::Format_ARGB32_Premultiplied);
    m_ink.setDevicePixelRatio(density);
    m_ink.fill(Qt::transparent);
    spreadInk();
}

void Canvas::spreadInk()
{
    const auto& drawing = std::get<Drawing>(m_draft->content);
    const auto newest = drawing.points.last(std::min<qsizetype>(3, drawing.points.size()));
    // The newest part is smoothed like the whole stroke later: it goes from the middle of one piece
    // to the middle of the next.
    QPainterPath path((newest[0] + newest[1]) / 2);
    // For the points (0, 0), (10, 0) and (10, 10) the curve runs from (5, 0) to (10, 5), bent
    // towards (10, 0), and the next piece starts where it ends. The added 0.01 gives a path whose
    // points coincide some length, so that a mere press leaves a round dot.
    path.quadTo(newest[1], (newest[1] + newest.last()) / 2 + QPointF(0.01, 0));
    QPainter painter(&m_ink);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setWorldTransform(fromPicture());
    painter.setPen(QPen(drawing.color, drawing.width, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
    painter.drawPath(path);
}

void Canvas::finishDrawing()
{
    m_ink = {};
    auto layer = *std::exchange(m_draft, std::nullopt);
    auto& drawing = std::get<Drawing>(layer.content);
    // Distances for the hand are in screen pixels: 8 at scale 0.5 are 16 in the picture.
    const qreal pressed = pressDistance / scaleOf(fromPicture());
    m_openPolygon = -1;
    // A blur that was only pressed, and not drawn, covers nothing.
    if (drawing.isCover() && drawing.points.first() == drawing.points.last())
        return;
    // The press that closes a polygon has itself added a point, so three corners make four points,
    // and the last is dropped again. Otherwise the polygon stays open, and its index is the
    // present number of layers, because it is appended below.
    if (drawing.shape == Drawing::Polygon) {
        const bool isClosed = drawing.points.size() > 3
            && QLineF(drawing.points.first(), drawing.points.last()).length() < 2 * pressed;
        if (isClosed)
            drawing.points.removeLast();
        else
            m_openPolygon = int(m_editing->edit().layers.size());
    }
    auto edit = m_editing->edit();
    edit.layers.append(layer);
    m_editing->change(edit);
}

void Canvas::startErasing(QPointF place)
{
    m_hand = Hand::Erases;
    // Each movement erases anew from this copy with the whole path so far, so a layer is never
    // erased on top of an earlier result.
    m_beforeErasing = m_editing->edit();
    m_erasedLayers.clear();
    m_erasure = { {}, m_brush->width() * 2 / scaleOf(fromPicture()) };
    erase(place);
}

void Canvas::erase(QPointF place)
{
    m_erasure.path.append(fromPicture().inverted().map(place));
    // Only the newest piece of the path is tested, since earlier calls tested the others. Layers
    // hit before are remembered by index, which stays valid because m_beforeErasing doesn't change
    // during the stroke.
    const Erasure newest { m_erasure.path.last(m_erasure.path.size() > 1 ? 2 : 1),
        m_erasure.width };
    auto edit = m_beforeErasing;
    for (int i = 0; i < edit.layers.size(); ++i) {
        if (m_erasedLayers.contains(i) || isTouched(edit.layers[i], newest)) {
            m_erasedLayers.insert(i);
            edit.layers[i] = erased(edit.layers[i], m_erasure);
        }
    }
    m_editing->change(edit);
}

int Canvas::selectedIndex() const
{
    // Compares by value, so an undo that alters or removes the layer also ends the selection. Code
    // that changes the selected layer must therefore update m_selected with it.
    return m_selected && m_editing ? int(m_editing->edit().layers.indexOf(*m_selected)) : -1;
}

QPointF Canvas::selectionCenter() const
{
    return hasSelection()
        ? (m_selected->placement * fromPicture()).map(boundsOf(*m_selected).center())
        : QPointF();
}

QSizeF Canvas::selectionSize() const
{
    return hasSelection()
        ? boundsOf(*m_selected).size() * scaleOf(m_selected->placement * fromPicture())
        : QSizeF();
}

qreal Canvas::selectionAngle() const
{
    if (!hasSelection())
        return 0;
    // The angle is taken from the vertical, which a flip leaves as it is.
    const auto toCanvas = m_selected->placement * fromPicture();
    // An upright layer points down at 90 degrees, which gives 0. Turned a quarter clockwise it
    // points left at 180, which gives 90.
    const auto down = toCanvas.map(QPointF(0, 1)) - toCanvas.map(QPointF(0, 0));
    return qRadiansToDegrees(std::atan2(down.y(), down.x())) - 90;
}

void Canvas::select(QPointF place)
{
    const auto point = fromPicture().inverted().map(place);
    const auto& layers = m_editing->edit().layers;
    // Later layers are painted over earlier ones, so the search runs backwards and finds the
    // topmost.
    const auto found = std::find_if(layers.rbegin(), layers.rend(), [&](const Layer& layer) {
        return isHit(layer, point, pressDistance / scaleOf(fromPicture()));
    });
    m_selected = found == layers.rend() ? std::nullopt : std::optional(*found);
    Q_EMIT viewChanged();
}

void Canvas::removeSelection()
{
    if (!hasSelection())
        return;
    auto edit = m_editing->edit();
    edit.layers.removeAt(selectedIndex());
    m_selected.reset();
    m_editing->change(edit);
    m_editing->keep();
}

void Canvas::grabSelection(QPointF place)
{
    m_lastPlace = place;
    m_hand = Hand::MovesLayer;
}

void Canvas::pullSelection(QPointF place)
{
    const auto centre = selectionCenter();
    const QLineF before(centre, m_lastPlace), after(centre, place);
    const qreal factor = before.length() > 0 ? after.length() / before.length() : 1;
    const auto size = selectionSize() * factor;
    // m_lastPlace stays as it is here, so the next pull is measured from the last one that took
    // effect.
    if (std::max(size.width(), size.height()) < smallestLayer)
        return;
    m_lastPlace = place;
    QTransform pull;
    // The steps apply to a point in reverse order: the centre goes to the origin, the layer is
    // scaled and turned there, and then goes back. Moving from 100 to 150 pixels off the centre
    // scales by 1.5. angleTo() counts anticlockwise, while rotate() turns clockwise on the screen,
    // hence the angle from after to before.
    pull.translate(centre.x(), centre.y());
    pull.rotate(after.angleTo(before));
    pull.scale(factor, factor);
    pull.translate(-centre.x(), -centre.y());
    moveSelection(pull);
}

void Canvas::dropSelection()
{
    m_hand = Hand::Free;
    m_editing->keep();
}

void Canvas::moveSelection(const QTransform& onCanvas)
{
    if (!hasSelection())
        return;
    auto layer = *m_selected;
    // Goes from the picture to the canvas, makes the movement there and goes back. At scale 0.5, a
    // drag of 10 pixels moves the layer by 20 in the picture.
    layer.placement *= fromPicture() * onCanvas * fromPicture().inverted();
    changeSelection(layer);
}

void Canvas::changeSelection(const Layer& layer)
{
    auto edit = m_editing->edit();
    // Needs a selection, and the index must be looked up before m_selected is replaced. m_selected
    // is replaced before change(), so that a refresh finds the new layer in the edit.
    edit.layers[selectedIndex()] = layer;
    m_selected = layer;
    m_editing->change(edit);
}

const Writing* Canvas::selectedWriting() const
{
    return hasSelection() ? std::get_if<Writing>(&m_selected->content) : nullptr;
}

qreal Canvas::selectedPixelSize() const
{
    return Writing::fontSize * scaleOf(m_selected->placement * fromPicture());
}

void Canvas::rewriteSelection()
{
    // Must be set before the tool opens, or followTool() would drop the selection.
    m_isRewriting = true;
    m_editing->openTool(ImageEditing::Text);
}

void Canvas::write(const Writing& writing, qreal pixelSize)
{
    if (rewritten()) {
        // The factor applies before the old placement, in the text's own coordinates, so the turn
        // stays. Going from 20 to 30 pixels scales by 1.5.
        const qreal factor = pixelSize / selectedPixelSize();
        return changeSelection(
            { writing, QTransform::fromScale(factor, factor) * m_selected->placement });
    }
    // Only the visible part of the picture counts, so a new text appears in sight even when zoomed
    // in.
    const auto picture = pictureRect().intersected(boundingRect());
    const auto centre = picture.center();
    // A text that is larger than the picture would be cut.
    const auto block = boundsOf({ writing, {} }).size();
    const qreal scale = std::min({ pixelSize / Writing::fontSize, picture.width() / block.width(),
        picture.height() / block.height() });
    const auto onCanvas
        = QTransform::fromScale(scale, scale) * QTransform::fromTranslate(centre.x(), centre.y());
    // The inverse takes the crop's turn and flip out again, so the text stands upright on the
    // canvas.
    m_selected = Layer { writing, onCanvas * fromPicture().inverted() };
    auto edit = m_editing->edit();
    edit.layers.append(*m_selected);
    m_editing->change(edit);
}

}
