#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::pickers {

/// The timing of a tour's drawn scenes.
class Tour : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    /// How far the part of a scene between `start` and `end` has got when the scene is at `t`; all
    /// from 0 to 1.
    Q_INVOKABLE static qreal beat(qreal t, qreal start, qreal end);
    /// The size of something that pops in: it overshoots slightly.
    Q_INVOKABLE static qreal popScale(qreal t);
};

}
