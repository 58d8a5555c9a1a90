#include "image_editor/edit.h"

namespace palindorvex::image_editor {

void Crop::turnLeft() { quarterTurns = (quarterTurns + (isFlipped ? 1 : 3)) % 4; }

QRectF Crop::areaOf(QSizeF picture) const { return area.isEmpty() ? QRectF({}, picture) : area; }

QSizeF Crop::sizeOf(QSizeF picture) const
{
    const auto size = areaOf(picture).size();
    return quarterTurns % 2 ? size.transposed() : size;
}

QTransform Crop::toResult(QSizeF picture, qreal width) const
{
    const auto centre = areaOf(picture).center();
    const auto size = sizeOf(picture);
    const qreal scale = width / size.width();
    // QTransform applies these from the last to the first.
    QTransform transform;
    transform.translate(width / 2, size.height() * scale / 2);
    transform.scale(isFlipped ? -scale : scale, scale);
    transform.rotate(90 * quarterTurns);
    transform.translate(-centre.x(), -centre.y());
    return transform;
}

}
