#pragma once

#include <QString>

// The direction of a whole text; isolation.h keeps a piece within one in order. Qt lays a text out
// in the direction of the first letter that it finds, and takes a flag for a Latin one.
namespace palindorvex {

/// The text with a mark that lays it out in the interface's direction, whatever it begins with.
/// Numbers and texts that are put together from several parts need it; a `Label` does it by itself
/// for a text that has a letter of that direction.
QString inReadingDirection(const QString& text);
/// Whether the text has a letter of the interface's direction.
bool hasReadingLetter(const QString& text);
/// The direction of a text that somebody wrote: that of its first letter, or from right to left
/// without one. A name or an address at its start says nothing about a Persian text.
Qt::LayoutDirection directionOf(const QString& text);
/// The text with a mark, if it needs one, that lays it out as directionOf() says.
QString inOwnDirection(const QString& text);
/// The direction of a line while somebody writes it: that of the interface, whatever it begins
/// with. Only a line without a letter of that direction, such as a user name or a phone number, may
/// run from left to right.
Qt::LayoutDirection directionOfLine(const QString& line);

}
