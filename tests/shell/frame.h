#pragma once

#include "core/design/new_features.h"
#include "core/design/theme.h"
#include "core/router/router.h"
#include "core/startup/start_up.h"
#include "core/storage/preferences.h"
#include "features/setting/setting_controller.h"
#include "harness/stage.h"
#include "main/routes.h"

namespace palindorvex {

/// Opens the signed-in frame with all routes of the application. Only the page of notifications has
/// its content: the others have tests of their own.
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

/// Whether no page is still moving in or out.
inline bool isInPlace(const QQuickItem& pages)
{
    return std::ranges::all_of(pages.childItems(), [](const QQuickItem* item) {
        const auto isSettled = item->property("isSettled");
        return !item->isVisible()
            || ((!isSettled.isValid() || isSettled.toBool()) && isInPlace(*item));
    });
}

/// Waits until the pages of the router's location are in place and have loaded their content.
inline void awaitPages(Stage& stage)
{
    QCoreApplication::processEvents();
    if (!QTest::qWaitFor(
            [&] { return isInPlace(*stage.window().contentItem()); }, slowness * 15'000))
        qFatal("the page did not come");
    // The skeletons of content that is still being loaded don't move
    // either, and would pass for a settled page.
    if (!QTest::qWaitFor([&] { return !stage.find("در حال بارگذاری…"); }, slowness * 15'000))
        qFatal("the page is still loading");
    stage.settle(300);
}

/// Starts the whole application for somebody who is signed in and has seen the introductions.
inline void openSignedIn(Stage& stage, const QString& location, QSize size = { 1280, 720 },
    const QString& phone = StandIn::phone)
{
    stage.container.replace(routeTableProvider, std::make_shared<RouteTable>(appRoutes()));
    // Without reduced motion, pages with endless animations would never settle.
    stage.container.read(themeProvider)->setReducedMotion(true);
    stage.signIn(phone);
    stage.container.read(newFeaturesProvider)->markSeen("auto_reply_intro");
    stage.container.read(preferencesProvider)->setValue("news_intro_done", true);
    stage.container.read(goRouterProvider)->go(location);
    stage.open("Main/MainView", {}, size);
    stage.container.read(startUpProvider)->start();
    const auto hasStarted = [&] { return stage.find("accountMenu") && !stage.find("splashScene"); };
    if (!QTest::qWaitFor(hasStarted, slowness * 15'000))
        qFatal("the application did not start");
    awaitPages(stage);
}

}
