/*
 * Checks the sign-in to Instagram, which leaves the app for the browser and is confirmed after the
 * return. One test goes through the page; the others call InstagramSignIn directly, after the
 * Instagram controller has loaded its state. Changed or refused answers are queued on the service
 * just before the step that asks for them.
 */
#include "connecting/host.h"
#include "features/connecting/instagram/instagram_sign_in.h"
#include "features/platform_data/instagram_presentation.h"

#include <QGuiApplication>
#include <QSignalSpy>

using namespace palindorvex;
using namespace palindorvex::connecting;
using namespace std::chrono_literals;

/// Tests connecting an Instagram page in the browser.
class InstagramTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void comesBackFromTheBrowser();
    void goesOnWithASignInThatIsPending();
    void returnsToTheLoginWhenTimeRanOut();
    void goesOnWhateverThisClockSays();
    void tellsWhyThePageWasNotTaken();
    void tellsWhatWentWrong();
    void checksOnlyWhoSignsIn();
};

void InstagramTest::comesBackFromTheBrowser()
{
    Host host(Host::newcomer, Pace::ByHand);
    const auto instagram = host.container.read(platform::instagramControllerProvider);
    await(instagram->load());
    auto* page = host.open("Connecting/InstagramSetup", {}, { 420, 800 });
    // The page comes from QML, so its signal is unknown to the compiler and has to be named by
    // text.
    QSignalSpy connected(page, SIGNAL(connected()));
    host.click("nextStep");
    host.await("صفحه ورود در مرورگر باز می شود. ورود را همان جا انجام دهید، نه در اپ اینستاگرام.");
    host.click("nextStep");
    host.await("instagram-setup-copy-link");
    QCOMPARE(host.launcher->opened.size(), 1);

    // Sent by hand to act as the user's return from the browser, which makes the page check the
    // connection without a click.
    Q_EMIT qGuiApp->applicationStateChanged(Qt::ApplicationActive);
    host.await("هنوز وصل نشده. اگر در اینستاگرام تایید کرده اید، چند ثانیه بعد دوباره بررسی کنید.");
    QCOMPARE(connected.size(), 0);
    // The service confirms the sign-in only after some time. The first return came too early and
    // got a hint; the second one finishes.
    host.service.passTime(10'000);
    Q_EMIT qGuiApp->applicationStateChanged(Qt::ApplicationActive);
    QTRY_COMPARE(connected.size(), 1);
}

void InstagramTest::goesOnWithASignInThatIsPending()
{
    Host host(Host::newcomer, Pace::ByHand);
    const auto instagram = host.container.read(platform::instagramControllerProvider);
    await(instagram->load());
    await(instagram->officialAuthorize());
    // Loads again, so that the controller knows of the sign-in begun above. Opening then goes
    // straight to the confirmation.
    await(instagram->load(true));
    const auto signIn = host.container.read(instagramSignInProvider);
    signIn->open(false);
    QCOMPARE(signIn->step(), InstagramSignIn::Confirmation);
    QVERIFY(signIn->goBack());
    // The sign-in is still pending, but a new load must not push a user who has gone back forward
    // again.
    await(instagram->load(true));
    QCOMPARE(signIn->step(), InstagramSignIn::Login);
    // One step lies before the login. From there goBack returns false, which tells the caller that
    // there is nothing left to go back to.
    QVERIFY(signIn->goBack() && !signIn->goBack());
}

void InstagramTest::returnsToTheLoginWhenTimeRanOut()
{
    Host host(Host::newcomer, Pace::ByHand);
    const auto instagram = host.container.read(platform::instagramControllerProvider);
    await(instagram->load());
    const auto signIn = host.container.read(instagramSignInProvider);
    // With true the steps begin at the login, so one step leads to the confirmation. With false,
    // as in tellsWhyThePageWasNotTaken, it takes two.
    signIn->open(true);
    await(signIn->takeStep());
    QCOMPARE(signIn->step(), InstagramSignIn::Confirmation);
    // The value 1 is a time long past, so the pending sign-in has run out when the check reads it.
    host.service.next("GET /api/v1/platforms/instagram/check",
        Fault::changed({ { "data", { { "connection", { { "pending_expires_at", 1 } } } } } }));
    await(signIn->takeStep());
    QCOMPARE(signIn->step(), InstagramSignIn::Login);
    QCOMPARE(signIn->error(), "زمان تکمیل ورود تمام شد. دوباره وارد شوید.");
}

void InstagramTest::goesOnWhateverThisClockSays()
{
    Host host(Host::newcomer, Pace::ByHand);
    // An expiry compared with this computer's own clock would come an hour early.
    host.service.setComputerAhead(1h);
    const auto instagram = host.container.read(platform::instagramControllerProvider);
    await(instagram->load());
    const auto signIn = host.container.read(instagramSignInProvider);
    signIn->open(true);
    await(signIn->takeStep());
    // The first step opened the login and this one checks. It may find nothing yet, but must
    // neither return to the login nor report an error.
    await(signIn->takeStep());
    QCOMPARE(signIn->step(), InstagramSignIn::Confirmation);
    QCOMPARE(signIn->error(), "");
}

/// A user who has allowed the connection must get the reason why it failed, and not be told to
/// check again.
void InstagramTest::tellsWhyThePageWasNotTaken()
{
    Host host(Host::newcomer, Pace::ByHand);
    const auto instagram = host.container.read(platform::instagramControllerProvider);
    await(instagram->load());
    const auto signIn = host.container.read(instagramSignInProvider);
    signIn->open(false);
    await(signIn->takeStep());
    await(signIn->takeStep());
    // Only the state in the answer is changed. The step stays at the confirmation, and the error
    // has to be the label of that state.
    host.service.next("GET /api/v1/platforms/instagram/check",
        Fault::changed({ { "data", { { "connection", { { "state", "account_in_use" } } } } } }));
    await(signIn->takeStep());
    QCOMPARE(signIn->step(), InstagramSignIn::Confirmation);
    QCOMPARE(signIn->error(), platform::instagramErrorLabel("account_in_use"));
}

void InstagramTest::tellsWhatWentWrong()
{
    Host host;
    const auto instagram = host.container.read(platform::instagramControllerProvider);
    await(instagram->load());
    const auto signIn = host.container.read(instagramSignInProvider);
    signIn->open(true);
    // The fault meets one request only, so the same step succeeds when it is taken again below.
    host.service.next("POST /api/v1/platforms/instagram/official/authorize", Fault::refused(503));
    QVERIFY(!await(signIn->takeStep()));
    QVERIFY(!signIn->error().isEmpty() && signIn->step() == InstagramSignIn::Login);
    // Without an answer there is no link, so the browser must stay closed.
    QVERIFY(host.launcher->opened.isEmpty());
    QVERIFY(await(signIn->takeStep()));
    QVERIFY(signIn->error().isEmpty());
}

// Coming back to the app starts a check only at the confirmation. Here the steps have just been
// opened and no sign-in is pending.
void InstagramTest::checksOnlyWhoSignsIn()
{
    Host host;
    const auto instagram = host.container.read(platform::instagramControllerProvider);
    await(instagram->load());
    const auto signIn = host.container.read(instagramSignInProvider);
    signIn->open(false);
    Q_EMIT qGuiApp->applicationStateChanged(Qt::ApplicationActive);
    // Can be asked at once, since the signal calls its receivers directly and a check would have
    // begun by now.
    QVERIFY(!signIn->isBusy());
}

PALINDORVEX_TEST(InstagramTest)
#include "instagram_test.moc"
