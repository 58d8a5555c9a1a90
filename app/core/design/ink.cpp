#include "core/design/ink.h"

#include "core/design/theme.h"

#include <QCursor>
#include <QVariantAnimation>

#include <cmath>

namespace palindorvex {

namespace {

Qt::CursorShape cursorOf(const QQuickItem& control)
{
    return control.isEnabled() ? Qt::PointingHandCursor : Qt::ArrowCursor;
}

}

/// The animations of the light, and of the splash, which spreads and fades.
struct Ink::Motion {
    explicit Motion(Ink* ink)
    {
        for (auto* animation : { &light, &spread, &fade }) {
            animation->setStartValue(0.0);
            animation->setEndValue(0.0);
            animation->setEasingCurve(QEasingCurve::OutCubic);
            QObject::connect(animation, &QVariantAnimation::valueChanged, ink, &QQuickItem::update);
        }
    }

    static qreal value(const QVariantAnimation& animation)
    {
        return animation.currentValue().toReal();
    }

    static void run(QVariantAnimation& animation, qreal from, qreal to, int milliseconds)
    {
        animation.stop();
        animation.setDuration(Container::current().read(themeProvider)->duration(milliseconds));
        animation.setStartValue(from);
        animation.setEndValue(to);
        animation.start();
    }

    /// How strong the colour of the whole surface is, from 0 to 255.
    QVariantAnimation light;
    /// How far the splash has spread, and how much of it can still be seen, both from 0 to 1.
    QVariantAnimation spread;
    QVariantAnimation fade;
};

Ink::Ink() = default;

Ink::~Ink() = default;

void Ink::setControl(QQuickItem* control)
{
    if (control == m_control || !control)
        return;
    m_control = control;
    control->setCursor(cursorOf(*control));
    for (const char* signal :
        { "hoveredChanged()", "downChanged()", "visualFocusChanged()", "enabledChanged()" }) {
        const int index = control->metaObject()->indexOfSignal(signal);
        if (index >= 0)
            QMetaObject::connect(control, index, this, metaObject()->indexOfSlot("follow()"));
    }
    Q_EMIT controlChanged();
}

void Ink::setColor(const QColor& color)
{
    m_color = color;
    update();
    Q_EMIT changed();
}

void Ink::setRadius(qreal radius)
{
    m_radius = radius;
    update();
    Q_EMIT changed();
}

bool Ink::has(const char* state) const { return m_control && m_control->property(state).toBool(); }

void Ink::follow()
{
    m_control->setCursor(cursorOf(*m_control));
    const bool isDown = has("down");
    if (isDown && !m_isDown)
        splash();
    else if (!isDown && m_isDown)
        Motion::run(motion().fade, 1, 0, 250);
    m_isDown = isDown;
    // Qt counts disabled controls as hovered too.
    const bool isLit = m_control->isEnabled() && has("hovered");
    const int alpha = isDown ? m_pressAlpha : isLit ? m_hoverAlpha : 0;
    if (motion().light.endValue().toReal() != alpha)
        Motion::run(motion().light, Motion::value(motion().light), alpha, 150);
    update();
}

void Ink::splash()
{
    const QVariant x = m_control->property("pressX");
    m_pressPoint = x.isValid() && !has("visualFocus")
        ? mapFromItem(m_control, { x.toReal(), m_control->property("pressY").toReal() })
        : boundingRect().center();
    Motion::run(motion().spread, 0, 1, 350);
    Motion::run(motion().fade, 1, 1, 0);
}

Ink::Motion& Ink::motion()
{
    if (!m_motion)
        m_motion = std::make_unique<Motion>(this);
    return *m_motion;
}

Triangles Ink::draw() const
{
    const qreal light = m_motion ? Motion::value(m_motion->light) : 0;
    const qreal splash = m_motion ? Motion::value(m_motion->fade) * m_splashAlpha : 0;
    const bool hasFocus = has("visualFocus");
    if (light < 1 && splash < 1 && !hasFocus)
        return {};
    const RoundedShape shape(size(), m_radius);
    Triangles triangles;
    QColor color = m_color;
    color.setAlpha(int(light));
    shape.fill(triangles, [&](QPointF) { return color; });
    if (splash >= 1) {
        color.setAlpha(int(splash));
        const qreal reach = std::hypot(width(), height()) * Motion::value(m_motion->spread);
        shape.fillCircle(triangles, m_pressPoint, reach, color);
    }
    if (hasFocus)
        shape.ring(triangles, m_ringDistance, 2, Container::current().read(themeProvider)->focus);
    return triangles;
}

}
