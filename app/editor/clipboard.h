#pragma once

#include "core/rich_text/rich_text.h"

#include <optional>

namespace palindorvex::editor {

/// With its formats, for this program and for others.
void copyToClipboard(const RichText& text);

/// With the formats that a message can have; nothing when no text was copied.
std::optional<RichText> textOnClipboard();
QString plainTextOnClipboard();

}
