#include "core/access/scrolling.h"
#include "core/design/theme.h"
#include "core/router/router.h"
#include "harness/test.h"
#include "news/desk.h"

using namespace palindorvex;
using namespace palindorvex::news;

/// The news page, used with mouse and keyboard.
class NewsPageTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void makesAWatchByKeyboardAlone();
    void keepsWhatWasWritten();
    void leadsToWhatIsWrong();
    void showsWhatIsBeingDeleted();
    void switchesNoWatchThatHasJustComeThere();
    void managesSites();
    void leadsAWatchWithoutASourceToTheEditor();
    void pagesToTheEndOfTheFoundNews();
    void unfoldsBelowWhatWasPressed();
    void keepsItsPlaceWhereSomethingUnfolds();
    void leadsFromTheIntroductionToTheFirstWatch();
    void opensNothingOverAnotherPage_data();
    void opensNothingOverAnotherPage();
    void sendsTheWishForAnAgency();
};

namespace {

constexpr auto create = "POST /api/v1/news/watches";
constexpr auto watchesPath = "GET /api/v1/news/watches";

/// The news page in a window, for a user who has already seen the introduction.
struct NewsPage {
    Stage stage;
    QQuickItem* screen = nullptr;

    explicit NewsPage(const QString& phone = StandIn::phone, bool isKnown = true)
    {
        const auto routes = std::make_shared<RouteTable>();
        routes->routes
            = { { .path = "/news", .name = "news" }, { .path = "/messages/:id", .name = "message" },
                  { .path = "/platforms", .name = "platforms" } };
        stage.container.replace(routeTableProvider, routes);
        stage.signIn(phone);
        stage.container.read(themeProvider)->setReducedMotion(true);
        if (isKnown)
            stage.container.read(newsIntroProvider)->introDone();
        stage.container.read(goRouterProvider)->start();
        screen = stage.open("News/NewsScreen");
        stage.await("news-new");
    }

    NewsController& news() { return *stage.container.read(newsControllerProvider); }
    void acceptTerms()
    {
        news().terms()->setTicked(true);
        await(news().terms()->acceptShown());
    }
    /// Presses the Tab key until the control with this name has the keyboard.
    void reach(const QString& name)
    {
        for (int presses = 0; presses < 400; ++presses) {
            const auto* focused = stage.window().activeFocusItem();
            while (focused && focused->objectName() != name)
                focused = focused->parentItem();
            if (focused)
                return;
            stage.press(Qt::Key_Tab);
        }
        QTest::qFail(qPrintable("no way leads to " + name), __FILE__, __LINE__);
    }
    void pressAt(const QString& name)
    {
        reach(name);
        stage.press(Qt::Key_Return);
    }
    /// Scrolls to the control before the click, as a user would.
    void click(const QString& name)
    {
        stage.await(name);
        stage.settle(50);
        const auto* item = stage.find(name);
        bringIntoSight(*item, item->boundingRect());
        stage.click(name);
    }
};

}

void NewsPageTest::makesAWatchByKeyboardAlone()
{
    NewsPage page;
    auto& stage = page.stage;
    page.pressAt("news-new");
    stage.await("news-legal-checkbox");
    page.reach("news-legal-checkbox");
    stage.press(Qt::Key_Space);
    page.pressAt("news-legal-submit");

    stage.await("news-title");
    stage.type("رمان تازه");
    page.reach("news-keywords-field");
    stage.type("داستان");
    stage.press(Qt::Key_Return);
    stage.type("رمان");
    stage.press(Qt::Key_Return);
    const auto chat = stage.service.chats("telegram").first();
    page.reach("news-chat-" + QString::number(chat));
    stage.press(Qt::Key_Space);
    page.pressAt("news-own-text");
    page.reach("news-template");
    stage.press(Qt::Key_End, Qt::ControlModifier);
    stage.press(Qt::Key_Backspace);
    page.pressAt("submit");

    QVERIFY(stage.service.waitFor(create));
    const auto body = stage.service.requests(create).first().json();
    QCOMPARE(body.at("title"), toJsonString("رمان تازه"));
    QCOMPARE(body.at("keywords"), toJson(QStringList { "داستان", "رمان" }));
    QCOMPARE(body.at("chat_ids"), toJson(QList<qint64> { chat }));
    // One press of the backspace key deletes the whole field at the end.
    QVERIFY(toQString(body.at("message_template").get_string()).endsWith("({link})\n🕒"));
    QTRY_VERIFY(!stage.find("news-title"));
    // While the sheet closes, its title still says that the watch is new.
    QCOMPARE(page.screen->findChild<QObject*>("news-editor")->property("title"), "پایش جدید");
    QTRY_COMPARE(page.news().watches()->rowCount(), 4);
    QVERIFY(stage.await("news-watch-" + QString::number(page.news().state().watches.last().id)));
}

