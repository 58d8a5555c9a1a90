/*
 * Registers named pictures of the chat list, the workspace, its error panels, the question sheet
 * and the consent dialog, each with a callback that receives a stage and a window size. Most
 * callbacks go through `show`, which signs in and links one messenger before it opens the page.
 * Whatever shapes the first load, such as a held answer or a larger theme, therefore has to be set
 * before `show`, while clicks and typing come after it.
 */
#include "harness/screens.h"

#include "config/store_config.h"
#include "core/design/theme.h"

using namespace palindorvex;

namespace {

// Signs in and sets the messenger's condition before the page opens, so that its first requests
// already meet both.
void show(Stage& stage, const QString& page, QSize size, const QVariantMap& properties = {})
{
    stage.signIn();
    stage.service.setCondition("rubika_plus", "connected");
    stage.open(page, properties, size);
}

/// The size for a picture of that height: 1100 wide for wide windows, 380 for narrow ones.
QSize sized(QSize size, int height) { return { size.width() > 600 ? 1100 : 380, height }; }

QVariantMap chats(const QString& messenger, const QString& type)
{
    return { { "messenger", messenger }, { "chatType", type }, { "label", "گروه‌ها" } };
}

// The callbacks that use `tab` hold it by reference, so `paint` has to run them before this
// function returns.
void paintChats(Screens& screens)
{
    const auto tab = QString("PlatformKit/ServerDrivenChatTab");
    screens.paint("chats-whatsapp", [&](Stage& stage, QSize size) {
        show(stage, tab, sized(size, 1500), chats("whatsapp", "group"));
    });
    screens.paint("chats-people", [&](Stage& stage, QSize size) {
        show(stage, tab, sized(size, 720), chats("whatsapp", "private"));
    });
    screens.paint("chats-rubika", [&](Stage& stage, QSize size) {
        show(stage, tab, sized(size, 720), chats("rubika_plus", "channel"));
    });
    screens.paint("chats-eitaa", [&](Stage& stage, QSize size) {
        show(stage, tab, sized(size, 720), chats("eitaa_account", "group"));
    });
    screens.paint("chats-loading", [&](Stage& stage, QSize size) {
        // Queued before the page opens, because opening it sends the request. The held answer
        // leaves the list waiting while the picture is taken.
        stage.service.next("GET /api/v1/chats/group", Fault::none().held());
        show(stage, tab, sized(size, 720), chats("whatsapp", "group"));
    });
    screens.paint("chats-failed", [&](Stage& stage, QSize size) {
        // A plain fault is used up by one request; `always` keeps the refusal in place if the list
        // asks again.
        stage.service.next("GET /api/v1/chats/group", Fault::refused(503), StandIn::always);
        show(stage, tab, sized(size, 720), chats("whatsapp", "group"));
    });
    screens.paint("chats-none", [&](Stage& stage, QSize size) {
        show(stage, tab, sized(size, 720), chats("whatsapp", "group"));
        stage.click("account-list-search");
        stage.type("فوتبال");
        // The first request comes from opening the page and the second from the typed word.
        // Without this wait the picture could still show the unfiltered list.
        stage.service.waitFor("GET /api/v1/chats/group", 2);
    });
    screens.paint("chats-static",
        [](Stage& stage, QSize size) { show(stage, "KitGallery/StaticGuide", sized(size, 720)); });
}

void paintWorkspace(Screens& screens)
{
    screens.paint("workspace", [](Stage& stage, QSize size) {
        // The limit of 600 is the one in `sized`, so a window 1280 wide gives 1100 by 900 and one
        // 400 wide gives 380 by 1600.
        show(stage, "KitGallery/Workspace", sized(size, size.width() > 600 ? 900 : 1600));
    });
    screens.paint("workspace-eitaa", [](Stage& stage, QSize size) {
        show(stage, "KitGallery/Workspace", sized(size, size.width() > 600 ? 900 : 1500),
            { { "messenger", "eitaa" } });
    });
    screens.paint("workspace-help", [](Stage& stage, QSize size) {
        show(stage, "KitGallery/Workspace", sized(size, 720));
        stage.click("platform-help");
    });
    screens.paint("workspace-loading", [](Stage& stage, QSize size) {
        show(stage, "KitGallery/Loading", sized(size, size.width() > 600 ? 720 : 1000));
    });
    screens.paint("workspace-failed", [](Stage& stage, QSize size) {
        // The panel takes its message as a property, so no failing request has to be arranged.
        show(stage, "PlatformKit/PlatformLoadError", sized(size, 720),
            { { "messenger", "telegram" },
                { "message", "سرویس پاسخ نداد. چند دقیقهٔ دیگر دوباره تلاش کنید." } });
    });
    screens.paint("workspace-expired", [](Stage& stage, QSize size) {
        show(stage, "PlatformKit/PlatformLoadError", sized(size, 720),
            { { "messenger", "splus" }, { "canSignIn", true },
                { "message", "نشست شما منقضی شده است." } });
    });
}

/// Shows texts at one and a half times their size, as some people set it.
void enlarge(Stage& stage)
{
    // The theme is replaced as a whole, so the current mode is read first and handed on.
    const auto mode = stage.container.read(themeProvider)->mode();
    const auto theme = std::make_shared<Theme>(mode, 1.5);
    // Nothing but the mode comes over from the old theme, so this has to be set again on the new
    // one.
    theme->setReducedMotion(true);
    stage.container.replace(themeProvider, theme);
}

// Each picture here calls `enlarge` before it opens anything, so the page is laid out with the
// larger texts from the start.
void paintLargeTexts(Screens& screens)
{
    screens.paint("large-chats", [](Stage& stage, QSize size) {
        enlarge(stage);
        show(
            stage, "PlatformKit/ServerDrivenChatTab", sized(size, 900), chats("whatsapp", "group"));
    });
    screens.paint("large-workspace", [](Stage& stage, QSize size) {
        enlarge(stage);
        show(stage, "KitGallery/Workspace", sized(size, 1800), { { "messenger", "eitaa" } });
    });
    screens.paint("large-faq", [](Stage& stage, QSize size) {
        enlarge(stage);
        stage.popUp("PlatformKit/PlatformFaqBottomSheet", { { "messenger", "whatsapp" } }, size);
    });
    screens.paint("large-failed", [](Stage& stage, QSize size) {
        enlarge(stage);
        show(stage, "PlatformKit/PlatformLoadError", sized(size, 720),
            { { "messenger", "telegram" }, { "message", "سرویس پاسخ نداد." } });
    });
}

}

void palindorvex::paintScreens(Screens& screens)
{
    paintChats(screens);
    paintWorkspace(screens);
    paintLargeTexts(screens);
    screens.paint("faq", [](Stage& stage, QSize size) {
        stage.popUp("PlatformKit/PlatformFaqBottomSheet", { { "messenger", "bale" } }, size);
        stage.click("چطور بازوی بله بسازم؟");
    });
    screens.paint("consent", [](Stage& stage, QSize size) {
        // With the `Windows` type, asking is accepted at once and no dialog appears. The type is
        // set before the item opens and before `ask` runs.
        StoreConfig::setType(StoreType::Bazaar);
        auto* consent = stage.open(
            "PlatformKit/AccountAccessConsent", { { "messenger", "rubika_plus" } }, size);
        QMetaObject::invokeMethod(consent, "ask");
        // The type is shared by the whole program, so leaving it changed would carry over into
        // later pictures.
        StoreConfig::setType(StoreType::Windows);
    });
}
