#pragma once

#include "image_editor/edit.h"

#include <QImage>

class QPainter;

namespace palindorvex::image_editor {

/// What lies under a layer that covers something, and how the picture got there.
struct Backdrop {
    const QImage& image;
    QTransform fromPicture;
    /// The longer side of the whole picture: how coarse a cover is follows from it.
    qreal pictureSide = 0;
};

/// Paints in the picture's places, whatever the painter makes of them.
void paintLayer(QPainter& painter, const Layer& layer, const Backdrop& backdrop);

/// The colour of the letters: black or white on a plate, whichever can be read.
QColor inkOf(const Writing& writing);

/// In the layer's own places.
QRectF boundsOf(const Layer& layer);
/// Whether a press there, give or take the distance, means this layer.
bool isHit(const Layer& layer, QPointF place, qreal distance);
/// Whether the eraser's way touches the layer. Only drawings can be erased.
bool isTouched(const Layer& layer, const Erasure& erasure);
/// The layer with that way taken out of it.
Layer erased(const Layer& layer, const Erasure& erasure);

}
