#include "core/rich_text/markdown.h"
#include "features/rooms/rooms/chat_rooms.h"
#include "harness/stage.h"
#include "harness/test.h"

using namespace palindorvex;
using namespace palindorvex::rooms;

/// The rooms of the session, and what this device remembers of them.
class ChatRoomsTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void init()
    {
        m_stage = std::make_unique<Stage>();
        m_stage->signIn();
        m_rooms = m_stage->container.read(chatRoomsProvider);
    }
    void cleanup()
    {
        m_rooms.reset();
        m_stage.reset();
    }

    void remembersThemUntilTheServiceAnswers();
    void keepsAChangeThatAnEarlierAnswerDoesNotKnow();
    void showsWhatWasSentLast();
    void takesTheUnsentMessagesOfADeletedRoomAlong();
    void makesOneRoomWhateverAnswerIsLost();
    void refusesAnAnswerThatIsNone();
    void writesNothingAfterASignOut();

private:
    QStringList titles() const
    {
        QStringList titles;
        for (const auto& room : m_rooms->rooms())
            titles.append(room.title);
        return titles;
    }

    std::unique_ptr<Stage> m_stage;
    std::shared_ptr<ChatRooms> m_rooms;
};

void ChatRoomsTest::remembersThemUntilTheServiceAnswers()
{
    QVERIFY(await(m_rooms->load()).isSuccessful);
    const auto listed = m_rooms->rooms();
    QCOMPARE(listed.size(), 3);

    const auto isRemembered
        = [this] { return ChatRooms(m_stage->container).rooms() == m_rooms->rooms(); };
    QVERIFY(isRemembered());
    m_stage->service.next("GET /api/v1/chat-rooms", Fault::refused(500));
    QVERIFY(!await(m_rooms->load()).isSuccessful);
    QCOMPARE(m_rooms->rooms(), listed);

    // Changes are stored on this device at once, and so is a room that another device has made.
    await(m_rooms->save(2, { "نام تازه", listed[1].chatIds }));
    QVERIFY(isRemembered());
    const auto elsewhere = std::make_shared<ChatRooms>(m_stage->container);
    const auto created = await(elsewhere->create({ "اتاق تازه", listed[1].chatIds }));
    std::ignore = await(m_rooms->show(created.value->id));
    QCOMPARE(m_rooms->rooms().last(), *created.value);
    QVERIFY(isRemembered());
}

void ChatRoomsTest::keepsAChangeThatAnEarlierAnswerDoesNotKnow()
{
    await(m_rooms->load());
    auto& service = m_stage->service;
    service.next("GET /api/v1/chat-rooms", Fault::none().held());
    service.next("GET /api/v1/chat-rooms/2", Fault::none().held());
    m_rooms->load();
    QVERIFY(service.waitFor("GET /api/v1/chat-rooms", 2));
    auto opening = m_rooms->show(2);
    QVERIFY(service.waitFor("GET /api/v1/chat-rooms/2"));

    const auto room = *m_rooms->find(2);
    const auto saved = await(m_rooms->save(2, { "نام تازه", room.chatIds }));
    QCOMPARE(saved.value->title, "نام تازه");
    // The request names no picture, so that the room keeps the one that it has.
    QCOMPARE(service.requests("PATCH /api/v1/chat-rooms/2").last().json().at("media_id"), Json());
    const auto created = await(m_rooms->create({ "اتاق تازه", room.chatIds }));
    QVERIFY(await(m_rooms->remove(3)).isSuccessful);
    while (service.release()) { }
    QCOMPARE(await(std::move(opening))->data.title, "نام تازه");
    QTRY_VERIFY(!m_rooms->loading().isRunning);
    QCOMPARE(titles(), QStringList({ "مشتری‌های نارون", "نام تازه", "اتاق تازه" }));
}

void ChatRoomsTest::showsWhatWasSentLast()
{
    await(m_rooms->load());
    auto& service = m_stage->service;
    const auto outbox = m_stage->container.read(message::outboxProvider);
    outbox->store({ .text = markdownToQuillDocument("رسید\nامروز"), .chatRoomId = 2 });
    QTRY_COMPARE(m_rooms->find(2)->lastMessage->preview, "رسید");
    QCOMPARE(service.requests("GET /api/v1/chat-rooms").size(), 1);
}

