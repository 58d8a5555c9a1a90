#include "support/screens.h"
#include "core/design/theme.h"
#include "features/platform_data/chat.h"
#include "platform_kit/guides.h"

using namespace palindorvex;
using namespace palindorvex::platform_kit;

namespace {

/// As somebody sees it who reads with larger letters.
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
    for (const bool isLarge : { false, true }) {
        screens.paint(
            isLarge ? "guide-blocks-large" : "guide-blocks", [=](Stage& stage, QSize size) {
                if (isLarge)
                    enlarge(stage);
                stage.open("KitGallery/GuideBlocks", { { "guides", everyBlock() } },
                    { size.width(), 1100 });
            });
    }
    for (const int step : { 1, 2, 3 }) {
        screens.paint("setup-" + QString::number(step), [=](Stage& stage, QSize size) {
            stage.open(
                "KitGallery/SetupGuide", { { "guides", botGuides() }, { "step", step } }, size);
        });
    }
    screens.paint("setup-refused", [](Stage& stage, QSize size) {
        const QVariantMap refused { { "guides", botGuides() }, { "step", 3 },
            { "token", "123:AAE" },
            { "error", "توکن معتبر نیست. آن را دوباره از ربات کپی کنید." } };
        stage.open("KitGallery/SetupGuide", refused, size);
    });
    screens.paint("setup-connecting", [](Stage& stage, QSize size) {
        const QVariantMap busy { { "guides", botGuides() }, { "step", 3 }, { "token", "123:AAE" },
            { "isBusy", true } };
        stage.open("KitGallery/SetupGuide", busy, size);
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
