#include "features/auto_reply/auto_reply_controller.h"
#include "harness/stage.h"
#include "harness/test.h"

using namespace palindorvex;
using namespace palindorvex::auto_reply;

/// Automatic replies are made, switched, changed and deleted in every order of events.
class AutoReplyTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void readsWhatMakesNoSense();
    void previewsReplies();
    void tellsHowMessengersStand();
    // Qt Test calls a slot whose name ends in _data first, and then runs the slot of the same name
    // once for each row, so the two names have to be changed together.
    void leadsToTheMessengersOwnPage_data();
    void leadsToTheMessengersOwnPage();
    void keepsPagesApart();
    void leadsThroughTheSteps();
    void storesWhatIsChosen();
    void keepsAKindOfMatchThatCameLater();
    void addsWords();
    void makesARuleFromATemplate();
    void staysOpenWhenRefused_data();
    void staysOpenWhenRefused();
    void neverMakesARuleTwice();
    void knowsItsRuleInOtherLetters();
    void leavesALookalikeAlone();
    void takesBackARefusedSwitch();
    void tellsWhatIsTrueAfterALostAnswer();
    void savesTheSwitchAsItIsByNow();
    void takesNothingBackThatChangedElsewhere();
    void showsWhatTheLimitHoldsBack();
    void keepsASwitchThroughAReload();
    void triesTexts();
    void listsTheLatestAnswers();
    void showsTheIntroductionOnce();
};

namespace {

constexpr auto create = "POST /api/v1/auto-replies";
// Stands for the list of rules alone. It must not match the longer path of the catalog, since
// tellsHowMessengersStand() expects no such request after the catalog was read.
constexpr auto listed = "GET /api/v1/auto-replies";
constexpr auto overview = "GET /api/v1/auto-replies/catalog";

/// The page of one messenger. The shop has the rules 61 and 62 on WhatsApp, and 63 and 64 on
/// Instagram. All four are on, and 64 is held back, since only three may answer.
struct Replies {
    // Declared before the controller, which is read from its container: members are destroyed in
    // reverse order, so the controller is let go while the stage still exists.
    Stage stage;
    std::shared_ptr<AutoReplyController> replies;

    // An empty platform gives the controller of the page of all messengers, which reads the
    // catalog but no list of rules.
    explicit Replies(const QString& platform = "whatsapp")
    {
        stage.signIn();
        replies = open(platform);
    }
    std::shared_ptr<AutoReplyController> open(const QString& platform)
    {
        // Each read gives a controller of its own. keepsPagesApart() depends on it: a second one
        // is started there, and the first keeps its platform and rules.
        auto opened = stage.container.read(autoReplyControllerProvider);
        opened->start(platform);
        // QTRY_VERIFY leaves the function around it with a plain return when it fails, which a
        // function that returns a pointer can't do, hence the void lambda. The wait ends when
        // loading has stopped, whether it went well or not, so a page that failed to load can be
        // opened this way too.
        [&] { QTRY_VERIFY(!opened->loading().isRunning && !opened->isHistoryLoading()); }();
        return opened;
    }
    StandIn& service() { return stage.service; }
    // The form belongs to the controller that was made first. A controller from a later open() has
    // its own form, which this doesn't reach.
    AutoReplyForm& form() { return *replies->form(); }
    // Gives a copy, so a rule taken before a change can be compared with the same rule afterwards.
    // An id that isn't in the list gives a default rule and no failure.
    AutoReplyRule rule(qint64 id) const
    {
        for (const auto& rule : replies->list().items) {
            if (rule.id == id)
                return rule;
        }
        return {};
    }
    /// Opens the form for a new rule with this reply.
    void write(const QString& reply)
    {
        replies->startBlank();
        form().setReply(reply);
    }
};

template <class Record> Record read(const char* json) { return fromJson<Record>(parseJson(json)); }

// The cast isn't checked at run time, so the row type has to be the one that the controller's
// model was built with.
const QList<AutoReplyRuleRow>& rowsOf(const std::shared_ptr<AutoReplyController>& replies)
{
    return static_cast<RowModel<AutoReplyRuleRow>*>(replies->rules())->rows();
}

}

