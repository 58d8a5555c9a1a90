/*
 * Checks the numbers and texts behind the cards of a rule, without a page or a service.
 * AutosendFlow takes a rule through show() and works out from it the branches, filters, labels and
 * the moving post. Its second argument limits how many sources may send, with -1 for no limit. The
 * motion is a function of time from 0 to 1, so the tests pass in moments instead of waiting for an
 * animation.
 */
#include "features/autosend/dashboard/autosend_flow.h"
#include "features/autosend/dashboard/autosend_rule_row.h"
#include "harness/test.h"

using namespace palindorvex;
using namespace palindorvex::autosend;

/// The cards of a running rule: what they show, and how the drawn post moves.
class AutosendFlowTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void showsAsManyAsFit_data();
    void showsAsManyAsFit();
    void narrowsTheList();
    void movesThePost();
    void takesTurns();
    void tellsTheRoom_data();
    void tellsTheRoom();
};

namespace {

/// A rule with this many destinations. Every third is on Telegram, and the others are on Bale.
ShowData ruleTo(int count)
{
    ShowData rule;
    // The id is the count, so rules of different sizes pass for different rules, and those of the
    // same size for the same one.
    rule.id = count;
    rule.status = true;
    // The first destination is on Telegram, then every third. Of 40 that makes 14 on Telegram and
    // 26 on Bale, the numbers that the labels below expect.
    for (int i = 0; i < count; ++i)
        rule.chats.append(withPlatform({ .name = i % 3 ? "bale" : "telegram", .status = true },
            { .id = i + 1, .title = QString("Chat %1").arg(i), .type = "group" }));
    return rule;
}

}

void AutosendFlowTest::showsAsManyAsFit_data()
{
    QTest::addColumn<int>("count");
    QTest::addColumn<int>("shown");
    QTest::addColumn<QString>("expandLabel");
    QTest::addColumn<int>("filters");
    QTest::addColumn<bool>("movesExpanded");
    QTest::addColumn<bool>("hasSearch");
    // Up to six destinations are shown before the list is expanded. With three, all fit, so there
    // is no label and there are no filters, although both messengers occur. With ten there are
    // three filters: all, and one for each messenger. An expanded list of 40 stops the motion and
    // offers a search.
    QTest::newRow("0") << 0 << 0 << "" << 0 << true << false;
    QTest::newRow("3") << 3 << 3 << "" << 0 << true << false;
    QTest::newRow("10") << 10 << 6 << "نمایش همه‌ی ۱۰ مقصد" << 3 << true << false;
    QTest::newRow("40") << 40 << 6 << "نمایش همه‌ی ۴۰ مقصد" << 3 << false << true;
}

void AutosendFlowTest::showsAsManyAsFit()
{
    QFETCH(int, count);
    AutosendFlow flow;
    flow.show(ruleTo(count), -1);
    QTEST(flow.branches()->rowCount(), "shown");
    QTEST(flow.expandLabel(), "expandLabel");
    QTEST(int(flow.filters().size()), "filters");
    QVERIFY(flow.isMoving() && !flow.hasSearch());
    // The text for an empty list appears just for a rule without destinations.
    QCOMPARE(flow.emptyText().isEmpty(), count > 0);
    flow.toggleExpanded();
    QCOMPARE(flow.branches()->rowCount(), count);
    QTEST(flow.isMoving(), "movesExpanded");
    QTEST(flow.hasSearch(), "hasSearch");
}

void AutosendFlowTest::narrowsTheList()
{
    AutosendFlow flow;
    auto rule = ruleTo(40);
    flow.show(rule, -1);
    flow.toggleExpanded();
    flow.setSearch(" CHAT 1 ");
    // Spaces at the ends and upper case don't matter. "Chat 1" matches itself and "Chat 10" to
    // "Chat 19", which makes 11.
    QCOMPARE(flow.branches()->rowCount(), 11);
    flow.setSearch("x");
    QCOMPARE(flow.emptyText(), "مقصدی با «x» پیدا نشد");
    // Closing the list also drops the search. Otherwise the closed card would stay empty, with no
    // field to clear it.
    flow.toggleExpanded();
    QVERIFY(flow.emptyText().isEmpty());

    flow.filter("telegram");
    // The filter's own count covers the whole rule, so Bale keeps its 26 while Telegram is chosen.
    QCOMPARE(flow.filters().last().label, "بله (۲۶)");
    QCOMPARE(flow.expandLabel(), "نمایش همه‌ی ۱۴ مقصد");
    // The chosen messenger stays when the rule is loaded again, unless no destination is left
    // there. Another rule shows all of its destinations.
    flow.show(rule, -1);
    QCOMPARE(flow.expandLabel(), "نمایش همه‌ی ۱۴ مقصد");
    // With the 14 on Telegram gone, the choice would leave an empty list, so it falls back to all
    // 26.
    rule.chats.removeIf(
        [](const AutosendChatWithPlatform& chat) { return chat.platformName == "telegram"; });
    flow.show(rule, -1);
    QCOMPARE(flow.expandLabel(), "نمایش همه‌ی ۲۶ مقصد");
    flow.show(ruleTo(10), -1);
    QVERIFY(flow.filters().first().isChosen);
}

