/*
 * Drives the profile controller, and in the last tests the profile screen, against the service
 * that the stage runs. A test queues with next() how the service answers a request, acts on the
 * page, and then compares the recorded requests, the account's state and the notice. The fault has
 * to be queued before the request it is meant for is sent. Where an answer is held, waitFor()
 * comes before release(), so that the request has arrived and the page is really caught halfway.
 */
#include "core/design/theme.h"
#include "core/router/router.h"
#include "core/startup/logout.h"
#include "features/account/profile/profile_controller.h"
#include "harness/prepared_selector.h"
#include "harness/stage.h"
#include "harness/test.h"

#include <QImage>
#include <QTemporaryDir>

using namespace palindorvex;
using namespace palindorvex::account;

namespace {

// The same text queues an answer and looks up the recorded requests, so both have to use this one
// constant to mean the same call.
constexpr auto saving = "POST /api/v1/me/update";
constexpr auto uploading = "POST /api/v1/media";

// What a controller test starts from: a signed-in user with a loaded account and a picture ready
// to be picked. The account is declared after the stage, so it is let go before the stage is
// destroyed.
struct Profiles {
    Stage stage;
    QTemporaryDir folder;
    std::shared_ptr<PreparedSelector> selector = std::make_shared<PreparedSelector>();
    std::shared_ptr<BaseController> account;

    Profiles()
    {
        // The selector is replaced before anything reads a controller, so that picking a picture
        // takes a prepared path instead of opening a real dialog.
        stage.container.replace(
            fileSelectorProvider, std::shared_ptr<engine::FileSelector>(selector));
        stage.container.read(themeProvider)->setReducedMotion(true);
        stage.signIn();
        account = stage.container.read(baseControllerProvider);
        // The account is loaded after the sign-in and before a test begins, so that its fields and
        // avatar are there to compare with.
        await(account->base());
        prepare("me.png");
    }
    /// Makes a picture with that name, which the next file dialog gives as the user's choice.
    void prepare(const QString& name)
    {
        QImage picture(40, 40, QImage::Format_RGB32);
        picture.fill(Qt::darkCyan);
        // The list is replaced, not extended, so the next pick gives just this file.
        // QImage::save() takes the format from the ending: "me.png" becomes a PNG, "newer.jpg" a
        // JPEG.
        selector->paths = { folder.filePath(name) };
        picture.save(selector->paths.first());
    }
    std::shared_ptr<ProfileController> page()
    {
        return stage.container.read(profileControllerProvider);
    }
    // Reads the body of the newest save, so at least one save must have reached the service before
    // this is called.
    Json saved() { return stage.service.requests(saving).last().json(); }
};

}

class ProfileTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void keepsWhatIsBeingTyped();
    void savesOnlyWhatWasThere();
    void tellsWhatIsTrueAfterALostAnswer();
    void checksBeforeItSaves_data();
    void checksBeforeItSaves();
    void waitsForThePicture();
    void tellsOfAPictureThatDidNotArrive();
    void takesTheNewestPicture();
    void savesEvenWhenThePageIsLeft();
    void savesNothingForTheNextUser();
    void isUsedByKeyboard();
    void asksBeforeAReviewIsLost();
    void leavesThePageWhereTheUserWorks();
};

// An account that is loaded again fills the fields the user hasn't touched, and leaves the edited
// one alone.
void ProfileTest::keepsWhatIsBeingTyped()
{
    Profiles test;
    const auto page = test.page();
    page->setFirstname("آو");
    test.stage.service.next("GET /api/v1/me",
        Fault::changed(
            { { "data", { { "user", { { "firstname", "نو" }, { "lastname", "راد" } } } } } }));
    await(test.account->base());
    // The new last name shows that the loaded account has reached the page. Only then does the
    // unchanged first name prove anything.
    QTRY_COMPARE(page->lastname().text, "راد");
    QCOMPARE(page->firstname().text, "آو");
}

// Typing goes on while a save is on its way. The account gets the text that was sent, and the
// longer text stays on the page as unsaved.
void ProfileTest::savesOnlyWhatWasThere()
{
    Profiles test;
    const auto page = test.page();
    page->setFirstname("آوا");
    test.stage.service.next(saving, Fault::none().held());
    auto storing = page->store();
    QVERIFY(test.stage.service.waitFor(saving));
    // The answer is still held here, yet the page already counts as saved, because its text is the
    // text that was sent.
    QVERIFY(!page->isUnsaved());
    page->setFirstname("آوا د");
    QVERIFY(page->isUnsaved());
    test.stage.service.release();
    await(std::move(storing));
    QCOMPARE(test.account->state().user.firstname, "آوا");
    QCOMPARE(page->firstname().text, "آوا د");
    QVERIFY(page->isUnsaved());
}

