/*
 * Checks how JSON of the dashboard becomes typed blocks, and how blocks become the cards and rows
 * of the home page. Literals go through parseJson and fromJson into a feed or a single block;
 * feedLayout, quotaRow and autoSendRow then turn blocks into cards, filling the CardLists that the
 * test hands them. The reading tests pin down defaults, limits and what is dropped, the others
 * order, placement and wording. No service or window takes part, and the tests share no state.
 */
#include "features/home/feed/dashboard_feed.h"

#include "features/home/cards/card_lists.h"
#include "features/home/cards/figure_cards.h"
#include "features/home/cards/list_cards.h"
#include "features/home/page/home_card.h"
#include "harness/test.h"

using namespace palindorvex;
using namespace palindorvex::home;

namespace {

DashboardFeed feedOf(const char* json) { return fromJson<DashboardFeed>(parseJson(json)); }

/// Reads a block of this type with this data.
template <class Block> std::optional<Block> blockOf(const char* type, const char* data)
{
    // The data is spliced in as it is, so it must be valid JSON itself. The type must be the one
    // that Block stands for, since the result of as<Block>() is dereferenced without a check.
    const auto json = QByteArray(R"({"type": ")") + type + R"(", "id": "a", "data": )" + data + "}";
    const auto block = DashboardBlock::tryParse(parseJson(json));
    return block ? std::optional(*block->as<Block>()) : std::nullopt;
}

QStringList kindsOf(const QList<HomeCard>& cards)
{
    QStringList kinds;
    for (const auto& card : cards)
        kinds.append(card.kind);
    return kinds;
}

}

// Qt Test pairs a slot with the one of the same name plus _data and runs it once per row of that
// table, so the two must be renamed together.
class DashboardFeedTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void readsItsInterval_data();
    void readsItsInterval();
    void losesOnlyWhatMakesNoSense();
    void refusesWhatIsNoFeed();
    void readsValuesLeniently();
    void knowsANoticeByItsWords();
    void laysOutTheCards_data();
    void laysOutTheCards();
    void keepsCardsOfOneNameApart();
    void weighsQuotas_data();
    void weighsQuotas();
    void countsTheRulesThatItDoesNotList();
};

void DashboardFeedTest::readsItsInterval_data()
{
    QTest::addColumn<QByteArray>("value");
    QTest::addColumn<int>("seconds");
    // Intervals are held between 15 and 3600 seconds, and fractions are cut off, not rounded: 90.7
    // gives 90. The huge 1e300 gives the default of 60 like an unreadable value, not the upper
    // limit.
    QTest::newRow("too short") << QByteArray("5") << 15;
    QTest::newRow("too long") << QByteArray("7200") << 3600;
    QTest::newRow("a text") << QByteArray("\"90\"") << 90;
    QTest::newRow("a fraction") << QByteArray("90.7") << 90;
    QTest::newRow("endless") << QByteArray("1e300") << 60;
    QTest::newRow("unreadable") << QByteArray("\"soon\"") << 60;
    QTest::newRow("none") << QByteArray("null") << 60;
}

void DashboardFeedTest::readsItsInterval()
{
    QFETCH(QByteArray, value);
    const auto feed = feedOf("{\"refresh_after\": " + value + "}");
    QTEST(int(feed.refreshAfter.count()), "seconds");
}

void DashboardFeedTest::losesOnlyWhatMakesNoSense()
{
    // Six entries go in and two come out: the number, the text, the unknown type and the notice
    // with a blank body are dropped without failing the feed.
    constexpr auto blocks
        = R"("blocks": [3, "hero", {"type": "lottery"}, {"type": "notice", "data": {"body": " "}},
        {"type": "hero", "id": 42, "area": "MAIN", "data": {"title": "یک", "tone": "Brand"}},
        {"type": "health", "area": "side", "data": {"platforms": [{"state": "action"}, {"name": "bale", "state": "action"},
            {"name": "bale", "state": "new"}], "incidents": "none"}}])";
    const auto feed = feedOf(QByteArray("{") + blocks + "}");
    QCOMPARE(feed.blocks.size(), 2);
    // A wrong value costs only its own field. The id 42 is no text and becomes empty; "MAIN" and
    // "Brand" aren't matched because of their capitals and fall back to Top and Info.
    QCOMPARE(feed.blocks[0].id, "");
    QCOMPARE(feed.blocks[0].area, BlockArea::Top);
    QCOMPARE(feed.first<HeroBlock>()->tone, DashTone::Info);
    QCOMPARE(feed.first<HealthBlock>()->issues(), 1);
    // Two rows are named bale. The lookup gives the later one, whose unknown state "new" reads as
    // Ok, although the earlier one says "action".
    QCOMPARE(feed.first<HealthBlock>()->byName("bale")->state, MessengerState::Ok);
    QVERIFY(feed == feedOf(QByteArray("{\"status\": true, \"data\": {") + blocks + "}}"));
}

