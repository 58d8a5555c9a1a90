#pragma once

#include <QQuickItem>
#include <QtQml/qqmlregistration.h>

namespace palindorvex {

/// The keyboard's way through the rows of a ListView: Up and Down lead from one to the next, Tab
/// through all that is in them, in their order and not in that in which they were made.
class RowScope : public QQuickItem {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int index READ index WRITE setIndex NOTIFY indexChanged REQUIRED)

public:
    RowScope();

    int index() const { return m_index; }
    void setIndex(int index);

    /// Gives the keyboard to the first thing in it that takes keys.
    Q_INVOKABLE void enter();

Q_SIGNALS:
    void indexChanged();

protected:
    void keyPressEvent(QKeyEvent* event) override;
    void itemChange(ItemChange change, const ItemChangeData& data) override;

private:
    void takeOrder();
    RowScope* sibling(int index) const;

    int m_index = -1;
};

}
