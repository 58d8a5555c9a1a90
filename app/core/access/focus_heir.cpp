#include "core/access/focus_heir.h"

#include "core/access/accessible.h"
#include "core/access/popups.h"

#include <QGuiApplication>
#include <QQuickWindow>
#include <QStyleHints>

#include <algorithm>

namespace palindorvex {

namespace {

bool isReachable(const QQuickItem& item)
{
    return item.activeFocusOnTab() && item.isVisible() && item.isEnabled();
}

QList<QQuickItem*> controlsIn(const QQuickItem& place)
{
    QList<QQuickItem*> controls;
    for (auto* child : place.childItems()) {
        if (isReachable(*child))
            controls.append(child);
        controls += controlsIn(*child);
    }
    return controls;
}

/// It shows something else now, which has a beginning of its own.
bool hasNewContent(const QQuickItem& place)
{
    return place.inherits("QQuickLoader") && !place.property("showsTheRest").toBool();
}

QPointF middleOf(const QQuickItem& item) { return item.mapToScene(item.boundingRect().center()); }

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
    if (control->activeFocusOnTab()) {
        auto& last = m_last[popupOf(*control)];
        last = { .kind = control->metaObject()->className(), .place = middleOf(*control) };
        for (auto* item = control; item; item = item->parentItem())
            last.control.append(item);
        return;
    }
    // The last one may be on its way out. Its neighbours have their new places when they are
    // painted.
    const auto look = [this, control] { handOn(m_last[popupOf(*control)]); };
    m_painting = connect(control->window(), &QQuickWindow::afterAnimating, control, look);
}

QQuickItem* FocusHeir::leftPlace(const Last& last)
{
    const auto place = std::ranges::find_if(
        last.control, [](const auto& item) { return item && item->window(); });
    const bool isTakenOut = place != last.control.begin() && place != last.control.end()
        && (*place)->isVisible() && (*place)->parentItem() && !hasNewContent(**place);
    return isTakenOut ? place->get() : nullptr;
}

void FocusHeir::handOn(const Last& last)
{
    // While the service is asked to take it out, it can't be pressed.
    const auto* control = last.control.isEmpty() ? nullptr : last.control.first().get();
    if (control && control->window() && !control->isEnabled())
        return;
    disconnect(m_painting);
    auto* place = leftPlace(last);
    auto* focused = place ? place->window()->activeFocusItem() : nullptr;
    // Somebody else has taken it meanwhile.
    if (!focused || focused->activeFocusOnTab()
        || (focused != place && !focused->isAncestorOf(place)))
        return;
    auto heirs = controlsIn(*place);
    // Not beyond its list or page: what closes over them gives the keyboard back by itself.
    for (; heirs.isEmpty() && !place->isFocusScope(); place = place->parentItem())
        heirs = controlsIn(*place->parentItem());
    const auto distance = [&last](const QQuickItem* item) {
        return std::pair(item->metaObject()->className() != last.kind,
            (middleOf(*item) - last.place).manhattanLength());
    };
    const auto heir = std::ranges::min_element(heirs, {}, distance);
    if (heir == heirs.end())
        return;
    // What is typed into a text is meant for it.
    if (!isText(*heir)) {
        (*heir)->installEventFilter(this);
        m_sinceHandedOn.start();
    }
    (*heir)->forceActiveFocus(Qt::OtherFocusReason);
}

bool FocusHeir::eventFilter(QObject* heir, QEvent* event)
{
    if (event->type() != QEvent::KeyPress && event->type() != QEvent::KeyRelease)
        return false;
    if (m_sinceHandedOn.hasExpired(QGuiApplication::styleHints()->mouseDoubleClickInterval())) {
        heir->removeEventFilter(this);
        return false;
    }
    const int key = static_cast<const QKeyEvent&>(*event).key();
    return key == Qt::Key_Space || key == Qt::Key_Return || key == Qt::Key_Enter;
}

}
