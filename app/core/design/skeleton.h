#pragma once

#include "core/design/shape_item.h"

#include <QQuickItem>
#include <QVariantAnimation>
#include <QtQml/qqmlregistration.h>

namespace palindorvex {

/// What a page shows while it loads: a tree of SkeletonBoxes with one band of light across them
/// all.
///
///     Skeleton {
///         width: parent.width
///         Column { … SkeletonBox { width: 120; height: 16 } … }
///     }
class Skeleton : public QQuickItem {
    Q_OBJECT
    QML_ELEMENT

public:
    Skeleton();

    /// Where the band of light is, from 0 to 1, on its way from the start to the end of the reading
    /// direction.
    qreal clock() const { return m_clock.currentValue().toReal(); }

Q_SIGNALS:
    void ticked();

protected:
    void itemChange(ItemChange change, const ItemChangeData& data) override;

private:
    void follow();

    QVariantAnimation m_clock;
};

/// One grey shape: a line of text, a picture, a pill. Without a width of its own it is as wide as
/// its parent, unless the parent is as wide as its boxes.
class SkeletonBox : public ShapeItem {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(qreal radius MEMBER m_radius NOTIFY changed)
    Q_PROPERTY(bool circle MEMBER m_circle NOTIFY changed)

public:
    SkeletonBox();

Q_SIGNALS:
    void changed();

protected:
    void itemChange(ItemChange change, const ItemChangeData& data) override;
    Triangles draw() const override;

private:
    void joinSkeleton();

    QPointer<Skeleton> m_skeleton;
    /// Follows the width of the parent, for a box without a width of its own.
    QMetaObject::Connection m_width;
    qreal m_radius = 8;
    bool m_circle = false;
};

}
