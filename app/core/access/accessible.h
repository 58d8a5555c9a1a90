#pragma once

#include <QQuickItem>

namespace palindorvex {

/// What QML tells a screen reader of the item, such as `Accessible.checked`.
inline QVariant accessible(const QQuickItem& item, const char* property)
{
    for (const auto* part : item.children()) {
        if (part->inherits("QQuickAccessibleAttached"))
            return part->property(property);
    }
    return {};
}

/// Whether somebody can write into it.
inline bool isText(const QQuickItem* item)
{
    return item && item->flags().testFlag(QQuickItem::ItemAcceptsInputMethod);
}

}
