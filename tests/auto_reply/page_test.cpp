#include "core/design/theme.h"
#include "core/router/router.h"
#include "features/auto_reply/auto_reply_controller.h"
#include "harness/stage.h"
#include "harness/test.h"

using namespace palindorvex;
using namespace palindorvex::auto_reply;

/// The pages of automatic replies as their users work with them, by mouse and keyboard.
class AutoReplyPageTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void makesTriesPausesChangesAndDeletesARule();
    void makesARuleByKeyboardAlone();
    void leadsFromADeletedRuleToTheNext();
    void switchesNoRuleThatHasJustComeThere();
    void leadsBackToTheRules();
    void keepsWhatIsWrittenWhenItIsRefused();
    void switchesOffWhatTheLimitHoldsBack();
    void tellsOfTheLimitBeforeAnythingIsWritten();
    void picksHoursAndNames();
    void readsTheMessengersAgainOnTheWayBack();
    void opensTheTourOnlyInFront();
    void triesAgain();
};

namespace {

// Signs in to an account that has no rules yet. The first rule made there gets the id 61, which
// the tests use in the names of its controls.
constexpr auto withoutRules = "09121234569";
constexpr auto create = "POST /api/v1/auto-replies";
constexpr auto overview = "GET /api/v1/auto-replies/catalog";

/// A messenger's page in a window that is high enough for all of it.
struct MessengerPage : Stage {
    // Taken from the page and not owned here. Each show() sets it again, so a copy kept from
    // before would belong to the earlier page.
    AutoReplyController* replies = nullptr;

    explicit MessengerPage(const QString& platform, const QString& phone = StandIn::phone)
    {
        container.read(themeProvider)->setReducedMotion(true);
        signIn(phone);
        // Has to come before the page opens, or the introduction would lie over the controls that
        // the tests click.
        container.read(newFeaturesProvider)->markSeen("auto_reply_intro");
        show(platform);
    }
    void show(const QString& platform)
    {
        auto* page = open(
            "AutoReply/MessengerRepliesScreen", { { "platform", platform } }, { 1000, 1800 });
        replies = page->property("replies").value<AutoReplyController*>();
        // Waits only for loading to stop, not for it to succeed, which lets triesAgain() show a
        // page that failed to load.
        QVERIFY(QTest::qWaitFor([this] { return !replies->loading().isRunning; }));
        settle(30);
    }
    // Empty both when nothing has the focus and when the item that has it bears no name.
    QString focused()
    {
        const auto* item = window().activeFocusItem();
        return item ? item->objectName() : QString();
    }
    /// Presses Tab until this control has the keyboard.
    bool tabTo(const QString& name)
    {
        for (int i = 0; i < 60 && focused() != name; ++i)
            press(Qt::Key_Tab);
        return focused() == name;
    }
    // The body of the latest request that matches, or a null value as long as there is none, so
    // QTRY_COMPARE can wait for it.
    Json sent(const QString& pattern)
    {
        const auto requests = service.requests(pattern);
        return requests.isEmpty() ? Json() : requests.last().json();
    }
};

/// The page of all messengers and that of one, opened over each other as in the application.
struct Pages : Stage {
    std::shared_ptr<Router> router;

    explicit Pages(bool isIntroduced)
    {
        const auto table = std::make_shared<RouteTable>();
        table->routes = {
            { .path = "/auto-replies", .name = "autoReplies", .page = "AutoReply/AutoReplyScreen" },
            { .path = "/auto-replies/:platform",
                .name = "autoReplyPlatform",
                .parent = "/auto-replies",
                .page = "AutoReply/MessengerRepliesScreen",
                .arguments = [](const RouteMatch& match) { return match.parameters; } },
        };
        // The routes are replaced before the router is read from the container below, so that it
        // is built with these two and not with the application's.
        container.replace(routeTableProvider, table);
        container.read(themeProvider)->setReducedMotion(true);
        signIn();
        if (isIntroduced)
            container.read(newFeaturesProvider)->markSeen("auto_reply_intro");
        router = container.read(goRouterProvider);
    }
    // The path is set before the router starts, so the page of all messengers is the first one
    // shown.
    void start()
    {
        router->go("/auto-replies");
        router->start();
        open("Core/PageView", { { "pages", QVariant::fromValue(router->framePages()) } });
    }
};

}

