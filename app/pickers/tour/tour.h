#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::pickers {

/// The timing of the drawn scenes in a FeatureTour.
class Tour : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    /// How far the part of a scene between `start` and `end` has come when the scene is at `t`. All
    /// of these are from 0 to 1.
    Q_INVOKABLE static qreal beat(qreal t, qreal start, qreal end);
    /// The scale of something that pops in, which grows slightly too large before the end.
    Q_INVOKABLE static qreal popScale(qreal t);
};

}
