#pragma once

#include "image_editor/brush.h"
#include "image_editor/image_editing.h"

#include <QImage>
#include <QPointer>
#include <QQuickPaintedItem>
#include <QSet>

namespace palindorvex::image_editor {

class PictureItem;

/// Shows the picture and takes the user's hand: it draws on the picture, and moves, turns and
/// scales what was drawn or written.
///
/// The canvas paints only what the preview doesn't show yet, so that the hand never waits.
class Canvas : public QQuickPaintedItem {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(palindorvex::image_editor::ImageEditing* editing MEMBER m_editing WRITE setEditing)
    Q_PROPERTY(palindorvex::image_editor::Brush* brush MEMBER m_brush)
    Q_PROPERTY(QRectF pictureRect READ pictureRect NOTIFY viewChanged)

    /// The frame around the selected layer, in places of the canvas.
    Q_PROPERTY(bool hasSelection READ hasSelection NOTIFY viewChanged)
    Q_PROPERTY(bool isWritingSelected READ isWritingSelected NOTIFY viewChanged)
    Q_PROPERTY(QPointF selectionCenter READ selectionCenter NOTIFY viewChanged)
    Q_PROPERTY(QSizeF selectionSize READ selectionSize NOTIFY viewChanged)
    Q_PROPERTY(qreal selectionAngle READ selectionAngle NOTIFY viewChanged)

public:
    Canvas();

    ImageEditing* editing() const { return m_editing; }
    void setEditing(ImageEditing* editing);
    /// Where the part of the picture that the crop leaves stands on the canvas.
    QRectF pictureRect() const;
    QTransform fromPicture() const;

    bool hasSelection() const { return selectedIndex() >= 0; }
    bool isWritingSelected() const { return selectedWriting() != nullptr; }
    QPointF selectionCenter() const;
    QSizeF selectionSize() const;
    qreal selectionAngle() const;

    Q_INVOKABLE void removeSelection();
    /// These three turn and scale the selected layer round its middle while the user drags its
    /// corner.
    Q_INVOKABLE void grabSelection(QPointF place);
    Q_INVOKABLE void pullSelection(QPointF place);
    Q_INVOKABLE void dropSelection();

    /// Opens the text tool for the selected text.
    Q_INVOKABLE void rewriteSelection();
    /// The selected text while the text tool changes it, else null.
    const Writing* rewritten() const { return m_isRewriting ? selectedWriting() : nullptr; }
    /// The size of the selected text's letters, in pixels of the screen.
    qreal selectedPixelSize() const;
    /// Writes a text in place of rewritten() or, when there is none, in the middle of the canvas.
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
    /// What a press and its movement do. `Zooms` moves the picture, too, and enlarges it after a
    /// press without a movement.
    enum class Hand { Free, Draws, Erases, MovesLayer, MovesPicture, Zooms };

    void followTool();
    Crop shownCrop() const;
    /// The edit that the preview has to show, without the layer that the canvas paints itself.
    Edit previewEdit() const;
    void refresh();

    void zoom(qreal factor, QPointF place);
    /// Shows the picture twice as large; after the largest size, as large as at first.
    void zoomStep(QPointF place);
    void movePicture(QPointF by);

    void startDrawing(QPointF place);
    /// Whether the next press adds a corner to the last polygon. An undo may have removed that
    /// polygon.
    bool isPolygonOpen() const;
    void draw(QPointF place);
    void startInk();
    /// Paints the newest part of the stroke into `m_ink`.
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
    /// The free stroke that is being drawn. Kept as an image, a long one takes no longer to paint
    /// than a short one.
    QImage m_ink;
    /// The index of the layer whose polygon waits for its next corner; -1 for none.
    int m_openPolygon = -1;
    Erasure m_erasure;
    QSet<int> m_erasedLayers;
    Edit m_beforeErasing;

    std::optional<Layer> m_selected;
    bool m_isRewriting = false;
};

}
