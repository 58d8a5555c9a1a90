#pragma once

#include "core/state/container.h"

namespace palindorvex::account {

/// Where the system has push messages: tells the service where to send them, and opens those that
/// are tapped.
void startPush(Container& container);

}
