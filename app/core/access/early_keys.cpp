#include "core/access/early_keys.h"

#include "core/access/accessible.h"
#include "core/access/awaited.h"
#include "core/access/keys.h"
#include "core/access/popups.h"
#include "core/access/step_keyboard.h"

#include <QGuiApplication>
#include <QQuickWindow>
#include <private/qquickwindow_p.h>
#include <qpa/qwindowsysteminterface.h>

namespace palindorvex {

namespace {

constexpr int lookMilliseconds = 5;
/// In looks: some two seconds. A page that loads for longer doesn't keep Tab or Escape from the
/// rest of the window.
constexpr int patience = 400;
/// Letters and Enter are for it alone, and wait as long as a slow line needs.
constexpr int longPatience = 10 * patience;

bool isForControl(const QKeyEvent& key) { return typesText(key) || isEnter(key); }

/// It does more than go on with a text: what the keys before it have changed must be there.
bool acts(const QKeyEvent& key) { return !typesText(key) && !isModifier(key); }

/// Pages hear of what a key has changed or opened a turn later, and lay it out when it is painted.
void finishTurn(QQuickWindow& window)
{
    QCoreApplication::sendPostedEvents();
    QQuickWindowPrivate::get(&window)->polishItems();
}

/// A text that has the keyboard again takes letters while what was open above it still closes.
bool isBackInText(const QQuickWindow& window, const QKeyEvent& key)
{
    const auto* focused = window.activeFocusItem();
    const auto* popup = focused ? popupOf(*focused) : nullptr;
    return typesText(key) && isText(focused) && (!popup || popup->property("opened").toBool());
}

int patienceOf(const QKeyEvent& key) { return isForControl(key) ? longPatience : patience; }

}

EarlyKeys::EarlyKeys(QObject* parent)
    : QObject(parent)
{
    qGuiApp->installEventFilter(this);
}

bool EarlyKeys::keepsWaiting(QQuickWindow& window) const
{
    finishTurn(window);
    return !m_waiting.isEmpty() || isAnyMoving(window) || awaited(window, false);
}

bool EarlyKeys::eventFilter(QObject* receiver, QEvent* event)
{
    auto* window = qobject_cast<QQuickWindow*>(receiver);
    if (!window || m_isSending)
        return false;
    switch (event->type()) {
    case QEvent::ShortcutOverride:
    case QEvent::KeyPress:
    case QEvent::KeyRelease: {
        const bool isKept = keep(*window, static_cast<const QKeyEvent&>(*event));
        if (isKept)
            event->accept();
        return isKept;
    }
    case QEvent::MouseButtonPress:
    case QEvent::TouchBegin:
        m_hasActed = true;
        deliver();
        skipStep(*window);
        m_waiting.clear();
        return false;
    case QEvent::FocusOut:
        deliver();
        m_waiting.clear();
        return false;
    default:
        return false;
    }
}

void EarlyKeys::timerEvent(QTimerEvent*)
{
    ++m_looksInVain;
    deliver();
    if (m_waiting.isEmpty())
        m_looks.stop();
}

/// False when the key can go at once.
bool EarlyKeys::keep(QQuickWindow& window, const QKeyEvent& key)
{
    const bool isRelease = key.type() == QEvent::KeyRelease;
    dropStrays();
    if (!isRelease) {
        // Letters need not wait for each other.
        if (std::exchange(m_hasActed, acts(key)) || m_hasActed)
            finishTurn(window);
        if (turnsAway(window, key))
            m_waiting.clear();
    }
    const bool isEarly = !m_waiting.isEmpty() || (!isRelease && isTooEarly(window, key));
    // Each press is announced before it comes, to find out whether it is a shortcut.
    if (!isEarly || key.type() == QEvent::ShortcutOverride)
        return isEarly;
    if (isForControl(key) && isSkipped(window))
        return true;
    if (m_waiting.isEmpty()) {
        aim(window, key);
        m_looks.start(lookMilliseconds, this);
    }
    m_waiting.append(std::shared_ptr<QKeyEvent>(key.clone()));
    return true;
}

bool EarlyKeys::isTooEarly(const QQuickWindow& window, const QKeyEvent& key)
{
    const bool isEarly = (isAnyMoving(window) && !isBackInText(window, key))
        || (!isBack(key) && awaited(window, isForControl(key)));
    if (!isEarly)
        m_looksInVain = 0;
    return isEarly && m_looksInVain <= patienceOf(key);
}

/// From a page that is not wanted any more, or on from what has come of it.
bool EarlyKeys::turnsAway(const QQuickWindow& window, const QKeyEvent& key) const
{
    const bool goesOn = leaves(key) && m_looksInVain > patience && !awaited(window, false);
    return (isBack(key) || goesOn) && !isAnyMoving(window);
}

/// Whoever has written an answer and presses the mouse goes on with the one after it.
void EarlyKeys::skipStep(const QQuickWindow& window)
{
    if (!m_waiting.isEmpty())
        m_skipped = StepKeyboard::around(window.activeFocusItem());
    else if (!isSkipped(window))
        m_skipped = nullptr;
}

bool EarlyKeys::isSkipped(const QQuickWindow& window) const
{
    return m_skipped && m_skipped->isBusy()
        && m_skipped == StepKeyboard::around(window.activeFocusItem());
}

/// At the page that is to come, and past the step that is busy.
void EarlyKeys::aim(const QQuickWindow& window, const QKeyEvent& first)
{
    auto* place = awaited(window, isForControl(first));
    m_page = place ? pageAround(*place) : window.contentItem();
    m_areForText = isForControl(first) && isButtonAtWork(window);
    if (auto* step = StepKeyboard::around(window.activeFocusItem()))
        step->forgetBusy();
}

/// They were for a page that has gone; what is typed now is not.
void EarlyKeys::dropStrays()
{
    if (!m_page || !m_page->hasActiveFocus())
        m_waiting.clear();
}

/// As many as can go.
void EarlyKeys::deliver()
{
    dropStrays();
    while (!m_waiting.isEmpty()) {
        auto& window = *m_page->window();
        auto* step = StepKeyboard::around(window.activeFocusItem());
        const bool isBusy = (step && step->isBusy()) || isButtonAtWork(window);
        if (isBusy && isEnter(*m_waiting.first())) {
            // It only enters the same once more.
            m_waiting.removeFirst();
            continue;
        }
        if (isTooEarly(window, *m_waiting.first()))
            return;
        if ((step && step->forgetBusy()) || (m_areForText && !isText(window.activeFocusItem()))) {
            // They were for the next step or text, which hasn't come.
            m_waiting.clear();
            return;
        }
        send(window, *m_waiting.takeFirst());
        finishTurn(window);
        if (!m_waiting.isEmpty())
            aim(window, *m_waiting.first());
    }
}

void EarlyKeys::send(QQuickWindow& window, const QKeyEvent& key)
{
    m_isSending = true;
    QWindowSystemInterface::handleKeyEvent<QWindowSystemInterface::SynchronousDelivery>(&window,
        key.timestamp(), key.type(), key.key(), key.modifiers(), key.text(), key.isAutoRepeat(),
        ushort(key.count()));
    m_isSending = false;
}

}
