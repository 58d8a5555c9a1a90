#pragma once

#include "core/state/controller.h"

#include <QImage>
#include <QQuickPaintedItem>

namespace palindorvex::compose {

/// Draws a picture from its bytes, cut to a square with round corners. Another thread reads the
/// bytes.
class Thumbnail : public QQuickPaintedItem {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QByteArray bytes MEMBER m_bytes WRITE setBytes NOTIFY changed)
    Q_PROPERTY(qreal radius MEMBER m_radius NOTIFY changed)

public:
    void setBytes(const QByteArray& bytes);
    void paint(QPainter* painter) override;

Q_SIGNALS:
    void changed();

private:
    QByteArray m_bytes;
    qreal m_radius = 0;
    QImage m_picture;
    Tickets m_readings;
};

}
