#pragma once

#include <QPointF>

#include <initializer_list>

namespace palindorvex::splash {

/// A timing curve from (0, 0) to (1, 1) with two control points.
struct Curve {
    qreal x1, y1, x2, y2;

    qreal operator()(qreal x) const;
};

inline constexpr Curve linear { 0, 0, 1, 1 };
inline constexpr Curve ease { 0.25, 0.1, 0.25, 1 };
inline constexpr Curve easeIn { 0.42, 0, 1, 1 };
inline constexpr Curve easeOut { 0, 0, 0.58, 1 };
inline constexpr Curve easeInOut { 0.42, 0, 0.58, 1 };
inline constexpr Curve fastOutSlowIn { 0.4, 0, 0.2, 1 };
inline constexpr Curve softOut { 0.22, 1, 0.36, 1 };
inline constexpr Curve pop { 0.34, 1.56, 0.64, 1 };
inline constexpr Curve bounce { 0.34, 0.8, 0.3, 1 };
inline constexpr Curve snap { 0.34, 1.4, 0.64, 1 };
inline constexpr Curve sweep { 0.45, 0, 0.2, 1 };

/// The progress of a movement at that time: 0 before its start, 1 after its end, by the curve
/// between them.
qreal segment(const Curve& curve, qreal time, qreal start, qreal end);

struct Keyframe {
    qreal position;
    qreal value;
};
/// The value at x between keyframes. The curve eases each piece between two keyframes by itself.
qreal track(std::initializer_list<Keyframe> keyframes, qreal x, const Curve& curve = linear);

/// Turns a phase from 0 to 2 into a way forth and back: 0, 1, 0.
qreal mirrored(qreal phase);

}
