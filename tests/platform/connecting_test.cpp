#include "platform/shop.h"

using namespace palindorvex;
using namespace palindorvex::platform;

/// Connecting bots, and signing accounts in step by step.
class ConnectingTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void connectsABot();
    void signsInWithACode_data();
    void signsInWithACode();
    void signsInToRubikaWithAPassKey_data();
    void signsInToRubikaWithAPassKey();
    void signsInToEitaaWithAPassword();
    void goesOnWhenAnswersAreLost();
    void staysAtItsStepWhenRefused_data();
    void staysAtItsStepWhenRefused();
    void keepsASignInThatWasLeft();
    void signsInBesideAnotherMessenger();
    void leavesASignInWithoutATrace_data();
    void leavesASignInWithoutATrace();
    void goesOnWithAnEitaaSignIn();
    void runsOneSignInStepAtATime();
};

void ConnectingTest::connectsABot()
{
    Shop shop(Shop::newcomer);
    await(shop.account->base());
    shop.open("rubika");
    QVERIFY(!shop.account->state().platformConnected);

    const auto refused = await(shop.messengers->store("rubika", "کوتاه"));
    QVERIFY(!refused.isSuccessful && !refused.message.isEmpty());
    QVERIFY(!shop.detail().name.isEmpty() && !shop.detail().isLinked());

    const auto outcome = await(shop.messengers->store("rubika", "BHDFC0KTMVLEWNQJXSYO"));
    QVERIFY(outcome.isSuccessful && shop.messengers->busy().isEmpty());
    QCOMPARE(toBytes(shop.lastBody("POST /api/v1/platforms")),
        R"({"name":"rubika","value":"BHDFC0KTMVLEWNQJXSYO"})");
    QVERIFY(shop.detail().isSending() && shop.row("rubika").isSending());
    QVERIFY(shop.row("rubika").connection->connected);
    QVERIFY(shop.account->state().platformConnected);
    const auto* row = findRow(shop.account->state().platforms, "rubika");
    QCOMPARE(row->fullname, shop.detail().fullname);
}

void ConnectingTest::signsInWithACode_data()
{
    QTest::addColumn<QString>("name");
    QTest::newRow("Soroush Plus") << "splus";
    QTest::newRow("Rubika") << "rubika_plus";
}

void ConnectingTest::signsInWithACode()
{
    QFETCH(QString, name);
    const bool isSplus = name == "splus";
    Shop shop(Shop::newcomer);
    shop.open(name);
    const auto phone
        = [&] { return isSplus ? shop.state().splusPhone : shop.state().rubikaPlusPhone; };
    const auto verify = [&](const QString& code) {
        return await(
            isSplus ? shop.messengers->splusVerify(code) : shop.messengers->rubikaPlusVerify(code));
    };

    QVERIFY(await(shop.messengers->store(name, "09121234560")).isSuccessful);
    QCOMPARE(phone(), "989121234560");
    QVERIFY(!shop.detail().isLinked());

    const auto wrong = verify("00000");
    QVERIFY(!wrong.isSuccessful && !wrong.message.isEmpty());
    QCOMPARE(phone(), "989121234560");

    shop.service.next("GET /api/v1/platforms/" + name, Fault::none().held());
    QVERIFY(verify("12345").isSuccessful);
    QVERIFY(phone().isEmpty() && shop.detail().isSending() && shop.row(name).isSending());
    QVERIFY(shop.detail().health().connected);
    QVERIFY(shop.service.waitFor("GET /api/v1/platforms/" + name, 2));
    shop.service.release();
    QTRY_VERIFY(!shop.messengers->loading(name).isRunning);
    QVERIFY(shop.detail().isSending());
}

void ConnectingTest::signsInToRubikaWithAPassKey_data()
{
    QTest::addColumn<bool>("status");
    QTest::newRow("asked for as a success") << true;
    QTest::newRow("asked for as a refusal") << false;
}

