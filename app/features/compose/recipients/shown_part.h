#pragma once

#include <QQuickItem>

namespace palindorvex::compose {

/// Tells which part of itself lies within the window, whatever scrolls it there: for content that
/// is too long to be built as a whole.
class ShownPart : public QQuickItem {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(qreal from MEMBER m_from NOTIFY moved)
    Q_PROPERTY(qreal to MEMBER m_to NOTIFY moved)

Q_SIGNALS:
    void moved();

protected:
    void itemChange(ItemChange change, const ItemChangeData& data) override;

private:
    void follow();

    QMetaObject::Connection m_frames;
    qreal m_from = 0;
    /// Before the first frame is drawn, this is as much as a window holds.
    qreal m_to = 1000;
};

}
