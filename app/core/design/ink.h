#pragma once

#include "core/design/shape_item.h"

#include <QColor>
#include <QtQml/qqmlregistration.h>

#include <memory>

namespace palindorvex {

/// Shows how a surface answers the user: it lights up under the pointer, a splash runs out from
/// where it is pressed, and a ring surrounds it while the keyboard has it.
///
///     background: Rectangle {
///         radius: 12
///         Ink { anchors.fill: parent; control: control; radius: parent.radius }
///     }
class Ink : public ShapeItem {
    Q_OBJECT
    QML_ELEMENT
    /// The button that the surface belongs to. It also gets the pointing hand.
    Q_PROPERTY(QQuickItem* control READ control WRITE setControl NOTIFY controlChanged)
    Q_PROPERTY(QColor color MEMBER m_color WRITE setColor NOTIFY changed)
    Q_PROPERTY(qreal radius MEMBER m_radius WRITE setRadius NOTIFY changed)
    /// How strong the colour is under the pointer, while pressed and in the splash, from 0 to 255.
    Q_PROPERTY(int hoverAlpha MEMBER m_hoverAlpha NOTIFY changed)
    Q_PROPERTY(int pressAlpha MEMBER m_pressAlpha NOTIFY changed)
    Q_PROPERTY(int splashAlpha MEMBER m_splashAlpha NOTIFY changed)
    /// The distance of the ring from the edge; negative when it lies inside.
    Q_PROPERTY(qreal ringDistance MEMBER m_ringDistance NOTIFY changed)

public:
    Ink();
    ~Ink() override;

    QQuickItem* control() const { return m_control; }
    void setControl(QQuickItem* control);
    void setColor(const QColor& color);
    void setRadius(qreal radius);

Q_SIGNALS:
    void controlChanged();
    void changed();

protected:
    Triangles draw() const override;

private Q_SLOTS:
    void follow();

private:
    struct Motion;

    bool has(const char* state) const;
    void splash();
    Motion& motion();

    QPointer<QQuickItem> m_control;
    QColor m_color;
    qreal m_radius = 0;
    int m_hoverAlpha = 18;
    int m_pressAlpha = 18;
    int m_splashAlpha = 16;
    qreal m_ringDistance = 2;

    bool m_isDown = false;
    QPointF m_pressPoint;
    /// The animations. They are made when the surface is first touched, since most never are.
    std::unique_ptr<Motion> m_motion;
};

}
