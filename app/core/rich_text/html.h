#pragma once

#include "core/rich_text/rich_text.h"

namespace palindorvex {

/// The document as HTML, for the clipboard and for texts on the screen.
QString toHtml(const RichText& document);

/// Reads HTML that another program has copied, with the formats that a message can have: bold,
/// italic, underlined and struck text, web links and lists. Nothing that the HTML names is loaded.
RichText fromHtml(const QString& html);

/// Whether the HTML is one table with nothing around it, as spreadsheets copy their cells.
bool isTable(const QString& html);

}
