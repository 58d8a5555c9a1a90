#pragma once

#include "core/rich_text/rich_text_controller.h"

// The service stores every message, signature and template as a small markdown dialect.
namespace palindorvex {

QString quillDeltaToMarkdown(const RichText& document);
RichText markdownToQuillDocument(const QString& markdown);
/// A new controller with the text in it and the caret at its end.
std::unique_ptr<RichTextController> quillControllerFromMarkdown(const QString& markdown);

/// What stands before a line of a list, such as "- "; empty for other lines.
QString listMark(const Attributes& line);

/// The address with blanks and brackets escaped, so that it can stand in a markdown link.
QString escapedAddress(const QString& link);

/// Whether a link's text is just its own address, however that is written.
bool isSameUrlLink(const QString& text, const QString& link);

}
