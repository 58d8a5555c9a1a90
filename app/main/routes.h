#pragma once

#include "core/router/route.h"
#include "core/state/container.h"

namespace palindorvex {

/// The table of all pages with their routes.
RouteTable appRoutes();

}
