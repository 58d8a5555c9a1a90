#pragma once

#include "core/rich_text/rich_text_controller.h"

// The service stores every message, signature and template as a small markdown dialect.
namespace palindorvex {

QString quillDeltaToMarkdown(const RichText& document);
RichText markdownToQuillDocument(const QString& markdown);
/// A new controller with the text in it and the caret at its end.
std::unique_ptr<RichTextController> quillControllerFromMarkdown(const QString& markdown);

/// A piece of a markdown line, with its formats or its link.
struct MarkdownSegment {
    QString text;
    bool bold = false;
    bool italic = false;
    bool strike = false;
    QString link;
    bool operator==(const MarkdownSegment&) const = default;
};
QList<MarkdownSegment> parseMarkdownLine(const QString& line);

/// The pattern of words that single stars put in italics. Every other single star is text, as in
/// the size "10*20*30" or in "*140*11#", a code to dial.
inline const QString starItalics
    = "(?<![\\w*])\\*(?![*\\s#])((?:[^*\\n]++|\\*\\*)+?)(?<![*\\s])\\*(?![*#\\p{L}\\p{N}])";

/// The pattern of the address in a markdown link. Other programs write brackets that belong to it
/// unescaped, as in "[a](https://x.ir/b_(c))".
inline const QString linkAddress = "((?:[^()\\s]++|\\([^()\\s]*\\))++|[^)\\s]+)";

/// The address with blanks and brackets escaped, so that it can stand in a markdown link.
QString escapedAddress(const QString& link);

/// Whether a link's text is just its own address, however that is written.
bool isSameUrlLink(const QString& text, const QString& link);

}
