/*
 * Checks how guide blocks become rows to draw, how SetupFlow moves through its steps, and how
 * Copying reports a copy. The block tests call guideRows directly, while the flow tests each start
 * from a new SetupFlow built by one helper. They set the flow's properties by name, move it with
 * next, previous and skip, and then read what it offers. The last test uses the application's real
 * clipboard object.
 */
#include "core/system/copying.h"
#include "core/text/text.h"
#include "features/messengers/soroush_bot/setup_flow.h"
#include "harness/test.h"

#include <QClipboard>
#include <QGuiApplication>

using namespace palindorvex;
using namespace palindorvex::platform_kit;
using namespace palindorvex::messengers;
using platform::Guide;
using platform::GuideBlock;

/// Tests the guides that lead through connecting a messenger.
class GuidesTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    // Qt Test runs this after each test function and each data row, so a changed language can't
    // leak into the next one.
    void cleanup() { setLanguage(Language::Persian); }

    void drawsTheBlocksThatItKnows();
    void linksATip_data();
    void linksATip();
    void leadsThroughTheSteps();
    void staysWhereSomethingRuns();
    void showsThePagesOwnContent();
    void copiesAndSaysSo();

private:
    /// A SetupFlow with three guides.
    static std::unique_ptr<SetupFlow> flow();
};

// Eight blocks go in, and the expected rows show which of them survive and how their text is
// prepared.
void GuidesTest::drawsTheBlocksThatItKnows()
{
    const auto rows = guideRows({
        { .type = "body_text", .text = "دستور /newbot را بفرستید." },
        { .type = "step", .text = "گام", .number = 12 },
        { .type = "step", .text = "گام" },
        { .type = "banner", .text = "x" },
        { .type = "path_box", .text = "منو ← ← تنظیمات←API" },
        { .type = "copy_field", .label = "دستور", .value = "/newbot" },
        { .type = "note_box", .text = "x", .icon = "delete" },
        { .type = "note_box", .text = "x", .icon = "other" },
    });
    // The unknown type "banner" gives no row, so 8 blocks leave 7 rows. Those after it move up by
    // one: the path_box is the fifth block but rows[3].
    QCOMPARE(rows.size(), 7);
    // U+2066 and U+2069 isolate the command as left-to-right text, so its slash stays in front
    // within a Persian sentence.
    QCOMPARE(rows[0].text, "دستور \u2066/newbot\u2069 را بفرستید.");
    QCOMPARE(rows[1].number, "12");
    QCOMPARE(rows[2].number, "0");
    // The path is split at its arrows, the spaces are trimmed, and the empty part between the two
    // adjacent arrows is dropped. Only the Latin part gets the isolating marks.
    QCOMPARE(rows[3].path, QStringList({ "منو", "تنظیمات", "\u2066API\u2069" }));
    // The value to copy stays free of these marks, since they would end up on the clipboard.
    QCOMPARE(rows[4].value, "/newbot");
    // The two notes differ only in the name of their icon, so unequal icons show that the name is
    // taken into account.
    QVERIFY(rows[5].icon != rows[6].icon);
}

void GuidesTest::linksATip_data()
{
    QTest::addColumn<QString>("label");
    QTest::addColumn<QString>("url");
    QTest::addColumn<QString>("markup");
    // The markup expected wherever no link can be made. The angle brackets are escaped even then,
    // because the text is shown as markup.
    const QString plain = "روش &lt;دیگر&gt;: «روبیکا (ربات)» هم هست.";
    QTest::newRow("its label")
        << "روبیکا (ربات)"
        << "rubika"
        << "روش &lt;دیگر&gt;: «<a href=\"rubika\">روبیکا (ربات)</a>» هم هست.";
    QTest::newRow("a label that isn't there") << "ایتا"
                                              << "rubika" << plain;
    QTest::newRow("no page") << "روبیکا (ربات)"
                             << "" << plain;
    QTest::newRow("no label") << ""
                              << "rubika" << plain;
}

