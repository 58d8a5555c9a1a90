#include "core/access/keyboard.h"

#include "core/access/accessible.h"
#include "core/access/keys.h"
#include "core/access/popups.h"
#include "core/access/rows.h"
#include "core/access/scrolling.h"
#include "core/access/step_keyboard.h"

#include <QGuiApplication>
#include <QInputMethod>
#include <QQuickWindow>

namespace palindorvex {

namespace {

void press(QQuickWindow& window, Qt::Key key)
{
    QKeyEvent press(QEvent::KeyPress, key, Qt::NoModifier);
    QCoreApplication::sendEvent(&window, &press);
    QKeyEvent release(QEvent::KeyRelease, key, Qt::NoModifier);
    QCoreApplication::sendEvent(&window, &release);
}

/// Selects the text of a field that Tab has reached, so that what is typed next takes its place.
/// The cells of a code are left out: nobody would see that they are selected.
void selectReached(QObject& reached, const QFocusEvent& event)
{
    const bool isByTab
        = event.reason() == Qt::TabFocusReason || event.reason() == Qt::BacktabFocusReason;
    if (isByTab && reached.inherits("QQuickTextInput")
        && reached.property("selectByMouse").toBool())
        QMetaObject::invokeMethod(&reached, "selectAll");
}

/// The part of the control at which the keys act: the caret of a text, the current cell of a grid,
/// otherwise the whole control.
QRectF placeOf(const QQuickItem& focused)
{
    const auto caret = focused.property("cursorRectangle");
    if (caret.isValid())
        return caret.toRectF();
    const auto* cell = focused.property("currentItem").value<QQuickItem*>();
    return cell ? focused.mapRectFromItem(cell, cell->boundingRect()) : focused.boundingRect();
}

void pressRightButton(QQuickWindow& window, const QQuickItem& focused, quint64 time)
{
    const auto part = placeOf(focused);
    if (!isInSight(focused))
        bringIntoSight(focused, part);
    // The press goes to the visible part: the middle of a large item may lie under something else.
    const auto seen = placeInSight(focused, part);
    const auto place = (seen.isEmpty() ? focused.mapRectToScene(part) : seen).center();
    for (const auto type : { QEvent::MouseButtonPress, QEvent::MouseButtonRelease }) {
        const auto held = type == QEvent::MouseButtonPress ? Qt::RightButton : Qt::NoButton;
        QMouseEvent event(
            type, place, place, window.mapToGlobal(place), Qt::RightButton, held, Qt::NoModifier);
        // Without a time, Qt takes the press for a long one.
        event.setTimestamp(time);
        QCoreApplication::sendEvent(&window, &event);
    }
}

/// Whether the item is a list whose rows take the keyboard themselves. A list at which Tab stops as
/// a whole, such as a grid of emojis, has arrow keys of its own.
bool onlyHoldsRows(const QQuickItem& item)
{
    return item.inherits("QQuickItemView") && !item.activeFocusOnTab();
}

/// Whether the item stands in a menu. Qt's menus have arrow keys of their own.
bool isInMenu(const QQuickItem& item)
{
    const auto* popup = popupOf(item);
    return popup && popup->inherits("QQuickMenu");
}

/// Whether the item is a whole popup or the whole window: a key that comes up to it was taken by no
/// control within.
bool isRoom(const QQuickItem& item)
{
    return !item.parentItem() || popupOf(item) != popupOf(*item.parentItem());
}

QQuickItem& roomOf(QQuickItem& item) { return isRoom(item) ? item : roomOf(*item.parentItem()); }

/// Leads Tab on when no control has the keyboard, as in a page that has just opened, or where a row
/// was removed. A StepKeyboard does this by itself, since it leads to the chosen answer.
bool leadOnWithoutControl(QQuickItem& focused, const QKeyEvent& event)
{
    // A button that is at work is disabled, and the item around it has got the keyboard: Tab goes
    // on from the button.
    auto* left = focused.isFocusScope() ? focused.scopedFocusItem() : nullptr;
    const bool isAtWork
        = left && !left->isEnabled() && left->isVisible() && left->activeFocusOnTab();
    if (!isAtWork && (focused.activeFocusOnTab() || StepKeyboard::around(&focused)))
        return false;
    const bool isForward = event.key() == Qt::Key_Tab;
    (isAtWork ? left : &focused)
        ->nextItemInFocusChain(isForward)
        ->forceActiveFocus(isForward ? Qt::TabFocusReason : Qt::BacktabFocusReason);
    return true;
}

/// Whether the key writes into the text that has the keyboard. Enter does so in a text of several
/// lines; in a field of one line it would send the text.
bool writes(const QQuickItem* focused, const QKeyEvent& event)
{
    const bool breaksLine = isEnter(event) && !(event.modifiers() & ~Qt::KeypadModifier) && focused
        && focused->inherits("QQuickTextEdit");
    return isText(focused) && (isForText(event) || breaksLine);
}

/// Takes a key when a popup is open that hasn't taken the keyboard. Whoever writes below the popup
/// writes on; any other key is for the popup, if it is modal, and never presses what that covers.
bool takeForCoveringPopup(QObject& popup, const QQuickItem* focused, const QKeyEvent& event)
{
    if (event.key() == Qt::Key_Escape && closesByEscape(popup)) {
        closePopup(popup);
        return true;
    }
    if (!isModal(popup) || isModifier(event) || writes(focused, event))
        return false;
    enterPopup(popup);
    // Tab isn't taken, so that it leads on to the popup's first control.
    return !isTab(event);
}

bool leadToNextRow(const QQuickItem& button, const QKeyEvent& event)
{
    auto* next = isArrow(event) && !isInMenu(button) ? nextInRows(button, event.key()) : nullptr;
    if (next)
        next->forceActiveFocus(Qt::TabFocusReason);
    return next;
}

/// Whether Enter presses the button that has the keyboard: only when the keys have led to it, or a
/// dialog has opened with it. After a click on the button, Enter is for the text or the step around
/// it.
bool takesEnter(const QQuickItem& button)
{
    return button.property("visualFocus").toBool()
        || (popupOf(button) && button.property("focusReason").toInt() != Qt::MouseFocusReason);
}

bool pressByEnter(QQuickItem& button, const QKeyEvent& event)
{
    const bool isForButton = isEnter(event) ? takesEnter(button) : event.key() == Qt::Key_Space;
    if (!isForButton || event.modifiers() & ~Qt::KeypadModifier)
        return false;
    if (event.isAutoRepeat() && !button.property("autoRepeat").toBool())
        return true;
    // Somebody has scrolled the button out of sight since the keys reached it, and the list may
    // have made another row of it: show it before it can be pressed. The items of a menu that has
    // just opened don't have their places yet.
    if (event.type() == QEvent::KeyPress && !isInMenu(button) && !isInSight(button)) {
        bringIntoSight(button, button.boundingRect());
        return true;
    }
    if (isEnter(event)) {
        QKeyEvent space(event.type(), Qt::Key_Space, Qt::NoModifier);
        QCoreApplication::sendEvent(&button, &space);
    }
    return isEnter(event);
}

bool takeForButton(QQuickItem& button, const QKeyEvent& event)
{
    return pressByEnter(button, event)
        || (event.type() == QEvent::KeyPress && leadToNextRow(button, event));
}

bool scroll(QQuickItem& focused, const QKeyEvent& event)
{
    const bool isPageKey = event.key() == Qt::Key_PageUp || event.key() == Qt::Key_PageDown;
    // In a text, all keys but Page Up and Page Down move the caret.
    if (event.modifiers() & ~Qt::KeypadModifier || (isText(&focused) && !isPageKey))
        return false;
    return scrollByKey(focused, roomOf(focused), event.key());
}

/// Takes a key before any item of the window gets it.
bool takeForWindow(QQuickWindow& window, const QKeyEvent& event)
{
    auto* focused = window.activeFocusItem();
    auto* popup = topPopup(window);
    if (isTab(event))
        orderRows(*window.contentItem());
    if (popup && isBack(event)) {
        press(window, Qt::Key_Escape);
        return true;
    }
    if (focused && asksForMenu(event)) {
        pressRightButton(window, *focused, event.timestamp());
        return true;
    }
    if (popup && !hasKeyboard(*popup))
        return takeForCoveringPopup(*popup, focused, event);
    return focused && isTab(event) && leadOnWithoutControl(*focused, event);
}

/// Leads an arrow to the first control of a popup that has nothing to scroll.
bool leadIntoPopup(QQuickItem& room, const QQuickItem& focused, const QKeyEvent& event)
{
    if (!popupOf(room) || focused.activeFocusOnTab() || !isArrow(event))
        return false;
    room.nextItemInFocusChain()->forceActiveFocus(Qt::TabFocusReason);
    return true;
}

/// Takes a key on its way from the focused item up to the window.
bool takeForItem(QQuickItem& item, const QKeyEvent& event)
{
    auto* focused = item.window()->activeFocusItem();
    // "Back" closes the popup that is open, and must not act as a shortcut of the page below it.
    if (event.type() == QEvent::ShortcutOverride)
        return isBack(event) && topPopup(*item.window());
    if (&item == focused && item.inherits("QQuickAbstractButton") && takeForButton(item, event))
        return true;
    if (event.type() != QEvent::KeyPress || !focused || isInMenu(item))
        return false;
    if (onlyHoldsRows(item))
        return scroll(*focused, event) || isArrow(event);
    return isRoom(item) && (scroll(*focused, event) || leadIntoPopup(item, *focused, event));
}

/// Lets somebody who writes press a control and write on: the text keeps the keyboard. Where nobody
/// writes, the pressed control gets it.
void keepKeyboardInText(QQuickItem& pressed)
{
    const auto policy = pressed.property("focusPolicy");
    if (!policy.isValid() || policy.toInt() == Qt::NoFocus)
        return;
    const bool isWriting = isText(pressed.window()->activeFocusItem());
    pressed.setProperty("focusPolicy", int(isWriting ? Qt::TabFocus : Qt::StrongFocus));
    if (!isWriting)
        return;
    // An input method, such as the emoji panel of Windows, may still hold the last word, and the
    // pressed button must find it in the text. On Windows, Qt writes it there only at a reset.
#ifdef Q_OS_WIN
    QGuiApplication::inputMethod()->reset();
#else
    QGuiApplication::inputMethod()->commit();
#endif
}

bool isKey(const QEvent& event)
{
    return event.type() == QEvent::KeyPress || event.type() == QEvent::KeyRelease
        || event.type() == QEvent::ShortcutOverride;
}

bool isPress(const QEvent& event)
{
    return event.type() == QEvent::MouseButtonPress || event.type() == QEvent::TouchBegin;
}

}

Keyboard::Keyboard(QObject* parent)
    : QObject(parent)
{
    qGuiApp->installEventFilter(this);
    connect(qGuiApp, &QGuiApplication::focusObjectChanged, this, &Keyboard::follow);
}

bool Keyboard::eventFilter(QObject* receiver, QEvent* event)
{
    if (event->type() == QEvent::FocusIn)
        selectReached(*receiver, static_cast<const QFocusEvent&>(*event));
    if (!isKey(*event) && !isPress(*event))
        return false;
    bool isTaken = false;
    if (auto* window = qobject_cast<QQuickWindow*>(receiver))
        isTaken = isPress(*event) ? onPointer(*window, *event)
                                  : onKey(*window, static_cast<QKeyEvent&>(*event));
    else if (auto* item = qobject_cast<QQuickItem*>(receiver); item && item->window()) {
        if (isPress(*event))
            keepKeyboardInText(*item);
        else
            isTaken = takeForItem(*item, static_cast<QKeyEvent&>(*event));
    }
    if (isTaken)
        event->accept();
    return isTaken;
}

bool Keyboard::onPointer(QQuickWindow& window, const QEvent& event)
{
    m_isInUse = false;
    m_written.clear();
    const bool isBack = event.type() == QEvent::MouseButtonPress
        && static_cast<const QMouseEvent&>(event).button() == Qt::BackButton;
    if (!isBack || !topPopup(window))
        return false;
    press(window, Qt::Key_Escape);
    return true;
}

bool Keyboard::onKey(QQuickWindow& window, const QKeyEvent& event)
{
    if (event.type() == QEvent::KeyRelease)
        return false;
    auto* focused = window.activeFocusItem();
    // Set here already: no press follows a ShortcutOverride when the key is a shortcut, as the
    // Escape is by which a form is left.
    m_written = isText(focused) && typesText(event) ? focused : nullptr;
    if (event.type() == QEvent::ShortcutOverride)
        return false;
    const bool isTaken = takeForWindow(window, event);
    // Set after the key was taken: the menu key sends a press of the mouse, which resets it.
    m_isInUse = true;
    return isTaken;
}

void Keyboard::follow(QObject* focused)
{
    if (m_focused)
        m_focused->disconnect(this);
    m_focused = qobject_cast<QQuickItem*>(focused);
    if (!m_focused)
        return;
    if (hasComeUnasked(*m_focused)) {
        m_written->forceActiveFocus();
        return;
    }
    // Queued, since the text gets its new height later in this turn.
    if (m_focused->property("cursorRectangle").isValid())
        connect(
            m_focused, SIGNAL(cursorRectangleChanged()), SLOT(showFocus()), Qt::QueuedConnection);
    QMetaObject::invokeMethod(this, &Keyboard::showFocus, Qt::QueuedConnection);
}

/// Whether the keyboard has gone to a popup that opened while somebody typed into a text below it.
bool Keyboard::hasComeUnasked(const QQuickItem& focused) const
{
    const auto* popup = popupOf(focused);
    return m_written && m_written->isVisible() && popup && popup != popupOf(*m_written);
}

/// Draws the ring around the control that the keys have reached, and scrolls to it. After a press
/// of the mouse it does nothing, so that nothing moves away from under the pointer.
void Keyboard::showFocus()
{
    // A page that is still being made has the keyboard, but it is invisible, and its items have no
    // places yet.
    if (!m_focused || !m_isInUse || !m_focused->activeFocusOnTab() || !m_focused->isVisible())
        return;
    // A control hides its ring unless Tab has led to it.
    if (m_focused->metaObject()->indexOfProperty("focusReason") >= 0)
        m_focused->setProperty("focusReason", QVariant::fromValue(Qt::TabFocusReason));
    bringIntoSight(*m_focused, placeOf(*m_focused));
}

}
