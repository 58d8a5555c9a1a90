#pragma once

#include "core/rich_text/rich_text.h"

namespace palindorvex {

/// For other programs, through the clipboard.
QString toHtml(const RichText& document);

/// Of what other programs copied, the formats that a message can have: bold, italic, underlined and
/// struck text, web links and lists. Nothing that the text names is loaded.
RichText fromHtml(const QString& html);

/// A part of a message: code between two fences ("```"), or the words around it.
struct MarkdownPart {
    QString text;
    bool isCode = false;
    bool operator==(const MarkdownPart&) const = default;
};
/// Those that hold anything, without the line breaks around them.
QList<MarkdownPart> markdownParts(const QString& markdown);

/// A message with all that its markdown means to others, for reading only: lists, nested marks,
/// code. Its lines stay apart, as in every chat: a line separator is a line break that begins no
/// new paragraph.
RichText readMarkdown(const QString& markdown);

}
