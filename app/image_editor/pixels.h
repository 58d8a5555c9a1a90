#pragma once

#include "image_editor/adjustments.h"

#include <QImage>

// The work on every single pixel. Pictures are 32 bits deep.
namespace palindorvex::image_editor {

void recolor(QImage& image, const ColorMatrix& colors);
/// `radius` is the standard deviation, in pixels of this image.
QImage blurred(const QImage& image, qreal radius);
/// Stronger edges for a positive amount, softer ones for a negative one.
void sharpen(QImage& image, qreal radius, qreal amount);
/// In squares of that size.
QImage pixelated(const QImage& image, qreal square);

}
