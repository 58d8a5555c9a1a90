#include "core/access/early_keys.h"

#include "core/access/keys.h"
#include "core/access/popups.h"
#include "core/design/skeleton.h"

#include <QGuiApplication>
#include <QQuickWindow>
#include <qpa/qwindowsysteminterface.h>

#include <algorithm>

namespace palindorvex {

namespace {

constexpr int turnMilliseconds = 5;
/// Some two seconds. A page that loads for longer doesn't keep the keyboard from the rest of the
/// window.
constexpr int patience = 400;

bool isLoading(const QQuickItem& item)
{
    constexpr int loading = 2;
    return item.inherits("QQuickLoader") && item.property("status").toInt() == loading;
}

/// Something else stands for it, or for a part of it.
bool isUnfinished(const QQuickItem& item)
{
    return isLoading(item) || (item.isVisible() && qobject_cast<const Skeleton*>(&item))
        || std::ranges::any_of(
            item.childItems(), [](const auto* child) { return isUnfinished(*child); });
}

/// The page, or the part of it, that has the keyboard before its controls are there; null when they
/// are.
QQuickItem* inTheMaking(QQuickItem* focused)
{
    QQuickItem* made = nullptr;
    for (auto* around = focused; around; around = around->parentItem())
        made = isLoading(*around) ? around : made;
    if (made || !focused || focused->isAncestorOf(focused->nextItemInFocusChain()))
        return made;
    return isUnfinished(*focused) ? focused : nullptr;
}

QQuickItem* placeOfKeys(const QQuickWindow& window)
{
    auto* page = inTheMaking(window.activeFocusItem());
    return page ? page : window.contentItem();
}

}

bool keepsKeysWaiting(const QQuickWindow& window)
{
    return isAnyMoving(window) || inTheMaking(window.activeFocusItem());
}

EarlyKeys::EarlyKeys(QObject* parent)
    : QObject(parent)
{
    qGuiApp->installEventFilter(this);
}

bool EarlyKeys::eventFilter(QObject* receiver, QEvent* event)
{
    // Comes before each press, and decides whether that is a shortcut.
    const bool isAnnounced = event->type() == QEvent::ShortcutOverride;
    auto* window = qobject_cast<QQuickWindow*>(receiver);
    if (!window
        || (!isAnnounced && event->type() != QEvent::KeyPress
            && event->type() != QEvent::KeyRelease))
        return false;
    const auto& key = static_cast<const QKeyEvent&>(*event);
    const bool isWaiting = !m_isDelivering && waits(*window, key);
    if (isWaiting && !isAnnounced)
        keep(*window, key);
    if (isWaiting)
        event->accept();
    return isWaiting;
}

bool EarlyKeys::waits(const QQuickWindow& window, const QKeyEvent& key)
{
    // Nobody waits for a page that is not wanted any more.
    const bool isLeaving = isBack(key) && !isAnyMoving(window);
    if (isLeaving)
        m_waiting.clear();
    const bool isEarly = !isLeaving && keepsKeysWaiting(window);
    if (!isEarly)
        m_turnsWaited = 0;
    return !m_waiting.isEmpty()
        || (isEarly && key.type() != QEvent::KeyRelease && m_turnsWaited <= patience);
}

void EarlyKeys::keep(const QQuickWindow& window, const QKeyEvent& key)
{
    if (m_waiting.isEmpty()) {
        m_place = placeOfKeys(window);
        m_turns.start(turnMilliseconds, this);
    }
    m_waiting.append(std::shared_ptr<QKeyEvent>(key.clone()));
}

void EarlyKeys::timerEvent(QTimerEvent*)
{
    // The user has gone elsewhere meanwhile.
    if (!m_place || !m_place->hasActiveFocus())
        m_waiting.clear();
    if (m_waiting.isEmpty())
        m_turns.stop();
    else if (!keepsKeysWaiting(*m_place->window()) || ++m_turnsWaited > patience)
        deliver();
}

/// One in each turn: what it opens is waited for, too.
void EarlyKeys::deliver()
{
    const auto key = m_waiting.takeFirst();
    const QPointer<QQuickWindow> window = m_place->window();
    m_isDelivering = true;
    QWindowSystemInterface::handleKeyEvent<QWindowSystemInterface::SynchronousDelivery>(window,
        key->timestamp(), key->type(), key->key(), key->modifiers(), key->text(),
        key->isAutoRepeat(), ushort(key->count()));
    m_isDelivering = false;
    m_place = window ? placeOfKeys(*window) : nullptr;
}

}
