#include "core/design/toasts.h"
#include "features/auth/auth_controller.h"
#include "harness/stage.h"
#include "harness/test.h"

#include <QClipboard>
#include <QGuiApplication>

using namespace palindorvex;

namespace {

/// The names of the controls that the Tab key visits until it is back where it began.
QStringList tabStops(Stage& stage)
{
    QStringList stops;
    const auto* first = stage.window().activeFocusItem();
    do {
        stage.press(Qt::Key_Tab);
        stops.append(stage.window().activeFocusItem()->objectName());
    } while (stage.window().activeFocusItem() != first && stops.size() < 10);
    return stops;
}

}

/// Signing in and out as users do it.
class SignInTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void signsInByKeyboard();
    void signsInByPasting();
    void reachesEverythingByTab();
    void saysWhyTheServiceEndedTheSession();
    void signsOutWithNothingLeftBehind();
    void signsOutWithoutTheService();
};

void SignInTest::signsInByKeyboard()
{
    Stage stage;
    stage.open("Auth/AuthScreen");
    stage.type("۰۹۱۲۱۲۳۴۵۶۷");
    stage.press(Qt::Key_Return);
    stage.await("editNumber");
    stage.settle();
    stage.type("۱۲۳۴۵");
    const auto auth = stage.container.read(authStateProvider);
    QTRY_VERIFY(auth->isSignedIn());

    QCOMPARE(stage.secureStore->items.keys(),
        QStringList({ "access_token", "refresh_token", "user_id" }));
    const auto verification = stage.service.requests("POST /api/v1/auth/verify").value(0).json();
    const auto id = installId(*stage.container.read(preferencesProvider));
    QCOMPARE(toQString(find(verification, "phone")->get_string()), "09121234567");
    QCOMPARE(find(verification, "code")->get_int64(), 12345);
    QCOMPARE(toQString(find(verification, "device_type")->get_string()), "windows");
    QCOMPARE(toQString(find(verification, "device_id")->get_string()), *id);
    QVERIFY(find(verification, "fcm_token")->is_null());
}

void SignInTest::signsInByPasting()
{
    Stage stage;
    stage.open("Auth/AuthScreen");
    stage.type("0935");
    QGuiApplication::clipboard()->setText("+98 912 123 4567");
    stage.press(Qt::Key_V, Qt::ControlModifier);
    stage.click("sendCode");
    stage.await("editNumber");
    stage.settle();
    QGuiApplication::clipboard()->setText("کد ورود: 12345");
    stage.press(Qt::Key_V, Qt::ControlModifier);

    QTRY_VERIFY(stage.container.read(authStateProvider)->isSignedIn());
    QCOMPARE(stage.service.requests("POST /api/v1/auth/verify").size(), 1);
}

void SignInTest::reachesEverythingByTab()
{
    Stage stage;
    stage.open("Auth/AuthScreen");
    stage.type("09121234567");
    stage.settle();
    QCOMPARE(tabStops(stage), QStringList({ "sendCode", "terms", "privacy", "phone" }));
    stage.press(Qt::Key_Return);
    stage.await("editNumber");
    stage.settle();
    QCOMPARE(tabStops(stage), QStringList({ "editNumber", "code" }));
    stage.press(Qt::Key_Backtab);
    stage.press(Qt::Key_Space);
    stage.settle();
    QCOMPARE(stage.window().activeFocusItem()->objectName(), "phone");
}

void SignInTest::saysWhyTheServiceEndedTheSession()
{
    Stage stage;
    stage.signIn();
    const auto toasts = stage.container.read(toastsProvider);
    await(stage.container.read(logoutProvider)->run("از دستگاه دیگری خارج شدید."));
    QCOMPARE(toasts->rowCount(), 0);

    stage.open("Auth/AuthScreen");

    QCOMPARE(toasts->rowCount(), 1);
    QCOMPARE(toasts->data(toasts->index(0), Toasts::MessageRole), "از دستگاه دیگری خارج شدید.");
}

void SignInTest::signsOutWithNothingLeftBehind()
{
    Stage stage;
    stage.signIn();
    const auto token = stage.secureStore->items["access_token"];
    const auto controller = stage.container.read(auth::authControllerProvider);

    await(controller->signOut());

    QVERIFY(stage.secureStore->items.isEmpty());
    QVERIFY(stage.service.waitFor("POST /api/v1/auth/logout"));
    const auto request = stage.service.requests("POST /api/v1/auth/logout")[0];
    QCOMPARE(request.headers["authorization"], "Bearer " + token.toUtf8());
}

void SignInTest::signsOutWithoutTheService()
{
    Stage stage;
    stage.signIn();
    stage.service.next("POST /api/v1/auth/logout", Fault::none().held());
    const auto controller = stage.container.read(auth::authControllerProvider);

    await(controller->signOut());

    QVERIFY(!stage.container.read(authStateProvider)->isSignedIn());
    QVERIFY(stage.secureStore->items.isEmpty());
}

PALINDORVEX_TEST(SignInTest)
#include "sign_in_test.moc"