void GuidesTest::linksATip()
{
    QFETCH(QString, label);
    QFETCH(QString, url);
    const GuideBlock tip { .type = "info_box",
        .text = "روش <دیگر>: «روبیکا (ربات)» هم هست.",
        .label = label,
        .url = url };
    // The second argument names the column that holds the expected value of the current row.
    QTEST(guideRows({ tip }).first().markup, "markup");
}

std::unique_ptr<SetupFlow> GuidesTest::flow()
{
    auto flow = std::make_unique<SetupFlow>();
    // setProperty finds a property by its name at run time. A misspelt name still compiles and
    // merely adds a dynamic property, so these names must match those of SetupFlow.
    flow->setProperty("hasStepActions", true);
    flow->setProperty("canConnect", true);
    flow->setProperty("guides",
        QVariant::fromValue(QList<Guide> { { .label = "BotFather", .title = "باز کنید" },
            { .label = "ساخت ربات", .subtitle = "چهار کار" }, { .label = "اتصال" } }));
    return flow;
}

void GuidesTest::leadsThroughTheSteps()
{
    // The new variable hides the method of the same name already in its own initializer, hence
    // this->.
    const auto flow = this->flow();
    const auto steps = flow->steps();
    // The list counts from 0 but the steps from 1, so steps[0] is step 1 of 3. A heading is the
    // title, or the label where there is no title; the subtitle doesn't replace it.
    QCOMPARE(steps[0].progress, "مرحله 1 از 3");
    QCOMPARE(steps[0].heading, "باز کنید");
    QCOMPARE(steps[1].heading, "ساخت ربات");
    QVERIFY(flow->offersNext() && !flow->offersPrevious());

    // An error doesn't hold the flow back: next still leads from step 1 to step 2.
    flow->setError("توکن معتبر نیست.");
    flow->next();
    QCOMPARE(flow->step(), 2);
    QVERIFY(flow->offersNext() && flow->offersPrevious() && !flow->offersConnect());

    // Two moves back from step 2 end at step 1, because the flow stops at its first step.
    flow->previous();
    flow->previous();
    QCOMPARE(flow->step(), 1);
    flow->skip();
    flow->next();
    QCOMPARE(flow->step(), 3);
    QVERIFY(!flow->offersNext() && flow->offersConnect());
    // The error from step 1 didn't survive the moves. One set on step 3 shows there, and goes when
    // the flow leaves that step.
    QCOMPARE(flow->error(), "");
    flow->setError("توکن معتبر نیست.");
    QCOMPARE(flow->error(), "توکن معتبر نیست.");
    flow->previous();
    QCOMPARE(flow->step(), 2);
    QCOMPARE(flow->error(), "");
}

void GuidesTest::staysWhereSomethingRuns()
{
    const auto flow = this->flow();
    flow->setProperty("isBusy", true);
    // The middle step is chosen because both directions are open there, so only isBusy can keep
    // the flow in place. Setting the step directly still works while it is busy.
    flow->setProperty("step", 2);
    flow->next();
    flow->skip();
    QCOMPARE(flow->step(), 2);
}

void GuidesTest::showsThePagesOwnContent()
{
    const auto flow = this->flow();
    // The flow is on its first step, where next is otherwise offered, and canConnect is on. The
    // page's own content must outweigh both.
    flow->setProperty("hasContent", true);
    QVERIFY(!flow->offersNext() && !flow->offersConnect());
}

void GuidesTest::copiesAndSaysSo()
{
    Copying copying;
    copying.setValue("/newbot");
    copying.copy();
    QCOMPARE(QGuiApplication::clipboard()->text(), "/newbot");
    QVERIFY(copying.isCopied() && !copying.hasFailed());
    // A new value takes back the copied state at once, since that state spoke of the old value.
    copying.setValue("/start");
    QVERIFY(!copying.isCopied());
    copying.copy();
    // The copied state ends by itself. The limit of 3000 ms must stay longer than the state lasts.
    QTRY_VERIFY_WITH_TIMEOUT(!copying.isCopied(), 3000);
}

// The .moc included below holds the meta-object code of the test class, which is needed here
// because a class with Q_OBJECT is defined in a .cpp file.
PALINDORVEX_TEST(GuidesTest)
#include "guides_test.moc"
