#pragma once

#include <QString>

// Marks that keep left-to-right pieces, such as addresses and numbers, in order within Persian
// text.
namespace palindorvex {

/// The whole text as one left-to-right piece: a number, a file's name, a ratio.
QString isolateLtr(const QString& text);
/// Keeps the handles, commands, hashtags and lines of numbers of a right-to-left text in order;
/// with `always`, those of any text.
QString isolateLtrTokens(const QString& text, bool always = false);
/// The address as one left-to-right piece, in which no line ends at a slash or a hyphen while the
/// address fits into one line.
QString isolateLink(const QString& address);
/// The text without all marks of these functions, to be copied or read aloud.
QString withoutIsolates(QString text);

}
