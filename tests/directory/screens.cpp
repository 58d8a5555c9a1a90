#include "support/screens.h"
#include "core/design/theme.h"

using namespace palindorvex;

namespace {

constexpr auto newUser = "09350000001";
constexpr auto list = "GET /api/v1/platforms";

void openDirectory(Stage& stage, QSize size, const QString& phone = StandIn::phone)
{
    stage.signIn(phone);
    stage.open("Directory/PlatformsScreen", {}, size);
}

/// One messenger in each state that the directory knows.
void bringEveryState(StandIn& service)
{
    const std::pair<const char*, const char*> conditions[] = { { "telegram", "connected" },
        { "bale", "webhook_missing" }, { "eitaa", "token_revoked" }, { "rubika", "connected" },
        { "rubika_plus", "auth_required" }, { "splus", "service_unavailable" },
        { "whatsapp", "temporary_ban" }, { "instagram", "official_pending" } };
    for (const auto& [messenger, condition] : conditions)
        service.setCondition(messenger, condition);
}

void paintDirectory(Screens& screens)
{
    screens.paint("directory-states", [](Stage& stage, QSize size) {
        bringEveryState(stage.service);
        openDirectory(stage, { size.width() > 600 ? 1040 : 380, size.width() > 600 ? 1050 : 1700 });
    });
    screens.paint("directory-new", [](Stage& stage, QSize size) {
        openDirectory(stage, { size.width() > 600 ? 700 : 380, 1100 }, newUser);
    });
    screens.paint("directory-loading", [](Stage& stage, QSize size) {
        stage.service.next(list, Fault::none().held());
        openDirectory(stage, size);
    });
    screens.paint("directory-failed", [](Stage& stage, QSize size) {
        stage.service.next(list, Fault::refused(503));
        openDirectory(stage, size);
        stage.click("platform-request-open");
        stage.click("platform-request-submit");
    });
}

void openAccount(Stage& stage, QSize size, const QString& messenger)
{
    stage.signIn();
    stage.open("Directory/AccountScreen", { { "messenger", messenger } }, size);
    stage.await(messenger + "-saved-chats");
}

void paintAccounts(Screens& screens)
{
    // Within the frame of a window 1280 and 900 wide.
    screens.paint("account", [](Stage& stage, QSize size) {
        openAccount(stage, size.width() > 600 ? QSize(1040, 900) : QSize(380, 1500), "splus");
    });
    screens.paint("account-filtered", [](Stage& stage, QSize size) {
        openAccount(stage, size.width() > 600 ? QSize(820, 1300) : QSize(380, 1300), "splus");
        stage.click("splus-search-chats");
        stage.type("کتاب");
        stage.click("splus-chats-group");
    });
    screens.paint("account-signed-out", [](Stage& stage, QSize size) {
        openAccount(stage, size.width() > 600 ? QSize(1040, 900) : QSize(380, 1100), "rubika_plus");
    });
    screens.paint("account-service-down", [](Stage& stage, QSize size) {
        stage.service.setCondition("splus", "service_unavailable");
        openAccount(stage, size.width() > 600 ? QSize(1040, 900) : QSize(380, 1100), "splus");
    });
}

}

void palindorvex::paintScreens(Screens& screens)
{
    paintDirectory(screens);
    paintAccounts(screens);
}
