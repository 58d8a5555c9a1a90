#pragma once

#include "core/rich_text/rich_text_controller.h"

// The service stores every message, signature and template as a small markdown dialect.
namespace palindorvex {

QString quillDeltaToMarkdown(const RichText& document);
RichText markdownToQuillDocument(const QString& markdown);
/// With the caret at the end of the text.
std::unique_ptr<RichTextController> quillControllerFromMarkdown(const QString& markdown);

/// A run of one markdown line, with its marks or a link.
struct MarkdownSegment {
    QString text;
    bool bold = false;
    bool italic = false;
    bool strike = false;
    QString link;
    bool operator==(const MarkdownSegment&) const = default;
};
QList<MarkdownSegment> parseMarkdownLine(const QString& line);

/// The address as it may stand in a link.
QString escapedAddress(const QString& link);

/// Whether a link's text is just its own address, however that is written.
bool isSameUrlLink(const QString& text, const QString& link);

}
