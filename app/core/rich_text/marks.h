#pragma once

#include "core/rich_text/rich_text.h"

// What is a mark in a message, and what is text. Whatever shows, copies or edits messages reads
// them here.
namespace palindorvex {

/// A line of a message: its words with their formats, and the attributes of the line itself.
struct MarkdownLine {
    TextPiece words;
    Attributes kind;
    /// The line as it is written, but for the mark of a quotation (">").
    QString written;
    bool isQuoted = false;
};

/// The lines as people read them, without marks and with links to their web addresses. Code between
/// fences ("```") is one line.
QList<MarkdownLine> markdownLines(const QString& markdown);

/// The text for an editor. What it would write back otherwise, such as code or a mark within
/// another one, stays as it is written.
TextPiece editedText(const QString& markdown);

/// The pattern of the address in a markdown link. Other programs write brackets that belong to it
/// unescaped, as in "[a](https://x.ir/b_(c))".
inline const QString linkAddress = "((?:[^()\\s]++|\\([^()\\s]*\\))++|[^)\\s]+)";

}
