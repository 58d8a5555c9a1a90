#include "support/screens.h"
#include "config/store_config.h"
#include "features/account/updates/update_prompts.h"

using namespace palindorvex;

namespace {

/// Loads the account with an update to 1.10.0 on offer, and opens what the frame would show.
void showPrompt(Stage& stage, QSize size, const char* minimum,
    const QString& notes = "- ارسال سریع‌تر آلبوم‌ها")
{
    StoreConfig::setType(StoreType::Windows);
    stage.signIn();
    stage.service.next("GET /api/v1/me",
        Fault::changed({ { "data",
            { { "store_versions", { { "windows", "1.10.0" } } }, { "min_version", minimum },
                { "notes", toJsonString(notes) } } } }));
    await(stage.container.read(account::baseControllerProvider)->base());
    stage.open("Account/UpdateLayer", {}, size);
    stage.container.read(account::updatePromptsProvider)->offerUpdate();
}

void showDownload(Stage& stage, QSize size, const Fault& fault)
{
    stage.container.replace(account::downloadSiteProvider,
        std::make_shared<account::DownloadSite>(stage.service.url()));
    stage.service.next("GET /windows/*", fault);
    showPrompt(stage, size, "1.0.0");
    stage.click("startUpdate");
}

}

void palindorvex::paintScreens(Screens& screens)
{
    screens.paint(
        "update-prompt", [](Stage& stage, QSize size) { showPrompt(stage, size, "1.0.0"); });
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
    screens.paint(
        "update-forced", [](Stage& stage, QSize size) { showPrompt(stage, size, "1.10.0"); });
    screens.paint("update-downloading",
        [](Stage& stage, QSize size) { showDownload(stage, size, Fault::none().held()); });
    screens.paint("update-failed",
        [](Stage& stage, QSize size) { showDownload(stage, size, Fault::refused(404)); });
    screens.paint("update-ready", [](Stage& stage, QSize size) {
        showDownload(stage, size, Fault::none());
        const auto update = stage.container.read(account::appUpdateProvider);
        std::ignore = QTest::qWaitFor([&] { return update->step() == account::AppUpdate::Ready; });
    });
}
