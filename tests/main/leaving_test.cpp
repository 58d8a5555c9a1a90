#include "config/store_config.h"
#include "core/updates/processes.h"
#include "features/account/updates/app_update.h"
#include "features/autosend/autosend_controller.h"
#include "features/shell/frame_controller.h"
#include "harness/shifted_clock.h"
#include "harness/short_pauses.h"
#include "harness/test.h"
#include "rooms/room.h"
#include "shell/frame.h"

using namespace palindorvex;

namespace {

constexpr auto post = "POST /api/v1/messages";

class RecordingProcesses : public Processes {
public:
    bool hasEnded = false;
    QCoro::Task<int> run(Command) override { co_return 0; }
    void exit() override { hasEnded = true; }
};

}

/// Tests all ways out of the program and of the session while something is being saved or sent.
class LeavingTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void init()
    {
        m_stage = std::make_unique<Stage>();
        m_stage->signIn();
        m_processes = std::make_shared<RecordingProcesses>();
        m_stage->container.replace<Processes>(processesProvider, m_processes);
        m_leaving = m_stage->container.read(leavingProvider);
        m_hasClosed = false;
    }
    void cleanup()
    {
        m_leaving.reset();
        m_stage.reset();
    }

    void savesWhatWasJustWritten_data();
    void savesWhatWasJustWritten();
    void waitsFiveSecondsAtMostForASaving();
    void asksForWhatIsHalfWritten_data();
    void asksForWhatIsHalfWritten();
    void asksNothingOnceAFormIsSaved();
    void waitsUntilTheServiceHasAll_data();
    void waitsUntilTheServiceHasAll();
    void asksWhenOneFails();
    void waitsForWhatIsLookedFor_data();
    void waitsForWhatIsLookedFor();
    void bringsBackWhatTheEndOfASessionCutsOff();
    void bringsNothingBackToAnotherUser_data();
    void bringsNothingBackToAnotherUser();
    void letsTheUserDecide();
    void saysWhatASignOutDeletes();
    void updatesOnceTheServiceHasAll();

private:
    void leave(const QString& way)
    {
        if (way == "signing out")
            m_stage->container.read(auth::authControllerProvider)->logout();
        else if (way == "closing the window")
            m_hasClosed = !m_leaving->holdsUp(Leaving::Close, [this] { m_hasClosed = true; });
        else
            for (int press = 0; press < 2; ++press)
                m_stage->container.read(shell::frameControllerProvider)->pressBack();
    }
    void signIn(const QString& user)
    {
        m_stage->signIn();
        m_stage->container.read(authStateProvider)->setSignedIn(user);
    }
    /// The service refuses to renew the session.
    void endSession()
    {
        m_stage->service.expireAccessTokens();
        m_stage->service.next(
            "POST /api/v1/auth/refresh", Fault::refused(498, "دوباره وارد شوید."));
        const auto network = m_stage->container.read(networkServiceProvider);
        std::ignore = await(network->send({ .path = "/api/v1/me" }));
    }
    bool hasLeft() const
    {
        return m_hasClosed || m_processes->hasEnded
            || !m_stage->container.read(authStateProvider)->isSignedIn();
    }

    std::unique_ptr<Stage> m_stage;
    std::shared_ptr<RecordingProcesses> m_processes;
    std::shared_ptr<Leaving> m_leaving;
    bool m_hasClosed = false;
};

void LeavingTest::savesWhatWasJustWritten_data()
{
    QTest::addColumn<QString>("way");
    for (const auto* way : { "signing out", "closing the window" })
        QTest::newRow(way) << way;
}

void LeavingTest::savesWhatWasJustWritten()
{
    QFETCH(QString, way);
    constexpr auto save = "PATCH /api/v1/auto-sends/21/filters";
    auto& service = m_stage->service;
    const auto autosend = m_stage->container.read(autosend::autosendControllerProvider);
    await(autosend->load());
    QTRY_COMPARE(autosend->options()->rule(), 21);
    auto& words = *autosend->options()->skipKeywords();
    service.expireAccessTokens();
    words.add("قرعه‌کشی");
    // This word is added while the first one is being saved.
    words.add("تخفیف");
    // Nobody has pressed Enter after this word.
    words.setDraft("جایزه");
    leave(way);
    QVERIFY(!hasLeft() && !m_leaving->isHeldUp());
    QTRY_VERIFY(hasLeft());
    const auto sent = toBytes(service.requests(save).last().json());
    QVERIFY2(sent.contains("قرعه‌کشی") && sent.contains("تخفیف") && sent.contains("جایزه"),
        sent);
}

