/*
 * Brings the AutoSend page into the states of which pictures are painted: with rules, loading,
 * failed, in the introduction and at each step of the wizard. paintScreens() registers a function
 * under a name for each picture; it gets a stage and a size, and leaves the page in the wanted
 * state. open() signs in and skips the introduction, and showWizard() adds a filled-in new rule.
 * Where a load is to fail or hang, the fault is queued before the screen that meets it is opened.
 */
#include "harness/screens.h"
#include "autosend/shop.h"

using namespace palindorvex;
using namespace palindorvex::autosend;

namespace {

/// Opens the page for a user who has seen the introduction.
AutosendController& open(Stage& stage, QSize size, const QString& phone = StandIn::phone)
{
    stage.signIn(phone);
    stage.container.read(newFeaturesProvider)->markSeen("autosend_intro");
    auto* page = stage.open("Autosend/AutoSendScreen", {}, size);
    stage.settle();
    return *page->property("autosend").value<AutosendController*>();
}

/// A window in which the whole page has room.
QSize whole(QSize size) { return { size.width(), size.width() < 600 ? 4400 : 2300 }; }

/// Shows the wizard at this step, with a new rule from one channel to 40 chats on four messengers.
AutosendController& showWizard(Stage& stage, QSize size, AutosendWizard::Step step)
{
    auto& autosend = open(stage, size, Shop::withoutRules);
    // 12 + 10 + 15 + 3 make the 40 chats. The source and the chat for reports are filled in as
    // well, so no step shows up empty.
    fillIn(
        autosend, { { "telegram", 12 }, { "bale", 10 }, { "whatsapp", 15 }, { "instagram", 3 } });
    autosend.wizard()->goToStep(step);
    stage.settle();
    return autosend;
}

}

void palindorvex::paintScreens(Screens& screens)
{
    screens.paint("autosend", [](Stage& stage, QSize size) { open(stage, whole(size)); });
    screens.paint("autosend-one-rule",
        [](Stage& stage, QSize size) { open(stage, size, Shop::withOneRule); });
    screens.paint("autosend-off", [](Stage& stage, QSize size) {
        // Rule 23 is the one that is off.
        open(stage, { size.width(), 1100 }).select(23);
        stage.settle();
    });
    screens.paint("autosend-silent", [](Stage& stage, QSize size) {
        open(stage, { size.width(), 1100 });
        stage.service.setCondition("telegram", "webhook_missing");
        // The condition changes only the service; the page shows it after the account has been
        // read again.
        await(stage.container.read(account::baseControllerProvider)->base());
        stage.settle();
    });
    screens.paint("autosend-loading", [](Stage& stage, QSize size) {
        // This opening loads normally. Only the second one meets the held answer, which isn't
        // released here, so the page stays as it is while loading.
        open(stage, size);
        stage.service.next(Shop::list, Fault::none().held());
        stage.open("Autosend/AutoSendScreen", {}, size);
    });
    screens.paint("autosend-wizard-loading", [](Stage& stage, QSize size) {
        // Here the very first load is held, for a user who has no rules yet.
        stage.signIn(Shop::withoutRules);
        stage.service.next(Shop::list, Fault::none().held());
        stage.open("Autosend/AutoSendScreen", {}, size);
    });
    screens.paint("autosend-failed", [](Stage& stage, QSize size) {
        stage.service.next(Shop::list, Fault::refused(503));
        open(stage, size);
    });

    screens.paint("autosend-intro", [](Stage& stage, QSize size) {
        stage.signIn(Shop::withoutRules);
        stage.open("Autosend/AutoSendScreen", {}, size);
    });
    for (const int step : { 2, 3, 4 })
        screens.paint(QString("autosend-intro-%1").arg(step), [step](Stage& stage, QSize size) {
            stage.signIn(Shop::withoutRules);
            stage.open("Autosend/AutoSendScreen", {}, size);
            // Counts from 1, the page that opens by itself: two presses lead to page 3.
            for (int i = 1; i < step; ++i)
                stage.click("autosend-intro-next");
        });

    screens.paint("autosend-source", [](Stage& stage, QSize size) {
        showWizard(stage, { size.width(), 1000 }, AutosendWizard::Source);
    });
    screens.paint("autosend-destinations", [](Stage& stage, QSize size) {
        showWizard(stage, { size.width(), 1000 }, AutosendWizard::Destinations);
    });
    screens.paint("autosend-reports",
        [](Stage& stage, QSize size) { showWizard(stage, size, AutosendWizard::Reports); });
    screens.paint("autosend-options", [](Stage& stage, QSize size) {
        auto& options = *showWizard(stage, { size.width(), 2300 }, AutosendWizard::Options)
                             .wizard()
                             ->options();
        options.toggleType("sticker");
        options.setDelayed(true);
        options.setHasQuietHours(true);
        options.skipKeywords()->add("تبلیغ");
        // The draft repeats a word that is already in the list, to show how the field answers.
        options.skipKeywords()->setDraft("تبلیغ");
        options.skipKeywords()->addDraft();
        // A lone comma holds no word.
        options.requiredKeywords()->add(",");
    });
    screens.paint("autosend-edit", [](Stage& stage, QSize size) { open(stage, size).startEdit(); });
    screens.paint("autosend-instagram", [](Stage& stage, QSize size) {
        auto& autosend = open(stage, { size.width(), 2600 });
        stage.click("instagram-autosend-configure");
        autosend.options()->instagram()->setOn(true);
        // The destinations have to be in place before one of them can be clicked.
        stage.settle();
        stage.click("ig-auto-destination-story");
    });
}