void AutoReplyPageTest::makesTriesPausesChangesAndDeletesARule()
{
    MessengerPage page("whatsapp", withoutRules);
    page.click("auto-reply-template-قیمت");
    // The template has filled the form in, so two presses lead through the steps and the third one
    // saves.
    for (int step = 0; step < 3; ++step)
        page.click("nextStep");
    QVERIFY(page.await("auto-reply-card-61"));
    const auto made = page.sent(create);
    QCOMPARE(made.at("platform"), "whatsapp");
    QCOMPARE(made.at("keywords"), Json({ "قیمت", "چنده" }));

    page.click("auto-reply-try-text");
    page.type("سلام، چنده؟");
    page.press(Qt::Key_Return);
    // The text matches since it contains "چنده", one of the template's two words, among others.
    QVERIFY(page.await("auto-reply-try-match"));

    page.click("auto-reply-switch-61");
    // Waits until the switch is saved, so that the form opens with a rule that is off and not with
    // one in between.
    QTRY_VERIFY(!page.replies->status().isOn && page.replies->busy().isEmpty());
    page.click("auto-reply-card-61");
    page.click("nextStep");
    page.click("auto-reply-match-any");
    page.click("nextStep");
    page.click("nextStep");
    QVERIFY(page.await("auto-reply-card-61"));
    const auto changed = page.sent("PUT /api/v1/auto-replies/61");
    QCOMPARE(changed.at("match"), "any");
    // Changing a rule that is off doesn't switch it on.
    QVERIFY(!changed.at("enabled").as_bool());

    page.click("auto-reply-menu-61");
    page.click("auto-reply-delete-61");
    page.click("platform-unlink-confirm");
    QVERIFY(page.await("auto-reply-scratch-empty"));
}

void AutoReplyPageTest::makesARuleByKeyboardAlone()
{
    MessengerPage page("instagram", withoutRules);
    // A failed QVERIFY2 leaves only this lambda. The message names the control that has the focus
    // instead, which shows where the Tab order went.
    const auto reach = [&page](const QString& name) {
        QVERIFY2(page.tabTo(name), qPrintable(name + ", not " + page.focused()));
    };
    const auto press = [&](const QString& name) {
        reach(name);
        page.press(Qt::Key_Space);
        // The press may bring up another step or dialog, which has to be there before Tab is
        // pressed again.
        page.settle(30);
    };
    press("auto-reply-new");
    press("auto-reply-scratch");
    press("auto-reply-trigger-comment");
    // The focus must stay on the chosen control, or the user would have to start over from the
    // top.
    QCOMPARE(page.focused(), "auto-reply-trigger-comment");
    press("nextStep");
    press("auto-reply-match-words");
    reach("auto-reply-word-field");
    // The Persian comma makes two words of this, and Return adds both.
    page.type("قیمت، چند");
    page.press(Qt::Key_Return);
    // A word that was typed but not added counts as well.
    page.type("هزینه");
    press("nextStep");
    press("auto-reply-hide-comment");
    reach("auto-reply-text");
    page.type("سلام ");
    press("auto-reply-insert-name");
    // Inserting the name gives the focus back to the text, with the cursor behind {name}, so the
    // "!" typed next ends up after it.
    QCOMPARE(page.focused(), "auto-reply-text");
    page.type("!");
    reach("auto-reply-name");
    // Return in the name field saves the rule, without a press on nextStep.
    page.press(Qt::Key_Return);
    QVERIFY(page.await("auto-reply-card-61"));

    const auto made = page.sent(create);
    QCOMPARE(made.at("trigger"), "comment");
    QCOMPARE(made.at("keywords"), Json({ "قیمت", "چند", "هزینه" }));
    QCOMPARE(made.at("actions").at(0).at("text"), "سلام {name}!");
    QCOMPARE(made.at("actions").at(1).at("type"), "hide_comment");
}

void AutoReplyPageTest::leadsFromADeletedRuleToTheNext()
{
    MessengerPage page("whatsapp");
    // A copy from before the deletion, so the ids of both rules are still at hand when the first
    // is gone.
    const auto rules = page.replies->list().items;
    const auto menuOf
        = [&](int rule) { return "auto-reply-menu-" + QString::number(rules[rule].id); };
    page.await(menuOf(0))->forceActiveFocus(Qt::TabFocusReason);
    page.press(Qt::Key_Return);
    page.await("auto-reply-delete-" + QString::number(rules[0].id))->forceActiveFocus();
    page.press(Qt::Key_Return);
    page.await("platform-unlink-confirm")->forceActiveFocus(Qt::TabFocusReason);
    page.press(Qt::Key_Return);
    // The menu that had the focus is deleted along with its rule. The focus has to move to the
    // next rule, or a keyboard user would lose their place.
    QTRY_COMPARE(page.focused(), menuOf(1));
}

