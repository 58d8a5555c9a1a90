#pragma once

#include <QQuickItem>

class QQuickWindow;

// Functions for dialogs, sheets, panels and menus, for which Qt has no public C++ type.
namespace palindorvex {

/// The item over the page in which all popups stand; null before the first one is made.
QQuickItem* overlayOf(const QQuickWindow& window);
/// The uppermost open popup, tooltips left out; null when none is open.
QObject* topPopup(const QQuickWindow& window);
/// The popup in which the item stands; null when it stands in the page.
QObject* popupOf(const QQuickItem& item);
/// Whether a modal popup is open over the item and over the popup in which it stands.
bool isBehindModal(const QQuickItem& item);

/// Whether a popup that takes the keyboard is still opening or closing.
bool isAnyMoving(const QQuickWindow& window);

bool hasKeyboard(const QObject& popup);
bool isModal(const QObject& popup);
bool closesByEscape(const QObject& popup);
/// Closes the popup as Escape does: a dialog is told that it was declined.
void closePopup(QObject& popup);
/// Gives the keyboard to the popup itself: Tab then leads to its first control.
void enterPopup(QObject& popup);

}
