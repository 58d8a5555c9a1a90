#pragma once

#include "core/rich_text/rich_text.h"

// How text takes on formats.
namespace palindorvex {

/// The style of characters that are typed in place of the range: that of the first one replaced, or
/// of the one before. A link goes on only between two characters of its own.
Attributes typedStyle(const RichText& document, qsizetype index, qsizetype length);

/// What all characters and lines of the range have in common.
Attributes commonStyle(const RichText& document, qsizetype index, qsizetype length);

/// The text with one style for its characters and one for its lines.
TextPiece styledText(const QString& text, const Attributes& characters, const Attributes& lines);

/// The piece with an attribute set, or taken away with null or false.
TextPiece formatted(const TextPiece& piece, const QString& attribute, const QVariant& value);

/// With the line breaks of a document, and without characters that are none.
QString cleanText(QString text);

}