void ConnectingTest::signsInToRubikaWithAPassKey()
{
    QFETCH(bool, status);
    Shop shop(Shop::newcomer);
    shop.open("rubika_plus");
    shop.service.next("POST /api/v1/platforms", Fault::changed({ { "status", status } }), 2);

    QVERIFY(await(shop.messengers->store("rubika_plus", "09121234567")).isSuccessful);
    QVERIFY(shop.detail().passKeyRequired && shop.state().rubikaPlusPhone.isEmpty());

    const auto wrong = await(shop.messengers->submitRubikaPlusPasskey(shop.detail().phone, "0000"));
    QVERIFY(!wrong.isSuccessful);
    QCOMPARE(wrong.message,
        "رمز تأیید دو مرحله‌ای درست نیست. دوباره وارد کنید.");
    QVERIFY(shop.detail().passKeyRequired);

    QVERIFY(
        await(shop.messengers->submitRubikaPlusPasskey(shop.detail().phone, "1234")).isSuccessful);
    QCOMPARE(toBytes(shop.lastBody("POST /api/v1/platforms")),
        R"({"name":"rubika_plus","value":"09121234567","pass_key":"1234"})");
    QCOMPARE(shop.state().rubikaPlusPhone, "989121234567");
}

void ConnectingTest::signsInToEitaaWithAPassword()
{
    Shop shop(Shop::newcomer);
    await(shop.account->base());
    shop.open("eitaa_account");

    QVERIFY(await(shop.messengers->store("eitaa_account", "09121234567")).isSuccessful);
    QCOMPARE(shop.detail().login->state, "awaiting_code");
    QVERIFY(!await(shop.messengers->eitaaAccountVerify("00000", false)).isSuccessful);
    QCOMPARE(shop.detail().login->state, "awaiting_code");

    QVERIFY(await(shop.messengers->eitaaAccountVerify("12345", false)).isSuccessful);
    QCOMPARE(shop.detail().login->state, "awaiting_password");
    QVERIFY(!shop.account->state().platformConnected);

    QVERIFY(await(shop.messengers->eitaaAccountVerify("1234", true)).isSuccessful);
    QCOMPARE(toBytes(shop.lastBody("POST /api/v1/platforms/eitaa_account/verify")),
        R"({"password":"1234"})");
    QVERIFY(
        shop.detail().isSending() && !shop.detail().login && shop.row("eitaa_account").isSending());
    QVERIFY(findRow(shop.account->state().platforms, "eitaa_account")->isSending());
    QVERIFY(shop.account->state().platformConnected);
}

void ConnectingTest::goesOnWhenAnswersAreLost()
{
    Shop shop(Shop::newcomer);
    auto& messengers = *shop.messengers;
    for (const auto* name : { "splus", "rubika_plus", "eitaa_account" })
        shop.open(name);
    shop.service.next("POST *", Fault::answerLost(), StandIn::always);

    QVERIFY(await(messengers.store("splus", "09121234560")).isSuccessful);
    QCOMPARE(shop.state().splusPhone, "989121234560");
    QVERIFY(await(messengers.splusVerify("12345")).isSuccessful);

    QVERIFY(await(messengers.store("rubika_plus", "09121234567")).isSuccessful);
    QVERIFY(shop.detail("rubika_plus").passKeyRequired);
    QVERIFY(!await(messengers.submitRubikaPlusPasskey("989121234567", "0000")).isSuccessful);
    QVERIFY(await(messengers.submitRubikaPlusPasskey("989121234567", "1234")).isSuccessful);
    QCOMPARE(shop.state().rubikaPlusPhone, "989121234567");
    QVERIFY(await(messengers.rubikaPlusVerify("12345")).isSuccessful);

    QVERIFY(await(messengers.store("eitaa_account", "09121234567")).isSuccessful);
    QVERIFY(!await(messengers.eitaaAccountVerify("00000", false)).isSuccessful);
    QVERIFY(await(messengers.eitaaAccountVerify("12345", false)).isSuccessful);
    QVERIFY(!await(messengers.eitaaAccountVerify("0000", true)).isSuccessful);
    QVERIFY(await(messengers.eitaaAccountVerify("1234", true)).isSuccessful);
}