// Reading drops or replaces what it can't use, and doesn't fail. The blank word and the 5 are left
// out, while " delivery " keeps its spaces. "no" is not a boolean, so the rule counts as enabled.
// "8:5" is padded to "08:05", and "late" gives way to "09:00".
void AutoReplyTest::readsWhatMakesNoSense()
{
    const auto rule = read<AutoReplyRule>(R"({"keywords":[" ","price",5," delivery "],
        "actions":[3,{"type":"hide_comment"},{"type":"reply_comment","text":"a"}],
        "enabled":"no","hours":{"from":"8:5","to":"late"}})");
    QCOMPARE(rule.platform, "instagram");
    QCOMPARE(rule.keywords, QStringList({ "price", " delivery " }));
    QVERIFY(rule.enabled && rule.oncePerPerson && !rule.paused);
    QCOMPARE(rule.replyText(), "a");
    QCOMPARE(*rule.hours, (AutoReplyHours { "08:05", "09:00" }));

    const auto written = toJson(rule);
    // The rule was read without a kind of match, and then its words aren't written, although the
    // rule still holds them. With "exact" they are, as keepsAKindOfMatchThatCameLater() shows.
    QCOMPARE(written.at("keywords"), Json(boost::json::array()));
    // The 3 was dropped while reading, so hide_comment moved up to index 0. It is written without
    // a text, since it has none.
    QCOMPARE(written.at("actions").at(0), (Json { { "type", "hide_comment" } }));
    // Hours with only one end count as no hours, whereas an unreadable end, as above, is replaced.
    QVERIFY(!read<AutoReplyRule>(R"({"hours":{"from":"08:00"}})").hours);

    QCOMPARE(fromJson<AutoReplyCatalog>(boost::json::array()), AutoReplyCatalog());
    const auto catalog = read<AutoReplyCatalog>(R"({"platforms":[{"key":"splus"}]})");
    // value(0) gives a default trigger if the list is empty, so this asks for "message" as the
    // first trigger in either case.
    QCOMPARE(catalog.platforms[0].triggers.value(0).key, "message");
    // Reaching the limit is enough to be full: 3 of 3 is, while -1 with 9 isn't.
    QVERIFY(!AutoReplyLimit({ -1, 9 }).isFull() && AutoReplyLimit({ 3, 3 }).isFull());
    QVERIFY(!read<AutoReplyMatch>(R"({"match":null,"reply":null})").name);
}

// Both spellings of the placeholder are replaced by the name. Spaces at the ends go and two in a
// row become one, but a tab stays, so only spaces are treated this way and not white space in
// general.
void AutoReplyTest::previewsReplies()
{
    QCOMPARE(autoReplyPreview("  Hi {name}  and {نام} ", "Zuvi"), "Hi Zuvi and Zuvi");
    QCOMPARE(autoReplyPreview("a\tb", "Zuvi"), "a\tb");
}

