/*
 * Finds where arrows and Tab lead among similar items, by where these lie and not by when they
 * were made. For an arrow, nextInRows() tries ever larger rows around the control, and takes the
 * nearest sibling of the same type that holds a control. For Tab, orderRows() restacks the rows of
 * lists, because the focus chain follows the order of child items, and firstAnswer() prefers the
 * checked answer to the first one in that chain.
 */
#include "core/access/rows.h"

#include "core/access/accessible.h"

#include <QAccessible>

#include <algorithm>
#include <optional>

namespace palindorvex {

namespace {

/// How far `to` lies from `from` in the direction of the arrow; nothing when it doesn't lie there.
std::optional<qreal> distance(const QRectF& from, const QRectF& to, int arrow)
{
    const bool isVertical = arrow == Qt::Key_Up || arrow == Qt::Key_Down;
    // The two must overlap across the arrow's direction; touching edges don't count. For Down,
    // items spanning x 0 to 100 and 100 to 200 are not in line.
    const bool isInLine = isVertical ? from.left() < to.right() && to.left() < from.right()
                                     : from.top() < to.bottom() && to.top() < from.bottom();
    const QPointF way = to.center() - from.center();
    const qreal forward = isVertical ? way.y() : way.x();
    // With centres at y 20 and 60, Down gives 40, while Up gives -40 and so nothing.
    const qreal ahead = arrow == Qt::Key_Up || arrow == Qt::Key_Left ? -forward : forward;
    return isInLine && ahead > 0 ? std::optional(ahead) : std::nullopt;
}

bool isOfOneKind(const QQuickItem& row, const QQuickItem& other)
{
    return qstrcmp(row.metaObject()->className(), other.metaObject()->className()) == 0;
}

bool isListContent(const QQuickItem& item)
{
    return item.parentItem() && item.parentItem()->inherits("QQuickItemView");
}

/// Whether the item stands above or below all rows of its list.
bool isHeaderOrFooter(const QQuickItem& item)
{
    const auto* list = item.parentItem()->parentItem();
    return list
        && (list->property("headerItem").value<QQuickItem*>() == &item
            || list->property("footerItem").value<QQuickItem*>() == &item);
}

// The place is relative to the parent, so only places of siblings can be compared.
QRectF placeOf(const QQuickItem& item) { return { item.position(), item.size() }; }

QQuickItem* firstControl(QQuickItem& row)
{
    if (isReachable(row))
        return &row;
    // The focus chain runs on past the row's end, so a next item outside the row means that the
    // row holds no control.
    auto* next = row.nextItemInFocusChain();
    return row.isAncestorOf(next) ? next : nullptr;
}

/// Whether the item is the chosen one of several answers that exclude each other.
bool isChosen(const QQuickItem& answer)
{
    // Buttons that exclude each other say so themselves; for other items, the accessible role and
    // state decide.
    return answer.property("autoExclusive").toBool()
        ? answer.property("checked").toBool()
        : accessible(answer, "role").toInt() == QAccessible::RadioButton
            && accessible(answer, "checked").toBool();
}

const QQuickItem* rowOfList(const QQuickItem& control)
{
    const auto* row = &control;
    // Outside a list the climb ends at the topmost item, which has no parent and is passed over by
    // nextInRows().
    while (row && row->parentItem() && !isListContent(*row->parentItem()))
        row = row->parentItem();
    return row;
}

void orderByPlace(const QQuickItem& list)
{
    const bool isMirrored
        = list.property("effectiveLayoutDirection").toInt() == int(Qt::RightToLeft);
    auto rows = list.property("contentItem").value<QQuickItem*>()->childItems();
    // Negating x turns the order within a line around: tiles at x 0 and 100 get the keys 0 and
    // -100, so the right one comes first.
    std::ranges::stable_sort(rows, {}, [isMirrored](const QQuickItem* row) {
        return std::pair(row->y(), isMirrored ? -row->x() : row->x());
    });
    // Going upwards, each row is put after one that already has its final place.
    for (qsizetype i = 1; i < rows.size(); ++i)
        rows[i]->stackAfter(rows[i - 1]);
}

/// The rows of the same type that lie in the direction of the arrow, the nearest first.
QList<QQuickItem*> rowsAhead(const QQuickItem& row, int arrow)
{
    const auto away
        = [&](const QQuickItem* other) { return distance(placeOf(row), placeOf(*other), arrow); };
    auto rows = row.parentItem()->childItems();
    // The row itself drops out too, as its distance to itself is 0.
    rows.removeIf([&](const QQuickItem* other) {
        return !other->isVisible() || !isOfOneKind(row, *other) || !away(other)
            || isHeaderOrFooter(*other);
    });
    std::ranges::stable_sort(rows, {}, away);
    return rows;
}

}

QQuickItem* firstAnswer(const QQuickItem& room)
{
    auto* first = const_cast<QQuickItem&>(room).nextItemInFocusChain();
    if (!room.isAncestorOf(first))
        return nullptr;
    // Only siblings of the first control are searched, so an answer chosen in a later group
    // doesn't draw Tab past the first one.
    const auto answers = first->parentItem()->childItems();
    const auto chosen = std::ranges::find_if(answers, [&](const QQuickItem* answer) {
        return isOfOneKind(*first, *answer) && isReachable(*answer) && isChosen(*answer);
    });
    return chosen == answers.end() ? first : *chosen;
}

void orderRows(QQuickItem& room)
{
    if (!room.isVisible())
        return;
    if (room.inherits("QQuickItemView"))
        orderByPlace(room);
    for (auto* child : room.childItems())
        orderRows(*child);
}

QQuickItem* nextInRows(const QQuickItem& control, int arrow)
{
    // The row may be the control itself, the item around it, or a whole row of a list.
    const std::initializer_list<const QQuickItem*> rows { &control, control.parentItem(),
        rowOfList(control) };
    for (const auto* row : rows) {
        if (!row || !row->parentItem())
            continue;
        // A row without a control is passed over for the next one. In a list whose rows hold two
        // like buttons side by side, Right finds the other button at once, while Down finds none
        // until the whole row is tried.
        for (auto* ahead : rowsAhead(*row, arrow)) {
            if (auto* next = firstControl(*ahead))
                return next;
        }
    }
    return nullptr;
}

}
