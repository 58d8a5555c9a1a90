#pragma once

#include <QEasingCurve>
#include <QObject>
#include <QtQml/qqmlregistration.h>

#include <algorithm>

namespace palindorvex::home {

/// Times the parts of a drawing that is repeated again and again.
class Beat : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    /// How far the part from `start` to `end` has got when the loop is at `t`. All of these go from
    /// 0 to 1, but the result may overshoot with some easings.
    Q_INVOKABLE static qreal at(qreal t, qreal start, qreal end, int easing = QEasingCurve::Linear)
    {
        const auto way = std::clamp((t - start) / (end - start), 0.0, 1.0);
        return QEasingCurve(QEasingCurve::Type(easing)).valueForProgress(way);
    }
};

}