void AutoReplyTest::tellsHowMessengersStand()
{
    Replies page({});
    const auto& rows
        = static_cast<RowModel<AutoReplyMessengerRow>*>(page.replies->messengers())->rows();
    // The rows are held by reference, so each new try sees what has arrived in the model since the
    // last one.
    QTRY_COMPARE(rows.size(), 6);
    QStringList states;
    for (const auto& row : rows)
        states.append(row.status);
    QCOMPARE(states,
        QStringList({ "۲ پاسخ روشن", "۱ پاسخ روشن", "هنوز وصل نشده", "اتصال قطع شده",
            "آماده‌ی شروع", "به‌زودی" }));
    QCOMPARE(page.replies->summary(),
        "۳ پاسخ خودکار توی پیام‌رسان‌هات روشنه.");
    QCOMPARE(page.replies->meter(), (AutoReplyMeter { "۳ از ۳ روشن", 1, true }));

    // A rule that the limit holds back isn't counted.
    const Json limit { { "max", 2 }, { "used", 3 }, { "paused", 1 } };
    page.service().next(
        "GET /api/v1/auto-replies/catalog", Fault::changed({ { "data", { { "limit", limit } } } }));
    page.replies->refresh();
    // The 3 used less the 1 paused gives 2, out of a maximum of 2.
    QTRY_COMPARE(page.replies->meter().text, "۲ از ۲ روشن");
    QCOMPARE(page.replies->summary(),
        "۲ پاسخ خودکار توی پیام‌رسان‌هات روشنه.");
    // The counts come from the catalog. This page has no platform to list rules for, so such a
    // request would be a mistake.
    QVERIFY(page.service().requests(listed).isEmpty());
}

void AutoReplyTest::leadsToTheMessengersOwnPage_data()
{
    QTest::addColumn<AutoReplyAccount>("account");
    QTest::addColumn<QString>("name");
    // The empty account stands for no account at all: the test sees the empty platform and passes
    // a null pointer in its place.
    QTest::newRow("connect") << AutoReplyAccount() << "connect";
    QTest::newRow("reconnect") << AutoReplyAccount { .platform = "splus" } << "reconnect";
    QTest::newRow("sending off") << AutoReplyAccount { "splus", "", true, false } << "sending-off";
}

void AutoReplyTest::leadsToTheMessengersOwnPage()
{
    QFETCH(AutoReplyAccount, account);
    const AutoReplyPlatform platform { .key = "splus", .ready = true };
    const auto notice = autoReplyNotice(platform, account.platform.isEmpty() ? nullptr : &account);
    // QTEST compares with the column of this name in the current row, so the string has to be the
    // one given to addColumn().
    QTEST(notice.name, "name");
    QCOMPARE(notice.route, "splus");
}

void AutoReplyTest::keepsPagesApart()
{
    Replies page("whatsapp");
    const auto other = page.stage.container.read(autoReplyControllerProvider);
    page.service().next(listed, Fault::none().held());
    other->start("instagram");
    // The count takes in the listing that the first page made while it was opened, so the second
    // one is that of the other page.
    QVERIFY(page.service().waitFor(listed, 2));
    // While its own rules are on their way, the other page must not pass off the first page's as
    // its own.
    QVERIFY(!other->isLoaded() && !other->hasRules());
    QCOMPARE(page.replies->platform(), "whatsapp");
    QVERIFY(page.service().release());
    QTRY_VERIFY(other->hasRules());
    QCOMPARE(page.replies->list().items.size(), 2);
    QCOMPARE(page.replies->list().items[0].platform, "whatsapp");

    // Refusing the catalog alone is enough to leave a page that never loaded with an error and no
    // rules.
    page.service().next(overview, Fault::refused(503));
    const auto failed = page.open("splus");
    QVERIFY(!failed->isLoaded() && !failed->loading().error.isEmpty() && !failed->hasRules());
    // A page that has loaded before still shows its rules when it can't be loaded again.
    page.service().next(overview, Fault::refused(503));
    await(page.replies->load());
    QVERIFY(page.replies->isLoaded() && page.replies->hasRules());
}

