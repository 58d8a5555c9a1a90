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
    /// A subclass whose colours don't run evenly from one to the other needs several `columns`:
    /// within each of them they do.
    explicit GradientBox(int columns);

    /// The colour at `progress` between the upper start corner, which is 0, and the lower end
    /// corner, which is 1.
    virtual QColor colorAt(qreal progress) const;
    /// Draws what lies on the box.
    virtual void decorate(Triangles&, const RoundedShape&) const { }

    Triangles draw() const override;

private:
    const int m_columns;
    QColor m_from;
    QColor m_to;
    qreal m_radius = 0;
};

}
