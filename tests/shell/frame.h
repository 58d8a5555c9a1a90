#pragma once

#include "core/design/new_features.h"
#include "core/router/router.h"
#include "core/startup/start_up.h"
#include "features/setting/setting_controller.h"
#include "main/routes.h"
#include "support/stage.h"

namespace palindorvex {

/// Opens the signed-in frame on the application's own locations. Of the pages, only the
/// notifications are there: the others have tests of their own.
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

/// Starts the whole application for somebody who is signed in and has seen the introductions.
inline void openApplication(Stage& stage, const QString& location, QSize size = { 1280, 720 })
{
    stage.container.replace(routeTableProvider, std::make_shared<RouteTable>(appRoutes()));
    stage.signIn();
    stage.container.read(newFeaturesProvider)->markSeen("auto_reply_intro");
    stage.container.read(goRouterProvider)->go(location);
    stage.open("Main/MainView", {}, size);
    stage.container.read(startUpProvider)->start();
    if (!stage.await("accountMenu", 15'000))
        qFatal("the application did not start");
    stage.settle(500);
}

}