void AutoReplyTest::leadsThroughTheSteps()
{
    Replies page("instagram");
    page.replies->startBlank();
    auto& form = page.form();
    QVERIFY(!form.isChanged());
    form.goOn();
    form.setNeedsKeyword(true);
    // The step can't be reached as long as words are needed and there are none. goOn() then stays
    // where it is and sets the error.
    QVERIFY(!form.canReach(AutoReplyForm::Reply));
    form.goOn();
    QCOMPARE(form.error(), "حداقل یه کلمه اضافه کن.");
    // A word that was typed but not added counts.
    form.keywords()->setDraft("قیمت");
    form.goOn();
    QCOMPARE(form.step(), AutoReplyForm::Reply);
    // save() gives a plain Outcome() when it has sent nothing. What is missing is told by the
    // form's error, not by the outcome.
    QCOMPARE(await(page.replies->save()), Outcome());
    QCOMPARE(form.error(), "متن جواب رو بنویس.");

    form.setTrigger("comment");
    form.setRepliesToComment(false);
    QVERIFY(!form.validate());
    QCOMPARE(form.error(), "حداقل یکی رو انتخاب کن.");
    form.setHidesComment(true);
    // The reply is still empty here, and the form is valid all the same: a text is needed only if
    // the rule answers with one, and this one just hides the comment.
    QVERIFY(form.validate());
    QCOMPARE(form.rule().actions, QList { AutoReplyAction { "hide_comment" } });
    // Holds for the whole test: the save() above was stopped by the form's own check, before any
    // request.
    QVERIFY(page.service().requests("POST *").isEmpty());
}

void AutoReplyTest::storesWhatIsChosen()
{
    const AutoReplyPlatform platform { .key = "instagram",
        .triggers = { { "message", "Message" }, { "comment", "Comment" } } };
    AutoReplyForm form;
    form.open(platform,
        { .id = 5,
            .enabled = false,
            .trigger = "unknown",
            .hours = AutoReplyHours { "1:00", "2:00" } });
    // A trigger that the platform doesn't have gives way to the platform's first one.
    QCOMPARE(form.trigger(), "message");
    form.setReply(" سلام ");
    // The text is a space, four letters and a space. Positions 1 to 5 are the letters, and {name}
    // with its six characters takes their place, so the cursor lands at 1 + 6 = 7. The spaces
    // around it are trimmed only when the rule is built.
    QCOMPARE(form.insertName(1, 5), 7);
    QCOMPARE(form.preview(), "زووی");
    form.setHasHours(false);
    const auto rule = form.rule();
    QCOMPARE(rule.id, 5);
    // No name was given, so the label of the trigger is used.
    QCOMPARE(rule.name, "Message");
    QVERIFY(!rule.enabled && !rule.hours);
    QCOMPARE(rule.actions, (QList { AutoReplyAction { "send_message", "{name}" } }));
    form.setHasHours(true);
    // Switching the hours off leaves them out of the rule, but the form remembers them for when
    // they are switched on again.
    QCOMPARE(form.from(), "1:00");
}

// The form offers a choice only between words and no words. A kind of match that it doesn't know
// has to outlive a change to something else, such as the name, and is replaced only when that
// choice itself is made.
void AutoReplyTest::keepsAKindOfMatchThatCameLater()
{
    AutoReplyForm form;
    form.open({}, { .id = 5, .match = "exact", .keywords = { "price", "cost" } });
    form.setName("Prices");
    const auto renamed = toJson(form.rule());
    QCOMPARE(renamed.at("match"), "exact");
    QCOMPARE(renamed.at("keywords"), Json({ "price", "cost" }));
    form.setNeedsKeyword(true);
    QCOMPARE(form.rule().match, "keywords");
    form.setNeedsKeyword(false);
    QCOMPARE(form.rule().match, "any");
}

void AutoReplyTest::addsWords()
{
    AutoReplyForm form;
    form.open({}, {});
    auto& words = *form.keywords();
    // Both the Latin and the Persian comma separate words. Four parts come out, the spaces around
    // them are cut off, and the second "price" is dropped, which leaves three.
    words.setDraft("price, delivery،  shipping,price");
    words.addDraft();
    QCOMPARE(words.list(), QStringList({ "price", "delivery", "shipping" }));
    for (int i = 0; i < 30; ++i) {
        words.setDraft(QString::number(i));
        words.addDraft();
    }
    // The words stay in the form while the rule needs none, and come back with
    // setNeedsKeyword(true). Of the 3 words and 30 numbers, 20 are kept.
    QCOMPARE(form.rule().keywords.size(), 0);
    form.setNeedsKeyword(true);
    QCOMPARE(form.rule().keywords.size(), 20);
    QVERIFY(!words.hasDraft());
}

