/*
 * Opens the form of a watch against a simulated service, edits it as a user would and checks
 * either the requests that reached the service or the state afterwards. Tests start from a
 * FormDesk, which reads the form from the stage's container, begins it and waits until the page
 * has loaded. Answers that should fail, change or wait are queued before the call that meets them.
 * Since save and load run asynchronously, tests await them, or poll with the QTRY macros where a
 * change arrives later.
 */
#include "features/news/watch/news_agency_grid.h"
#include "features/news/watch/news_watch_form.h"
#include "harness/test.h"
#include "news/desk.h"

using namespace palindorvex;
using namespace palindorvex::news;

/// The form of a watch, and what it sends to the service.
class WatchFormTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void startsFromTheWatch();
    void startsWithinTheLimits();
    // Qt Test doesn't run a slot ending in _data as a test of its own. It calls it first to get
    // the rows for the slot of the same name, which then runs once for each row.
    void sendsWhatIsChosen_data();
    void sendsWhatIsChosen();
    void neverReadsMoreThanWasChosen();
    void dropsWhatIsNoLongerListed();
    void saysWhatIsMissing_data();
    void saysWhatIsMissing();
    void showsWhereTheServiceObjects_data();
    void showsWhereTheServiceObjects();
    void tellsARefusalAfterThePageWasLeft();
    void asksAgainWhenTheTermsChanged();
    void knowsWhenSomethingWouldBeLost();
    void takesNothingBackThatChangedElsewhere();
    void makesOneWatchOnly();
    void makesNoSecondWatchAfterALostAnswer();
    void keepsWhatWasWritten();
    void fillsInSuggestions();
    void undoesSuggestions();
    void keepsSuggestionsToTheirWatch();
    void countsAWordThatWasOnlyTyped();
    void showsEachKeystrokeInThePreview();
    void offersTemplates();
    void addsASite();
    void foldsManyAgencies();
};

namespace {

constexpr auto create = "POST /api/v1/news/watches";

// The form is held by a shared pointer, so that a test can let go of it while a save is still
// running.
struct FormDesk : Desk {
    std::shared_ptr<NewsWatchForm> form;

    // Watch 0 begins the form of a new watch, any of the ids 31 to 33 that of an existing one.
    explicit FormDesk(qint64 watch = 0)
        : form(stage.container.read(newsWatchFormProvider))
    {
        form->begin(watch);
        // The form of an existing watch loads the page again when it opens.
        [this] { QTRY_VERIFY(!news->isLoading()); }();
    }
    /// Loads the page again, with these keys changed in the service's answer.
    void reload(const char* pattern, const Json& data)
    {
        // The changed answer is queued first, because it applies to the next request that matches
        // the pattern, which is the one load() sends.
        service().next(pattern, Fault::changed({ { "data", data } }));
        await(news->load());
    }
    // Fills in what a new watch needs before it can be saved: a name, a keyword and a chat.
    // Agencies are left out because a new form starts with all of them, as long as the limit
    // allows it.
    void write()
    {
        form->setTitle("پایش تازه");
        form->keywords()->add("کتاب");
        form->chooseChat(firstChat(), true);
    }
    // Needs a loaded page with at least one platform and one chat in it, since first() must not be
    // called on an empty list.
    qint64 firstChat() { return news->state().platforms.first().chats.first().id; }
    // Gives one field of what was sent to create or update a watch. A field that wasn't sent gives
    // the text "missing" and not null, so a test that expects null fails when the field is left
    // out.
    Json body(const char* key)
    {
        const auto sent = this->sent("*/api/v1/news/watches*");
        const auto* value = find(sent, key);
        return value ? *value : Json("missing");
    }
};

// Builds an array in any case. Given directly to Json, a braced list becomes an object when each
// of its items looks like a key with its value.
Json list(std::initializer_list<boost::json::value_ref> items) { return boost::json::array(items); }

}

