#pragma once

#include <QString>

namespace palindorvex {

/// Whether the text contains what is searched for, in capitals or not, and with "ی" and "ک" or with
/// the Arabic letters that some keyboards write.
bool hasWords(const QString& text, const QString& searched);

}
