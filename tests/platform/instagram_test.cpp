#include "core/text/text.h"
#include "features/platform/instagram_controller.h"
#include "features/platform_data/instagram_presentation.h"
#include "features/platform_data/platform_config.h"
#include "platform/shop.h"

using namespace palindorvex;
using namespace palindorvex::platform;

namespace {

/// The shop, with its Instagram page open.
struct InstagramPage : Shop {
    // The Shop base is built first and signs in, so the controller is read from a container that
    // already has a user.
    std::shared_ptr<InstagramController> instagram = container.read(instagramControllerProvider);

    // This is a reference to what the controller holds, not a snapshot. A test that compares
    // before and after has to copy it first.
    const Platform& page() const { return instagram->page(); }
    // The free await is named in full because Stage has a member of the same name, which would
    // hide it here.
    void load() { QVERIFY(palindorvex::await(instagram->load()).isSuccessful); }
};

WhatsappConnection connection(const QString& state, const QString& nextAction = {})
{
    return { .state = state, .nextAction = nextAction };
}

}

class InstagramTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void tellsTheOthersWhatItLearns();
    void pausesPublishing();
    void changesDestinations();
    void keepsAChangeWhoseReloadFails();
    void keepsThePageThatAnAnswerLeavesOut();
    void unlinksThePage();
    void opensOnlySignInPages_data();
    void opensOnlySignInPages();
    void namesItsFailures_data();
    void namesItsFailures();
    void tellsTheHealth_data();
    void tellsTheHealth();
    void namesDestinations();
    void offersEveryMessengerOnce();
};

void InstagramTest::tellsTheOthersWhatItLearns()
{
    InstagramPage shop;
    // Both lists have to be loaded before the removal. Otherwise there would be no Instagram row
    // in which the new count could show.
    await(shop.account->base());
    await(shop.messengers->index());
    shop.load();
    const auto count = shop.page().chats->size();
    await(shop.instagram->remove(shop.page().chats->first().id));
    // The test asks neither list to load again, so the removal itself has to bring the lower count
    // to the directory and to the account.
    QCOMPARE(shop.row("instagram").chatsCount, int(count) - 1);
    QCOMPARE(findRow(shop.account->state().platforms, "instagram")->chatsCount, int(count) - 1);
}

void InstagramTest::pausesPublishing()
{
    InstagramPage shop;
    shop.load();
    // The task starts at once and is awaited only later, so the load below is called while the
    // change is still running. That load has to give back a default Outcome, and must not disturb
    // the change.
    auto pausing = shop.instagram->toggle(false);
    QCOMPARE(await(shop.instagram->load()), Outcome());
    QVERIFY(await(std::move(pausing)).isSuccessful);
    QCOMPARE(shop.page().status, false);

    shop.service.next("PATCH /api/v1/platforms/instagram",
        Fault::answered({ { "status", false }, { "message", "نه" } }));
    // The answer says false and brings its own text, but the user gets the label for
    // request_failed. The page keeps its old state, and the controller is free for the next try.
    const Outcome refused { false, instagramErrorLabel("request_failed") };
    QCOMPARE(await(shop.instagram->toggle(true)), refused);
    QCOMPARE(shop.page().status, false);
    QVERIFY(!shop.instagram->isWorking());

    shop.service.next("PATCH /api/v1/platforms/instagram", Fault::answerLost());
    // The answer with the new state never arrives, so success and the status true have to come
    // from somewhere else than the reply to this request.
    QVERIFY(await(shop.instagram->toggle(true)).isSuccessful);
    QCOMPARE(shop.page().status, true);
}

