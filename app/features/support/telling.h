#pragma once

#include "core/state/operations.h"

namespace palindorvex::support {

/// Shows the user the outcome of an action: the service's message, or `success` if it sent none.
/// Nothing shows when the action did nothing.
void tell(const Outcome& outcome, const QString& success);
}
