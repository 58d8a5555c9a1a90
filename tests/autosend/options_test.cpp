/*
 * Checks the options of a rule without sending anything. The option classes are given a rule's
 * values through show() or begin(), and report a change through a signal or, for Instagram,
 * through a store function that the test supplies. The tests watch these exits to see both what is
 * sent and that nothing is sent when an input is refused. They also feed in stored settings that
 * are newer, incomplete or malformed.
 */
#include "features/autosend/options/autosend_options.h"
#include "harness/stage.h"
#include "harness/test.h"

using namespace palindorvex;
using namespace palindorvex::autosend;

/// The options of a rule, and its settings for Instagram.
class AutosendOptionsTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void addsWords_data();
    void addsWords();
    void keepsOneTypeOn();
    void namesDelays();
    void completesInstagramSettings();
    void editsInstagramSettings();
};

void AutosendOptionsTest::addsWords_data()
{
    // An empty word means that nothing is added. An empty error beside it means that the input is
    // passed over without a complaint.
    QTest::addColumn<QString>("written");
    QTest::addColumn<bool>("refusesSkipSign");
    QTest::addColumn<QString>("word");
    QTest::addColumn<QString>("error");
    const QString taken = "این کلمه رو قبلاً اضافه کردی.";
    QTest::newRow("plain") << " Sale " << false << "Sale"
                           << "";
    // Just the part before the comma becomes a word, and the rest is not added with it.
    QTest::newRow("before a comma") << "حراج، نو" << false << "حراج"
                                    << "";
    QTest::newRow("nothing") << " ، " << false << ""
                             << "";
    // Upper and lower case count as the same word, so "AD" meets the "ad" that the list already
    // has.
    QTest::newRow("there") << "AD" << false << "" << taken;
    // The fixed word is not among the shown ones but is just as taken.
    QTest::newRow("fixed") << "!SKIP" << false << "" << taken;
    // Where the sign is reserved, a word that merely contains it is refused too. The two invisible
    // characters in the message keep the Latin sign in its proper order within the right-to-left
    // text.
    QTest::newRow("reserved")
        << "sale!skip" << true << ""
        << "\u2066!skip\u2069 برای رد کردن کل پیام است؛ یک کلمه دیگر انتخاب کنید.";
    // One letter more than the 50 that are allowed.
    QTest::newRow("too long") << QString(51, 'a') << false << ""
                              << "هر کلمه حداکثر ۵۰ حرف باشه.";
}

void AutosendOptionsTest::addsWords()
{
    QFETCH(QString, written);
    QFETCH(QString, word);
    QFETCH(bool, refusesSkipSign);
    WordList words(autosendWords({ "!skip" }, refusesSkipSign));
    words.show({ "ad" });
    QStringList picked;
    connect(&words, &WordList::picked, this, [&](const QStringList& list) { picked = list; });
    QCOMPARE(words.add(written), !word.isEmpty());
    QTEST(words.error(), "error");
    // The signal carries the whole new list, not just the added word. After a refusal it has not
    // been sent, so the list stays empty.
    QCOMPARE(picked, word.isEmpty() ? QStringList() : QStringList({ "ad", word }));
}

void AutosendOptionsTest::keepsOneTypeOn()
{
    // The notice at the end is read from this stage, so it has to exist before the options are
    // used.
    Stage stage;
    AutosendOptions options;
    Json sent;
    connect(
        &options, &AutosendOptions::filtersPicked, this, [&](const Json& json) { sent = json; });
    options.show(1, {}, { .blockedTypes = { "voice", "text", "unknown" } }, {});
    options.toggleType("album");
    // The types go out in the order of the tiles, not in the order they were stored or pressed.
    // The type that has no tile is dropped.
    QCOMPARE(sent, (Json { { "blocked_types", { "text", "voice", "album" } } }));

    QStringList blocked;
    for (const auto& tile : options.types())
        blocked.append(tile.type);
    // Blocks every type but the last tile, which is album, so the count reads 1 of 10.
    blocked.removeLast();
    options.show(1, {}, { .blockedTypes = blocked }, {});
    QCOMPARE(options.typeCount(), "۱ از ۱۰ نوع ارسال می‌شه");
    // Cleared so that a signal sent by the next press would be noticed.
    sent = nullptr;
    options.toggleType("album");
    QVERIFY(sent.is_null());
    QCOMPARE(stage.notice(), "حداقل یه نوع باید روشن بمونه.");
}