void InstagramTest::changesDestinations()
{
    InstagramPage shop;
    shop.load();
    // This is a copy. Its id stays usable after the page has been replaced or the chat is gone.
    const auto chat = shop.page().chats->first();
    QVERIFY(await(shop.instagram->options(chat.id, Json { { "audience", 1 } })).isSuccessful);
    // Only the option that changes is sent, and not the chat's whole set of options.
    QCOMPARE(
        toBytes(shop.lastBody("PATCH /api/v1/chats/*/instagram-options")), R"({"audience":1})");
    QCOMPARE(*shop.page().chats->first().destinationOptions.value("audience"), Json(1));

    shop.service.next("DELETE /api/v1/chats/*", Fault::refused(404));
    const Outcome refused { false, instagramErrorLabel("unavailable") };
    QCOMPARE(await(shop.instagram->remove(chat.id)), refused);
    // The service doesn't know the chat any more, but it still has the page.
    QVERIFY(!shop.instagram->loading().isGone);
    // The 404 was used up by the first try. This second one reaches the service and removes the
    // chat.
    QVERIFY(await(shop.instagram->remove(chat.id)).isSuccessful);
    QVERIFY(shop.page().chats->first().id != chat.id);

    // The service has made the change, although its answer is lost: that is a success.
    const auto other = shop.page().chats->first().id;
    shop.service.next("PATCH /api/v1/chats/*/instagram-options", Fault::answerLost());
    QVERIFY(await(shop.instagram->options(other, Json { { "enabled", false } })).isSuccessful);
    shop.service.next("DELETE /api/v1/chats/*", Fault::answerLost());
    QVERIFY(await(shop.instagram->remove(other)).isSuccessful);
    QVERIFY(shop.page().chats->first().id != other);
}

void InstagramTest::keepsAChangeWhoseReloadFails()
{
    InstagramPage shop;
    shop.load();
    const auto chat = shop.page().chats->first();
    shop.service.next("GET /api/v1/platforms/instagram", Fault::refused(429), 2);

    const Json off { { "enabled", false } };
    // The change went through and only the reload was refused. So the outcome is a success, the
    // 429 shows up as the error of loading(), and the page has to take the new value without a
    // fresh answer.
    QVERIFY(await(shop.instagram->options(chat.id, off)).isSuccessful);
    QCOMPARE(shop.instagram->loading().error, instagramErrorLabel("rate_limited"));
    QCOMPARE(*shop.page().chats->first().destinationOptions.value("enabled"), Json(false));
    QVERIFY(await(shop.instagram->remove(chat.id)).isSuccessful);
    QVERIFY(shop.page().chats->first().id != chat.id && !shop.instagram->isWorking());
}

void InstagramTest::keepsThePageThatAnAnswerLeavesOut()
{
    InstagramPage shop;
    await(shop.account->base());
    shop.load();
    // A copy, because page() would show whatever the next load leaves there.
    const auto page = shop.page();
    shop.service.next("GET /api/v1/platforms/instagram", Fault::answered({ { "status", true } }));
    // The answer says status true but has no data. That counts as a failed load, and the page on
    // show must not be emptied by it.
    QVERIFY(!await(shop.instagram->load()).isSuccessful);
    QCOMPARE(shop.page(), page);
}

void InstagramTest::unlinksThePage()
{
    InstagramPage shop;
    await(shop.account->base());
    await(shop.messengers->index());
    shop.load();
    shop.service.next("DELETE /api/v1/platforms/instagram", Fault::refused(500));
    const Outcome refused { false, instagramErrorLabel("unlink_failed") };
    // A refused DELETE leaves the page linked, and the outcome carries the label for
    // unlink_failed.
    QCOMPARE(await(shop.instagram->unlink()), refused);
    QVERIFY(shop.page().isLinked());
    // When nobody can tell whether the page is unlinked, that isn't called a failure.
    shop.service.next("/api/v1/platforms/instagram", Fault::refused(502), 2);
    // The pattern above names no method, so its two refusals can meet the DELETE as well as a GET
    // that looks for the result. The outcome then carries the message of a lost answer instead of
    // unlink_failed.
    QCOMPARE(await(shop.instagram->unlink()).message, lostAnswer().message);

    // The official sign-in is offered unless the service says false.
    const Json unknown { { "connection",
        { { "metadata", { { "official_available", nullptr } } } } } };
    shop.service.next("GET /api/v1/platforms/instagram", Fault::changed({ { "data", unknown } }));
    await(shop.instagram->load());
    QVERIFY(shop.page().connection->instagramOfficialAvailable());
    shop.service.next("GET /api/v1/platforms/instagram", Fault::refused(503));
    // The DELETE succeeds but the GET is refused. The unlinked page therefore can't come from a
    // new answer, and it still has to offer the official sign-in.
    QVERIFY(await(shop.instagram->unlink()).isSuccessful);
    QVERIFY(!shop.page().isLinked());
    QVERIFY(shop.page().connection->instagramOfficialAvailable());
    // Shop::row gives an empty row when there is none, so this holds for an unlinked row and for a
    // missing one. The account's list must not have the row at all.
    QVERIFY(!shop.row("instagram").isLinked());
    QVERIFY(!findRow(shop.account->state().platforms, "instagram"));
}

