#include "harness/screens.h"
#include "core/design/theme.h"
#include "features/platform/platform_controller.h"

using namespace palindorvex;

namespace {

constexpr auto newUser = "09350000001";
constexpr auto list = "GET /api/v1/platforms";

// Signs in before opening, so that the page loads with the data of this user.
void openDirectory(Stage& stage, QSize size, const QString& phone = StandIn::phone)
{
    stage.signIn(phone);
    stage.open("Messengers/PlatformsScreen", {}, size);
}

/// Puts one messenger into each state that the directory can show.
void bringEveryState(StandIn& service)
{
    const std::pair<const char*, const char*> conditions[] = { { "telegram", "connected" },
        { "bale", "webhook_missing" }, { "eitaa", "token_revoked" }, { "rubika", "connected" },
        { "rubika_plus", "auth_required" }, { "splus", "service_unavailable" },
        { "whatsapp", "temporary_ban" }, { "instagram", "official_pending" } };
    for (const auto& [messenger, condition] : conditions)
        service.setCondition(messenger, condition);
}

void paintDirectory(Screens& screens)
{
    screens.paint("directory-states", [](Stage& stage, QSize size) {
        // Comes before the page opens, because the directory reads the conditions when it loads.
        bringEveryState(stage.service);
        // The narrow picture is taller because the same rows need more height there: a wide frame
        // gives 1040 by 1050, a narrow one 380 by 1700.
        openDirectory(stage, { size.width() > 600 ? 1040 : 380, size.width() > 600 ? 1050 : 1700 });
    });
    screens.paint("directory-new", [](Stage& stage, QSize size) {
        openDirectory(stage, { size.width() > 600 ? 700 : 380, 1100 }, newUser);
    });
    screens.paint("directory-loading", [](Stage& stage, QSize size) {
        // The answer is held back, so the page stays in its loading state while it is painted.
        stage.service.next(list, Fault::none().held());
        openDirectory(stage, size);
    });
    screens.paint("directory-failed", [](Stage& stage, QSize size) {
        // The refusal must be set before the page opens. The two clicks after it open and submit
        // the request form, so the picture shows the failed page after that.
        stage.service.next(list, Fault::refused(503));
        openDirectory(stage, size);
        stage.click("platform-request-open");
        stage.click("platform-request-submit");
    });
}

// Works for any messenger whose page names its list "<messenger>-saved-chats". Waiting for that
// list keeps a half-loaded page out of the picture.
void openAccount(Stage& stage, QSize size, const QString& messenger)
{
    stage.signIn();
    stage.open("Messengers/AccountScreen", { { "messenger", messenger } }, size);
    stage.await(messenger + "-saved-chats");
}

void paintAccounts(Screens& screens)
{
    // The page's size within the frame of a window of 1280 by 900.
    screens.paint("account", [](Stage& stage, QSize size) {
        openAccount(stage, size.width() > 600 ? QSize(1040, 900) : QSize(380, 1500), "splus");
    });
    screens.paint("account-filtered", [](Stage& stage, QSize size) {
        openAccount(stage, size.width() > 600 ? QSize(820, 1300) : QSize(380, 1300), "splus");
        // The click puts the focus into the search field, which type() needs because it takes no
        // target. The group filter then applies on top of the search.
        stage.click("splus-search-chats");
        stage.type("کتاب");
        stage.click("splus-chats-group");
    });
    screens.paint("account-removing", [](Stage& stage, QSize size) {
        openAccount(stage, size.width() > 600 ? QSize(820, 1300) : QSize(380, 1300), "splus");
        // Holds back the answer to the removal, so the picture catches the chat while it is being
        // removed. It must be set before the confirmation sends the request.
        stage.service.next("DELETE /api/v1/chats/*", Fault::none().held());
        stage.click("splus-chat-delete-" + QString::number(stage.service.chats("splus").first()));
        stage.click("platform-unlink-confirm");
        stage.settle();
    });
    screens.paint("account-signed-out", [](Stage& stage, QSize size) {
        openAccount(stage, size.width() > 600 ? QSize(1040, 900) : QSize(380, 1100), "rubika_plus");
    });
    screens.paint("account-service-down", [](Stage& stage, QSize size) {
        // Set before the account opens, so that its first load already meets the service that is
        // down.
        stage.service.setCondition("splus", "service_unavailable");
        openAccount(stage, size.width() > 600 ? QSize(1040, 900) : QSize(380, 1100), "splus");
    });
}

using Act = std::function<void(Stage&)>;

/// Paints the page of WhatsApp or Instagram in one condition.
void paintLink(Screens& screens, const QString& name, const QString& page, const QString& landmark,
    int narrowHeight, const Act& prepare, const Act& act = {})
{
    // Copies what it captures, because the parameters are references and may be gone by the time
    // Screens runs the callback.
    screens.paint(name, [=](Stage& stage, QSize size) {
        prepare(stage);
        stage.open("Messengers/" + page, {},
            size.width() > 600 ? QSize(1280, 1000) : QSize(380, narrowHeight));
        stage.await(landmark);
        // Without an act the function object is empty, and calling it would throw
        // std::bad_function_call.
        if (act)
            act(stage);
        stage.settle();
    });
}

void paintWhatsapp(Screens& screens)
{
    // Returns a step that signs in and then sets the given condition. The inner lambda copies the
    // condition, since the string passed in doesn't outlive the call.
    const auto in = [](const QString& condition) {
        return [=](Stage& stage) {
            stage.signIn();
            stage.service.setCondition("whatsapp", condition);
        };
    };
    const QString page = "WhatsappWorkspace";
    const QString chats = "whatsapp-saved-chats";
    paintLink(screens, "whatsapp", page, chats, 1700, in("connected"));
    paintLink(screens, "whatsapp-signed-out", page, chats, 1000, in("logged_out"));
    paintLink(screens, "whatsapp-restricted", page, chats, 1000, in("temporary_ban"));
    // The link is removed first and the condition set afterwards, so contact_support meets a user
    // without a linked account. The page then has no saved chats, hence the other landmark.
    paintLink(screens, "whatsapp-blocked", page, "whatsapp-contact-support", 800, [](Stage& stage) {
        stage.signIn();
        await(stage.container.read(platform::platformControllerProvider)->destroy("whatsapp"));
        stage.service.setCondition("whatsapp", "contact_support");
    });
}

void paintInstagram(Screens& screens)
{
    const auto in = [](const QString& condition) {
        return [=](Stage& stage) {
            stage.signIn();
            stage.service.setCondition("instagram", condition);
        };
    };
    const QString page = "InstagramWorkspace";
    const QString chats = "instagram-saved-chats";
    paintLink(screens, "instagram", page, chats, 1900, in("connected"));
    paintLink(screens, "instagram-limited", page, chats, 1000, in("instagram_rate_limited"));
    // These steps run once the page has loaded. The refusal is set before the confirmation, and
    // waiting for the notice makes sure that the picture contains it.
    paintLink(screens, "instagram-unlink-refused", page, chats, 1000, in("login_expired"),
        [](Stage& stage) {
            stage.service.next("DELETE /api/v1/platforms/instagram", Fault::refused(500));
            stage.click("instagram-account-menu");
            stage.click("instagram-unlink");
            stage.click("platform-unlink-confirm");
            stage.await("قطع اتصال انجام نشد. لطفاً کمی بعد دوباره تلاش کنید.");
        });
}

}

// The functions above are local to this source, so a new group of pictures is painted only if it
// is called from here.
void palindorvex::paintScreens(Screens& screens)
{
    paintDirectory(screens);
    paintAccounts(screens);
    paintWhatsapp(screens);
    paintInstagram(screens);
}
