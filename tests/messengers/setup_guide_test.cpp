/*
 * Opens the gallery's page of the setup flow in a Stage and works it as a user would, by clicks,
 * keys and pasted text. The results are read back from the page's properties: `step` tells where
 * the flow stands, `asked` what it last asked its owner to do. Every test gets a new stage from
 * init, so no step or token is left over from the test before. Two tests stand apart:
 * leadsToAnotherWay builds its own stage with routes, and keepsOnePictureUnderAllItsSignatures
 * compares picture keys without touching the page.
 */
#include "core/router/router.h"
#include "features/platform_kit/components/platform_pictures.h"
#include "harness/stage.h"
#include "harness/test.h"
#include "messengers/guides.h"

#include <QClipboard>
#include <QGuiApplication>

using namespace palindorvex;
using namespace palindorvex::platform_kit;
using namespace palindorvex::messengers;

/// Tests PlatformSetupFlow, which connects a bot by its token, from the first step to the last.
class SetupGuideTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void init()
    {
        m_stage = std::make_unique<Stage>();
        m_page = m_stage->open(
            "SoroushGallery/SetupGuide", { { "guides", botGuides() } }, { 420, 760 });
    }
    void cleanup() { m_stage.reset(); }

    void leadsFromTheFirstStepToTheLast();
    void skipsToTheToken();
    void keepsTheStepWhileItConnects();
    void takesATokenFromTheClipboard();
    void leadsToAnotherWay();
    void keepsOnePictureUnderAllItsSignatures();

private:
    int step() const { return m_page->property("step").toInt(); }
    // Holds the token after it is handed in, and "help" after a click on the help link, so one
    // property shows both kinds of request.
    QString asked() const { return m_page->property("asked").toString(); }

    std::unique_ptr<Stage> m_stage;
    // Points at the page that init opened in m_stage. A test that replaces the stage, as
    // leadsToAnotherWay does, must not use it afterwards.
    QQuickItem* m_page = nullptr;
};

void SetupGuideTest::leadsFromTheFirstStepToTheLast()
{
    m_stage->click("دستور ساخت ربات: /newbot");
    // A click on the command puts the bare command on the clipboard, without the words around it.
    QCOMPARE(QGuiApplication::clipboard()->text(), "/newbot");
    m_stage->click("nextStep");
    m_stage->await("یک نام برای ربات بنویسید.");
    // The side button goes back, so the steps run 1, 2, 1, 2, 3 before the token is typed.
    m_stage->click("sideStep");
    m_stage->await("ربات پدر را باز کنید");
    m_stage->click("nextStep");
    m_stage->click("nextStep");
    m_stage->click("token");
    m_stage->type("123:AAE");
    m_stage->click("nextStep");
    QCOMPARE(asked(), "123:AAE");
    // Handing in the token doesn't leave the last step. The flow stays at 3 while its owner deals
    // with the request.
    QCOMPARE(step(), 3);
    m_stage->click("soroush-setup-help");
    QCOMPARE(asked(), "help");

    // The token is still there after the user has gone back to an earlier step.
    m_stage->click("sideStep");
    m_stage->await("یک نام برای ربات بنویسید.");
    m_stage->click("nextStep");
    QCOMPARE(m_stage->await("token")->property("text").toString(), "123:AAE");
}

void SetupGuideTest::skipsToTheToken()
{
    m_stage->press(Qt::Key_Tab);
    // Tab is pressed at most ten more times, so a link that can't be reached fails the test at the
    // next check instead of hanging it.
    for (int presses = 0; presses < 10
        && m_stage->window().activeFocusItem() != m_stage->find("soroush-setup-have-token");
        ++presses)
        m_stage->press(Qt::Key_Tab);
    m_stage->press(Qt::Key_Return);
    QCOMPARE(step(), 3);
    m_stage->await("token");
    m_stage->settle(30);
    // Nothing has clicked the field, so these keys arrive only if the token step took the keyboard
    // focus by itself.
    m_stage->type("9:x");
    m_stage->press(Qt::Key_Return);
    QCOMPARE(asked(), "9:x");
}

void SetupGuideTest::keepsTheStepWhileItConnects()
{
    // The properties are set directly, as an owner of the flow would, to reach the connecting
    // state without a service.
    m_page->setProperty("step", 3);
    m_page->setProperty("isBusy", true);
    m_stage->await("در حال اتصال ربات…");
    QVERIFY(!m_stage->find("nextStep")->isEnabled() && !m_stage->find("sideStep")->isEnabled());
    m_page->setProperty("isBusy", false);
    m_page->setProperty("error", "توکن معتبر نیست.");
    m_stage->await("توکن معتبر نیست.");
    QVERIFY(m_stage->find("nextStep")->isEnabled());
}

void SetupGuideTest::takesATokenFromTheClipboard()
{
    m_page->setProperty("step", 3);
    m_page->setProperty("token", "old");
    // A clipboard of nothing but white space must leave the token as it is.
    QGuiApplication::clipboard()->setText("  \n");
    m_stage->click("platform-token-paste");
    QCOMPARE(m_page->property("token").toString(), "old");
    QGuiApplication::clipboard()->setText(" 123:AAE\n");
    m_stage->click("platform-token-paste");
    QCOMPARE(m_page->property("token").toString(), "123:AAE");
    auto* field = m_stage->find("token");
    // The pasted text loses the space and the line break around it. That leaves 7 characters, and
    // the cursor stands behind the last one.
    QCOMPARE(field->property("cursorPosition").toInt(), 7);
    // The token is masked until the user asks to see it. The property `token` holds the plain text
    // all the while.
    QVERIFY(field->property("displayText").toString() != "123:AAE");
    m_stage->click("platform-token-show");
    QCOMPARE(field->property("displayText").toString(), "123:AAE");
}

void SetupGuideTest::leadsToAnotherWay()
{
    // The stage of init already has a page open and no routes, so this test starts over with one
    // of its own.
    cleanup();
    m_stage = std::make_unique<Stage>();
    const RouteTable routes { .routes
        = { { .path = "/", .name = "start" }, { .path = "/rubika", .name = "rubika" } } };
    // The routes are put in place before the router is read and started, so that it knows
    // "/rubika".
    m_stage->container.replace(routeTableProvider, std::make_shared<RouteTable>(routes));
    m_stage->signIn();
    const auto router = m_stage->container.read(goRouterProvider);
    router->start();
    m_stage->open("SoroushGallery/GuideBlocks", { { "guides", everyBlock() } }, { 420, 1100 });
    auto* tip = m_stage->await("guide-link-rubika");
    for (int presses = 0; presses < 10 && !tip->hasActiveFocus(); ++presses)
        m_stage->press(Qt::Key_Tab);
    QVERIFY(tip->hasActiveFocus());
    m_stage->press(Qt::Key_Return);
    QCOMPARE(router->location(), "/rubika");
}

void SetupGuideTest::keepsOnePictureUnderAllItsSignatures()
{
    // The two addresses with w=80 differ in expiry, signature, fragment and order of the query,
    // yet share a key. The width does count: w=160 gives another key.
    const auto key = platformPictureKey("https://example.com/a.jpg?w=80&expires=1&signature=x#1");
    QCOMPARE(platformPictureKey("https://example.com/a.jpg?expires=2&w=80&signature=y"), key);
    QVERIFY(platformPictureKey("https://example.com/a.jpg?w=160&expires=1&signature=x") != key);
}

PALINDORVEX_TEST(SetupGuideTest)
#include "setup_guide_test.moc"
