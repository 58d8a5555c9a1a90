#pragma once

#include <QString>

// Qt lays a text out in the direction of the first letter that it finds, and takes a flag for a
// Latin one.
namespace palindorvex {

/// The text laid out in the interface's direction, whatever it begins with: numbers, or what was
/// put together from several parts. A `Label` does this by itself for whatever has a letter of that
/// direction.
QString inReadingDirection(const QString& text);
/// Whether it has a letter of the interface's direction.
bool hasReadingLetter(const QString& text);
/// The text in the direction of its own first letter, as somebody wrote it.
QString inOwnDirection(const QString& text);

}
