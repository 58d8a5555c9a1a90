#pragma once

#include "core/startup/start_up.h"
#include "harness/stage.h"
#include "main/routes.h"

namespace palindorvex {

/// Opens the whole application on the page at `location`, without the splash scene.
inline void openApplication(Stage& stage, const QString& location)
{
    stage.container.replace(routeTableProvider, std::make_shared<RouteTable>(appRoutes()));
    const auto startUp = stage.container.read(startUpProvider);
    stage.container.read(goRouterProvider)->go(location);
    await(startUp->start());
    const auto* content = stage.open("Main/AppContent");
    if (!QTest::qWaitFor([=] { return content->property("isReady").toBool(); }, slowness * 15'000))
        qFatal("the page did not come");
}

}
