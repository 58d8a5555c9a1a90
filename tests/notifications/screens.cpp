#include "features/base/base_controller.h"
#include "support/screens.h"

using namespace palindorvex;

namespace {

void show(Stage& stage, QSize size, const Fault& fault = Fault::none())
{
    stage.signIn();
    await(stage.container.read(base::baseControllerProvider)->base());
    stage.service.next("GET /api/v1/notifications", fault);
    stage.open("Notifications/NotificationsScreen", {}, size);
}

}

void palindorvex::paintScreens(Screens& screens)
{
    screens.paint("notifications", [](Stage& stage, QSize size) { show(stage, size); });
    screens.paint(
        "notifications-loading", [](Stage& stage, QSize size) { show(stage, size, Fault::none().held()); });
    screens.paint(
        "notifications-failed", [](Stage& stage, QSize size) { show(stage, size, Fault::refused(503)); });
    screens.paint("notifications-read", [](Stage& stage, QSize size) {
        show(stage, size);
        stage.click("markAllRead");
        stage.click("showUnread");
    });
}
