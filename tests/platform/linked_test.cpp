/*
 * Follows linked messengers through switching, repairing and unlinking, and checks the places that
 * show them: the opened page, the directory and the account's list. Many tests are about order.
 * They hold back an answer, wait until its request has arrived, make another change, and only then
 * release the old answer, which must not undo the change. Others lose or refuse answers and check
 * whether the controller finds out what really happened, and what it tells the user when it can't.
 */
#include "platform/shop.h"

using namespace palindorvex;
using namespace palindorvex::platform;

/// What users do with a linked messenger: switch it on and off, repair it, unlink it.
class LinkedTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void switchesSendingOffAndOn();
    void unlinksAMessenger();
    void showsNoOldAnswerAfterUnlinking_data();
    void showsNoOldAnswerAfterUnlinking();
    void keepsWhatCouldNotBeUnlinked();
    void looksWhatBecameOfALostAnswer_data();
    void looksWhatBecameOfALostAnswer();
    void tellsAllPagesWhenTheServiceIsBack();
    void repairsABot();
    void keepsTheEventsOfEachBot();
    void countsTheErrorsThatWereSeen();
};

void LinkedTest::switchesSendingOffAndOn()
{
    Shop shop;
    // The account's list is loaded first, because its Telegram row is read through a pointer
    // further down, and that pointer is null without a row.
    await(shop.account->base());
    shop.open("telegram");

    auto pausing = shop.messengers->update("telegram", false);
    // The task has started but isn't awaited yet. The switch is marked as busy, and the page goes
    // on showing that it sends until the service has answered.
    QCOMPARE(shop.messengers->busy(), QStringList("switch:telegram"));
    QVERIFY(shop.detail().isSending());
    QVERIFY(await(std::move(pausing)).isSuccessful);

    QVERIFY(shop.messengers->busy().isEmpty());
    QCOMPARE(shop.detail().status, false);
    QCOMPARE(shop.row("telegram").status, false);
    QCOMPARE(findRow(shop.account->state().platforms, "telegram")->status, false);

    // An answer that doesn't tell the new state unlinks nothing.
    shop.service.next("PUT /api/v1/platforms/telegram",
        Fault::changed({ { "data", { { "status", nullptr } } } }));
    // The order succeeds, but its answer has null as the status. The row keeps the false from the
    // first switch, although true was asked for.
    QVERIFY(await(shop.messengers->update("telegram", true)).isSuccessful);
    QCOMPARE(shop.row("telegram").status, false);
}

void LinkedTest::unlinksAMessenger()
{
    Shop shop;
    await(shop.account->base());
    shop.open("splus");
    await(shop.messengers->loadSplus("group"));
    QVERIFY(!shop.state().splusChatsByType["group"].chats.isEmpty());
    shop.service.next("GET /api/v1/chats/splus", Fault::none().held());
    auto chats = shop.messengers->loadSplus("channel");
    // The groups loaded above were the first such request, so the second is the one for channels,
    // whose answer is being held.
    QVERIFY(shop.service.waitFor("GET /api/v1/chats/splus", 2));

    QVERIFY(await(shop.messengers->destroy("splus")).isSuccessful);
    // The messenger's page offers to connect it at once, while the service is still being asked.
    QVERIFY(!shop.detail().name.isEmpty() && !shop.detail().isLinked());
    // destroy has returned although the page is still loading: its outcome doesn't wait for the
    // reload. The chats must be gone by then, not only when the reload ends.
    QVERIFY(
        shop.messengers->loading(shop.opened).isRunning && shop.state().splusChatsByType.isEmpty());
    QVERIFY(!shop.row("splus").isLinked() && !shop.row("splus").connection);
    QVERIFY(!findRow(shop.account->state().platforms, "splus"));

    // The chats that were asked for before are dropped.
    shop.service.release();
    await(std::move(chats));
    QVERIFY(shop.state().splusChatsByType.isEmpty());
    // Nothing here awaits that reload, so the test waits for it to end. Its answer has to agree
    // with what the page showed in advance.
    QTRY_VERIFY(!shop.messengers->loading(shop.opened).isRunning);
    QVERIFY(!shop.detail().isLinked());
}

void LinkedTest::showsNoOldAnswerAfterUnlinking_data()
{
    using Question = std::function<QCoro::Task<Outcome>(PlatformController&)>;
    QTest::addColumn<QString>("request");
    QTest::addColumn<Question>("ask");
    // A row pairs a question with the request it sends, so that one test can hold back either of
    // them.
    const auto add = [](const char* title, const char* request, Question ask) {
        QTest::newRow(title) << QString(request) << ask;
    };
    add("its detail", "GET /api/v1/platforms/telegram",
        [](auto& m) { return m.refreshChats("telegram"); });
    add("the directory", "GET /api/v1/platforms", [](auto& m) { return m.index(); });
}