void ProfileTest::tellsWhatIsTrueAfterALostAnswer()
{
    Profiles test;
    const auto page = test.page();
    page->setFirstname("آوا");
    // This save fails without a success notice, and the name stays unsaved, so the next store()
    // has something to send.
    test.stage.service.next(saving, Fault::brokenOff());
    await(page->store());
    QVERIFY(page->isUnsaved() && test.stage.notice() != "ذخیره شد");
    // Here the missing answer hides a save that did happen. store() must find that out by itself,
    // as the page ends up saved with the usual notice.
    test.stage.service.next(saving, Fault::answerLost());
    await(page->store());
    QVERIFY(!page->isUnsaved());
    QCOMPARE(test.stage.notice(), "ذخیره شد");

    // A lost answer that can't be looked into must not block the rest of the window.
    page->setFirstname("آیدا");
    page->picture()->pick();
    // The upload has to be finished first, so that the lost answer concerns a save with both a
    // name and a picture.
    QTRY_VERIFY(page->picture()->media());
    test.stage.service.next(saving, Fault::answerLost());
    // Reading the account is refused too, so nothing can tell whether the save happened. The page
    // then stays unsaved and says so in the notice, while the account itself shows no loading
    // error.
    test.stage.service.next("GET /api/v1/me", Fault::refused(503));
    await(page->store());
    QCOMPARE(test.stage.notice(), lostAnswer().message);
    QVERIFY(page->isUnsaved() && test.account->loading().error.isEmpty());
    // The end of the outage is enough to settle the open question: the page becomes saved without
    // another call of store().
    Q_EMIT test.stage.container.read(outageProvider)->ended();
    QTRY_VERIFY(!page->isUnsaved());
}

void ProfileTest::checksBeforeItSaves_data()
{
    QTest::addColumn<QString>("firstname");
    QTest::addColumn<QString>("lastname");
    QTest::addColumn<QString>("email");
    QTest::addColumn<bool>("isGood");
    // Two spaces count as an empty name.
    QTest::newRow("blank first name") << "  "
                                      << "راد"
                                      << "" << false;
    QTest::newRow("blank last name") << "آوا"
                                     << ""
                                     << "" << false;
    // The address may be left out, but an address that is given must be well formed.
    QTest::newRow("no address") << "آوا"
                                << "راد"
                                << "" << true;
    QTest::newRow("an address") << "آوا"
                                << "راد"
                                << "a.va-1@mail.rad.info" << true;
    QTest::newRow("a space around it") << "آوا"
                                       << "راد"
                                       << " ava@rad.ir" << false;
    // In a regular expression, "$" also matches before a final line break, so a check that relies
    // on it would let this address through.
    QTest::newRow("a line after it") << "آوا"
                                     << "راد"
                                     << "ava@rad.ir\n"
                                     << false;
    // A plus sign and an ending of six letters are valid, so the check can't limit endings to two
    // to four letters.
    QTest::newRow("a long ending") << "آوا"
                                   << "راد"
                                   << "ava+shop@rad.museum" << true;
}

void ProfileTest::checksBeforeItSaves()
{
    QFETCH(QString, firstname);
    QFETCH(QString, lastname);
    QFETCH(QString, email);
    QFETCH(bool, isGood);
    Profiles test;
    const auto page = test.page();
    page->setFirstname(firstname);
    page->setLastname(lastname);
    page->setEmail(email);
    await(page->store());
    const bool hasError = !page->firstname().error.isEmpty() || !page->lastname().error.isEmpty()
        || !page->email().error.isEmpty();
    QCOMPARE(hasError, !isGood);
    // Wrong input must be stopped before the network: no request at all, against exactly one for
    // good input.
    QCOMPARE(test.stage.service.requests(saving).size(), isGood ? 1 : 0);
}

