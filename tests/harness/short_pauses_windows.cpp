#include "harness/short_pauses.h"

namespace palindorvex {

// Pauses take their usual time here.
ShortPauses::ShortPauses() = default;
ShortPauses::~ShortPauses() = default;

}
