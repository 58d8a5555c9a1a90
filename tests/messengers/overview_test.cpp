#include "core/text/text.h"
#include "features/messengers/list/directory_controller.h"
#include "platform/shop.h"

using namespace palindorvex;
using namespace palindorvex::messengers;
using platform::IndexPlatform;
using platform::PlatformGroup;
using platform::WhatsappConnection;

/// Tests the texts of each messenger in the directory, and the group in which it stands.
class OverviewTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    // Qt Test runs init before each data row too, so every row is compared in English.
    void init() { setLanguage(Language::English); }
    void cleanup() { setLanguage(Language::Persian); }

    void tellsHowAMessengerIsDoing_data();
    void tellsHowAMessengerIsDoing();
    void tellsWhatIsConnected_data();
    void tellsWhatIsConnected();
    void countsWhatThereIsToDo();
    void listsWhatWillFollow();
};

void OverviewTest::tellsHowAMessengerIsDoing_data()
{
    QTest::addColumn<IndexPlatform>("row");
    QTest::addColumn<int>("group");
    QTest::addColumn<QString>("words");
    using enum PlatformGroup;
    // A data column accepts only its exact type, hence the conversions to int and QString. Without
    // them, Qt Test would stop at a mismatch with the columns declared above.
    const auto add
        = [](const char* title, const IndexPlatform& row, PlatformGroup group, const char* words) {
              QTest::newRow(title) << row << int(group) << QString(words);
          };
    const auto bot = [](const char* name, const WhatsappConnection& connection) {
        return IndexPlatform { .name = name, .status = true, .connection = connection };
    };
    // The same connection goes to three messengers below and gives different words: the action
    // changes for Bale, and the consequence for WhatsApp, where sending stops too.
    const WhatsappConnection deaf {
        .state = "action_required", .reasonCode = "webhook_missing", .nextAction = "repair_webhook"
    };
    add("a bot that was never checked", { .name = "telegram", .status = true }, Connected,
        "Active, Manage connection");
    // A status of false is a bot that is linked but paused, and stays in Connected. The next row
    // has no status at all, which means not connected.
    add("a paused bot", { .name = "telegram", .status = false }, Connected,
        "Sending off, Manage connection");
    add("nothing", { .name = "bale" }, NotConnected, "Not connected, Connect");
    add("a bot that hears nothing", bot("telegram", deaf), Attention,
        "Setup incomplete, Fix receiving, Sending works; only receiving stopped, so auto-send gets "
        "nothing from here.");
    add("the same on Bale", bot("bale", deaf), Attention,
        "Setup incomplete, Complete setup, Sending works; only receiving stopped, so auto-send gets "
        "nothing from here.");
    add("the same on WhatsApp", bot("whatsapp", deaf), Attention,
        "Setup incomplete, Fix receiving, Until you fix it, nothing is sent here.");
    add("a new token", bot("eitaa", { .state = "action_required", .nextAction = "replace_token" }),
        Attention, "Action required, Replace token, Until you fix it, nothing is sent here.");
    add("an account that was signed out", bot("splus", { .state = "auth_required" }), Attention,
        "Action required, Reconnect, Until you fix it, nothing is sent here.");
    // A messenger needs attention only if the user can do something about it. A service that is
    // down therefore stays in Connected, and with "wait" as its next action the status changes to
    // "Reconnecting".
    add("a service that is down", bot("splus", { .state = "service_unavailable" }), Connected,
        "Temporarily unavailable, Manage connection");
    add("a service that comes back by itself",
        bot("splus", { .state = "service_unavailable", .nextAction = "wait" }), Connected,
        "Reconnecting, Manage connection");
    // The state alone would ask for action, but there is nothing to do except wait. The row thus
    // stays in Connected and gets a status of its own.
    add("a restricted account",
        bot("whatsapp",
            { .state = "action_required", .reasonCode = "temporary_ban", .nextAction = "wait" }),
        Connected, "Temporarily restricted, Manage connection");
    add("a sign-in that waits for its code", bot("rubika_plus", { .state = "awaiting_code" }),
        Connected, "Awaiting pairing confirmation, Manage connection");
    // A state that the app doesn't know reads as active, so a new one from the service raises no
    // false alarm.
    add("a state of tomorrow", bot("telegram", { .state = "dreaming" }), Connected,
        "Active, Manage connection");
    // The expected words of both Instagram rows begin with the action, because the test drops
    // their status.
    add("Instagram signed out", bot("instagram", { .state = "login_expired" }), Attention,
        "Reconnect, Until you fix it, nothing is sent here.");
    add("Instagram limited", bot("instagram", { .state = "account_busy", .nextAction = "retry" }),
        Connected, "Check connection, Until you fix it, nothing is sent here.");
}