// A save that is asked for during an upload waits for the picture and then sends both together.
void ProfileTest::waitsForThePicture()
{
    Profiles test;
    const auto page = test.page();
    const auto before = test.account->state().user.avatar;
    test.stage.service.next(uploading, Fault::none().held());
    page->picture()->pick();
    QVERIFY(test.stage.service.waitFor(uploading));
    auto storing = page->store();
    QVERIFY(page->isSaving());
    // There is no event to wait for when nothing should happen, so this gives a save sent too
    // early 50 ms to show up.
    QTest::qWait(50);
    QCOMPARE(test.stage.service.requests(saving).size(), 0);
    test.stage.service.release();
    await(std::move(storing));
    QVERIFY(test.account->state().user.avatar != before);
    QVERIFY(!page->isUnsaved());

    // The picture is saved, so that the next save doesn't send it again.
    await(page->store());
    QVERIFY(test.saved().at("media_id").is_null());
}

// A refused picture doesn't hold back the other fields: the name is saved without a media id, and
// the user is told about the picture.
void ProfileTest::tellsOfAPictureThatDidNotArrive()
{
    Profiles test;
    const auto page = test.page();
    page->setFirstname("آوا");
    // The refusal carries a complete media record with id 7. The null media_id below shows that
    // the record isn't used once the answer says no.
    test.stage.service.next(uploading,
        Fault::declined(
            "این تصویر پذیرفته نشد.", Json { { "id", 7 }, { "path", "x" }, { "size", 1 } })
            .held());
    page->picture()->pick();
    QVERIFY(test.stage.service.waitFor(uploading));
    auto storing = page->store();
    test.stage.service.release();
    await(std::move(storing));
    QCOMPARE(page->picture()->message(), "این تصویر پذیرفته نشد.");
    QVERIFY(test.saved().at("media_id").is_null());
    QCOMPARE(test.account->state().user.firstname, "آوا");
    QVERIFY(test.stage.notice().contains("عکس"));
}

// When a second picture is picked while a save waits for the first, the save takes the second.
void ProfileTest::takesTheNewestPicture()
{
    Profiles test;
    const auto page = test.page();
    // Both uploads are held, so the second pick happens before the first has an answer. That is
    // why release() is called twice below.
    test.stage.service.next(uploading, Fault::none().held(), 2);
    page->picture()->pick();
    QVERIFY(test.stage.service.waitFor(uploading));
    auto storing = page->store();
    test.prepare("newer.jpg");
    page->picture()->pick();
    QVERIFY(test.stage.service.waitFor(uploading, 2));
    test.stage.service.release();
    test.stage.service.release();
    await(std::move(storing));
    // The ending tells the two apart: the first picture was me.png, the second newer.jpg.
    QVERIFY(test.account->state().user.avatar.contains(".jpg?"));

    // The service refuses to save the first picture, and accepts the second.
    for (const auto* name : { "refused.png", "taken.png" }) {
        // The page may still hold an earlier upload, so waiting for any media could end at once.
        // The value from before the pick shows when the new one is there.
        const auto before = page->picture()->media();
        test.prepare(name);
        page->picture()->pick();
        QTRY_VERIFY(page->picture()->media() && page->picture()->media() != before);
        // Only the first round is refused. The second must still go through, so a refused picture
        // may not stay in the way of its successor.
        if (QString(name) == "refused.png")
            test.stage.service.next(saving, Fault::refused(422));
        await(page->store());
    }
    QVERIFY(!page->isUnsaved());
}

void ProfileTest::savesEvenWhenThePageIsLeft()
{
    Profiles test;
    auto page = test.page();
    page->setFirstname("آوا");
    test.stage.service.next(uploading, Fault::none().held());
    page->picture()->pick();
    QVERIFY(test.stage.service.waitFor(uploading));
    // save() leaves the test no task to hold on to, unlike store(). With the page released as
    // well, the work has to keep alive whatever it needs until the upload is answered.
    page->save();
    page.reset();
    test.stage.service.release();
    QVERIFY(test.stage.service.waitFor(saving));
    QVERIFY(!test.saved().at("media_id").is_null());
    // waitFor() only tells that the request arrived. The account changes after the answer, so this
    // has to wait.
    QTRY_COMPARE(test.account->state().user.firstname, "آوا");
}

// A save that waits for an upload must end with the session it began in, or the first user's
// picture would be stored in the next user's account.
void ProfileTest::savesNothingForTheNextUser()
{
    Profiles test;
    const auto page = test.page();
    test.stage.service.next(uploading, Fault::none().held());
    page->picture()->pick();
    QVERIFY(test.stage.service.waitFor(uploading));
    auto storing = page->store();
    await(test.stage.container.read(logoutProvider)->run());
    test.stage.signIn("09350000001");
    // The second account is fully loaded before the upload is answered, so the old save would find
    // a working session if it went on.
    await(test.account->base());
    test.stage.service.release();
    await(std::move(storing));
    QCOMPARE(test.stage.service.requests(saving).size(), 0);
    QVERIFY(test.stage.notice().isEmpty());
}