void AutosendOptionsTest::namesDelays()
{
    QCOMPARE(AutosendOptions::delayLabel(30), "۳۰ ثانیه");
    QCOMPARE(AutosendOptions::delayLabel(60), "۱ دقیقه");
    QCOMPARE(AutosendOptions::delayLabel(65), "۱ دقیقه و ۵ ثانیه");
    AutosendOptions options;
    int changes = 0;
    connect(&options, &AutosendOptions::filtersPicked, this, [&] { ++changes; });
    options.show(1, {}, { .delaySeconds = 300 }, {});
    // A stored delay beyond the range is shown as the longest one, 120 seconds.
    QCOMPARE(options.delay(), 120);
    // A choice is compared with the stored 300 and not with the shown 120. Picking 300 therefore
    // changes nothing, while 120 is a change although it was already shown.
    options.setDelay(300);
    QCOMPARE(changes, 0);
    options.setDelay(120);
    QCOMPARE(changes, 1);
}

void AutosendOptionsTest::completesInstagramSettings()
{
    const auto settings
        = [](const char* json) { return InstagramAutosendSettings({ parseJson(json) }); };
    const auto newer = settings(R"({"version":2,"enabled":true})");
    // Settings of a newer version are not half understood: they count as absent, which means off,
    // and are written again as version 1.
    QVERIFY(!newer.enabled());
    QCOMPARE(newer.toJson().at("version"), Json(1));

    const auto stored = settings(R"({"version":1,"enabled":true,"other":1,"types":"x",
        "destinations":{"reel":{"keywords":["a"]},"feed":{"later":7},"note":{}}})");
    // The stored rule has no types, so the default for a reel is filled in beside its own words.
    QCOMPARE(textsIn(stored.rule("reel"), "types"), QStringList("video"));
    QCOMPARE(textsIn(stored.rule("reel"), "keywords"), QStringList("a"));
    const auto changed = stored.changeRule("story", { { "require_keyword", true } }).toJson();
    // The five fields of the stored object are still there, among them the unknown "other".
    QCOMPARE(changed.as_object().size(), 5u);
    const auto& destinations = changed.at("destinations").as_object();
    // Story has been added and the empty note is gone, so reel, feed and story remain. A field the
    // code doesn't know, such as "later", is carried along.
    QCOMPARE(destinations.size(), 3u);
    QCOMPARE(destinations.at("feed").at("later"), Json(7));
    QVERIFY(destinations.at("story").at("require_keyword").as_bool());
    // Something that isn't an object at all reads as the defaults.
    QCOMPARE(settings("[]").allowedTypes().size(), 3);
}

void AutosendOptionsTest::editsInstagramSettings()
{
    InstagramAutosendEditor editor;
    editor.begin({}, { "feed", "reel" });
    editor.setOn(true);
    // Feed and reel both take videos at first, so one video would be published in both. Taking it
    // away from the feed ends that.
    QVERIFY(editor.publishesTwice());
    const auto destinations = editor.destinations();
    // The casts rely on the fixed order of the list, with the feed first and the reel third.
    auto& feed = *static_cast<InstagramDestination*>(destinations[0]);
    auto& reel = *static_cast<InstagramDestination*>(destinations[2]);
    feed.toggleType("video");
    QVERIFY(!editor.publishesTwice());
    QCOMPARE(feed.shapes().size(), 3);
    feed.toggleType("photo");
    feed.toggleType("album");
    // Shapes and albums are choices for photos and albums, so they go when the feed takes neither.
    QVERIFY(feed.shapes().isEmpty() && feed.albums().isEmpty());
    QCOMPARE(reel.types().size(), 1);

    // A routing word can be required only once there is one. If it is then removed, the settings
    // can't be saved.
    QVERIFY(!reel.canRequireKeyword());
    QVERIFY(reel.keywords()->add("!reels"));
    reel.setRequiresKeyword(true);
    reel.keywords()->remove("!reels");
    // The requirement can still be switched while it is on, even without a word. Otherwise the
    // user could not turn it off again.
    QVERIFY(editor.lacksKeyword() && reel.canRequireKeyword());
    // Turned off so that the missing word doesn't stop the saves below, which are about the draft.
    reel.setRequiresKeyword(false);

    // A word that was typed but not added is saved too. If the list refuses it, the user reads why,
    // and nothing is stored.
    QStringList stored;
    editor.setStore([&stored](Json settings) -> QCoro::Task<Outcome> {
        stored = textsIn({ settings.at("destinations").at("reel").as_object() }, "keywords");
        co_return Outcome { .isSuccessful = true };
    });
    reel.keywords()->setDraft("sale!skip");
    // The store has not been called, as the refused draft ends save() before it.
    QVERIFY(!await(editor.save()).message.isEmpty() && stored.isEmpty());
    // Replaces the refused draft, so this save adds the word and passes it on to the store.
    reel.keywords()->setDraft("!reels");
    QVERIFY(await(editor.save()).isSuccessful);
    QCOMPARE(stored, QStringList { "!reels" });
}

PALINDORVEX_TEST(AutosendOptionsTest)
#include "options_test.moc"
