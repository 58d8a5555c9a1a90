#pragma once

#include "image_editor/brush.h"
#include "image_editor/image_editing.h"

#include <QImage>
#include <QPointer>
#include <QQuickPaintedItem>
#include <QSet>

namespace palindorvex::image_editor {

class PictureItem;

/// The picture on the screen, under the person's hand: it is drawn on, and what was drawn or
/// written is moved, turned and scaled.
///
/// It paints only what the preview doesn't show yet, so that the hand never waits.
class Canvas : public QQuickPaintedItem {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(palindorvex::image_editor::ImageEditing* editing MEMBER m_editing WRITE setEditing)
    Q_PROPERTY(palindorvex::image_editor::Brush* brush MEMBER m_brush)
    Q_PROPERTY(QRectF pictureRect READ pictureRect NOTIFY viewChanged)

    /// The chosen layer's frame, in the canvas's places.
    Q_PROPERTY(bool hasSelection READ hasSelection NOTIFY viewChanged)
    Q_PROPERTY(bool isWritingSelected READ isWritingSelected NOTIFY viewChanged)
    Q_PROPERTY(QPointF selectionCenter READ selectionCenter NOTIFY viewChanged)
    Q_PROPERTY(QSizeF selectionSize READ selectionSize NOTIFY viewChanged)
    Q_PROPERTY(qreal selectionAngle READ selectionAngle NOTIFY viewChanged)

public:
    Canvas();

    ImageEditing* editing() const { return m_editing; }
    void setEditing(ImageEditing* editing);
    /// Where the picture stands, as far as it stays after the crop.
    QRectF pictureRect() const;
    QTransform fromPicture() const;

    bool hasSelection() const { return selectedIndex() >= 0; }
    bool isWritingSelected() const { return selectedWriting() != nullptr; }
    QPointF selectionCenter() const;
    QSizeF selectionSize() const;
    qreal selectionAngle() const;

    Q_INVOKABLE void removeSelection();
    /// Turns and scales the chosen layer round its middle, as its corner follows the hand.
    Q_INVOKABLE void grabSelection(QPointF place);
    Q_INVOKABLE void pullSelection(QPointF place);
    Q_INVOKABLE void dropSelection();

    /// Opens the text tool for the chosen text.
    Q_INVOKABLE void rewriteSelection();
    /// The text that is being written anew, if any.
    const Writing* rewritten() const { return m_isRewriting ? selectedWriting() : nullptr; }
    /// The size of its letters on the screen.
    qreal selectedPixelSize() const;
    /// Takes the place of the text that was written anew, or stands in the middle.
    void write(const Writing& writing, qreal pixelSize);

    void paint(QPainter* painter) override;

Q_SIGNALS:
    void viewChanged();

protected:
    void geometryChange(const QRectF& now, const QRectF& before) override;
    void mousePressEvent(QMouseEvent* event) override;
    void mouseMoveEvent(QMouseEvent* event) override;
    void mouseReleaseEvent(QMouseEvent* event) override;
    void mouseDoubleClickEvent(QMouseEvent* event) override;
    void mouseUngrabEvent() override;
    void wheelEvent(QWheelEvent* event) override;

private:
    /// Zooms moves the picture too, and a press without a movement enlarges it.
    enum class Hand { Free, Draws, Erases, MovesLayer, MovesPicture, Zooms };

    void followTool();
    Crop shownCrop() const;
    /// Without what the canvas paints itself for now.
    Edit previewEdit() const;
    void refresh();

    void zoom(qreal factor, QPointF place);
    /// Twice as large, and back to the start after the largest.
    void zoomStep(QPointF place);
    void movePicture(QPointF by);

    void startDrawing(QPointF place);
    /// An undo may have taken it away.
    bool isPolygonOpen() const;
    void draw(QPointF place);
    void startInk();
    /// Adds the newest stretch of the stroke.
    void spreadInk();
    void finishDrawing();
    void startErasing(QPointF place);
    void erase(QPointF place);

    int selectedIndex() const;
    const Writing* selectedWriting() const;
    void select(QPointF place);
    void changeSelection(const Layer& layer);
    void moveSelection(const QTransform& onCanvas);

    QPointer<ImageEditing> m_editing;
    QPointer<Brush> m_brush;
    PictureItem* m_picture;

    qreal m_zoom = 1;
    QPointF m_offset;

    Hand m_hand = Hand::Free;
    QPointF m_pressPlace;
    QPointF m_lastPlace;
    std::optional<Layer> m_draft;
    /// A free stroke as it grows: a long one takes no longer to paint than a short one.
    QImage m_ink;
    /// The place of the polygon whose next corner is awaited; -1 for none.
    int m_openPolygon = -1;
    Erasure m_erasure;
    QSet<int> m_erasedLayers;
    Edit m_beforeErasing;

    std::optional<Layer> m_selected;
    bool m_isRewriting = false;
};

}
