#include "main/routes.h"

#include "config/store_config.h"

namespace palindorvex {

namespace {

using namespace PageTransitions;

}

RouteTable appRoutes()
{
    return {
        .frame = "Main/Frame",
        .routes = {
            { .path = "/loading", .page = "Main/StartUpLoading", .transition = None, .isPublic = true },
            { .path = "/", .name = "dashboard" },
            { .path = "/auth", .name = "auth", .isPublic = true },
            { .path = "/scheduled-messages", .name = "scheduled-messages" },
        },
    };
}

void registerSignOutResets(Container&) { }

}
