/*
 * Sets up the auto-reply pages in the states that are to be painted, one named scene per call to
 * paint(). A scene signs in and opens its page through open(), then brings it to its state with
 * clicks or with calls on the controller that open() returns. Answers that should fail or hang are
 * queued on the stage's service before the page that asks for them is opened. The introduction
 * scenes go round open(), since it marks the introduction as seen.
 */
#include "harness/screens.h"
#include "core/design/new_features.h"
#include "features/auto_reply/auto_reply_controller.h"

using namespace palindorvex;
using namespace palindorvex::auto_reply;

namespace {

constexpr auto list = "AutoReply/AutoReplyScreen";
constexpr auto messenger = "AutoReply/MessengerRepliesScreen";
constexpr auto withoutRules = "09121234569";

/// The size of the window. The narrow one is as narrow as a window can be.
QSize sized(QSize size, int height = 0)
{
    // Widths under 600 become 380 and others stay as they are. A height of 0 keeps the given one,
    // so 500 by 800 with height 900 becomes 380 by 900.
    return { size.width() < 600 ? 380 : size.width(), height ? height : size.height() };
}

/// Opens the page of this messenger, or that of all, for a user who has seen the introduction.
AutoReplyController& open(
    Stage& stage, QSize size, const QString& platform = {}, const QString& phone = StandIn::phone)
{
    stage.signIn(phone);
    // This has to come before the page is opened, or the introduction could stand in front of the
    // replies.
    stage.container.read(newFeaturesProvider)->markSeen("auto_reply_intro");
    auto* page = platform.isEmpty() ? stage.open(list, {}, size)
                                    : stage.open(messenger, { { "platform", platform } }, size);
    stage.settle();
    // The page must expose its controller as "replies", because the pointer is dereferenced as it
    // comes.
    return *page->property("replies").value<AutoReplyController*>();
}

}

void palindorvex::paintScreens(Screens& screens)
{
    screens.paint("replies", [](Stage& stage, QSize size) { open(stage, sized(size, 900)); });
    screens.paint("replies-loading", [](Stage& stage, QSize size) {
        open(stage, sized(size));
        // The first open() has already had its catalog, so the held answer goes to the page opened
        // next. That one is opened on the stage itself, with no settle() while its answer is held.
        stage.service.next("GET /api/v1/auto-replies/catalog", Fault::none().held());
        stage.open(list, {}, sized(size));
    });
    screens.paint("replies-failed", [](Stage& stage, QSize size) {
        // Queued before open(), which loads the catalog and settles on the refusal.
        stage.service.next("GET /api/v1/auto-replies/catalog", Fault::refused(503));
        open(stage, sized(size));
    });

    screens.paint("messenger", [](Stage& stage, QSize size) {
        open(stage, sized(size, size.width() < 600 ? 2100 : 1200), "whatsapp");
        stage.click("auto-reply-try-text");
        stage.type("سلام، پیک امروز میاد؟");
        stage.click("auto-reply-try");
        // The match appears some time after the click, so the scene waits for it before it is
        // painted.
        stage.await("auto-reply-try-match");
    });
    screens.paint("messenger-held-back",
        [](Stage& stage, QSize size) { open(stage, sized(size, 1100), "instagram"); });
    screens.paint("messenger-empty",
        [](Stage& stage, QSize size) { open(stage, sized(size, 1000), "splus"); });
    screens.paint("messenger-reconnect",
        [](Stage& stage, QSize size) { open(stage, sized(size), "rubika_plus"); });
    screens.paint("messenger-loading", [](Stage& stage, QSize size) {
        open(stage, sized(size));
        stage.service.next("GET /api/v1/auto-replies/catalog", Fault::none().held());
        stage.open(messenger, { { "platform", "whatsapp" } }, sized(size));
    });
    screens.paint("messenger-new", [](Stage& stage, QSize size) {
        open(stage, sized(size), "instagram");
        stage.click("auto-reply-new");
    });
    screens.paint("messenger-history", [](Stage& stage, QSize size) {
        open(stage, sized(size, 1600), "whatsapp");
        stage.click("auto-reply-history-all");
    });

    screens.paint("editor-event",
        [](Stage& stage, QSize size) { open(stage, sized(size), "instagram").startEdit(63); });
    screens.paint("editor-messages", [](Stage& stage, QSize size) {
        auto& replies = open(stage, sized(size, 1000), "instagram");
        replies.startEdit(63);
        replies.form()->goOn();
        // Set after goOn() has left the first step, so that the painted step shows the hours.
        replies.form()->setHasHours(true);
    });
    screens.paint("editor-reply", [](Stage& stage, QSize size) {
        auto& replies = open(stage, sized(size, 1000), "whatsapp");
        replies.startFromTemplate(0);
        replies.form()->goToStep(AutoReplyForm::Reply);
    });
    screens.paint("editor-comment", [](Stage& stage, QSize size) {
        auto& replies = open(stage, sized(size, 1000), "instagram");
        replies.startEdit(63);
        replies.form()->goToStep(AutoReplyForm::Reply);
        replies.form()->setHidesComment(true);
    });

    // Step 1 needs no click and step 5 needs four. The lambda copies the number, so each scene
    // keeps its own.
    for (int step = 1; step <= 5; ++step)
        screens.paint(QString("intro-%1").arg(step), [step](Stage& stage, QSize size) {
            stage.signIn(withoutRules);
            stage.open(list, {}, sized(size));
            // The button has to be there before the first click.
            stage.await("auto-reply-intro-next");
            for (int i = 1; i < step; ++i)
                stage.click("auto-reply-intro-next");
        });
}