void AutoReplyPageTest::switchesNoRuleThatHasJustComeThere()
{
    MessengerPage page("whatsapp");
    const auto rules = page.replies->list().items;
    QVERIFY(rules.size() > 1);
    const auto* first = page.await(QString("auto-reply-switch-%1").arg(rules.first().id));
    page.settle();
    // The press goes near the top of the switch: the card above the rules shrinks when a rule is
    // deleted, and the rules move up.
    const auto place = first->mapToScene({ first->width() / 2, 8 }).toPoint();
    // Clicks a fixed place in the window and not a control by name, since the point is that
    // another rule's switch has moved under the pointer.
    const auto press = [&] { QTest::mouseClick(&page.window(), Qt::LeftButton, {}, place); };
    await(page.replies->destroy(rules.first().id));
    QCoreApplication::processEvents();
    // The page has to be laid out and drawn without the deleted rule first, or the press would not
    // meet the one that moved up.
    page.picture();
    press();
    // Gives a wrongly sent request time to show up, and lets the moment pass in which the new
    // switch takes no presses. The same press then has to work.
    QTest::qWait(1000);
    QVERIFY(page.service.requests("POST */toggle").isEmpty());
    press();
    QVERIFY(page.service.waitFor("POST */toggle"));
}

void AutoReplyPageTest::leadsBackToTheRules()
{
    MessengerPage page("whatsapp");
    const auto back = [&page] { page.container.read(goRouterProvider)->goBack(); };
    page.click("auto-reply-card-61");
    QVERIFY(page.await("auto-reply-editor-close"));
    // Nothing was changed yet, so going back closes the form without asking.
    back();
    QVERIFY(page.await("auto-reply-card-61"));

    // If something was changed, the user is asked before the form closes.
    page.click("auto-reply-card-61");
    page.click("nextStep");
    page.click("auto-reply-match-any");
    back();
    // Going back from the second step only leads to the first. The next one would leave the form,
    // and there the user is asked.
    QTRY_COMPARE(page.replies->form()->step(), AutoReplyForm::When);
    back();
    page.click("platform-unlink-cancel");
    QVERIFY(page.replies->form()->isOpen());
    page.click("auto-reply-editor-close");
    page.click("platform-unlink-confirm");
    QVERIFY(page.await("auto-reply-card-61"));
    // Neither staying nor giving the changes up may send anything.
    QVERIFY(page.service.requests("PUT *").isEmpty());
}

void AutoReplyPageTest::keepsWhatIsWrittenWhenItIsRefused()
{
    MessengerPage page("splus");
    page.click("auto-reply-template-قیمت");
    // The template brings its trigger and words along, so the last step can be reached directly,
    // and nextStep saves from there.
    page.replies->form()->goToStep(AutoReplyForm::Reply);
    page.click("nextStep");
    // Three rules are on already, so the service refuses this one.
    QTRY_VERIFY(!page.replies->form()->error().isEmpty() && !page.replies->isSaving());
    const auto* text = page.await("auto-reply-text");
    QVERIFY(text->property("text").toString().contains("@naarvan_books"));
    // find() is given the shown text here and not an object name, so this checks that the error is
    // really on the page.
    QVERIFY(page.find(page.replies->form()->error()));
}

void AutoReplyPageTest::switchesOffWhatTheLimitHoldsBack()
{
    MessengerPage page("instagram");
    QVERIFY(page.await("auto-reply-held-64"));
    // The switch shows what the user chose, not whether the rule answers. That is why a held-back
    // rule is on here and can be switched off.
    QVERIFY(page.find("auto-reply-switch-64")->property("checked").toBool());
    page.click("auto-reply-switch-64");
    QTRY_COMPARE(page.sent("POST */64/toggle"), (Json { { "enabled", false } }));
    QTRY_VERIFY(!page.find("auto-reply-held-64"));

    // A switch goes back when the service refuses the change.
    page.service.next("POST *", Fault::refused(422, "نمی‌شه"));
    page.click("auto-reply-switch-63");
    QTRY_COMPARE(page.notice(), "نمی‌شه");
    // The toast comes a moment before the page is drawn again.
    QTRY_VERIFY(page.find("auto-reply-switch-63")->property("checked").toBool());
}

void AutoReplyPageTest::tellsOfTheLimitBeforeAnythingIsWritten()
{
    MessengerPage page("whatsapp");
    page.click("auto-reply-card-61");
    // Waits for the form to be drawn, since the check that something is missing would otherwise
    // pass too early. Changing a rule that is on takes no further place, so no warning is due.
    page.await("auto-reply-trigger-message");
    QVERIFY(!page.find("auto-reply-full"));
    page.click("auto-reply-editor-close");
    page.click("auto-reply-new");
    page.click("auto-reply-scratch");
    QVERIFY(page.await("auto-reply-full"));
}

