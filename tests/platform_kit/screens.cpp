#include "harness/screens.h"
#include "core/design/theme.h"
#include "features/platform_data/chat.h"

using namespace palindorvex;

namespace {

/// Shows larger letters, as some people set them.
void enlarge(Stage& stage)
{
    const auto mode = stage.container.read(themeProvider)->mode();
    const auto theme = std::make_shared<Theme>(mode, 1.5);
    theme->setReducedMotion(true);
    stage.container.replace(themeProvider, theme);
}

platform::Chat chat()
{
    return { .id = 7,
        .title = "فروشگاه گل یاس",
        .replacements = { { "@old_channel", "**@golyas**" },
            { "news/(\\d+)", "خبر $1 در {date}", "regex", false }, { "تبلیغات", "" } },
        .signature = "**گل یاس**\n[کانال ما](https://example.com/golyas) · {time}",
        .signatureOptions = { .separator = "line" } };
}

void showExtras(Stage& stage, QSize size, const platform::Chat& chat, bool isSignature)
{
    stage.signIn();
    stage.open("KitGallery/Extras", { { "chat", QVariant::fromValue(chat) } }, size);
    stage.click("edit");
    if (isSignature)
        stage.click("signature-tab");
}

}

void palindorvex::paintScreens(Screens& screens)
{
    screens.paint("components", [](Stage& stage, QSize size) {
        stage.open("KitGallery/Components", {}, { size.width(), 1100 });
    });
    screens.paint("components-large", [](Stage& stage, QSize size) {
        enlarge(stage);
        stage.open("KitGallery/Components", {}, { size.width(), 1500 });
    });
    screens.paint("setup-loading",
        [](Stage& stage, QSize size) { stage.open("KitGallery/Skeletons", {}, size); });
    for (const bool isSignature : { false, true }) {
        const QString name = isSignature ? "extras-signature" : "extras-replacements";
        screens.paint(
            name, [=](Stage& stage, QSize size) { showExtras(stage, size, chat(), isSignature); });
        screens.paint(name + "-whole", [=](Stage& stage, QSize size) {
            showExtras(stage, { size.width(), 1500 }, chat(), isSignature);
        });
    }
    screens.paint("extras-large", [](Stage& stage, QSize size) {
        enlarge(stage);
        showExtras(stage, { size.width(), 1500 }, chat(), false);
    });
    screens.paint("extras-paused", [](Stage& stage, QSize size) {
        auto paused = chat();
        paused.extrasPaused = true;
        paused.replacements.clear();
        showExtras(stage, size, paused, false);
    });
    screens.paint("extras-pattern", [](Stage& stage, QSize size) {
        showExtras(stage, { size.width(), 1100 }, chat(), false);
        stage.await("replacements")->setProperty("contentY", 900);
    });
}
