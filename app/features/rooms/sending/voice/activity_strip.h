#pragma once

#include <QColor>
#include <QQuickPaintedItem>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::rooms {

/// A travelling wave of bars that is the higher, the louder the microphone is.
class ActivityStrip : public QQuickPaintedItem {
    Q_OBJECT
    QML_ELEMENT
    /// The phase of the wave, which runs from 0 to 1 again and again.
    Q_PROPERTY(qreal pulse MEMBER m_pulse NOTIFY changed)
    /// The loudness, from 0 to 1.
    Q_PROPERTY(qreal level MEMBER m_level NOTIFY changed)
    Q_PROPERTY(QColor color MEMBER m_color NOTIFY changed)

public:
    ActivityStrip();

    void paint(QPainter* painter) override;

Q_SIGNALS:
    void changed();

private:
    qreal m_pulse = 0;
    qreal m_level = 0;
    QColor m_color;
};

/// The bars' heights in a strip of that size, from the reading start on.
QList<qreal> activityBars(QSizeF size, qreal pulse, qreal level);

}
