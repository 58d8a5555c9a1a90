/*
 * Tests the page of a messenger account against a service whose answers the tests can replace,
 * refuse or hold back. Some tests call visit() and read the face of the page object; others call
 * show() and click or type on the real screen. A fault is queued with next() just before the
 * action that should meet it, and a later request gets the normal answer again. Answers arrive
 * through the event loop, so results that depend on them are awaited or polled with QTRY macros,
 * while plain QCOMPARE checks what must hold at once.
 */
#include "core/design/theme.h"
#include "features/messengers/accounts/account_page.h"
#include "platform/shop.h"

using namespace palindorvex;
using namespace palindorvex::messengers;

namespace {

/// The shop with the page of one of its accounts.
struct Account : Shop {
    explicit Account(const QString& messenger, const QString& phone = StandIn::phone)
        : Shop(phone)
    {
        // An inherited member cannot stand in the initializer list, so it is set here. visit() and
        // show() both read it.
        opened = messenger;
    }
    // Initialized after the Shop base, whose container it needs, and released before that base is
    // destroyed.
    std::shared_ptr<AccountPage> page = container.read(accountPageProvider);

    // Loads the page without a screen. It returns before the answer is there, so a test can still
    // see the loading face.
    void visit() { page->open(opened); }
    // Opens the real screen and waits for the saved chats, so it suits an account that is already
    // linked.
    void show()
    {
        // Without this, an animation of the page would never end.
        container.read(themeProvider)->setReducedMotion(true);
        Stage::open("Messengers/AccountScreen", { { "messenger", opened } });
        Stage::await(opened + "-saved-chats");
        settle();
    }
};

}

/// Tests the page of an account.
class AccountTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void welcomesANewAccountOnce();
    void goesBackToTheStepsAfterUnlinking();
    void knowsWhatWillCome();
    void triesAgainAfterAFailure();
    // Qt Test calls the slot ending in _data first, then runs the slot of the same name once for
    // each row it added.
    void leadsOnFromAnEmptyAnswer_data();
    void leadsOnFromAnEmptyAnswer();
    void keepsItsContentWhenARefreshFails();
    void showsHowTheLinkIs_data();
    void showsHowTheLinkIs();
    void asksBeforeItPauses();
    void tellsOfARefusalOnAnotherPage();
    void removesAChat();
    void unlinksByKeyboard();
};

void AccountTest::welcomesANewAccountOnce()
{
    Account shop("splus", Shop::newcomer);
    shop.visit();
    QCOMPARE(shop.page->face(), AccountPage::LoadingSetup);
    QTRY_COMPARE(shop.page->face(), AccountPage::Setup);
    QCOMPARE(shop.page->headline().label, "هنوز وصل نشده");

    // Storing the number is just the first step: the face stays Setup until the code is verified,
    // and then turns to Welcome.
    await(shop.messengers->store("splus", "09121234560"));
    QCOMPARE(shop.page->face(), AccountPage::Setup);
    await(shop.messengers->splusVerify("12345"));
    QCOMPARE(shop.page->face(), AccountPage::Welcome);
    shop.page->endWelcome();
    QCOMPARE(shop.page->face(), AccountPage::Workspace);

    // Asks the provider for the page again and opens the same messenger. The welcome was ended
    // above, so this visit must lead to Workspace.
    const auto later = shop.container.read(accountPageProvider);
    later->open("splus");
    // The face is compared after loading ends, so that a passing state is not taken for the
    // result.
    QTRY_VERIFY(!later->isLoading());
    QCOMPARE(later->face(), AccountPage::Workspace);
}

void AccountTest::goesBackToTheStepsAfterUnlinking()
{
    Account shop("splus");
    shop.visit();
    QTRY_COMPARE(shop.page->face(), AccountPage::Workspace);
    await(shop.messengers->destroy("splus"));
    // Checked twice: at once after unlinking, and again when loading is over, so that a late
    // answer cannot bring the workspace back.
    QCOMPARE(shop.page->face(), AccountPage::Setup);
    QTRY_VERIFY(!shop.page->isLoading());
    QCOMPARE(shop.page->face(), AccountPage::Setup);
}

/// While the page loads, its skeleton already has the form of what follows.
void AccountTest::knowsWhatWillCome()
{
    Account shop("splus");
    // With the list of messengers fetched first, the page can tell before its own answer that the
    // account is linked. It therefore shows Loading, while the newcomer in the first test gets
    // LoadingSetup.
    await(shop.messengers->index());
    shop.visit();
    QCOMPARE(shop.page->face(), AccountPage::Loading);
    QVERIFY(shop.page->headline().label.isEmpty());
}

