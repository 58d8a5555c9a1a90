#include "core/access/scrolling.h"
#include "core/design/theme.h"
#include "core/router/router.h"
#include "features/message/sending/sendable_chats.h"
#include "features/rooms/rooms/rooms_page.h"
#include "harness/stage.h"
#include "harness/test.h"

using namespace palindorvex;
using namespace palindorvex::rooms;

/// The list of rooms and the form of a room, used by mouse and keyboard.
class RoomsPageTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void init()
    {
        m_stage = std::make_unique<Stage>();
        const auto routes = std::make_shared<RouteTable>();
        routes->routes = { { .path = "/chat-rooms", .name = "chat-rooms" },
            { .path = "/chat-rooms/:id", .name = "chat-room", .parent = "/chat-rooms" } };
        m_stage->container.replace(routeTableProvider, routes);
        m_stage->signIn();
        m_stage->container.read(themeProvider)->setReducedMotion(true);
        m_stage->container.read(goRouterProvider)->start();
    }
    void cleanup() { m_stage.reset(); }

    void makesARoomByKeyboardAlone();
    void staysAtAMessengerWhenAnotherIsBack();
    void choosesTheChatsThatWereClicked_data();
    void choosesTheChatsThatWereClicked();
    void saysWhyARoomStays();
    void opensNoRoomThatHasJustComeThere();
    void findsRooms();
    void tellsRoomsApart();

private:
    /// Presses Tab until the focus is in the item with that name.
    void reach(const QString& name)
    {
        for (int presses = 0; presses < 200; ++presses) {
            const auto* focused = m_stage->window().activeFocusItem();
            while (focused && focused->objectName() != name)
                focused = focused->parentItem();
            if (focused)
                return;
            m_stage->press(Qt::Key_Tab);
        }
        QTest::qFail(qPrintable("no way leads to " + name), __FILE__, __LINE__);
    }

    std::unique_ptr<Stage> m_stage;
};

void RoomsPageTest::makesARoomByKeyboardAlone()
{
    m_stage->open("Rooms/RoomsScreen");
    m_stage->await("room-1");
    reach("room-new");
    m_stage->press(Qt::Key_Return);
    m_stage->await("room-title");
    m_stage->type("فروش");
    m_stage->await("card-telegram");
    reach("card-telegram");
    m_stage->press(Qt::Key_Return);
    const auto chat = m_stage->service.chats("telegram").first();
    reach("tile-" + QString::number(chat));
    m_stage->press(Qt::Key_Space);
    reach("submit");
    m_stage->press(Qt::Key_Return);

    QVERIFY(m_stage->service.waitFor("POST /api/v1/chat-rooms"));
    const auto wish = m_stage->service.requests("POST /api/v1/chat-rooms").last().json();
    QCOMPARE(wish.at("title"), toJsonString("فروش"));
    QCOMPARE(wish.at("chat_ids"), toJson(QStringList { "telegram:" + QString::number(chat) }));
    // The new room is opened at once.
    const auto router = m_stage->container.read(goRouterProvider);
    QTRY_COMPARE(router->location(), "/chat-rooms/4");
}

void RoomsPageTest::staysAtAMessengerWhenAnotherIsBack()
{
    const auto messengers = m_stage->service.data("/api/v1/chats?status=active").as_array();
    const auto telegram = std::ranges::find_if(
        messengers, [](const Json& one) { return one.at("name") == Json("telegram"); });
    m_stage->service.next("GET /api/v1/chats",
        Fault::answered({ { "status", true }, { "message", "" },
            { "data", boost::json::array { *telegram } } }));
    m_stage->open("Rooms/RoomsScreen");
    m_stage->click("room-new");
    m_stage->await("card-telegram")->forceActiveFocus(Qt::TabFocusReason);
    m_stage->settle();
    await(m_stage->container.read(message::sendableChatsProvider)->load());
    m_stage->await("card-bale");
    m_stage->settle();
    QCOMPARE(m_stage->window().activeFocusItem(), m_stage->find("card-telegram"));
}

void RoomsPageTest::choosesTheChatsThatWereClicked_data()
{
    QTest::addColumn<QSize>("size");
    QTest::newRow("a sheet that scrolls") << QSize(1280, 720);
    QTest::newRow("one that has room") << QSize(1280, 1300);
    QTest::newRow("at the bottom") << QSize(400, 800);
}

