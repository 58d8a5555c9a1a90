/*
 * Paints the settings page for comparison at a wide and a narrow size, once loaded and once with
 * its device list refused.
 */
#include "harness/screens.h"
#include "core/design/theme.h"
#include "features/account/base_controller.h"

using namespace palindorvex;

void palindorvex::paintScreens(Screens& screens)
{
    const auto show = [](Stage& stage, QSize size) {
        stage.container.read(themeProvider)->setReducedMotion(true);
        stage.signIn();
        await(stage.container.read(account::baseControllerProvider)->base());
        // The window is high enough for the whole page.
        stage.open("Setting/SettingScreen", {}, { size.width() > 600 ? 1280 : 380, 1240 });
    };
    screens.paint("settings", show);
    screens.paint("settings-devices-failed", [&](Stage& stage, QSize size) {
        // The fault must be queued before show opens the page and uses it up.
        stage.service.next("GET /api/v1/me/tokens", Fault::refused(503));
        show(stage, size);
    });
}
