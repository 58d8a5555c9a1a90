#pragma once

#include "core/design/gradient_box.h"

namespace palindorvex::home {

/// A GradientBox that can have three colours, and rings in the corners at its reading end.
class Backdrop : public GradientBox {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QList<QColor> colors MEMBER m_colors NOTIFY changed)
    /// The place of the second of three colours, from 0 to 1.
    Q_PROPERTY(qreal middle MEMBER m_middle NOTIFY changed)
    Q_PROPERTY(bool hasRings MEMBER m_hasRings NOTIFY changed)

public:
    Backdrop();

protected:
    QColor colorAt(qreal progress) const override;
    void decorate(Triangles& triangles, const RoundedShape& ground) const override;

private:
    QList<QColor> m_colors;
    qreal m_middle = 0.5;
    bool m_hasRings = false;
};

}
