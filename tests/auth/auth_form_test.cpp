#include "core/design/toasts.h"
#include "core/text/text.h"
#include "features/auth/auth_form.h"
#include "harness/stage.h"
#include "harness/test.h"

#include <QSignalSpy>

using namespace palindorvex;
using auth::AuthForm;

namespace {

constexpr auto sendPath = "POST /api/v1/auth/send";
constexpr auto verifyPath = "POST /api/v1/auth/verify";

/// The sign-in form in English. The test says how long a second of its countdowns lasts.
struct FormStage : Stage {
    explicit FormStage(std::chrono::milliseconds second = std::chrono::hours(1))
    {
        setLanguage(Language::English);
        form = std::make_shared<AuthForm>(container, second);
        form->setPhone(StandIn::phone);
    }
    ~FormStage() { setLanguage(Language::Persian); }

    bool sendCode()
    {
        form->sendCode();
        return QTest::qWaitFor([this] { return !form->isSendingCode(); });
    }
    bool verify(const QString& code)
    {
        form->setCode(code);
        return QTest::qWaitFor([this] { return !form->isVerifyingCode(); });
    }

    std::shared_ptr<AuthForm> form;
};

}

class AuthFormTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void explainsWhyNoCodeCame_data();
    void explainsWhyNoCodeCame();
    void explainsWhyTheCodeDoesNotOpen_data();
    void explainsWhyTheCodeDoesNotOpen();
    void repeatsOnlyWordsThatHelp_data();
    void repeatsOnlyWordsThatHelp();
    void countsALockDown();
    void sendsAnotherCodeDuringALock();
    void givesUpTheCodeOfAnEditedNumber();
    void goesOnCountingAfterAnotherNumber();
    void asksForOneCodeAtATime();
    void showsWhyACodeWasNotSentAgain();
    void forgetsAFailureWhileTyping();
    void hintsAtTheWayOutNowAndThen();
};

void AuthFormTest::explainsWhyNoCodeCame_data()
{
    QTest::addColumn<Fault>("fault");
    QTest::addColumn<QString>("title");
    QTest::addColumn<QString>("phoneError");
    QTest::addColumn<bool>("isCodeStep");
    QTest::addColumn<QString>("wait");

    const auto none = QString();
    QTest::newRow("sent a moment ago") << Fault::refused(429, "تا ۴۵ ثانیه صبر کنید")
                                       << "Code already sent" << none << true << "Resend in 0:45";
    QTest::newRow("sent a moment ago, wordless")
        << Fault::refused(429, "صبر کنید") << "Code already sent" << none << true
        << "Resend in 1:00";
    QTest::newRow("too often") << Fault::refused(429, {}, { { "Retry-After", "90" } })
                               << "Too many attempts" << none << false << "Wait 01:30";
    QTest::newRow("too often for the web server")
        << Fault::webServer(429) << "Too many attempts" << none << false << "Wait 01:00";
    QTest::newRow("not a number of theirs") << Fault::refused(422, "این شماره بسته است") << none
                                            << "این شماره بسته است" << false << none;
    QTest::newRow("not a number of theirs, wordless")
        << Fault::refused(422, " ") << none << "Validation error. Please check your input." << false
        << none;
    QTest::newRow("out of order") << Fault::refused(500) << "Couldn't send the code" << none
                                  << false << none;
    QTest::newRow("no connection")
        << Fault::brokenOff() << "No connection" << none << false << none;
    QTest::newRow("declined") << Fault::declined("فعلاً ثبت‌نام نداریم")
                              << "Couldn't send the code" << none << false << none;
}

void AuthFormTest::explainsWhyNoCodeCame()
{
    QFETCH(Fault, fault);
    QFETCH(bool, isCodeStep);
    FormStage stage;
    stage.service.next(sendPath, fault);

    QVERIFY(stage.sendCode());

    QTEST(stage.form->notice().title, "title");
    QTEST(stage.form->phoneError(), "phoneError");
    QCOMPARE(stage.form->isCodeStep(), isCodeStep);
    QTEST(isCodeStep ? stage.form->resendWait() : stage.form->waitLabel(), "wait");
}

void AuthFormTest::explainsWhyTheCodeDoesNotOpen_data()
{
    QTest::addColumn<Fault>("fault");
    QTest::addColumn<QString>("title");
    QTest::addColumn<bool>("keepsCode");
    QTest::addColumn<bool>("isLocked");

    QTest::newRow("wrong") << Fault::refused(422, "کد درست نیست") << "Wrong code" << false << false;
    QTest::newRow("expired") << Fault::refused(422, "کد منقضی شده") << "Code expired" << false
                             << false;
    QTest::newRow("expired, in English")
        << Fault::refused(422, "EXPIRED") << "Code expired" << false << false;
    QTest::newRow("too often") << Fault::refused(429, "بعداً") << "Too many attempts" << true
                               << true;
    QTest::newRow("no connection") << Fault::brokenOff() << "No connection" << true << false;
    QTest::newRow("half an answer")
        << Fault::changed({ { "data", { { "access_token", nullptr } } } }) << "Couldn't sign in"
        << true << false;
}

void AuthFormTest::explainsWhyTheCodeDoesNotOpen()
{
    QFETCH(bool, keepsCode);
    QFETCH(Fault, fault);
    FormStage stage;
    QVERIFY(stage.sendCode());
    stage.service.next(verifyPath, fault);

    QVERIFY(stage.verify("12345"));

    QTEST(stage.form->notice().title, "title");
    QCOMPARE(stage.form->code(), keepsCode ? "12345" : "");
    QTEST(stage.form->isLocked(), "isLocked");
    QVERIFY(stage.secureStore->items.isEmpty());
    QVERIFY(!stage.container.read(authStateProvider)->isSignedIn());
}

