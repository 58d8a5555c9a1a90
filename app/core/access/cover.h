#pragma once

#include <QPointer>
#include <QQuickItem>

namespace palindorvex {

/// Tells whether a modal popup lies over an item, or whether a popup was opened from it, such as
/// the menu of a button.
///
///     Cover { id: cover; item: button }
class Cover : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem* item MEMBER m_item WRITE setItem)
    Q_PROPERTY(bool isThere READ isThere NOTIFY changed)

public:
    using QObject::QObject;

    void setItem(QQuickItem* item);
    bool isThere() const { return m_isThere; }

Q_SIGNALS:
    void changed();

private:
    void look();

    QPointer<QQuickItem> m_item;
    QMetaObject::Connection m_openings;
    bool m_isThere = false;
};

}