void NewsPageTest::keepsWhatWasWritten()
{
    NewsPage page;
    auto& stage = page.stage;
    page.acceptTerms();
    page.click("news-watch-32");
    page.click("news-title");
    stage.type(" و مقوا");
    stage.settle(50);
    stage.press(Qt::Key_Escape);
    stage.click("platform-unlink-cancel");
    QTRY_VERIFY(!stage.find("platform-unlink-cancel"));

    stage.service.next("PATCH /api/v1/news/watches/32", Fault::refused(422, "فعلاً نه"));
    stage.click("submit");
    QVERIFY(stage.await("فعلاً نه"));
    QCOMPARE(stage.await("news-title")->property("text").toString(), "قیمت کاغذ و مقوا");
    stage.click("submit");
    QTRY_VERIFY(!stage.find("news-title"));
    QCOMPARE(page.news().state().watch(32)->title, "قیمت کاغذ و مقوا");
}

void NewsPageTest::leadsToWhatIsWrong()
{
    NewsPage page;
    auto& stage = page.stage;
    page.acceptTerms();
    page.click("news-watch-32");
    stage.await("news-title");
    stage.service.next("PATCH /api/v1/news/watches/32", refusedFor("news_template_unknown"));
    stage.click("submit");
    auto* window = stage.window().contentItem();
    const auto isSeen = [&] {
        const auto* part = stage.find("news-own-text");
        return part && window->contains(part->mapToItem(window, QPointF()));
    };
    QTRY_VERIFY(isSeen());
}

void NewsPageTest::showsWhatIsBeingDeleted()
{
    NewsPage page;
    auto& stage = page.stage;
    const QString deletion = "DELETE /api/v1/news/watches/31";
    const auto canBeDeleted = [&] { return stage.find("news-more-31")->isEnabled(); };
    stage.service.next(deletion, Fault::refused(422, "فعلاً نه").held());
    page.click("news-more-31");
    stage.click("news-delete");
    stage.click("platform-unlink-confirm");
    QVERIFY(stage.service.waitFor(deletion));
    QTRY_VERIFY(!canBeDeleted());
    stage.service.release();
    QTRY_VERIFY(canBeDeleted());
}

void NewsPageTest::switchesNoWatchThatHasJustComeThere()
{
    NewsPage page;
    auto& stage = page.stage;
    stage.await("news-switch-31");
    stage.settle(50);
    const auto* first = stage.find("news-switch-31");
    bringIntoSight(*first, first->boundingRect());
    stage.settle();
    const auto place = first->mapToScene({ first->width() / 2, first->height() / 2 }).toPoint();
    const auto press = [&] { QTest::mouseClick(&stage.window(), Qt::LeftButton, {}, place); };
    await(page.news().deleteWatch(31));
    QCoreApplication::processEvents();
    stage.picture();
    press();
    QTest::qWait(1000);
    QVERIFY(stage.service.requests("POST */toggle").isEmpty());
    press();
    QVERIFY(stage.service.waitFor("POST */toggle"));
}

void NewsPageTest::managesSites()
{
    NewsPage page;
    auto& stage = page.stage;
    page.click("news-watch-31");
    page.click("news-feed-add");
    stage.await("news-feed-url");
    stage.type("کتاب من");
    stage.press(Qt::Key_Return);
    QVERIFY(stage.await("news-feed-error"));
    QVERIFY(stage.service.requests("POST *").isEmpty());
    stage.press(Qt::Key_A, Qt::ControlModifier);
    stage.type("https://barg.example/rss");
    stage.press(Qt::Key_Return);
    QTRY_VERIFY(!stage.find("news-feed-url"));
    const auto site = page.news().state().feeds.last().id;
    const auto number = QString::number(site);

    page.click("news-feed-more-" + number);
    stage.click("news-feed-rename");
    stage.await("news-feed-title");
    stage.type("برگ");
    stage.press(Qt::Key_Return);
    QTRY_COMPARE(page.news().state().feeds.last().title, "برگ");

    page.click("news-feed-more-" + number);
    stage.click("news-feed-delete");
    stage.click("platform-unlink-confirm");
    QTRY_VERIFY(!stage.find("news-feed-" + number));
    QCOMPARE(page.news().state().feeds.size(), 3);
}

void NewsPageTest::leadsAWatchWithoutASourceToTheEditor()
{
    NewsPage page;
    auto& stage = page.stage;
    page.acceptTerms();
    // Watch 33 reads only two of the user's own sites.
    QVERIFY(await(page.news().toggle(33, true)).isSuccessful);
    const auto isOn = [&] { return stage.find("news-switch-33")->property("checked").toBool(); };
    QTRY_VERIFY(isOn());
    const auto running = page.news().state().activeWatches().size();
    for (const qint64 site : { 11, 12 })
        QVERIFY(await(page.news().deleteFeed(site)).isSuccessful);
    QVERIFY(stage.await("news-no-source-33"));
    QVERIFY(!isOn());
    QCOMPARE(page.news().state().activeWatches().size(), running - 1);

    // A watch without a source can't be switched on. It runs as soon as it has one.
    stage.service.forgetRequests();
    page.click("news-switch-33");
    QVERIFY(stage.await("news-title"));
    QVERIFY(stage.service.requests("POST */toggle").isEmpty());
    page.click("news-agency-kaj");
    stage.click("submit");
    QTRY_VERIFY(!stage.find("news-no-source-33"));
    QTRY_VERIFY(isOn());
}

