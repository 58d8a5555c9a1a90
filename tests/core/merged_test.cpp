#include "common/merged.h"
#include "harness/test.h"

using namespace palindorvex;

class MergedTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void keepsWhatBothHaveChanged_data();
    void keepsWhatBothHaveChanged();
};

void MergedTest::keepsWhatBothHaveChanged_data()
{
    QTest::addColumn<QString>("before");
    QTest::addColumn<QString>("mine");
    QTest::addColumn<QString>("now");
    QTest::addColumn<QString>("expected");
    QTest::newRow("nothing is changed here") << R"({"a":1})" << R"({"a":1})" << R"({"a":2})"
                                             << R"({"a":2})";
    QTest::newRow("different values") << R"({"a":1,"b":1})" << R"({"a":2,"b":1})"
                                      << R"({"a":1,"b":2})" << R"({"a":2,"b":2})";
    QTest::newRow("one value") << R"({"a":1})" << R"({"a":2})" << R"({"a":3})" << R"({"a":2})";
    QTest::newRow("removed keys") << R"({"a":1,"b":1,"c":1})" << R"({"b":1,"c":2})"
                                  << R"({"a":1,"c":1})" << R"({"c":2})";
    QTest::newRow("a list of chats") << "[1,2,3,4]" << "[2,3,4,5]" << "[4,1,2,6]" << "[4,2,6,5]";
    QTest::newRow("a list of records") << R"([{"a":1}])" << R"([{"a":2}])" << R"([{"a":1},{"b":1}])"
                                       << R"([{"a":2}])";
}

void MergedTest::keepsWhatBothHaveChanged()
{
    QFETCH(QString, before);
    QFETCH(QString, mine);
    QFETCH(QString, now);
    QFETCH(QString, expected);
    const auto read = [](const QString& json) { return parseJson(json.toUtf8()); };
    QCOMPARE(merged(read(before), read(mine), read(now)), read(expected));
}

PALINDORVEX_TEST(MergedTest)
#include "merged_test.moc"
