/*
 * Drives the pages of single messengers through a `Shop`, whose service records requests and can
 * hold, refuse or decline an answer. The tests about failures queue a fault, act once to meet it,
 * then act again: the fault is used up by then, so the second try goes through. They check both
 * sides, what the page shows and what the service or the controller's row holds. Waiting checks
 * are used where the page reacts later, and `settle` comes before checks that something is absent.
 */
#include "config/store_config.h"
#include "core/design/theme.h"
#include "features/platform_kit/workspace/account_access.h"
#include "features/platform_kit/workspace/load_errors.h"
#include "message/players.h"
#include "platform/shop.h"

#include <QSignalSpy>

using namespace palindorvex;
using namespace palindorvex::platform_kit;

/// A messenger's page: its limits, its saved chats, its help, and what it says when it can't open.
class WorkspaceTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    // Runs after each test, also when a check has ended it early, so the store type that
    // `asksForConsent` sets can't reach the next test.
    void cleanup() { StoreConfig::setType(StoreType::Windows); }

    void putsARefusedSwitchBack_data();
    void putsARefusedSwitchBack();
    void showsNoLimitsWhereNoneAreKnown();
    void removesAChat();
    void turnsThePages();
    void tellsOfTheSignaturesOnce();
    void staysWhenUnlinkingIsRefused();
    void knowsAnExpiredSignIn();
    void answersQuestionsByKeyboard();
    void asksForConsent();

private:
    static void openPage(Shop& shop, const QString& messenger)
    {
        // Without reduced motion, a spinner on the page never lets it settle.
        shop.container.read(themeProvider)->setReducedMotion(true);
        shop.Stage::open("KitGallery/Workspace", { { "messenger", messenger } });
    }
};

// Both rows have to end in the same notice, so the declined row's own text is not what the switch
// reports.
void WorkspaceTest::putsARefusedSwitchBack_data()
{
    QTest::addColumn<Fault>("fault");
    QTest::newRow("refused") << Fault::refused(500);
    QTest::newRow("declined") << Fault::declined("فعلاً نه.");
}

void WorkspaceTest::putsARefusedSwitchBack()
{
    QFETCH(Fault, fault);
    const QString request = "PATCH /api/v1/platforms/eitaa/video-compression";
    const QString name = "platform-video-compression-switch-eitaa";
    Shop shop;
    // Holding the answer leaves time to look at the switch between the click and the refusal.
    shop.service.next(request, fault.held());
    shop.Stage::open("PlatformKit/PlatformFileLimitsCard", { { "messenger", "eitaa" } });
    auto* toggle = shop.Stage::await(name);
    QVERIFY(toggle->property("checked").toBool());
    shop.click(name);
    // The switch turns off before the service has answered, and is disabled meanwhile so that a
    // second click can't overlap the first.
    QTRY_VERIFY(!toggle->property("checked").toBool() && !toggle->isEnabled());
    QVERIFY(shop.service.waitFor(request));
    // A directory that loads before the change is saved doesn't turn the switch back.
    await(shop.messengers->index());
    QVERIFY(!toggle->property("checked").toBool());
    shop.service.release();
    QTRY_VERIFY(toggle->property("checked").toBool() && toggle->isEnabled());
    QTRY_COMPARE(shop.notice(), "تغییر ذخیره نشد. دوباره امتحان کن.");

    // The fault was used up by the first request, so this one succeeds. The count of 2 includes
    // the refused request.
    shop.click(name);
    QTRY_COMPARE(shop.service.requests(request).size(), 2);
    QTRY_VERIFY(toggle->isEnabled());
    QVERIFY(!toggle->property("checked").toBool());
    QVERIFY(!shop.row("eitaa").videoCompression->enabled);
    // Loading the directory again shows that the service has kept the change, and not just the row
    // in memory.
    await(shop.messengers->index());
    QVERIFY(!shop.row("eitaa").videoCompression->enabled);
}

