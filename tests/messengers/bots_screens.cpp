#include "harness/screens.h"

using namespace palindorvex;

namespace {

constexpr auto newcomer = "09350001234";
constexpr auto page = "Messengers/BotWorkspace";

QVariantMap bot(const QString& messenger) { return { { "messenger", messenger } }; }

/// The size that the window's frame leaves for a page, or a higher one to show the whole page.
QSize sized(QSize size, int wide = 1040, int height = 660)
{
    return { size.width() > 600 ? wide : 380, height };
}

/// Opens the steps to connect a bot, and goes on by this many steps.
void openSetup(Stage& stage, QSize size, const QString& messenger, int steps)
{
    stage.signIn(newcomer);
    stage.open(page, bot(messenger), size);
    stage.await("nextStep");
    for (int step = 0; step < steps; ++step) {
        stage.click("nextStep");
        stage.settle();
    }
}

void paintSetup(Screens& screens)
{
    const std::pair<QString, int> steps[]
        = { { "telegram", 1 }, { "bale", 1 }, { "rubika", 0 }, { "rubika", 2 }, { "bale", 4 } };
    for (const auto& [messenger, step] : steps) {
        screens.paint(QString("setup-%1-%2").arg(messenger).arg(step),
            [messenger = messenger, step = step](Stage& stage, QSize size) {
                openSetup(
                    stage, sized(size, 1040, size.width() > 600 ? 800 : 1100), messenger, step);
            });
    }
    screens.paint("setup-window",
        [](Stage& stage, QSize size) { openSetup(stage, sized(size), "telegram", 0); });
    screens.paint("setup-900",
        [](Stage& stage, QSize size) { openSetup(stage, sized(size, 820), "bale", 1); });
    screens.paint("setup-refused", [](Stage& stage, QSize size) {
        openSetup(stage, sized(size), "telegram", 2);
        stage.await("bot-token")->setProperty("text", "1234:abc");
        stage.click("nextStep");
        stage.await("این توکن درست نیست. دوباره کپی‌اش کنید.");
    });
    screens.paint("setup-no-token", [](Stage& stage, QSize size) {
        openSetup(stage, sized(size), "rubika", 3);
        stage.await("bot-token")->setProperty("text", "توکن من");
        stage.click("nextStep");
    });
    screens.paint("setup-loading", [](Stage& stage, QSize size) {
        stage.signIn(newcomer);
        stage.service.next("GET /api/v1/platforms/bale", Fault::none().held());
        stage.open(page, bot("bale"), sized(size));
    });
    screens.paint("welcome", [](Stage& stage, QSize size) {
        openSetup(stage, sized(size), "bale", 4);
        stage.await("bot-token")->setProperty("text", "5820417396:QxTrmLbWcZnHkPsDfYgJvEuNaR");
        stage.click("nextStep");
        stage.await("bale-connected-bot");
    });
}

void openWorkspace(Stage& stage, QSize size, const QString& messenger, const QString& condition)
{
    stage.signIn();
    stage.service.setCondition(messenger, condition);
    stage.open(page, bot(messenger), size);
    stage.await(messenger + "-saved-chats");
}

void paintWorkspace(Screens& screens)
{
    const auto paint = [&](const QString& name, const QString& messenger, const QString& condition,
                           std::function<void(Stage&)> act = {}) {
        screens.paint(name, [=](Stage& stage, QSize size) {
            openWorkspace(
                stage, sized(size, 1040, size.width() > 600 ? 900 : 1300), messenger, condition);
            if (act)
                act(stage);
        });
    };
    paint("bot", "telegram", "connected");
    paint("bot-unreceiving", "bale", "webhook_missing");
    paint("bot-repairing", "telegram", "webhook_mismatch",
        [](Stage& stage) { stage.click("telegram-repair"); });
    paint("bot-replacing", "telegram", "token_revoked",
        [](Stage& stage) { stage.click("telegram-replace-token"); });
    paint("bot-service-down", "rubika", "service_unavailable",
        [](Stage& stage) { stage.click("rubika-receiving-help"); });
    paint("bot-menu", "bale", "connected", [](Stage& stage) { stage.click("bale-account-menu"); });
    paint("bot-unlinking", "bale", "connected", [](Stage& stage) {
        stage.click("bale-account-menu");
        stage.click("bale-unlink");
    });
    paint("reports", "telegram", "connected", [](Stage& stage) {
        stage.click("telegram-account-menu");
        stage.click("telegram-reports-item");
    });
    paint("reports-none", "rubika", "connected", [](Stage& stage) {
        stage.click("rubika-account-menu");
        stage.click("rubika-reports-item");
    });
    paint("reports-failed", "telegram", "connected", [](Stage& stage) {
        stage.service.next("GET /api/v1/platforms/*/logs", Fault::refused(503), StandIn::always);
        stage.click("telegram-account-menu");
        stage.click("telegram-reports-item");
    });
}

}

void palindorvex::paintScreens(Screens& screens)
{
    paintSetup(screens);
    paintWorkspace(screens);
}
