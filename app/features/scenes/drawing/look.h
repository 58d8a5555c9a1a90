#pragma once

#include "core/design/color_scheme.h"
#include "features/scenes/drawing/words.h"

namespace palindorvex::scenes {

struct SwitchLook {
    /// All of it, and the track in its middle.
    QSizeF size { 34, 18 };
    QSizeF track { 34, 18 };
    QSizeF knob { 20, 14 };
    qreal inset = 2;
    QColor on;
    QColor off;
    /// Whether the knob carries a tick or a cross.
    bool hasTick = true;
    bool hasCross = true;
    /// A line around the knob in the track's colour.
    qreal rim = 0;
    bool isOnAtLeft = false;
};

/// How one messenger, or one web site, looks in one of its two palettes. The shared pieces draw
/// with it.
struct Look {
    bool dark = false;
    Qt::LayoutDirection direction = Qt::RightToLeft;
    QString font = "Dana";

    QColor page;
    QColor bar;
    QColor barText;
    QColor barMuted;
    /// Below the bar, if there is a line.
    QColor barLine;
    QColor row;
    QColor text;
    QColor muted;
    QColor divider;
    QColor accent;
    QBrush wallpaper;
    /// Of the small drawings on it.
    QColor pattern;
    QColor incoming;
    QColor outgoing;
    /// The tick at the end of what was sent.
    Piece sentTick;
    /// Grey shapes in place of what doesn't matter.
    QColor placeholder;

    qreal barHeight = 46;
    qreal titleSize = 12.5;
    int titleWeight = 700;
    /// Of the rows' names, and of what stands below a name.
    qreal rowSize = 10.5;
    qreal subSize = 8.5;
    qreal bubbleSize = 9.5;
    /// Between the content and the edges of the screen.
    qreal side = 12;
    /// A line below each row; without it, cards draw the lines between theirs.
    bool hasRowLines = true;
    SwitchLook toggle;

    TextStyle style(qreal size, int weight = 500, const QColor& color = {}) const;
};

/// One of two colours, written 0xAARRGGBB.
QColor shade(bool dark, QRgb inLight, QRgb inDark);

}
