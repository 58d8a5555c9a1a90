#include "core/access/focus_heir.h"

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
    if (!control->activeFocusOnTab()) {
        // The last one may be on its way out. Its neighbours have their new places when they are
        // painted.
        connect(control->window(), &QQuickWindow::afterAnimating, this, &FocusHeir::handOn,
            Qt::ConnectionType(Qt::UniqueConnection | Qt::SingleShotConnection));
        return;
    }
    m_control.clear();
    for (auto* item = control; item; item = item->parentItem())
        m_control.append(item);
    m_kind = control->metaObject()->className();
    m_place = middleOf(*control);
}

QQuickItem* FocusHeir::leftPlace() const
{
    const auto place
        = std::ranges::find_if(m_control, [](const auto& item) { return item && item->window(); });
    // A Loader shows something else now, which has a beginning of its own.
    const bool isTakenOut = place != m_control.begin() && place != m_control.end()
        && (*place)->isVisible() && (*place)->parentItem() && !(*place)->inherits("QQuickLoader");
    return isTakenOut ? place->get() : nullptr;
}

void FocusHeir::handOn()
{
    auto* place = leftPlace();
    auto* focused = place ? place->window()->activeFocusItem() : nullptr;
    // Somebody else has taken it meanwhile.
    if (!focused || focused->activeFocusOnTab() || !focused->isAncestorOf(place))
        return;
    auto heirs = controlsIn(*place);
    // Not beyond its list or page: what closes over them gives the keyboard back by itself.
    for (; heirs.isEmpty() && !place->isFocusScope(); place = place->parentItem())
        heirs = controlsIn(*place->parentItem());
    const auto distance = [this](const QQuickItem* item) {
        return std::pair(item->metaObject()->className() != m_kind,
            (middleOf(*item) - m_place).manhattanLength());
    };
    const auto heir = std::ranges::min_element(heirs, {}, distance);
    if (heir == heirs.end())
        return;
    m_heir = *heir;
    m_heir->installEventFilter(this);
    m_sinceHandedOn.start();
    m_heir->forceActiveFocus(Qt::OtherFocusReason);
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
