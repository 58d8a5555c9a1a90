#pragma once

#include <QString>

// Left-to-right pieces inside Persian text, kept in their own order.
namespace palindorvex {

/// A pattern for numbers in groups, such as a phone number or a place on the map. Alone on their
/// line they have no order but their own.
inline const char groupedNumber[]
    = "[+-]?[0-9\\x{06F0}-\\x{06F9}]++(?:(?:, |[ ,./-])[0-9\\x{06F0}-\\x{06F9}]++)+";
/// The whole text as one piece: a number, a file's name, a ratio.
QString isolateLtr(const QString& text);
/// Isolates handles, commands, hashtags and lines of numbers in a text that reads right to left, or
/// `always`.
QString isolateLtrTokens(const QString& text, bool always = false);
/// Markdown ready to be shown: tokens isolated, bare addresses turned into links.
QString isolateMarkdownText(const QString& markdown);
QString isolateMarkdownLinks(const QString& markdown);
/// The address as one piece, which no line ends within while it fits into one.
QString isolateLink(const QString& address);
/// The text without the marks that any of these put there, as it may leave the screen.
QString withoutIsolates(QString text);

}
