#pragma once

#include <QQuickItem>

namespace palindorvex {

/// The value that QML gave to an attached `Accessible` property of the item, such as "checked";
/// invalid when it gave none.
inline QVariant accessible(const QQuickItem& item, const char* property)
{
    for (const auto* part : item.children()) {
        if (part->inherits("QQuickAccessibleAttached"))
            return part->property(property);
    }
    return {};
}

/// Whether Tab can lead to the item now.
inline bool isReachable(const QQuickItem& item)
{
    return item.activeFocusOnTab() && item.isVisible() && item.isEnabled();
}

/// Whether the item is a text that somebody can write into.
inline bool isText(const QQuickItem* item)
{
    return item && item->flags().testFlag(QQuickItem::ItemAcceptsInputMethod);
}

}
