/*
 * Lists the states in which the application's frame is painted, each as a name with a function
 * that brings a Stage into that state. What the frame reads while it opens, such as the answer to
 * a request or the theme, is set before openFrame. Menus and drawers are opened by clicks
 * afterwards.
 */
#include "harness/screens.h"
#include "config/store_config.h"
#include "core/design/theme.h"
#include "shell/frame.h"

using namespace palindorvex;

namespace {

// The store's version stays 1.10.0, so minimum decides the kind of update: 1.0.0 gives one that
// can be postponed, 1.10.0 a forced one.
void showUpdate(Stage& stage, QSize size, const char* minimum)
{
    // The answer below has a version for windows alone, so the store type must match it.
    StoreConfig::setType(StoreType::Windows);
    stage.service.next("GET /api/v1/me",
        Fault::changed({ { "data",
            { { "store_versions", { { "windows", "1.10.0" } } }, { "min_version", minimum } } } }));
    openFrame(stage, "/", size);
}

}

void palindorvex::paintScreens(Screens& screens)
{
    screens.paint(
        "frame", [](Stage& stage, QSize size) { openFrame(stage, "/notifications", size); });
    screens.paint(
        "frame-rail", [](Stage& stage, QSize) { openFrame(stage, "/auto-replies", { 800, 720 }); });
    screens.paint("frame-large-text", [](Stage& stage, QSize size) {
        // The new theme keeps the mode of the one it replaces, so only the scale differs.
        const auto mode = stage.container.read(themeProvider)->mode();
        stage.container.replace(themeProvider, std::make_shared<Theme>(mode, 1.5));
        openFrame(stage, "/messages/send", size);
    });
    screens.paint("frame-account-menu", [](Stage& stage, QSize size) {
        openFrame(stage, "/", size);
        stage.click("accountMenu");
    });
    screens.paint("frame-sign-out", [](Stage& stage, QSize size) {
        openFrame(stage, "/", size);
        stage.click("accountMenu");
        stage.click("signOut");
    });
    screens.paint("frame-bell", [](Stage& stage, QSize size) {
        openFrame(stage, "/", size);
        stage.click("notificationsBell");
    });
    screens.paint("frame-drawer", [](Stage& stage, QSize) {
        // The requested size is ignored, because this picture needs a narrow window.
        openFrame(stage, "/", { 420, 800 });
        stage.click("bar-more");
    });
    screens.paint("frame-failure", [](Stage& stage, QSize size) {
        stage.service.next("GET /api/v1/me", Fault::refused(503));
        openFrame(stage, "/", size);
    });
    screens.paint(
        "frame-update", [](Stage& stage, QSize size) { showUpdate(stage, size, "1.0.0"); });
    screens.paint(
        "frame-forced-update", [](Stage& stage, QSize size) { showUpdate(stage, size, "1.10.0"); });
    screens.paint("frame-update-banner", [](Stage& stage, QSize size) {
        showUpdate(stage, size, "1.0.0");
        stage.click("postponeUpdate");
    });
}
