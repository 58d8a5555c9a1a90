/*
 * Registers the account pictures: API keys, the profile and the update prompt, each as a name with
 * a function that brings a stage into the wanted state. The show functions do the common part and
 * can be built on each other, so showDownload() goes through showPrompt() and showKeySheet()
 * through showKeys(). Faults are queued before the step that sends the request, and a held answer
 * that is not released keeps a page in its waiting state for the picture.
 */
#include "harness/screens.h"
#include "config/store_config.h"
#include "core/design/theme.h"
#include "features/account/keys/api_keys_controller.h"
#include "features/account/updates/update_prompts.h"
#include "harness/prepared_selector.h"

using namespace palindorvex;

namespace {

/// Loads an account that offers an update to 1.10.0, and opens the prompt for it.
void showPrompt(Stage& stage, QSize size, const char* minimum,
    const QString& notes = "- ارسال سریع‌تر آلبوم‌ها")
{
    // The answer below names a version for "windows", so the build has to count as the Windows one
    // for it to apply.
    StoreConfig::setType(StoreType::Windows);
    stage.signIn();
    stage.service.next("GET /api/v1/me",
        Fault::changed({ { "data",
            { { "store_versions", { { "windows", "1.10.0" } } }, { "min_version", minimum },
                { "notes", toJsonString(notes) } } } }));
    // Loading the account takes the changed answer queued above. It has to be finished before the
    // update is offered, as the offer depends on these versions.
    await(stage.container.read(account::baseControllerProvider)->base());
    stage.open("Account/UpdateLayer", {}, size);
    stage.container.read(account::updatePromptsProvider)->offerUpdate();
}

// Presses the update button with the download answered by the given fault, which decides whether
// the picture shows progress, a failure or a finished download.
void showDownload(Stage& stage, QSize size, const Fault& fault)
{
    // Sends the download to the stage's own service, where the queued fault can meet it. It has to
    // be replaced before the button is pressed.
    stage.container.replace(account::downloadSiteProvider,
        std::make_shared<account::DownloadSite>(stage.service.url()));
    stage.service.next("GET /windows/*", fault);
    showPrompt(stage, size, "1.0.0");
    stage.click("startUpdate");
}

// Keeps only whether the size is wide, and sets the height. With a height of 700, a width of 1920
// gives 1280 x 700, and a width of 600 gives 380 x 700.
QSize tall(QSize size, int height) { return { size.width() > 600 ? 1280 : 380, height }; }

void showKeys(Stage& stage, QSize size, int height = 1000)
{
    stage.container.read(themeProvider)->setReducedMotion(true);
    stage.signIn();
    stage.open("Account/ApiKeysScreen", { { "isFromSettings", true } }, tall(size, height));
}

void showKeySheet(Stage& stage, QSize size, int height = 1000)
{
    showKeys(stage, size, height);
    stage.click("api-key-create");
    // The sheet has to be there before a caller goes on, since "key-secret" types the name without
    // clicking a field first.
    stage.await("api-key-name");
}

void showProfile(Stage& stage, QSize size, int height = 820, bool openReview = false)
{
    const auto selector = std::make_shared<PreparedSelector>();
    // The picture comes from the program's resources, so no file has to be made on disk.
    selector->paths = { ":/assets/images/avatar.png" };
    stage.container.replace(fileSelectorProvider, std::shared_ptr<engine::FileSelector>(selector));
    stage.container.read(themeProvider)->setReducedMotion(true);
    stage.signIn();
    await(stage.container.read(account::baseControllerProvider)->base());
    stage.open("Account/ProfileScreen", { { "openReview", openReview } }, tall(size, height));
}

void paintKeys(Screens& screens)
{
    screens.paint("keys", [](Stage& stage, QSize size) { showKeys(stage, size, 1300); });
    screens.paint("keys-secret-lost", [](Stage& stage, QSize size) {
        showKeys(stage, size, 1300);
        // Queued after the page is open, and used up by create(). The key is made but its secret
        // is lost with the answer, which is what this picture shows.
        stage.service.next("POST /api/v1/me/api-keys", Fault::answerLost());
        await(stage.container.read(account::apiKeysControllerProvider)
                ->create({ .name = "انبار", .scopes = { "chats:read" }, .days = 30 }));
        stage.settle();
    });
    screens.paint("keys-loading", [](Stage& stage, QSize size) {
        // Has to come before showKeys(), because opening the page asks for the keys.
        stage.service.next("GET /api/v1/me/api-keys", Fault::none().held());
        showKeys(stage, size);
    });
    screens.paint("keys-none", [](Stage& stage, QSize size) {
        stage.service.next("GET /api/v1/me/api-keys",
            Fault::changed(
                { { "data", { { "keys", boost::json::array() }, { "available", false } } } }));
        showKeys(stage, size);
    });
    screens.paint("key-sheet", [](Stage& stage, QSize size) { showKeySheet(stage, size, 760); });
    screens.paint("key-sheet-by-hand", [](Stage& stage, QSize size) {
        showKeySheet(stage, size, 1500);
        stage.click("api-key-custom-access");
        stage.click("api-key-all-chats");
        // Submits with the name left empty, so the sheet is painted as it looks after that
        // attempt.
        stage.click("submit");
    });
    screens.paint("key-secret", [](Stage& stage, QSize size) {
        showKeySheet(stage, size, 760);
        stage.type("انبار");
        stage.press(Qt::Key_Return);
        stage.await("secret-kept");
    });
    screens.paint("key-revoking", [](Stage& stage, QSize size) {
        showKeys(stage, size);
        // Needs a key with the number 61 among those the service lists. The picture is taken after
        // this one click, with nothing confirmed.
        stage.click("revoke-61");
    });
}

void paintProfile(Screens& screens)
{
    screens.paint("profile", [](Stage& stage, QSize size) { showProfile(stage, size, 1300); });
    screens.paint("profile-review", [](Stage& stage, QSize size) {
        showProfile(stage, size, 700, true);
        stage.click("star:4");
    });
    screens.paint("profile-uploading", [](Stage& stage, QSize size) {
        // The upload is held without a release, so the picture catches it under way.
        stage.service.next("POST /api/v1/media", Fault::none().held());
        showProfile(stage, size);
        stage.click("pickAvatar");
    });
    // Shows two problems at once: a picture the service refuses, and an address spoiled by an
    // added "@".
    screens.paint("profile-wrong", [](Stage& stage, QSize size) {
        stage.service.next("POST /api/v1/media", Fault::declined("این تصویر پذیرفته نشد."));
        showProfile(stage, size);
        stage.click("pickAvatar");
        stage.click("email");
        // A click may put the cursor inside the text. End makes sure that the "@" goes behind the
        // address.
        stage.press(Qt::Key_End);
        stage.type("@");
        stage.press(Qt::Key_Return);
    });
}

}