void AutoReplyTest::makesARuleFromATemplate()
{
    Replies page("splus");
    QCOMPARE(page.replies->templates().size(), 2);
    page.replies->startFromTemplate(0);
    // Three rules are on already, so the service refuses this one, and the user reads why.
    page.replies->submit();
    // The second call stands for a double press and must do no harm while the first is still
    // saving.
    page.replies->submit();
    QTRY_VERIFY(!page.replies->isSaving());
    QVERIFY(page.form().error().contains("اول یکی را خاموش کنید"));
    // The refusal is shown in the form, where the user can act on it, and not as a toast as well.
    QVERIFY(page.stage.notice().isEmpty());

    const auto whatsapp = page.open("whatsapp");
    // Four rules are on and three may answer, so one free place isn't made by switching off a
    // single rule. With 61 and 62 off, 63 and 64 remain, and the new rule is the third.
    for (const qint64 id : { 61, 62 })
        QVERIFY(await(whatsapp->setEnabled(id, false)).isSuccessful);
    // Without this, the create that was refused above would be counted with the one below.
    page.service().forgetRequests();
    page.replies->submit();
    page.replies->submit();
    QTRY_VERIFY(!page.form().isOpen());
    QCOMPARE(page.service().requests(create).size(), 1);
    QTRY_COMPARE(page.stage.notice(), "ذخیره شد");
    QVERIFY(page.replies->status().isOn);
}

void AutoReplyTest::staysOpenWhenRefused_data()
{
    QTest::addColumn<Fault>("fault");
    QTest::addColumn<QString>("error");
    QTest::newRow("refused") << Fault::refused(422, "نمی‌شه") << "نمی‌شه";
    // A refusal without words gets the form's own message, so that the user isn't left with an
    // empty error.
    QTest::newRow("declined") << Fault::declined("") << "ذخیره نشد؛ دوباره امتحان کن.";
    // A success without an id is taken as a failure, since a rule without one couldn't be changed
    // or deleted later.
    QTest::newRow("without an id")
        << Fault::answered({ { "status", true }, { "data", { { "name", "سلام" } } } })
        << unexpectedFailure().message;
    QTest::newRow("unreadable") << Fault::answered({ { "status", "yes" } })
                                << unexpectedFailure().message;
}

void AutoReplyTest::staysOpenWhenRefused()
{
    QFETCH(Fault, fault);
    Replies page;
    const auto before = page.rule(61);
    page.replies->startEdit(61);
    page.form().setReply("سلام");
    page.service().next("PUT *", fault);
    QVERIFY(!await(page.replies->save()).isSuccessful);
    QVERIFY(page.form().isOpen() && !page.replies->isSaving());
    QTEST(page.form().error(), "error");
    QCOMPARE(page.rule(61), before);
    // The fault was used up by the first try, and the form still holds the new reply, so saving
    // again is enough.
    QVERIFY(await(page.replies->save()).isSuccessful);
    QCOMPARE(page.rule(61).replyText(), "سلام");
}

