/*
 * Brings the connecting pages into fixed states and has them painted, for bots, accounts, WhatsApp
 * and Instagram. A painting is registered under a name with a function that gets a new stage and a
 * size, signs in where the page needs a user, opens the page and acts on it until the state is
 * reached. Waiting for an expected item or for the page to settle comes last, so that no
 * half-finished state is painted.
 */
#include "harness/screens.h"
#include "connecting/host.h"
#include "features/connecting/accounts/account_sign_in.h"
#include "service/data/pictures.h"

using namespace palindorvex;
using namespace palindorvex::connecting;

namespace {

constexpr auto newcomer = "09350001234";

/// Makes narrow pictures 380 wide, the smallest width that the steps have to fit.
QSize narrowed(QSize size) { return size.width() < 600 ? QSize(380, 800) : size; }

std::shared_ptr<platform::PlatformController> messengers(Stage& stage)
{
    return stage.container.read(platform::platformControllerProvider);
}

using Show = std::function<void(Stage&)>;

/// Paints one state of the steps that connect a messenger.
void paintWizard(Screens& screens, const QString& name, const QString& page,
    const QString& messenger, const QVariantMap& properties, Show act)
{
    // Copies what it needs, so it doesn't depend on the caller's variables when it runs.
    screens.paint(name, [=](Stage& stage, QSize size) {
        stage.signIn(newcomer);
        const auto held = messengers(stage);
        // The messenger has to be loaded before the page opens, as the page shows its state.
        await(held->show(messenger));
        stage.open(page, properties, narrowed(size));
        // Screens that show the page as it opens pass no function, and calling an empty one would
        // throw.
        if (act)
            act(stage);
        stage.settle();
    });
}

// Sets the text directly, without the keyboard, and goes on. It doesn't wait for the answer:
// callers that need it await an item themselves.
void fill(Stage& stage, const QString& field, const QString& text)
{
    stage.await(field)->setProperty("text", text);
    stage.click("nextStep");
}

void paintAccounts(Screens& screens)
{
    const QString page = "Connecting/AccountSetup";
    for (const QString messenger : { "splus", "rubika_plus", "eitaa_account" }) {
        const QVariantMap properties { { "messenger", messenger } };
        paintWizard(screens, messenger + "-prepare", page, messenger, properties, {});
    }
    // Starting at the number skips the page that prepares the user, which has pictures of its own
    // above.
    const QVariantMap atNumber { { "messenger", "splus" }, { "start", AccountSignIn::AtNumber } };
    // The number is incomplete, so the picture shows the field refusing it.
    paintWizard(screens, "splus-number-wrong", page, "splus", atNumber,
        [](Stage& stage) { fill(stage, "account-phone", "0912 123"); });
    paintWizard(screens, "splus-code-wrong", page, "splus", atNumber, [](Stage& stage) {
        fill(stage, "account-phone", "09121234560");
        // The service takes 12345 for this account, as the reconnecting below shows, so this code
        // is refused.
        fill(stage, "account-code", "11111");
        stage.await("کد واردشده درست نیست. دوباره بررسی کنید.");
    });
    const QVariantMap rubika { { "messenger", "rubika_plus" },
        { "start", AccountSignIn::AtNumber } };
    // With this messenger the number leads to a password and not straight to a code.
    paintWizard(screens, "rubika_plus-password", page, "rubika_plus", rubika, [](Stage& stage) {
        fill(stage, "account-phone", "09121234567");
        fill(stage, "account-password", "0000");
        stage.await(
            "رمز تأیید دو مرحله‌ای درست نیست. دوباره وارد کنید.");
    });
    const QVariantMap eitaa { { "messenger", "eitaa_account" },
        { "start", AccountSignIn::AtNumber } };
    paintWizard(screens, "eitaa_account-code", page, "eitaa_account", eitaa, [](Stage& stage) {
        fill(stage, "account-phone", "09121234567");
        stage.await("account-code");
    });
    // An account can only be reconnected if it was connected once. So it is connected in full
    // first, then the service is told that its sign-in has ended.
    screens.paint("splus-reconnect", [](Stage& stage, QSize size) {
        stage.signIn(newcomer);
        const auto held = messengers(stage);
        await(held->show("splus"));
        await(held->store("splus", "09121234560"));
        await(held->splusVerify("12345"));
        stage.service.setCondition("splus", "auth_required");
        // Loads again, because the controller still holds the state from before the change.
        await(held->show("splus"));
        stage.open("Connecting/AccountReconnect", { { "messenger", "splus" } }, narrowed(size));
    });
}

/// Paints the steps that add a signed-in account's chats.
void paintChats(Screens& screens)
{
    // Connects an account first, since its chats can be listed only then. The inner function
    // copies the name and the action, which are gone when this one returns.
    const auto paint = [&](const QString& name, Show act) {
        screens.paint("add-chat-" + name, [=](Stage& stage, QSize size) {
            stage.signIn(newcomer);
            await(messengers(stage)->store("splus", "09121234560"));
            await(messengers(stage)->splusVerify("12345"));
            stage.open("Connecting/AccountAddChat", { { "messenger", "splus" } }, narrowed(size));
            stage.settle();
            act(stage);
            stage.settle();
        });
    };
    // Settles after the choice, so that the channels are there for whatever follows.
    const auto pick = [](Stage& stage) {
        stage.click("account-add-type-channel");
        stage.settle();
    };
    paint("kinds", [](Stage&) { });
    paint("pick", pick);
    paint("done", [=](Stage& stage) {
        pick(stage);
        // Read only after the kind was picked, because that loads the list. The first chat's value
        // is part of its button's name, so the list must not be empty.
        const auto chats = messengers(stage)->state().splusChatsByType["channel"].chats;
        stage.click("add-" + chats.first().value);
        stage.await("کانال وصل شد!");
    });
    paint("help", [](Stage& stage) { stage.click("account-add-chat-help"); });
}

void paintWhatsapp(Screens& screens)
{
    const QString page = "Connecting/WhatsappSetup";
    paintWizard(screens, "whatsapp-prepare", page, "whatsapp", {}, {});
    paintWizard(screens, "whatsapp-method", page, "whatsapp", {},
        [](Stage& stage) { stage.click("nextStep"); });
    paintWizard(screens, "whatsapp-scan", page, "whatsapp", {}, [](Stage& stage) {
        // The QR code has to be the same in every run.
        const auto code = service::linkingCode(1).toBase64().toStdString();
        // Has to be queued before the clicks below, the last of which asks for the code.
        stage.service.next("POST /api/v1/platforms/whatsapp/connect",
            Fault::changed({ { "data", { { "qrcode", code } } } }));
        stage.click("nextStep");
        stage.click("whatsapp-method-qr");
        stage.click("nextStep");
        stage.await("whatsapp-qr");
    });
    // Shared by two pictures that differ only in the service's answer: a valid pairing code, or
    // one that has run out.
    const auto pair = [](Stage& stage) {
        stage.click("nextStep");
        stage.click("whatsapp-method-pair");
        stage.click("nextStep");
        fill(stage, "whatsapp-phone", "09121234567");
    };
    paintWizard(screens, "whatsapp-pair", page, "whatsapp", {}, [pair](Stage& stage) {
        pair(stage);
        stage.await("whatsapp-pairing-code");
    });
    paintWizard(screens, "whatsapp-expired", page, "whatsapp", {}, [pair](Stage& stage) {
        // The given end lies in the past, so the challenge has expired as soon as it arrives and
        // the picture needs no waiting.
        stage.service.next("POST /api/v1/platforms/whatsapp/connect",
            Fault::changed({ { "data",
                { { "connection", { { "challenge_expires_at", "2020-01-01T00:00:00Z" } } } } } }));
        pair(stage);
        stage.await("challenge-expired");
    });
}

void paintInstagram(Screens& screens)
{
    for (const int step : { 0, 1, 2 }) {
        screens.paint("instagram-" + QString::number(step), [=](Stage& stage, QSize size) {
            stage.signIn(newcomer);
            const auto held = stage.container.read(platform::instagramControllerProvider);
            await(held->load());
            stage.open("Connecting/InstagramSetup", {}, narrowed(size));
            // Goes on as many times as the number in the name says: not at all for 0, twice for 2.
            // Settling between the clicks makes sure that the second one meets the button of the
            // new step.
            for (int place = 0; place < step; ++place) {
                stage.click("nextStep");
                stage.settle();
            }
        });
    }
}

/// Paints pieces that the steps for bots use too.
void paintPieces(Screens& screens)
{
    screens.paint("bale-web-help", [](Stage& stage, QSize size) {
        stage.open("Connecting/BaleWebHelp", {}, narrowed(size));
        stage.click("شناسه وب چت را از کجا پیدا کنم؟");
        stage.settle();
    });
    // The second error has no chat title, so the picture shows both forms of an entry.
    const QList<platform::BotLog> errors { { .chatTitle = "گل یاس",
                                               .errorFa = "ربات مدیر این کانال نیست." },
        { .errorFa = "ربات از این گروه حذف شده است." } };
    screens.paint("register-errors", [=](Stage& stage, QSize size) {
        // These pieces are no full pages, so they keep the width but get a height of just 200.
        stage.open("Connecting/RegisterErrors", { { "errors", QVariant::fromValue(errors) } },
            { narrowed(size).width(), 200 });
    });
    // An administrator that can receive but not send: the mixed case shows both marks in one
    // picture.
    screens.paint("capabilities", [](Stage& stage, QSize size) {
        stage.open("Connecting/ChatCapabilities",
            { { "canSend", false }, { "canReceive", true }, { "role", "admin" } },
            { narrowed(size).width(), 200 });
    });
}

void paintWelcomes(Screens& screens)
{
    // A bot is told by its user name and an account by its phone number, so the welcome is painted
    // once with each.
    const platform::Platform bot {
        .name = "telegram", .username = "@golyas_shop_bot", .fullname = "فروشگاه گل یاس"
    };
    const platform::Platform account {
        .name = "splus", .fullname = "سارا احمدی", .phone = "989121234567"
    };
    for (const auto& connected : { bot, account }) {
        // The platform is copied into the function, because the list that the loop runs over ends
        // with the loop.
        screens.paint("connected-" + connected.name, [=](Stage& stage, QSize size) {
            stage.open("Connecting/MessengerConnected",
                { { "platform", QVariant::fromValue(connected) } }, narrowed(size));
            stage.settle();
        });
    }
}

}

// Called by the harness to register the pictures. The groups share no state, as their functions
// work on the stage they are given.
void palindorvex::paintScreens(Screens& screens)
{
    paintPieces(screens);
    paintWelcomes(screens);
    paintAccounts(screens);
    paintChats(screens);
    paintWhatsapp(screens);
    paintInstagram(screens);
}