void palindorvex::paintScreens(Screens& screens)
{
    paintKeys(screens);
    paintProfile(screens);
    screens.paint(
        "update-prompt", [](Stage& stage, QSize size) { showPrompt(stage, size, "1.0.0"); });
    // Twelve points with a doubled sentence in a window only 480 high give more text than fits.
    screens.paint("update-long-notes", [](Stage& stage, QSize size) {
        QString notes;
        for (int line = 1; line <= 12; ++line)
            notes += "- "
                + QString(
                    "تغییری که گفتنش بیشتر از یک خط جا می‌گیرد ")
                      .repeated(2)
                + "\n";
        showPrompt(stage, { size.width(), 480 }, "1.0.0", notes);
    });
    // The minimum equals the offered 1.10.0, so the running build is below it and the update can't
    // be put off.
    screens.paint(
        "update-forced", [](Stage& stage, QSize size) { showPrompt(stage, size, "1.10.0"); });
    screens.paint("update-downloading",
        [](Stage& stage, QSize size) { showDownload(stage, size, Fault::none().held()); });
    screens.paint("update-failed",
        [](Stage& stage, QSize size) { showDownload(stage, size, Fault::refused(404)); });
    screens.paint("update-ready", [](Stage& stage, QSize size) {
        showDownload(stage, size, Fault::none());
        const auto update = stage.container.read(account::appUpdateProvider);
        // The download ends some time after the click. The result is ignored on purpose: if the
        // wait runs out, the picture is painted with the step reached so far.
        std::ignore = QTest::qWaitFor([&] { return update->step() == account::AppUpdate::Ready; });
    });
}
