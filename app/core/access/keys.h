#pragma once

#include <QKeyEvent>

// What a pressed key is for.
namespace palindorvex {

bool isEnter(const QKeyEvent& event);
bool isArrow(const QKeyEvent& event);
bool isModifier(const QKeyEvent& event);
/// Whether the key means "back", as Alt and the left arrow do in browsers.
bool isBack(const QKeyEvent& event);
/// Whether the key opens the menu that the right mouse button opens.
bool asksForMenu(const QKeyEvent& event);
bool isTab(const QKeyEvent& event);
/// Whether a text that has the keyboard uses the key itself. Enter may send the text, Tab leaves
/// it, and Escape closes what it stands in.
bool isForText(const QKeyEvent& event);
/// Whether the key types a letter, a digit or a space, or deletes one.
bool typesText(const QKeyEvent& event);

}
