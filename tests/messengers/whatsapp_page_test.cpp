/*
 * Tests how a WhatsApp account is linked, shown, repaired and unlinked, in a Shop whose test
 * service can be put into a condition, given a fault for a coming request, or moved on in time.
 * Some tests hand made-up Platform values to whatsappState, whatsappHeadline and isWhatsappLinked
 * and need no page at all. The others open a page through the struct Whatsapp and work it by
 * clicks or keys. Conditions and faults have to be set before the step that sends the request they
 * are meant for.
 */
#include "core/design/theme.h"
#include "core/router/router.h"
#include "features/messengers/whatsapp/whatsapp_page.h"
#include "platform/shop.h"

using namespace palindorvex;
using namespace palindorvex::messengers;

namespace {

// The tests use these texts both to prepare an answer and to wait for the request, so they must
// match its method and path exactly.
constexpr auto repliesRequest = "PATCH /api/v1/platforms/whatsapp/channel-replies";
constexpr auto unlinkRequest = "DELETE /api/v1/platforms/whatsapp";

/// The shop with its page of WhatsApp.
struct Whatsapp : Shop {
    // The phone number chooses the user. The default one has WhatsApp linked already, while
    // Shop::newcomer begins with the steps to link it.
    explicit Whatsapp(const QString& phone = StandIn::phone, Pace pace = Pace::Fast)
        : Shop(phone, pace)
    {
        opened = "whatsapp";
        // Without this, an animation of the page would never end.
        container.read(themeProvider)->setReducedMotion(true);
    }

    // Returns once the landmark is there and the page has settled. An account in trouble or a user
    // without one sees other controls, so such tests name a landmark of their own.
    void show(const QString& landmark = "whatsapp-saved-chats")
    {
        Stage::open("Messengers/WhatsappWorkspace");
        Stage::await(landmark);
        settle();
    }
    // The switch must be on the page, because the result of find is used without a check.
    bool isOn(const QString& toggle) { return find(toggle)->property("checked").toBool(); }
    // Goes from the account menu to the confirmed dialog by keys alone. It leaves the outcome
    // open, since unlinksByKeyboard calls it once for a refusal and once for a success.
    void unlinkByKeyboard()
    {
        reach("whatsapp-account-menu");
        press(Qt::Key_Return);
        Stage::await("whatsapp-unlink");
        settle();
        // Down moves to the entry for unlinking in the open menu, and Enter then chooses it.
        press(Qt::Key_Down);
        press(Qt::Key_Return);
        Stage::await("platform-unlink-confirm");
        settle();
        reach("platform-unlink-confirm");
        // A dialog ignores Enter at first, so that a double press doesn't confirm it.
        QTest::qWait(500);
        press(Qt::Key_Return);
    }
};

platform::Platform linked(platform::WhatsappConnection connection)
{
    // Any account in the given connection is replaced by this one. Its number is in the
    // international form, which the page shows as 09121234567.
    connection.account = platform::WhatsappAccount { .phone = "989121234567" };
    return { .name = "whatsapp", .status = true, .connection = connection };
}

}

/// Tests the page of WhatsApp.
class WhatsappPageTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void tellsWhatHelps_data();
    void tellsWhatHelps();
    void namesTheAccount();
    void keepsThePageOfAnAccountInTrouble();
    void tellsWhyNothingCanBeLinked();
    void welcomesWhoHasJustLinked();
    void putsRefusedRepliesBack();
    void unlinksByKeyboard();
    void comesBackFromANewLink();
    void renewsWhatRanOut_data();
    void renewsWhatRanOut();
};

