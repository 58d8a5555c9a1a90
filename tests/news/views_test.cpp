#include "core/text/digits.h"
#include "core/text/text.h"
#include "features/news/found/found_news_row.h"
#include "features/news/text/news_preview.h"
#include "features/news/watch/news_choices.h"
#include "features/news/watch/news_watch_row.h"
#include "harness/test.h"

using namespace palindorvex;
using namespace palindorvex::news;

/// The texts that the news page makes of watches, stories and messages.
class NewsViewsTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void fillsTemplates_data();
    void fillsTemplates();
    void drawsMessages_data();
    void drawsMessages();
    void tellsWhatBecameOfAStory_data();
    void tellsWhatBecameOfAStory();
    void showsStoriesWithoutTheirParts();
    void sumsUpAWatch();
    void tellsWhyASiteIsNotRead_data();
    void tellsWhyASiteIsNotRead();
    void groupsChatsByMessenger();
    void drawsAgenciesWithoutLogo();
};

void NewsViewsTest::fillsTemplates_data()
{
    QTest::addColumn<QString>("stored");
    QTest::addColumn<QString>("filled");
    QTest::newRow("the service's own")
        << NewsMessageInfo().defaultTemplate
        << "📰 **افزایش ۱۰ درصدی تولید خودرو در مهر**\n\n"
           "بر اساس آمار رسمی، تولید خودروسازان در مهر نسبت به ماه قبل ده درصد بیشتر شده است.\n\n"
           "🔗 [ادامه‌ی خبر در توسکا](https://tooska.example/news)\n🕒 ۱۰:۳۰، ۵ آبان";
    QTest::newRow("hashtags") << "{hashtags}"
                              << "#بورس_تهران #نرم_افزار";
    QTest::newRow("unknown") << "{author}"
                             << "{author}";
    QTest::newRow("an empty time") << "a \n\n 🕒 {none}\n🗓️\n\n\nb\n"
                                   << "a\n\nb";
    QTest::newRow("a time with words") << "🕒 {none} x"
                                       << "🕒  x";
}

void NewsViewsTest::fillsTemplates()
{
    QFETCH(QString, stored);
    auto values = newsSampleValues(" ", { "بورس تهران", " نرم\u200Cافزار " });
    values.emplaceBack("{none}", "");
    QTEST(renderNewsTemplate(stored, values), "filled");
}

void NewsViewsTest::drawsMessages_data()
{
    QTest::addColumn<QString>("message");
    QTest::addColumn<QString>("shown");
    QTest::addColumn<QString>("style");
    QTest::newRow("bold over two lines") << "a **b\nc** d"
                                         << "a b\nc d"
                                         << "font-weight:800";
    QTest::newRow("a link") << "[a](https://x.example)"
                            << "a"
                            << "text-decoration:underline";
    QTest::newRow("bold in a link") << "[a **b**](x)"
                                    << "a b"
                                    << "font-weight:800";
    QTest::newRow("marks in marks") << "**a __b__**"
                                    << "a __b__"
                                    << "font-weight:800";
    QTest::newRow("a blank in the address") << "[a](x y)"
                                            << "[a](x y)"
                                            << "";
    QTest::newRow("what looks like HTML") << "<b>a</b> ||b||"
                                          << "<b>a</b> b"
                                          << "background-color";
}

void NewsViewsTest::drawsMessages()
{
    QFETCH(QString, message);
    QFETCH(QString, style);
    auto html = newsMessageHtml(message, "black", "blue");
    QVERIFY(html.contains(style));
    html.replace("<br>", "\n").remove(QRegularExpression("<[^>]*>"));
    QTEST(html.replace("&lt;", "<").replace("&gt;", ">"), "shown");
}

void NewsViewsTest::tellsWhatBecameOfAStory_data()
{
    const auto text = [](const char* words) { return std::optional<QString>(words); };
    const QDateTime noon(QDate(2026, 5, 20), QTime(12, 5));
    QTest::addColumn<NewsHistoryItem>("item");
    QTest::addColumn<QString>("status");
    QTest::addColumn<QString>("note");
    QTest::newRow("sent") << NewsHistoryItem { .status = "sent" } << "فرستاده شد"
                          << "";
    QTest::newRow("used up")
        << NewsHistoryItem { .status = "skipped", .reason = text("quota") }
        << "فرستاده نشد، سهمیه‌ی ارسال تموم شده بود"
        << "";
    QTest::newRow("waiting for its time")
        << NewsHistoryItem { .status = "held",
               .reason = text("stale"),
               .sendAfter = noon.toUTC().toString(Qt::ISODate) }
        << "منتظر ارسال، ساعت ۱۲:۰۵ می‌ره"
        << "";
    QTest::newRow("waiting without one")
        << NewsHistoryItem { .status = "held", .reason = text("stale"), .sendAfter = text("soon") }
        << "منتظر ارسال، خبر دیگه تازه نبود"
        << "";
    QTest::newRow("nothing known")
        << NewsHistoryItem { .status = "new", .reason = text("new"), .aiReason = text("a") }
        << "توی صف ارسال، موقع ارسال مشکلی پیش اومد"
        << "";
    QTest::newRow("repeated") << NewsHistoryItem { .status = "skipped",
        .reason = text("duplicate"),
        .aiReason = text("a"),
        .duplicateOf = text("b") }
                              << "فرستاده نشد، تکراری"
                              << "تکرار «b»";
    QTest::newRow("judged") << NewsHistoryItem { .status = "skipped",
        .reason = text("ai_filtered"),
        .aiReason = text("a") }
                            << "فرستاده نشد، با توضیحت جور نبود"
                            << "a";
}