void ChatRoomsTest::takesTheUnsentMessagesOfADeletedRoomAlong()
{
    await(m_rooms->load());
    const auto outbox = m_stage->container.read(message::outboxProvider);
    m_stage->service.next("POST /api/v1/messages", Fault::refused(500));
    const auto refused
        = outbox->store({ .text = markdownToQuillDocument("زاغچه"), .chatRoomId = 2 });
    QTRY_VERIFY(refused->state().step == message::SendStep::Refused);
    outbox->leave(refused);
    for (const int room : { 2, 2, 3 })
        outbox->keep({ .text = markdownToQuillDocument("سنجاب"), .chatRoomId = room });
    QVERIFY(await(m_rooms->remove(2)).isSuccessful);
    QVERIFY(!outbox->takeWaiting(2));
    QVERIFY(!outbox->resume(2));
    QVERIFY(outbox->takeWaiting(3));
    // No unsent message is left of which a sign-out would have to warn.
    QVERIFY(!outbox->watch()().hasDrafts);
}

void ChatRoomsTest::makesOneRoomWhateverAnswerIsLost()
{
    await(m_rooms->load());
    auto& service = m_stage->service;
    const auto chats = m_rooms->rooms().first().chatIds;
    service.next("POST /api/v1/chat-rooms", Fault::answerLost(), 2);
    QVERIFY(await(m_rooms->create({ "اتاق تازه", chats })).isSuccessful);
    // As long as nobody can tell whether the room was made, it isn't
    // made again, not even with another title.
    service.next("GET /api/v1/chat-rooms", Fault::refused(500), 2);
    const auto unconfirmed = std::make_shared<UnconfirmedRecord<ChatRoom>>();
    for (const auto* title : { "همکار", "همکار", "همکاران تازه" })
        QCOMPARE(await(m_rooms->create({ title, chats }, unconfirmed)).isSuccessful,
            title == QString("همکاران تازه"));
    await(m_rooms->load());
    QCOMPARE(titles().sliced(3), QStringList({ "اتاق تازه", "همکاران تازه" }));

    service.next("PATCH /api/v1/chat-rooms/2", Fault::answerLost());
    QCOMPARE(await(m_rooms->save(2, { "نام تازه", chats })).value->title, "نام تازه");
    service.next("DELETE /api/v1/chat-rooms/2", Fault::answerLost());
    QVERIFY(await(m_rooms->remove(2)).isSuccessful);
    QVERIFY(!titles().contains("نام تازه") && !m_rooms->find(2));
}

void ChatRoomsTest::refusesAnAnswerThatIsNone()
{
    await(m_rooms->load());
    const auto before = m_rooms->rooms();
    m_stage->service.next("GET /api/v1/chat-rooms",
        Fault::changed({ { "data", { { { "id", 7.0 }, { "title", "خوب" } }, { { "id", 8 } } } } }));
    QVERIFY(!await(m_rooms->load()).isSuccessful);
    m_stage->service.next("PATCH /api/v1/chat-rooms/2", Fault::declined("نه", before.first().id));
    const auto refused = await(m_rooms->save(2, { "نشد", before[1].chatIds }));
    QCOMPARE(refused.message, "نه");
    QVERIFY(!refused.value);
    QCOMPARE(m_rooms->rooms(), before);
}

void ChatRoomsTest::writesNothingAfterASignOut()
{
    RoomCache cache(m_stage->container);
    message::Message message {
        .id = 5, .file = "bytes", .type = "text", .createdAt = QDateTime::currentDateTime()
    };
    cache.saveMessages(2, QList<message::Message>(25, message));
    QCOMPARE(cache.messages(2).size(), 20);
    QVERIFY(cache.messages(2).first().file.isEmpty());
    cache.forgetRoom(2);
    m_stage->container.read(authStateProvider)->endSession();
    cache.saveMessages(2, { message });
    QVERIFY(cache.messages(2).isEmpty());
}

PALINDORVEX_TEST(ChatRoomsTest)
#include "chat_rooms_test.moc"
