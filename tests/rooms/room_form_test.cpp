#include "core/network/network_service.h"
#include "features/rooms/rooms/room_form.h"
#include "harness/prepared_selector.h"
#include "harness/stage.h"
#include "harness/test.h"

#include <QImage>
#include <QTemporaryDir>

using namespace palindorvex;
using namespace palindorvex::rooms;

namespace {

constexpr auto saving = "PATCH /api/v1/chat-rooms/2";
constexpr auto uploading = "POST /api/v1/media";

}

/// What the service gets when the user has changed a room in its form.
class RoomFormTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void init()
    {
        m_stage = std::make_unique<Stage>();
        m_stage->container.replace(
            fileSelectorProvider, std::shared_ptr<engine::FileSelector>(m_selector));
        m_stage->signIn();
        m_rooms = m_stage->container.read(chatRoomsProvider);
        await(m_rooms->load());
        m_form = m_stage->container.read(roomFormProvider);
        m_sendable = m_stage->container.read(message::sendableChatsProvider);
    }
    void cleanup()
    {
        m_form.reset();
        m_rooms.reset();
        m_sendable.reset();
        m_stage.reset();
    }

    void keepsTheChatsThatCanNotBeChosen_data();
    void keepsTheChatsThatCanNotBeChosen();
    void takesUpAMessengerThatIsBack();
    void followsAnotherDeviceUntilSomethingIsChanged_data();
    void followsAnotherDeviceUntilSomethingIsChanged();
    void keepsWhatAnotherDeviceHasChanged();
    void letsGoOfAChatThatIsGone();
    void takesThePictureOfItsOwnRoomOnly();
    void saysWhatIsMissing();

private:
    void openChats(const std::function<void(boost::json::array&)>& change)
    {
        auto chats = m_stage->service.data("/api/v1/chats?status=active").as_array();
        change(chats);
        m_stage->service.next("GET /api/v1/chats",
            Fault::answered({ { "status", true }, { "message", "" }, { "data", chats } }));
    }
    QStringList saved()
    {
        return fromJson<QStringList>(
            m_stage->service.requests(saving).last().json().at("chat_ids"));
    }
    void choosePicture(const QString& name)
    {
        QImage picture(40, 40, QImage::Format_RGB32);
        picture.fill(Qt::darkCyan);
        m_selector->paths = { m_folder.filePath(name) };
        QVERIFY(picture.save(m_selector->paths.first()));
        await(m_form->picture()->choose());
    }

    QTemporaryDir m_folder;
    std::shared_ptr<PreparedSelector> m_selector = std::make_shared<PreparedSelector>();
    std::unique_ptr<Stage> m_stage;
    std::shared_ptr<ChatRooms> m_rooms;
    std::shared_ptr<message::SendableChats> m_sendable;
    std::shared_ptr<RoomForm> m_form;
};

void RoomFormTest::keepsTheChatsThatCanNotBeChosen_data()
{
    QTest::addColumn<QString>("bale");
    QTest::addColumn<bool>("isKept");
    QTest::newRow("off") << "off" << true;
    QTest::newRow("not connected") << "unconnected" << true;
    QTest::newRow("missing") << "missing" << true;
    QTest::newRow("chats not loaded") << "failed" << true;
    QTest::newRow("works, and can't send there") << "refusing" << false;
}

void RoomFormTest::keepsTheChatsThatCanNotBeChosen()
{
    QFETCH(QString, bale);
    QFETCH(bool, isKept);
    if (bale == "failed") {
        m_stage->service.next("GET /api/v1/chats", Fault::refused(500), StandIn::always);
    } else {
        openChats([&](boost::json::array& messengers) {
            for (auto messenger = messengers.begin(); messenger != messengers.end(); ++messenger) {
                if (messenger->at("name") != Json("bale"))
                    continue;
                if (bale == "missing") {
                    messengers.erase(messenger);
                    return;
                }
                auto& record = messenger->as_object();
                if (bale == "off")
                    record["status"] = false;
                else if (bale == "unconnected")
                    record["status"] = nullptr;
                for (auto& chat : record["chats"].as_array())
                    chat.as_object()["can_send"] = false;
            }
        });
    }
    const auto before = m_rooms->find(2)->chatIds;
    m_form->begin(2);
    QTRY_VERIFY(!m_form->loading().isRunning);
    QVERIFY(!m_form->isChanged());
    m_form->setTitle("نام تازه");
    QVERIFY(await(m_form->save()).isSuccessful);
    auto expected = before;
    if (!isKept)
        expected.removeIf([](const QString& key) { return key.startsWith("bale:"); });
    QCOMPARE(saved(), expected);
    QCOMPARE(m_form->chatCount(), expected.size());
}

