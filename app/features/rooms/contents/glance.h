#pragma once

#include "core/motion/sight.h"

#include <QQuickItem>
#include <QTimer>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::rooms {

/// Tells when somebody has looked at its place for a moment, and didn't only scroll past.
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
