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
/// The direction of a text that somebody wrote: that of its first letter. Without any letter, it is
/// from right to left, but numbers in a row, such as those of a phone or a card, would change their
/// places. A name or an address at its start says nothing about a Persian text.
Qt::LayoutDirection directionOf(const QString& text);
/// The text with marks around each of its lines, which let it run as directionOf() says of that
/// line alone, much as messengers show it. Otherwise a phone number could stand backwards because
/// of the letters above it.
QString isolateLines(
    const QString& text, Qt::LayoutDirection (*directionOfEach)(const QString&) = directionOf);
/// The same for a label: marks at the start also decide at which side the text begins.
QString inOwnDirection(const QString& text);
/// The direction of a line while somebody writes it: that of the interface, whatever it begins
/// with. Only a line without a letter of that direction, such as a user name or a phone number, may
/// run from left to right.
Qt::LayoutDirection directionOfLine(const QString& line);

}