void ConnectingTest::staysAtItsStepWhenRefused_data()
{
    using Step = std::function<QCoro::Task<Outcome>(PlatformController&)>;
    QTest::addColumn<QString>("name");
    QTest::addColumn<Step>("step");
    const auto add = [](const char* title, const char* name, Step step) {
        QTest::newRow(title) << QString(name) << step;
    };
    add("Rubika's phone", "rubika_plus",
        [](auto& m) { return m.store("rubika_plus", "09121234560"); });
    add("Rubika's pass key", "rubika_plus",
        [](auto& m) { return m.submitRubikaPlusPasskey("989121234567", "1234"); });
    add("Rubika's code", "rubika_plus", [](auto& m) { return m.rubikaPlusVerify("12345"); });
    add("Soroush Plus's phone", "splus", [](auto& m) { return m.store("splus", "09121234560"); });
    add("Soroush Plus's code", "splus", [](auto& m) { return m.splusVerify("12345"); });
    add("Eitaa's phone", "eitaa_account",
        [](auto& m) { return m.store("eitaa_account", "09121234567"); });
    add("Eitaa's code", "eitaa_account",
        [](auto& m) { return m.eitaaAccountVerify("12345", false); });
    add("a bot's token", "telegram",
        [](auto& m) { return m.store("telegram", "1234567890abcdef"); });
    add("a repair", "bale", [](auto& m) { return m.repairBot("bale"); });
    add("a WhatsApp check", "whatsapp", [](auto& m) { return m.checkWhatsappConnection(); });
    add("a WhatsApp pairing", "whatsapp", [](auto& m) { return m.connectWhatsapp("qr"); });
}

void ConnectingTest::staysAtItsStepWhenRefused()
{
    QFETCH(QString, name);
    QFETCH(std::function<QCoro::Task<Outcome>(PlatformController&)>, step);
    Shop shop(Shop::newcomer);
    shop.open(name);
    const Json detail { { "name", name.toStdString() }, { "phone", "989121234560" },
        { "status", true } };
    const QString reason = "این کار الان شدنی نیست.";

    for (const auto& fault : { Fault::declined(reason), Fault::declined(reason, detail),
             Fault::refused(422, reason), Fault::notJson(), Fault::answerLost() }) {
        const auto before = shop.state();
        shop.service.next("*", fault, StandIn::always);
        const auto outcome = await(step(*shop.messengers));
        shop.service.clearFaults();
        QVERIFY(!outcome.isSuccessful && !outcome.message.isEmpty());

        QCOMPARE(shop.state(), before);
        QVERIFY(shop.messengers->busy().isEmpty());
    }
}

void ConnectingTest::keepsASignInThatWasLeft()
{
    Shop shop(Shop::newcomer);
    shop.open("eitaa_account");
    shop.service.next("POST /api/v1/platforms", Fault::none().held());
    auto signIn = shop.messengers->store("eitaa_account", "09121234567");
    QVERIFY(shop.service.waitFor("POST /api/v1/platforms"));

    await(shop.messengers->show("bale"));
    const auto bale = shop.detail("bale");
    shop.service.release();
    await(std::move(signIn));
    QCOMPARE(shop.detail("bale"), bale);
    QCOMPARE(shop.detail().login->state, "awaiting_code");
}

