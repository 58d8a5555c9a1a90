#pragma once

#include <QString>

// The direction of a whole text; isolation.h keeps a piece within one in order. Qt lays a text out
// in the direction of the first letter that it finds, and takes a flag for a Latin one.
namespace palindorvex {

/// The text laid out in the interface's direction, whatever it begins with: numbers, or what was
/// put together from several parts. A `Label` does this by itself for whatever has a letter of that
/// direction.
QString inReadingDirection(const QString& text);
/// Whether it has a letter of the interface's direction.
bool hasReadingLetter(const QString& text);
/// How a text runs that somebody wrote: as its first letter, from right to left without one. A name
/// or an address at its start says nothing about a Persian text.
Qt::LayoutDirection directionOf(const QString& text);
/// The text laid out in that direction.
QString inOwnDirection(const QString& text);
/// How a line runs while somebody writes it: as the page, whatever it begins with. Only one without
/// a letter of the page's, such as a user name or a phone number, keeps an order of its own.
Qt::LayoutDirection directionOfLine(const QString& line);

}