void OverviewTest::tellsHowAMessengerIsDoing()
{
    QFETCH(IndexPlatform, row);
    const auto overview = overviewOf(row);
    QTEST(int(overview.group), "group");
    QStringList words { overview.status, overview.action, overview.consequence };
    // Instagram's status has a test of its own.
    if (row.name == "instagram")
        words.removeFirst();
    // Parts without text are removed before joining. A paused bot has no consequence, so its three
    // parts become "Sending off, Manage connection".
    words.removeAll(QString());
    QTEST(words.join(", "), "words");
}

void OverviewTest::tellsWhatIsConnected_data()
{
    QTest::addColumn<IndexPlatform>("row");
    QTest::addColumn<QString>("details");
    QTest::newRow("an account") << IndexPlatform {
        .name = "splus", .chatsCount = 12, .accountLabel = "989121234567"
    } << "\u206609121234567\u2069، 12 chats، Send only";
    // A count of 0 says "No chats yet", while a count that is missing, as in the next row, says
    // nothing.
    QTest::newRow("without chats")
        << IndexPlatform { .name = "telegram", .chatsCount = 0 } << "No chats yet";
    QTest::newRow("with nothing to say") << IndexPlatform { .name = "telegram" } << "";
}

void OverviewTest::tellsWhatIsConnected()
{
    QFETCH(IndexPlatform, row);
    QTEST(overviewOf(row).details, "details");
}

namespace {

// A Shop whose index has already been loaded when the constructor returns, so that the directory
// can be read at once.
struct Directory : Shop {
    explicit Directory(const QString& phone = StandIn::phone)
        : Shop(phone)
    {
        // Qualified because an await inherited from the base would hide the free function, which
        // waits for a task.
        palindorvex::await(messengers->index());
        list = container.read(messengersDirectoryProvider);
    }
    std::shared_ptr<DirectoryController> list;

    // Lists the keys in the order of the rows. The cast isn't checked at run time, so only models
    // whose rows are MessengerOverview may be passed.
    static QStringList keysOf(QAbstractItemModel* rows)
    {
        QStringList keys;
        for (const auto& row : static_cast<RowModel<MessengerOverview>*>(rows)->rows())
            keys.append(row.key);
        return keys;
    }
};

}

void OverviewTest::countsWhatThereIsToDo()
{
    // Each phone gets a shop of its own, which lives until its summary has been read.
    const auto summary = [](const QString& phone) {
        const Directory shop(phone);
        return shop.list->summary();
    };
    // The three counts add up to nine messengers, and each messenger counts in one group only.
    QCOMPARE(summary(StandIn::phone), "6 connected، 2 need attention، 1 not connected");
    QCOMPARE(summary(Shop::newcomer), "Nothing connected yet; start with one below.");
}

void OverviewTest::listsWhatWillFollow()
{
    // A plain Shop, because Directory loads the index in its constructor. The changed answer has
    // to be in place before that first load.
    Shop shop;
    shop.service.next("GET /api/v1/platforms",
        Fault::changed({ { "data",
            boost::json::array { { { "name", "telegram" } }, { { "name", "igap" } },
                { { "name", "threads" } } } } }));
    await(shop.messengers->index());
    const auto list = shop.container.read(messengersDirectoryProvider);
    // Of the three names in the answer, only telegram can be connected.
    QCOMPARE(Directory::keysOf(list->notConnected()), QStringList("telegram"));
    // The other two, igap and threads, appear once each among those to come, next to messengers
    // that the answer doesn't name at all.
    QCOMPARE(list->upcoming(),
        QStringList({ "soroush", "telegram_account", "discord", "x", "youtube", "aparat", "gap",
            "igap", "threads" }));
}

PALINDORVEX_TEST(OverviewTest)
#include "overview_test.moc"
