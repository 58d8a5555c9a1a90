#include "core/text/phone_number.h"
#include "harness/test.h"

using namespace palindorvex;

namespace {

QString entered(const QValidator& formatter, const QString& text, const QString& piece)
{
    auto result = text + piece;
    int cursor = 0;
    formatter.validate(result, cursor);
    return result;
}

QString typed(const QValidator& formatter, const QString& text)
{
    QString result;
    for (const auto character : text)
        result = entered(formatter, result, character);
    return result;
}

}

class PhoneNumberTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void readsEveryWayToWriteANumber_data();
    void readsEveryWayToWriteANumber();
    void correctsADigitInItsPlace();
    void knowsAWrongBeginningAtOnce_data();
    void knowsAWrongBeginningAtOnce();
    void keepsTheDigitsOfACode();
};

void PhoneNumberTest::readsEveryWayToWriteANumber_data()
{
    QTest::addColumn<QString>("text");
    QTest::addColumn<QString>("visible");
    const auto number = "0912 345 6789";
    QTest::newRow("local") << "09123456789" << number;
    QTest::newRow("without 0") << "9123456789" << number;
    QTest::newRow("Persian digits") << "۰۹۱۲ ۳۴۵ ۶۷۸۹" << number;
    QTest::newRow("Arabic digits") << "٠٩١٢٣٤٥٦٧٨٩" << number;
    QTest::newRow("+98") << "+98 912 345 6789" << number;
    QTest::newRow("0098") << "0098-912-345-6789" << number;
    QTest::newRow("98") << "989123456789" << number;
    QTest::newRow("+98 (0)") << "+98 (0)912 3456789" << number;
    QTest::newRow("too long") << "09123456789123" << number;
    QTest::newRow("words") << "call 0912"
                           << "0912";
    QTest::newRow("unfinished") << "091234"
                                << "0912 34";
}

void PhoneNumberTest::readsEveryWayToWriteANumber()
{
    QFETCH(QString, text);
    QFETCH(QString, visible);
    const PhoneFormatter formatter;
    QCOMPARE(entered(formatter, {}, text), visible);
    QCOMPARE(typed(formatter, text), visible);
}

/// A digit that is corrected goes to its place. If it moved the others on, the number would be that
/// of somebody else.
void PhoneNumberTest::correctsADigitInItsPlace()
{
    const PhoneFormatter formatter;
    QString text = "0912 133 4567";
    int cursor = 7;
    text.remove(--cursor, 1);
    formatter.validate(text, cursor);
    text.insert(cursor++, '2');
    formatter.validate(text, cursor);
    QCOMPARE(text, "0912 123 4567");
    text.insert(cursor++, '9');
    formatter.validate(text, cursor);
    QCOMPARE(text, "0912 123 4567");
    QCOMPARE(cursor, 7);
}

void PhoneNumberTest::knowsAWrongBeginningAtOnce_data()
{
    QTest::addColumn<QString>("text");
    QTest::addColumn<bool>("isWrong");
    QTest::newRow("nothing") << "" << false;
    QTest::newRow("0") << "0" << false;
    QTest::newRow("on the way to 0098") << "00" << false;
    QTest::newRow("09") << "0912" << false;
    QTest::newRow("1") << "1" << true;
    QTest::newRow("08") << "08" << true;
}

void PhoneNumberTest::knowsAWrongBeginningAtOnce()
{
    QFETCH(QString, text);
    QFETCH(bool, isWrong);
    QCOMPARE(hasWrongBeginning(text), isWrong);
}

void PhoneNumberTest::keepsTheDigitsOfACode()
{
    const CodeFormatter formatter;
    QCOMPARE(entered(formatter, {}, "کد شما: ۱۲۳۴۵۶"), "۱۲۳۴۵");
    QCOMPARE(typed(formatter, "1a2 34"), "1234");
}

PALINDORVEX_TEST(PhoneNumberTest)
#include "phone_number_test.moc"
