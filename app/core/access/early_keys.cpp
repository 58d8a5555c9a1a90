#include "core/access/early_keys.h"

#include "core/access/keys.h"
#include "core/access/popups.h"
#include "core/access/step_keyboard.h"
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

bool saysSomething(const QQuickItem& item)
{
    if (!item.isVisible() || qobject_cast<const Skeleton*>(&item)
        || item.inherits("QQuickAbstractButton"))
        return false;
    return (item.inherits("QQuickText") && !item.property("text").toString().isEmpty())
        || std::ranges::any_of(
            item.childItems(), [](const auto* child) { return saysSomething(*child); });
}

/// Where a page goes that is not there yet.
bool isEmpty(const QQuickItem& place)
{
    return place.inherits("QQuickLoader") && !place.property("item").value<QObject*>();
}

bool hasControls(QQuickItem& page) { return page.isAncestorOf(page.nextItemInFocusChain()); }

/// The page, or the part of it, that has the keyboard before its controls are there; null when they
/// are. The way back may be there at once.
QQuickItem* inTheMaking(QQuickItem* focused)
{
    QQuickItem* made = nullptr;
    for (auto* around = focused; around; around = around->parentItem())
        made = isLoading(*around) ? around : made;
    if (made || !focused || (hasControls(*focused) && saysSomething(*focused)))
        return made;
    return isEmpty(*focused) || isUnfinished(*focused) ? focused : nullptr;
}

/// The task of which a step has the keyboard, while that step is busy or still being made.
QQuickItem* taskInBetween(QQuickItem* focused)
{
    const auto* step = StepKeyboard::around(focused);
    if (!step || !step->keepsKeysWaiting())
        return nullptr;
    auto* task = step->parentItem();
    while (task->parentItem() && !task->isFocusScope())
        task = task->parentItem();
    return task;
}

/// It does more than go on with a text: what the keys before it have changed must be there.
bool acts(const QKeyEvent& key) { return !typesText(key) && !isModifier(key); }

QQuickItem* whatIsAwaited(const QQuickWindow& window)
{
    auto* task = taskInBetween(window.activeFocusItem());
    return task ? task : inTheMaking(window.activeFocusItem());
}

QQuickItem* placeOfKeys(const QQuickWindow& window)
{
    auto* awaited = whatIsAwaited(window);
    return awaited ? awaited : window.contentItem();
}

/// Pages hear of what a key has changed at the end of its turn.
enum class Turn { None, Written, Acted };
Turn turn = Turn::None;

bool isTooEarly(const QQuickWindow& window)
{
    return turn != Turn::None || isAnyMoving(window) || whatIsAwaited(window);
}

bool areAnyWaiting = false;

}

bool keepsKeysWaiting(const QQuickWindow& window) { return areAnyWaiting || isTooEarly(window); }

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
    else if (event->type() == QEvent::KeyPress)
        beginTurn(key);
    return isWaiting;
}

void EarlyKeys::beginTurn(const QKeyEvent& key)
{
    if (turn == Turn::None)
        QMetaObject::invokeMethod(
            this, [] { turn = Turn::None; }, Qt::QueuedConnection);
    turn = std::max(turn, acts(key) ? Turn::Acted : Turn::Written);
}

bool EarlyKeys::waits(const QQuickWindow& window, const QKeyEvent& key)
{
    // Nobody waits for a page that is not wanted any more.
    const bool isLeaving = isBack(key) && key.type() != QEvent::KeyRelease && !isAnyMoving(window);
    if (isLeaving)
        m_waiting.clear();
    const bool isInTurn = turn == Turn::Acted || (turn == Turn::Written && acts(key));
    const bool isEarly = !isLeaving && (isInTurn || isAnyMoving(window) || whatIsAwaited(window));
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
        if (auto* step = StepKeyboard::around(window.activeFocusItem()))
            step->forgetBusy();
    }
    m_waiting.append(std::shared_ptr<QKeyEvent>(key.clone()));
    areAnyWaiting = true;
}

void EarlyKeys::timerEvent(QTimerEvent*)
{
    // The user has gone elsewhere meanwhile.
    if (!m_place || !m_place->hasActiveFocus())
        m_waiting.clear();
    else
        dropImpatience();
    areAnyWaiting = !m_waiting.isEmpty();
    if (!areAnyWaiting) {
        m_turns.stop();
        return;
    }
    m_turnsWaited = isTooEarly(*m_place->window()) ? m_turnsWaited + 1 : 0;
    if (!m_turnsWaited || m_turnsWaited > patience)
        deliver();
}

/// While a step is busy, Enter only enters the same once more.
void EarlyKeys::dropImpatience()
{
    const auto* step = StepKeyboard::around(m_place->window()->activeFocusItem());
    while (step && step->isBusy() && !m_waiting.isEmpty() && isEnter(*m_waiting.first()))
        m_waiting.removeFirst();
}

/// One in each turn: what it opens is waited for, too.
void EarlyKeys::deliver()
{
    const QPointer<QQuickWindow> window = m_place->window();
    // They were for the next step, which hasn't come.
    if (auto* step = StepKeyboard::around(window->activeFocusItem()); step && step->forgetBusy()) {
        m_waiting.clear();
        return;
    }
    const auto key = m_waiting.takeFirst();
    m_isDelivering = true;
    QWindowSystemInterface::handleKeyEvent<QWindowSystemInterface::SynchronousDelivery>(window,
        key->timestamp(), key->type(), key->key(), key->modifiers(), key->text(),
        key->isAutoRepeat(), ushort(key->count()));
    m_isDelivering = false;
    m_place = window ? placeOfKeys(*window) : nullptr;
}

}
