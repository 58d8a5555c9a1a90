#include "features/connecting/steps/welcome.h"
#include "harness/test.h"

using namespace palindorvex;
using namespace palindorvex::connecting;
using platform::Platform;

/// Tests the texts that the steps of all messengers share.
class StepsTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void namesWhatWasConnected_data();
    void namesWhatWasConnected();
};

void StepsTest::namesWhatWasConnected_data()
{
    using Account = platform::WhatsappAccount;
    QTest::addColumn<Platform>("connected");
    QTest::addColumn<QStringList>("shown");
    const auto add = [](const char* title, Platform connected, const QStringList& shown) {
        QTest::newRow(title) << connected << shown;
    };
    const auto linked = [](const QString& name, const Account& account) {
        return Platform { .name = name,
            .connection = platform::WhatsappConnection { .account = account } };
    };

    add("a nameless bot", { .name = "telegram", .username = "my_shop_bot" },
        { "ربات من", "@my_shop_bot", "افزودن اولین چت" });
    add("a bot of Bale, with its @", { .name = "bale", .username = "@my_shop_bot" },
        { "بازوی من", "@my_shop_bot", "افزودن اولین چت" });
    add("a bot with chats",
        { .name = "rubika", .fullname = "گل یاس", .chats = QList { platform::Chat() } },
        { "گل یاس", "", "افزودن چت" });
    add("the gateway", { .name = "eitaa" }, { "حساب توومیرل", "", "افزودن اولین کانال" });
    add("an account with a name",
        { .name = "splus", .fullname = " سارا ", .phone = "989121234567" },
        { "سارا", "09121234567", "افزودن اولین چت" });
    add("an account with a phone only", linked("whatsapp", { .phone = "989121234567" }),
        { "09121234567", "", "افزودن اولین چت" });
    add("an account without anything", { .name = "rubika_plus" },
        { "روبیکا", "", "افزودن اولین چت" });
    add("a page", linked("instagram", { .username = "golyas", .phone = "989121234567" }),
        { "اینستاگرام", "@golyas", "افزودن اولین چت" });
}

void StepsTest::namesWhatWasConnected()
{
    QFETCH(Platform, connected);
    QFETCH(QStringList, shown);
    const auto words = welcomeOf(connected);
    QCOMPARE(QStringList({ words.name, words.detail, words.addLabel }), shown);
}

PALINDORVEX_TEST(StepsTest)
#include "steps_test.moc"
