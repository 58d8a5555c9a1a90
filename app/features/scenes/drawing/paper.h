#pragma once

#include <QPainter>

namespace palindorvex::scenes {

/// The size of the drawn phone's screen. All lengths of a scene are in its units, however large it
/// is shown.
inline constexpr QSizeF phone { 260, 340 };

/// How far a movement has come after this share of its time. The two points shape its Bézier curve.
qreal eased(qreal time, QPointF first, QPointF second);

/// How strongly the thing under the finger is lit: fully by the time that the finger presses.
qreal lit(qreal tap);

/// The mark that shows where to tap: it lands, presses once and stays.
struct TgFinger {
    QPointF centre;
    /// The progress of the tap, from 0 to 1. At 0, the finger isn't there yet.
    qreal tap = 0;

    void paint(QPainter& painter) const;
};

/// What a mock screen is painted on.
class Paper : public QPainter {
public:
    using QPainter::QPainter;

    /// The finger is painted last, over everything else.
    TgFinger finger;
};

}