void AutosendFlowTest::movesThePost()
{
    // The arguments are the moment, the branch, the number of branches and whether its messenger
    // is paused. At 0.1 the post has not reached the branches yet.
    QCOMPARE(branchMotion(0.1, 0, 3, false), AutosendBranchMotion());
    // The branches start one after another. At 0.46 the first of three is done, the second is half
    // way and the third is not done. A negative packet means that no post is drawn there.
    const auto middle = branchMotion(0.46, 1, 3, false);
    QVERIFY(qAbs(middle.packet - 0.5) < 0.01 && middle.isArriving);
    QVERIFY(branchMotion(0.46, 0, 3, false).isDone && !branchMotion(0.46, 2, 3, false).isDone);
    QVERIFY(branchMotion(0.46, 0, 3, false).packet < 0);
    QVERIFY(branchMotion(0.9, 2, 3, false).isDone);
    // The post passes by a chat whose messenger is paused.
    QVERIFY(!branchMotion(0.9, 2, 3, true).isDone && branchMotion(0.9, 2, 3, true).fill == 1);
    // Close to the end everything is back at rest, so the next round starts from a clean picture.
    QCOMPARE(branchMotion(0.97, 2, 3, false), AutosendBranchMotion());
}

void AutosendFlowTest::takesTurns()
{
    AutosendFlow flow;
    auto rule = ruleTo(3);
    for (int i = 0; i < 3; ++i)
        rule.sourceChats.append(withPlatform({ .name = "bale" }, { .id = 100 + i }));
    // Three sources with a limit of two leave the third idle, and the label counts two.
    flow.show(rule, 2);
    QVERIFY(!flow.sources()[1].isIdle && flow.sources()[2].isIdle);
    QCOMPARE(flow.sourceLabel(), "۲ منبع");
    QList<int> senders;
    // A moment that is earlier than the one before means a new round. Going from 0.9 to 0.1
    // therefore passes the turn on: source 0, then 1, then 0 again, while the idle source 2 is
    // skipped. At 0.9 no source pulses.
    for (const qreal t : { 0.1, 0.9, 0.1, 0.9, 0.1 }) {
        flow.follow(t);
        for (int source = 0; source < 3; ++source) {
            if (flow.pulseAt(t, source) > 0)
                senders.append(source);
        }
    }
    QCOMPARE(senders, (QList { 0, 1, 0 }));
    rule.status = false;
    flow.show(rule, 2);
    QVERIFY(!flow.isMoving() && flow.pulseAt(0.1, 0) == 0);
    // At 0.9 the first branch of a running rule would be done, so this shows that a stopped rule
    // draws nothing.
    QCOMPARE(flow.branchAt(0.9, 0), AutosendBranchMotion());
}

void AutosendFlowTest::tellsTheRoom_data()
{
    QTest::addColumn<int>("rules");
    QTest::addColumn<int>("limit");
    QTest::addColumn<AutosendRoom>("room");
    // The first flag is false just for a limit of one. The second tells whether another rule can
    // be made: 1 of 3 leaves room for 2, and a limit of -1 leaves room without end.
    QTest::newRow("full") << 2 << 2 << AutosendRoom { true, false, "۲ از ۲", "" };
    QTest::newRow("no limit") << 1 << -1
                              << AutosendRoom { true, true, "۱ از نامحدود", "هر چندتا که بخوای" };
    QTest::newRow("room") << 1 << 3
                          << AutosendRoom { true, true, "۱ از ۳",
                                 "۲ تای دیگه می‌تونی بسازی" };
    QTest::newRow("one") << 1 << 1 << AutosendRoom { false, false, "۱ از ۱", "" };
}

void AutosendFlowTest::tellsTheRoom()
{
    QFETCH(int, rules);
    QFETCH(int, limit);
    AutosendState state;
    state.limits.autosends = limit;
    // Empty rules are enough, as the room depends on how many there are.
    state.items = QList<ShowData>(rules);
    QTEST(autosendRoom(state), "room");
}

PALINDORVEX_TEST(AutosendFlowTest)
#include "flow_test.moc"
