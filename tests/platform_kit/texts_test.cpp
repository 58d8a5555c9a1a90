#include "core/text/text.h"
#include "features/platform_kit/design/formatting.h"
#include "features/platform_kit/design/platform_status.h"
#include "features/platform_kit/design/setup_texts.h"
#include "harness/test.h"

using namespace palindorvex;
using namespace palindorvex::platform_kit;
using platform::IndexPlatform;
using platform::PlatformTone;
using platform::WhatsappConnection;

/// Times, numbers, states and words on the messengers' pages.
class TextsTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void cleanup() { setLanguage(Language::Persian); }

    void tellsTheTimeInTehran();
    void writesPhoneNumbersAsPeopleDo_data();
    void writesPhoneNumbersAsPeopleDo();
    void tellsHowALinkIsDoing_data();
    void tellsHowALinkIsDoing();
    void tellsHowAMessengerIsDoing();
    void knowsWhatWasSetUp();
    void keepsLatinWordsInTheirOrder_data();
    void keepsLatinWordsInTheirOrder();
    void showsOnlyErrorsForPeople_data();
    void showsOnlyErrorsForPeople();
};

void TextsTest::tellsTheTimeInTehran()
{
    setLanguage(Language::English);
    const auto at = [](const char* time) {
        return tehranTimestamp(QDateTime::fromString(time, Qt::ISODate));
    };
    QCOMPARE(at("2024-03-20T09:00:00Z"), "۱۲:۳۰  ۱۴۰۳/۰۱/۰۱");
    QCOMPARE(at("2024-03-20T21:00:00Z"), "۰۰:۳۰  ۱۴۰۳/۰۱/۰۲");
    QCOMPARE(at("2024-07-20T12:00:00+02:00"), "۱۳:۳۰  ۱۴۰۳/۰۴/۳۰");
}

void TextsTest::writesPhoneNumbersAsPeopleDo_data()
{
    QTest::addColumn<QString>("phone");
    QTest::addColumn<QString>("shown");
    for (const char* phone : { "+98 912 123 4567", "0098-912-123-4567", "9121234567",
             "(0912) 123 4567", " 989121234567 " })
        QTest::newRow(phone) << phone << "09121234567";
    for (const char* other : { "0912123456", "+98 21 1234 5678", "09121234567x", "۰۹۱۲۱۲۳۴۵۶۷",
             "+1 555 0100", "", " +49 30 12 " })
        QTest::newRow(other) << other << other;
}

void TextsTest::writesPhoneNumbersAsPeopleDo()
{
    QFETCH(QString, phone);
    QTEST(iranLocalPhone(phone), "shown");
}

void TextsTest::tellsHowALinkIsDoing_data()
{
    QTest::addColumn<QString>("json");
    QTest::addColumn<QString>("label");
    QTest::addColumn<PlatformTone>("tone");
    QTest::newRow("none") << "{}"
                          << "Not connected" << PlatformTone::Quiet;
    QTest::newRow("well") << R"({"state":"connected"})"
                          << "Connected" << PlatformTone::Good;
    QTest::newRow("a ban counts more than the state")
        << R"({"state":"connected","reason_code":"temporary_ban"})"
        << "Temporarily restricted" << PlatformTone::Good;
    QTest::newRow("the user has to act") << R"({"state":"auth_required","next_action":"reconnect"})"
                                         << "Action required" << PlatformTone::Problem;
    QTest::newRow("it will pass") << R"({"state":"service_unavailable","next_action":"wait"})"
                                  << "Service unavailable" << PlatformTone::Waiting;
    QTest::newRow("on its way") << R"({"state":"awaiting_pairing"})"
                                << "Waiting for pairing" << PlatformTone::Waiting;
}

void TextsTest::tellsHowALinkIsDoing()
{
    QFETCH(QString, json);
    const auto connection = fromJson<WhatsappConnection>(parseJson(json.toUtf8()));
    setLanguage(Language::English);
    QTEST(healthLabel(connection), "label");
    QTEST(healthTone(connection), "tone");
}

