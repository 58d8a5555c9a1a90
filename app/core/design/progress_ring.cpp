#include "core/design/progress_ring.h"

#include "core/design/theme.h"

#include <cmath>

namespace palindorvex {

namespace {

QPointF direction(qreal turns)
{
    return { std::sin(turns * 2 * M_PI), -std::cos(turns * 2 * M_PI) };
}

/// A part of a ring, measured in turns from the top.
class Arc {
public:
    Arc(QPointF centre, qreal radius, qreal stroke, const QColor& color)
        : m_centre(centre)
        , m_radius(radius)
        , m_half(stroke / 2)
        , m_color(color)
    {
    }

    void draw(Triangles& triangles, qreal from, qreal length) const
    {
        const int steps = std::max(1, int(std::ceil(std::abs(length) * 64)));
        for (int step = 0; step < steps; ++step)
            addPiece(triangles, from + length * step / steps, from + length * (step + 1) / steps);
        if (std::abs(length) < 1) {
            addCap(triangles, from, length > 0 ? -1 : 1);
            addCap(triangles, from + length, length > 0 ? 1 : -1);
        }
    }

private:
    void addPiece(Triangles& triangles, qreal from, qreal to) const
    {
        const qreal lines[] = { -m_half - 0.5, -m_half + 0.5, m_half - 0.5, m_half + 0.5 };
        const qreal opacity[] = { 0, 1, 1, 0 };
        for (int line = 1; line < 4; ++line) {
            const auto add = [&](qreal turns, int line) {
                addCorner(triangles, m_centre + direction(turns) * (m_radius + lines[line]),
                    m_color, opacity[line]);
            };
            add(from, line - 1), add(from, line), add(to, line);
            add(from, line - 1), add(to, line), add(to, line - 1);
        }
    }

    /// Adds half a disc, which rounds off an end of the arc.
    void addCap(Triangles& triangles, qreal turns, int side) const
    {
        constexpr int steps = 8;
        const QPointF middle = m_centre + direction(turns) * m_radius;
        const auto at = [&](int step, qreal distance) {
            return middle + direction(turns + side * 0.5 * step / steps) * distance;
        };
        for (int step = 0; step < steps; ++step) {
            const qreal inner = m_half - 0.5;
            const qreal outer = m_half + 0.5;
            addCorner(triangles, middle, m_color);
            addCorner(triangles, at(step, inner), m_color);
            addCorner(triangles, at(step + 1, inner), m_color);
            addCorner(triangles, at(step, inner), m_color);
            addCorner(triangles, at(step, outer), m_color, 0);
            addCorner(triangles, at(step + 1, outer), m_color, 0);
            addCorner(triangles, at(step, inner), m_color);
            addCorner(triangles, at(step + 1, outer), m_color, 0);
            addCorner(triangles, at(step + 1, inner), m_color);
        }
    }

    QPointF m_centre;
    qreal m_radius;
    qreal m_half;
    QColor m_color;
};

}

ProgressRing::ProgressRing()
    : m_theme(Container::current().read(themeProvider))
{
    connect(this, &ProgressRing::changed, this, &ProgressRing::follow);
    connect(m_theme.get(), &Theme::motionChanged, this, &ProgressRing::follow);
}

void ProgressRing::itemChange(ItemChange change, const ItemChangeData& data)
{
    QQuickItem::itemChange(change, data);
    if (change == ItemVisibleHasChanged)
        follow();
}

void ProgressRing::follow()
{
    update();
    const bool turns = m_spinning && isVisible() && !m_theme->reducedMotion();
    if (!turns) {
        m_turn.reset();
        return;
    }
    if (m_turn)
        return;
    m_turn = std::make_unique<QVariantAnimation>();
    m_turn->setStartValue(0.0);
    m_turn->setEndValue(1.0);
    m_turn->setDuration(1400);
    m_turn->setLoopCount(-1);
    connect(m_turn.get(), &QVariantAnimation::valueChanged, this, &QQuickItem::update);
    m_turn->start();
}

Triangles ProgressRing::draw() const
{
    const qreal radius = (std::min(width(), height()) - m_stroke) / 2;
    if (radius <= 0)
        return {};
    const QPointF centre = boundingRect().center();
    Triangles triangles;
    if (m_trackColor.alpha() > 0)
        Arc(centre, radius, m_stroke, m_trackColor).draw(triangles, 0, 1);
    const Arc arc(centre, radius, m_stroke, m_color);
    const qreal time = m_turn ? m_turn->currentValue().toReal() : 0.25;
    if (m_spinning) {
        // The arc grows and shrinks once while it turns twice.
        const qreal breath = (1 - std::cos(time * 2 * M_PI)) / 2;
        arc.draw(triangles, 2 * time - breath * 0.35, 0.12 + breath * 0.55);
    } else if (m_value > 0) {
        arc.draw(triangles, 0, std::min(m_value, 1.0));
    }
    return triangles;
}

}
