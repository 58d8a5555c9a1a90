#pragma once

#include <QTextLayout>

// Qt tears an emoji apart that is composed of several characters: where the mark that asks for
// colour (U+FE0F) stands within it, and keys such as "1️⃣", whose digit every typeface has.
namespace palindorvex {

/// The text to be shown, as long as before: those marks stand behind their emoji.
QString withWholeEmoji(QString text);
/// Such a text, or a part of it, with its emoji as they were written, as it may leave the screen.
QString withEmojiAsIn(const QString& written, QString text);
/// The typeface of the keys in such a text.
QList<QTextLayout::FormatRange> keyFormats(const QString& text);
/// The HTML to be shown, with both.
QString htmlWithWholeEmoji(const QString& html);

}