// The same form begins three times, so each start also has to replace everything that the watch
// before it had set.
void WatchFormTest::startsFromTheWatch()
{
    FormDesk desk(33);
    auto& form = *desk.form;
    QVERIFY(!form.isNew() && !form.isChanged() && !form.hasOwnText() && !form.wholeStory());
    // Watch 33 reads only the user's own sites, although it also has a list of agencies.
    QVERIFY(form.sources()->chosenAgencies().isEmpty() && form.sources()->readsOnlyFeeds());

    form.begin(31);
    QVERIFY(form.hasOwnText() && form.sources()->hasAllAgencies() && form.wholeStory());
    QCOMPARE(form.ownText()->stored(), *desk.news->state().watch(31)->messageTemplate);
    // The label counts the chosen chats against the limit, here 4 of 8, in Persian digits.
    QCOMPARE(form.chatCount(), "۴ از ۸");

    form.begin();
    QVERIFY(
        form.isNew() && form.sources()->hasAllAgencies() && form.wholeStory() && !form.isHourly());
}

// A new form normally starts with all agencies. With a limit of 5 and more agencies than that
// listed, it has to start with none and can't offer to choose all.
void WatchFormTest::startsWithinTheLimits()
{
    FormDesk desk;
    desk.reload("GET /api/v1/news/watches", { { "limits", { { "sources", 5 } } } });
    // The form began in the constructor under the old limits, so it has to begin again to start
    // from the new ones.
    desk.form->begin();
    QVERIFY(
        desk.form->sources()->chosenAgencies().isEmpty() && !desk.form->sources()->canChooseAll());
    QCOMPARE(desk.form->sources()->agencyCount(), "۰ از ۵");
    // Watch 31 reads all agencies, which is now over the limit. The form reports this.
    desk.form->begin(31);
    QVERIFY(desk.form->sources()->hasTooManyAgencies());
}

// An empty list of sources is sent in two opposite cases: for every agency, and for none when only
// a site is read. The field only_feeds tells them apart, so "every agency" and "only a site"
// differ in it although both send an empty list.
void WatchFormTest::sendsWhatIsChosen_data()
{
    QTest::addColumn<bool>("hasAgency");
    QTest::addColumn<bool>("hasEveryAgency");
    QTest::addColumn<bool>("hasFeed");
    QTest::addColumn<Json>("sources");
    QTest::addColumn<Json>("feeds");
    QTest::addColumn<bool>("onlyFeeds");
    QTest::newRow("every agency") << false << true << false << list({}) << list({}) << false;
    QTest::newRow("with a site") << false << true << true << list({}) << list({ 12 }) << false;
    QTest::newRow("one agency") << true << false << false << list({ "kaj" }) << list({}) << false;
    QTest::newRow("only a site") << false << false << true << list({}) << list({ 12 }) << true;
}

void WatchFormTest::sendsWhatIsChosen()
{
    QFETCH(bool, hasAgency);
    QFETCH(bool, hasEveryAgency);
    QFETCH(bool, hasFeed);
    FormDesk desk;
    desk.write();
    // This comes before the single agency: passing false clears the choice of all agencies that a
    // new form starts with, so that "kaj" is then the only one left.
    desk.form->sources()->chooseAllAgencies(hasEveryAgency);
    if (hasAgency)
        desk.form->sources()->chooseAgency("kaj", true);
    desk.form->sources()->chooseFeed(12, hasFeed);
    QVERIFY(await(desk.form->save()).isSuccessful);
    // QTEST compares with the column of that name in the current row.
    QTEST(desk.body("sources"), "sources");
    QTEST(desk.body("feed_ids"), "feeds");
    QFETCH(bool, onlyFeeds);
    QCOMPARE(desk.body("only_feeds"), Json(onlyFeeds));
    // A watch without a text of its own sends an explicit null, not an empty text, and doesn't
    // leave the field out.
    QCOMPARE(desk.body("message_template"), Json());
    QCOMPARE(desk.news->state().watches.last().title, "پایش تازه");

    // The saved watch has the same choice when its form is opened again.
    desk.form->begin(desk.news->state().watches.last().id);
    QCOMPARE(desk.form->sources()->hasAllAgencies(), hasEveryAgency);
    QCOMPARE(desk.form->sources()->readsOnlyFeeds(), onlyFeeds);
}

