#pragma once

#include <QColor>
#include <QQuickItem>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::home {

/// A ground with round corners whose colours run from its upper start corner to its lower end
/// corner. It may have more than the two of a GradientBox, and rings in its far corners.
class Backdrop : public QQuickItem {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QList<QColor> colors MEMBER m_colors NOTIFY changed)
    /// Where the second of three colours stands, from 0 to 1.
    Q_PROPERTY(qreal middle MEMBER m_middle NOTIFY changed)
    Q_PROPERTY(qreal radius MEMBER m_radius NOTIFY changed)
    Q_PROPERTY(bool hasRings MEMBER m_hasRings NOTIFY changed)

public:
    Backdrop();

Q_SIGNALS:
    void changed();

protected:
    void geometryChange(const QRectF& now, const QRectF& before) override;
    QSGNode* updatePaintNode(QSGNode* node, UpdatePaintNodeData*) override;

private:
    QColor colorAt(qreal progress) const;

    QList<QColor> m_colors;
    qreal m_middle = 0.5;
    qreal m_radius = 0;
    bool m_hasRings = false;
};

}
