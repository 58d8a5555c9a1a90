#pragma once

#include <QQuickItem>

class QQuickWindow;

// Dialogs, sheets, panels and menus, which Qt gives no C++ type.
namespace palindorvex {

/// What they all stand in; null before there is one.
QQuickItem* overlayOf(const QQuickWindow& window);
/// The uppermost one that is open; tooltips are none.
QObject* topPopup(const QQuickWindow& window);
/// The one in which the item stands, if any.
QObject* popupOf(const QQuickItem& item);
/// Whether a modal one is open over the item and what it stands in.
bool isBehindModal(const QQuickItem& item);
/// Whether one is open that belongs to the item, such as the menu of a button.
bool hasOpened(const QQuickItem& item);

/// Whether one that takes the keyboard is still coming or going.
bool isAnyMoving(const QQuickWindow& window);

bool hasKeyboard(const QObject& popup);
bool isModal(const QObject& popup);
bool closesByEscape(const QObject& popup);
/// As Escape does: a dialog is told that it was declined.
void closePopup(QObject& popup);
/// Gives it the keyboard, and none of its controls.
void enterPopup(QObject& popup);

}
