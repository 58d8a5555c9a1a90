#pragma once

#include "engine/embedding.h"

namespace palindorvex::runner {

/// Registers the ten native services, each under its own name, in their fixed order.
void registerPlugins(engine::Engine& engine);

}
