#include "support/screens.h"
#include "core/router/router.h"

using namespace palindorvex;

void palindorvex::paintScreens(Screens& screens)
{
    screens.paint(
        "not-found", [](Stage& stage, QSize size) { stage.open("Core/Error404", {}, size); });
    screens.paint("not-found-signed-in", [](Stage& stage, QSize size) {
        stage.signIn();
        stage.container.replace(routeTableProvider,
            std::make_shared<RouteTable>(RouteTable { .routes = { { .path = "/nowhere" } } }));
        const auto router = stage.container.read(goRouterProvider);
        router->start();
        router->go("/nowhere");
        stage.open("Core/Error404", {}, size);
    });
    screens.paint("error-fallback",
        [](Stage& stage, QSize size) { stage.open("Core/AppErrorFallback", {}, size); });
}
