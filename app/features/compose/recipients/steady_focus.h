#pragma once

#include <QPointer>
#include <QQuickItem>

namespace palindorvex::compose {

/// Keeps the control that the user is at where it is, whatever grows or shrinks above it: the next
/// press must not hit its neighbour.
///
/// Put it into content that scrolls; it looks after all that its parent holds.
class SteadyFocus : public QQuickItem {
    Q_OBJECT
    QML_ELEMENT

protected:
    void itemChange(ItemChange change, const ItemChangeData& data) override;

private:
    void follow();
    void keepPlace();
    /// Where the control stands in what scrolls.
    QRectF place() const;

    QMetaObject::Connection m_focus;
    QList<QMetaObject::Connection> m_moves;
    /// What scrolls, while the user is at a control in it.
    QPointer<QQuickItem> m_page;
    QPointer<QQuickItem> m_control;
    QRectF m_place;
};

}