/// If nothing is left of the choice, the form must not send an empty list of agencies, which stands
/// for all of them.
void WatchFormTest::neverReadsMoreThanWasChosen()
{
    FormDesk desk;
    desk.write();
    desk.form->sources()->chooseAllAgencies(false);
    desk.form->sources()->chooseFeed(12, true);
    // The site is deleted through the page, not through the form, and was the last thing chosen.
    // The form has to notice that nothing is left.
    await(desk.news->deleteFeed(12));
    QVERIFY(!await(desk.form->save()).isSuccessful);

    // As many agencies are chosen as the service lists, but not the same ones.
    desk.form->sources()->chooseAgency("kaj", true);
    // The service now lists a single agency, "new", while "kaj" is chosen. One is chosen and one
    // is listed, so comparing the numbers alone would take this for all agencies.
    desk.service().next("GET /api/v1/news/sources",
        Fault::changed(
            { { "data", { { "sources", list({ { { "id", "new" }, { "name", "a" } } }) } } } }));
    await(desk.news->load());
    QVERIFY(!desk.form->sources()->hasAllAgencies());
    QVERIFY(!await(desk.form->save()).isSuccessful);
    // Both saves ended in the form itself, before a request was made.
    QVERIFY(desk.service().requests(create).isEmpty());
}

void WatchFormTest::dropsWhatIsNoLongerListed()
{
    FormDesk desk(32);
    const auto chat = desk.news->state().watch(32)->chatIds.first();
    const Json kept { { "id", chat }, { "title", "b" }, { "type", "channel" } };
    // The chat's messenger is disconnected for now. The watch keeps the chat, since the messenger
    // may come back.
    desk.service().next("GET /api/v1/chats",
        Fault::changed({ { "data",
            list({ { { "name", "telegram" }, { "status", nullptr },
                { "chats", list({ kept }) } } }) } }));
    // After the load, the only listed chat is the one the watch already has. Number 999 is not
    // listed, so it must be gone from what is sent.
    desk.form->chooseChat(999, true);
    await(desk.news->load());
    // The only chat belongs to a messenger with a null status, so the form has none to offer, yet
    // the save below still sends its id.
    QTRY_VERIFY(!desk.form->hasChats());
    QVERIFY(await(desk.form->save()).isSuccessful);
    QCOMPARE(desk.body("chat_ids"), list({ chat }));
    // The grid of agencies shows "tooska" first for this watch, but the request begins with "kaj":
    // the order on the screen doesn't reach the service.
    QCOMPARE(desk.body("sources"), list({ "kaj", "termeh", "tooska", "sepidar" }));
}

void WatchFormTest::saysWhatIsMissing_data()
{
    using Form = NewsWatchForm;
    QTest::addColumn<QString>("missing");
    QTest::addColumn<QString>("words");
    QTest::addColumn<int>("section");
    QTest::newRow("name") << "title"
                          << "یه اسم براش بنویس." << int(Form::Words);
    QTest::newRow("keywords") << "keywords"
                              << "دست‌کم یه کلیدواژه اضافه کن."
                              << int(Form::Words);
    QTest::newRow("agencies")
        << "agencies"
        << "دست‌کم یه خبرگزاری یا یکی از سایت‌های خودت رو انتخاب کن."
        << int(Form::Agencies);
    QTest::newRow("chats") << "chats"
                           << "دست‌کم یه کانال انتخاب کن."
                           << int(Form::Chats);
}

