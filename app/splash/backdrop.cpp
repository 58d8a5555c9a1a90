/*
 * Paints the still layers behind the splash scene, a disc of light and a grid of dots, in the
 * colours of the Palette for the given brightness, and works out how far a disc has drifted at a
 * given time.
 */
#include "splash/backdrop.h"

#include "splash/curves.h"
#include "splash/palette.h"

#include <QPainter>

#include <cmath>

namespace palindorvex::splash {

Glow::Glow()
{
    // A light without edges needs few pixels.
    setTextureSize({ 150, 150 });
}

void Glow::paint(QPainter* painter)
{
    const auto& palette = Palette::of(m_isDark);
    const auto color = m_isFirst ? palette.firstGlow : palette.secondGlow;
    auto edge = color;
    edge.setAlpha(0);
    const QPointF centre(width() / 2, height() / 2);
    QRadialGradient light(centre, width() / 2);
    light.setColorAt(0.35, color);
    light.setColorAt(1, edge);
    painter->setPen(Qt::NoPen);
    painter->setBrush(light);
    painter->drawEllipse(centre, width() / 2, height() / 2);
}

qreal Glow::drift(qreal time, qreal phase) const
{
    // The drift repeats every 28 seconds, 14 forth and 14 back: a sum of 21 gives 1.5, which is
    // mirrored to 0.5.
    return easeInOut(mirrored(std::fmod(time + phase, 28) / 14));
}

void DotGrid::paint(QPainter* painter)
{
    const auto color = Palette::of(m_isDark).gridDots;
    painter->setRenderHint(QPainter::Antialiasing);
    painter->setPen(Qt::NoPen);
    for (qreal x = 12; x < width(); x += 24) {
        for (qreal y = 12; y < height(); y += 24) {
            const qreal nx = (x - width() / 2) / (0.7 * width());
            const qreal ny = (y - 0.45 * height()) / (0.75 * height());
            // Dots are at full strength up to a distance of 0.1 and gone from 0.7 on; 0.4 gives 1
            // - 0.3 / 0.6 = 0.5.
            const qreal strength = std::clamp(1 - (std::hypot(nx, ny) - 0.1) / 0.6, 0.0, 1.0);
            if (strength <= 0)
                continue;
            auto dot = color;
            dot.setAlphaF(float(color.alphaF() * strength));
            painter->setBrush(dot);
            painter->drawEllipse(QPointF(x, y), 1.2, 1.2);
        }
    }
}

}