void AutoReplyTest::neverMakesARuleTwice()
{
    Replies page;
    QVERIFY(await(page.replies->setEnabled(61, false)).isSuccessful);
    QVERIFY(await(page.replies->setEnabled(62, false)).isSuccessful);
    await(page.replies->load());
    page.write("سلام");
    page.service().next(create, Fault::answerLost());
    // After a lost answer the controller looks into the list to see whether the rule was made.
    // With that refused too it can't know, and the form has to say so.
    page.service().next(listed, Fault::refused(503));
    QCOMPARE(await(page.replies->save()).message, lostAnswerToForm().message);
    // The rules are loaded again, and the reply is changed, before the user saves once more.
    await(page.replies->load());
    page.form().setReply("سلام {name}");
    // The rule was made by the first try, with the old reply. Saving must find that rule and
    // change it, and not send a second create.
    QVERIFY(await(page.replies->save()).isSuccessful);
    // A press that comes while the form closes does nothing.
    QCOMPARE(await(page.replies->save()), Outcome());
    QCOMPARE(page.service().requests(create).size(), 1);
    // Rules 61 and 62 and the new one.
    QCOMPARE(page.replies->list().items.size(), 3);
    QCOMPARE(page.replies->list().items.last().replyText(), "سلام {name}");

    // The user gives a rule up, but the service has made it: the page shows it.
    QVERIFY(
        await(page.replies->setEnabled(page.replies->list().items.last().id, false)).isSuccessful);
    page.write("خداحافظ");
    page.service().next(create, Fault::answerLost());
    // The listings are refused twice, so the rule can't be found at once. It still has to turn up
    // after the form was given up.
    page.service().next(listed, Fault::refused(503), 2);
    QVERIFY(!await(page.replies->save()).isSuccessful);
    page.replies->cancelForm();
    QTRY_COMPARE(page.replies->list().items.size(), 4);
}

void AutoReplyTest::knowsItsRuleInOtherLetters()
{
    Replies page;
    // Builds a list in which a copy of the first rule has a new id, as if the service had made a
    // rule whose answer never came.
    auto list = page.service().data("/api/v1/auto-replies?platform=whatsapp").as_object();
    auto& items = list["items"].as_array();
    auto made = items[0].as_object();
    made["id"] = 99;
    made["name"] = "سلامی دیگر";
    items.push_back(made);
    // This is written with the Arabic yeh, U+064A, and the text in the list with the Persian one,
    // U+06CC. They look alike to the user but are unequal in a plain comparison.
    page.write("سلامي ديگر");
    page.service().next(create, Fault::brokenOff());
    page.service().next(listed, Fault::answered(Json { { "status", true }, { "data", list } }));
    QVERIFY(await(page.replies->save()).isSuccessful);
    QVERIFY(!page.form().isOpen());
}

void AutoReplyTest::leavesALookalikeAlone()
{
    Replies page;
    const auto before = page.rule(62);
    // Rule 62 was made from the same ready-made rule, and must not be taken for the new one.
    page.replies->startFromTemplate(1);
    page.service().next(create, Fault::refused(503));
    QVERIFY(!await(page.replies->save()).isSuccessful);
    page.form().setReply("سلام");
    await(page.replies->save());
    // A second create shows that the rule was still taken as not made. The outcome of that save
    // isn't looked at.
    QCOMPARE(page.service().requests(create).size(), 2);
    QVERIFY(page.service().requests("PUT *").isEmpty());
    QCOMPARE(page.rule(62), before);
}

// The service carries out each request, and only its answer is lost. Unlike in
// neverMakesARuleTwice(), no listing is refused, so the controller can find out what is true and
// report a success.
void AutoReplyTest::tellsWhatIsTrueAfterALostAnswer()
{
    Replies page;
    page.service().next("POST *", Fault::answerLost());
    QVERIFY(await(page.replies->setEnabled(61, false)).isSuccessful);
    QVERIFY(!page.rule(61).enabled);
    page.replies->startEdit(61);
    page.form().setReply("سلام");
    page.service().next("PUT *", Fault::answerLost());
    QVERIFY(await(page.replies->save()).isSuccessful);
    QCOMPARE(page.rule(61).replyText(), "سلام");
    page.service().next("DELETE *", Fault::answerLost());
    QVERIFY(await(page.replies->destroy(61)).isSuccessful);
    QCOMPARE(page.replies->list().items.size(), 1);
}