void LeavingTest::waitsFiveSecondsAtMostForASaving()
{
    const ShortPauses shortPauses;
    auto& service = m_stage->service;
    const auto autosend = m_stage->container.read(autosend::autosendControllerProvider);
    await(autosend->load());
    QTRY_COMPARE(autosend->options()->rule(), 21);
    service.next("PATCH *", Fault::none().held());
    autosend->options()->setTextOnly(true);
    leave("closing the window");
    QTest::qWait(4000);
    QVERIFY(!m_hasClosed);
    // To close the window a second time doesn't start the five seconds anew.
    leave("closing the window");
    QTest::qWait(1500);
    QVERIFY(m_hasClosed);
    service.release();
}

void LeavingTest::asksForWhatIsHalfWritten_data()
{
    QTest::addColumn<QString>("page");
    QTest::addColumn<QStringList>("presses");
    QTest::newRow("a ticket") << "/tickets" << QStringList { "newTicket", "subject" };
    QTest::newRow("an answer") << "/tickets/21" << QStringList { "reply" };
    QTest::newRow("the text of a message") << "/messages/51201" << QStringList { "editMessage" };
    QTest::newRow("a form over the page")
        << "/chat-rooms" << QStringList { "room-new", "room-title" };
}

void LeavingTest::asksForWhatIsHalfWritten()
{
    QFETCH(QString, page);
    QFETCH(QStringList, presses);
    openSignedIn(*m_stage, page);
    const auto router = m_stage->container.read(goRouterProvider);
    const auto close = [this] { m_hasClosed = true; };
    QVERIFY(!router->isHeld(close));
    for (const auto& press : presses)
        m_stage->click(press);
    m_stage->type("نیمه‌کاره");
    QTRY_VERIFY(router->isHeld(close));
    m_stage->click("platform-unlink-cancel");
    QVERIFY(!m_hasClosed && router->isHeld(close));
    m_stage->click("platform-unlink-confirm");
    QVERIFY(m_hasClosed);
}

/// A new room opens while the form in which it was made still closes.
void LeavingTest::asksNothingOnceAFormIsSaved()
{
    openSignedIn(*m_stage, "/chat-rooms", { 1280, 1400 });
    m_stage->click("room-new");
    m_stage->click("room-title");
    m_stage->type("شعبه‌ها");
    m_stage->click("card-telegram");
    m_stage->click("all-telegram-channel");
    m_stage->click("submit");
    QVERIFY(m_stage->await("room-text"));
}

void LeavingTest::waitsUntilTheServiceHasAll_data()
{
    QTest::addColumn<QString>("way");
    for (const auto* way : { "signing out", "closing the window", "back twice" })
        QTest::newRow(way) << way;
}

void LeavingTest::waitsUntilTheServiceHasAll()
{
    QFETCH(QString, way);
    const auto frame = m_stage->container.read(shell::frameControllerProvider);
    auto& service = m_stage->service;
    Room room(*m_stage);
    service.next(post, Fault::none().held(), 3);
    const QStringList texts { "نان تازه رسید", "تا ظهر داریم", "فردا تعطیلیم" };
    for (const auto& text : texts)
        room.send(text);
    leave(way);
    // Somebody in a hurry closes the window twice.
    leave(way);
    for (int sent = 1; sent <= texts.size(); ++sent) {
        QVERIFY(service.waitFor(post, sent));
        QVERIFY(m_leaving->isHeldUp() && !m_leaving->hasFailed());
        QVERIFY(!hasLeft());
        service.release();
    }
    QTRY_VERIFY(hasLeft());
    QVERIFY(!m_leaving->isHeldUp());
    QCOMPARE(service.requests(post).size(), texts.size());
    service.signIn();
    for (const auto& text : texts)
        QCOMPARE(room.destinations(text).size(), 1);
}

