#pragma once

#include "core/rich_text/rich_text.h"

// How text takes on formats.
namespace palindorvex {

/// The formats of characters that are typed in place of the range: those of the first one replaced
/// or, when nothing is replaced, of the one before. A link goes on only between two characters of
/// its own.
Attributes typedStyle(const RichText& document, qsizetype index, qsizetype length);

/// The formats that all characters and all lines of the range have in common.
Attributes commonStyle(const RichText& document, qsizetype index, qsizetype length);

/// The text with one set of formats for its characters and one for its lines.
TextPiece styledText(const QString& text, const Attributes& characters, const Attributes& lines);

/// The piece with an attribute set, or removed with null or false.
TextPiece formatted(const TextPiece& piece, const QString& attribute, const QVariant& value);

/// The text with "\n" for every kind of line break, and without code points that are no characters.
QString cleanText(QString text);

}