void LinkedTest::showsNoOldAnswerAfterUnlinking()
{
    QFETCH(QString, request);
    QFETCH(std::function<QCoro::Task<Outcome>(PlatformController&)>, ask);
    Shop shop;
    shop.open("telegram");
    // Opening the page may have sent this request already. Counting from here makes sure that the
    // wait below ends with the held request and not with an earlier one.
    const auto earlier = shop.service.requests(request).size();
    shop.service.next(request, Fault::none().held());
    auto asking = ask(*shop.messengers);
    QVERIFY(shop.service.waitFor(request, earlier + 1));

    await(shop.messengers->destroy("telegram"));
    // The reload after unlinking has to be over before the old answer is released. This way the
    // old answer comes last, when it could do the most harm.
    QTRY_VERIFY(!shop.messengers->loading(shop.opened).isRunning);
    shop.service.release();
    await(std::move(asking));

    QVERIFY(!shop.detail().isLinked() && !shop.row("telegram").isLinked());
    QVERIFY(!findRow(shop.account->state().platforms, "telegram"));
}

void LinkedTest::keepsWhatCouldNotBeUnlinked()
{
    Shop shop;
    shop.service.keepSignatures();
    await(shop.account->base());
    shop.open("bale");
    // A copy from before the first try. No try changes the page, so it serves for all three.
    const auto detail = shop.detail();
    // Three ways to fail: the service says no in its own words, it breaks down, or the connection
    // does. Each has to leave a message and the same page.
    for (const auto& fault :
        { Fault::declined("فعلاً نه."), Fault::refused(500), Fault::brokenOff() }) {
        shop.service.next("DELETE /api/v1/platforms/bale", fault);
        const auto outcome = await(shop.messengers->destroy("bale"));
        QVERIFY(!outcome.isSuccessful && !outcome.message.isEmpty());
        QCOMPARE(shop.detail(), detail);
        QVERIFY(findRow(shop.account->state().platforms, "bale"));
    }
}

void LinkedTest::looksWhatBecameOfALostAnswer_data()
{
    using Order = std::function<QCoro::Task<Outcome>(PlatformController&)>;
    QTest::addColumn<QString>("request");
    QTest::addColumn<Order>("order");
    // The request is also the pattern for the faults, so it has to match what the order really
    // sends. Otherwise the fault would never be met.
    const auto add = [](const char* title, const char* request, Order order) {
        QTest::newRow(title) << QString(request) << order;
    };
    add("a new token", "POST /api/v1/platforms",
        [](auto& m) { return m.store("telegram", "5820417396:QxTrmLbWcZnHkPsD"); });
    add("switching off", "PUT /api/v1/platforms/telegram",
        [](auto& m) { return m.update("telegram", false); });
    add("unlinking", "DELETE /api/v1/platforms/telegram",
        [](auto& m) { return m.destroy("telegram"); });
    // The first chat is looked up when the order runs, not when the row is made. The failed first
    // try removes nothing, so the second try means the same chat.
    add("removing a chat", "DELETE /api/v1/chats/*",
        [](auto& m) { return m.destroyChat("telegram", m.detail("telegram").chats->first().id); });
}

void LinkedTest::looksWhatBecameOfALostAnswer()
{
    QFETCH(QString, request);
    QFETCH(std::function<QCoro::Task<Outcome>(PlatformController&)>, order);
    Shop shop;
    shop.service.keepSignatures();
    shop.service.setCondition("telegram", "token_revoked");
    shop.open("telegram");
    // The times are cleared in a copy, so the controller's own detail stays as it is.
    const auto detail = [&] {
        auto detail = shop.detail();
        // These times are new in each answer.
        if (detail.connection)
            detail.connection->checkedAt.reset();
        if (detail.botConnection)
            detail.botConnection->checkedAt.reset();
        return detail;
    };
    const auto before = detail();
    // The request never reaches the service: nothing changes, and the user is told.
    shop.service.next(request, Fault::brokenOff());
    const auto refused = await(order(*shop.messengers));
    QVERIFY(!refused.isSuccessful && !refused.message.isEmpty());
    QCOMPARE(detail(), before);

    shop.service.next(request, Fault::answerLost());
    // The service has carried out the order but its answer is lost. The controller has to see that
    // for itself and report a success.
    QVERIFY(await(order(*shop.messengers)).isSuccessful);
    QVERIFY(detail() != before);
    // One request was broken off and one lost its answer. A third would mean that the controller
    // had sent an order again on its own.
    QCOMPARE(shop.service.requests(request).size(), 2);
}

