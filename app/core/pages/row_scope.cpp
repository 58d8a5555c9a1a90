#include "core/pages/row_scope.h"

namespace palindorvex {

RowScope::RowScope() { setFlag(ItemIsFocusScope); }

void RowScope::setIndex(int index)
{
    if (std::exchange(m_index, index) == index)
        return;
    takeOrder();
    Q_EMIT indexChanged();
}

void RowScope::itemChange(ItemChange change, const ItemChangeData& data)
{
    QQuickItem::itemChange(change, data);
    if (change == ItemParentHasChanged && data.item)
        takeOrder();
}

RowScope* RowScope::sibling(int index) const
{
    const auto siblings = parentItem() ? parentItem()->childItems() : QList<QQuickItem*>();
    for (auto* item : siblings) {
        auto* row = qobject_cast<RowScope*>(item);
        if (row && row != this && row->isVisible() && row->m_index == index)
            return row;
    }
    return nullptr;
}

void RowScope::takeOrder()
{
    if (auto* before = sibling(m_index - 1))
        stackAfter(before);
    else if (auto* after = sibling(m_index + 1))
        stackBefore(after);
}

void RowScope::enter()
{
    auto* first = nextItemInFocusChain();
    if (first && isAncestorOf(first))
        first->forceActiveFocus(Qt::TabFocusReason);
}

void RowScope::keyPressEvent(QKeyEvent* event)
{
    const int step = event->key() == Qt::Key_Down ? 1 : event->key() == Qt::Key_Up ? -1 : 0;
    auto* list = parentItem() ? parentItem()->parentItem() : nullptr;
    event->ignore();
    if (!list || !step)
        return;
    constexpr int contain = 4;
    // The list makes the row when that is to be seen.
    QMetaObject::invokeMethod(
        list, "positionViewAtIndex", Q_ARG(int, m_index + step), Q_ARG(int, contain));
    if (auto* next = sibling(m_index + step)) {
        next->enter();
        event->accept();
    }
}

}
