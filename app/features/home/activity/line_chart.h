#pragma once

#include "core/design/shape_item.h"

#include <QColor>
#include <QVariantAnimation>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::home {

/// A chart with one line over evenly spaced points, the oldest at the left. The pointer or the
/// arrow keys mark a point.
class LineChart : public ShapeItem {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QList<qreal> values MEMBER m_values WRITE setValues NOTIFY changed)
    Q_PROPERTY(QColor color MEMBER m_color NOTIFY changed)
    Q_PROPERTY(QColor gridColor MEMBER m_gridColor NOTIFY changed)
    /// How long the line takes to move to new values, in milliseconds.
    Q_PROPERTY(int duration MEMBER m_duration NOTIFY changed)
    Q_PROPERTY(bool hasMark READ hasMark NOTIFY marked)
    Q_PROPERTY(QPointF mark READ mark NOTIFY marked)
    Q_PROPERTY(int markedValue READ markedValue NOTIFY marked)

public:
    LineChart();

    void setValues(const QList<qreal>& values);
    bool hasMark() const { return m_marked >= 0 && m_marked < m_values.size(); }
    QPointF mark() const;
    int markedValue() const;

Q_SIGNALS:
    void changed();
    void marked();

protected:
    void hoverEnterEvent(QHoverEvent* event) override { markAt(event->position().x()); }
    void hoverMoveEvent(QHoverEvent* event) override { markAt(event->position().x()); }
    void hoverLeaveEvent(QHoverEvent*) override { markPoint(-1); }
    void mousePressEvent(QMouseEvent* event) override { markAt(event->position().x()); }
    void keyPressEvent(QKeyEvent* event) override;
    void focusOutEvent(QFocusEvent*) override { markPoint(-1); }
    void geometryChange(const QRectF& now, const QRectF& before) override;
    Triangles draw() const override;

private:
    using Heights = QList<qreal>;

    void markAt(qreal x);
    void markPoint(qsizetype place);
    QPointF pointAt(const Heights& heights, qsizetype place) const;
    Heights shownHeights() const;

    QList<qreal> m_values;
    QColor m_color;
    QColor m_gridColor;
    int m_duration = 0;
    qsizetype m_marked = -1;
    /// The line's heights when its values last changed, as shares of the chart's height. The line
    /// moves from there to its new heights.
    Heights m_before;
    QVariantAnimation m_change;
};

}
