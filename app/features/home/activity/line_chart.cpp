#include "features/home/activity/line_chart.h"

#include <algorithm>
#include <cmath>

namespace palindorvex::home {

namespace {

constexpr qreal lineWidth = 2.5;
constexpr int areaAlpha = 70;
constexpr qreal dash = 4;

/// The heights of the points as shares of the chart's height. Some room stays free above the
/// highest one.
QList<qreal> heightsOf(const QList<qreal>& values)
{
    const qreal most = values.isEmpty() ? 0 : std::ranges::max(values);
    QList<qreal> heights;
    for (const auto value : values)
        heights.append(most > 0 ? value / (1.25 * most) : 0);
    return heights;
}

/// The height of the line at this share of its width, also between two of its points.
qreal heightAt(const QList<qreal>& heights, qreal share)
{
    if (heights.isEmpty())
        return 0;
    const qreal place = share * qreal(heights.size() - 1);
    const auto before = qsizetype(place);
    const auto after = std::min(before + 1, heights.size() - 1);
    return heights[before] + (heights[after] - heights[before]) * (place - qreal(before));
}

void addQuad(Triangles& triangles, const QPointF (&corners)[4], const QColor& color,
    const qreal (&opacities)[4])
{
    for (const int corner : { 0, 1, 2, 0, 2, 3 })
        addCorner(triangles, corners[corner], color, opacities[corner]);
}

void addGrid(Triangles& triangles, QSizeF size, const QColor& color)
{
    for (int line = 0; line <= 3; ++line) {
        const qreal y = std::min(std::round(size.height() * line / 3), size.height() - 1);
        for (qreal x = 0; x < size.width(); x += 2 * dash) {
            const qreal end = std::min(x + dash, size.width());
            addQuad(triangles, { { x, y }, { end, y }, { end, y + 1 }, { x, y + 1 } }, color,
                { 1, 1, 1, 1 });
        }
    }
}

void addArea(Triangles& triangles, const QList<QPointF>& line, qreal bottom, const QColor& color)
{
    const auto opacity = [&](QPointF point) { return (1 - point.y() / bottom) * areaAlpha / 255; };
    for (qsizetype place = 1; place < line.size(); ++place) {
        const auto from = line[place - 1];
        const auto to = line[place];
        addQuad(triangles, { from, to, { to.x(), bottom }, { from.x(), bottom } }, color,
            { opacity(from), opacity(to), 0, 0 });
    }
}

}

LineChart::LineChart()
{
    // QML can't set activeFocusOnTab here: in a module other than ShapeItem's, it knows only the
    // properties that items had in their first version.
    setActiveFocusOnTab(true);
    setAcceptHoverEvents(true);
    setAcceptedMouseButtons(Qt::LeftButton);
    connect(this, &LineChart::changed, this, &QQuickItem::update);
    connect(&m_change, &QVariantAnimation::valueChanged, this, [this] {
        update();
        Q_EMIT marked();
    });
    m_change.setStartValue(0.0);
    m_change.setEndValue(1.0);
    QEasingCurve easing(QEasingCurve::BezierSpline);
    easing.addCubicBezierSegment({ 0.22, 1 }, { 0.36, 1 }, { 1, 1 });
    m_change.setEasingCurve(easing);
}

void LineChart::setValues(const QList<qreal>& values)
{
    if (values == m_values)
        return;
    m_before = shownHeights();
    m_values = values;
    m_marked = -1;
    m_change.stop();
    m_change.setDuration(m_before.isEmpty() ? 0 : m_duration);
    m_change.start();
    Q_EMIT marked();
    Q_EMIT changed();
}

LineChart::Heights LineChart::shownHeights() const
{
    auto heights = heightsOf(m_values);
    const qreal progress
        = m_change.state() == QAbstractAnimation::Running ? m_change.currentValue().toReal() : 1;
    for (qsizetype place = 0; place < heights.size() && progress < 1; ++place) {
        const auto before
            = heightAt(m_before, qreal(place) / std::max<qreal>(qreal(heights.size() - 1), 1));
        heights[place] = before + (heights[place] - before) * progress;
    }
    return heights;
}

QPointF LineChart::pointAt(const Heights& heights, qsizetype place) const
{
    const auto steps = std::max<qsizetype>(heights.size() - 1, 1);
    return { width() * qreal(place) / qreal(steps), height() * (1 - heights[place]) };
}

QPointF LineChart::mark() const
{
    return hasMark() ? pointAt(shownHeights(), m_marked) : QPointF();
}

int LineChart::markedValue() const { return hasMark() ? int(std::lround(m_values[m_marked])) : 0; }

void LineChart::markAt(qreal x)
{
    const auto steps = std::max<qsizetype>(m_values.size() - 1, 1);
    markPoint(qsizetype(std::lround(x / std::max(width(), 1.0) * qreal(steps))));
}

void LineChart::markPoint(qsizetype place)
{
    const auto last = m_values.size() - 1;
    m_marked = place < 0 ? -1 : std::min(place, last);
    Q_EMIT marked();
}

void LineChart::keyPressEvent(QKeyEvent* event)
{
    const bool isRight = event->key() == Qt::Key_Right;
    event->setAccepted(isRight || event->key() == Qt::Key_Left);
    if (!event->isAccepted())
        return;
    // The first press marks the last day, which is today.
    const auto from = hasMark() ? m_marked : m_values.size() - (isRight ? 2 : 0);
    markPoint(std::max<qsizetype>(from + (isRight ? 1 : -1), 0));
}

void LineChart::geometryChange(const QRectF& now, const QRectF& before)
{
    QQuickItem::geometryChange(now, before);
    Q_EMIT marked();
}

Triangles LineChart::draw() const
{
    const auto heights = shownHeights();
    QList<QPointF> line;
    for (qsizetype place = 0; place < heights.size(); ++place)
        line.append(pointAt(heights, place));
    Triangles triangles;
    addGrid(triangles, size(), m_gridColor);
    addArea(triangles, line, height(), m_color);
    addLine(triangles, line, lineWidth, m_color, m_color);
    return triangles;
}

}
