/*
 * Registers the pictures of the notification screen and of the bell's list in their loaded,
 * loading and failed states, and two more of the screen. Both helpers sign in, wait for the
 * account, queue the fault and then open the view. That order matters: the view asks for its list
 * as it opens, so the fault has to be there by then.
 */
#include "harness/screens.h"
#include "features/account/base_controller.h"

using namespace palindorvex;

namespace {

void show(Stage& stage, QSize size, const Fault& fault = Fault::none())
{
    stage.signIn();
    await(stage.container.read(account::baseControllerProvider)->base());
    stage.service.next("GET /api/v1/notifications", fault);
    stage.open("Notifications/NotificationsScreen", {}, size);
}

// Differs from show in that the list appears after a click on the bell, and in how long the fault
// lasts.
void openBell(Stage& stage, QSize size, const Fault& fault = Fault::none())
{
    stage.signIn();
    await(stage.container.read(account::baseControllerProvider)->base());
    // When the window changes its width, the bell is made again
    // and asks again: the fault has to stay.
    stage.service.next("GET /api/v1/notifications", fault, StandIn::always);
    stage.popUp("Notifications/NotificationDropdown", {}, size);
    stage.click("notificationsBell");
}

}

void palindorvex::paintScreens(Screens& screens)
{
    screens.paint("notifications-bell", [](Stage& stage, QSize size) { openBell(stage, size); });
    // The answer is held and not released here, so the picture catches the list while it loads.
    screens.paint("notifications-bell-loading",
        [](Stage& stage, QSize size) { openBell(stage, size, Fault::none().held()); });
    screens.paint("notifications-bell-failed",
        [](Stage& stage, QSize size) { openBell(stage, size, Fault::refused(503)); });
    screens.paint("notifications", [](Stage& stage, QSize size) { show(stage, size); });
    screens.paint("notifications-loading",
        [](Stage& stage, QSize size) { show(stage, size, Fault::none().held()); });
    screens.paint("notifications-failed",
        [](Stage& stage, QSize size) { show(stage, size, Fault::refused(503)); });
    screens.paint("notifications-long", [](Stage& stage, QSize size) {
        const auto story = QString(
            "پیام‌های شما از این پس به ترتیب به همه‌ی پیام‌رسان‌ها می‌رسد. ")
                               .repeated(9);
        // A single notification takes the place of the list. Its picture points to a missing file
        // at the service's own address, so the load fails without reaching another host.
        const Json notification { { "id", 1 }, { "notification_type", "public" },
            { "title", "یک خبر بلند با تصویری که دیگر نیست" }, { "body", toJsonString(story) },
            { "path", toJsonString(stage.service.url().toString() + "/missing.png") },
            { "status", "public" }, { "created_at", "2026-05-20T10:00:00Z" } };
        show(stage, size,
            Fault::changed({ { "data", { { "data", boost::json::array { notification } } } } }));
    });
    screens.paint("notifications-read", [](Stage& stage, QSize size) {
        show(stage, size);
        // Everything is read before the filter is set, so the unread list has nothing to show.
        stage.click("markAllRead");
        stage.click("showUnread");
    });
}
