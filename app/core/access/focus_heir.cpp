#include "core/access/focus_heir.h"

#include "core/access/accessible.h"
#include "core/access/popups.h"

#include <QGuiApplication>
#include <QQmlEngine>
#include <QQuickWindow>

#include <algorithm>

namespace palindorvex {

namespace {

QPointF middleOf(const QQuickItem& item) { return item.mapToScene(item.boundingRect().center()); }

void collect(QQuickItem& item, const QByteArray& type, QList<QQuickItem*>& found)
{
    if (isReachable(item) && item.metaObject()->className() == type)
        found.append(&item);
    for (auto* child : item.childItems())
        collect(*child, type, found);
}

}

FocusHeir::FocusHeir(QObject* parent)
    : QObject(parent)
{
    connect(qGuiApp, &QGuiApplication::focusObjectChanged, this, &FocusHeir::follow);
}

void FocusHeir::follow(QObject* focused)
{
    auto* control = qobject_cast<QQuickItem*>(focused);
    if (!control || !control->window())
        return;
    disconnect(m_painting);
    auto& last = m_last[popupOf(*control)];
    if (control->activeFocusOnTab()) {
        last = { .place = middleOf(*control), .text = isText(control) ? control : last.text.get() };
        for (auto* item = control; item; item = item->parentItem())
            last.chain.append({ item, item->metaObject()->className(), qmlContext(item) });
        return;
    }
    // No control has the keyboard, so the last one may be disappearing. Its neighbours have their
    // new places once they are painted. After a dialog of the system, Qt paints only when it is
    // asked to.
    m_painting = connect(
        control->window(), &QQuickWindow::afterAnimating, control, [this, &last] { handOn(last); });
    control->window()->update();
}

void FocusHeir::handOn(const Last& last)
{
    const auto rest = std::ranges::find_if(
        last.chain, [](const Known& known) { return known.item && known.item->window(); });
    // The last control is only disabled, as the "remove" button of a row is until the service has
    // answered: wait for what becomes of it.
    if (rest == last.chain.begin() && rest != last.chain.end() && !rest->item->isEnabled())
        return;
    disconnect(m_painting);
    if (rest == last.chain.begin() || rest == last.chain.end())
        return;
    auto& place = *rest->item;
    const auto* focused = place.window()->activeFocusItem();
    // Another control may have taken the keyboard meanwhile, or the page may have been left.
    if (!focused || focused->activeFocusOnTab() || !place.isVisible()
        || (focused != &place && !focused->isAncestorOf(&place)))
        return;

    const auto& row = *std::prev(rest);
    QList<QQuickItem*> heirs;
    for (auto* other : place.childItems()) {
        if (other->metaObject()->className() == row.type && qmlContext(other) != row.context)
            collect(*other, last.chain.first().type, heirs);
    }
    const auto distance = [&last](const QQuickItem* heir) {
        return (middleOf(*heir) - last.place).manhattanLength();
    };
    const auto nearest = std::ranges::min_element(heirs, {}, distance);
    const bool hasText = last.text && isReachable(*last.text);
    auto* heir = nearest != heirs.end() ? *nearest : hasText ? last.text.get() : &place;
    heir->forceActiveFocus(Qt::OtherFocusReason);
}

}
