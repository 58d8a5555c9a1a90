/*
 * Tests signing in to accounts by phone number, code and, for some messengers, a password. Some
 * tests show the setup page and use keys, clicks and the clipboard; others read an AccountSignIn
 * from the container, open it at a starting point and move it on with takeStep. The messengers'
 * controller is shown first in those, so that the sign-in opens on a known state. The host's
 * service plays the other side: it can hold, change or lose an answer, pass time and list the
 * requests it got.
 */
#include "connecting/host.h"
#include "features/connecting/accounts/account_sign_in.h"

#include <QClipboard>
#include <QGuiApplication>
#include <QSignalSpy>

using namespace palindorvex;
using namespace palindorvex::connecting;

/// Tests signing in to an account of Soroush Plus, Rubika or Eitaa.
class AccountsTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    // Qt Test runs a function ending in _data first and then calls the test of the same name once
    // for each row.
    void signsInByKeyboardAlone_data();
    void signsInByKeyboardAlone();
    void takesAPastedNumberAsItIs();
    void showsItsFieldInALowWindow();
    void refusesANumberThatIsNone();
    void leadsBackToTheNumber_data();
    void leadsBackToTheNumber();
    void staysWhileItIsAnswered();
    void showsNoErrorsOfOthers();
    void goesOnWithWhatEitaaWaitsFor();
    void staysAtItsCodeWhenAnotherPageOpens();
    void signsInAgainWithItsOwnNumber_data();
    void signsInAgainWithItsOwnNumber();
    void asksForThePasswordOfAnAccountThatWasSignedOut();
    // Uses the same three rows, so a messenger added there is tested here as well.
    void knowsThatALostCodeWasRight_data() { signsInAgainWithItsOwnNumber_data(); }
    void knowsThatALostCodeWasRight();
};

void AccountsTest::signsInByKeyboardAlone_data()
{
    QTest::addColumn<QString>("messenger");
    QTest::addColumn<QString>("phone");
    QTest::newRow("Soroush Plus") << "splus"
                                  << "09121234560";
    QTest::newRow("Rubika") << "rubika_plus"
                            << "09121234567";
    QTest::newRow("Eitaa") << "eitaa_account"
                           << "09121234567";
}

void AccountsTest::signsInByKeyboardAlone()
{
    QFETCH(QString, messenger);
    QFETCH(QString, phone);
    Host host;
    auto* page = host.show("Connecting/AccountSetup", messenger);
    // The page is known here only as a general item, so its signal is named by text instead of by
    // a member pointer.
    QSignalSpy connected(page, SIGNAL(connected()));
    host.await("nextStep");
    host.press(Qt::Key_Return);
    host.enter("account-phone", phone);
    // Gives a wrong password first and waits for the error, so that the right one is also shown to
    // work after a refusal.
    const auto answerPassword = [&] {
        host.enter("account-password", " 1");
        QTRY_VERIFY(!page->property("setup").value<AccountSignIn*>()->error().isEmpty());
        host.enter("account-password", "1234");
    };
    // Rubika asks for the password between the number and the code, while Eitaa asks for it after
    // the code. Soroush Plus asks for none here.
    if (messenger == "rubika_plus")
        answerPassword();

    // A wrong code has to show an error and must not report the account as connected.
    host.enter("account-code", "11111");
    QTRY_VERIFY(!page->property("setup").value<AccountSignIn*>()->error().isEmpty());
    QCOMPARE(connected.size(), 0);
    // The next code replaces the wrong one. It may be written in Persian digits.
    QTRY_VERIFY(host.await("account-code")->hasActiveFocus());
    host.type("۱۲۳۴۵");
    host.press(Qt::Key_Return);
    if (messenger == "eitaa_account")
        answerPassword();
    // The signal comes after the service has answered, so the count is awaited. Exactly one is
    // expected, even after the wrong tries.
    QTRY_COMPARE(connected.size(), 1);
    QVERIFY(host.detail(messenger).isSending());
    QCOMPARE(host.lastValue("POST /api/v1/platforms", "value"), phone);
}

