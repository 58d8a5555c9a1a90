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
    /// Part of a mark, not of the message.
    Mark = 128,
    Field = 256,
    /// Before or behind a field's name: room, and nothing else.
    FieldEdge = 512,
};
Q_DECLARE_FLAGS(TemplateLooks, TemplateLook)
Q_DECLARE_OPERATORS_FOR_FLAGS(TemplateLooks)

/// One for each character. Marks span lines, so no line can be told by itself.
QList<TemplateLooks> templateLooks(const TextPiece& text);

}
