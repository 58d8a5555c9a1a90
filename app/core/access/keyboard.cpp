#include "core/access/keyboard.h"

#include "core/access/accessible.h"
#include "core/access/keys.h"
#include "core/access/popups.h"
#include "core/access/rows.h"
#include "core/access/scrolling.h"
#include "core/access/step_keyboard.h"

#include <QGuiApplication>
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

/// As in every desktop program: what is typed next takes the place of what stands there. Not in a
/// code's cells, where nobody would see that it is selected.
void selectReached(QObject& reached, const QFocusEvent& event)
{
    const bool isByTab
        = event.reason() == Qt::TabFocusReason || event.reason() == Qt::BacktabFocusReason;
    if (isByTab && reached.inherits("QQuickTextInput")
        && reached.property("selectByMouse").toBool())
        QMetaObject::invokeMethod(&reached, "selectAll");
}

/// The caret of a text, the current cell of a grid, otherwise the whole control.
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
    // The middle of something large may lie under other things.
    const auto seen = placeInSight(focused, part);
    const auto place = (seen.isEmpty() ? focused.mapRectToScene(part) : seen).center();
    for (const auto type : { QEvent::MouseButtonPress, QEvent::MouseButtonRelease }) {
        const auto held = type == QEvent::MouseButtonPress ? Qt::RightButton : Qt::NoButton;
        QMouseEvent event(
            type, place, place, window.mapToGlobal(place), Qt::RightButton, held, Qt::NoModifier);
        // Without it, the button would count as held for long.
        event.setTimestamp(time);
        QCoreApplication::sendEvent(&window, &event);
    }
}

/// A list that Tab doesn't stop at only holds its rows; another one is a control with keys of its
/// own.
bool onlyHoldsRows(const QQuickItem& item)
{
    return item.inherits("QQuickItemView") && !item.activeFocusOnTab();
}

/// A menu moves through its items by itself.
bool isInMenu(const QQuickItem& item)
{
    const auto* popup = popupOf(item);
    return popup && popup->inherits("QQuickMenu");
}

/// A popup, or all of the window: a key that comes up to here was taken by nobody within.
bool isRoom(const QQuickItem& item)
{
    return !item.parentItem() || popupOf(item) != popupOf(*item.parentItem());
}

QQuickItem& roomOf(QQuickItem& item) { return isRoom(item) ? item : roomOf(*item.parentItem()); }

/// A button that is at work can't be pressed, and has left the keyboard to what is around it.
bool leadOnFromDisabled(const QQuickItem& focused, const QKeyEvent& event)
{
    auto* left = focused.isFocusScope() ? focused.scopedFocusItem() : nullptr;
    if (!left || left->isEnabled() || !left->isVisible() || !left->activeFocusOnTab())
        return false;
    const bool isForward = event.key() == Qt::Key_Tab;
    left->nextItemInFocusChain(isForward)->forceActiveFocus(
        isForward ? Qt::TabFocusReason : Qt::BacktabFocusReason);
    return true;
}

/// What has no keyboard lets the writing go on below it.
bool takeForCoveringPopup(QObject& popup, const QQuickItem* focused, const QKeyEvent& event)
{
    if (event.key() == Qt::Key_Escape && closesByEscape(popup)) {
        closePopup(popup);
        return true;
    }
    if (!isModal(popup) || isModifier(event) || (isText(focused) && writes(event)))
        return false;
    enterPopup(popup);
    // Tab goes on to its first control.
    return !leaves(event);
}

bool leadToNextRow(const QQuickItem& button, const QKeyEvent& event)
{
    auto* next = isArrow(event) && !isInMenu(button) ? nextInRows(button, event.key()) : nullptr;
    if (next)
        next->forceActiveFocus(Qt::TabFocusReason);
    return next;
}

/// Enter is for a button only when the keys have led to it, or a dialog that has opened with it.
/// After a click on the button, Enter is for the text or the step around it.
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
    // Since it was reached, somebody has scrolled on, and a list may have made another row of it.
    // Only a menu that has just opened is still without its places.
    if (event.type() == QEvent::KeyPress && !isInMenu(button) && !isInSight(button)) {
        bringIntoSight(button, button.boundingRect());
        return true;
    }
    if (isEnter(event)) {
        QKeyEvent blank(event.type(), Qt::Key_Space, Qt::NoModifier);
        QCoreApplication::sendEvent(&button, &blank);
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
    // The other keys move the caret.
    if (event.modifiers() & ~Qt::KeypadModifier || (isText(&focused) && !isPageKey))
        return false;
    return scrollByKey(focused, roomOf(focused), event.key());
}

/// Before anything in the window gets the key.
bool takeForWindow(QQuickWindow& window, const QKeyEvent& event)
{
    auto* focused = window.activeFocusItem();
    auto* popup = topPopup(window);
    if (leaves(event))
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
    return focused && leaves(event) && leadOnFromDisabled(*focused, event);
}

/// An arrow finds the first control of a popup that has nothing to scroll.
bool leadIntoPopup(QQuickItem& room, const QQuickItem& focused, const QKeyEvent& event)
{
    if (!popupOf(room) || focused.activeFocusOnTab() || !isArrow(event))
        return false;
    room.nextItemInFocusChain()->forceActiveFocus(Qt::TabFocusReason);
    return true;
}

/// On the key's way from what has the focus to the window.
bool takeForItem(QQuickItem& item, const QKeyEvent& event)
{
    auto* focused = item.window()->activeFocusItem();
    // Shortcuts would act on the page below what is open.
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
    else if (auto* item = qobject_cast<QQuickItem*>(receiver); item && item->window())
        isTaken = isKey(*event) && takeForItem(*item, static_cast<QKeyEvent&>(*event));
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
    if (event.type() != QEvent::KeyPress)
        return false;
    auto* focused = window.activeFocusItem();
    m_written = isText(focused) && typesText(event) ? focused : nullptr;
    const bool isTaken = takeForWindow(window, event);
    // Also after a press of the right button in its place.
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
    // Later, when the text has its new height.
    if (m_focused->property("cursorRectangle").isValid())
        connect(
            m_focused, SIGNAL(cursorRectangleChanged()), SLOT(showFocus()), Qt::QueuedConnection);
    QMetaObject::invokeMethod(this, &Keyboard::showFocus, Qt::QueuedConnection);
}

/// Whoever types into a text has not asked for what opens then.
bool Keyboard::hasComeUnasked(const QQuickItem& focused) const
{
    const auto* popup = popupOf(focused);
    return m_written && m_written->isVisible() && popup && popup != popupOf(*m_written);
}

/// A press must not move anything away from under the pointer.
void Keyboard::showFocus()
{
    // A page that is still being made has the keyboard already, but no places yet.
    if (!m_focused || !m_isInUse || !m_focused->activeFocusOnTab() || !m_focused->isVisible())
        return;
    // A control hides its ring unless Tab has led to it.
    if (m_focused->metaObject()->indexOfProperty("focusReason") >= 0)
        m_focused->setProperty("focusReason", QVariant::fromValue(Qt::TabFocusReason));
    bringIntoSight(*m_focused, placeOf(*m_focused));
}

}
