/*
 * Registers the pictures that are painted of the setup guide, the chat browser, the guidance pages
 * and the video dialog. Each picture has a name and a function that gets a Stage and a size,
 * brings the stage into the wanted state and opens a page or dialog in it. States such as a
 * refused token are given as properties, so no flow has to be played through first. Changes to the
 * container and signing in come before the page is opened.
 */
#include "harness/screens.h"

#include "core/design/theme.h"
#include "core/system/native_services.h"
#include "engine/plugins.h"
#include "engine/services.h"
#include "messengers/guides.h"

using namespace palindorvex;
using namespace palindorvex::messengers;

namespace {

/// Enlarges all text, as a user can in the settings.
void enlarge(Stage& stage)
{
    // The new theme takes just the mode from the old one, so reduced motion has to be set on it as
    // well.
    const auto mode = stage.container.read(themeProvider)->mode();
    const auto theme = std::make_shared<Theme>(mode, 1.5);
    theme->setReducedMotion(true);
    stage.container.replace(themeProvider, theme);
}

void show(Stage& stage, const QString& page, QSize size)
{
    stage.signIn();
    stage.open(page, {}, size);
}

/// The size of a wide picture (1100) or a narrow one (380).
QSize sized(QSize size, int height) { return { size.width() > 600 ? 1100 : 380, height }; }

/// Gives the container the system's own video player.
void usePlayer(Container& container)
{
    // These services live for this call alone. The plugin registers its playback with them, and
    // the container is then given that playback in place of its own.
    engine::Services services;
    engine::PluginRegistrar registrar(services);
    plugins::registerVideoPlayback(&registrar);
    container.replace(videoPlaybackProvider, services.get<engine::VideoPlayback>());
}

}

void palindorvex::paintScreens(Screens& screens)
{
    for (const bool isLarge : { false, true }) {
        screens.paint(
            isLarge ? "guide-blocks-large" : "guide-blocks", [=](Stage& stage, QSize size) {
                if (isLarge)
                    enlarge(stage);
                // The height is fixed at 1100 for both text sizes, and only the width follows the
                // size asked for.
                stage.open("SoroushGallery/GuideBlocks", { { "guides", everyBlock() } },
                    { size.width(), 1100 });
            });
    }
    for (const int step : { 1, 2, 3 }) {
        // This gives "setup-1" to "setup-3". The step is captured by value, so the function
        // doesn't depend on the loop variable still being there when it runs.
        screens.paint("setup-" + QString::number(step), [=](Stage& stage, QSize size) {
            stage.open(
                "SoroushGallery/SetupGuide", { { "guides", botGuides() }, { "step", step } }, size);
        });
    }
    // The error stands beside the token that caused it, as the user would see it after a refusal.
    screens.paint("setup-refused", [](Stage& stage, QSize size) {
        const QVariantMap refused { { "guides", botGuides() }, { "step", 3 },
            { "token", "123:AAE" },
            { "error", "توکن معتبر نیست. آن را دوباره از ربات کپی کنید." } };
        stage.open("SoroushGallery/SetupGuide", refused, size);
    });
    screens.paint("setup-connecting", [](Stage& stage, QSize size) {
        const QVariantMap busy { { "guides", botGuides() }, { "step", 3 }, { "token", "123:AAE" },
            { "isBusy", true } };
        stage.open("SoroushGallery/SetupGuide", busy, size);
    });
    screens.paint("chats-browser", [](Stage& stage, QSize size) {
        stage.signIn();
        stage.popUp("SoroushGallery/ChatBrowser", {}, size);
    });
    // The size is widened or narrowed first: a width of 1280 becomes 1100 by 800, and a width of
    // 420 becomes 380 by 800.
    screens.paint("workspace-guidance",
        [](Stage& stage, QSize size) { show(stage, "SoroushGallery/Guidance", sized(size, 800)); });
    screens.paint("large-guidance", [](Stage& stage, QSize size) {
        enlarge(stage);
        show(stage, "SoroushGallery/Guidance", sized(size, 900));
    });
    screens.paint("video", [](Stage& stage, QSize size) {
        usePlayer(stage.container);
        const auto* dialog = stage.popUp("Messengers/PlatformGuideVideoDialog",
            { { "video", "assets/videos/bale-add-bot-admin-20261031.mp4" } }, size);
        // The wait for the button comes first, because it is needed below to pause the video.
        auto* toggle = stage.await("guide-video-toggle");
        // The dialog is a square until the video has shown something. Then the video is paused, so
        // that the picture is the same in every run.
        std::ignore = QTest::qWaitFor([&] { return dialog->property("ratio") != 1; });
        // The result of the wait is ignored, so the button is pressed and a picture painted even
        // if the ratio stayed at 1.
        QMetaObject::invokeMethod(toggle, "clicked");
    });
    // The container keeps its own playback here, since no moving picture is needed to show the
    // failure.
    screens.paint("video-failed", [](Stage& stage, QSize size) {
        stage.popUp(
            "Messengers/PlatformGuideVideoDialog", { { "video", "assets/videos/none.mp4" } }, size);
    });
}
