/*
 * Turns times and phases into eased values for the splash scene: segment and track work out the
 * fraction of a stretch that has passed and hand it to a Curve.
 */
#include "splash/curves.h"

#include <algorithm>
#include <cmath>

namespace palindorvex::splash {

namespace {

qreal bezier(qreal first, qreal second, qreal t)
{
    const qreal rest = 1 - t;
    return 3 * rest * rest * t * first + 3 * rest * t * t * second + t * t * t;
}

}

qreal Curve::operator()(qreal x) const
{
    if (x <= 0 || x >= 1)
        return std::clamp<qreal>(x, 0, 1);
    // Halving finds the t that belongs to x. This needs x1 and x2 between 0 and 1, so that x rises
    // with t; y may pass 1, as it does with pop.
    qreal low = 0;
    qreal high = 1;
    for (int step = 0; step < 20; ++step) {
        const qreal middle = (low + high) / 2;
        (bezier(x1, x2, middle) < x ? low : high) = middle;
    }
    return bezier(y1, y2, (low + high) / 2);
}

qreal segment(const Curve& curve, qreal time, qreal start, qreal end)
{
    if (time <= start)
        return 0;
    return time >= end ? 1 : curve((time - start) / (end - start));
}

qreal track(std::initializer_list<Keyframe> keyframes, qreal x, const Curve& curve)
{
    // There must be at least one keyframe, and positions must ascend. Two at one position make a
    // jump, with the earlier value at the position itself.
    const auto* first = keyframes.begin();
    if (x <= first->position)
        return first->value;
    for (const auto* next = first + 1; next != keyframes.end(); ++next) {
        if (x > next->position)
            continue;
        const auto* last = next - 1;
        const qreal span = next->position - last->position;
        const qreal fraction = span > 0 ? std::clamp<qreal>((x - last->position) / span, 0, 1) : 1;
        return last->value + (next->value - last->value) * curve(fraction);
    }
    return (keyframes.end() - 1)->value;
}

qreal mirrored(qreal phase) { return phase > 1 ? 2 - phase : phase; }

}