void RoomFormTest::takesUpAMessengerThatIsBack()
{
    openChats([](boost::json::array& messengers) { messengers.clear(); });
    const auto before = m_rooms->find(2)->chatIds;
    m_form->begin(2);
    QTRY_VERIFY(m_form->loading().isLoaded);
    await(m_sendable->load());
    QTRY_VERIFY(m_form->offered()->rowCount() > 0);
    QCOMPARE(m_form->chatCount(), before.size());

    // The messenger is back, so its chats can be removed. They
    // stay removed when it goes away again.
    m_form->selection()->toggleMessenger("bale", false);
    QTRY_COMPARE(m_form->chatCount(), before.size() - 1);
    openChats([](boost::json::array& messengers) { messengers.clear(); });
    await(m_sendable->load());
    QVERIFY(await(m_form->save()).isSuccessful);
    QCOMPARE(saved().size(), before.size() - 1);
    QVERIFY(saved().filter("bale:").isEmpty());
}

void RoomFormTest::followsAnotherDeviceUntilSomethingIsChanged_data()
{
    QTest::addColumn<bool>("isChanged");
    QTest::newRow("nothing is changed") << false;
    QTest::newRow("a chat was taken out") << true;
}

void RoomFormTest::followsAnotherDeviceUntilSomethingIsChanged()
{
    QFETCH(bool, isChanged);
    const auto before = *m_rooms->find(2);
    const QStringList there { before.chatIds[0],
        "rubika:" + QString::number(m_stage->service.chats("rubika").first()) };
    const auto changed = Fault::changed(
        { { "data", { { "title", "نام دیگر" }, { "chat_ids", toJson(there) } } } });
    m_stage->service.next("GET /api/v1/chat-rooms/2", Fault(changed).held());
    m_stage->service.next("GET /api/v1/chat-rooms/2", changed);
    m_form->begin(2);
    QTRY_VERIFY(m_form->offered()->rowCount() > 0);
    if (isChanged)
        m_form->selection()->toggleMessenger("bale", false);
    QVERIFY(m_stage->service.waitFor("GET /api/v1/chat-rooms/2"));
    m_stage->service.release();
    QTRY_COMPARE(m_rooms->find(2)->title, "نام دیگر");
    QTest::qWait(20);
    QCOMPARE(m_form->isChanged(), isChanged);
    QCOMPARE(m_form->property("title").toString(), isChanged ? before.title : "نام دیگر");
    QVERIFY(await(m_form->save()).isSuccessful);
    // The chat that the user has taken out is gone there, too, and the new one stays.
    QCOMPARE(saved(), there);
}

void RoomFormTest::keepsWhatAnotherDeviceHasChanged()
{
    await(m_sendable->load());
    const auto network = m_stage->container.read(networkServiceProvider);
    const auto room = *m_rooms->find(2);
    m_form->begin(2);
    QTRY_VERIFY(!m_form->loading().isRunning);
    m_form->setTitle("نام تازه");
    m_form->selection()->toggleMessenger("eitaa", false);

    // The phone adds a channel to the room while the form stands open.
    const Json channel { { "name", "bale" }, { "title", "کانال تازه" }, { "value", "fresh" },
        { "chat_id", nullptr } };
    const auto made
        = await(network->send({ .method = "POST", .path = "/api/v1/chats", .body = channel }));
    const auto added = "bale:" + toText(made->json().at("data").at("id"));
    const Json there { { "title", toJsonString(room.title) }, { "media_id", nullptr },
        { "chat_ids", toJson(room.chatIds + QStringList { added }) }, { "apply_signature", false },
        { "apply_replacements", true } };
    QVERIFY(
        await(network->send({ .method = "PATCH", .path = "/api/v1/chat-rooms/2", .body = there })));

    m_stage->service.forgetRequests();
    m_stage->service.next("GET /api/v1/chat-rooms/2", Fault::refused(503, "بعداً."));
    QCOMPARE(await(m_form->save()).message, "بعداً.");
    QVERIFY(m_stage->service.requests(saving).isEmpty());
    // Another room changes while this one is read again.
    m_stage->service.next("GET /api/v1/chat-rooms/2", Fault::none().held());
    auto outcome = m_form->save();
    QVERIFY(m_stage->service.waitFor("GET /api/v1/chat-rooms/2", 2));
    QVERIFY(await(m_rooms->save(1, wishOf(*m_rooms->find(1)))).isSuccessful);
    m_stage->service.release();
    QVERIFY(await(std::move(outcome)).isSuccessful);
    const auto now = *m_rooms->find(2);
    QCOMPARE(now.title, "نام تازه");
    QVERIFY(!now.applySignature);
    QCOMPARE(now.chatIds, (QStringList { room.chatIds[0], room.chatIds[1], added }));

    // The form opens with the new channel among those that can be chosen.
    m_form->begin(2);
    QTRY_VERIFY(!m_form->loading().isRunning);
    QTRY_VERIFY(m_form->selection()->getSelectedChatIds().contains(added));
    QVERIFY(!m_form->isChanged());

    // The phone deletes the room. Then it leaves the list here, too.
    m_form->setTitle("نام دیگر");
    QVERIFY(await(network->send({ .method = "DELETE", .path = "/api/v1/chat-rooms/2" })));
    QCOMPARE(await(m_form->save()).message, "این اتاق پیدا نشد.");
    QTRY_COMPARE(m_rooms->rooms().size(), 2);
}