void InstagramTest::opensOnlySignInPages_data()
{
    QTest::addColumn<QString>("address");
    QTest::addColumn<bool>("isOpened");
    // Host names don't depend on upper or lower case, and a query may follow the path.
    QTest::newRow("Instagram") << "https://WWW.Instagram.com/oauth?x=1" << true;
    QTest::newRow("in the clear") << "http://www.instagram.com/oauth" << false;
    // In a web address the part before the @ is a user name. The real host is what follows it.
    QTest::newRow("with a user") << "https://www.instagram.com@evil.example/" << false;
    // The familiar name is only the beginning of this host, so comparing just the start of the
    // host would let it through.
    QTest::newRow("a look-alike") << "https://www.instagram.com.evil.example/" << false;
    QTest::newRow("nothing") << "" << false;
}

void InstagramTest::opensOnlySignInPages()
{
    QFETCH(QString, address);
    InstagramPage shop;
    shop.load();
    shop.service.next("POST /api/v1/platforms/instagram/official/authorize",
        Fault::changed({ { "data", { { "authorize_url", toJsonString(address) } } } }));
    const auto opened = await(shop.instagram->officialAuthorize());
    QTEST(opened.isSuccessful, "isOpened");
    // Either there is an address to open or there is a message for the user, never both and never
    // neither.
    QCOMPARE(opened.value.has_value(), opened.message.isEmpty());
}

void InstagramTest::namesItsFailures_data()
{
    QTest::addColumn<int>("status");
    QTest::addColumn<QByteArray>("body");
    QTest::addColumn<QString>("code");
    QTest::addColumn<int>("retryAfter");
    // Each row is named after its status and body, which tells the rows apart in the test's
    // output. A retryAfter of 0 stands for no waiting time.
    const auto add = [](int status, const char* body, const char* code, int retryAfter = 0) {
        QTest::addRow("%d %s", status, body)
            << status << QByteArray(body) << QString(code) << retryAfter;
    };
    add(422, R"({"code": "two_factor_required", "retry_after": 120})", "two_factor_required", 120);
    // Waiting times are held between 0 and a day: 100000 seconds become 86400, and the -5 of the
    // next row becomes 0.
    add(422, R"({"code": "login_cooldown", "retry_after": 100000})", "login_cooldown", 86400);
    add(422, R"({"code": "login_cooldown", "retry_after": -5})", "login_cooldown");
    // A code that isn't known in this spelling is replaced by the general one for a 422.
    add(422, R"({"code": "TwoFactor"})", "invalid_input");
    // The same code that counts with a 422 is ignored with a 400.
    add(400, R"({"code": "two_factor_required"})", "request_failed");
    // With a 429 the service's own code is kept, but its 9 seconds are not: the expected wait is
    // 0.
    add(429, R"({"code": "instagram_rate_limited", "retry_after": 9})", "instagram_rate_limited");
    add(429, "{}", "rate_limited");
    add(404, "{}", "unavailable");
    add(503, "{}", "request_failed");
}

void InstagramTest::namesItsFailures()
{
    QFETCH(int, status);
    QFETCH(QByteArray, body);
    // A plain Stage is enough, because the service is asked directly and no controller turns its
    // error into a label.
    Stage stage;
    stage.signIn();
    stage.service.next("GET /api/v1/platforms/instagram", Fault::answered(parseJson(body), status));
    const auto failed = await(stage.container.read(instagramServiceProvider)->show());
    QVERIFY(!failed);
    QTEST(failed.error().code, "code");
    QTEST(failed.error().retryAfter, "retryAfter");
}

