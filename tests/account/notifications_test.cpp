/*
 * Follows the number of unread notifications and the mark for new ones through several loads of
 * the account. Reader is a signed-in Stage that also holds the controller, and its unread builds
 * an answer with another count. Whether something is new depends on the count the user last saw,
 * which goes down when notifications are read.
 */
#include "features/account/base_controller.h"
#include "harness/stage.h"
#include "harness/test.h"

using namespace palindorvex;

namespace {

constexpr auto me = "GET /api/v1/me";

struct Reader : Stage {
    Reader() { signIn(); }

    // Initialised before the constructor's body runs, so the controller is read before the
    // sign-in.
    std::shared_ptr<account::BaseController> account
        = container.read(account::baseControllerProvider);

    int count() const { return account->state().notificationsCount; }
    Fault unread(int count)
    {
        return Fault::changed({ { "data", { { "notifications_count", count } } } });
    }
    bool hasNewsAfter(int count)
    {
        service.next(me, unread(count));
        // Needs the full name, because Stage has an await of its own that hides this one.
        palindorvex::await(account->base());
        return account->state().hasNewNotification;
    }
};

}

/// How many notifications are unread, and whether any of them are new.
class NotificationsTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void followsEachRefreshOfTheAccount();
    void countsNoneThatWasReadMeanwhile();
    void tellsWhatIsNewSinceTheLastLook();
};

void NotificationsTest::followsEachRefreshOfTheAccount()
{
    Reader reader;
    await(reader.account->base());
    QCOMPARE(reader.count(), 7);
    reader.service.next(me, reader.unread(8));
    await(reader.account->checkForUpdate());
    QCOMPARE(reader.count(), 8);
    await(reader.account->markAllAsRead());
    QCOMPARE(reader.count(), 0);
}

void NotificationsTest::countsNoneThatWasReadMeanwhile()
{
    Reader reader;
    await(reader.account->base());
    reader.service.next(me, reader.unread(7).held(), 2);
    auto loading = reader.account->base();
    auto checking = reader.account->checkForUpdate();
    // The first load counts as well, so the two held requests are the second and the third.
    QVERIFY(reader.service.waitFor(me, 3));
    // A notification stays read here even if the service can't be told.
    reader.service.next("PATCH /api/v1/notifications/*", Fault::refused(503));
    await(reader.account->markAsRead(1));
    QVERIFY(reader.service.release() && reader.service.release());
    await(std::move(loading));
    await(std::move(checking));
    // Both late answers still say 7, and one was read after they were asked for.
    QCOMPARE(reader.count(), 6);
}

void NotificationsTest::tellsWhatIsNewSinceTheLastLook()
{
    Reader reader;
    QVERIFY(!reader.hasNewsAfter(0));
    QVERIFY(reader.hasNewsAfter(3));
    reader.account->seeNotifications();
    QVERIFY(!reader.account->state().hasNewNotification);
    // Three were seen and three are unread, so nothing is new.
    QVERIFY(!reader.hasNewsAfter(3));
    // The user has seen and read three: the next unread one is new.
    await(reader.account->markAllAsRead());
    QVERIFY(reader.hasNewsAfter(1));
}

PALINDORVEX_TEST(NotificationsTest)
#include "notifications_test.moc"