void ProfileTest::isUsedByKeyboard()
{
    Profiles test;
    test.stage.open("Account/ProfileScreen");
    // Nothing may have the focus, for example before the first Tab, so the item is checked for
    // null first.
    const auto isOn = [&](const QString& name) {
        const auto* focused = test.stage.window().activeFocusItem();
        return focused && focused->objectName() == name;
    };
    test.stage.await("firstname");
    // The number of items before the first name isn't fixed here. The limit of ten ends the loop
    // if the focus never gets there.
    for (int presses = 0; presses < 10 && !isOn("firstname"); ++presses)
        test.stage.press(Qt::Key_Tab);
    QVERIFY(isOn("firstname"));
    test.stage.press(Qt::Key_Return);
    QVERIFY(isOn("lastname"));
    test.stage.press(Qt::Key_Tab);
    QVERIFY(isOn("email"));
    test.stage.press(Qt::Key_Tab, Qt::ShiftModifier);
    QVERIFY(isOn("lastname"));
    // Selecting everything first makes the typed name replace the old one instead of being added
    // to it.
    test.stage.press(Qt::Key_A, Qt::ControlModifier);
    test.stage.type("راد");
    // Return goes on to the next field, so it takes one press to leave the last name and another
    // in the email to save.
    test.stage.press(Qt::Key_Return);
    test.stage.press(Qt::Key_Return);
    QVERIFY(test.stage.service.waitFor(saving));
    QCOMPARE(toQString(test.saved().at("lastname").get_string()), "راد");
}

// Leaving the page with a review that isn't sent brings up a question, and leaving after it was
// sent doesn't.
void ProfileTest::asksBeforeAReviewIsLost()
{
    Profiles test;
    const auto routes = std::make_shared<RouteTable>();
    routes->routes = { { .path = "/", .name = "dashboard" } };
    // The table is replaced before the router is read, so that the router knows the one place this
    // test goes to.
    test.stage.container.replace(routeTableProvider, routes);
    const auto router = test.stage.container.read(goRouterProvider);
    router->start();
    test.stage.open("Account/ProfileScreen", {}, { 1280, 1400 });
    test.stage.click("reviewBody");
    test.stage.type("عالیه");
    router->goNamed("dashboard");
    // Cancelling keeps the user on the page, and the review can be finished below.
    test.stage.click("platform-unlink-cancel");
    QTRY_VERIFY(!test.stage.find("platform-unlink-cancel"));

    test.stage.click("reviewName");
    test.stage.type("آوا");
    test.stage.click("submitReview");
    QVERIFY(test.stage.await("reviewStatus"));
    router->goNamed("dashboard");
    // A question would need a moment to appear, so its absence counts only once the window has
    // settled.
    test.stage.settle();
    QVERIFY(!test.stage.find("platform-unlink-cancel"));
}

void ProfileTest::leavesThePageWhereTheUserWorks()
{
    Profiles test;
    test.stage.open("Account/ProfileScreen", { { "openReview", true } }, { 380, 600 });
    const auto placeOf = [&](const QString& name) {
        const auto* item = test.stage.find(name);
        // An item that doesn't exist gives -1, which fails the "> 0" checks like an item above the
        // window does.
        return item ? item->mapToScene({ 0, 0 }).y() : -1;
    };
    QVERIFY(test.stage.await("reviewName"));
    // The window is 600 high, so a top edge between 0 and 600 means that opening with openReview
    // has brought the review form into view.
    QTRY_VERIFY(placeOf("submitReview") > 0 && placeOf("submitReview") < 600);
    test.stage.await("lastname")->forceActiveFocus(Qt::TabFocusReason);
    test.stage.press(Qt::Key_A, Qt::ControlModifier);
    test.stage.press(Qt::Key_Delete);
    // The error of the empty name makes the form longer.
    test.stage.press(Qt::Key_Return);
    test.stage.press(Qt::Key_Return);
    test.stage.settle();
    // The page was opened at the review, but by now the user works in the fields above. Neither
    // that request nor the longer form may move the email out of view.
    QVERIFY(placeOf("email") > 0 && placeOf("email") < 600);
}

// The class with Q_OBJECT is defined in a .cpp file, so its generated .moc has to be included at
// the end.
PALINDORVEX_TEST(ProfileTest)
#include "profile_test.moc"
