#pragma once

#include <QEasingCurve>
#include <QObject>
#include <QtQml/qqmlregistration.h>

#include <algorithm>

namespace palindorvex::home {

/// Times the parts of a drawing that loops.
class Beat : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    /// How far the part between `start` and `end` has got when the loop is at `t`; all from 0 to 1,
    /// except where the easing overshoots.
    Q_INVOKABLE static qreal at(qreal t, qreal start, qreal end, int easing = QEasingCurve::Linear)
    {
        const auto way = std::clamp((t - start) / (end - start), 0.0, 1.0);
        return QEasingCurve(QEasingCurve::Type(easing)).valueForProgress(way);
    }
};

}