// `state` lists what the page offers, joined in the order in which tellsWhatHelps collects it: the
// label, the word for waiting if there is advice, the texts of the two buttons, then words for
// support and for an account that can't be unlinked.
void WhatsappPageTest::tellsWhatHelps_data()
{
    QTest::addColumn<platform::WhatsappConnection>("connection");
    QTest::addColumn<QString>("state");
    QTest::addColumn<QString>("headline");
    // Being connected outweighs the next action: a new pairing is suggested here, but no button
    // for it is expected.
    QTest::newRow("connected") << platform::WhatsappConnection { .state = "connected",
        .connected = true,
        .nextAction = "restart_pairing" }
                               << "متصل"
                               << "فعال";
    // The label, the word for waiting and the word for staying are expected, so this user gets
    // advice but can neither reconnect nor unlink.
    QTest::newRow("restricted for a while")
        << platform::WhatsappConnection { .state = "action_required",
               .reasonCode = "temporary_ban",
               .nextAction = "wait" }
        << "محدودیت موقت حساب، صبر، بماند"
        << "محدودیت موقت حساب";
    // The headline is coarser than the label. It asks for action although the state says that the
    // connection is being restored.
    QTest::newRow("on its way back")
        << platform::WhatsappConnection { .state = "reconnecting", .nextAction = "wait" }
        << "در حال اتصال مجدد، صبر"
        << "نیاز به اقدام شما";
    QTest::newRow("signed out on the phone")
        << platform::WhatsappConnection { .state = "action_required",
               .reasonCode = "logged_out",
               .nextAction = "restart_pairing" }
        << "نیاز به اقدام شما، اتصال مجدد"
        << "نیاز به اقدام شما";
    // No next action is given, so the state alone must bring up the button for linking again.
    QTest::newRow("a new link was begun and left")
        << platform::WhatsappConnection { .state = "awaiting_pairing" } << "منتظر اتصال، اتصال مجدد"
        << "نیاز به اقدام شما";
    QTest::newRow("down") << platform::WhatsappConnection { .state = "service_unavailable",
        .nextAction = "retry_status" }
                          << "سرویس در دسترس نیست، بررسی دوباره"
                          << "سرویس در دسترس نیست";
    QTest::newRow("for the support") << platform::WhatsappConnection { .state = "action_required",
        .nextAction = "contact_support" }
                                     << "نیاز به اقدام شما، پشتیبانی"
                                     << "نیاز به اقدام شما";
}

void WhatsappPageTest::tellsWhatHelps()
{
    QFETCH(platform::WhatsappConnection, connection);
    const auto account = whatsappState(linked(connection));
    // What doesn't apply is collected as an empty text and removed below, so that join leaves no
    // stray commas. A signed-out account gives its label and the text for linking again, and
    // nothing else.
    QStringList state { account.status.label, account.advice.isEmpty() ? "" : "صبر",
        account.reconnect, account.checkAgain, account.needsSupport ? "پشتیبانی" : "",
        account.canUnlink ? "" : "بماند" };
    state.removeAll("");
    QTEST(state.join("، "), "state");
    QTEST(whatsappHeadline(linked(connection)).label, "headline");
}

void WhatsappPageTest::namesTheAccount()
{
    auto detail = linked({ .state = "connected", .connected = true });
    // Without a full name the number serves as the name, and the handle stays empty so that the
    // number isn't shown twice.
    QCOMPARE(whatsappState(detail).name, "09121234567");
    QVERIFY(whatsappState(detail).handle.isEmpty());
    detail.fullname = "نارون";
    // Names like this one are made up by WhatsApp, and not shown.
    detail.connection->account->displayName = "wa_u123";
    QCOMPARE(whatsappState(detail).name, "نارون");
    // Now that there is a real name, the number moves to the handle.
    QCOMPARE(whatsappState(detail).handle, "09121234567");
    // The whole value is replaced, so neither a name nor an account is left and a general label
    // has to do.
    detail = { .name = "whatsapp" };
    QCOMPARE(whatsappState(detail).name, "حساب متصل‌شده");
}

/// In the same condition, a user without an account sees the steps to link one.
void WhatsappPageTest::keepsThePageOfAnAccountInTrouble()
{
    platform::Platform detail { .name = "whatsapp",
        .connection = platform::WhatsappConnection { .state = "checking" } };
    // A connection that is still being checked doesn't count as linked by itself. One saved chat
    // is enough to change that, as shown below.
    QVERIFY(!isWhatsappLinked(detail));
    detail.chats = QList<platform::Chat> { { .id = 1 } };
    QVERIFY(isWhatsappLinked(detail));
    QVERIFY(isWhatsappLinked(linked({ .state = "action_required" })));
    QVERIFY(!isWhatsappLinked({}));
}

