#pragma once

#include "core/design/shape_item.h"

#include <QColor>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::rooms {

/// The ground of a bubble, with its thin line. On the reading start, where messages of one minute
/// join, its corners are tight.
class BubbleGround : public ShapeItem {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QColor color MEMBER m_color NOTIFY changed)
    Q_PROPERTY(QColor line MEMBER m_line NOTIFY changed)
    Q_PROPERTY(bool isTopTight MEMBER m_isTopTight NOTIFY changed)
    Q_PROPERTY(bool isBottomTight MEMBER m_isBottomTight NOTIFY changed)
    /// Only the upper part of a bubble: what stands at its top.
    Q_PROPERTY(bool isHead MEMBER m_isHead NOTIFY changed)
    /// Whether the reading start is on the right.
    Q_PROPERTY(bool isMirrored MEMBER m_isMirrored NOTIFY changed)

public:
    BubbleGround();

Q_SIGNALS:
    void changed();

protected:
    Triangles draw() const override;

private:
    QColor m_color;
    QColor m_line;
    bool m_isTopTight = false;
    bool m_isBottomTight = false;
    bool m_isHead = false;
    bool m_isMirrored = true;
};

}