void DashboardFeedTest::refusesWhatIsNoFeed()
{
    // The sign-in page of a hotel's network, for example, is no feed: the last feed stays.
    QVERIFY_THROWS_EXCEPTION(ParseError, fromJson<FeedAnswer>(parseJson("<html>")));
    QVERIFY(!fromJson<FeedAnswer>(parseJson(R"({"status": false, "message": "بعداً"})")).status);
}

void DashboardFeedTest::readsValuesLeniently()
{
    const auto upcoming = blockOf<UpcomingBlock>(
        "upcoming", R"({"total": "x", "items": [{"platforms": ["bale", 3]}, 7, {"chats": "12"}]})");
    // The total "x" can't be read, so the readable items are counted instead: the 7 is dropped,
    // which leaves 2.
    QCOMPARE(upcoming->total, 2);
    QCOMPARE(upcoming->moreRoute, "/scheduled-messages");
    QCOMPARE(upcoming->items[0].platforms, QStringList { "bale" });
    QCOMPARE(upcoming->items[1].chats, 12);

    const auto support
        = blockOf<SupportBlock>("support", R"({"items": [{"id": "17"}, {"id": 17.0}, {}]})");
    QCOMPARE(support->items[0].route, "/tickets/17");
    QCOMPARE(support->items[1].route, "/tickets/17");
    QCOMPARE(support->items[2].route, "/tickets/0");

    const auto recent = blockOf<RecentBlock>("recent",
        R"({"items": [{"created_at": "2026-03-01T10:00:00Z", "platforms": [{"status": "failed"}, {"name": "bale"}]}]})");
    // The time is kept as local time, so it is compared in UTC to give 10:00 in whatever time zone
    // the test runs.
    QCOMPARE(recent->items[0].createdAt.toUTC().time(), QTime(10, 0));
    QCOMPARE(recent->items[0].createdAt.timeSpec(), Qt::LocalTime);
    QCOMPARE(recent->items[0].platforms, (QList<SentPlatform> { { "bale", "pending" } }));
    QCOMPARE(blockOf<HeroBlock>("hero", "{}")->tone, DashTone::Brand);
}

void DashboardFeedTest::knowsANoticeByItsWords()
{
    const auto key
        = [](const char* data) { return blockOf<NoticeBlock>("notice", data)->dismissKey; };
    // The exact key is pinned because closed notices are remembered by it: computing it
    // differently would bring them back. It depends on the words as well as the id, so new words
    // under an old id make a new notice.
    QCOMPARE(key(R"({"body": "a"})"), "notice:a:170824770");
    QVERIFY(key(R"({"body": "فردا تعطیل است"})") != key(R"({"body": "فردا تعطیل نیست"})"));
    QCOMPARE(key(R"({"body": "a", "dismiss_key": "spring"})"), "spring");
    QVERIFY(blockOf<NoticeBlock>("notice", R"({"body": "a"})")->dismissible);
    QVERIFY(!blockOf<NoticeBlock>("notice", R"({"body": "a", "dismissible": "yes"})")->dismissible);
}

void DashboardFeedTest::laysOutTheCards_data()
{
    QTest::addColumn<QByteArray>("blocks");
    QTest::addColumn<bool>("isWide");
    QTest::addColumn<QStringList>("top");
    QTest::addColumn<QStringList>("main");
    QTest::addColumn<QStringList>("side");
    const QByteArray mixed
        = R"({"type": "recent", "area": "main"}, {"type": "delivery", "area": "side"},
        {"type": "support", "area": "main"}, {"type": "activity", "area": "main"})";
    QTest::newRow("two columns") << mixed << true << QStringList()
                                 << QStringList { "recent", "support", "activity" }
                                 << QStringList { "delivery" };
    // In one column the order is no longer that of the feed: delivery joins from the side, and
    // activity moves ahead of recent and support.
    QTest::newRow("one column") << mixed << false << QStringList()
                                << QStringList { "delivery", "activity", "recent", "support" }
                                << QStringList();
    QTest::newRow("nothing but a side")
        << QByteArray(R"({"type": "quota", "area": "side"})") << true << QStringList()
        << QStringList { "quota" } << QStringList();
    // The first hero goes to the top although its area is the side, and ahead of the setup that
    // precedes it in the feed. The second hero stays in main.
    QTest::newRow("two headlines") << QByteArray(
        R"({"type": "setup"}, {"type": "hero", "area": "side"}, {"type": "hero", "area": "main"})")
                                   << true << QStringList { "hero", "setup" }
                                   << QStringList { "hero" } << QStringList();
}