void AutoReplyTest::savesTheSwitchAsItIsByNow()
{
    Replies page;
    page.service().next("POST *", Fault::declined("نمی‌شه").held());
    page.replies->turn(61, false);
    QVERIFY(page.service().waitFor("POST *"));
    page.replies->startEdit(61);
    QVERIFY(page.service().release());
    // The refusal has to be dealt with before saving. The form was opened while 61 was shown as
    // off, and must send the state that the rule went back to, not the one it saw.
    QTRY_VERIFY(page.replies->busy().isEmpty());
    QVERIFY(await(page.replies->save()).isSuccessful);
    QVERIFY(page.rule(61).enabled);
}

void AutoReplyTest::takesNothingBackThatChangedElsewhere()
{
    Replies page;
    // Saves past the controller, as another device would, so the page's own list is out of date
    // from here on.
    const auto elsewhere = page.stage.container.read(autoReplyServiceProvider);
    auto rule = page.rule(61);
    rule.actions = { { "send_message", "قیمت تازه" } };
    QVERIFY(await(elsewhere->save(rule)));
    page.replies->startEdit(61);
    QTRY_COMPARE(page.form().reply(), "قیمت تازه");
    page.form().setName("قیمت");

    // Another device changes the rule once more while the form is open.
    rule.enabled = false;
    rule.actions = { { "send_message", "قیمت امروز" } };
    QVERIFY(await(elsewhere->save(rule)));
    // The saves from elsewhere are PUT requests too and would spoil the check below that none was
    // sent.
    page.service().forgetRequests();
    page.service().next(listed, Fault::refused(503, "بعداً."));
    QVERIFY(!await(page.replies->save()).isSuccessful);
    QCOMPARE(page.form().error(), "بعداً.");
    // Without the rule's present state, a save could overwrite the other device's changes, so
    // nothing is sent.
    QVERIFY(page.service().requests("PUT *").isEmpty());
    // Only the name was changed in the form, so only the name is taken from it. The switch and the
    // reply come from the latest state of the rule.
    QVERIFY(await(page.replies->save()).isSuccessful);
    QCOMPARE(page.rule(61).name, "قیمت");
    QVERIFY(!page.rule(61).enabled);
    QCOMPARE(page.rule(61).replyText(), "قیمت امروز");
}

void AutoReplyTest::takesBackARefusedSwitch()
{
    Replies page;
    const auto before = page.rule(61);
    page.service().next("POST *", Fault::declined("نمی‌شه").held());
    page.replies->turn(61, false);
    // The switch is shown as turned at once, before the service has answered.
    QVERIFY(!page.rule(61).enabled);
    QVERIFY(page.service().waitFor("POST *"));
    // Rule 62 is deleted meanwhile, and must not come back with the old state of the switch.
    QVERIFY(await(page.replies->destroy(62)).isSuccessful);
    QVERIFY(page.service().release());
    QTRY_VERIFY(page.replies->busy().isEmpty());
    QCOMPARE(page.rule(61), before);
    // Only rule 61 is put back. Restoring a copy of the whole list would bring 62 back too.
    QCOMPARE(page.replies->list().items.size(), 1);
    QTRY_COMPARE(page.stage.notice(), "نمی‌شه");
}

void AutoReplyTest::showsWhatTheLimitHoldsBack()
{
    Replies page("instagram");
    QTRY_COMPARE(rowsOf(page.replies).size(), 2);
    const auto& held = rowsOf(page.replies).first();
    QVERIFY(!held.isOn && !held.heldBack.isEmpty());
    QCOMPARE(held.section, "پیام");
    QVERIFY(page.replies->status().text.startsWith("۱ پاسخ روشن"));
    // If the only rule that is on is held back, the card says so, and not that all rules are off.
    QCOMPARE(autoReplyStatus({}, {}, { { .id = 1, .paused = true } }).text, held.heldBack);
    // No rule answers while sending through the account is off.
    QVERIFY(!autoReplyStatus({}, { .sending = false }, { { .id = 1 } }).isOn);
    // The held-back rule answers as soon as another one is switched off.
    QVERIFY(await(page.replies->setEnabled(63, false)).isSuccessful);
    // The rows are read anew, since the reference taken above may not outlive a change of the
    // model.
    QTRY_VERIFY(rowsOf(page.replies).first().isOn);
}