// The form is complete at first and then loses exactly one thing, so the message and the section
// can only be about that.
void WatchFormTest::saysWhatIsMissing()
{
    QFETCH(QString, missing);
    FormDesk desk;
    desk.write();
    // Two spaces count as no name.
    if (missing == "title")
        desk.form->setTitle("  ");
    if (missing == "keywords")
        desk.form->keywords()->remove("کتاب");
    // No site is chosen either, so this leaves the watch without anything to read.
    if (missing == "agencies")
        desk.form->sources()->chooseAllAgencies(false);
    if (missing == "chats")
        desk.form->chooseChat(desk.firstChat(), false);
    // The signal tells the page which section to show. It is connected before the save, which
    // emits it while it runs.
    int wanted = 0;
    connect(desk.form.get(), &NewsWatchForm::sectionWanted, this,
        [&wanted](NewsWatchForm::Section section) { wanted = section; });
    const auto outcome = await(desk.form->save());
    QTEST(outcome.message, "words");
    QTEST(wanted, "section");
    // The same words are returned to the caller and kept in the form for the page to show.
    QCOMPARE(desk.form->error(), outcome.message);
    QVERIFY(desk.service().requests(create).isEmpty());
}

void WatchFormTest::showsWhereTheServiceObjects_data()
{
    using Form = NewsWatchForm;
    QTest::addColumn<QByteArray>("code");
    QTest::addColumn<int>("section");
    QTest::newRow("a word") << QByteArray("news_keyword_invalid") << int(Form::Words);
    QTest::newRow("a site") << QByteArray("news_feed_not_found") << int(Form::Feeds);
    QTest::newRow("the text") << QByteArray("news_template_unknown") << int(Form::Text);
    QTest::newRow("something else") << QByteArray("news_watch_limit") << int(Form::NoSection);
}

void WatchFormTest::showsWhereTheServiceObjects()
{
    QFETCH(QByteArray, code);
    FormDesk desk;
    desk.write();
    int wanted = 0;
    connect(desk.form.get(), &NewsWatchForm::sectionWanted, this,
        [&wanted](NewsWatchForm::Section section) { wanted = section; });
    // Only the next create is refused. The second save at the end gets the normal answer, which
    // shows that a refusal leaves the form usable and that a later success clears its error.
    desk.service().next(create, refusedFor(code));
    QCOMPARE(await(desk.form->save()), (Outcome { false, "نشد" }));
    QTEST(wanted, "section");
    QVERIFY(!desk.form->isSaving());
    QCOMPARE(desk.form->title(), "پایش تازه");
    QVERIFY(await(desk.form->save()).isSuccessful && desk.form->error().isEmpty());
}

void WatchFormTest::tellsARefusalAfterThePageWasLeft()
{
    FormDesk desk;
    desk.write();
    // The answer is held back, so that the form can be dropped while the request is under way.
    desk.service().next(create, refusedFor("news_no_source").held());
    auto saving = desk.form->save();
    // Without this wait the form could be gone before the request was sent, and the test would no
    // longer cover an answer that arrives late.
    QVERIFY(desk.service().waitFor(create));
    // After these two resets the desk holds neither the form nor the page. The running save has to
    // finish without them and show the message as a notice of the app.
    desk.form.reset();
    desk.news.reset();
    QVERIFY(desk.service().release());
    await(std::move(saving));
    QCOMPARE(desk.stage.notice(), "نشد");
}

void WatchFormTest::asksAgainWhenTheTermsChanged()
{
    FormDesk desk;
    desk.write();
    desk.service().next(create, refusedFor("news_terms_changed", 409));
    QVERIFY(await(desk.form->save()).message.startsWith("شرایط کوروان تغییر کرده است."));
    // A refusal because of changed terms leads to the terms being fetched, and no more than once.
    QCOMPARE(desk.service().requests("GET /api/v1/news/legal").size(), 1);
}