void NewsPageTest::pagesToTheEndOfTheFoundNews()
{
    NewsPage page;
    auto& stage = page.stage;
    stage.click("news-tab-found");
    QTRY_COMPARE(page.news().found()->rowCount(), 20);
    const auto toEnd = [&] {
        stage.press(Qt::Key_End);
        return page.news().found()->rowCount() == 74;
    };
    QTRY_VERIFY(toEnd());
    QTRY_VERIFY(stage.find("news-publisher-rights"));

    stage.press(Qt::Key_Home);
    const auto& newest = page.news().found()->index(0, 0).data(Qt::UserRole).value<FoundNewsRow>();
    QVERIFY(newest.messageId);
    stage.await("news-delivery-" + QString::number(newest.id));
    stage.click("news-delivery-" + QString::number(newest.id));
    QTRY_COMPARE(stage.container.read(goRouterProvider)->path(),
        "/messages/" + QString::number(newest.messageId));
}

void NewsPageTest::unfoldsBelowWhatWasPressed()
{
    NewsPage page;
    auto& stage = page.stage;
    stage.click("news-tab-found");
    QTRY_COMPARE(page.news().found()->rowCount(), 20);
    stage.settle(400);
    auto* list = stage.await("list");
    list->setProperty("contentY", list->property("contentY").toReal() + 100);
    const auto place = [&] { return qRound(stage.await("news-how")->mapToScene({}).y()); };
    const auto before = place();
    QVERIFY(before > 0);
    for (int i = 0; i < 2; ++i) {
        stage.click("news-how");
        stage.settle(400);
        QCOMPARE(place(), before);
    }
}

/// The page is scrolled far down, and its list has no rows.
void NewsPageTest::keepsItsPlaceWhereSomethingUnfolds()
{
    for (const auto last : { Qt::Key_End, Qt::Key_Up }) {
        NewsPage page;
        auto& stage = page.stage;
        stage.settle(600);
        stage.press(Qt::Key_End);
        stage.press(last);
        stage.settle(600);
        const auto* card = stage.await("news-agency-open")->parentItem();
        const auto before = card->mapToScene({}).y();
        stage.click("news-agency-open");
        stage.settle(600);
        QVERIFY(std::abs(card->mapToScene({}).y() - before) < 1);
    }
}

void NewsPageTest::leadsFromTheIntroductionToTheFirstWatch()
{
    NewsPage page("09351112233", false);
    auto& stage = page.stage;
    for (int i = 0; i < 3; ++i) {
        stage.await("news-intro-next");
        stage.click("news-intro-next");
    }
    QVERIFY(stage.await("news-intro-close"));
    stage.click("news-intro-start");
    QVERIFY(stage.await("news-legal-checkbox"));
    QTRY_VERIFY(stage.container.read(newsIntroProvider)->isIntroDone());
}

void NewsPageTest::opensNothingOverAnotherPage_data()
{
    QTest::addColumn<Json>("terms");
    QTest::newRow("the editor") << Json { { "required", false } };
    QTest::newRow("new terms") << Json { { "version", "new" }, { "accepted", false } };
}

void NewsPageTest::opensNothingOverAnotherPage()
{
    QFETCH(Json, terms);
    NewsPage page;
    auto& stage = page.stage;
    page.acceptTerms();
    QVERIFY(await(
        page.news().save({ { "title", "a" }, { "keywords", boost::json::array { "a" } } }, {})));
    const Json data { { "limits", { { "watches", 9 } } }, { "legal", terms } };
    stage.service.next(watchesPath, Fault::changed({ { "data", data } }).held());
    stage.service.forgetRequests();
    stage.click("news-new");
    QVERIFY(stage.service.waitFor(watchesPath));
    page.screen->setEnabled(false);
    stage.service.release();
    QTRY_VERIFY(!page.news().isLoading());
    stage.settle();
    QVERIFY(!stage.find("news-title") && !stage.find("news-legal-checkbox"));
}

void NewsPageTest::sendsTheWishForAnAgency()
{
    NewsPage page;
    auto& stage = page.stage;
    constexpr auto tickets = "POST /api/v1/tickets";
    page.click("news-agency-open");
    stage.type("  بادام‌نیوز ");
    stage.service.next(tickets, Fault::refused(503));
    stage.press(Qt::Key_Return);
    QVERIFY(stage.service.waitFor(tickets));
    QTRY_VERIFY(stage.await("news-agency-send")->isEnabled());
    page.click("news-agency-send");
    QVERIFY(stage.await("news-agency-sent"));
    QVERIFY(stage.service.requests(tickets).last().body.contains(
        "درخواست افزودن خبرگزاری به کوروان\n\nبادام‌نیوز"));
}

PALINDORVEX_TEST(NewsPageTest)
#include "page_test.moc"
