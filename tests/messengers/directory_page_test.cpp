#include "core/access/scrolling.h"
#include "core/design/theme.h"
#include "core/router/router.h"
#include "platform/shop.h"

using namespace palindorvex;

/// Tests the directory of all messengers in a window.
class DirectoryPageTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void loadsAnewWhenTheUserComesBack();
    void takesNoPressThatWasMeantForAnother();
    void keepsTheListWhenItCantBeLoaded();
    void goesByKeyboardAlone();
    void asksForAnotherMessenger();
    void keepsALongWishWhole();
    void opensTheRequestInSight();

private:
    static constexpr auto list = "GET /api/v1/platforms";
    static constexpr auto request = "POST /api/v1/tickets";

    static QQuickItem* openPage(Shop& shop)
    {
        shop.container.read(themeProvider)->setReducedMotion(true);
        auto* page = shop.Stage::open("Messengers/PlatformsScreen", {}, { 1280, 1400 });
        shop.Stage::await("platform-request-card");
        return page;
    }
};

void DirectoryPageTest::loadsAnewWhenTheUserComesBack()
{
    Shop shop;
    auto* page = openPage(shop);
    shop.Stage::await("platform-open-telegram");
    // A page is disabled while another one covers it.
    page->setEnabled(false);
    shop.service.setCondition("telegram", "token_revoked");
    page->setEnabled(true);
    shop.Stage::await("platform-attention-telegram");
    QVERIFY(!shop.find("platform-open-telegram"));
    QCOMPARE(shop.service.requests(list).size(), 2);
}

void DirectoryPageTest::takesNoPressThatWasMeantForAnother()
{
    Shop shop;
    openPage(shop);
    shop.Stage::await("platform-open-telegram");
    shop.settle();
    const auto* connected = shop.find("platform-open-telegram");
    const auto place = connected->mapToScene({ 100, 20 }).toPoint();
    shop.service.setCondition("telegram", "token_revoked");
    shop.click("platform-refresh");
    shop.Stage::await("platform-attention-telegram");
    const auto before = shop.container.read(goRouterProvider)->location();
    QTest::mouseClick(&shop.window(), Qt::LeftButton, {}, place);
    QCOMPARE(shop.container.read(goRouterProvider)->location(), before);
}

void DirectoryPageTest::keepsTheListWhenItCantBeLoaded()
{
    Shop shop;
    shop.service.next(list, Fault::refused(503));
    openPage(shop);
    shop.Stage::await("اتصال اینترنت را بررسی کنید و دوباره تلاش کنید.");
    QVERIFY(!shop.find("platform-upcoming"));
    shop.click("تلاش مجدد");
    shop.Stage::await("platform-open-telegram");

    shop.service.next(list, Fault::refused(503));
    shop.click("platform-refresh");
    shop.Stage::await(
        "فهرست قبلی نمایش داده می‌شود. برای دریافت وضعیت تازه، دوباره تلاش کنید.");
    QVERIFY(shop.find("platform-open-telegram"));
}

void DirectoryPageTest::goesByKeyboardAlone()
{
    Shop shop;
    openPage(shop);
    shop.Stage::await("platform-open-telegram");
    shop.settle();
    const auto reached = [&] {
        QStringList names;
        for (int press = 0; press < 14; ++press) {
            shop.press(Qt::Key_Tab);
            if (const auto* item = shop.window().activeFocusItem())
                names.append(item->objectName());
        }
        return names;
    }();
    // Tab reaches the controls in the order in which they are read.
    QVERIFY(reached.indexOf("platform-refresh") < reached.indexOf("platform-action-rubika_plus"));
    QVERIFY(
        reached.indexOf("platform-action-rubika_plus") < reached.indexOf("platform-open-telegram"));
    QVERIFY(reached.indexOf("platform-open-telegram")
        < reached.indexOf("platform-action-eitaa_account"));
    QVERIFY(reached.contains("platform-request-open"));
}

void DirectoryPageTest::keepsALongWishWhole()
{
    Shop shop;
    openPage(shop);
    shop.Stage::await("platform-open-telegram");
    shop.settle();
    shop.click("platform-request-open");
    auto* input = shop.Stage::await("platform-request-input");
    const auto wish = QString(4899, u'ب') + "!";
    input->setProperty("text", wish);
    input->setProperty("cursorPosition", 20);
    shop.type("پ");
    QTRY_COMPARE(input->property("text").toString(), wish);
}

void DirectoryPageTest::opensTheRequestInSight()
{
    Shop shop;
    shop.Stage::open("Messengers/PlatformsScreen");
    shop.Stage::await("platform-open-telegram");
    shop.settle();
    const auto* open = shop.find("platform-request-open");
    bringIntoSight(*open, open->boundingRect());
    shop.click("platform-request-open");
    const auto* submit = shop.Stage::await("platform-request-submit");
    QTRY_COMPARE(placeInSight(*submit, submit->boundingRect()).size(), submit->size());
}

void DirectoryPageTest::asksForAnotherMessenger()
{
    Shop shop;
    openPage(shop);
    shop.Stage::await("platform-open-telegram");
    shop.settle();
    shop.click("platform-request-open");
    shop.type("  ");
    shop.click("platform-request-submit");
    shop.Stage::await("platform-request-input");
    QVERIFY(shop.service.requests(request).isEmpty());

    shop.click("platform-request-input");
    shop.type("ویراستی");
    shop.service.next(request, Fault::refused(500));
    shop.click("platform-request-submit");
    shop.Stage::await("درخواست ثبت نشد. متن شما حفظ شده است؛ دوباره تلاش کنید.");
    // The text is still there when the form is closed and opened again.
    shop.click("platform-request-cancel");
    shop.click("platform-request-open");
    shop.click("platform-request-submit");
    shop.Stage::await("درخواست شما با موفقیت ثبت شد.");
    const auto sent = shop.service.requests(request).last().form();
    QCOMPARE(sent.value("category").value, "feature_request");
    QVERIFY(QString::fromUtf8(sent.value("message").value).endsWith("\n\nویراستی"));
    QVERIFY(!shop.find("platform-request-open") && !shop.find("platform-request-submit"));
}

PALINDORVEX_TEST(DirectoryPageTest)
#include "directory_page_test.moc"
