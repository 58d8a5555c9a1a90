#include "features/account/base_controller.h"
#include "support/stage.h"
#include "support/test.h"

using namespace palindorvex;

class NotificationsTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void growsPageByPage();
    void showsOnlyTheListThatWasAskedForLast();
    void countsWhatIsRead();
    void tellsWhatIsNewSinceTheLastLook();
};

void NotificationsTest::growsPageByPage()
{
    Stage stage;
    stage.signIn();
    const auto account = stage.container.read(account::baseControllerProvider);

    await(account->notifications(false, 1));
    await(account->notifications(false, 2));
    QCOMPARE(account->state().notifications.size(), 40);
    QCOMPARE(account->state().currentPage, 2);
    QVERIFY(account->state().lastPage >= 2);

    stage.service.next("GET /api/v1/notifications", Fault::refused(503));
    await(account->notifications(false, 3));
    QVERIFY(!account->state().isSuccessful && !account->state().isNotificationsLoading);
    QCOMPARE(account->state().notifications.size(), 40);

    await(account->notifications(true, 1, true));
    QVERIFY(
        std::ranges::none_of(account->state().notifications, &account::IndexNotification::isRead));
    QCOMPARE(account->state().total, account->state().notifications.size());
}

void NotificationsTest::showsOnlyTheListThatWasAskedForLast()
{
    Stage stage;
    stage.signIn();
    const auto account = stage.container.read(account::baseControllerProvider);
    stage.service.next("GET /api/v1/notifications", Fault::none().held());

    auto all = account->notifications(true, 1);
    QVERIFY(stage.service.waitFor("GET /api/v1/notifications"));
    await(account->notifications(true, 1, true));
    const auto unread = account->state().notifications;
    QVERIFY(stage.service.release());
    await(std::move(all));

    QCOMPARE(account->state().notifications, unread);
    QVERIFY(!account->state().isNotificationsLoading);
}

void NotificationsTest::countsWhatIsRead()
{
    Stage stage;
    stage.signIn();
    const auto account = stage.container.read(account::baseControllerProvider);
    await(account->base());
    await(account->notifications(false, 1));
    const int unread = account->state().notificationsCount;
    const int first = account->state().notifications.first().id;
    QVERIFY(unread > 1 && !account->state().notifications.first().isRead);

    // What the service doesn't hear of stays read here.
    stage.service.next("PATCH /api/v1/notifications/*", Fault::refused(503));
    await(account->markAsRead(first));
    await(account->markAsRead(first));
    QVERIFY(account->state().notifications.first().isRead);
    QCOMPARE(account->state().notificationsCount, unread - 1);

    await(account->markAllAsRead());
    QCOMPARE(account->state().notificationsCount, 0);
    QCOMPARE(stage.service.data("/api/v1/me").at("notifications_count").to_number<int>(), 0);
}

void NotificationsTest::tellsWhatIsNewSinceTheLastLook()
{
    Stage stage;
    stage.signIn();
    const auto account = stage.container.read(account::baseControllerProvider);
    const auto loadWithUnread = [&](int count) {
        stage.service.next(
            "GET /api/v1/me", Fault::changed({ { "data", { { "notifications_count", count } } } }));
        await(account->base());
        return account->state().hasNewNotification;
    };

    QVERIFY(!loadWithUnread(0));
    QVERIFY(loadWithUnread(3));
    await(account->notifications(false, 1));
    QVERIFY(!account->state().hasNewNotification);
    QVERIFY(!loadWithUnread(3));
    // Three were seen and read: one more is news.
    await(account->markAllAsRead());
    QVERIFY(loadWithUnread(1));
}

PALINDORVEX_TEST(NotificationsTest)
#include "notifications_test.moc"
