#include "features/rooms/contents/waveform.h"

#include <numbers>
#include <random>

namespace palindorvex::rooms {

namespace {

constexpr int count = 42;
constexpr qreal barWidth = 2.6;
constexpr qreal gap = 2;
constexpr int faintAlpha = 55;

}

QList<qreal> waveformOf(qint64 messageId)
{
    std::mt19937_64 random { quint64(messageId) };
    QList<qreal> bars;
    for (int i = 0; i < count; ++i) {
        const qreal middle = std::sin(qreal(i) / (count - 1) * std::numbers::pi) * 0.55 + 0.45;
        const qreal share = qreal(random() >> 11) / qreal(1ULL << 53);
        bars.append(std::clamp(share * 0.78 * middle + 0.22, 0.12, 1.0));
    }
    return bars;
}

Waveform::Waveform() { connect(this, &Waveform::changed, this, &QQuickItem::update); }

void Waveform::setMessageId(qint64 messageId)
{
    if (std::exchange(m_messageId, messageId) == messageId && !m_bars.isEmpty())
        return;
    m_bars = waveformOf(messageId);
    Q_EMIT changed();
}

Triangles Waveform::draw() const
{
    auto faint = m_color;
    faint.setAlpha(faintAlpha);
    const qreal scale = width() / (count * (barWidth + gap) - gap);
    Triangles triangles;
    for (int i = 0; i < m_bars.size(); ++i) {
        const qreal high = std::max<qreal>(2, m_bars[i] * height());
        const QPointF place(
            width() - (i * (barWidth + gap) + barWidth) * scale, (height() - high) / 2);
        const auto color = qreal(i) / count <= m_progress ? m_color : faint;
        const auto first = triangles.size();
        RoundedShape({ barWidth * scale, high }, barWidth * scale / 2)
            .fill(triangles, [&](QPointF) { return color; });
        for (auto corner = triangles.begin() + qsizetype(first); corner != triangles.end();
            ++corner)
            corner->set(corner->x + float(place.x()), corner->y + float(place.y()), corner->r,
                corner->g, corner->b, corner->a);
    }
    return triangles;
}

}
