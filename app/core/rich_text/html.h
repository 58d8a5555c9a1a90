#pragma once

#include "core/rich_text/rich_text.h"

namespace palindorvex {

/// For other programs, through the clipboard.
QString toHtml(const RichText& document);

/// Of what other programs copied, the formats that a message can have: bold, italic, underlined and
/// struck text, web links and lists. Nothing that the text names is loaded.
RichText fromHtml(const QString& html);

/// A message with all that its markdown means to others, for reading only: lists, nested marks,
/// code. A line separator inside a line is a line break that begins no new paragraph.
RichText readMarkdown(const QString& markdown);

}