// isChanged compares the content with that of the watch and doesn't remember that something was
// edited, so each edit that is taken back has to turn it off again.
void WatchFormTest::knowsWhenSomethingWouldBeLost()
{
    FormDesk desk(31);
    auto& form = *desk.form;
    // An agency that was taken out and put back is no change.
    form.sources()->chooseAgency("kaj", false);
    QVERIFY(form.isChanged());
    form.sources()->chooseAgency("kaj", true);
    QVERIFY(!form.isChanged());
    // A watch without a description has none, while the field has an empty text: that is no change.
    form.setAiFilter("");
    QVERIFY(!form.isChanged());
    // It is no change either when a site is deleted, whether it was added in this form or before.
    QVERIFY(await(form.addSite("https://barg.example/rss", "")).isSuccessful);
    // A site added in this form is also chosen for its watch, hence the change.
    QVERIFY(form.isChanged());
    // The new site was appended, so it is the last one. Deleting it takes it out of the choice as
    // well.
    QVERIFY(await(desk.news->deleteFeed(desk.news->state().feeds.last().id)).isSuccessful);
    QVERIFY(!form.isChanged());
    QVERIFY(await(desk.news->deleteFeed(12)).isSuccessful);
    QVERIFY(!form.isChanged());
    form.ownText()->insertAtCursor("x");
    QVERIFY(form.isChanged());
    form.ownText()->undo();
    QVERIFY(!form.isChanged());
    form.keywords()->add("تازه");
    QVERIFY(form.isChanged());

    // An existing watch is saved with PATCH, a new one with POST. Holding the answer keeps the
    // form in its saving state for the checks below.
    desk.service().next("PATCH *", Fault::none().held());
    auto saving = form.save();
    QVERIFY(desk.service().waitFor("PATCH *") && form.isSaving());
    // A second save during the first ends at once with an empty Outcome. If it waited for the
    // first, this line would hang, since the answer is released only afterwards.
    QCOMPARE(await(form.save()), Outcome());
    QVERIFY(desk.service().release());
    // What was saved becomes the new base of the comparison, so the added keyword is no change any
    // more.
    QVERIFY(await(std::move(saving)).isSuccessful && !form.isChanged());
}

void WatchFormTest::takesNothingBackThatChangedElsewhere()
{
    FormDesk desk;
    const Json change { { "keywords", list({ "کاغذ" }) } };
    // The change goes straight to the service, past the page, as if it had been made on another
    // device.
    QVERIFY(await(desk.stage.container.read(newsServiceProvider)->save(change, 31)));
    desk.form->begin(31);
    // The form may first show what the page already knew and gets the new keywords when the page
    // has loaded again, so the test has to poll.
    QTRY_COMPARE(desk.form->keywords()->list(), QStringList { "کاغذ" });
    // Keywords that came from the service are the new base, not an edit. Otherwise a save could
    // write the old ones back.
    QVERIFY(!desk.form->isChanged());
}

void WatchFormTest::makesOneWatchOnly()
{
    FormDesk desk;
    desk.write();
    await(desk.form->save());
    // After the first save the form belongs to the watch it made, so this one must not create
    // another. The three watches of the service and the new one make 4.
    await(desk.form->save());
    QCOMPARE(desk.service().requests(create).size(), 1);
    QCOMPARE(desk.news->state().watches.size(), 4);
}

/// With a second watch, every story would be posted twice.
void WatchFormTest::makesNoSecondWatchAfterALostAnswer()
{
    FormDesk desk;
    desk.write();
    const auto& chats = desk.news->state().platforms.first().chats;
    desk.form->chooseChat(chats.first().id, false);
    // The chats are chosen in another order than the service lists them, and the form still has to
    // recognise the watch by them later.
    for (const int place : { 2, 1 })
        desk.form->chooseChat(chats[place].id, true);
    // The first request never arrives, so the next press sends it again.
    desk.service().next(create, Fault::brokenOff());
    QVERIFY(!await(desk.form->save()).isSuccessful);
    const auto look = "GET /api/v1/news/watches";
    // These are queued in the order the second press meets them: one look at the watches succeeds
    // and finds nothing, the create arrives but its answer is lost, and from then on each look is
    // refused.
    desk.service().next(look, Fault::none());
    desk.service().next(create, Fault::answerLost());
    desk.service().next(look, Fault::refused(503), StandIn::always);
    QVERIFY(!await(desk.form->save()).isSuccessful);
    QCOMPARE(desk.service().requests(create).size(), 2);

    // The second request arrived, but its answer was lost. Nothing is sent as long as nobody can
    // look whether the watch is there.
    QVERIFY(!await(desk.form->save()).isSuccessful);
    desk.service().clearFaults();
    // The watch on the service still has the first name, so the form has to look for what it sent,
    // not for what its fields hold now. It then renames that watch: still 2 creates and 4 watches.
    desk.form->setTitle("نام دیگر");
    QVERIFY(await(desk.form->save()).isSuccessful);
    QCOMPARE(desk.service().requests(create).size(), 2);
    QCOMPARE(desk.news->state().watches.size(), 4);
    QCOMPARE(desk.news->state().watches.last().title, "نام دیگر");
}

