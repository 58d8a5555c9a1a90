#pragma once

#include <QColor>
#include <QQuickPaintedItem>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::shell {

/// The background of the bottom bar, with a round notch for the button that stands out of it.
class BarSurface : public QQuickPaintedItem {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QColor color MEMBER m_color NOTIFY changed)
    Q_PROPERTY(QColor outline MEMBER m_outline NOTIFY changed)
    Q_PROPERTY(QColor shadow MEMBER m_shadow NOTIFY changed)
    /// The y of the bar's upper edge. Above it, the item draws only the bar's shadow.
    Q_PROPERTY(qreal surfaceTop MEMBER m_surfaceTop NOTIFY changed)

public:
    BarSurface();

    void paint(QPainter* painter) override;

Q_SIGNALS:
    void changed();

private:
    QColor m_color;
    QColor m_outline;
    QColor m_shadow;
    qreal m_surfaceTop = 0;
};

}