void AccountTest::triesAgainAfterAFailure()
{
    Account shop("rubika_plus");
    // Meets the first load alone; the load() at the end gets the normal answer and reaches
    // Workspace.
    shop.service.next("GET /api/v1/platforms/rubika_plus", Fault::declined("فعلاً نه."));
    shop.visit();
    QTRY_COMPARE(shop.page->face(), AccountPage::Failed);
    QCOMPARE(shop.page->loadError(), "فعلاً نه.");
    // Loading another messenger must not remove the error.
    await(shop.messengers->show("splus"));
    QCOMPARE(shop.page->face(), AccountPage::Failed);
    shop.page->load();
    QTRY_COMPARE(shop.page->face(), AccountPage::Workspace);
}

void AccountTest::leadsOnFromAnEmptyAnswer_data()
{
    QTest::addColumn<QString>("phone");
    QTest::addColumn<Json>("answer");
    QTest::addColumn<AccountPage::Face>("face");
    // Two answers that report success but lack content: the first has no data, the second has data
    // without a name.
    const Json without = { { "status", true } };
    const Json nameless = { { "status", true }, { "data", { { "status", true } } } };
    const QString owner = StandIn::phone, newcomer = Shop::newcomer;
    // The same empty answer means different things. For a linked account it is a failure, but for
    // a newcomer the setup steps are still the right way on.
    QTest::newRow("connected, no data") << owner << without << AccountPage::Failed;
    QTest::newRow("connected, no name") << owner << nameless << AccountPage::Failed;
    QTest::newRow("not connected, no data") << newcomer << without << AccountPage::Setup;
    QTest::newRow("not connected, no name") << newcomer << nameless << AccountPage::Setup;
}

void AccountTest::leadsOnFromAnEmptyAnswer()
{
    QFETCH(QString, phone);
    QFETCH(Json, answer);
    Account shop("splus", phone);
    // Tells the page whether the account is linked, which the empty answer that follows cannot do.
    await(shop.messengers->index());
    shop.service.next("GET /api/v1/platforms/splus", Fault::answered(answer));
    shop.visit();
    QTRY_VERIFY(!shop.page->isLoading());
    QTEST(shop.page->face(), "face");
    // The queued answer is used up, so this load gets the real one: Workspace for the owner, Setup
    // for the newcomer.
    shop.page->load();
    const bool isOwner = phone == StandIn::phone;
    QTRY_COMPARE(shop.page->face(), isOwner ? AccountPage::Workspace : AccountPage::Setup);
}

void AccountTest::keepsItsContentWhenARefreshFails()
{
    Account shop("splus");
    shop.show();
    // Queued after show(), or the first load of the screen would use up the refusal and the chats
    // would never appear.
    shop.service.next("GET /api/v1/platforms/splus", Fault::declined("فعلاً نه."));
    shop.click("splus-check-connection");
    QTRY_COMPARE(shop.notice(), "فعلاً نه.");
    QVERIFY(shop.find("splus-saved-chats"));
}

void AccountTest::showsHowTheLinkIs_data()
{
    // The state column joins the name, the status label and the ways out. For "down", the phone
    // 00989121234567 becomes 09121234567, followed by the label and the offer to check again.
    QTest::addColumn<platform::Platform>("detail");
    QTest::addColumn<QString>("state");
    QTest::addColumn<QString>("headline");
    const auto account = [](const char* name, const char* state, bool isConnected = false) {
        return platform::Platform { .name = name,
            .status = true,
            .phone = "00989121234567",
            .connection
            = platform::WhatsappConnection { .state = state, .connected = isConnected } };
    };
    // Has neither a phone nor a connection: the full name stands in, without its outer spaces, and
    // the status alone makes it count as connected.
    const platform::Platform unchecked { .name = "splus", .fullname = " نارون ", .status = true };
    QTest::newRow("never checked") << unchecked << "نارون: متصل"
                                   << "فعال";
    QTest::newRow("connected") << account("eitaa_account", "connected", true) << "09121234567: متصل"
                               << "فعال";
    QTest::newRow("signed out") << account("rubika_plus", "auth_required")
                                << "09121234567: نیاز به اقدام شما، اتصال مجدد"
                                << "نیاز به اقدام شما";
    QTest::newRow("down") << account("splus", "service_unavailable")
                          << "09121234567: سرویس در دسترس نیست، بررسی دوباره"
                          << "سرویس در دسترس نیست";
    QTest::newRow("on its way back")
        << account("splus", "reconnecting") << "09121234567: در حال اتصال مجدد"
        << "نیاز به اقدام شما";
}

void AccountTest::showsHowTheLinkIs()
{
    QFETCH(platform::Platform, detail);
    const auto account = accountState(detail);
    auto state = account.name + ": " + account.status.label;
    // Reconnecting comes before checking again, and an empty text adds nothing. The "connected"
    // row thus ends after its label, with no trailing comma.
    for (const auto& wayOut : { account.reconnect, account.checkAgain }) {
        if (!wayOut.isEmpty())
            state += "، " + wayOut;
    }
    QTEST(state, "state");
    QVERIFY(account.handle.isEmpty());
    QTEST(accountHeadline(detail).label, "headline");
}