void WatchFormTest::keepsWhatWasWritten()
{
    FormDesk desk;
    desk.write();
    desk.form->setHasOwnText(true);
    desk.form->ownText()->write("{title}!");
    desk.form->keepForLater();

    const auto other = desk.stage.container.read(newsWatchFormProvider);
    // An existing watch shows its own content. The text kept for later belongs to a new watch and
    // stays untouched.
    other->begin(31);
    QCOMPARE(other->title(), "خبرهای کتاب");
    // The kept text comes back in full and counts as changed, because it has never been saved.
    other->begin();
    QCOMPARE(other->title(), "پایش تازه");
    QCOMPARE(other->keywords()->list(), QStringList("کتاب"));
    QCOMPARE(other->ownText()->stored(), "{title}!");
    QVERIFY(other->isChanged() && other->hasOwnText());
    // The text is handed out once, so the next new form starts empty.
    other->begin();
    QVERIFY(other->title().isEmpty() && !other->isChanged());
}

void WatchFormTest::fillsInSuggestions()
{
    FormDesk desk;
    auto& form = *desk.form;
    // Two letters without the spaces around them are too few to ask with, so the form answers by
    // itself with a message.
    form.setAiFilter(" ab ");
    QCOMPARE(await(form.askForWords()).message, "اول بنویس دنبال چه خبرهایی هستی.");

    form.setAiFilter(" خبرهای کتاب ");
    form.keywords()->add("کتاب");
    QVERIFY(await(form.askForWords()).isSuccessful);
    // The name was empty, so the suggestion fills it in.
    QCOMPARE(form.title(), "دنیای کتاب");
    QCOMPARE(
        form.keywords()->list(), (QStringList { "کتاب", "رونمایی کتاب", "نمایشگاه کتاب", "ناشر" }));
    QVERIFY(form.exactWords() && !form.suggestion().isEmpty());
    // Only the three added words are marked as suggested. The first one was the user's own,
    // although the suggestion is about the same word.
    QCOMPARE(form.keywords()->suggested(), form.keywords()->list().sliced(1));

    // The second suggestion has no new words, and the first ones stay.
    QVERIFY(await(form.askForWords()).isSuccessful);
    QVERIFY(form.hasSuggestion() && form.suggestion().isEmpty());
    form.keepSuggestion();
    QCOMPARE(form.keywords()->list().size(), 4);
}

void WatchFormTest::undoesSuggestions()
{
    FormDesk desk;
    auto& form = *desk.form;
    // Nine words are in the list and one more fits, so the limit here is 10.
    for (int word = 0; word < 9; ++word)
        form.keywords()->add(QString::number(word));
    const auto before = form.keywords()->list();
    form.setAiFilter("کتاب");
    await(form.askForWords());
    // The limit left room for only one of the suggested words.
    QCOMPARE(form.suggestion().keywords, QStringList("کتاب"));
    // The user writes a name after the suggestion came. Undoing must take back only what the
    // suggestion did, so this name has to stay.
    form.setTitle("اسم خودم");
    form.undoSuggestion();
    QCOMPARE(form.keywords()->list(), before);
    QVERIFY(form.excluded()->list().isEmpty() && !form.exactWords() && !form.hasSuggestion());
    QCOMPARE(form.title(), "اسم خودم");
}

