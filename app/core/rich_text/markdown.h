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

/// The address with blanks and closing brackets escaped, so that it can stand in a markdown link.
QString escapedAddress(const QString& link);

/// Whether a link's text is just its own address, however that is written.
bool isSameUrlLink(const QString& text, const QString& link);

}
