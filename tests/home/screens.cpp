#include "harness/screens.h"
#include "core/design/new_features.h"
#include "core/design/theme.h"
#include "features/account/base_controller.h"

using namespace palindorvex;

namespace {

constexpr auto newUser = "09350000001";
constexpr auto troubledUser = "09121234560";
constexpr auto feed = "GET /api/v1/me/dashboard";

void show(Stage& stage, int width, const QString& phone = StandIn::phone)
{
    // The moving drawing of the spotlight would never come to rest for a picture.
    stage.container.read(themeProvider)->setReducedMotion(true);
    stage.signIn(phone);
    await(stage.container.read(account::baseControllerProvider)->base());
    // The window is high enough for the whole page.
    stage.open("Home/DashboardScreen", {}, { width, 1800 });
}

}

void palindorvex::paintScreens(Screens& screens)
{
    const std::pair<QString, QString> users[]
        = { { "new", newUser }, { "busy", StandIn::phone }, { "troubled", troubledUser } };
    for (const auto& [user, phone] : users) {
        // The widths of the page in windows that are 1600, 380, 960 and 720 wide.
        screens.paint("home-" + user,
            [&](Stage& stage, QSize size) { show(stage, size.width() > 600 ? 1336 : 380, phone); });
        screens.paint("home-" + user + "-middle",
            [&](Stage& stage, QSize size) { show(stage, size.width() > 600 ? 880 : 640, phone); });
    }
    screens.paint("home-spotlight-news", [](Stage& stage, QSize size) {
        stage.container.read(newFeaturesProvider)->markSeen("auto_reply");
        show(stage, size.width());
    });
    screens.paint("home-number-under-the-pointer", [](Stage& stage, QSize size) {
        show(stage, size.width());
        const auto* chart = stage.await("activityChart");
        stage.settle(30);
        const auto place = chart->mapToScene({ 0.7 * chart->width(), 60 }).toPoint();
        QTest::mouseMove(&stage.window(), place - QPoint(9, 0));
        QTest::mouseMove(&stage.window(), place);
    });
    screens.paint("home-loading", [](Stage& stage, QSize size) {
        stage.service.next(feed, Fault::none().held());
        show(stage, size.width());
    });
    screens.paint("home-without-feed", [](Stage& stage, QSize size) {
        stage.service.next(feed, Fault::refused(503));
        show(stage, size.width(), newUser);
    });
    screens.paint("home-stale", [](Stage& stage, QSize size) {
        show(stage, size.width());
        stage.await("greeting");
        stage.service.next(feed, Fault::refused(503));
        stage.press(Qt::Key_F5);
    });
}