void AuthFormTest::repeatsOnlyWordsThatHelp_data()
{
    QTest::addColumn<Fault>("fault");
    QTest::addColumn<QString>("text");
    const auto usual = "Something went wrong on our side. Try again in a moment.";
    QTest::newRow("declined") << Fault::declined("فعلاً ثبت‌نام نداریم")
                              << "فعلاً ثبت‌نام نداریم";
    QTest::newRow("declined without a word") << Fault::declined(" ") << usual;
    QTest::newRow("unreadable") << Fault::answered(Json { { "status", "yes" } }) << usual;
    QTest::newRow("a hotel's page") << Fault::notJson() << "Check your internet and try again.";
}

void AuthFormTest::repeatsOnlyWordsThatHelp()
{
    QFETCH(Fault, fault);
    FormStage stage;
    stage.service.next(sendPath, fault);
    QVERIFY(stage.sendCode());
    QTEST(stage.form->notice().text, "text");
}

void AuthFormTest::countsALockDown()
{
    FormStage stage(20ms);
    QVERIFY(stage.sendCode());
    stage.service.next(verifyPath, Fault::refused(429, {}, { { "Retry-After", "3" } }));
    QVERIFY(stage.verify("12345"));
    QVERIFY(!stage.form->canVerifyCode());
    QVERIFY(stage.form->notice().text.contains(stage.form->waitLabel().mid(5)));

    QTRY_VERIFY(!stage.form->isLocked());

    QVERIFY(stage.form->notice().title.isEmpty());
    QVERIFY(stage.form->canVerifyCode());
}

void AuthFormTest::sendsAnotherCodeDuringALock()
{
    FormStage stage(1ms);
    QVERIFY(stage.sendCode());
    stage.service.next(verifyPath, Fault::refused(429, {}, { { "Retry-After", "80000" } }));
    QVERIFY(stage.verify("12345"));
    QTRY_VERIFY(stage.form->resendWait().isEmpty());

    QVERIFY(stage.sendCode());

    QCOMPARE(stage.service.requests(sendPath).size(), 2);
    QVERIFY(stage.form->isLocked());
}

void AuthFormTest::givesUpTheCodeOfAnEditedNumber()
{
    FormStage stage;
    QVERIFY(stage.sendCode());
    stage.service.next(verifyPath, Fault::refused(500).held());
    stage.form->setCode("12345");
    QVERIFY(stage.service.waitFor(verifyPath));

    stage.form->editNumber();
    stage.service.release();
    QTRY_VERIFY(!stage.form->isVerifyingCode());

    QVERIFY(stage.form->notice().title.isEmpty());
}

void AuthFormTest::goesOnCountingAfterAnotherNumber()
{
    FormStage stage(100ms);
    QVERIFY(stage.sendCode());
    QTRY_COMPARE(stage.form->resendWait(), "Resend in 0:58");

    stage.form->editNumber();
    QTest::qWait(250);
    QVERIFY(!stage.form->isCodeStep());
    QCOMPARE(stage.form->phone(), "0912 123 4567");
    stage.form->setPhone("09350000000");
    QVERIFY(stage.sendCode());

    QCOMPARE(stage.form->sentTo(), "0935 000 0000");
    QCOMPARE(stage.form->resendWait(), "Resend in 0:58");
}

void AuthFormTest::asksForOneCodeAtATime()
{
    FormStage stage;
    stage.service.next(sendPath, Fault::none().held());
    stage.form->submitPhone();
    stage.form->sendCode();
    QVERIFY(stage.service.waitFor(sendPath));
    stage.form->sendCode();
    stage.service.release();
    QTRY_VERIFY(stage.form->isCodeStep());

    const auto requests = stage.service.requests(sendPath);
    QCOMPARE(requests.size(), 1);
    QCOMPARE(requests[0].body, R"({"phone":"09121234567","signature":null})");
}

void AuthFormTest::showsWhyACodeWasNotSentAgain()
{
    FormStage stage(1ms);
    QVERIFY(stage.sendCode());
    QTRY_VERIFY(stage.form->resendWait().isEmpty());
    stage.service.next(sendPath, Fault::refused(422, "این شماره بسته شد"));

    QVERIFY(stage.sendCode());

    QCOMPARE(stage.form->notice().text, "این شماره بسته شد");
}

void AuthFormTest::forgetsAFailureWhileTyping()
{
    FormStage stage;
    QVERIFY(stage.sendCode());
    QVERIFY(stage.verify("54321"));
    QVERIFY(stage.form->isCodeWrong());
    stage.form->setCode("1");
    QVERIFY(stage.form->notice().title.isEmpty());

    stage.service.next(verifyPath, Fault::refused(429));
    QVERIFY(stage.verify("12345"));
    stage.form->setCode("1234");
    QCOMPARE(stage.form->notice().title, "Too many attempts");
}

void AuthFormTest::hintsAtTheWayOutNowAndThen()
{
    FormStage stage(50ms);
    const QSignalSpy hints(
        stage.container.read(toastsProvider).get(), &QAbstractItemModel::rowsInserted);
    stage.form->refuseBack();
    stage.form->refuseBack();
    QCOMPARE(hints.size(), 1);
    QTest::qWait(110);
    stage.form->refuseBack();
    QCOMPARE(hints.size(), 2);
}

PALINDORVEX_TEST(AuthFormTest)
#include "auth_form_test.moc"
