#pragma once

#include "core/words/word_list.h"

namespace palindorvex::autosend {

/// The rules for a list of words in an AutoSend rule. The `fixed` words always stay in the list.
/// With `refusesSkipSign`, no word may contain "!skip", which keeps a whole post from being sent.
WordRules autosendWords(QStringList fixed = {}, bool refusesSkipSign = false);

}