void WhatsappPageTest::tellsWhyNothingCanBeLinked()
{
    Whatsapp shop;
    // The default user has an account, so it is removed first. Otherwise the page would show that
    // account and not the reason why none can be linked.
    await(shop.messengers->destroy("whatsapp"));
    shop.service.setCondition("whatsapp", "contact_support");
    shop.show("whatsapp-contact-support");
    QVERIFY(!shop.find("nextStep"));
    // The page doesn't hear of the new condition by itself. The click on the check below fetches
    // it, and then the steps appear.
    shop.service.setCondition("whatsapp", "unconfigured");
    shop.click("whatsapp-check-connection");
    shop.Stage::await("nextStep");
}

void WhatsappPageTest::welcomesWhoHasJustLinked()
{
    Whatsapp shop(Shop::newcomer);
    shop.show("nextStep");
    shop.click("nextStep");
    shop.click("whatsapp-method-qr");
    shop.click("nextStep");
    shop.Stage::await("whatsapp-qr");
    // The test service links WhatsApp as its time passes, as if the picture had been scanned.
    // Until then the button for the next step isn't expected to work.
    shop.service.passTime(15'000);
    QTRY_VERIFY(shop.find("nextStep")->isEnabled());
    shop.click("nextStep");
    shop.Stage::await("whatsapp-connected-later");
    shop.click("whatsapp-connected-later");
    shop.Stage::await("whatsapp-saved-chats");
}

void WhatsappPageTest::putsRefusedRepliesBack()
{
    const QString toggle = "whatsapp-channel-replies-switch";
    Whatsapp shop;
    shop.show();
    // The refusal is prepared before the key is pressed and held until release, so the state in
    // between can be looked at.
    shop.service.next(repliesRequest, Fault::declined("الان نمی‌شود.").held());
    shop.reach(toggle);
    shop.press(Qt::Key_Space);
    QVERIFY(shop.service.waitFor(repliesRequest));
    // The switch moves at once, and the other controls are disabled until the service has answered.
    QVERIFY(shop.isOn(toggle));
    QTRY_VERIFY(!shop.find(toggle)->isEnabled());
    QVERIFY(!shop.find("whatsapp-check-connection")->isEnabled());
    shop.service.release();
    QTRY_VERIFY(!shop.isOn(toggle));
    // The notice is the page's own sentence and not the text of the refusal. Unlinking differs:
    // there the service's text is shown.
    QCOMPARE(shop.notice(), "تغییر ذخیره نشد. دوباره امتحان کن.");
    // An item that is disabled loses the keyboard focus in Qt Quick, so the page has to give it
    // back to the switch.
    QTRY_COMPARE(shop.window().activeFocusItem(), shop.find(toggle));

    // The service may accept the change with an empty answer.
    shop.service.next(repliesRequest, Fault::page(200, ""));
    QTRY_VERIFY(shop.find(toggle)->isEnabled());
    shop.click(toggle);
    // The refused request counts as the first, so this waits for the second.
    QVERIFY(shop.service.waitFor(repliesRequest, 2));
    QTRY_VERIFY(shop.find(toggle)->isEnabled());
    QVERIFY(shop.isOn(toggle));
    // The empty answer tells nothing about the setting, so the stored account must have taken the
    // new value from the change itself.
    QVERIFY(shop.detail().health().channelReplies.value());
}

void WhatsappPageTest::unlinksByKeyboard()
{
    Whatsapp shop;
    shop.show();
    // The fault is meant for one request. The first attempt is refused by it, and the second,
    // further down, goes through.
    shop.service.next(unlinkRequest, Fault::refused(422, "الان نمی‌شود."));
    shop.unlinkByKeyboard();
    QTRY_COMPARE(shop.notice(), "الان نمی‌شود.");
    // After a refusal both the page and the service must still have the chats.
    QVERIFY(shop.find("whatsapp-saved-chats"));
    QVERIFY(!shop.service.chats("whatsapp").isEmpty());
    // The menu has to be usable again before the second attempt can reach it by Tab.
    QTRY_VERIFY(shop.find("whatsapp-account-menu")->isEnabled());
    shop.settle();

    shop.unlinkByKeyboard();
    shop.Stage::await("nextStep");
    QVERIFY(!shop.find("whatsapp-saved-chats"));
    QVERIFY(shop.service.chats("whatsapp").isEmpty());
}

/// The account's page stays open below the page on which it is linked again.
void WhatsappPageTest::comesBackFromANewLink()
{
    Whatsapp shop;
    shop.service.setCondition("whatsapp", "logged_out");
    shop.show("whatsapp-open-reconnect");
    // Begins the new link behind the open page, without its controls. The account isn't connected
    // yet, so the button for linking again must still be there.
    await(shop.messengers->connectWhatsapp("phone", "09121234567"));
    shop.settle();
    QVERIFY(shop.find("whatsapp-saved-chats"));
    QVERIFY(shop.find("whatsapp-open-reconnect"));
    shop.service.passTime(15'000);
    // The service has linked the account by now, but the shop learns of it only by asking.
    await(shop.messengers->checkWhatsappConnection());
    QTRY_VERIFY(!shop.find("whatsapp-open-reconnect"));
    // The page that welcomes a newly linked user must not appear for somebody who comes back to an
    // existing account.
    QVERIFY(!shop.find("whatsapp-connected-later"));
    QVERIFY(shop.find("whatsapp-add-chat")->isEnabled());
}

// `method` is the control that chooses the way to link, and `challenge` the control that shows
// what has to be scanned or typed on the phone.
void WhatsappPageTest::renewsWhatRanOut_data()
{
    QTest::addColumn<QString>("method");
    QTest::addColumn<QString>("challenge");
    QTest::newRow("picture") << "whatsapp-method-qr"
                             << "whatsapp-qr";
    QTest::newRow("code") << "whatsapp-method-pair"
                          << "whatsapp-pairing-code";
}

/// Links a signed-out account again by keyboard. Its first code has expired already.
void WhatsappPageTest::renewsWhatRanOut()
{
    QFETCH(QString, method);
    QFETCH(QString, challenge);
    // The time stands still, so that the stand-in doesn't link WhatsApp by the old code.
    Whatsapp shop(StandIn::phone, Pace::ByHand);
    shop.service.setCondition("whatsapp", "logged_out");
    // The page is opened directly below and not through show of the struct, so the state of the
    // account is loaded here first.
    await(shop.messengers->show("whatsapp"));
    const Json old { { "data",
        { { "connection", { { "challenge_expires_at", "2026-01-01T00:00:00Z" } } } } } };
    // The first connect is answered with an expiry in the past, so its code has run out on
    // arrival. The next connect gets an ordinary answer.
    shop.service.next("POST /api/v1/platforms/whatsapp/connect", Fault::changed(old));
    shop.Stage::open("Connecting/WhatsappReconnect", { { "messenger", "whatsapp" } });
    shop.Stage::await(method);
    shop.settle();
    shop.reach(method);
    shop.press(Qt::Key_Space);
    shop.reach("nextStep");
    shop.press(Qt::Key_Return);
    // Linking by code needs the phone number first, while the picture comes right after the choice
    // of the way.
    if (method == "whatsapp-method-pair") {
        shop.Stage::await("whatsapp-phone");
        shop.settle();
        shop.reach("whatsapp-phone");
        // Selects any number that is in the field already, so that the typed one replaces it. The
        // spaces in the new number must be accepted.
        shop.press(Qt::Key_A, Qt::ControlModifier);
        shop.type("0912 123 4567");
        shop.press(Qt::Key_Return);
    }
    shop.Stage::await("challenge-expired");
    // An expired code must not be shown at all, as the user would try it in vain.
    QVERIFY(!shop.find(challenge));
    shop.settle();
    // Once the code has expired, the side button asks for a new one instead of leading back.
    shop.reach("sideStep");
    shop.press(Qt::Key_Return);
    shop.Stage::await(challenge);
    QVERIFY(!shop.find("challenge-expired"));
    // Time moves only by hand in this test, so the new code can't be used up before this line. The
    // account is then linked by the new code.
    shop.service.passTime(15'000);
    await(shop.messengers->checkWhatsappConnection());
    QVERIFY(shop.detail().health().connected);
}

PALINDORVEX_TEST(WhatsappPageTest)
#include "whatsapp_page_test.moc"
