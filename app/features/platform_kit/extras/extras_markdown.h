#pragma once

#include "core/rich_text/rich_text.h"

// Signatures and replacements have a markdown of their own: bold **…**, italic *…*, struck ~~…~~
// and links, each around one piece of a line, and nothing else. Nothing is escaped.
namespace palindorvex::platform_kit {

/// The document in this markdown, without formats that it doesn't have. Blanks at the start and the
/// end stay.
QString markdownOf(const RichText& document);

/// The document that was written in this markdown.
RichText documentOf(const QString& markdown);

}