void WorkspaceTest::showsNoLimitsWhereNoneAreKnown()
{
    Shop shop;
    const auto* card
        = shop.Stage::open("PlatformKit/PlatformFileLimitsCard", { { "messenger", "igap" } });
    // A card without data has no height either, so the directory must be loaded before a height of
    // 0 proves anything.
    QTRY_VERIFY(shop.messengers->directoryLoading().isLoaded);
    shop.settle();
    QCOMPARE(card->implicitHeight(), 0);
}

// Goes through the dialog three times: cancelled, which may send nothing; refused, which must show
// the service's reason and keep the chat; and confirmed, which removes it from both the page and
// the service.
void WorkspaceTest::removesAChat()
{
    Shop shop;
    openPage(shop, "eitaa");
    const auto chat = shop.service.chats("eitaa").first();
    const auto button = "eitaa-chat-delete-" + QString::number(chat);
    shop.Stage::await(button);
    shop.click(button);
    shop.click("platform-unlink-cancel");
    // Waits until the dialog is gone before counting requests and pressing the delete button
    // again.
    QTRY_VERIFY(!shop.find("platform-unlink-cancel"));
    QVERIFY(shop.service.requests("DELETE *").isEmpty());

    shop.service.next("DELETE /api/v1/chats/*", Fault::refused(422, "این چت در حال استفاده است."));
    shop.click(button);
    shop.click("platform-unlink-confirm");
    shop.Stage::await("این چت در حال استفاده است.");
    QVERIFY(shop.find(button));

    shop.click(button);
    shop.click("platform-unlink-confirm");
    QTRY_VERIFY(!shop.find(button));
    QVERIFY(!shop.service.chats("eitaa").contains(chat));
}

void WorkspaceTest::turnsThePages()
{
    Shop shop;
    openPage(shop, "telegram");
    shop.Stage::await("platform-chat-next-bottom");
    // The content's height is read next, so the layout has to be final by now.
    shop.settle();
    auto* view = shop.find("workspace");
    // Scrolls to the very end: content 2000 high in a view 800 high gives 1200.
    view->setProperty("contentY", view->property("contentHeight").toReal() - view->height());
    shop.settle();
    shop.click("platform-chat-next-bottom");
    // Measures the upper button against the view and not the content, so the value changes as the
    // page scrolls.
    const auto place
        = [&] { return shop.find("platform-chat-next-top")->mapToItem(view, QPointF()).y(); };
    // Turning a page must bring the top of the list back into sight. In a view 800 high, the
    // button has to lie between 0 and 160.
    QTRY_VERIFY(place() > 0 && place() < 0.2 * view->height());
    QVERIFY(shop.find("نمایش ۲۱ تا ۴۰ از ۴۶ مورد"));
}

void WorkspaceTest::tellsOfTheSignaturesOnce()
{
    Shop shop;
    const auto page = [&] { shop.Stage::open("PlatformKit/PlatformSignatureTip"); };
    page();
    shop.click("متوجه شدم");
    QTRY_VERIFY(!shop.find("platform-signature-tip"));
    page();
    // The tip may need a moment to appear, so its absence counts only once the page has settled.
    shop.settle();
    QVERIFY(!shop.find("platform-signature-tip"));
}

void WorkspaceTest::staysWhenUnlinkingIsRefused()
{
    Shop shop;
    // The row is loaded first, so that `before` holds real values to compare with after the
    // refusal.
    await(shop.messengers->index());
    const auto before = shop.row("bale");
    auto* panel = shop.Stage::open("PlatformKit/PlatformLoadError",
        { { "messenger", "bale" }, { "message", "سرویس پاسخ نداد." } });
    QSignalSpy retried(panel, SIGNAL(retry()));
    shop.service.next("DELETE /api/v1/platforms/bale",
        Fault::declined("اول ارسال‌ها را متوقف کنید."));
    shop.click("platform-load-unlink");
    shop.click("platform-unlink-confirm");
    shop.Stage::await("اول ارسال‌ها را متوقف کنید.");
    // `retry` tells the owner of the panel to load again, so it must not be sent while the
    // messenger is still linked.
    QVERIFY(retried.isEmpty());
    QCOMPARE(shop.row("bale"), before);

    shop.click("platform-load-unlink");
    shop.click("platform-unlink-confirm");
    QTRY_COMPARE(retried.size(), 1);
    QVERIFY(!shop.row("bale").status);
}