void ConnectingTest::signsInBesideAnotherMessenger()
{
    Shop shop(Shop::newcomer);
    shop.open("splus");
    await(shop.messengers->store("splus", "09121234560"));
    shop.service.next("POST /api/v1/platforms/splus/verify", Fault::none().held());
    auto verifying = shop.messengers->splusVerify("12345");
    QVERIFY(shop.service.waitFor("POST /api/v1/platforms/splus/verify"));

    await(shop.messengers->show("bale"));
    shop.service.next("POST /api/v1/platforms", Fault::none().held());
    auto connecting = shop.messengers->store("bale", "1482205591:Zk4mWc8TqR7");
    QVERIFY(shop.service.waitFor("POST /api/v1/platforms", 2));
    shop.service.release();
    QVERIFY(await(std::move(verifying)).isSuccessful);

    QCOMPARE(shop.messengers->busy(), QStringList("connect:bale"));
    QVERIFY(!shop.detail("bale").isLinked() && shop.detail("splus").isSending());
    QVERIFY(shop.row("splus").isSending());
    shop.service.release();
    QVERIFY(await(std::move(connecting)).isSuccessful);
    QVERIFY(shop.detail("bale").isSending());
}

void ConnectingTest::leavesASignInWithoutATrace_data()
{
    QTest::addColumn<QString>("name");
    QTest::addColumn<QString>("phone");
    QTest::addColumn<QString>("condition");
    QTest::newRow("Rubika, with a pass key") << "rubika_plus"
                                             << "09121234567"
                                             << "";
    QTest::newRow("Rubika, signed out") << "rubika_plus"
                                        << "09121234560"
                                        << "auth_required";
    QTest::newRow("Soroush Plus, signed out") << "splus"
                                              << "09121234560"
                                              << "auth_required";
    QTest::newRow("Eitaa") << "eitaa_account"
                           << "09121234567"
                           << "";
    QTest::newRow("Eitaa, signed out") << "eitaa_account"
                                       << "09121234567"
                                       << "auth_required";
}

void ConnectingTest::leavesASignInWithoutATrace()
{
    QFETCH(QString, name);
    QFETCH(QString, phone);
    QFETCH(QString, condition);
    Shop shop(condition.isEmpty() ? Shop::newcomer : StandIn::phone);
    shop.open(name);
    if (!condition.isEmpty()) {
        if (name == "eitaa_account") {
            await(shop.messengers->store(name, "09121234560"));
            await(shop.messengers->eitaaAccountVerify("12345", false));
        }
        shop.service.setCondition(name, condition);
        await(shop.messengers->index());
        await(shop.messengers->show(name));
        QVERIFY(shop.detail().isLinked() && shop.detail().health().needsReconnect());
    }
    const auto before = shop.state();

    QVERIFY(await(shop.messengers->store(name, phone)).isSuccessful);
    QVERIFY(shop.state() != before);
    QCOMPARE(shop.detail().status, before.details[name].status);
    QCOMPARE(shop.detail().chats, before.details[name].chats);
    shop.messengers->clearRubikaPlusPhone();
    shop.messengers->clearSplusPhone();
    shop.messengers->resetEitaaAccountLogin();
    QCOMPARE(shop.state(), before);
}

void ConnectingTest::goesOnWithAnEitaaSignIn()
{
    Shop shop(Shop::newcomer);
    shop.open("eitaa_account");
    await(shop.messengers->store("eitaa_account", "09121234567"));
    // When the page is opened again later, the service still waits for the code.
    await(shop.messengers->show("bale"));
    await(shop.messengers->show("eitaa_account"));
    QCOMPARE(shop.detail().login->state, "awaiting_code");
    shop.messengers->resetEitaaAccountLogin();
    QVERIFY(!shop.detail().login && shop.detail().phone.isEmpty());
    QVERIFY(!shop.detail().eitaaNeedsReconnect());
}

void ConnectingTest::runsOneSignInStepAtATime()
{
    Shop shop(Shop::newcomer);
    shop.open("splus");
    await(shop.messengers->store("splus", "09121234560"));
    auto first = shop.messengers->splusVerify("12345");
    auto second = shop.messengers->splusVerify("12345");
    await(std::move(second));
    QVERIFY(await(std::move(first)).isSuccessful);
    QCOMPARE(shop.service.requests("POST /api/v1/platforms/splus/verify").size(), 1);
}

PALINDORVEX_TEST(ConnectingTest)
#include "connecting_test.moc"