void TextsTest::tellsHowAMessengerIsDoing()
{
    QCOMPARE(platformHeaderStatus(true), (PlatformStatus { "فعال", PlatformTone::Good }));
    QCOMPARE(platformHeaderStatus(true, {}, false),
        (PlatformStatus { "ارسال خاموش", PlatformTone::Quiet }));
    QCOMPARE(platformHeaderStatus(false, {}, true),
        (PlatformStatus { "نیاز به اقدام شما", PlatformTone::Problem }));
    QCOMPARE(platformHeaderStatus(false, "محدود").label, "محدود");
}

void TextsTest::knowsWhatWasSetUp()
{
    WhatsappConnection withAccount;
    withAccount.account = platform::WhatsappAccount { .id = "17" };
    const QList<IndexPlatform> rows { { .name = "bale", .status = false },
        { .name = "instagram", .connection = withAccount },
        { .name = "telegram", .connection = withAccount }, { .name = "rubika" } };
    QVERIFY(platformKnownConfigured("bale", rows));
    QVERIFY(platformKnownConfigured("instagram", rows));
    for (const auto* name : { "telegram", "rubika", "splus" })
        QVERIFY(!platformKnownConfigured(name, rows));
}

void TextsTest::keepsLatinWordsInTheirOrder_data()
{
    // In this table, brackets stand for the invisible marks around an isolated piece.
    QTest::addColumn<QString>("text");
    QTest::addColumn<QString>("shown");
    const auto row
        = [](const char* text, const char* shown) { QTest::newRow(text) << text << shown; };
    row("Send /newbot to BotFather.", "Send /newbot to BotFather.");
    row("دستور /newbot را بفرستید.", "دستور [/newbot] را بفرستید.");
    row("مثلاً my_shop_bot یا @my.shop", "مثلاً [my_shop_bot] یا [@my.shop]");
    row("گزینه Create a New Bot را بزنید", "گزینه [Create a New Bot] را بزنید");
    row("تا Level 2 بروید، ساعت 12:30", "تا [Level] [2] بروید، ساعت [12:30]");
}

void TextsTest::keepsLatinWordsInTheirOrder()
{
    QFETCH(QString, text);
    QTEST(platformSetupDisplayText(text).replace(u'\u2066', '[').replace(u'\u2069', ']'), "shown");
}

void TextsTest::showsOnlyErrorsForPeople_data()
{
    QTest::addColumn<QString>("message");
    QTest::addColumn<bool>("isShown");
    QTest::newRow("plain") << "  این توکن معتبر نیست. " << true;
    QTest::newRow("none") << "" << false;
    QTest::newRow("blank") << "  \n" << false;
    QTest::newRow("300 characters") << QString("ت").repeated(300) << true;
    QTest::newRow("301 characters") << QString("ت").repeated(301) << false;
    QTest::newRow("an address") << "خطا در https://x.ir" << false;
    QTest::newRow("an exception") << "خطا: socketexception" << false;
    QTest::newRow("a key") << "خطای invalid_token" << false;
    QTest::newRow("a token") << "توکن 582041:Qx_T-r درست نیست" << false;
    QTest::newRow("what was typed") << "رمز s3cret درست نیست" << false;
    QTest::newRow("English") << "The token is wrong." << false;
}

void TextsTest::showsOnlyErrorsForPeople()
{
    QFETCH(QString, message);
    QFETCH(bool, isShown);
    QCOMPARE(platformSetupError(message, "s3cret") == message, isShown);
    QVERIFY(!platformSetupError(message, "s3cret").trimmed().isEmpty());
    setLanguage(Language::English);
    QCOMPARE(platformSetupError("The token is wrong."), "The token is wrong.");
}

PALINDORVEX_TEST(TextsTest)
#include "texts_test.moc"