void WatchFormTest::keepsSuggestionsToTheirWatch()
{
    constexpr auto suggest = "POST /api/v1/news/watches/suggest-keywords";
    FormDesk desk;
    auto& form = *desk.form;
    form.setAiFilter("کتاب");
    // The answer is held until the form has moved on to another watch.
    desk.service().next(suggest, Fault::none().held());
    auto asked = form.askForWords();
    QVERIFY(desk.service().waitFor(suggest));

    form.begin(32);
    // The form stops waiting as soon as it begins another watch, although the request is still
    // open. When the answer comes, it must not touch watch 32.
    QVERIFY(!form.isSuggesting());
    desk.service().release();
    await(std::move(asked));
    QVERIFY(!form.isChanged() && !form.hasSuggestion());
}

void WatchFormTest::countsAWordThatWasOnlyTyped()
{
    FormDesk desk;
    desk.write();
    // A draft is a word in the input that was not yet added to the list. Saving has to include it,
    // or the user would lose it without notice.
    desk.form->keywords()->setDraft("ناشر");
    desk.form->excluded()->setDraft("شایعه");
    QVERIFY(await(desk.form->save()).isSuccessful);
    QCOMPARE(desk.body("keywords"), list({ "کتاب", "ناشر" }));
    QCOMPARE(desk.body("excluded_keywords"), list({ "شایعه" }));

    desk.form->keywords()->setDraft("کاغذ");
    QVERIFY(desk.form->isChanged());
    // Beginning another watch throws the draft away.
    desk.form->begin(32);
    QVERIFY(!desk.form->isChanged());
}

void WatchFormTest::showsEachKeystrokeInThePreview()
{
    FormDesk desk;
    auto& form = *desk.form;
    QVERIFY(form.preview().startsWith("📰 **افزایش"));
    form.setHasOwnText(true);
    form.ownText()->write("{watch}: {hashtags}");
    // Without a name and keywords, the preview fills the text with examples.
    QCOMPARE(form.preview(), "مثلاً «اخبار بورس»: #خودرو");
    int changes = 0;
    connect(&form, &Controller::changed, this, [&changes] { ++changes; });
    form.setTitle("بازار");
    // Waiting here keeps the edits apart, so that each one has to bring exactly one more signal.
    QTRY_COMPARE(changes, 1);
    form.keywords()->add("بورس تهران");
    QTRY_COMPARE(changes, 2);
    form.ownText()->insertAtCursor("!");
    QTRY_COMPARE(changes, 3);
    // A keyword of two words becomes one hashtag with an underscore, since a space would end it.
    // The "!" landed at the end, where the cursor was.
    QCOMPARE(form.preview(), "بازار: #بورس_تهران!");
}

void WatchFormTest::offersTemplates()
{
    FormDesk desk;
    auto& form = *desk.form;
    // A preset is marked as chosen as long as the text is the same as its own, so one more letter
    // takes the mark away.
    QVERIFY(form.presets().first().isChosen);
    form.usePreset("short");
    QVERIFY(!form.presets().first().isChosen && form.presets()[1].isChosen);
    QCOMPARE(form.presets()[1].name, "⚡ کوتاه");
    form.ownText()->insertAtCursor("x");
    QVERIFY(!form.presets()[1].isChosen);
    form.useDefaultText();
    QVERIFY(form.presets().first().isChosen);
    // Going back to the default text is a step that can be undone, too, and brings back the short
    // text with its "x".
    form.ownText()->undo();
    QVERIFY(form.ownText()->stored().endsWith("x"));
}