void LeavingTest::asksWhenOneFails()
{
    auto& service = m_stage->service;
    Room room(*m_stage);
    service.next(post, Fault::refused(422, "این چت بسته است.").held());
    room.send("اولی");
    room.send("دومی");
    leave("signing out");
    QVERIFY(service.waitFor(post));
    service.release();
    QTRY_VERIFY(m_leaving->hasFailed());
    QTRY_COMPARE(room.destinations("دومی").size(), 1);
    QTest::qWait(100);
    QVERIFY(m_leaving->isHeldUp() && !hasLeft());

    // A message that has failed before holds nobody up.
    leave("closing the window");
    QVERIFY(!m_leaving->isHeldUp() && m_hasClosed);
    QVERIFY(m_stage->container.read(authStateProvider)->isSignedIn());
}

void LeavingTest::waitsForWhatIsLookedFor_data()
{
    QTest::addColumn<bool>("isThere");
    QTest::newRow("the service has it") << true;
    QTest::newRow("it never got there") << false;
}

void LeavingTest::waitsForWhatIsLookedFor()
{
    QFETCH(bool, isThere);
    auto& service = m_stage->service;
    Room room(*m_stage);
    const auto looks = service.requests("GET /api/v1/messages").size();
    service.next(post, isThere ? Fault::answerLost() : Fault::brokenOff());
    service.next("GET /api/v1/messages", Fault::refused(500), 2);
    room.send("بی‌پاسخ");
    QVERIFY(service.waitFor("GET /api/v1/messages", int(looks) + 2));
    leave("closing the window");
    QVERIFY(m_leaving->isHeldUp() && !m_leaving->hasFailed() && !m_hasClosed);
    const ShiftedClock later(std::chrono::minutes(2));
    QTRY_VERIFY(m_hasClosed || m_leaving->hasFailed());
    QCOMPARE(m_hasClosed, isThere);
    QCOMPARE(room.destinations("بی‌پاسخ").size(), isThere ? 1 : 0);
}

void LeavingTest::bringsBackWhatTheEndOfASessionCutsOff()
{
    auto& service = m_stage->service;
    signIn("7");
    Room room(*m_stage);
    service.next(post, Fault::none().held(), 2);
    room.send("اولی");
    room.send("دومی");
    QVERIFY(service.waitFor(post));
    leave("closing the window");
    // These words were typed a moment ago, and are not stored yet.
    room.write("نیمه‌کاره");
    endSession();

    QVERIFY(!m_leaving->losses().isEmpty());
    // The window stays open, so that the user can read that.
    QTest::qWait(100);
    QVERIFY(!m_leaving->isHeldUp() && !m_hasClosed);
    // The service refuses the first attempt to sign in, too.
    service.next("POST /api/v1/auth/send", Fault::refused(498));
    await(m_stage->container.read(auth::authControllerProvider)->sendCode());
    QVERIFY(!m_leaving->losses().isEmpty());

    // The same user has everything back. The service may have got the first message.
    signIn("7");
    const auto outbox = m_stage->container.read(message::outboxProvider);
    QTRY_COMPARE(outbox->watch()().onTheirWay, 1);
    QCOMPARE(outbox->watch()().refused, 1);
    QVERIFY(outbox->watch()().hasDrafts);

    // Their own sign-out deletes it.
    leave("signing out");
    m_leaving->leaveAnyway();
    QTRY_VERIFY(hasLeft());
    QCOMPARE(m_leaving->losses(), QString());
    signIn("7");
    QTest::qWait(100);
    QVERIFY(!outbox->watch()().refused && !outbox->watch()().hasDrafts);
    QCOMPARE(service.requests(post).size(), 1);
}

void LeavingTest::bringsNothingBackToAnotherUser_data()
{
    QTest::addColumn<QString>("first");
    QTest::addColumn<QString>("second");
    QTest::newRow("another user") << "7" << "8";
    QTest::newRow("a user whose id isn't known") << "7" << "";
    QTest::newRow("after a user whose id isn't known") << "" << "7";
    QTest::newRow("two users whose ids aren't known") << "" << "";
}

void LeavingTest::bringsNothingBackToAnotherUser()
{
    QFETCH(QString, first);
    QFETCH(QString, second);
    signIn(first);
    const auto outbox = m_stage->container.read(message::outboxProvider);
    {
        Room room(*m_stage);
        m_stage->service.next(post, Fault::none().held());
        room.send("راز");
        room.write("نیمه‌کاره");
        endSession();
    }
    // The first user comes back after the second one.
    for (const auto& user : { second, first }) {
        signIn(user);
        QTest::qWait(100);
        const auto left = outbox->watch()();
        QVERIFY(!left.onTheirWay && !left.refused && !left.hasDrafts);
        endSession();
    }
}

