#include "contents.h"
#include "features/rooms/bubble/message_words.h"
#include "harness/test.h"
#include "room.h"
#include "texts.h"

#include <QBuffer>

using namespace palindorvex;
using namespace palindorvex::rooms;

namespace {

/// Whether the text lies within the bubble, and is as large as its words.
bool holds(const QQuickItem& bubble, const QQuickItem& part)
{
    const auto* words = qobject_cast<const MessageWords*>(&part);
    const auto end = words
        ? QPointF(words->implicitWidth(), words->implicitHeight())
        : QPointF(part.property("contentWidth").toReal(), part.property("contentHeight").toReal());
    return !part.isVisible()
        || (bubble.contains(part.mapToItem(&bubble, end))
            && std::ranges::all_of(
                part.childItems(), [&](const auto* child) { return holds(bubble, *child); }));
}

}

/// What a reader of a conversation sees while it scrolls, changes and grows.
class ConversationTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void init()
    {
        m_stage = std::make_unique<Stage>();
        m_stage->signIn();
    }
    void cleanup() { m_stage.reset(); }

    void sendsByKeyboardAlone();
    void standsInTheMiddleOfAWideWindow();
    void staysAtTheNewestMessage();
    void makesRoomForASentMessage();
    void makesRoomForASentPhoto();
    void showsASentMessage();
    void showsTheOldestMessageBelowANotice();
    void staysWhereTheReaderIs();
    void staysWhileTheNewestMessageChanges();
    void keepsItsHeaderInALowWindow();
    void keepsTheFirstMessageInSight();
    void reachesOlderMessagesWithoutAGap();
    void showsTheNewestOfAnotherKind();
    void sendsAgainThroughOneMessenger();
    void keepsLongMessagesInTheirBubbles();
    void keepsTheShapeOfTexts();

private:
    void open(int id, QSize size = { 1280, 720 })
    {
        m_page = m_stage->open("Rooms/RoomScreen", { { "roomId", id } }, size);
        m_room = m_page->property("room").value<RoomController*>();
        QTRY_VERIFY(m_room->messages()->askedAt());
        m_list = m_stage->await("conversation");
        m_stage->settle();
    }
    qreal below() const { return m_list->property("below").toReal(); }
    /// Scrolls as a hand does, which also ends a movement of the list's own.
    void scrollTo(qreal contentY)
    {
        QMetaObject::invokeMethod(m_list, "movementStarted");
        m_list->setProperty("contentY", contentY);
    }
    /// Scrolls by a distance, but not beyond the ends of the list.
    void scrollBy(qreal way)
    {
        const auto place = m_list->property("contentY").toReal();
        scrollTo(std::max(place + std::min(way, below()), m_list->property("originY").toReal()));
    }
    /// The height in the window at which the message's bubble ends; -1 when it isn't there.
    qreal placeOf(qint64 id)
    {
        auto* bubble = m_stage->find("message-" + QString::number(id));
        return bubble ? bubble->mapToScene({ 0, bubble->height() }).y() : -1;
    }
    /// Allows for a small difference: a list comes to rest at
    /// whole pixels, while its rows have halves.
    bool isStillAt(qint64 id, qreal place) { return std::abs(placeOf(id) - place) < 2; }

    std::unique_ptr<Stage> m_stage;
    QQuickItem* m_page = nullptr;
    RoomController* m_room = nullptr;
    QQuickItem* m_list = nullptr;
};

void ConversationTest::sendsByKeyboardAlone()
{
    open(Room::id);
    const auto height = m_list->height();
    m_stage->type("با صفحه‌کلید");
    m_stage->settle();
    // A composer with one line of text is as high as an empty one.
    QCOMPARE(m_list->height(), height);
    m_stage->press(Qt::Key_Return, Qt::ControlModifier);
    QVERIFY(m_stage->service.waitFor("POST /api/v1/messages"));
    QVERIFY(m_room->composer()->editor()->isEmpty());
    // The keyboard is still in the composer, for the next message.
    m_stage->type("دوباره");
    QCOMPARE(m_room->composer()->editor()->plainText().trimmed(), "دوباره");
}

void ConversationTest::standsInTheMiddleOfAWideWindow()
{
    open(Room::id);
    const auto newest = m_room->messages()->list()->rows().first().id();
    const auto* bubble = m_stage->find("message-" + QString::number(newest));
    // The rows are 900 pixels wide, and a bubble has a margin of 18.
    QCOMPARE(bubble->mapRectToScene(bubble->boundingRect()).right(), 1280 / 2 + 900 / 2 - 18);
}

