#pragma once

#include "core/design/shape_item.h"

#include <QColor>
#include <QtQml/qqmlregistration.h>

namespace palindorvex {

/// A round-cornered box whose colour runs from its upper start corner to its lower end corner.
class GradientBox : public ShapeItem {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QColor from MEMBER m_from NOTIFY changed)
    Q_PROPERTY(QColor to MEMBER m_to NOTIFY changed)
    Q_PROPERTY(qreal radius MEMBER m_radius NOTIFY changed)

public:
    GradientBox();

Q_SIGNALS:
    void changed();

protected:
    /// Colours that turn on their way need columns: they run evenly only within each.
    explicit GradientBox(int columns);

    /// From 0, at the upper start corner, to 1.
    virtual QColor colorAt(qreal progress) const;
    /// What lies on the ground.
    virtual void decorate(Triangles&, const RoundedShape&) const { }

    Triangles draw() const override;

private:
    const int m_columns;
    QColor m_from;
    QColor m_to;
    qreal m_radius = 0;
};

}
