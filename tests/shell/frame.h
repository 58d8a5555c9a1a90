#pragma once

#include "core/router/router.h"
#include "main/routes.h"
#include "support/stage.h"

namespace palindorvex {

/// Opens the signed-in frame with the application's own pages.
inline void openFrame(Stage& stage, const QString& location = "/", QSize size = { 1280, 720 })
{
    stage.container.replace(routeTableProvider, std::make_shared<RouteTable>(appRoutes()));
    stage.signIn();
    const auto router = stage.container.read(goRouterProvider);
    router->go(location);
    router->start();
    stage.open("Shell/BaseLayout", {}, size);
}

}