void AutoReplyPageTest::picksHoursAndNames()
{
    MessengerPage page("whatsapp");
    page.click("auto-reply-card-61");
    page.click("nextStep");
    page.click("auto-reply-hours");
    page.click("auto-reply-from");
    page.await("hourWheel")->forceActiveFocus();
    page.press(Qt::Key_Down);
    page.click("auto-reply-time-done");
    QTRY_COMPARE(page.replies->form()->from(), "19:00");
    page.click("nextStep");

    // {name} is put in the place of the selected text.
    auto* text = page.await("auto-reply-text");
    // Selects the first four letters, which {name} then replaces. The reply had another {name}
    // after them, hence two at its start.
    QMetaObject::invokeMethod(text, "select", Q_ARG(int, 0), Q_ARG(int, 4));
    page.click("auto-reply-insert-name");
    QTRY_VERIFY(page.replies->form()->reply().startsWith("{name} {name}"));
    // The cursor stands right behind the six characters of {name}.
    QCOMPARE(text->property("cursorPosition").toInt(), 6);
    // The text still runs from right to left, although it begins with {name}.
    const auto xAt = [text](int position) {
        QRectF place;
        QMetaObject::invokeMethod(
            text, "positionToRectangle", Q_RETURN_ARG(QRectF, place), Q_ARG(int, position));
        return place.x();
    };
    QTRY_VERIFY(xAt(2) > xAt(20));

    // When the reply is as long as it may be, nothing more can be put into its middle, and its end
    // stays.
    const auto longest = QString(999, 'a') + "z";
    page.replies->form()->setReply(longest);
    text->setProperty("cursorPosition", 5);
    page.type("b");
    QTRY_COMPARE(page.replies->form()->reply(), longest);
    page.click("auto-reply-insert-name");
    QCOMPARE(page.replies->form()->reply(), longest);
}

void AutoReplyPageTest::readsTheMessengersAgainOnTheWayBack()
{
    Pages pages(true);
    pages.start();
    pages.click("auto-reply-platform-whatsapp");
    pages.click("auto-reply-switch-61");
    QTRY_COMPARE(pages.service.requests("POST */61/toggle").size(), 1);
    pages.click("back");
    QVERIFY(pages.await("auto-reply-platform-whatsapp"));
    // The first read is that of the page of all messengers and the second that of the messenger's
    // page, so the third is made on the way back.
    QVERIFY(pages.service.waitFor(overview, 3));
    QTRY_COMPARE(pages.await("auto-reply-platform-whatsapp")
                     ->property("row")
                     .value<AutoReplyMessengerRow>()
                     .status,
        "۱ پاسخ روشن");
    // A press on a messenger that isn't ready only shows a toast.
    pages.click("auto-reply-platform-telegram_account");
    QTRY_VERIFY(pages.notice().contains("به‌زودی"));
    QCOMPARE(pages.router->path(), "/auto-replies");
}

void AutoReplyPageTest::opensTheTourOnlyInFront()
{
    Pages pages(false);
    // The second page covers the first one before that has loaded, and only the second opens the
    // introduction.
    pages.service.next(overview, Fault::none().held());
    pages.start();
    QVERIFY(pages.service.waitFor(overview));
    pages.router->go("/auto-replies/whatsapp");
    QVERIFY(pages.await("auto-reply-intro-next"));
    pages.service.release();
    // The first page has its answer now, behind the second one, and gets a moment in which it
    // could wrongly open the introduction.
    pages.settle(50);
    pages.click("auto-reply-intro-close");
    QTRY_VERIFY(!pages.find("auto-reply-intro-next"));
    pages.click("back");
    QVERIFY(pages.await("auto-reply-platform-whatsapp"));
    pages.settle(50);
    QVERIFY(!pages.find("auto-reply-intro-next"));

    // The introduction can be opened again by its button.
    pages.click("auto-reply-intro-again");
    // Four presses lead from the first of five steps to the last, where the button to start takes
    // the place of the one for the next step.
    for (int step = 1; step < 5; ++step)
        pages.click("auto-reply-intro-next");
    pages.click("auto-reply-intro-start");
    QTRY_VERIFY(!pages.find("auto-reply-intro-start"));
}

void AutoReplyPageTest::triesAgain()
{
    MessengerPage page("whatsapp");
    page.service.next(overview, Fault::refused(503));
    // The page has loaded once already, so it is shown anew to meet the refusal. That uses the
    // fault up, and the button, found by its text, then loads the rules.
    page.show("whatsapp");
    page.click("تلاش مجدد");
    QVERIFY(page.await("auto-reply-card-61"));
}

PALINDORVEX_TEST(AutoReplyPageTest)
#include "page_test.moc"
