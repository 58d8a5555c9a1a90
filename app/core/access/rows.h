#pragma once

#include <QQuickItem>

// How keys go through items of one type that stand side by side or one below the other, such as the
// rows of a list, chips, tiles or answers.
namespace palindorvex {

/// The control to which an arrow leads from a row: the next row itself, or the first control in it.
/// Null where the rows end.
QQuickItem* nextInRows(const QQuickItem& control, int arrow);

/// The control to which Tab leads first in the room: the chosen one, where it is one of several
/// answers that exclude each other. Null when the room has no control.
QQuickItem* firstAnswer(const QQuickItem& room);

/// Lets Tab go through the lists in the room as they are read. Left alone, Tab takes the parts of a
/// list in the order in which they were made: its end before its rows, and last the rows that were
/// scrolled back into sight.
void orderRows(QQuickItem& room);

}
