#include "core/access/popups.h"

#include <QQuickWindow>

#include <algorithm>

namespace palindorvex {

namespace {

QObject* popupBehind(const QQuickItem* item)
{
    auto* owner = item->parent();
    return owner && owner->inherits("QQuickPopup") ? owner : nullptr;
}

bool isOpen(const QQuickItem* item)
{
    const auto* popup = popupBehind(item);
    return popup && popup->property("visible").toBool() && !popup->inherits("QQuickToolTip");
}

}

QObject* topPopup(const QQuickWindow& window)
{
    const auto layers = window.contentItem()->childItems();
    const auto overlay = std::ranges::find_if(
        layers, [](const QQuickItem* layer) { return layer->inherits("QQuickOverlay"); });
    if (overlay == layers.end())
        return nullptr;
    auto open = (*overlay)->childItems();
    open.removeIf([](const QQuickItem* item) { return !isOpen(item); });
    std::ranges::stable_sort(open, {}, &QQuickItem::z);
    return open.isEmpty() ? nullptr : popupBehind(open.last());
}

QObject* popupOf(const QQuickItem& item)
{
    for (const auto* ancestor = &item; ancestor; ancestor = ancestor->parentItem()) {
        if (auto* popup = popupBehind(ancestor))
            return popup;
    }
    return nullptr;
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