void LeavingTest::letsTheUserDecide()
{
    auto& service = m_stage->service;
    openSignedIn(*m_stage, "/chat-rooms/2");
    service.next(post, Fault::none().held());
    m_stage->click("room-text");
    m_stage->type("هنوز در راه");
    m_stage->press(Qt::Key_Return, Qt::ControlModifier);
    QVERIFY(service.waitFor(post));
    const auto signOut = [this] {
        m_stage->click("accountMenu");
        m_stage->click("signOut");
        m_stage->click("platform-unlink-confirm");
        m_stage->await("به هر حال خارج شو");
    };
    signOut();
    m_stage->press(Qt::Key_Escape);
    QTRY_VERIFY(!m_stage->find("به هر حال خارج شو"));
    QVERIFY(!m_leaving->isHeldUp() && !hasLeft());

    // A user who wanted to sign out because the account didn't load gets the account when they
    // stay.
    service.next("GET /api/v1/me", Fault::refused(500));
    m_stage->container.read(account::baseControllerProvider)->base();
    m_stage->await("retry");
    m_stage->click("signOut");
    m_stage->await("به هر حال خارج شو");
    service.forgetRequests();
    m_stage->press(Qt::Key_Escape);
    QVERIFY(service.waitFor("GET /api/v1/me"));

    signOut();
    m_stage->click("به هر حال خارج شو");
    m_stage->await("phone");
    QVERIFY(hasLeft());
}

void LeavingTest::saysWhatASignOutDeletes()
{
    openSignedIn(*m_stage, "/chat-rooms/2");
    m_stage->click("room-text");
    m_stage->type("نیمه‌کاره");
    QTRY_VERIFY(!m_leaving->unsentNotice().isEmpty());
    m_stage->container.read(goRouterProvider)->go("/setting");
    const auto question = "برای ورود دوباره باید کد تأیید جدید بگیری. " + m_leaving->unsentNotice();
    m_stage->click("settingSignOut");
    QVERIFY(m_stage->await(question));
    m_stage->press(Qt::Key_Escape);
    QTRY_VERIFY(!m_stage->find(question));
    QVERIFY(!hasLeft());
    // A user who stays there gets an account to work with.
    m_stage->service.next("GET /api/v1/me", Fault::refused(500));
    m_stage->container.read(account::baseControllerProvider)->base();
    m_stage->await("retry");
    m_stage->click("signOut");
    QVERIFY(m_stage->await(question));
    m_stage->press(Qt::Key_Escape);
    QVERIFY(m_stage->service.waitFor("GET /api/v1/me", 3));
    m_stage->click("accountMenu");
    m_stage->click("signOut");
    QVERIFY(m_stage->await(question));
    m_stage->click("platform-unlink-confirm");
    QTRY_VERIFY(hasLeft());
}

void LeavingTest::updatesOnceTheServiceHasAll()
{
    StoreConfig::setType(StoreType::Windows);
    const auto restore = qScopeGuard([] { StoreConfig::setType(StoreType::Web); });
    auto& service = m_stage->service;
    m_stage->container.replace(
        account::downloadSiteProvider, std::make_shared<account::DownloadSite>(service.url()));
    openSignedIn(*m_stage, "/chat-rooms/2");
    service.next(post, Fault::none().held(), 2);
    for (const auto* text : { "یکی", "دیگری" }) {
        m_stage->click("room-text");
        m_stage->type(text);
        m_stage->press(Qt::Key_Return, Qt::ControlModifier);
    }
    m_stage->container.read(account::appUpdateProvider)->startUpdate({ .version = "1.9.2" });
    m_stage->click("بستن و به‌روزرسانی");
    m_stage->await("به هر حال به‌روز کن");
    for (int sent = 1; sent <= 2; ++sent) {
        QVERIFY(service.waitFor(post, sent));
        QVERIFY(!m_processes->hasEnded);
        service.release();
    }
    QTRY_VERIFY(m_processes->hasEnded);
}

PALINDORVEX_TEST(LeavingTest)
#include "leaving_test.moc"
