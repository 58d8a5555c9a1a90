#include "features/platform/platform_controller.h"
#include "harness/screens.h"

using namespace palindorvex;

namespace {

constexpr auto newcomer = "09350001234";
const QString token = "5820417396:QxTrmLbWcZnHkPsDfYgJvEuNaR";

/// The size that the window's frame leaves for a page, or a higher one to show the whole page.
QSize sized(QSize size, int height, int narrowHeight)
{
    return size.width() > 600 ? QSize(1040, height) : QSize(380, narrowHeight);
}

using Act = std::function<void(Stage&)>;

/// Paints the gateway's page in a condition. An empty one stands for a user who has not connected
/// the gateway.
void paintGateway(Screens& screens, const QString& name, const QString& condition, Act act = {})
{
    screens.paint(name, [=](Stage& stage, QSize size) {
        if (condition.isEmpty())
            stage.signIn(newcomer);
        else
            stage.signIn();
        if (!condition.isEmpty())
            stage.service.setCondition("eitaa", condition);
        stage.open(
            "Messengers/EitaaWorkspace", { { "messenger", "eitaa" } }, sized(size, 760, 1150));
        stage.await(condition.isEmpty() ? "nextStep" : "eitaa-saved-chats");
        if (act)
            act(stage);
    });
}

void giveToken(Stage& stage, const QString& text, const QString& button)
{
    stage.await("bot-token")->setProperty("text", text);
    stage.click(button);
}

/// Paints the page of a bot on Soroush Plus with some chats, or the steps to connect one.
void paintSoroush(Screens& screens, const QString& name, bool hasBot, Act act = {})
{
    screens.paint(name, [=](Stage& stage, QSize size) {
        stage.signIn(newcomer);
        const auto messengers = stage.container.read(platform::platformControllerProvider);
        if (hasBot) {
            await(messengers->store("soroush", token));
            await(messengers->storeChat("soroush", "گروه مشتریان", "old_group"));
        }
        stage.open(
            "Messengers/SoroushWorkspace", { { "messenger", "soroush" } }, sized(size, 760, 1000));
        stage.await(hasBot ? "soroush-saved-chats" : "nextStep");
        if (act)
            act(stage);
    });
}

void lookUp(Stage& stage, const QString& address)
{
    stage.click("soroush-add-chat");
    stage.await("chat-identifier")->setProperty("text", address);
    stage.click("classic-lookup");
}

void openStart(Stage& stage)
{
    stage.click("soroush-add-chat");
    stage.click(QString("با ارسال ") + QChar(0x2066) + "/start" + QChar(0x2069));
}

}

void palindorvex::paintScreens(Screens& screens)
{
    paintGateway(screens, "setup", {});
    paintGateway(screens, "setup-refused", {}, [](Stage& stage) {
        stage.click("eitaa-setup-have-token");
        giveToken(stage, "tvm-1", "nextStep");
        stage.await("این توکن درست نیست. دوباره کپی‌اش کنید.");
    });
    paintGateway(screens, "welcome", {}, [](Stage& stage) {
        stage.click("eitaa-setup-have-token");
        giveToken(stage, "tvm-5c1e0b7a94d24f3f8a6e", "nextStep");
        stage.await("eitaa-connected-bot");
    });
    paintGateway(screens, "gateway", "connected");
    paintGateway(screens, "gateway-menu", "service_unavailable",
        [](Stage& stage) { stage.click("eitaa-account-menu"); });
    paintGateway(screens, "gateway-replacing", "token_revoked", [](Stage& stage) {
        stage.click("eitaa-replace-token");
        giveToken(stage, "tvm-1", "replace-bot-token");
        stage.await("این توکن درست نیست. دوباره کپی‌اش کنید.");
    });

    for (int step = 0; step < 3; ++step) {
        paintSoroush(screens, "soroush-setup-" + QString::number(step), false, [=](Stage& stage) {
            for (int done = 0; done < step; ++done) {
                stage.click("nextStep");
                stage.settle();
            }
        });
    }
    paintSoroush(
        screens, "soroush-lookup", true, [](Stage& stage) { stage.click("soroush-add-chat"); });
    paintSoroush(screens, "soroush-found", true, [](Stage& stage) {
        lookUp(stage, "guest_channel");
        stage.await("found-chat");
    });
    paintSoroush(screens, "soroush-added", true, [](Stage& stage) {
        lookUp(stage, "book_group");
        stage.await("classic-add-another");
    });
    paintSoroush(screens, "soroush-start", true, openStart);
    paintSoroush(screens, "soroush-start-failed", true, [](Stage& stage) {
        openStart(stage);
        const Json error { { "id", 5 }, { "event_type", "register" },
            { "chat_title", "باشگاه کتاب" }, { "error_fa", "ربات در این گروه مدیر نیست." },
            { "is_read", false } };
        stage.service.next("GET /api/v1/platforms/soroush/logs",
            Fault::answered({ { "status", true }, { "message", "" },
                { "data", boost::json::array { error } } }));
        stage.click("classic-start-type-private");
        stage.click("classic-check-chats");
        stage.await("چت اضافه نشد");
    });
    for (const QString messenger : { "bale", "rubika" }) {
        screens.paint("classic-" + messenger, [=](Stage& stage, QSize size) {
            stage.signIn();
            const auto messengers = stage.container.read(platform::platformControllerProvider);
            await(messengers->show(messenger));
            stage.popUp("Messengers/ClassicAddChat",
                { { "messenger", messenger }, { "type", "all" } }, sized(size, 1000, 1300));
            stage.settle();
            if (messenger == "bale")
                stage.click("چطور بازو را مدیر کنم؟");
        });
    }
}
