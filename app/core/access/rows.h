#pragma once

#include <QQuickItem>

// Things of one kind side by side or one below the other: the rows of a list, chips, tiles,
// answers.
namespace palindorvex {

/// The control to which an arrow leads from a row: the next row itself, or the first control in it.
/// Null where the rows end.
QQuickItem* nextInRows(const QQuickItem& control, int arrow);

/// To which Tab leads first in the room: of answers that exclude each other, the chosen one. Null
/// when nothing there can be pressed.
QQuickItem* firstAnswer(const QQuickItem& room);

/// Lets Tab go through the lists of the window as they are read. Left alone, it takes a list's
/// parts as they were made: its end before its rows, and last the rows that were scrolled back into
/// sight.
void orderRows(QQuickItem& room);

}