// The pasted number must replace the typed "0935" instead of being joined to it. "+98 912 123
// 4567" then loses its spaces and has +98 turned into 0, which gives 09121234567.
void AccountsTest::takesAPastedNumberAsItIs()
{
    Host host;
    host.show("Connecting/AccountSetup", "splus", { { "start", AccountSignIn::AtNumber } });
    auto* field = host.await("account-phone");
    QTRY_VERIFY(field->hasActiveFocus());
    host.type("0935");
    QGuiApplication::clipboard()->setText("+98 912 123 4567");
    host.press(Qt::Key_V, Qt::ControlModifier);
    host.press(Qt::Key_Return);
    QVERIFY(host.service.waitFor("POST /api/v1/platforms"));
    QCOMPARE(host.lastValue("POST /api/v1/platforms", "value"), "09121234567");
}

// The window is only 350 high, so the field and the button compete for room.
void AccountsTest::showsItsFieldInALowWindow()
{
    Host host;
    host.show(
        "Connecting/AccountSetup", "splus", { { "start", AccountSignIn::AtNumber } }, { 900, 350 });
    host.await("account-phone");
    host.type("09121234560");
    host.click("nextStep");
    const auto* field = host.await("account-code");
    host.settle();
    // Both points are in scene coordinates, where y grows downwards. The lower edge of the field
    // may touch the upper edge of the button but not go below it, or the button would cover the
    // field.
    QVERIFY(field->mapToScene({ 0, field->height() }).y()
        <= host.await("nextStep")->mapToScene({ 0, 0 }).y());
}

void AccountsTest::refusesANumberThatIsNone()
{
    Host host;
    await(host.messengers->show("splus"));
    const auto signIn = host.container.read(accountSignInProvider);
    signIn->open("splus", AccountSignIn::AtNumber);
    // The first is empty, the second has 10 digits instead of 11, and the third has 11 but starts
    // with 021 and not 09.
    for (const QString phone : { "", "0912 123 456", "0212 345 6789" }) {
        signIn->setPhone(phone);
        QVERIFY(!await(signIn->takeStep()).isSuccessful);
        QVERIFY(!signIn->error().isEmpty());
    }
    // Changing the number clears the old error at once, even though "0912" is still incomplete.
    signIn->setPhone("0912");
    QVERIFY(signIn->error().isEmpty());
    // The numbers are refused before anything is sent.
    QVERIFY(host.service.requests("POST *").isEmpty());
}

void AccountsTest::leadsBackToTheNumber_data()
{
    QTest::addColumn<QString>("messenger");
    // The step is stored as an int, so the enum values are cast here and the actual step is cast
    // again when compared.
    QTest::addColumn<int>("reached");
    QTest::newRow("from the code of Soroush Plus") << "splus" << int(AccountSignIn::Code);
    QTest::newRow("from the password of Rubika") << "rubika_plus" << int(AccountSignIn::PassKey);
    QTest::newRow("from the code of Eitaa") << "eitaa_account" << int(AccountSignIn::Code);
}

// Walks from the preparation over the number to the step in the row, and then all the way back.
// goBack() returns false at the preparation, where the sign-in has no earlier step to go to.
void AccountsTest::leadsBackToTheNumber()
{
    QFETCH(QString, messenger);
    QFETCH(int, reached);
    Host host;
    await(host.messengers->show(messenger));
    const auto signIn = host.container.read(accountSignInProvider);
    signIn->open(messenger, AccountSignIn::AtPreparation);
    QVERIFY(!signIn->goBack());
    await(signIn->takeStep());
    signIn->setPhone("0912 123 4567");
    await(signIn->takeStep());
    QCOMPARE(int(signIn->step()), reached);
    // An unfinished code is left behind so that the check below can show that going back clears
    // it.
    signIn->setCode("1");

    QVERIFY(signIn->goBack());
    QCOMPARE(signIn->step(), AccountSignIn::Number);
    QVERIFY(signIn->code().isEmpty() && !signIn->asksForPassword());
    // The number stays as it was typed, with its spaces, so the user can correct it.
    QCOMPARE(signIn->phone(), "0912 123 4567");
    QVERIFY(signIn->goBack());
    QCOMPARE(signIn->step(), AccountSignIn::Preparation);
    QVERIFY(!signIn->goBack());
}

