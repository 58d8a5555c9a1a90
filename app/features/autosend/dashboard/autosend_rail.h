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
    /// How much of the line is lit, from its top on: 0 to 1.
    Q_PROPERTY(qreal fill MEMBER m_fill NOTIFY changed)
    /// Where the drawn post is on its way down, from 0 to 1; below 0 while it is elsewhere.
    Q_PROPERTY(qreal post MEMBER m_post NOTIFY changed)
    /// Whether the post has reached the destination of this branch.
    Q_PROPERTY(bool isDone MEMBER m_isDone NOTIFY changed)
    Q_PROPERTY(QColor track MEMBER m_track NOTIFY changed)
    Q_PROPERTY(QColor color MEMBER m_color NOTIFY changed)
    /// The colour of the ring around the post.
    Q_PROPERTY(QColor ground MEMBER m_ground NOTIFY changed)

public:
    /// The line goes straight on, it also branches off to a destination, or it ends at the last
    /// one.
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

/// The places of the line, the branch and the post on a piece of this size. The line runs down at a
/// fixed distance from the reading start.
class RailShape {
public:
    RailShape(AutosendRail::Kind kind, QSizeF size, bool isMirrored);

    qreal x() const;
    /// The lower end of the line.
    qreal bottom() const;
    /// The points of the branch, from the line to the destination.
    QList<QPointF> branch() const;
    /// Where the drawn post is after this share of its way, from 0 to 1. It ends at the last
    /// destination, and passes the others.
    QPointF postAt(qreal progress) const;

private:
    /// The point at this distance from the reading start.
    QPointF at(qreal distance, qreal y) const;

    const AutosendRail::Kind m_kind;
    const QSizeF m_size;
    const bool m_isMirrored;
};

}
