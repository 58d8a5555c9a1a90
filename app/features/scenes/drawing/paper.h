#pragma once

#include <QPainter>

namespace palindorvex::scenes {

/// The phone's screen. All lengths are given on it, however large it is shown.
inline constexpr QSizeF phone { 260, 340 };

/// How far a movement has come at that share of its time, by the curve through the two points.
qreal eased(qreal time, QPointF first, QPointF second);

/// How strongly the thing under the finger is lit: fully by the time that the finger presses.
qreal lit(qreal tap);

/// The mark that shows where to tap: it lands, presses once and stays.
struct TgFinger {
    QPointF centre;
    /// From 0, not there yet, to 1.
    qreal tap = 0;

    void paint(QPainter& painter) const;
};

/// What a mock screen is painted on.
class Paper : public QPainter {
public:
    using QPainter::QPainter;

    /// Painted last, over everything else.
    TgFinger finger;
};

}
