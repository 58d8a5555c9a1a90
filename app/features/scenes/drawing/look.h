#pragma once

#include "core/design/color_scheme.h"
#include "features/scenes/drawing/words.h"

namespace palindorvex::scenes {

struct SwitchLook {
    /// The size of the whole switch, and that of the track in its middle.
    QSizeF size { 34, 18 };
    QSizeF track { 34, 18 };
    QSizeF knob { 20, 14 };
    qreal inset = 2;
    QColor on;
    QColor off;
    /// Whether the knob has a tick while the switch is on, and a cross while it is off.
    bool hasTick = true;
    bool hasCross = true;
    /// The width of the line around the knob, which has the track's colour.
    qreal rim = 0;
    bool isOnAtLeft = false;
};

/// How one messenger or one web site looks, in its light or in its dark palette. The pieces in
/// kit.h draw with it.
struct Look {
    bool dark = false;
    Qt::LayoutDirection direction = Qt::RightToLeft;
    QString font = "Dana";

    QColor page;
    QColor bar;
    QColor barText;
    QColor barMuted;
    /// The colour of the line below the bar; without a colour, there is no line.
    QColor barLine;
    QColor row;
    QColor text;
    QColor muted;
    QColor divider;
    QColor accent;
    QBrush wallpaper;
    /// The colour of the small drawings on the wallpaper; without a colour, there are none.
    QColor pattern;
    QColor incoming;
    QColor outgoing;
    /// The tick at the end of a sent message.
    Piece sentTick;
    /// The colour of the shapes that stand in place of what doesn't matter.
    QColor placeholder;

    qreal barHeight = 46;
    qreal titleSize = 12.5;
    int titleWeight = 700;
    /// The sizes of the letters in a row's title, and in the line below a title.
    qreal rowSize = 10.5;
    qreal subSize = 8.5;
    qreal bubbleSize = 9.5;
    /// The distance between the content and the left and right edges of the screen.
    qreal side = 12;
    /// Whether each row has a line below it. Otherwise, cards draw the lines between their rows.
    bool hasRowLines = true;
    SwitchLook toggle;

    TextStyle style(qreal size, int weight = 500, const QColor& color = {}) const;
};

/// The colour of the light or the dark palette, each written 0xAARRGGBB.
QColor shade(bool dark, QRgb inLight, QRgb inDark);

}
