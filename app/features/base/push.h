#pragma once

#include "core/state/container.h"

namespace palindorvex::base {

/// Where the system has push messages: tells the service where to send them, and opens those that
/// are tapped.
void startPush(Container& container);

}