void NewsViewsTest::tellsWhatBecameOfAStory()
{
    QFETCH(NewsHistoryItem, item);
    const auto row = foundNewsRow(item, {});
    QTEST(row.statusText, "status");
    QTEST(row.note, "note");
}

void NewsViewsTest::showsStoriesWithoutTheirParts()
{
    auto row = foundNewsRow({ .id = 1, .status = "sent", .createdAt = "later" }, {});
    QVERIFY(row.title.isEmpty() && row.url.isEmpty() && row.time.isEmpty());
    QCOMPARE(row.agency.letter, "?");

    const auto now = QDateTime::currentDateTime();
    const NewsHistoryArticle article { "a", "https://x.example/a", {}, "kaj", "کاج قدیم", {} };
    row = foundNewsRow({ .id = 1,
                           .status = "sent",
                           .watches = { "a", "b" },
                           .article = article,
                           .createdAt = now.toUTC().toString(Qt::ISODate) },
        { { .id = "kaj", .name = "کاج", .logo = "logo" } });
    QCOMPARE(row.time, "امروز، ساعت " + clockLabel(now));
    QCOMPARE(row.agency, newsFace("کاج", "logo"));
    QCOMPARE(row.source, "کاج قدیم");
    QCOMPARE(row.watches, "a، b");
}

void NewsViewsTest::sumsUpAWatch()
{
    const auto icons = [](const NewsWatchRow& row) {
        QStringList icons;
        for (const auto& fact : row.facts)
            icons.append(fact.icon);
        return icons;
    };
    NewsState state;
    for (const auto* name : { "a", "b", "c", "d", "e" })
        state.sources.append({ .id = name, .name = name });
    state.feeds = { { .id = 7 } };
    NewsWatch watch { .id = 1, .feedIds = { 7, 8 } };
    auto row = newsWatchRow(watch, state, true);
    QCOMPARE(row.sources, "همه‌ی خبرگزاری‌ها، ۱ سایت خودت");
    QCOMPARE(row.agencies.size(), 3);
    QCOMPARE(row.moreAgencies, "+۲");
    QCOMPARE(icons(row), (QStringList { "channel", "zap" }));

    watch.onlyFeeds = true;
    QCOMPARE(newsWatchRow(watch, state, false).sources, "۱ سایت خودت");
    // The service no longer lists the agency "gone".
    watch = { .sources = QStringList { "gone" },
        .delivery = "hourly",
        .quietHours = NewsQuietHours { "23:00", "07:00" },
        .messageTemplate = "x" };
    row = newsWatchRow(watch, state, false);
    QCOMPARE(row.agencies.first().name, "gone");
    QCOMPARE(row.sources, "۱ خبرگزاری");
    QCOMPARE(icons(row), (QStringList { "channel", "clock", "moon", "edit" }));
    QCOMPARE(row.facts[2].text, "سکوت ۲۳:۰۰ تا ۰۷:۰۰");
}

void NewsViewsTest::tellsWhyASiteIsNotRead_data()
{
    QTest::addColumn<QString>("status");
    QTest::addColumn<QString>("health");
    QTest::addColumn<QString>("note");
    QTest::newRow("read") << "active"
                          << "checking"
                          << "";
    QTest::newRow("blocked") << "blocked"
                             << "failing"
                             << "این سایت مسدود شده و خونده نمی‌شه";
    QTest::newRow("reviewed")
        << "pending"
        << "failing"
        << "در انتظار بررسی؛ بعد از تایید خونده می‌شه";
    QTest::newRow("down")
        << "active"
        << "failing"
        << "فعلاً خونده نمی‌شه؛ دوباره امتحان می‌کنیم";
}

void NewsViewsTest::tellsWhyASiteIsNotRead()
{
    QFETCH(QString, status);
    QFETCH(QString, health);
    const NewsUserFeed feed {
        .url = "https://www.x.example", .title = "x.example", .status = status, .health = health
    };
    const auto row = newsFeedRow(feed, false);
    QTEST(row.note, "note");
    QVERIFY(row.host.isEmpty());
}

void NewsViewsTest::groupsChatsByMessenger()
{
    const QList<message::SendMessageChat> chats { { .id = 1 }, { .id = 2 } };
    const auto rows = newsChatRows(
        { { .name = "bale", .status = false, .chats = chats }, { .name = "eitaa", .chats = chats },
            { .name = "rubika", .status = true, .chats = { { .id = 3 } } } },
        { 2 });
    QStringList messengers;
    for (const auto& row : rows)
        messengers.append(row.messenger);
    QCOMPARE(messengers, (QStringList { "bale", "", "rubika" }));
    QVERIFY(rows[1].isChosen && !rows[0].isChosen);
}

void NewsViewsTest::drawsAgenciesWithoutLogo()
{
    QCOMPARE(newsFace(" ب").letter, "ب");
    QVERIFY(newsFace("-ب").color != newsFace("ب").color);
    QCOMPARE(newsFace("  ").letter, "?");
    QCOMPARE(newsFace("😀a").letter, "😀");
}

PALINDORVEX_TEST(NewsViewsTest)
#include "views_test.moc"
