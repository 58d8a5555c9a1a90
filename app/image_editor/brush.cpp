/*
 * Turns the brush's settings into the first state of a drawing, which the canvas then extends
 * while the user draws, and tells listeners when the mode changes.
 */
#include "image_editor/brush.h"

#include <QHash>

namespace palindorvex::image_editor {

void Brush::setMode(Mode mode)
{
    m_mode = mode;
    Q_EMIT changed();
}

Drawing Brush::begin(QPointF place, qreal pictureScale) const
{
    static const QHash<Mode, Drawing::Shape> shapes {
        { Free, Drawing::Free },
        { Arrow, Drawing::Arrow },
        { Line, Drawing::Line },
        { Rectangle, Drawing::Rectangle },
        { Circle, Drawing::Circle },
        { DashedLine, Drawing::DashedLine },
        { Polygon, Drawing::Polygon },
        { Blur, Drawing::Blur },
        { Pixelate, Drawing::Pixelate },
    };
    // Screen pixels become picture pixels: a width of 8 at scale 0.5 is 16 in the picture.
    return {
        .shape = shapes[m_mode],
        .points = { place },
        .color = m_color,
        .width = m_width / pictureScale,
        .opacity = m_opacity / 100.0,
        .isFilled = canFill() && m_isFilled,
    };
}

}
