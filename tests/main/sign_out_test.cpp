#include "application.h"
#include "core/design/theme.h"
#include "core/design/toasts.h"
#include "features/auth/auth_controller.h"
#include "harness/test.h"

#include <QLoggingCategory>

using namespace palindorvex;

/// Tests that the pages of one user leave nothing to the next user.
class SignOutTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void sendsNothingFromNobody_data();
    void sendsNothingFromNobody();
    void keepsThePageUntilItHasGone();
    void givesWhatWasWrittenToItsUserOnly_data();
    void givesWhatWasWrittenToItsUserOnly();
};

namespace {

/// Collects the requests that the program begins, which may reach the service much later.
class Started {
public:
    Started()
    {
        QLoggingCategory::setFilterRules("palindorvex.http.debug=true");
        s_requests.clear();
        m_usual = qInstallMessageHandler(&Started::note);
    }
    ~Started()
    {
        qInstallMessageHandler(m_usual);
        QLoggingCategory::setFilterRules({});
    }
    const QStringList& requests() const { return s_requests; }

private:
    // While this handler is installed, messages of other categories are dropped, as nothing is
    // passed on to m_usual.
    static void note(QtMsgType, const QMessageLogContext& context, const QString& message)
    {
        if (context.category == std::string_view("palindorvex.http"))
            s_requests.append(message);
    }

    // Static because a Qt message handler is a plain function without an object. Two objects of
    // this class at a time would share the list.
    static inline QStringList s_requests;
    QtMessageHandler m_usual;
};

}

void SignOutTest::sendsNothingFromNobody_data()
{
    QTest::addColumn<QString>("page");
    for (const auto& route : appRoutes().routes) {
        if (!route.isPublic && !route.page.isEmpty())
            QTest::newRow(qPrintable(route.name)) << QString(route.path).replace(":id", "51201");
    }
}

void SignOutTest::sendsNothingFromNobody()
{
    QFETCH(QString, page);
    Stage stage;
    stage.signIn();
    openApplication(stage, page);
    stage.settle();
    const auto router = stage.container.read(goRouterProvider);
    QCOMPARE(router->path(), page);
    // Only these pages ask the service for nothing when they open.
    QVERIFY(page.endsWith("/add-chat") || stage.service.waitFor("GET /api/v1/*"));

    // Made after the page has settled, so that the requests of opening it aren't in the list and
    // the logout is the one entry expected.
    const Started started;
    stage.container.read(auth::authControllerProvider)->logout();
    QTRY_COMPARE(router->path(), "/auth");
    QVERIFY(stage.service.waitFor("POST /api/v1/auth/logout"));
    // The pointer moves, which the program would tell the service in a session.
    QTest::mouseMove(&stage.window(), { 10, 10 });
    // The expected result is that nothing happens, which can't be awaited, so a late request gets
    // half a second to show up.
    QTest::qWait(500);

    if (logsDetails)
        QCOMPARE(started.requests(), QStringList("POST /api/v1/auth/logout"));
    // Only pictures may be asked for without a session.
    for (const auto& request : stage.service.requests("/api/v1/*"))
        QVERIFY2(request.headers.contains("authorization"), qPrintable(request.path));
    QCOMPARE(stage.notice(), QString());
}

void SignOutTest::keepsThePageUntilItHasGone()
{
    Stage stage;
    stage.signIn();
    openApplication(stage, "/chat-rooms");
    stage.container.read(themeProvider)->setReducedMotion(false);
    const auto name = [&] { return stage.find("accountName")->property("text").toString(); };
    stage.await("room-2");
    QTRY_VERIFY(name().size() > 1);
    const auto before = name();
    stage.container.read(auth::authControllerProvider)->logout();
    // Looks at the page about once a millisecond until the sign-in field exists. As long as the
    // account name is there, it must read as before the logout, and the room must still be listed.
    while (!stage.find("phone")) {
        if (stage.find("accountName")) {
            QCOMPARE(name(), before);
            QVERIFY(stage.find("room-2"));
        }
        QTest::qWait(1);
    }
}

void SignOutTest::givesWhatWasWrittenToItsUserOnly_data()
{
    QTest::addColumn<QString>("next");
    QTest::newRow("the same user") << QString(StandIn::phone);
    QTest::newRow("another user") << "09351112233";
}

void SignOutTest::givesWhatWasWrittenToItsUserOnly()
{
    QFETCH(QString, next);
    const QString first = StandIn::phone;
    Stage stage;
    stage.signIn(first);
    stage.secureStore->items["user_id"] = first.right(6);
    openApplication(stage, "/messages/send");
    stage.click("send-editor");
    stage.type("راز این کاربر");
    // The expired token makes the request below fail, and the refresh that should mend it is
    // refused too. That ends the session; the request's own result doesn't matter.
    stage.service.expireAccessTokens();
    stage.service.next("POST /api/v1/auth/refresh", Fault::refused(498, "دوباره وارد شوید."));
    std::ignore
        = await(stage.container.read(networkServiceProvider)->send({ .path = "/api/v1/me" }));

    stage.click("phone");
    stage.type(next);
    stage.press(Qt::Key_Return);
    stage.await("editNumber");
    stage.settle();
    stage.type("12345");
    const auto session = stage.container.read(authStateProvider);
    QTRY_VERIFY(session->isSignedIn());

    const auto router = stage.container.read(goRouterProvider);
    if (next == first) {
        QTRY_COMPARE(router->path(), "/messages/send");
        QVERIFY(stage.await("پیام نیمه‌کاره‌ت برگشت."));
        return;
    }
    // The next user must not begin on the former user's page.
    QTRY_COMPARE(router->path(), "/");
    // The next user opens the same page, which is where a draft left behind would come back. Both
    // the notice and the stored value must be missing.
    router->go("/messages/send");
    QVERIFY(stage.await("send-editor"));
    QTest::qWait(500);
    QVERIFY(session->isSignedIn());
    QVERIFY(!stage.find("پیام نیمه‌کاره‌ت برگشت."));
    QVERIFY(!stage.container.read(preferencesProvider)->value("send_draft_v1").isValid());
}

PALINDORVEX_TEST(SignOutTest)
#include "sign_out_test.moc"
