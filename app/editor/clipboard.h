#pragma once

#include "core/rich_text/rich_text.h"

#include <optional>

namespace palindorvex::editor {

/// Copies a text with its formats, for this program and for others.
void copyToClipboard(const RichText& text);

/// The copied text, with the formats that a message can have; nothing when no text was copied.
std::optional<RichText> textOnClipboard();
QString plainTextOnClipboard();

}
