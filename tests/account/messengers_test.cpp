/*
 * Checks how the account's list of messengers takes in news from the directory, from one changed
 * messenger and from a linked Instagram page. The tests hand rows to the base controller and read
 * its state back. News is merged into the rows that are there, so a name or a number that the news
 * doesn't carry must survive. The last test lets an older directory arrive after a newer change,
 * and the newer one has to win.
 */
#include "features/account/base_controller.h"
#include "harness/stage.h"
#include "harness/test.h"

using namespace palindorvex;
using platform::IndexPlatform;

namespace {

platform::WhatsappConnection connectionOf(const Json& json)
{
    // Goes through the parser, so that a test can write a connection as the service sends it.
    return fromJson<platform::WhatsappConnection>(json);
}

// Keeps the order of the rows, so comparing the names also checks their places.
QStringList namesOf(const QList<IndexPlatform>& rows)
{
    QStringList names;
    for (const auto& row : rows)
        names.append(row.name);
    return names;
}

}

class MessengersTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void takesWhatTheDirectoryKnows();
    void takesUpWhoeverIsLinked();
    void takesALinkedInstagramPage();
    void refreshesTheAccountsThatMayLoseTheirLink();
};

void MessengersTest::takesWhatTheDirectoryKnows()
{
    Stage stage;
    const auto account = stage.container.read(account::baseControllerProvider);
    const auto bale
        = IndexPlatform { .name = "bale", .status = true, .fullname = "کتاب‌سرا" };
    // A status of false is still a status, so rubika is taken. Eitaa has none and is left out.
    account->syncDirectory({ bale, { .name = "rubika", .status = false }, { .name = "eitaa" } });
    QCOMPARE(namesOf(account->state().platforms), QStringList({ "bale", "rubika" }));

    // Rubika has lost its status and goes. Bale keeps its first place although it is named last
    // here, and telegram is added behind it.
    account->syncDirectory({ { .name = "telegram", .status = true }, { .name = "rubika" },
        { .name = "bale", .status = false, .fullname = "نام دیگر", .channelsCount = 3 } });
    QCOMPARE(namesOf(account->state().platforms), QStringList({ "bale", "telegram" }));
    QCOMPARE(account->state().platforms.first().status, false);
    // The status is taken from the directory, but the name that was already known stays.
    QCOMPARE(account->state().platforms.first().fullname, "کتاب‌سرا");
    // A row that was made from a switch has no numbers of chats.
    account->updatePlatform({ .name = "bale", .status = true });
    // The 3 came with the second directory and must outlive the update.
    QCOMPARE(account->state().platforms.first().channelsCount, 3);

    account->removePlatform("bale");
    QCOMPARE(namesOf(account->state().platforms), QStringList("telegram"));
}

void MessengersTest::takesUpWhoeverIsLinked()
{
    Stage stage;
    const auto account = stage.container.read(account::baseControllerProvider);
    const auto bound = connectionOf({ { "metadata", { { "account_id", "12" } } } });

    // With neither a status nor a connection there is nothing that shows a link, so no row is
    // added.
    account->updatePlatform({ .name = "telegram" });
    QVERIFY(account->state().platforms.isEmpty());
    account->updatePlatform(
        { .name = "telegram", .status = true, .fullname = "کتاب‌سرا" });
    // This one has no status either, but its connection names an account, and that is enough for a
    // row.
    account->updatePlatform({ .name = "eitaa_account", .connection = bound });
    QCOMPARE(namesOf(account->state().platforms), QStringList({ "telegram", "eitaa_account" }));

    // From messengers that are in the list, only the status and the connection are taken.
    account->updatePlatform({ .name = "telegram", .status = false });
    account->updatePlatform({ .name = "eitaa_account", .status = true });
    QCOMPARE(account->state().platforms.first().status, false);
    QCOMPARE(account->state().platforms.first().fullname, "کتاب‌سرا");
    // The update had no connection, which must not erase the one that is known.
    QCOMPARE(account->state().platforms.last().connection, bound);
}

void MessengersTest::takesALinkedInstagramPage()
{
    Stage stage;
    // Signs in with another number, whose account has nothing connected and no chats yet.
    stage.signIn("09350000000");
    const auto account = stage.container.read(account::baseControllerProvider);
    await(account->base());
    QVERIFY(!account->state().platformConnected && !account->state().hasChats);
    const auto known = account->state().platforms.size();

    platform::Platform page { .name = "instagram" };
    // An account id in the metadata alone doesn't make the page connected. The answer below says
    // so outright.
    page.connection = connectionOf({ { "metadata", { { "account_id", "12" } } } });
    account->syncInstagram(page);
    QVERIFY(!account->state().platformConnected);

    page.connection = connectionOf(
        { { "connected", true }, { "account", { { "id", "12" }, { "username", "naarvan" } } } });
    page.chats = QList<platform::Chat> { {} };
    account->syncInstagram(page);
    // Done twice on purpose: the second time has to find the row and not add another.
    account->syncInstagram(page);
    QVERIFY(account->state().platformConnected && account->state().hasChats);
    QVERIFY(!account->state().hasMessages);
    // One row more at most, and none if the account listed instagram from the start.
    QVERIFY(account->state().platforms.size() <= known + 1);
    const auto* row = platform::findRow(account->state().platforms, "instagram");
    QCOMPARE(row->accountLabel, "naarvan");
    QCOMPARE(row->chatsCount, 1);
}

void MessengersTest::refreshesTheAccountsThatMayLoseTheirLink()
{
    Stage stage;
    stage.signIn();
    const auto account = stage.container.read(account::baseControllerProvider);
    account->syncDirectory({ { .name = "bale", .status = true } });
    // Bale isn't among the accounts that are refreshed, so nothing is asked of the service.
    await(account->refreshAccountConnections());
    QVERIFY(stage.service.requests("GET /api/v1/platforms").isEmpty());

    account->syncDirectory(
        { { .name = "eitaa_account", .status = true }, { .name = "instagram", .status = true } });
    // This directory calls all three unlinked, so a status that is still true at the end was kept
    // on purpose.
    const Json directory { { { "name", "bale" }, { "status", false } },
        { { "name", "eitaa_account" }, { "status", false } },
        { { "name", "instagram" }, { "status", false } } };
    stage.service.next("GET /api/v1/platforms", Fault::changed({ { "data", directory } }).held());
    auto refreshing = account->refreshAccountConnections();
    // The first refresh is still held, so this one ends without a request of its own. If it waited
    // for the held answer, the test would get stuck here.
    await(account->refreshAccountConnections());
    QVERIFY(stage.service.waitFor("GET /api/v1/platforms"));
    const auto fresher = connectionOf({ { "state", "connected" } });
    // Changes instagram after the request went out, which makes the held answer older than the
    // state.
    account->updatePlatform({ .name = "instagram", .status = true, .connection = fresher });
    QVERIFY(stage.service.release());
    await(std::move(refreshing));

    QCOMPARE(stage.service.requests("GET /api/v1/platforms").size(), 1);
    const auto statusOf = [&](const char* name) {
        return platform::findRow(account->state().platforms, name)->status;
    };
    QCOMPARE(statusOf("eitaa_account"), false);
    QCOMPARE(statusOf("instagram"), true);
    // Bale was missing from the second directory and is still in the list. The refresh leaves its
    // status alone, since it covers just the accounts that may lose their link.
    QCOMPARE(statusOf("bale"), true);
}

PALINDORVEX_TEST(MessengersTest)
#include "messengers_test.moc"
