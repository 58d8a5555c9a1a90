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
/// In turns: some two seconds. A page that loads for longer doesn't keep the keyboard from the rest
/// of the window.
constexpr int patience = 400;
/// Of what nobody else would take, such as letters: as long as a slow line needs.
constexpr int longPatience = 10 * patience;

bool isLoading(const QQuickItem& item)
{
    constexpr int loading = 2;
    return item.inherits("QQuickLoader") && item.property("status").toInt() == loading;
}

/// Something else stands for it, or for a part of it, or its step is about to take the keyboard.
bool isUnfinished(const QQuickItem& item)
{
    const auto* step = qobject_cast<const StepKeyboard*>(&item);
    return isLoading(item) || (item.isVisible() && qobject_cast<const Skeleton*>(&item))
        || (step && step->keepsKeysWaiting())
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

/// What others hold, such as a small field, comes at once, or has gone.
bool isPlaceOfPage(const QQuickItem& item)
{
    return item.inherits("QQuickLoader") && item.property("asynchronous").toBool();
}

bool isEmpty(const QQuickItem& place)
{
    return isPlaceOfPage(place) && !place.property("item").value<QObject*>();
}

bool hasControls(QQuickItem& page) { return page.isAncestorOf(page.nextItemInFocusChain()); }

/// Without a control that has the keyboard, nobody takes it.
bool isForControl(const QKeyEvent& key) { return typesText(key) || isEnter(key); }

int patienceOf(const QKeyEvent& key) { return isForControl(key) ? longPatience : patience; }

/// The page, or the part of it, that has the keyboard before what the key is for is there; null
/// when it is. The way back and a title may be there at once.
QQuickItem* inTheMaking(QQuickItem* focused, const QKeyEvent* key)
{
    QQuickItem* made = nullptr;
    for (auto* around = focused; around; around = around->parentItem())
        made = isLoading(*around) ? around : made;
    if (made || !focused)
        return made;
    const bool isThere
        = !(key && isForControl(*key)) && hasControls(*focused) && saysSomething(*focused);
    return !isThere && (isEmpty(*focused) || isUnfinished(*focused)) ? focused : nullptr;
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

QQuickItem* whatIsAwaited(const QQuickWindow& window, const QKeyEvent* key)
{
    auto* task = taskInBetween(window.activeFocusItem());
    return task ? task : inTheMaking(window.activeFocusItem(), key);
}

QQuickItem* placeOfKeys(const QQuickWindow& window, const QKeyEvent* key)
{
    auto* awaited = whatIsAwaited(window, key);
    return awaited ? awaited : window.contentItem();
}

/// Pages hear of what a key has changed at the end of its turn.
enum class Turn { None, Written, Acted };
Turn turn = Turn::None;

bool isTooEarly(const QQuickWindow& window, const QKeyEvent* key)
{
    return turn != Turn::None || isAnyMoving(window) || whatIsAwaited(window, key);
}

bool areAnyWaiting = false;

}

bool keepsKeysWaiting(const QQuickWindow& window)
{
    return areAnyWaiting || isTooEarly(window, nullptr);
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
    // Nobody waits for a page that is not wanted any more, or for the last part of one.
    const bool isGoingOn
        = leaves(key) && m_turnsWaited > patience && !whatIsAwaited(window, nullptr);
    const bool isLeaving
        = (isBack(key) || isGoingOn) && key.type() != QEvent::KeyRelease && !isAnyMoving(window);
    if (isLeaving)
        m_waiting.clear();
    const bool isInTurn = turn == Turn::Acted || (turn == Turn::Written && acts(key));
    const bool isEarly
        = !isLeaving && (isInTurn || isAnyMoving(window) || whatIsAwaited(window, &key));
    if (!isEarly)
        m_turnsWaited = 0;
    return !m_waiting.isEmpty()
        || (isEarly && key.type() != QEvent::KeyRelease && m_turnsWaited <= patienceOf(key));
}

/// Up to the page around it: what stands there while a part of it loads goes when that has come.
void EarlyKeys::stayAt(QQuickItem* place)
{
    m_places.clear();
    for (auto* around = place; around; around = around->parentItem()) {
        m_places.append(around);
        if (isPlaceOfPage(*around))
            break;
    }
}

/// Null when the user has gone elsewhere.
QQuickItem* EarlyKeys::place() const
{
    const auto place = std::ranges::find_if(
        m_places, [](const auto& item) { return item && item->hasActiveFocus(); });
    return place == m_places.end() ? nullptr : place->get();
}

void EarlyKeys::keep(const QQuickWindow& window, const QKeyEvent& key)
{
    if (m_waiting.isEmpty()) {
        stayAt(placeOfKeys(window, &key));
        m_turns.start(turnMilliseconds, this);
        if (auto* step = StepKeyboard::around(window.activeFocusItem()))
            step->forgetBusy();
    }
    m_waiting.append(std::shared_ptr<QKeyEvent>(key.clone()));
    areAnyWaiting = true;
}

void EarlyKeys::timerEvent(QTimerEvent*)
{
    const auto* place = this->place();
    if (place)
        dropImpatience(*place->window());
    else
        m_waiting.clear();
    areAnyWaiting = !m_waiting.isEmpty();
    if (!areAnyWaiting) {
        m_turns.stop();
        return;
    }
    auto& window = *place->window();
    const auto& key = *m_waiting.first();
    m_turnsWaited = isTooEarly(window, &key) ? m_turnsWaited + 1 : 0;
    if (!m_turnsWaited || m_turnsWaited > patienceOf(key))
        deliver(window);
}

/// While a step is busy, Enter only enters the same once more.
void EarlyKeys::dropImpatience(const QQuickWindow& window)
{
    const auto* step = StepKeyboard::around(window.activeFocusItem());
    while (step && step->isBusy() && !m_waiting.isEmpty() && isEnter(*m_waiting.first()))
        m_waiting.removeFirst();
}

/// One in each turn: what it opens is waited for, too.
void EarlyKeys::deliver(QQuickWindow& receiver)
{
    const QPointer window = &receiver;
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
    const auto* next = m_waiting.isEmpty() ? nullptr : m_waiting.first().get();
    stayAt(window ? placeOfKeys(*window, next) : nullptr);
}

}
