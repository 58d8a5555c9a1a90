#pragma once

#include <QKeyEvent>

// What a pressed key is for.
namespace palindorvex {

bool isEnter(const QKeyEvent& event);
bool isArrow(const QKeyEvent& event);
bool isModifier(const QKeyEvent& event);
/// The way back, as the system and browsers have it.
bool isBack(const QKeyEvent& event);
/// The menu under the right mouse button.
bool asksForMenu(const QKeyEvent& event);
/// On to another control.
bool leaves(const QKeyEvent& event);
/// Within a text: Enter may send it, and Tab leaves it.
bool writes(const QKeyEvent& event);
/// A letter, a digit, a blank, or one of them taken back.
bool typesText(const QKeyEvent& event);

}
