#pragma once

#include "core/words/word_list.h"

namespace palindorvex::autosend {

/// What a rule's lists of words take. `skipsNothing`: none of them may hold "!skip", which stops a
/// whole post.
WordRules autosendWords(QStringList fixed = {}, bool skipsNothing = false);

}