/// The user aims at the next chat before the page has reacted to
/// the first click: nothing may move away.
void RoomsPageTest::choosesTheChatsThatWereClicked()
{
    QFETCH(QSize, size);
    m_stage->open("Rooms/RoomsScreen", {}, size);
    m_stage->container.read(themeProvider)->setReducedMotion(false);
    m_stage->await("room-1");
    m_stage->click("room-new");
    m_stage->await("room-title");
    m_stage->type("فروش");
    const auto* card = m_stage->await("card-telegram");
    m_stage->settle(400);
    bringIntoSight(*card, card->boundingRect());
    m_stage->click("card-telegram");
    m_stage->settle(400);

    const auto tile = [this](int chat) { return m_stage->find("tile-" + QString::number(chat)); };
    const auto offered = m_stage->service.chats("telegram");
    auto chats = offered.first(3);
    // In a wide window, groups stand in a column of their own, beside the channels.
    const auto isBeside
        = [&](int chat) { return tile(chat) && tile(chat)->mapToScene({}).x() < 600; };
    if (const auto group = std::ranges::find_if(offered, isBeside);
        size.width() > 600 && group != offered.end())
        chats.append(*std::next(group));
    bringIntoSight(*tile(chats[2]), tile(chats[2])->boundingRect());
    m_stage->settle(400);
    QList<QPoint> places;
    for (const auto chat : chats)
        places.append(tile(chat)->mapToScene(tile(chat)->boundingRect().center()).toPoint());
    QStringList wanted;
    for (int i = 0; i < chats.size(); ++i) {
        QTest::mouseClick(&m_stage->window(), Qt::LeftButton, {}, places[i]);
        QTest::qWait(250);
        wanted.append("telegram:" + QString::number(chats[i]));
    }
    m_stage->click("submit");
    QVERIFY(m_stage->service.waitFor("POST /api/v1/chat-rooms"));
    const auto wish = m_stage->service.requests("POST /api/v1/chat-rooms").last().json();
    QCOMPARE(wish.at("chat_ids"), toJson(wanted));
    QTRY_VERIFY(!m_stage->find("submit"));
}

void RoomsPageTest::saysWhyARoomStays()
{
    m_stage->open("Rooms/RoomsScreen");
    m_stage->await("room-2");
    m_stage->service.next(
        "DELETE /api/v1/chat-rooms/2", Fault::refused(422, "در این اتاق پیامی در راه است."));
    const auto remove = [this] {
        m_stage->click("room-options-2");
        m_stage->click("room-delete");
        m_stage->click("platform-unlink-confirm");
    };
    remove();
    QTRY_COMPARE(m_stage->notice(), "در این اتاق پیامی در راه است.");
    QVERIFY(m_stage->find("room-2"));
    remove();
    QTRY_VERIFY(!m_stage->find("room-2"));
    QVERIFY(m_stage->find("room-1"));
}

void RoomsPageTest::opensNoRoomThatHasJustComeThere()
{
    m_stage->open("Rooms/RoomsScreen");
    const auto* seen = m_stage->await("room-1");
    m_stage->settle();
    const auto place = seen->mapToScene({ seen->width() / 2, seen->height() / 2 }).toPoint();
    auto rooms = m_stage->service.data("/api/v1/chat-rooms").as_array();
    std::ranges::reverse(rooms);
    m_stage->service.next("GET /api/v1/chat-rooms",
        Fault::answered({ { "status", true }, { "message", "" }, { "data", rooms } }));
    const auto router = m_stage->container.read(goRouterProvider);
    const auto before = router->location();
    const auto page = m_stage->container.read(chatRoomsProvider);
    QTest::qWait(500);
    await(page->load());
    QCoreApplication::processEvents();
    QTest::mouseClick(&m_stage->window(), Qt::LeftButton, {}, place);
    QCOMPARE(router->location(), before);
    QTest::qWait(500);
    QTest::mouseClick(&m_stage->window(), Qt::LeftButton, {}, place);
    QVERIFY(router->location().startsWith("/chat-rooms/"));
}

void RoomsPageTest::findsRooms()
{
    const auto page = m_stage->container.read(roomsPageProvider);
    page->refresh();
    QTRY_COMPARE(page->count(), 3);
    page->setSearch("  همکار ");
    QCOMPARE(page->shownCount(), 1);
    page->setSearch("نیست");
    QCOMPARE(page->shownCount(), 0);
    QCOMPARE(page->count(), 3);
}

void RoomsPageTest::tellsRoomsApart()
{
    const auto now = QDateTime::currentDateTimeUtc();
    ChatRoom room { .id = 1, .title = "a", .createdAt = now.toString(Qt::ISODate) };
    QVERIFY(roomRow(room).time.contains(':'));
    // The room's time is that of its newest message, even if that has no words.
    room.lastMessage = LastMessage { "   ", "VIDEO", now.addDays(-3).toString(Qt::ISODate) };
    const auto row = roomRow(room);
    QVERIFY(!row.time.contains(':') && !row.time.isEmpty());
    QVERIFY(row.preview.isEmpty() && row.icon.isEmpty() && row.chats.isEmpty());
    room.lastMessage->createdAt = "دیروز";
    QVERIFY(roomRow(room).time.isEmpty());
}

PALINDORVEX_TEST(RoomsPageTest)
#include "rooms_page_test.moc"
