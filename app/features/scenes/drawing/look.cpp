/*
 * Makes text styles that carry a look's font and direction, with its text colour wherever no valid
 * colour is given.
 */
#include "features/scenes/drawing/look.h"

namespace palindorvex::scenes {

TextStyle Look::style(qreal size, int weight, const QColor& color) const
{
    return { .font = font,
        .size = size,
        .weight = weight,
        .color = color.isValid() ? color : text,
        .direction = direction };
}

QColor shade(bool dark, QRgb inLight, QRgb inDark)
{
    return QColor::fromRgba(dark ? inDark : inLight);
}

}