void WatchFormTest::addsASite()
{
    FormDesk desk;
    // A space makes the address invalid, which the form finds without asking the service.
    QCOMPARE(await(desk.form->addSite("https://a b", "")).message, "نشانی RSS درست نیست.");
    QVERIFY(desk.service().requests("POST /api/v1/news/feeds").isEmpty());
    QVERIFY(await(desk.form->addSite(" https://varzesh.example/rss ", " ")).isSuccessful);
    // The spaces around the address are cut off, and a blank name is left out of the request
    // instead of being sent as an empty text.
    QCOMPARE(
        desk.sent("POST /api/v1/news/feeds"), (Json { { "url", "https://varzesh.example/rss" } }));
    QTRY_COMPARE(desk.form->sources()->feeds()->rowCount(), 4);
    const auto row
        = desk.form->sources()->feeds()->index(3, 0).data(RowModel<NewsFeedRow>::RowRole);
    QVERIFY(row.value<NewsFeedRow>().isChosen && row.value<NewsFeedRow>().host.isEmpty());
    QCOMPARE(desk.form->sources()->feedCount(), "۴ از ۵");

    // The answer is lost, but the site was added: the next try finds it and doesn't add it again.
    desk.service().next("POST /api/v1/news/feeds", Fault::answerLost());
    // After the lost answer the form looks whether the site is there. This look fails as well, so
    // the first try has to end as a failure.
    desk.service().next("GET /api/v1/news/watches", Fault::refused(503));
    QVERIFY(!await(desk.form->addSite("https://honar.example/rss", "")).isSuccessful);
    QVERIFY(await(desk.form->addSite("https://honar.example/rss", "")).isSuccessful);
    // One request for each of the two sites: the repeated try sent none.
    QCOMPARE(desk.service().requests("POST /api/v1/news/feeds").size(), 2);
    QTRY_COMPARE(desk.form->sources()->feedCount(), "۵ از ۵");
    QCOMPARE(desk.form->sources()->chosenFeeds().size(), 2);
}

void WatchFormTest::foldsManyAgencies()
{
    FormDesk desk(32);
    NewsAgencyGrid grid;
    grid.setSources(desk.form->sources());
    // Reads the tile anew on each call, so it always shows what is at that place now.
    const auto tile = [&](int place) {
        return grid.tiles()
            ->index(place, 0)
            .data(RowModel<NewsAgencyTile>::RowRole)
            .value<NewsAgencyTile>();
    };
    // The number of tiles in the folded grid depends on its width: 6 before it has one, 9 at 600.
    QCOMPARE(grid.tiles()->rowCount(), 6);
    grid.setWidth(600);
    QCOMPARE(grid.tiles()->rowCount(), 9);
    QVERIFY(grid.isFoldable() && !grid.hasSearch());
    // The chosen agencies come first, in the service's order.
    QCOMPARE(tile(0).id, "tooska");
    // Watch 32 has four agencies, which take the places 0 to 3.
    QVERIFY(tile(3).isChosen && !tile(4).isChosen);

    desk.form->sources()->chooseAgency("tooska", false);
    // The tile stays where it is after it was switched off, so the tiles don't move under the
    // user's finger.
    QTRY_VERIFY(!tile(0).isChosen);
    grid.setOpen(true);
    QCOMPARE(grid.tiles()->rowCount(), 16);
    QVERIFY(grid.hasSearch());
    // The search ignores spaces around the word and the case of its letters.
    grid.setSearch(" KAJ ");
    QCOMPARE(grid.tiles()->rowCount(), 1);
    grid.setSearch("هیچ");
    QVERIFY(grid.isEmpty());
    grid.setOpen(false);
    // Folding the grid sorts it again, with the chosen ones first, and ends the search, which had
    // found nothing.
    QVERIFY(tile(0).id != "tooska" && tile(0).isChosen);
    desk.form->begin(32);
    QCOMPARE(tile(0).id, "tooska");
}

// A class with Q_OBJECT in a source file needs the output of moc included after it. Without that,
// Qt Test couldn't find its slots.
PALINDORVEX_TEST(WatchFormTest)
#include "watch_form_test.moc"