void InstagramTest::tellsTheHealth_data()
{
    const auto now = QDateTime::currentSecsSinceEpoch();
    QTest::addColumn<Health>("health");
    QTest::addColumn<QString>("english");
    QTest::newRow("none") << Health() << "Not connected";
    auto linked = connection("connected");
    linked.connected = true;
    // The time to finish signing in ran out 9 seconds ago, but that no longer matters once the
    // account is connected.
    linked.pendingExpiresAt = now - 9;
    QTest::newRow("linked") << Health(linked) << "Connected, sending paused";
    auto pending = connection("official_pending");
    // The minute to spare keeps this row pending until the test gets to it, since the rows are
    // made before they are run.
    pending.pendingExpiresAt = now + 60;
    QTest::newRow("pending") << Health(pending) << "Awaiting pairing confirmation";
    // The last second already counts as over, so this row holds even when the test runs within the
    // same second.
    pending.pendingExpiresAt = now;
    QTest::newRow("expired") << Health(pending)
                             << "The time to finish signing in ran out. Sign in again.";
    // This row and the next have the same next action. The state alone decides which label is
    // shown.
    QTest::newRow("limited") << Health(connection("instagram_rate_limited", "retry"))
                             << "Temporarily limited";
    QTest::newRow("down") << Health(connection("login_failed", "retry")) << "Service unavailable";
    auto signedOut = connection("something_new");
    QTest::newRow("not completed")
        << Health(signedOut)
        << "The last sign-in didn't complete. Check the username and password, "
           "then try again in a few minutes.";
    // The state stays the same. Having an account is what turns a sign-in that didn't complete
    // into one that has ended.
    signedOut.account = WhatsappAccount { .id = "8214" };
    QTest::newRow("signed out") << Health(signedOut) << instagramErrorLabel("disconnected");
}

void InstagramTest::tellsTheHealth()
{
    QFETCH(Health, health);
    setLanguage(Language::English);
    // Both labels are made while English is set, and Persian is set again before anything is
    // compared. A failing comparison leaves the function, and would otherwise leave English to the
    // tests that follow.
    const auto label = instagramHealthLabel(health, false);
    const bool isSignedOut = QByteArray(QTest::currentDataTag()) == "signed out";
    const auto signedOut = instagramErrorLabel("disconnected");
    setLanguage(Language::Persian);
    // The expected text of this row was made before the switch to English, so it is compared with
    // the label made above instead.
    if (isSignedOut)
        QCOMPARE(label, signedOut);
    else
        QTEST(label, "english");
}

void InstagramTest::namesDestinations()
{
    // A publication is titled by its kind, while a group of the same kind keeps its own name.
    QCOMPARE(instagramChatTitle("نارون", "story", "publication"), "استوری");
    QCOMPARE(instagramChatTitle("نارون", "story", "group"), "نارون");
    QCOMPARE(instagramChatSubtitle("", "publication"), "");
    QCOMPARE(instagramChatSubtitle("direct", "group"), "گروه دایرکت");
    QCOMPARE(instagramHandle("@naarvan"), instagramHandle("naarvan"));
    // The two characters are the Unicode marks that isolate a left-to-right run, so the @ stays in
    // front of the name within Persian text. The line before shows that an @ which is already
    // there isn't doubled.
    QCOMPARE(instagramHandle("naarvan"), QString(QChar(0x2066)) + "@naarvan" + QChar(0x2069));
    QCOMPARE(instagramErrorLabel("no_such_code"), instagramErrorLabel(""));
}

void InstagramTest::offersEveryMessengerOnce()
{
    const auto names = connectablePlatforms();
    // The number has to be changed together with the list when a messenger is added or taken away.
    QCOMPARE(names.size(), 9);
    for (const auto& name : names)
        QVERIFY(hasPage(name));
    QVERIFY(!hasPage("igap"));
    QCOMPARE(platformConfig("eitaa").chatTypes, QStringList { "channel" });
}

PALINDORVEX_TEST(InstagramTest)
#include "instagram_test.moc"
