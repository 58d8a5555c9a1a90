#pragma once

#include "core/router/router.h"
#include "features/setting/setting_controller.h"
#include "main/routes.h"
#include "support/stage.h"

namespace palindorvex {

/// Opens the signed-in frame on the application's own locations. Of the pages, only the notifications
/// are there: the others have tests of their own.
inline void openFrame(Stage& stage, const QString& location = "/", QSize size = { 1280, 720 })
{
    const auto table = std::make_shared<RouteTable>(appRoutes());
    for (auto& route : table->routes) {
        if (route.name != "notifications")
            route.page.clear();
    }
    stage.container.replace(routeTableProvider, table);
    stage.signIn();
    const auto router = stage.container.read(goRouterProvider);
    router->go(location);
    router->start();
    stage.open("Shell/BaseLayout", {}, size);
}

}
