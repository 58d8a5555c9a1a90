/*
 * Questions about Qt Quick popups are answered here through class names and properties. An item in
 * the window's overlay leads to its popup by its QObject parent, and the open popups are listed
 * from there, sorted by height. What is uppermost, what lies behind a modal popup and what is
 * still moving are read from that list, which is built anew for each question.
 */
#include "core/access/popups.h"

#include <QQuickWindow>

#include <algorithm>

namespace palindorvex {

namespace {

// The popup owns its item as QObject parent; parentItem() would give the overlay instead.
QObject* popupBehind(const QQuickItem* item)
{
    auto* owner = item->parent();
    return owner && owner->inherits("QQuickPopup") ? owner : nullptr;
}

// A popup stays visible until its closing transition has ended, so one that is closing still
// counts as open.
bool isOpen(const QQuickItem* item)
{
    const auto* popup = popupBehind(item);
    return popup && popup->property("visible").toBool() && !popup->inherits("QQuickToolTip");
}

/// All open popups, from the lowest to the uppermost.
QList<QObject*> openPopups(const QQuickWindow& window)
{
    const auto* overlay = overlayOf(window);
    if (!overlay)
        return {};
    auto open = overlay->childItems();
    open.removeIf([](const QQuickItem* item) { return !isOpen(item); });
    // Siblings of equal z are drawn in child order, which a stable sort keeps: z values 0, 1, 0
    // give the first, the third, then the second.
    std::ranges::stable_sort(open, {}, &QQuickItem::z);
    QList<QObject*> popups;
    std::ranges::transform(open, std::back_inserter(popups), popupBehind);
    return popups;
}

}

QQuickItem* overlayOf(const QQuickWindow& window)
{
    const auto layers = window.contentItem()->childItems();
    const auto overlay = std::ranges::find_if(
        layers, [](const QQuickItem* layer) { return layer->inherits("QQuickOverlay"); });
    return overlay == layers.end() ? nullptr : *overlay;
}

QObject* topPopup(const QQuickWindow& window)
{
    const auto open = openPopups(window);
    return open.isEmpty() ? nullptr : open.last();
}

QObject* popupOf(const QQuickItem& item)
{
    for (const auto* ancestor = &item; ancestor; ancestor = ancestor->parentItem()) {
        if (auto* popup = popupBehind(ancestor))
            return popup;
    }
    return nullptr;
}

bool isBehindModal(const QQuickItem& item)
{
    const auto open = openPopups(*item.window());
    const auto own = open.indexOf(popupOf(item));
    // For an item in the page, own is -1 and the search starts at 0, with the lowest popup. For an
    // item in the lowest popup it starts at 1, so its own popup is left out. The item must be in a
    // window.
    return std::any_of(
        open.begin() + (own + 1), open.end(), [](const auto* popup) { return isModal(*popup); });
}

bool isAnyMoving(const QQuickWindow& window)
{
    // During a transition a popup is visible but not opened.
    return std::ranges::any_of(openPopups(window), [](const QObject* popup) {
        return popup->property("focus").toBool() && !popup->property("opened").toBool();
    });
}

bool hasKeyboard(const QObject& popup) { return popup.property("activeFocus").toBool(); }

bool isModal(const QObject& popup) { return popup.property("modal").toBool(); }

bool closesByEscape(const QObject& popup)
{
    constexpr int closeOnEscape = 0x10;
    return popup.property("closePolicy").toInt() & closeOnEscape;
}

void closePopup(QObject& popup)
{
    QMetaObject::invokeMethod(&popup, popup.inherits("QQuickDialog") ? "reject" : "close");
}

void enterPopup(QObject& popup)
{
    QMetaObject::invokeMethod(
        &popup, "forceActiveFocus", Q_ARG(Qt::FocusReason, Qt::TabFocusReason));
}

}
