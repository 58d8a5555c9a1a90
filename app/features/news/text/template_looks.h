#pragma once

#include "core/rich_text/rich_text.h"

#include <QFlags>

namespace palindorvex::news {

/// How one character of a template is drawn.
enum class TemplateLook {
    Bold = 1,
    Italic = 2,
    Underlined = 4,
    Struck = 8,
    Quote = 16,
    Hidden = 32,
    Link = 64,
    /// The character belongs to a mark such as "**", which the message won't show.
    Mark = 128,
    Field = 256,
    /// The character is the invisible mark before or behind a field's name, drawn as empty space.
    FieldEdge = 512,
};
Q_DECLARE_FLAGS(TemplateLooks, TemplateLook)
Q_DECLARE_OPERATORS_FOR_FLAGS(TemplateLooks)

/// The looks of each character. They are found for the whole text, since marks can span lines.
QList<TemplateLooks> templateLooks(const TextPiece& text);

}
