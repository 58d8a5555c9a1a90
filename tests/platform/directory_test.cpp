#include "platform/shop.h"

using namespace palindorvex;
using namespace palindorvex::platform;

/// The directory and one messenger's detail.
class DirectoryTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void showsTheMessengersInTheirOrder();
    void showsTheNewestDirectory();
    void keepsTheDirectoryWhenItCantBeLoaded();
    void keepsEachMessengersDetail();
    void keepsTheDetailWhileItLoadsAgain();
    void tellsTheAccountWhatItLearns();
    void forgetsTheUserWhoSignedOut();
    void bindsToViews();
};

void DirectoryTest::showsTheMessengersInTheirOrder()
{
    Shop shop;
    await(shop.account->base());
    shop.service.next("GET /api/v1/platforms",
        Fault::changed({ { "data",
            boost::json::array { { { "name", "instagram" }, { "status", true } },
                { { "name", "telegram" }, { "status", true } }, { { "name", "telegram_account" } },
                { { "name", "bale" } } } } }));

    const auto outcome = await(shop.messengers->index());

    QVERIFY(outcome.isSuccessful && !shop.messengers->directoryLoading().isRunning);
    QStringList names;
    for (const auto& row : shop.state().platforms)
        names.append(row.name);
    QCOMPARE(names, QStringList({ "bale", "telegram", "igap", "instagram", "telegram_account" }));
    QVERIFY(!findRow(shop.account->state().platforms, "bale"));
    QVERIFY(findRow(shop.account->state().platforms, "telegram"));
}

void DirectoryTest::showsTheNewestDirectory()
{
    Shop shop;
    shop.service.next("GET /api/v1/platforms", Fault::declined("کهنه").held());
    auto older = shop.messengers->index();
    QVERIFY(shop.service.waitFor("GET /api/v1/platforms"));

    QVERIFY(await(shop.messengers->index()).isSuccessful);
    QVERIFY(shop.service.release());
    await(std::move(older));

    QVERIFY(shop.messengers->directoryLoading().error.isEmpty());
    QVERIFY(shop.row("telegram").isLinked());
}

void DirectoryTest::keepsTheDirectoryWhenItCantBeLoaded()
{
    Shop shop;
    await(shop.messengers->index());
    const auto rows = shop.state().platforms;

    const QString reason = "درگاه بسته است.";
    for (const auto& fault : { Fault::refused(503, reason), Fault::declined(reason),
             Fault::declined(reason, Json(boost::json::array())) }) {
        shop.service.next("GET /api/v1/platforms", fault);
        QCOMPARE(await(shop.messengers->index()), (Outcome { false, reason }));
        QCOMPARE(shop.messengers->directoryLoading().error, reason);
        QCOMPARE(shop.state().platforms, rows);
    }
}

void DirectoryTest::keepsEachMessengersDetail()
{
    Shop shop;
    shop.open("telegram");
    shop.service.next("GET /api/v1/platforms/telegram", Fault::none().held());
    shop.service.next("PUT /api/v1/platforms/telegram", Fault::none().held());
    auto refreshing = shop.messengers->refreshChats("telegram");
    auto pausing = shop.messengers->update("telegram", false);
    QVERIFY(shop.service.waitFor("PUT /api/v1/platforms/telegram"));

    await(shop.messengers->show("bale"));
    while (shop.service.release()) { }
    await(std::move(refreshing));
    await(std::move(pausing));

    QCOMPARE(shop.detail("bale").status, true);
    QCOMPARE(shop.detail("telegram").status, false);
    QCOMPARE(shop.row("telegram").status, false);
}

void DirectoryTest::keepsTheDetailWhileItLoadsAgain()
{
    Shop shop;
    const auto loading = [&] { return shop.messengers->loading("rubika"); };
    shop.open("rubika");
    auto again = shop.messengers->show("rubika");
    QVERIFY(loading().isRunning && !shop.detail().name.isEmpty());
    await(std::move(again));

    for (const auto& fault :
        { Fault::declined("فعلاً نه."), Fault::declined("فعلاً نه.", Json(boost::json::object())) }) {
        shop.service.next("GET /api/v1/platforms/rubika", fault);
        QVERIFY(!await(shop.messengers->show("rubika")).isSuccessful);
        QCOMPARE(loading().error, "فعلاً نه.");
        QCOMPARE(shop.detail().name, "rubika");
    }
    // An answer without a detail is a failure, as the directory says that Rubika is connected.
    shop.service.next("GET /api/v1/platforms/rubika", Fault::answered({ { "status", true } }));
    QVERIFY(!await(shop.messengers->show("rubika")).isSuccessful);
    QCOMPARE(shop.detail().name, "rubika");
}

void DirectoryTest::tellsTheAccountWhatItLearns()
{
    Shop shop;
    await(shop.account->base());
    await(shop.messengers->index());
    shop.service.setCondition("splus", "auth_required");
    shop.service.setCondition("telegram", "token_revoked");

    await(shop.messengers->show("splus"));
    await(shop.messengers->show("telegram"));

    QVERIFY(shop.row("splus").connection->needsReconnect());
    QVERIFY(findRow(shop.account->state().platforms, "splus")->connection->needsReconnect());
    QVERIFY(shop.row("telegram").connection->connected);
}

void DirectoryTest::forgetsTheUserWhoSignedOut()
{
    Shop shop;
    await(shop.account->base());
    shop.open("telegram");
    await(shop.messengers->loadBotLogs("telegram"));
    shop.service.next("GET /api/v1/platforms/splus", Fault::none().held());
    auto loading = shop.messengers->show("splus");
    QVERIFY(shop.service.waitFor("GET /api/v1/platforms/splus"));

    shop.container.endSession();
    shop.service.release();
    QVERIFY(!await(std::move(loading)).isSuccessful);
    QCOMPARE(shop.state(), PlatformState());
    for (const auto& state :
        { shop.messengers->directoryLoading(), shop.messengers->loading("splus"),
            shop.messengers->loading("telegram"), shop.messengers->botLogsLoading("telegram") })
        QCOMPARE(state, LoadState());
}

void DirectoryTest::bindsToViews()
{
    Shop shop;
    QQmlEngine engine;
    engine.addImportPath("qrc:/qt/qml");
    QQmlComponent component(&engine);
    component.setData("import QtQuick\nimport Palindorvex.Platform\n"
                      "Item { id: root; required property PlatformController messengers\n"
                      "MessengerDetail { id: telegram; messenger: \"telegram\" }\n"
                      "property string title: telegram.platform.fullname\n"
                      "property bool isLoaded: telegram.loading.isLoaded\n"
                      "property int count: list.count\n"
                      "Repeater { id: list; model: root.messengers.state.platforms\n"
                      "Item { required property var modelData; objectName: modelData.name } } }",
        QUrl());
    const std::unique_ptr<QQuickItem> view(
        qobject_cast<QQuickItem*>(component.createWithInitialProperties(
            { { "messengers", QVariant::fromValue(shop.messengers.get()) } })));
    QVERIFY2(view, qPrintable(component.errorString()));

    shop.open("telegram");

    QTRY_COMPARE(view->property("title"), shop.detail().fullname);
    QVERIFY(view->property("isLoaded").toBool());
    QCOMPARE(view->property("count"), shop.state().platforms.size());
    QCOMPARE(view->childItems().first()->objectName(), "bale");
}

PALINDORVEX_TEST(DirectoryTest)
#include "directory_test.moc"
