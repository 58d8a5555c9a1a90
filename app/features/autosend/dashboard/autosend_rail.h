#pragma once

#include "core/design/shape_item.h"

#include <QColor>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::autosend {

/// A piece of the line along which posts travel from the sources down to the destinations.
class AutosendRail : public ShapeItem {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Kind kind MEMBER m_kind NOTIFY changed)
    /// How much of it is lit, from the top.
    Q_PROPERTY(qreal fill MEMBER m_fill NOTIFY changed)
    /// Where the post is on its way down, from 0 to 1; below 0 it is elsewhere.
    Q_PROPERTY(qreal post MEMBER m_post NOTIFY changed)
    /// The branch has passed the post on.
    Q_PROPERTY(bool isDone MEMBER m_isDone NOTIFY changed)
    Q_PROPERTY(QColor track MEMBER m_track NOTIFY changed)
    Q_PROPERTY(QColor color MEMBER m_color NOTIFY changed)
    /// Around the post.
    Q_PROPERTY(QColor ground MEMBER m_ground NOTIFY changed)

public:
    /// Straight on, past a destination, or to the last one.
    enum Kind { Straight, Branch, End };
    Q_ENUM(Kind)

    AutosendRail();

Q_SIGNALS:
    void changed();

protected:
    Triangles draw() const override;

private:
    Kind m_kind = Straight;
    qreal m_fill = 0;
    qreal m_post = -1;
    bool m_isDone = false;
    QColor m_track;
    QColor m_color;
    QColor m_ground;
};

/// Where on a piece of that size things are; the line runs down at a fixed distance from the
/// reading start.
class RailShape {
public:
    RailShape(AutosendRail::Kind kind, QSizeF size, bool isMirrored);

    qreal x() const;
    /// Where the line ends.
    qreal bottom() const;
    /// From the line to the destination.
    QList<QPointF> branch() const;
    /// At the last destination it turns off to it.
    QPointF postAt(qreal progress) const;

private:
    /// The point so far from the reading start.
    QPointF at(qreal distance, qreal y) const;

    const AutosendRail::Kind m_kind;
    const QSizeF m_size;
    const bool m_isMirrored;
};

}