void ConversationTest::staysAtTheNewestMessage()
{
    open(Room::id);
    const auto newest = m_room->messages()->list()->rows().first().id();
    QVERIFY(below() < 1);
    // A bar above the composer, here that of the reply, makes the list lower.
    const auto before = m_list->height();
    m_room->composer()->answer(m_room->messages()->list()->rows().first().message);
    QTRY_VERIFY(m_list->height() < before);
    m_stage->settle();
    QVERIFY2(below() < 1, qPrintable(QString::number(below())));
    QVERIFY(placeOf(newest) > 0);

    // A notice comes over the messages and goes.
    const auto hasNotice = [this] { return !!m_stage->find("پیام‌ها تازه نشد"); };
    m_stage->service.next("GET /api/v1/messages", Fault::refused(500));
    m_room->messages()->list()->refresh();
    QTRY_VERIFY(hasNotice());
    m_stage->settle();
    QVERIFY2(below() < 1, qPrintable(QString::number(below())));
    m_room->messages()->list()->refresh();
    QTRY_VERIFY(!hasNotice());
    m_stage->settle();
    QVERIFY2(below() < 1, qPrintable(QString::number(below())));

    m_room->composer()->editor()->insertAtCursor("تازه");
    m_room->composer()->send();
    m_stage->settle(300);
    QVERIFY2(below() < 1, qPrintable(QString::number(below())));
    QTRY_VERIFY_WITH_TIMEOUT(m_room->messages()->list()->rows().first().id() != newest, 10'000);
    m_stage->settle();
    QVERIFY2(below() < 1, qPrintable(QString::number(below())));
}

/// The messages glide up for the new one, and don't leap. The list uses the row of the first one
/// again for the next.
void ConversationTest::makesRoomForASentMessage()
{
    open(Room::id);
    for (const auto* text : { "یکی", "یکی دیگه" }) {
        const auto newest = m_room->messages()->list()->rows().first().id();
        const auto place = placeOf(newest);
        m_room->composer()->editor()->insertAtCursor(text);
        m_room->composer()->send();
        QCOMPARE(m_list->property("count").toInt(), m_room->rows()->rowCount());
        QVERIFY(isStillAt(newest, place));
        m_stage->settle(300);
        QVERIFY(placeOf(newest) < place - 40);
        QTRY_VERIFY_WITH_TIMEOUT(
            m_room->messages()->list()->rows().first().message.content == text, 10'000);
        m_stage->settle();
    }
}

/// A sent photo is much higher than its bubble on the way.
void ConversationTest::makesRoomForASentPhoto()
{
    open(Room::id);
    const auto newest = m_room->messages()->list()->rows().first().id();
    QBuffer photo;
    QImage(800, 800, QImage::Format_Grayscale8).save(&photo, "PNG");
    m_room->composer()->attachments()->attach({ { photo.data(), "a.png" } });
    QTRY_VERIFY(!m_room->composer()->attachments()->isUploading());
    m_room->composer()->send();
    m_stage->settle(300);
    QList<qreal> places { placeOf(newest) };
    // Windows paints in a thread of its own. With the window as receiver, no frame is told after
    // its end.
    connect(&m_stage->window(), &QQuickWindow::frameSwapped, &m_stage->window(), [&] {
        if (const auto place = placeOf(newest); place != places.last())
            places.append(place);
    });
    QTRY_VERIFY_WITH_TIMEOUT(placeOf(newest) < places.first() - 100, 10'000);
    m_stage->settle();
    // A leap would be one place more.
    QVERIFY2(places.size() > 2, qPrintable(QString::number(places.size())));
}

/// Whoever has scrolled up and sends a message sees it, and then what has become of it.
void ConversationTest::showsASentMessage()
{
    m_stage->service.failDeliveries("telegram", "پاسخی نیامد.");
    open(1);
    scrollBy(-1500);
    m_stage->settle();
    QVERIFY(below() > 1000);
    m_room->composer()->editor()->insertAtCursor("تازه");
    m_room->composer()->send();
    QTRY_VERIFY(below() < 1);
    m_stage->settle();
    QVERIFY(below() < 1);
    QTRY_VERIFY_WITH_TIMEOUT(
        m_room->messages()->list()->rows().first().message.content == "تازه", 10'000);
    m_stage->settle();
    QVERIFY2(below() < 1, qPrintable(QString::number(below())));
}

void ConversationTest::showsTheOldestMessageBelowANotice()
{
    open(Room::id);
    const auto height = m_list->height();
    m_stage->service.next("GET /api/v1/messages", Fault::refused(500));
    m_room->messages()->list()->refresh();
    const auto* notice = m_stage->await("پیام‌ها تازه نشد");
    m_stage->settle();
    QCOMPARE(m_list->height(), height);
    const auto middle = m_list->mapToScene({ m_list->width() / 2, height / 2 }).toPoint();
    const auto oldest = m_room->messages()->list()->rows().last().id();
    const auto isClear = [&] {
        m_stage->turnWheel(middle, -10);
        const auto* bubble = m_stage->find("message-" + QString::number(oldest));
        return bubble
            && bubble->mapToScene({}).y() >= notice->mapToScene({ 0, notice->height() }).y();
    };
    QTRY_VERIFY(isClear());
}

void ConversationTest::staysWhereTheReaderIs()
{
    open(1);
    // When a bar makes the list lower, it doesn't jump to the newest
    // message if the reader is a little above it.
    scrollTo(m_list->property("contentY").toReal() - 40);
    m_stage->settle();
    const auto height = m_list->height();
    m_room->composer()->answer(m_room->messages()->list()->rows().first().message);
    QTRY_VERIFY(m_list->height() < height);
    m_stage->settle();
    QVERIFY(below() > 30);
    m_room->composer()->clearReply();
    QTRY_COMPARE(m_list->height(), height);

    scrollTo(m_list->property("contentY").toReal() - 1500);
    m_stage->settle();
    const auto end = m_list->mapToScene({ 0, m_list->height() }).y();
    qint64 read = 0;
    for (const auto& listed : m_room->messages()->list()->rows()) {
        if (!read && placeOf(listed.id()) > 0 && placeOf(listed.id()) < end)
            read = listed.id();
    }
    QVERIFY(read);
    const auto place = placeOf(read);

    // While the window is in the back, a colleague writes to the same room and renames it.
    auto other = m_stage->container.read(roomControllerProvider);
    other->open(1);
    QTRY_VERIFY(other->messages()->askedAt());
    other->composer()->editor()->insertAtCursor("از جای دیگر");
    other->composer()->send();
    QTRY_VERIFY_WITH_TIMEOUT(m_stage->service.data("/api/v1/messages?per_page=1&chat_room_id=1")
                                 .at("data")
                                 .at(0)
                                 .at("content")
            == Json("از جای دیگر"),
        10'000);
    const auto count = m_room->messages()->list()->rowCount();
    m_stage->service.next("GET /api/v1/chat-rooms/1",
        Fault::changed({ { "data", { { "title", "نام تازه" } } } }), StandIn::always);
    Q_EMIT qGuiApp->applicationStateChanged(Qt::ApplicationActive);
    QTRY_VERIFY(m_room->messages()->list()->rowCount() > count);
    QTRY_COMPARE(m_room->room().title, "نام تازه");
    m_stage->settle();
    QVERIFY(isStillAt(read, place));

    // A notice above the messages covers the oldest ones in sight, and moves none of the others.
    for (const bool isRefused : { true, false }) {
        if (isRefused)
            m_stage->service.next("GET /api/v1/messages", Fault::refused(503));
        m_room->refresh();
        QTRY_COMPARE(!!m_stage->find("پیام‌ها تازه نشد"), isRefused);
        m_stage->settle();
        QVERIFY(isStillAt(read, place));
    }

    // Another page covers the room for a moment.
    m_page->setVisible(false);
    m_stage->settle();
    m_page->setVisible(true);
    QTRY_VERIFY(isStillAt(read, place));
}

void ConversationTest::staysWhileTheNewestMessageChanges()
{
    m_stage->service.failDeliveries("telegram", "پاسخی نیامد.");
    open(1);
    const auto read = m_room->messages()->list()->rows()[3].id();
    m_room->composer()->editor()->insertAtCursor("تازه");
    m_room->composer()->send();
    QTRY_VERIFY(m_room->rows()->rowCount() > m_room->messages()->list()->rowCount());
    m_stage->settle(30);
    scrollTo(m_list->property("contentY").toReal() - 400);
    m_stage->settle(30);
    const auto place = placeOf(read);
    QVERIFY(place > 0 && m_room->messages()->list()->rows().first().id() != read);

    // The message on its way is replaced by that of the list, with a button to send it again.
    QTRY_VERIFY_WITH_TIMEOUT(
        m_room->messages()->list()->rows().first().message.content == "تازه", 10'000);
    m_stage->settle();
    QVERIFY(isStillAt(read, place));
    // In a narrower window, the texts above and below the message break into other lines.
    m_stage->window().resize(700, 720);
    m_stage->settle();
    m_stage->window().resize(1280, 720);
    m_stage->settle();
    QVERIFY(isStillAt(read, place));
}

void ConversationTest::keepsItsHeaderInALowWindow()
{
    open(Room::id, { 700, 200 });
    m_room->composer()->answer(m_room->messages()->list()->rows().first().message);
    const auto* reply = m_stage->await("reply-bar");
    m_stage->settle();
    const auto* kinds = m_stage->find("kind-mine");
    QVERIFY(reply->mapToScene({}).y() >= kinds->mapToScene({ 0, kinds->height() }).y());
}

void ConversationTest::keepsTheFirstMessageInSight()
{
    open(3);
    m_stage->type("one");
    m_stage->press(Qt::Key_Return, Qt::ControlModifier);
    auto& listed = *m_room->messages()->list();
    QTRY_COMPARE_WITH_TIMEOUT(listed.rowCount(), 1, 10'000);
    QTRY_COMPARE(m_list->property("count").toInt(), 1);
    m_stage->await("message-" + QString::number(listed.rows().first().id()));
    // Without messages of the chosen kind, the page doesn't say that the room has none at all.
    m_room->messages()->show("scheduled");
    m_stage->await("پیامی از این نوع نیست");
}

void ConversationTest::reachesOlderMessagesWithoutAGap()
{
    open(1);
    auto& list = *m_room->messages()->list();
    // A page of older messages that fails is loaded again before any page after it.
    m_stage->service.next("GET /api/v1/messages", Fault::refused(500));
    scrollTo(m_list->property("originY").toReal());
    QTRY_VERIFY(!list.loading().error.isEmpty());
    const auto before = list.rowCount();
    m_stage->click("تلاش مجدد");
    QTRY_VERIFY(list.rowCount() > before);

    QTRY_VERIFY_WITH_TIMEOUT(
        (scrollTo(m_list->property("originY").toReal()), list.rowCount() >= 200), 60'000);
    // The messages of room 1 have ids without a gap.
    const auto newest = list.rows().first().id();
    for (int place = 0; place < 200; ++place)
        QCOMPARE(list.rows()[place].id(), newest - place);
}

void ConversationTest::showsTheNewestOfAnotherKind()
{
    open(1);
    scrollBy(-600);
    m_stage->settle();
    QVERIFY(below() > 500);
    m_room->messages()->show("");
    QTRY_VERIFY(m_room->messages()->askedAt() && below() < 1);
    m_stage->settle();
    QVERIFY(below() < 1);
}

void ConversationTest::sendsAgainThroughOneMessenger()
{
    m_stage->service.failDeliveries("telegram", "ربات از کانال حذف شده است.");
    m_stage->service.failDeliveries("bale", "پاسخی نیامد.");
    open(Room::id);
    auto* editor = m_room->composer()->editor();
    editor->insertAtCursor("فردا باز هستیم");
    m_room->composer()->send();
    const auto newest = [&] { return m_room->messages()->list()->rows().first().message; };
    QTRY_VERIFY_WITH_TIMEOUT(newest().hasRetryableDelivery(), 10'000);
    editor->insertAtCursor("نیمه‌کاره");
    m_stage->settle();

    // Telegram's chip is the first one below the bubble.
    const auto* bubble = m_stage->await("message-" + QString::number(newest().id));
    const auto corner = bubble->mapToScene({ bubble->width(), bubble->height() });
    QTest::mouseClick(
        &m_stage->window(), Qt::LeftButton, {}, (corner + QPointF(-18, 13)).toPoint());
    m_stage->click("fare-retry");
    const auto retry = "POST /api/v1/messages/*/retry";
    QVERIFY(m_stage->service.waitFor(retry));
    QVERIFY(m_stage->service.requests(retry).last().body.contains("telegram"));
    QVERIFY(!m_stage->service.requests(retry).last().body.contains("bale"));
    QTRY_VERIFY(!m_stage->find("fare-retry"));
    QCOMPARE(editor->plainText().trimmed(), "نیمه‌کاره");
}

void ConversationTest::keepsLongMessagesInTheirBubbles()
{
    auto& service = m_stage->service;
    const auto text = toJsonString(
        QString("یک پیام بلند که در چند خط می‌آید. ").repeated(12));
    for (int page = 1; page <= 5; ++page) {
        auto answer = service.data(
            QString("/api/v1/messages?chat_room_id=1&with_reply=true&per_page=20&page=%1")
                .arg(page));
        for (auto& message : answer.at("data").as_array()) {
            if (message.at("type") == Json("text"))
                message.at("content") = text;
            else if (message.at("type") == Json("photo"))
                message.at("type") = "sticker";
        }
        service.next("GET /api/v1/messages", Fault::changed({ { "data", answer } }));
    }
    open(1, { 420, 700 });
    // The list reuses rows for other messages, which may be narrower.
    for (const int way : { -700, 700 }) {
        for (int step = 0; step < 20; ++step) {
            scrollBy(way);
            QTest::qWait(1);
        }
    }
    m_stage->window().resize(340, 700);
    m_stage->settle();
    int seen = 0;
    for (const auto& listed : m_room->messages()->list()->rows()) {
        const auto* bubble = m_stage->find("message-" + QString::number(listed.id()));
        if (!bubble)
            continue;
        ++seen;
        QVERIFY(bubble->width() < m_list->width());
        QVERIFY2(holds(*bubble, *bubble), qPrintable(bubble->objectName()));
    }
    QVERIFY(seen);
    // The room is closed while it scrolls and pictures are still being loaded.
    service.next("GET /storage/*", Fault::none().held(), StandIn::always);
    for (int step = 0; step < 10; ++step) {
        scrollBy(-700);
        QTest::qWait(20);
    }
}

void ConversationTest::keepsTheShapeOfTexts()
{
    const auto question = toJsonString(QString("کی باز می‌کنید؟ ").repeated(9));
    Contents contents(*m_stage);
    for (int round = 0; round < 8; ++round) {
        for (const auto& text : texts)
            contents.add("text", {}, { { "content", toJsonString(text) } });
        // The older messages also have answers, whose bubbles are as wide as the quoted text.
        if (round < 4)
            contents.add("text", {},
                { { "content", "بله" },
                    { "reply_message",
                        { { "id", 1 }, { "type", "text" }, { "status", "normal" },
                            { "content", question } } } });
    }
    contents.serve();
    open(Room::id, { 420, 1000 });
    const auto shapes = [&] {
        QMap<QString, QSizeF> shapes;
        for (const auto& row : m_room->messages()->list()->rows()) {
            const auto name = "message-" + QString::number(row.id());
            if (const auto* bubble = m_stage->find(name))
                shapes[name + ": " + row.message.content.left(20)] = bubble->size();
        }
        return shapes;
    };
    const auto before = shapes();
    QVERIFY(before.size() > 5);
    // Compares only messages that are there before and after: the list makes
    // more or fewer of them beyond its edges.
    const auto keepTheirShape = [&] {
        int seen = 0;
        const auto now = shapes();
        for (auto shape = before.begin(); shape != before.end(); ++shape) {
            seen += now.contains(shape.key());
            if (const auto size = now.value(shape.key(), *shape); size != *shape) {
                qWarning() << shape.key() << "was" << *shape << "and is" << size;
                return false;
            }
        }
        return seen > 5;
    };
    // Scrolling away and back has the list reuse its rows for other texts.
    for (int step = 0; step < 40; ++step) {
        scrollBy(-700);
        QTest::qWait(1);
    }
    // Scrolls back in as many steps as it takes: how far the list
    // went depends on what had loaded by then.
    for (int step = 0; step < 200 && below() >= 1; ++step) {
        scrollBy(700);
        QTest::qWait(1);
    }
    m_stage->settle();
    QVERIFY2(below() < 1, qPrintable(QString::number(below())));
    QVERIFY(keepTheirShape());
    // The texts also keep their shape when the window was wider for a moment.
    for (const int width : { 1280, 420 }) {
        m_stage->window().resize(width, 1000);
        m_stage->settle();
    }
    QVERIFY(below() < 1);
    QVERIFY(keepTheirShape());
}

PALINDORVEX_TEST(ConversationTest)
#include "conversation_test.moc"