// The case of the letters doesn't matter, the Persian message counts too, and an empty message is
// not an expired sign-in.
void WorkspaceTest::knowsAnExpiredSignIn()
{
    QVERIFY(LoadErrors::isExpired("Session EXPIRED"));
    QVERIFY(LoadErrors::isExpired("نشست شما منقضی شده است."));
    QVERIFY(!LoadErrors::isExpired({}));
}

void WorkspaceTest::answersQuestionsByKeyboard()
{
    Shop shop;
    openPage(shop, "bale");
    const auto focused = [&] { return shop.window().activeFocusItem(); };
    // Looks at the focus before pressing, so an item that already has it counts. After 20 presses
    // it gives up, which makes a broken tab order fail instead of looping forever.
    const auto tabTo = [&](const QString& text) {
        for (int press = 0; press < 20; ++press) {
            if (focused() && focused()->property("text") == text)
                return true;
            shop.press(Qt::Key_Tab);
        }
        return false;
    };
    QVERIFY(tabTo("راهنما"));
    shop.press(Qt::Key_Return);
    shop.Stage::await("platform-help-faq");
    // The entry is reached by its place in the menu, so a change of order there changes what
    // Return opens.
    for (int entry = 0; entry < 3; ++entry)
        shop.press(Qt::Key_Down);
    shop.press(Qt::Key_Return);
    const QString question
        = "چرا نمی‌توانم بازو را به گروه اضافه کنم؟";
    shop.Stage::await(question);
    QVERIFY(tabTo(question));
    // Reads whichever item has the focus at that moment, not one fixed question.
    const auto isOpen = [&] { return focused()->property("checked").toBool(); };
    shop.press(Qt::Key_Return);
    QTRY_VERIFY(isOpen());
    shop.press(Qt::Key_Tab);
    // The focus has moved on, so this says that the next item is not open; it says nothing about
    // the first question.
    QVERIFY(!isOpen());

    shop.press(Qt::Key_Escape);
    QTRY_VERIFY(!shop.find(question));
}

void WorkspaceTest::asksForConsent()
{
    Shop shop;
    auto* consent
        = shop.Stage::open("PlatformKit/AccountAccessConsent", { { "messenger", "whatsapp" } });
    QSignalSpy accepted(consent, SIGNAL(accepted()));
    QMetaObject::invokeMethod(consent, "ask");
    // Checked without waiting: where no consent is needed, `accepted` is sent during the call
    // itself.
    QCOMPARE(accepted.size(), 1);

    StoreConfig::setType(StoreType::Bazaar);
    QVERIFY(!needsAccountConsent("telegram"));
    QMetaObject::invokeMethod(consent, "ask");
    // The dialog can't be confirmed until its box is checked.
    QVERIFY(!shop.Stage::await("platform-unlink-confirm")->isEnabled());
    shop.click("account-access-consent-check");
    shop.click("platform-unlink-confirm");
    QTRY_COMPARE(accepted.size(), 2);
    QMetaObject::invokeMethod(consent, "ask");
    // Asking again must start with the box unchecked, so an earlier consent isn't reused. The wait
    // covers the time in which the first dialog may still be closing.
    QTRY_VERIFY(
        shop.find("platform-unlink-confirm") && !shop.find("platform-unlink-confirm")->isEnabled());
    QVERIFY(accountAccessConsentText("whatsapp").contains("QR"));
    QVERIFY(accountAccessConsentText("rubika_plus").contains("روبینو"));
}

PALINDORVEX_TEST(WorkspaceTest)
#include "workspace_test.moc"
