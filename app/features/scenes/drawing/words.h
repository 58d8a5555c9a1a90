#pragma once

#include "features/scenes/drawing/piece.h"

namespace palindorvex::scenes {

struct TextStyle {
    /// "Poppins" for Latin screens and "Dana" for Persian ones; each has the other's letters too.
    QString font;
    qreal size = 10;
    int weight = 500;
    QColor color;
    /// In sizes of the letters; 0 for the typeface's own.
    qreal lineHeight = 0;
    qreal letterSpacing = 0;
    /// Commands, handles and numbers read left to right anyway.
    Qt::LayoutDirection direction = Qt::LeftToRight;
};

enum class Lines { One, Wrapped, Centred };

/// One line is cut with an ellipsis where it doesn't fit.
Piece words(const QString& text, const TextStyle& style, Lines lines = Lines::One);

/// What stands of a text that is being typed when `progress` (0 to 1) of it is done.
QString typed(const QString& text, qreal progress);
/// The tap on what is pressed once the text stands.
qreal afterTyping(qreal tap);

/// The first character of a name, as people see characters, for its avatar; "?" without a name.
QString initial(const QString& name);

}
