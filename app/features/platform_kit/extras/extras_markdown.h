#pragma once

#include "core/rich_text/rich_text.h"

// Signatures and replacements have a markdown of their own: bold **…**, italic *…*, struck ~~…~~
// and links, each around one piece of a line, and nothing else. Nothing is escaped.
namespace palindorvex::platform_kit {

/// Other formats are left out. The text keeps its outer blanks.
QString markdownOf(const RichText& document);

/// The document that was written so.
RichText documentOf(const QString& markdown);

}
