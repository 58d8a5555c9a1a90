#pragma once

#include <QTextLayout>

// Qt draws some emoji in pieces: those with the mark for colour (U+FE0F) in their middle, such as
// "🏳️‍🌈", and keycaps such as "1️⃣", whose digit every typeface has. These functions
// keep them whole.
namespace palindorvex {

/// The text for the screen, with the colour marks moved to the ends of their emoji. Its length
/// stays the same.
QString withWholeEmoji(QString text);
/// Undoes withWholeEmoji() in a text that is copied from the screen: its emoji become again what
/// they are in `written`.
QString withEmojiAsIn(const QString& written, QString text);
/// The formats that draw the keycaps of a text in the emoji's typeface.
QList<QTextLayout::FormatRange> keycapFormats(const QString& text);
/// The HTML for the screen, with all its emoji whole.
QString htmlWithWholeEmoji(const QString& html);

}
