#pragma once

#include "core/design/shape_item.h"

#include <QColor>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::autosend {

/// A dashed frame, which marks a place that is still free.
class DashedFrame : public ShapeItem {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QColor color MEMBER m_color NOTIFY changed)
    Q_PROPERTY(qreal radius MEMBER m_radius NOTIFY changed)

public:
    DashedFrame();

Q_SIGNALS:
    void changed();

protected:
    Triangles draw() const override;

private:
    QColor m_color;
    qreal m_radius = 16;
};

}
