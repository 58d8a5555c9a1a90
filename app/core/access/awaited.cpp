#include "core/access/awaited.h"

#include "core/access/step_keyboard.h"
#include "core/design/skeleton.h"

#include <QQuickWindow>

#include <algorithm>

namespace palindorvex {

namespace {

bool isLoading(const QQuickItem& item)
{
    constexpr int loading = 2;
    return item.inherits("QQuickLoader") && item.property("status").toInt() == loading;
}

/// Something else stands for it, or for a part of it, or its step is about to take the keyboard.
bool isUnfinished(const QQuickItem& item)
{
    const auto* step = qobject_cast<const StepKeyboard*>(&item);
    return isLoading(item) || (item.isVisible() && qobject_cast<const Skeleton*>(&item))
        || (step && step->keepsKeysWaiting())
        || std::ranges::any_of(
            item.childItems(), [](const auto* child) { return isUnfinished(*child); });
}

bool saysSomething(const QQuickItem& item)
{
    if (!item.isVisible() || qobject_cast<const Skeleton*>(&item)
        || item.inherits("QQuickAbstractButton"))
        return false;
    return (item.inherits("QQuickText") && !item.property("text").toString().isEmpty())
        || std::ranges::any_of(
            item.childItems(), [](const auto* child) { return saysSomething(*child); });
}

bool hasControls(QQuickItem& page) { return page.isAncestorOf(page.nextItemInFocusChain()); }

/// What others hold, such as a small field, comes at once, or has gone.
bool holdsPage(const QQuickItem& item)
{
    return item.inherits("QQuickLoader") && item.property("asynchronous").toBool();
}

bool isEmpty(const QQuickItem& item)
{
    return holdsPage(item) && !item.property("item").value<QObject*>();
}

QQuickItem* outermostLoading(QQuickItem* item)
{
    QQuickItem* loading = nullptr;
    for (; item; item = item->parentItem())
        loading = isLoading(*item) ? item : loading;
    return loading;
}

}

QQuickItem* awaited(const QQuickWindow& window, bool isAllNeeded)
{
    auto* focused = window.activeFocusItem();
    if (!focused)
        return nullptr;
    if (auto* step = StepKeyboard::around(focused); step && step->keepsKeysWaiting())
        return step;
    if (auto* loading = outermostLoading(focused))
        return loading;
    if (isAllNeeded && isButtonAtWork(window))
        return focused;
    const bool isEnough = !isAllNeeded && hasControls(*focused) && saysSomething(*focused);
    return !isEnough && (isEmpty(*focused) || isUnfinished(*focused)) ? focused : nullptr;
}

bool isButtonAtWork(const QQuickWindow& window)
{
    const auto* focused = window.activeFocusItem();
    const auto* pressed = focused ? focused->scopedFocusItem() : nullptr;
    return pressed && pressed->property("busy").toBool();
}

QQuickItem* pageAround(QQuickItem& item)
{
    return holdsPage(item) || !item.parentItem() ? &item : pageAround(*item.parentItem());
}

}
