#pragma once

#include "core/motion/sight.h"

#include <QQuickItem>
#include <QTimer>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::rooms {

/// Emits `caught` when the place that it covers was in sight for
/// a moment, and not only scrolled past.
class Glance : public QQuickItem {
    Q_OBJECT
    QML_ELEMENT

public:
    Glance();

Q_SIGNALS:
    void caught();

private:
    Sight m_sight { *this };
    QTimer m_moment;
};

}
