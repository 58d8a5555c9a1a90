#pragma once

#include "core/router/route.h"
#include "core/state/container.h"

namespace palindorvex {

/// The table of screens.
RouteTable appRoutes();

/// What a sign-out resets besides the session: the caches and controllers that live for the whole
/// run.
void registerSignOutResets(Container& container);

}