void DashboardFeedTest::laysOutTheCards()
{
    QFETCH(QByteArray, blocks);
    QFETCH(bool, isWide);
    CardLists lists;
    const auto layout = feedLayout(feedOf("{\"blocks\": [" + blocks + "]}").blocks, isWide, lists);
    QTEST(kindsOf(layout.top), "top");
    QTEST(kindsOf(layout.main), "main");
    QTEST(kindsOf(layout.side), "side");
}

void DashboardFeedTest::keepsCardsOfOneNameApart()
{
    CardLists lists;
    const auto blocks = feedOf(
        R"({"blocks": [{"type": "quota"}, {"type": "quota"}, {"type": "recent", "data": {"items": [{"preview": "a"}, {"preview": "b"}]}}]})")
                            .blocks;
    // Both runs use the same lists, so the second must replace the rows of the recent card. If it
    // appended them, the count below would be 4 instead of 2.
    const auto cards = feedLayout(blocks, true, lists).main + feedLayout(blocks, true, lists).top;
    QCOMPARE(cards.size(), 3);
    QVERIFY(cards[0].key != cards[1].key);
    QCOMPARE(cards[2].content.value<ListCardRow>().items->rowCount(), 2);
}

void DashboardFeedTest::weighsQuotas_data()
{
    QTest::addColumn<QByteArray>("quota");
    QTest::addColumn<DashTone>("tone");
    QTest::addColumn<double>("left");
    QTest::addColumn<QString>("remaining");
    // The parameters turn the plain 0 and 1 below into doubles. Streamed directly, they would be
    // ints and not fit the column.
    const auto row = [](const char* name, const char* quota, DashTone tone, double left,
                         const char* remaining) {
        QTest::newRow(name) << QByteArray(quota) << tone << left << QString(remaining);
    };
    row("some left", R"({"used": 79, "limit": 100, "remaining": 21})", DashTone::Brand, 0.21, "۲۱");
    row("little left", R"({"used": 80, "limit": 100, "remaining": 20})", DashTone::Warning, 0.2,
        "۲۰");
    // The share stops at 0 when more is used than allowed, but the number shown is the given
    // remaining, 4, and not limit minus used, which is -10.
    row("more than all used", R"({"used": 30, "limit": 20, "remaining": 4})", DashTone::Danger, 0,
        "۴");
    row("nothing allowed", R"({"used": 0, "limit": 0})", DashTone::Danger, 0, "۰");
    row("unlimited", R"({"used": 7, "limit": 99999})", DashTone::Success, 1, "∞");
    row("unlimited, too", R"({"used": 7, "limit": -1})", DashTone::Success, 1, "∞");
}

void DashboardFeedTest::weighsQuotas()
{
    QFETCH(QByteArray, quota);
    CardLists lists;
    const auto block = blockOf<QuotaBlock>("quota", "{\"items\": [" + quota + "]}");
    const auto* rings = static_cast<RowModel<QuotaRing>*>(quotaRow(*block, "quota", lists).rings);
    const auto& ring = rings->rows().first();
    QTEST(DashTone(ring.tone), "tone");
    QTEST(ring.left, "left");
    QTEST(ring.remaining, "remaining");
}

void DashboardFeedTest::countsTheRulesThatItDoesNotList()
{
    CardLists lists;
    const QList<AutoSendItem> items(6, { .enabled = true, .sourceTitle = "<b>" });
    AutoSendBlock block { .configured = true, .count = 3, .items = items };
    auto row = autoSendRow(block, "rules", lists);
    // The block claims 3 rules but brings 6, so the larger number is the total. Four of them are
    // listed, which leaves 6 - 4 = 2 for the line about the rest.
    QCOMPARE(row.pill, "۶ از ۶ روشن");
    QCOMPARE(row.more, "و ۲ ارسال خودکار دیگه");
    QCOMPARE(row.rules->rowCount(), 4);
    // The title of a source may look like HTML, and is shown as it is.
    QVERIFY(static_cast<RowModel<AutoSendRuleRow>*>(row.rules)->rows().first().route.contains(
        "<b>&lt;b&gt;</b>"));

    block.count = 9;
    block.items.resize(2);
    row = autoSendRow(block, "rules", lists);
    // Now the count is larger than the list: 2 enabled items of 9, and 9 - 2 = 7 that aren't
    // listed.
    QCOMPARE(row.pill, "۲ از ۹ روشن");
    QCOMPARE(row.more, "و ۷ ارسال خودکار دیگه");
}

PALINDORVEX_TEST(DashboardFeedTest)
#include "dashboard_feed_test.moc"
