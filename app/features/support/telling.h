#pragma once

#include "core/state/operations.h"

namespace palindorvex::support {

/// Tells the user what came of it, in the service's words where it has some. Nothing, when nothing
/// was done.
void tell(const Outcome& outcome, const QString& success);
}
