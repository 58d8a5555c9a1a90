#include "core/access/newcomers.h"

#include "core/access/accessible.h"
#include "core/access/keys.h"
#include "core/access/popups.h"

#include <QGuiApplication>
#include <QQuickWindow>
#include <QStyleHints>
#include <private/qquickflickable_p.h>
#include <private/qquickitem_p.h>

#include <algorithm>

namespace palindorvex {

namespace {

using Control = Newcomers::Control;

constexpr int newMilliseconds = 300;
/// Only while something is painted.
constexpr int lookMilliseconds = 50;

bool isButton(const QQuickItem* item) { return item && item->inherits("QQuickAbstractButton"); }

Control seen(QQuickItem* item, const QRectF& place = {})
{
    if (!isButton(item))
        return { .item = item, .place = place };
    auto words = item->property("text").toString();
    // Figures may run on.
    words.removeIf([](QChar character) { return character.isDigit(); });
    return { item, words, item->property("checked").toBool(), place };
}

/// All controls of a window that are in sight and not covered, busy ones too.
class Scene {
public:
    explicit Scene(const QQuickWindow& window)
        : m_overlay(overlayOf(window))
    {
        add(*window.contentItem(), {}, { {}, window.size() });
    }

    QList<Control> controls;
    bool isScrolling = false;

private:
    /// False when nothing below it can be pressed.
    bool add(QQuickItem& item, const QTransform& way, QRectF room)
    {
        if (!item.isVisible())
            return true;
        const auto place = way.mapRect(item.boundingRect()) & room;
        if (item.clip())
            room = place;
        if (room.isEmpty())
            return true;
        const auto* flickable = qobject_cast<const QQuickFlickable*>(&item);
        isScrolling |= flickable && flickable->isMoving();
        const auto parts = QQuickItemPrivate::get(&item)->paintOrderChildItems();
        for (auto part = parts.rbegin(); part != parts.rend(); ++part) {
            QTransform wayToPart;
            QQuickItemPrivate::get(*part)->itemToParentTransform(wayToPart);
            if (!add(**part, wayToPart * way, room))
                return false;
        }
        if (item.activeFocusOnTab() && !place.isEmpty())
            controls.append(seen(&item, place));
        const auto* popup = m_overlay && item.parentItem() == m_overlay ? popupOf(item) : nullptr;
        return !popup || !isModal(*popup);
    }

    const QQuickItem* m_overlay;
};

Control controlAt(const QList<Control>& controls, QPointF place)
{
    const auto control = std::ranges::find_if(
        controls, [place](const Control& control) { return control.place.contains(place); });
    return control == controls.end() ? Control() : *control;
}

bool isSamePlace(QPointF place, QPointF other)
{
    return (place - other).manhattanLength()
        <= 2 * QGuiApplication::styleHints()->mouseDoubleClickDistance();
}

}

bool Newcomers::Control::isSameAs(const Control& other) const
{
    return item == other.item && words == other.words && isChecked == other.isChecked;
}

Newcomers::Newcomers(QObject* parent)
    : QObject(parent)
{
    qGuiApp->installEventFilter(this);
}

bool Newcomers::takesNoPress(QQuickWindow& window, QPointF place)
{
    watch(window);
    look();
    const auto now = controlAt(m_controls, place);
    // A text only takes the keyboard.
    return !isText(now.item) && std::ranges::any_of(m_formers, [&](const Former& former) {
        const auto before = controlAt(former.controls, place);
        return !before.place.isEmpty() && !before.isSameAs(now)
            && (!former.pressPlace || isSamePlace(*former.pressPlace, place));
    });
}

bool Newcomers::takesNoEnter(QQuickWindow& window)
{
    watch(window);
    look();
    return isButton(m_focused.item) && m_sinceFocusMoved.isValid()
        && !m_sinceFocusMoved.hasExpired(newMilliseconds);
}

bool Newcomers::eventFilter(QObject* receiver, QEvent* event)
{
    auto* window = qobject_cast<QQuickWindow*>(receiver);
    if (!window)
        return false;
    switch (event->type()) {
    case QEvent::FocusIn:
        watch(*window);
        return false;
    case QEvent::MouseButtonPress: {
        const auto place = static_cast<const QMouseEvent&>(*event).scenePosition();
        m_isHeldBack = takesNoPress(*window, place);
        if (!m_isHeldBack)
            act(place);
        return m_isHeldBack;
    }
    case QEvent::MouseButtonDblClick:
        return m_isHeldBack;
    case QEvent::MouseButtonRelease:
        return std::exchange(m_isHeldBack, false);
    case QEvent::Wheel:
        act({});
        return false;
    case QEvent::KeyPress: {
        const auto& key = static_cast<const QKeyEvent&>(*event);
        const bool presses = isEnter(key) || key.key() == Qt::Key_Space;
        if (presses && takesNoEnter(*window))
            return true;
        if (!isModifier(key))
            act({});
        return false;
    }
    default:
        return false;
    }
}

void Newcomers::timerEvent(QTimerEvent*)
{
    m_looks.stop();
    if (m_window)
        look();
}

void Newcomers::watch(QQuickWindow& window)
{
    if (m_window == &window)
        return;
    disconnect(m_painting);
    m_window = &window;
    m_controls = Scene(window).controls;
    m_formers.clear();
    m_focused = seen(window.activeFocusItem());
    m_sinceFocusMoved.invalidate();
    m_painting = connect(&window, &QQuickWindow::afterAnimating, this, &Newcomers::lookSoon);
}

void Newcomers::lookSoon()
{
    if (!m_looks.isActive())
        m_looks.start(lookMilliseconds, this);
}

void Newcomers::look()
{
    Scene scene(*m_window);
    if (scene.isScrolling)
        act({});
    m_formers.removeIf(
        [](const Former& former) { return former.sinceReplaced.hasExpired(newMilliseconds); });
    if (scene.controls != m_controls)
        replace(std::move(scene.controls));
    if (auto focused = seen(m_window->activeFocusItem()); focused != m_focused) {
        m_focused = std::move(focused);
        m_sinceFocusMoved.start();
        if (hasActed())
            m_sinceFocusMoved.invalidate();
    }
    m_hasActedSince = false;
}

void Newcomers::replace(QList<Control> controls)
{
    m_formers.append({ .controls = std::exchange(m_controls, std::move(controls)) });
    m_formers.last().sinceReplaced.start();
    if (!hasActed())
        return;
    if (!m_pressPlace)
        m_formers.clear();
    for (auto& former : m_formers)
        former.pressPlace = m_pressPlace;
}

void Newcomers::act(std::optional<QPointF> pressPlace)
{
    m_hasActedSince = true;
    m_sinceAct.start();
    m_pressPlace = pressPlace;
}

bool Newcomers::hasActed() const
{
    const int interval = QGuiApplication::styleHints()->mouseDoubleClickInterval();
    return m_hasActedSince || (m_sinceAct.isValid() && !m_sinceAct.hasExpired(interval));
}

}
