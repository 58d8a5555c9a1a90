#pragma once

#include "core/rich_text/rich_text.h"

// What is a mark in a message, and what is text. Whatever shows, copies or edits messages reads
// them here.
namespace palindorvex {

/// A line of a message: its words with their formats, and the attributes of the line itself.
struct MarkdownLine {
    TextPiece words;
    Attributes kind;
};

/// The lines as people read them, without marks and with links to their web addresses.
QList<MarkdownLine> markdownLines(const QString& markdown);

/// The lines for an editor. What it would write back otherwise, such as code or a mark within
/// another one, stays as it is written.
QList<MarkdownLine> editedLines(const QString& markdown);

/// The piece with its web and mail addresses as links.
TextPiece withLinks(const TextInsert& piece);

/// A part of a message: code between two fences ("```"), or the words around it.
struct MarkdownPart {
    QString text;
    bool isCode = false;
    bool operator==(const MarkdownPart&) const = default;
};
/// The parts of a message that hold any text, without the line breaks around them.
QList<MarkdownPart> markdownParts(const QString& markdown);

/// The pattern of the address in a markdown link. Other programs write brackets that belong to it
/// unescaped, as in "[a](https://x.ir/b_(c))".
inline const QString linkAddress = "((?:[^()\\s]++|\\([^()\\s]*\\))++|[^)\\s]+)";

}
