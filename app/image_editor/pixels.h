#pragma once

#include "image_editor/adjustments.h"

#include <QImage>

// Functions that work on every single pixel. Pictures are 32 bits deep.
namespace palindorvex::image_editor {

void recolor(QImage& image, const ColorMatrix& colors);
/// The blurred image. `radius` is the standard deviation, in pixels of this image.
QImage blurred(const QImage& image, qreal radius);
/// Makes the edges stronger for a positive amount, and softer for a negative one.
void sharpen(QImage& image, qreal radius, qreal amount);

}