void LinkedTest::tellsAllPagesWhenTheServiceIsBack()
{
    Shop shop;
    await(shop.account->base());
    shop.open("telegram");
    // A missing row and a row without a status both give nullopt, which is how the test recognises
    // an unlinked messenger.
    const auto status = [&](const QList<IndexPlatform>& rows) {
        const auto* row = findRow(rows, "telegram");
        return row ? row->status : std::nullopt;
    };
    const auto isShown = [&](std::optional<bool> wanted) {
        return shop.detail().status == wanted && status(shop.state().platforms) == wanted
            && status(shop.account->state().platforms) == wanted;
    };
    // Pausing comes first, because the second round unlinks the messenger and leaves nothing to
    // switch.
    for (const bool isUnlinked : { false, true }) {
        shop.service.next(isUnlinked ? "DELETE /api/v1/platforms/*" : "PUT *", Fault::answerLost());
        // The refused GETs keep the controller from looking up what became of the order, so all it
        // can report is a lost answer.
        shop.service.next("GET *", Fault::refused(503), 2);
        const auto outcome = await(isUnlinked ? shop.messengers->destroy("telegram")
                                              : shop.messengers->update("telegram", false));
        QCOMPARE(outcome.message, lostAnswer().message);
        Q_EMIT shop.container.read(outageProvider)->ended();
        // The signal only says that the service is back. The pages catch up afterwards, so all
        // three are checked until they agree.
        QTRY_VERIFY(isShown(isUnlinked ? std::nullopt : std::optional(false)));
    }
}

void LinkedTest::repairsABot()
{
    Shop shop;
    shop.open("bale");
    // The bot starts out disconnected, so the repair has something to change.
    QVERIFY(!shop.detail().botConnection->connected);
    shop.service.next("GET /api/v1/platforms/bale", Fault::none().held());
    auto loading = shop.messengers->show("bale");
    // Opening the page sent the first request. The second is the one that is held.
    QVERIFY(shop.service.waitFor("GET /api/v1/platforms/bale", 2));

    QVERIFY(await(shop.messengers->repairBot("bale")).isSuccessful);
    QVERIFY(shop.detail().botConnection->connected);
    // The answer that was held back describes the bot before its repair.
    shop.service.release();
    // Waiting for the old load makes sure that its answer has been dealt with before the last
    // check.
    await(std::move(loading));
    QVERIFY(shop.detail().botConnection->connected);
}

void LinkedTest::keepsTheEventsOfEachBot()
{
    Shop shop;
    shop.open("telegram");
    QVERIFY(shop.detail().botLogCount > 0);
    shop.service.next("GET /api/v1/platforms/bale/logs", Fault::none().held());
    auto bale = shop.messengers->loadBotLogs("bale");
    QVERIFY(shop.service.waitFor("GET /api/v1/platforms/bale/logs"));

    // Telegram's events are asked for later but arrive first. Each answer has to end up with its
    // own messenger, whatever the order.
    await(shop.messengers->loadBotLogs("telegram"));
    shop.service.release();
    await(std::move(bale));
    QVERIFY(shop.messengers->botLogsLoading("bale").isLoaded);
    QVERIFY(shop.state().botLogs["bale"] != shop.state().botLogs["telegram"]);
    QCOMPARE(shop.state().botLogs["telegram"].size(), 3);
    // Loading the events counts as having seen them, so the number on the opened Telegram page
    // falls to 0.
    QCOMPARE(shop.detail().botLogCount, 0);

    shop.service.next("GET /api/v1/platforms/telegram/logs", Fault::declined("فعلاً نه."));
    // A refused load tells its reason in the outcome and in the loading state, and the three
    // events from before stay.
    QCOMPARE(await(shop.messengers->loadBotLogs("telegram")).message, "فعلاً نه.");
    QCOMPARE(shop.messengers->botLogsLoading("telegram").error, "فعلاً نه.");
    QCOMPARE(shop.state().botLogs["telegram"].size(), 3);
}

void LinkedTest::countsTheErrorsThatWereSeen()
{
    using namespace std::chrono_literals;
    Shop shop;
    shop.open("telegram");
    // The number is taken beforehand, because the first call below sets it to 0.
    const auto count = shop.detail().botLogCount;

    QCOMPARE(await(shop.messengers->recentRegisterErrors("telegram", 500ms)).size(), count);
    QCOMPARE(shop.detail().botLogCount, 0);
    await(shop.messengers->recentRegisterErrors("telegram", 2h));
    shop.service.next("GET /api/v1/platforms/telegram/logs", Fault::refused(500));
    // When the request is refused the caller gets an empty list, and no error.
    QVERIFY(await(shop.messengers->recentRegisterErrors("telegram", 90900ms)).isEmpty());

    QStringList windows;
    for (const auto& request : shop.service.requests("GET /api/v1/platforms/telegram/logs"))
        windows.append(request.value("recent"));
    // The window is sent in whole seconds, from 1 to 3600. Half a second is raised to 1, two hours
    // (7200 seconds) are cut to 3600, and 90.9 seconds lose their fraction and become 90.
    QCOMPARE(windows, QStringList({ "1", "3600", "90" }));
}

PALINDORVEX_TEST(LinkedTest)
#include "linked_test.moc"
