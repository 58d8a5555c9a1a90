#include "features/account/update_info.h"
#include "harness/test.h"

using namespace palindorvex;
using account::AccountSummary;

class UpdateInfoTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void offersWhatIsMeantForTheBuild_data();
    void offersWhatIsMeantForTheBuild();
    void comparesVersionsByTheirNumbers_data();
    void comparesVersionsByTheirNumbers();
    void splitsTheReleaseNotes();
};

void UpdateInfoTest::offersWhatIsMeantForTheBuild_data()
{
    using Versions = QMap<QString, QString>;
    QTest::addColumn<QString>("store");
    QTest::addColumn<QString>("current");
    QTest::addColumn<QString>("minimum");
    QTest::addColumn<Versions>("versions");
    QTest::addColumn<QString>("offered");
    QTest::addColumn<bool>("forced");
    QTest::addColumn<bool>("direct");
    const auto row = [](const char* name, const char* store, const char* current,
                         const char* minimum, const Versions& versions, const char* offered,
                         bool forced = false, bool direct = false) {
        QTest::newRow(name) << store << current << minimum << versions << offered << forced
                            << direct;
    };
    const Versions bazaar { { "bazaar", "1.9.2" }, { "myket", "1.9.2" }, { "direct", "1.9.4" } };
    // A version named for the store wins over the common one, even when the common 2.0.0 is
    // higher.
    row("its own version", "windows", "2.0.0", "1.0.0", { { "windows", "1.9.2" } }, "1.9.2");
    row("the common version", "windows", "1.10.0", "1.9.1", { { "macos", "1.9.2" } }, "1.10.0");
    row("a blank behind it", "windows", "1.9.2\n", "1.0.0", {}, "1.9.2");
    row("nothing newer", "windows", "1.9.1.0", "1.0.0", {}, "");
    // A version that can't be read is not offered, and the minimum of 1.9.2 doesn't force anything
    // then.
    row("no version at all", "windows", "1.9.2b", "1.9.2", {}, "");
    // Unlike Windows, macOS doesn't fall back to the common version.
    row("macOS without its own", "macos", "2.0.0", "2.0.0", {}, "");
    // This store is among the direct ones and a "direct" version exists, so 1.9.4 is offered
    // instead of its own 1.9.2. The next store has the same versions but isn't on that list.
    row("a direct store", "bazaar", "2.0.0", "1.0.0", bazaar, "1.9.4", false, true);
    row("a store", "myket", "2.0.0", "1.0.0", bazaar, "1.9.2");
    row("forced", "windows", "1.9.3", "1.9.2", {}, "1.9.3", true);
    row("below the minimum itself", "windows", "1.9.1.5", "1.9.2", {}, "1.9.1.5");
}

void UpdateInfoTest::offersWhatIsMeantForTheBuild()
{
    QFETCH(QString, store);
    QFETCH(QString, current);
    QFETCH(QString, minimum);
    using Versions = QMap<QString, QString>;
    // The alias is needed because the comma in QMap<QString, QString> would split the macro's
    // argument in two.
    QFETCH(Versions, versions);
    AccountSummary summary;
    summary.appVersion = current;
    summary.minVersion = minimum;
    summary.storeVersions = versions;
    summary.directUpdateStores = { "bazaar", "windows" };

    const auto update = account::resolveUpdate(summary, store);

    QTEST(update.version, "offered");
    QTEST(update.forced, "forced");
    QTEST(update.direct, "direct");
}

void UpdateInfoTest::comparesVersionsByTheirNumbers_data()
{
    QTest::addColumn<QString>("a");
    QTest::addColumn<QString>("b");
    QTest::addColumn<int>("order");
    QTest::newRow("missing places") << "1.9"
                                    << "1.9.0" << 0;
    QTest::newRow("numbers, not letters") << "2"
                                          << "10" << -1;
    QTest::newRow("blanks around it") << " 1.10\n"
                                      << "1.9" << 1;
    // A version with an empty place can't be read, and compares as equal to any other, so it can't
    // cause an update.
    QTest::newRow("an empty place") << "1..9"
                                    << "5" << 0;
    // Twenty nines don't fit into 64 bits. The place counts as unreadable instead of wrapping
    // round to some other number.
    QTest::newRow("too large") << "99999999999999999999"
                               << "1" << 0;
}

void UpdateInfoTest::comparesVersionsByTheirNumbers()
{
    QFETCH(QString, a);
    QFETCH(QString, b);
    QTEST(account::compareVersions(a, b), "order");
}

void UpdateInfoTest::splitsTheReleaseNotes()
{
    // Only one marker is taken from each line, so "-- تیره" keeps its second dash.
    const QStringList points { "ارسال سریع‌تر", "رفع خطا", "آلبوم", "- تیره" };
    // The notes mix line endings and markers, with Latin and Persian digits. The blank line and
    // the lone bullet have no text and give no point.
    QCOMPARE(
        account::updateNotePoints(
            "- ارسال سریع‌تر\r\n 2) رفع خطا\r\n\r\n۳. آلبوم\n-- تیره\n•"),
        points);
    QVERIFY(account::updateNotePoints("").isEmpty());
}

PALINDORVEX_TEST(UpdateInfoTest)
#include "update_info_test.moc"
