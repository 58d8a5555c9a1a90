#pragma once

#include "core/state/container.h"

namespace palindorvex::account {

/// Starts push messages if the operating system has them: tells the service where to send them, and
/// opens those that the user taps.
void startPush(Container& container);

}
