/*
 * Shows the list of notifications with prepared answers of the service: one long enough to scroll
 * far, and one with an id beyond 32 bits. Both tests work through the visible page and find its
 * buttons by their words.
 */
#include "core/router/router.h"
#include "harness/stage.h"
#include "harness/test.h"

using namespace palindorvex;

class ManyNotificationsTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void unfoldsOnlyWhatWasPressed();
    void opensWhateverItsNumber();
};

/// The list reuses cards that scroll out of sight for other
/// notifications, which must not be unfolded, too.
void ManyNotificationsTest::unfoldsOnlyWhatWasPressed()
{
    boost::json::array all;
    // Repeated 60 times, the text is long enough for its card to be folded and to get a button for
    // more.
    const auto body = QString("یک خبر بلند. ").repeated(60);
    for (int id = 1; id <= 200; ++id) {
        all.push_back(Json { { "id", id }, { "notification_type", "public" },
            { "title", toJsonString("خبر " + QString::number(id)) }, { "body", toJsonString(body) },
            { "created_at", "2026-05-20T10:00:00Z" } });
    }
    Stage stage;
    stage.signIn();
    stage.service.next(
        "GET /api/v1/notifications", Fault::changed({ { "data", { { "data", all } } } }));
    stage.open("Notifications/NotificationsScreen");
    QMetaObject::invokeMethod(stage.await("بیشتر"), "clicked");
    QVERIFY(stage.await("کمتر"));

    auto* list = stage.find("list");
    for (int step = 0; step < 40; ++step) {
        // 40 steps of 400 move the list by 16000, far enough for cards to be reused many times.
        list->setProperty("contentY", list->property("contentY").toReal() + 400);
        stage.settle(10);
        // During the first five steps, up to 2000, the unfolded card may still be in sight. From
        // 2400 on, no card may offer to fold itself.
        QVERIFY(step < 5 || !stage.find("کمتر"));
    }
}

void ManyNotificationsTest::opensWhateverItsNumber()
{
    // 5,000,000,000 is more than the 4,294,967,295 that fit into 32 bits. If the id were cut
    // anywhere on its way, the path of the request below would have another number.
    const Json far { { "id", 5'000'000'000 }, { "notification_type", "public" },
        { "title", "شماره‌ی بزرگ" }, { "created_at", "2026-05-20T10:00:00Z" },
        { "action_type", "open_screen" }, { "action_payload", { { "screen", "bale" } } } };
    Stage stage;
    // The button needs a route with the name of the screen to lead somewhere.
    stage.container.replace(routeTableProvider,
        std::make_shared<RouteTable>(RouteTable {
            .routes = { { .path = "/platforms/bale", .name = "bale", .parent = "/platforms" } } }));
    stage.signIn();
    stage.service.next("GET /api/v1/notifications",
        Fault::changed({ { "data",
            { { "data", boost::json::array { far } }, { "meta", { { "last_page", 1 } } } } } }));
    stage.open("Notifications/NotificationsScreen");
    stage.click("رفتن به بله");
    QVERIFY(stage.service.waitFor("PATCH /api/v1/notifications/5000000000/read"));
}

PALINDORVEX_TEST(ManyNotificationsTest)
#include "many_notifications_test.moc"