void RoomFormTest::letsGoOfAChatThatIsGone()
{
    await(m_sendable->load());
    const auto chats = m_stage->service.chats("telegram");
    const auto removal = "/api/v1/chats/" + QString::number(chats[0]);
    QVERIFY(await(m_stage->container.read(networkServiceProvider)
            ->send({ .method = "DELETE", .path = removal })));

    // The user chooses the chat before the form has read that it is gone.
    m_stage->service.forgetRequests();
    m_stage->service.next("GET /api/v1/chats", Fault::none().held());
    m_form->begin(0);
    m_form->selection()->toggleChats("telegram", { chats[0], chats[1] }, true);
    QTRY_COMPARE(m_form->chatCount(), 2);
    QVERIFY(m_stage->service.waitFor("GET /api/v1/chats"));
    m_stage->service.release();
    QTRY_COMPARE(m_form->chatCount(), 1);
}

void RoomFormTest::takesThePictureOfItsOwnRoomOnly()
{
    m_form->begin(1);
    m_stage->service.next(uploading, Fault::none().held());
    choosePicture("first.png");
    QVERIFY(m_stage->service.waitFor(uploading));
    // The room can't be saved while its picture is still being uploaded.
    QVERIFY(!await(m_form->save()).isSuccessful);

    m_form->begin(2);
    m_stage->service.release();
    // After this request, the answer to the upload has come, too.
    await(m_rooms->load());
    QCOMPARE(m_form->picture()->stage(), RoomPicture::Unchosen);
    QVERIFY(await(m_form->save()).isSuccessful);
    QCOMPARE(m_stage->service.requests(saving).last().json().at("media_id"), Json());

    m_stage->service.next(uploading, Fault::refused(500));
    choosePicture("second.png");
    QTRY_COMPARE(m_form->picture()->stage(), RoomPicture::Failed);
    QVERIFY(!await(m_form->save()).isSuccessful);
    choosePicture("second.png");
    QTRY_COMPARE(m_form->picture()->stage(), RoomPicture::Uploaded);
    QVERIFY(await(m_form->save()).isSuccessful);
    QCOMPARE(m_stage->service.requests(saving).last().json().at("media_id"),
        Json(*m_form->picture()->media()));
    QVERIFY(!m_rooms->find(2)->avatar.isEmpty());
}

void RoomFormTest::saysWhatIsMissing()
{
    m_form->begin(0);
    QTRY_VERIFY(m_form->loading().isLoaded);
    m_form->setTitle("  ");
    QVERIFY(!await(m_form->save()).isSuccessful);
    QVERIFY(!m_form->titleError().isEmpty());
    m_form->setTitle(" فروش ");
    QVERIFY(m_form->titleError().isEmpty());
    QVERIFY(!await(m_form->save()).message.isEmpty());
    QVERIFY(m_stage->service.requests("POST /api/v1/chat-rooms").isEmpty());

    m_form->selection()->toggleMessenger("telegram", true);
    QVERIFY(await(m_form->save()).isSuccessful);
    QCOMPARE(m_rooms->find(m_form->room())->title, "فروش");
}

PALINDORVEX_TEST(RoomFormTest)
#include "room_form_test.moc"