void AutoReplyTest::keepsASwitchThroughAReload()
{
    Replies page;
    page.service().next(listed, Fault::none().held());
    auto loading = page.replies->load();
    // The listing is under way before the switch is turned and arrives after it, so what it says
    // of 61 may be out of date and must not win.
    QVERIFY(page.service().waitFor(listed, 2));
    QVERIFY(await(page.replies->setEnabled(61, false)).isSuccessful);
    QVERIFY(page.service().release());
    // Awaited only after the release, as the load can't end while its answer is held.
    await(std::move(loading));
    QVERIFY(!page.rule(61).enabled);
}

void AutoReplyTest::triesTexts()
{
    Replies page("instagram");
    auto& trial = *page.replies->trial();
    QCOMPARE(trial.trigger(), "message");
    trial.setTrigger("comment");
    await(trial.tryText("قیمتش؟"));
    QVERIFY(trial.isMatch() && trial.reply().contains("مریم"));
    await(trial.tryText("سلام"));
    QVERIFY(trial.hasResult() && !trial.isMatch());

    // The result belongs to an event that is no longer the chosen one, and is dropped.
    page.service().next("POST */try", Fault::none().held());
    auto trying = trial.tryText("قیمتش؟");
    // Two texts were tried before, so the third request is the one that is held.
    QVERIFY(page.service().waitFor("POST */try", 3));
    trial.setTrigger("message");
    QVERIFY(page.service().release());
    await(std::move(trying));
    QVERIFY(!trial.hasResult() && !trial.isRunning());

    await(trial.tryText("سلام"));
    QVERIFY(trial.hasResult());
    // After a rule was switched, another one may answer the text, so the result is dropped.
    QVERIFY(await(page.replies->setEnabled(63, false)).isSuccessful);
    QVERIFY(!trial.hasResult());

    // Gives a result first, so that the failed try after it shows that an old result doesn't stay.
    await(trial.tryText("سلام"));
    page.service().next("POST */try", Fault::refused(500));
    await(trial.tryText("سلام"));
    QVERIFY(!trial.hasResult());
}

void AutoReplyTest::listsTheLatestAnswers()
{
    Replies page;
    QCOMPARE(page.replies->history()->rowCount(), 7);
    // The short list stops at 5 of the 7 answers, which is why there is more to show.
    QVERIFY(page.replies->recent()->rowCount() == 5 && page.replies->hasMoreHistory());
    // An entry without a message shows its sender in that place, the reason becomes the outcome,
    // and a missing time stays empty.
    const auto row = autoReplyHistoryRow({ .reason = "b", .sender = "a", .reply = "c" });
    QCOMPARE(row.message, "a");
    QCOMPARE(row.outcome, "b");
    QVERIFY(row.time.isEmpty());
}

void AutoReplyTest::showsTheIntroductionOnce()
{
    Replies page;
    // A second controller in the same container: both have to follow one mark, so finishing the
    // introduction on either page ends it for both.
    const auto other = page.open({});
    QVERIFY(page.replies->isIntroDue() && other->isIntroDue());
    other->introDone();
    QVERIFY(!page.replies->isIntroDue() && !other->isIntroDue());
}

// The class has Q_OBJECT and stands in a source file, so the output of moc is included after it,
// below.
PALINDORVEX_TEST(AutoReplyTest)
#include "auto_reply_test.moc"
