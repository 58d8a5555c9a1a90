#pragma once

#include "core/rich_text/rich_text.h"

// Web and mail addresses in a message, and where its links lead.
namespace palindorvex {

/// The addresses that stand in a text, such as "https://x.ir/a_b", "www.x.ir" and "info@x.ir", by
/// their places.
QMap<qsizetype, QString> addressesIn(const QString& text);

/// The words with their addresses as links. Links whose words name another site show their address
/// instead, and only those to pages, mails and calls remain.
TextPiece withLinks(const TextPiece& words);

}
