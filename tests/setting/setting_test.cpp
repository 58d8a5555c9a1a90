#include "core/router/router.h"
#include "features/account/base_controller.h"
#include "features/setting/setting_controller.h"
#include "harness/stage.h"
#include "harness/test.h"

using namespace palindorvex;

namespace {

void openSettings(Stage& stage)
{
    const auto routes = std::make_shared<RouteTable>();
    routes->routes
        = { { .path = "/profile", .name = "profile" }, { .path = "/api-keys", .name = "apiKeys" } };
    stage.container.replace(routeTableProvider, routes);
    stage.container.read(themeProvider)->setReducedMotion(true);
    stage.signIn();
    stage.open("Setting/SettingScreen", {}, { 1280, 1100 });
}

}

class SettingTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void knowsTheUserOnceTheyAreLoaded();
    void changesTheTheme();
    void signsOthersOutAfterAQuestion();
    void showsWhyTheDevicesAreMissing();
    void signsOut();
};

void SettingTest::knowsTheUserOnceTheyAreLoaded()
{
    Stage stage;
    openSettings(stage);
    // Dashes stand in for the name until the account is loaded.
    QCOMPARE(stage.await("settingName")->property("text").toString(), "---");
    await(stage.container.read(account::baseControllerProvider)->base());
    QTRY_COMPARE(stage.find("settingName")->property("text").toString(), "نیلوفر احمدی");
}

void SettingTest::changesTheTheme()
{
    Stage stage;
    openSettings(stage);
    const auto theme = stage.container.read(themeProvider);
    stage.click("theme-dark");
    QTRY_COMPARE(theme->mode(), Theme::Mode::Dark);
    QTRY_VERIFY(stage.find("theme-dark")->property("checked").toBool());

    // Setting the mode directly leaves the stored choice alone, so loading the settings brings
    // back the dark theme that the click has saved.
    theme->setMode(Theme::Mode::Light);
    stage.container.read(settingControllerProvider)->loadSettings();
    QCOMPARE(theme->mode(), Theme::Mode::Dark);
}

void SettingTest::signsOthersOutAfterAQuestion()
{
    Stage stage;
    openSettings(stage);
    stage.click("endOtherSessions");
    stage.click("platform-unlink-cancel");
    // The first question must be gone before it is asked again, or the next clicks could meet the
    // closing one.
    QTRY_VERIFY(!stage.find("platform-unlink-cancel"));
    QVERIFY(stage.find("endSession-1"));
    stage.click("endOtherSessions");
    stage.click("platform-unlink-confirm");
    QTRY_VERIFY(!stage.find("endSession-1"));
    QTRY_VERIFY(!stage.find("endOtherSessions"));
    // Cancelling has sent nothing, and confirming ends the other sessions with a single request.
    QCOMPARE(stage.service.requests("DELETE *").size(), 1);
}

void SettingTest::showsWhyTheDevicesAreMissing()
{
    Stage stage;
    // Just one answer is declined, so the retry below gets the list.
    stage.service.next("GET /api/v1/me/tokens", Fault::declined("فعلاً نه."));
    openSettings(stage);
    QVERIFY(stage.await("فعلاً نه."));
    stage.click("تلاش مجدد");
    QVERIFY(stage.await("endSession-1"));
}

void SettingTest::signsOut()
{
    Stage stage;
    openSettings(stage);
    stage.click("settingSignOut");
    QVERIFY(stage.service.waitFor("POST /api/v1/auth/logout"));
    QTRY_VERIFY(!stage.container.read(authStateProvider)->hasUser());
}

PALINDORVEX_TEST(SettingTest)
#include "setting_test.moc"
