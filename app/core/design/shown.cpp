#include "core/design/shown.h"

#include <QQuickItem>

namespace palindorvex {

namespace {

/// The outermost item by which this one is disabled.
QQuickItem& disablerOf(QQuickItem& item)
{
    auto* disabler = &item;
    for (auto* around = item.parentItem(); around && !around->isEnabled();
        around = around->parentItem())
        disabler = around;
    return *disabler;
}

bool keepsItsLook(const QQuickItem& item)
{
    const auto* shown = qobject_cast<Shown*>(qmlAttachedPropertiesObject<Shown>(&item, false));
    return shown && shown->keepsLook();
}

}

Shown::Shown(QQuickItem* item)
    : QObject(item)
    , m_item(item)
{
    if (!item)
        return;
    connect(item, &QQuickItem::enabledChanged, this, &Shown::follow);
    follow();
}

Shown* Shown::qmlAttachedProperties(QObject* item)
{
    return new Shown(qobject_cast<QQuickItem*>(item));
}

void Shown::follow()
{
    if (!m_item->isEnabled()) {
        auto& disabler = disablerOf(*m_item);
        if (keepsItsLook(disabler)) {
            // Items that were disabled meanwhile look so once the disabler is enabled again.
            connect(&disabler, &QQuickItem::enabledChanged, this, &Shown::follow,
                Qt::ConnectionType(Qt::UniqueConnection | Qt::SingleShotConnection));
            return;
        }
    }
    if (m_isEnabled == m_item->isEnabled())
        return;
    m_isEnabled = m_item->isEnabled();
    Q_EMIT enabledChanged();
}

}
