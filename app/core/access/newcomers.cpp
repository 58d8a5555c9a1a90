#include "core/access/newcomers.h"

#include "core/access/accessible.h"
#include "core/access/awaited.h"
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

/// What all buttons are; null for anything else.
const QMetaObject* buttonType(const QQuickItem* item)
{
    const auto* type = item ? item->metaObject() : nullptr;
    while (type && qstrcmp(type->className(), "QQuickAbstractButton") != 0)
        type = type->superClass();
    return type;
}

bool isComma(QChar character) { return character == u'،' || character == u','; }

Control seen(QQuickItem* item, const QRectF& place = {})
{
    const auto* type = buttonType(item);
    if (!type)
        return { .item = item, .place = place };
    // Every button is asked at every look: to find these by name would take most of it.
    static const auto text = type->property(type->indexOfProperty("text"));
    static const auto checked = type->property(type->indexOfProperty("checked"));
    // Figures may run on, and what stands behind a comma only tells how it is.
    auto words = text.read(item).toString();
    words.truncate(std::ranges::find_if(words, isComma) - words.begin());
    words.removeIf([](QChar character) { return character.isDigit(); });
    return { item, words, checked.read(item).toBool(), place };
}

/// Each page has its own, in the same place and for the same thing.
bool leadsBack(const QQuickItem* item) { return item && item->property("leadsBack").toBool(); }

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
        const auto parts = QQuickItemPrivate::get(&item)->paintOrderChildItems();
        if (!item.isVisible() || (parts.isEmpty() && !item.activeFocusOnTab()))
            return true;
        const auto place = way.mapRect(item.boundingRect()) & room;
        if (item.clip())
            room = place;
        if (room.isEmpty())
            return true;
        if (item.filtersChildMouseEvents()) {
            const auto* flickable = qobject_cast<const QQuickFlickable*>(&item);
            isScrolling |= flickable && flickable->isMoving();
        }
        for (auto part = parts.rbegin(); part != parts.rend(); ++part) {
            QTransform wayToPart;
            QQuickItemPrivate::get(*part)->itemToParentTransform(wayToPart);
            if (!add(**part, wayToPart * way, room))
                return false;
        }
        // A page only holds what can be pressed.
        if (item.activeFocusOnTab() && !item.isFocusScope() && !place.isEmpty())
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

bool Newcomers::Control::isSameAs(const Control& former) const
{
    return words == former.words && isChecked == former.isChecked
        && (item == former.item || leadsBack(item));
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
        return !before.place.isEmpty() && !now.isSameAs(before)
            && (!former.pressPlace || isSamePlace(*former.pressPlace, place));
    });
}

bool Newcomers::takesNoEnter(QQuickWindow& window)
{
    watch(window);
    look();
    return buttonType(m_focused.item) && m_sinceFocusMoved.isValid()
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
        if (std::exchange(m_isHeldBack, false))
            return true;
        // Most buttons do their work only now.
        act(static_cast<const QMouseEvent&>(*event).scenePosition());
        return false;
    case QEvent::Wheel:
    case QEvent::Resize:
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
    m_isAwaited = false;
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
    if (m_isAwaited)
        m_sinceAct.start();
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
    m_isAwaited
        = hasActed() && !scene.isScrolling && (isAnyMoving(*m_window) || awaited(*m_window, false));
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
