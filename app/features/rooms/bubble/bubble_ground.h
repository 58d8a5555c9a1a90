#pragma once

#include "core/design/shape_item.h"

#include <QColor>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::rooms {

/// The background of a bubble with its thin outline. At the reading start, its corners are tight
/// where a group of messages of one minute begins and ends.
class BubbleGround : public ShapeItem {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QColor color MEMBER m_color NOTIFY changed)
    Q_PROPERTY(QColor line MEMBER m_line NOTIFY changed)
    Q_PROPERTY(bool isTopTight MEMBER m_isTopTight NOTIFY changed)
    Q_PROPERTY(bool isBottomTight MEMBER m_isBottomTight NOTIFY changed)
    /// Whether only the top of a bubble is drawn, as the background of what stands there.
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
