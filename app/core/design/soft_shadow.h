#pragma once

#include <QColor>
#include <QQuickItem>
#include <QtQml/qqmlregistration.h>

namespace palindorvex {

/// The shadow of a box, below it and around it. It costs one small texture and no effect pass:
///
///     SoftShadow { anchors.fill: card; z: -1; blur: 24; offset: 8; color: Theme.alpha("black", 30)
///     }
class SoftShadow : public QQuickItem {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QColor color MEMBER m_color NOTIFY changed)
    Q_PROPERTY(qreal blur MEMBER m_blur NOTIFY changed)
    /// How far the shadow lies below the box.
    Q_PROPERTY(qreal offset MEMBER m_offset NOTIFY changed)

public:
    SoftShadow();

Q_SIGNALS:
    void changed();

protected:
    void geometryChange(const QRectF& now, const QRectF& before) override;
    QSGNode* updatePaintNode(QSGNode* node, UpdatePaintNodeData*) override;

private:
    QColor m_color = QColor(0, 0, 0, 30);
    qreal m_blur = 24;
    qreal m_offset = 8;
    bool m_needsTexture = true;
};

}
