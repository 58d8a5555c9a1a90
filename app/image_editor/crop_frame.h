#pragma once

#include "image_editor/canvas.h"

namespace palindorvex::image_editor {

/// The part of a frame that the hand holds: -1, 0 or 1 across and down. (0, 0) is the middle, which
/// moves the whole frame.
using Grip = QPoint;

/// The frame after its grip was moved to a place, kept within the bounds. A ratio of 0 leaves its
/// proportions free.
QRectF dragged(
    QRectF frame, Grip grip, QPointF place, qreal ratio, QRectF bounds, qreal smallestSide);
/// The largest frame of that ratio in the middle of the bounds.
QRectF fitted(QRectF bounds, qreal ratio);

/// The frame over the picture that shows which part of it stays.
class CropFrame : public QQuickPaintedItem {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(palindorvex::image_editor::Canvas* canvas MEMBER m_canvas WRITE setCanvas)
    Q_PROPERTY(palindorvex::image_editor::ImageEditing* editing MEMBER m_editing)
    Q_PROPERTY(QStringList ratios READ ratios CONSTANT)
    /// The index of the chosen ratio in `ratios`.
    Q_PROPERTY(int ratio READ ratio WRITE setRatio NOTIFY ratioChanged)

public:
    CropFrame();

    void setCanvas(Canvas* canvas);
    static QStringList ratios();
    int ratio() const { return m_ratio; }
    void setRatio(int ratio);

    Q_INVOKABLE void turn();
    Q_INVOKABLE void flip();
    Q_INVOKABLE void reset();

    void paint(QPainter* painter) override;

Q_SIGNALS:
    void ratioChanged();

protected:
    void mousePressEvent(QMouseEvent* event) override;
    void mouseMoveEvent(QMouseEvent* event) override;
    void mouseReleaseEvent(QMouseEvent* event) override;
    void hoverMoveEvent(QHoverEvent* event) override;

private:
    QRectF frame() const;
    void setFrame(const QRectF& frame);
    qreal proportion() const;
    std::optional<Grip> gripAt(QPointF place) const;
    void change(const Crop& crop);

    QPointer<ImageEditing> m_editing;
    QPointer<Canvas> m_canvas;
    int m_ratio = 0;
    std::optional<Grip> m_grip;
    QPointF m_fromGrip;
};

}
