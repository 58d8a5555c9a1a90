#pragma once

#include "image_editor/edit.h"

#include <QImage>

class QPainter;

namespace palindorvex::image_editor {

/// The picture under a layer, from which covers take their colours, and how places of the original
/// picture map to it.
struct Backdrop {
    const QImage& image;
    QTransform fromPicture;
};

/// Paints a layer. The painter has to map places of the picture to its own.
void paintLayer(QPainter& painter, const Layer& layer, const Backdrop& backdrop);

/// The colour of a text's letters. On a plate it is black or white, whichever can be read.
QColor inkOf(const Writing& writing);

/// The box around the layer's content, in places of the content.
QRectF boundsOf(const Layer& layer);
/// Whether a press at most that far from the layer selects it.
bool isHit(const Layer& layer, QPointF place, qreal distance);
/// Whether the eraser touches the layer. Only drawings can be erased.
bool isTouched(const Layer& layer, const Erasure& erasure);
/// The layer without what the eraser has taken from it.
Layer erased(const Layer& layer, const Erasure& erasure);

}