void AccountTest::asksBeforeItPauses()
{
    const auto request = "PUT /api/v1/platforms/splus";
    Account shop("splus");
    shop.show();
    shop.click("platform-sending-switch");
    shop.click("platform-unlink-cancel");
    // Waits until the dialog is gone, then makes sure that cancelling sent no request and left the
    // switch on.
    QTRY_VERIFY(!shop.find("platform-unlink-cancel"));
    QVERIFY(shop.service.requests(request).isEmpty());
    QVERIFY(shop.find("platform-sending-switch")->property("checked").toBool());

    // A refused change must leave the switch on and show the message of the service.
    shop.service.next(request, Fault::refused(422, "الان نمی‌شود."));
    shop.click("platform-sending-switch");
    shop.click("platform-unlink-confirm");
    QTRY_COMPARE(shop.notice(), "الان نمی‌شود.");
    QVERIFY(shop.find("platform-sending-switch")->property("checked").toBool());

    // No fault is queued this time, so the same two clicks do pause sending.
    shop.click("platform-sending-switch");
    shop.click("platform-unlink-confirm");
    QTRY_VERIFY(!shop.detail().isSending());
    // Switching sending on needs no confirmation.
    QTRY_VERIFY(
        shop.find("platform-sending-switch") && shop.find("platform-sending-switch")->isEnabled());
    shop.click("platform-sending-switch");
    QTRY_VERIFY(shop.detail().isSending());
}

void AccountTest::tellsOfARefusalOnAnotherPage()
{
    const auto request = "PUT /api/v1/platforms/splus";
    Account shop("splus");
    shop.show();
    // held() keeps the answer back until release(), which leaves time to change pages while the
    // request is under way.
    shop.service.next(request, Fault::refused(422, "الان نمی‌شود.").held());
    shop.click("platform-sending-switch");
    shop.click("platform-unlink-confirm");
    // The request must have reached the service before the page is left; otherwise the test would
    // not cover an answer that arrives later.
    QVERIFY(shop.service.waitFor(request));
    shop.Stage::open("Core/Error404");
    QVERIFY(shop.service.release());
    // Away from the account page, the notice also names the messenger. On the page itself, as in
    // asksBeforeItPauses(), the message stands alone.
    QTRY_COMPARE(shop.notice(),
        "پیام‌رسان سروش‌پلاس (اکانت): الان نمی‌شود.");
}

void AccountTest::removesAChat()
{
    Account shop("splus");
    shop.show();
    // The id comes from the service, because the name of the delete button ends with it.
    const auto chat = shop.service.chats("splus").first();
    const auto button = "splus-chat-delete-" + QString::number(chat);
    // The deletion will succeed, but its answer is held so that the disabled buttons can be
    // observed. The star stands for the id of the chat.
    shop.service.next("DELETE /api/v1/chats/*", Fault::none().held());
    shop.click(button);
    shop.click("platform-unlink-confirm");
    QVERIFY(shop.service.waitFor("DELETE /api/v1/chats/*"));
    // While one action runs, the others are disabled.
    QTRY_VERIFY(!shop.find("splus-refresh-chats")->isEnabled());
    QVERIFY(!shop.find("splus-add-chat")->isEnabled());
    shop.service.release();
    // The chat must vanish from the screen and from the service, and the other actions must become
    // available again.
    QTRY_VERIFY(!shop.find(button));
    QVERIFY(!shop.service.chats("splus").contains(chat));
    QTRY_VERIFY(shop.find("splus-add-chat")->isEnabled());
}

void AccountTest::unlinksByKeyboard()
{
    Account shop("splus");
    shop.show();
    // From here on the test uses keys alone, with no click, to get through the menu and the
    // confirmation.
    shop.reach("splus-account-menu");
    shop.press(Qt::Key_Return);
    shop.Stage::await("splus-unlink");
    // The menu has the keyboard once it is open.
    shop.settle();
    // One step down has to land on the unlink entry, so this depends on the order of the menu.
    shop.press(Qt::Key_Down);
    shop.press(Qt::Key_Return);
    shop.Stage::await("platform-unlink-confirm");
    // Lets the dialog come to rest before the focus is moved to its confirm button.
    shop.settle();
    shop.reach("platform-unlink-confirm");
    shop.press(Qt::Key_Return);
    // Checks the stored state first, then that the screen has dropped the chats of the unlinked
    // account.
    QTRY_VERIFY(!shop.detail().isLinked());
    QTRY_VERIFY(!shop.find("splus-saved-chats"));
}

// The class with Q_OBJECT is declared in this .cpp file, so the moc file has to be included after
// it.
PALINDORVEX_TEST(AccountTest)
#include "account_test.moc"
