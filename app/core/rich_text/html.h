#pragma once

#include "core/rich_text/rich_text.h"

namespace palindorvex {

/// The document as HTML, for the clipboard and for texts on the screen.
QString toHtml(const RichText& document);

/// Reads HTML that another program has copied, with the formats that a message can have: bold,
/// italic, underlined and struck text, web links and lists. Nothing that the HTML names is loaded.
RichText fromHtml(const QString& html);

/// A part of a message: code between two fences ("```"), or the words around it.
struct MarkdownPart {
    QString text;
    bool isCode = false;
    bool operator==(const MarkdownPart&) const = default;
};
/// The parts of a message that hold any text, without the line breaks around them.
QList<MarkdownPart> markdownParts(const QString& markdown);

/// Reads a message's markdown for display, with all that it means to others: lists, nested marks,
/// code. (For editing there is `markdownToQuillDocument`.) Lines stay apart, as in every chat: a
/// line separator is a line break that begins no new paragraph.
RichText readMarkdown(const QString& markdown);

}
