#pragma once

#include "features/scenes/drawing/piece.h"

namespace palindorvex::scenes {

struct TextStyle {
    /// The typeface: "Poppins" for Latin screens and "Dana" for Persian ones. Each has the other's
    /// letters too.
    QString font;
    qreal size = 10;
    int weight = 500;
    QColor color;
    /// The height of a line, as a multiple of `size`; 0 for the typeface's own.
    qreal lineHeight = 0;
    qreal letterSpacing = 0;
    /// The direction of the text. Commands, handles and numbers run from left to right in any case.
    Qt::LayoutDirection direction = Qt::LeftToRight;
};

enum class Lines { One, Wrapped, Centred };

/// A text. With `Lines::One`, it is cut with an ellipsis where it doesn't fit.
Piece words(const QString& text, const TextStyle& style, Lines lines = Lines::One);

/// The part of a text that has been typed when `progress` (0 to 1) of the typing is done.
QString typed(const QString& text, qreal progress);
/// When a text is typed and a button is pressed within one tap, the progress of the press, from 0
/// to 1.
qreal afterTyping(qreal tap);

/// The first character of a name, as people see characters, for its avatar; "?" without a name.
QString initial(const QString& name);

}