// While the number is being sent, neither going back nor a second step may change anything.
// Afterwards the same sign-in is used to see a code expire.
void AccountsTest::staysWhileItIsAnswered()
{
    Host host;
    await(host.messengers->show("splus"));
    const auto signIn = host.container.read(accountSignInProvider);
    signIn->open("splus", AccountSignIn::AtNumber);
    signIn->setPhone("0912 123 4567");
    host.service.next("POST /api/v1/platforms", Fault::none().held());
    // Not awaited yet, because the answer is held and would not come before release().
    auto sending = signIn->takeStep();
    QVERIFY(host.service.waitFor("POST /api/v1/platforms"));
    // goBack() returns true here although the step stays at Number: the wish is taken but not
    // followed while busy.
    QVERIFY(signIn->isBusy() && signIn->goBack());
    await(signIn->takeStep());
    QCOMPARE(signIn->step(), AccountSignIn::Number);
    host.service.release();
    await(std::move(sending));
    QCOMPARE(signIn->step(), AccountSignIn::Code);
    // One request in all proves that the second takeStep() sent nothing.
    QCOMPARE(host.service.requests("POST /api/v1/platforms").size(), 1);

    // Moves the service's time on by 10 * 60'000 = 600'000, past the life of the code. Even 12345,
    // which is accepted elsewhere, then gives the expiry error, and the step stays at Code.
    host.service.passTime(10 * 60'000);
    signIn->setCode("12345");
    await(signIn->takeStep());
    QCOMPARE(signIn->error(), "مهلت این کد تمام شده است. کد تازه بگیرید.");
    QCOMPARE(signIn->step(), AccountSignIn::Code);
}

void AccountsTest::showsNoErrorsOfOthers()
{
    Host host;
    await(host.messengers->show("splus"));
    // This unfinished number goes to the controller directly and not through the sign-in. A
    // sign-in opened afterwards must start without an error and shows one only when open() is
    // given its text.
    await(host.messengers->store("splus", "0912"));
    const auto signIn = host.container.read(accountSignInProvider);
    signIn->open("splus", AccountSignIn::AtNumber);
    QVERIFY(signIn->error().isEmpty());
    signIn->open("splus", AccountSignIn::AtNumber, "نشست این حساب تمام شده است.");
    QCOMPARE(signIn->error(), "نشست این حساب تمام شده است.");
}

// Both messengers have a number stored and are opened alike. Eitaa goes on at the code it waits
// for, while Soroush Plus starts at the preparation as asked.
void AccountsTest::goesOnWithWhatEitaaWaitsFor()
{
    Host host;
    for (const QString messenger : { "eitaa_account", "splus" }) {
        await(host.messengers->show(messenger));
        await(host.messengers->store(messenger, "09121234567"));
        await(host.messengers->show(messenger));
        const auto signIn = host.container.read(accountSignInProvider);
        signIn->open(messenger, AccountSignIn::AtPreparation);
        QCOMPARE(signIn->step(),
            messenger == "splus" ? AccountSignIn::Preparation : AccountSignIn::Code);
        // Going back to the number fills in the one that the service knows, for another code.
        signIn->changeNumber();
        if (messenger == "eitaa_account")
            QCOMPARE(signIn->phone(), "09121234567");
    }
}

/// When the service says that the account is signed out, the page below may open a sign-in of its
/// own.
void AccountsTest::staysAtItsCodeWhenAnotherPageOpens()
{
    Host host;
    await(host.messengers->show("splus"));
    const auto signIn = host.container.read(accountSignInProvider);
    signIn->open("splus", AccountSignIn::AtNumber);
    signIn->setPhone("09121234560");
    await(signIn->takeStep());
    // A second read gives a sign-in of its own. Were it the same object, opening it would throw
    // the first one back from Code to Number.
    const auto below = host.container.read(accountSignInProvider);
    below->open("splus", AccountSignIn::AtNumber);
    QCOMPARE(below->step(), AccountSignIn::Number);
    QCOMPARE(signIn->step(), AccountSignIn::Code);
}

void AccountsTest::signsInAgainWithItsOwnNumber_data()
{
    QTest::addColumn<QString>("messenger");
    QTest::newRow("Soroush Plus") << "splus";
    QTest::newRow("Rubika") << "rubika_plus";
    QTest::newRow("Eitaa") << "eitaa_account";
}

// Connects an account, lets the service sign it out and signs in again. The number is fixed in
// this case, so no setPhone() is needed before the first step.
void AccountsTest::signsInAgainWithItsOwnNumber()
{
    QFETCH(QString, messenger);
    Host host;
    await(host.messengers->show(messenger));
    await(host.messengers->store(messenger, "09121234560"));
    // Each messenger has its own call for verifying a code, so the row decides which one connects
    // the account.
    await(messenger == "splus"           ? host.messengers->splusVerify("12345")
            : messenger == "rubika_plus" ? host.messengers->rubikaPlusVerify("12345")
                                         : host.messengers->eitaaAccountVerify("12345", false));
    host.service.setCondition(messenger, "auth_required");
    // The condition was changed on the service alone, so it is shown again to let the controller
    // learn of it before the sign-in opens.
    await(host.messengers->show(messenger));

    const auto signIn = host.container.read(accountSignInProvider);
    QSignalSpy connected(signIn.get(), &AccountSignIn::connected);
    signIn->open(messenger, AccountSignIn::Again);
    QCOMPARE(signIn->step(), AccountSignIn::Number);
    QCOMPARE(signIn->fixedPhone(), "09121234560");
    await(signIn->takeStep());
    // Eitaa's number is sent in the form with the country code: 09121234560 loses its 0 and gets
    // 98 in front, which makes 989121234560. The others send it as it was stored.
    QCOMPARE(host.lastValue("POST /api/v1/platforms", "value"),
        messenger == "eitaa_account" ? "989121234560" : "09121234560");
    QCOMPARE(signIn->step(), AccountSignIn::Code);
    // Going back from the code is refused, since the number can't be changed here. In
    // leadsBackToTheNumber the same step does lead back.
    QVERIFY(!signIn->goBack());
    QCOMPARE(connected.size(), 0);
    signIn->setCode("12345");
    await(signIn->takeStep());
    QCOMPARE(connected.size(), 1);
}

void AccountsTest::asksForThePasswordOfAnAccountThatWasSignedOut()
{
    Host host;
    await(host.messengers->show("rubika_plus"));
    // A known account keeps its status while the service asks for the password.
    host.service.next(
        "POST /api/v1/platforms", Fault::changed({ { "data", { { "status", true } } } }));
    auto signIn = host.container.read(accountSignInProvider);
    signIn->open("rubika_plus", AccountSignIn::Again);
    signIn->setPhone("0912 123 4567");
    await(signIn->takeStep());
    QCOMPARE(signIn->step(), AccountSignIn::PassKey);
    // The number survives this call, so the next takeStep() reaches the password again without
    // another setPhone().
    signIn->changeNumber();
    QCOMPARE(signIn->step(), AccountSignIn::Number);

    // A page that was left at the password step begins with the number when it opens again.
    await(signIn->takeStep());
    QCOMPARE(signIn->step(), AccountSignIn::PassKey);
    await(host.messengers->show("rubika_plus"));
    signIn = host.container.read(accountSignInProvider);
    signIn->open("rubika_plus", AccountSignIn::Again);
    QCOMPARE(signIn->step(), AccountSignIn::Number);
    // It stays at the number even when the service says that it still waits for the password.
    await(host.messengers->show("rubika_plus"));
    // The service still reports the password as required. This shows that the sign-in stays at the
    // number by its own choice and not because the report has gone.
    QVERIFY(host.detail("rubika_plus").passKeyRequired);
    QCOMPARE(signIn->step(), AccountSignIn::Number);
}

/// The service has accepted the code, but its answer was lost. It accepts no code twice, so the
/// program has to find out that the account is connected.
void AccountsTest::knowsThatALostCodeWasRight()
{
    QFETCH(QString, messenger);
    Host host;
    await(host.messengers->show(messenger));
    const auto signIn = host.container.read(accountSignInProvider);
    QSignalSpy connected(signIn.get(), &AccountSignIn::connected);
    signIn->open(messenger, AccountSignIn::AtNumber);
    signIn->setPhone("09121234560");
    await(signIn->takeStep());
    signIn->setCode("12345");
    // Queued only now, after the number has been sent, so it meets the request that verifies the
    // code. The star stands for the part of the path that differs between messengers.
    host.service.next("POST /api/v1/platforms/*/verify", Fault::answerLost());
    // The step must count as successful although its answer never came, and connected must be sent
    // once, not again when the state is found out.
    QVERIFY(await(signIn->takeStep()).isSuccessful);
    QCOMPARE(connected.size(), 1);
    QVERIFY(signIn->error().isEmpty());
}

PALINDORVEX_TEST(AccountsTest)
#include "accounts_test.moc"
