#include "core/rich_text/markdown.h"
#include "harness/shifted_clock.h"
#include "harness/test.h"
#include "room.h"

using namespace palindorvex;
using namespace palindorvex::rooms;

namespace {

const QString everywhere = "telegram,bale,eitaa";
const compose::Attachments::File photo { "picture", "a.jpg" };
const compose::Attachments::File video { "film", "b.mp4" };
const compose::Attachments::File leaflet { "paper", "c.pdf" };
const compose::Attachments::File note { "sound", "d.ogg", "voice" };
}

/// A message that is written in a room reaches each of its chats once, with all that belongs to it;
/// or all of it is back in the composer.
class SendingTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void init()
    {
        m_stage = std::make_unique<Stage>();
        m_stage->signIn();
    }
    void cleanup() { m_stage.reset(); }

    void sendsToItsRoomWhateverAnswersLate();
    void knowsTheMessengersThatAreBack();
    void showsOneBubbleFromThePressToTheList();
    void keepsTheOrderAndBothOfTwoEqualMessages();
    void givesEverythingBackAfterAFailure();
    void waitsWithTheFailedOneUntilTheComposerIsFree();
    void keepsTheNextFailedOneOutOfWhatFollowsAClearedOne();
    void writesAnotherMessageOverARefusedOne();
    void goesOnWithARefusedMessage_data();
    void goesOnWithARefusedMessage();
    void sendsAHurriedMessageWithoutWhatHasJustComeBack();
    void keepsWhatIsLeftAtOnceApartFromWhatHasJustComeBack();
    void asksTheRoomAfterALostAnswer_data();
    void asksTheRoomAfterALostAnswer();
    void asksTheRoomOnTheNextVisit_data();
    void asksTheRoomOnTheNextVisit();
    void takesNoEarlierMessageForTheLostOne();
    void keepsTheBubbleWhenTheReloadFails();
    void keepsTheScheduleOfTheNextMessage();
    void tellsWhichChatsTheRoomHasNow();
    void followsAPlannedMessageWhenItsTimeComes();
    void sendsAnAlbumBeforeTheFileBesideIt();
    void takesAllFilesThatArePickedOneByOne();
    void keepsWhatIsWrittenForTheNextVisit();
    void storesWhatIsWrittenWhileFilesAreUploaded();
    void knowsEachMessageAfterTheEndOfTheProgram();
    void tellsOfMissingFilesBesideTheReason();
    void tellsElsewhereWhichMessageFailed();
    void losesNothingToAPageThatStillLoads();
    void leavesNothingToTheNextUser();
    void refusesWhatCanNotGoOut();

private:
    StandIn& service() { return m_stage->service; }
    Json lastPosted() { return service().requests("POST /api/v1/messages").last().json(); }

    std::unique_ptr<Stage> m_stage;
};

void SendingTest::sendsToItsRoomWhateverAnswersLate()
{
    service().next("GET /api/v1/chat-rooms/1", Fault::none().held());
    auto first = m_stage->container.read(roomControllerProvider);
    first->open(1);
    QVERIFY(service().waitFor("GET /api/v1/chat-rooms/1"));
    Room room(*m_stage);
    QVERIFY(service().release());
    QTRY_VERIFY(first->isKnown());

    room.send("فقط اینجا");
    QVERIFY(service().waitFor("POST /api/v1/messages"));
    QCOMPARE(lastPosted().at("chat_room_id"), Json(Room::id));
    QTRY_COMPARE(room.destinations("فقط اینجا"), QStringList { everywhere });
    QCOMPARE(room.page->room().id, Room::id);
    QCOMPARE(first->room().id, 1);
}

void SendingTest::knowsTheMessengersThatAreBack()
{
    service().next("GET /api/v1/chats",
        Fault::answered(
            { { "status", true }, { "message", "" }, { "data", boost::json::array() } }));
    Room room(*m_stage);
    await(m_stage->container.read(message::sendableChatsProvider)->load());
    QTest::qWait(20);
    service().next("POST /api/v1/messages", Fault::none().held());
    room.send("سلام");
    QTRY_COMPARE(room.rows().first().marks.size(), 3);
    QVERIFY(service().waitFor("POST /api/v1/messages"));
    service().release();
}

void SendingTest::showsOneBubbleFromThePressToTheList()
{
    Room room(*m_stage);
    room.send("سلام");
    QCOMPARE(room.shown("سلام"), 1);
    QVERIFY(room.composer().editor()->isEmpty());

    // A reload of the list while the message is on its way doesn't show it twice.
    for (int reload = 0; reload < 20; ++reload) {
        room.page->messages()->list()->refresh();
        QTest::qWait(20);
        QCOMPARE(room.shown("سلام"), 1);
    }
    QTRY_VERIFY(!room.rows().first().isPending);
    QTRY_COMPARE(room.rows().first().state, DeliveryState::Read);
    QCOMPARE(room.rows().first().marks.size(), 3);
    QCOMPARE(room.shown("سلام"), 1);
}

void SendingTest::keepsTheOrderAndBothOfTwoEqualMessages()
{
    Room room(*m_stage);
    service().next("POST /api/v1/messages", Fault::none().late(200));
    for (const auto* text : { "زاغچه", "سنجاب", "سنجاب" })
        room.send(text);
    QCOMPARE(room.shown("سنجاب"), 2);
    QTRY_COMPARE(room.destinations("سنجاب").size(), 2);
    QTRY_VERIFY_WITH_TIMEOUT(!room.rows().first().isPending, 10'000);
    QStringList texts;
    for (const auto& row : room.rows().first(3))
        texts.append(row.text());
    QCOMPARE(texts, QStringList({ "سنجاب", "سنجاب", "زاغچه" }));
}

void SendingTest::givesEverythingBackAfterAFailure()
{
    Room room(*m_stage);
    const auto answered = room.page->messages()->list()->rows().first().message;
    room.composer().attach({ photo, video });
    QTRY_VERIFY(!room.composer().attachments()->isUploading());
    room.composer().answer(answered);
    room.composer().setApplySignature(false);
    service().next("POST /api/v1/messages", Fault::refused(422, "سقف امروز پر شده است."));
    room.send("با همه چیزش");

    QTRY_COMPARE(room.text(), "با همه چیزش");
    QCOMPARE(room.composer().problem(), "سقف امروز پر شده است.");
    QCOMPARE(room.composer().reply().id, answered.id);
    QVERIFY(!room.composer().applySignature());
    QCOMPARE(room.composer().attachments()->files().size(), 2);
    QCOMPARE(room.shown("با همه چیزش"), 0);

    // The service still has the files, which aren't uploaded a second time.
    room.composer().send();
    QTRY_COMPARE(room.destinations("با همه چیزش"), QStringList { everywhere });
    QCOMPARE(service().requests("POST /api/v1/media").size(), 2);
    QCOMPARE(lastPosted().at("reply_to"), Json(answered.id));
    QCOMPARE(lastPosted().at("apply_signature"), Json(false));
}

void SendingTest::waitsWithTheFailedOneUntilTheComposerIsFree()
{
    Room room(*m_stage);
    service().next("POST /api/v1/messages", Fault::refused(500).late(50));
    room.send("زاغچه");
    room.write("سنجاب");
    QTRY_COMPARE(room.rows().first().state, DeliveryState::Failed);
    QCOMPARE(room.text(), "سنجاب");
    room.composer().send();
    QTRY_COMPARE(room.text(), "زاغچه");
    QTRY_COMPARE(room.destinations("سنجاب").size(), 1);
}

void SendingTest::keepsTheNextFailedOneOutOfWhatFollowsAClearedOne()
{
    Room room(*m_stage);
    service().next("POST /api/v1/messages", Fault::refused(500), 2);
    room.send("زاغچه");
    room.send("سنجاب");
    QTRY_COMPARE(room.text(), "زاغچه");
    room.composer().editor()->clear();
    QTest::qWait(1500);
    room.write("لاک‌پشت");
    QCOMPARE(room.text(), "لاک‌پشت");
    room.composer().send();
    QTRY_COMPARE(room.text(), "سنجاب");
}

void SendingTest::writesAnotherMessageOverARefusedOne()
{
    Room room(*m_stage);
    const auto answered = room.page->messages()->list()->rows().first().message;
    room.composer().attach({ video });
    QTRY_VERIFY(!room.composer().attachments()->isUploading());
    room.composer().setApplySignature(false);
    service().next("POST /api/v1/messages", Fault::refused(500));
    room.send("زاغچه");
    QTRY_COMPARE(room.text(), "زاغچه");

    // The user chooses the reply for the new text, not for the refused one.
    room.composer().answer(answered);
    room.write("لاک‌پشت");
    QTRY_COMPARE(room.rows().first().state, DeliveryState::Failed);
    QCOMPARE(room.rows().first().text(), "زاغچه");
    QCOMPARE(room.text(), "لاک‌پشت");
    QVERIFY(room.composer().problem().isEmpty());
    QVERIFY(room.composer().attachments()->isEmpty());
    QVERIFY(room.composer().applySignature());
    // After "undo", the refused text would stand both in the conversation and here.
    room.composer().editor()->undo();
    QCOMPARE(room.text(), "لاک‌پشت");

    room.composer().send();
    QTRY_COMPARE(room.text(), "زاغچه");
    QCOMPARE(lastPosted().at("reply_to"), Json(answered.id));
    QCOMPARE(room.composer().attachments()->fileName(), video.name);
    QVERIFY(!room.composer().applySignature());
    QCOMPARE(room.composer().reply().id, 0);
    room.composer().send();
    for (const auto* text : { "زاغچه", "لاک‌پشت" })
        QTRY_COMPARE(room.destinations(text), QStringList { everywhere });
}

void SendingTest::goesOnWithARefusedMessage_data()
{
    using Change = std::function<void(Room&)>;
    QTest::addColumn<QString>("refused");
    QTest::addColumn<Change>("change");
    QTest::addColumn<QString>("text");
    QTest::addColumn<QStringList>("files");
    QTest::newRow("a word behind its text") << "زاغچه" << Change([](Room& room) {
        room.composer().editor()->updateSelection(5, 5);
        room.write("!");
    }) << "زاغچه!" << QStringList { video.name };
    QTest::newRow("another look") << "زاغچه" << Change([](Room& room) {
        room.composer().editor()->formatSelection(Attribute::bold, true);
    }) << "**زاغچه**" << QStringList { video.name };
    QTest::newRow("a caption for its file")
        << "" << Change([](Room& room) { room.write("لاک‌پشت"); }) << "لاک‌پشت"
        << QStringList { video.name };
    QTest::newRow("another file") << "زاغچه"
                                  << Change([](Room& room) { room.composer().attach({ photo }); })
                                  << "زاغچه" << QStringList { video.name, photo.name };
    QTest::newRow("a caption and another file") << "" << Change([](Room& room) {
        room.write("لاک‌پشت");
        room.composer().attach({ photo });
    }) << "لاک‌پشت" << QStringList { video.name, photo.name };
}

void SendingTest::goesOnWithARefusedMessage()
{
    QFETCH(QString, refused);
    QFETCH(std::function<void(Room&)>, change);
    Room room(*m_stage);
    room.composer().attach({ video });
    QTRY_VERIFY(!room.composer().attachments()->isUploading());
    service().next("POST /api/v1/messages", Fault::refused(500));
    room.send(refused);
    QTRY_VERIFY(!room.composer().problem().isEmpty());
    change(room);
    QTRY_VERIFY(!room.composer().attachments()->isUploading());
    QTest::qWait(20);
    QVERIFY(!room.rows().first().isPending);
    QStringList files;
    for (const auto& file : room.composer().attachments()->files())
        files.append(file.name);
    QTEST(files, "files");
    room.composer().send();
    QVERIFY(service().waitFor("POST /api/v1/messages", 2));
    QTEST(toQString(lastPosted().at("content").as_string()), "text");
}

void SendingTest::sendsAHurriedMessageWithoutWhatHasJustComeBack()
{
    Room room(*m_stage);
    service().next("POST /api/v1/messages", Fault::refused(500), 2);
    room.send("زاغچه");
    room.send("سنجاب");
    QTRY_COMPARE(room.text(), "زاغچه");
    // The text is written and sent in a single turn, as when a busy
    // window handles several events at once.
    room.send("لاک‌پشت");
    for (const auto* text : { "زاغچه", "سنجاب" }) {
        QTRY_COMPARE(room.text(), text);
        room.composer().send();
    }
    QTRY_COMPARE(room.destinations("سنجاب").size(), 1);
    QCOMPARE(room.destinations("زاغچه").size(), 1);
    QCOMPARE(room.destinations("لاک‌پشت").size(), 1);
}

/// A busy window may handle a typed letter and the press that leaves the page in a single turn.
void SendingTest::keepsWhatIsLeftAtOnceApartFromWhatHasJustComeBack()
{
    auto room = std::make_unique<Room>(*m_stage);
    service().next("POST /api/v1/messages", Fault::refused(500));
    room->send("زاغچه");
    QTRY_COMPARE(room->text(), "زاغچه");
    room->write("سنجاب");
    room.reset();

    room = std::make_unique<Room>(*m_stage);
    for (int i = 0; i < 2; ++i) {
        QTRY_VERIFY(!room->text().isEmpty());
        room->composer().send();
    }
    QTRY_COMPARE(room->shown("سنجاب"), 1);
    QTRY_COMPARE(room->shown("زاغچه"), 1);
}

void SendingTest::asksTheRoomAfterALostAnswer_data()
{
    QTest::addColumn<bool>("isThere");
    QTest::addColumn<int>("id");
    QTest::newRow("the message is there") << true << Room::id;
    QTest::newRow("the message is the first of its room") << true << 3;
    QTest::newRow("its draft is back") << false << Room::id;
}

void SendingTest::asksTheRoomAfterALostAnswer()
{
    QFETCH(bool, isThere);
    QFETCH(int, id);
    Room room(*m_stage, id);
    service().next("POST /api/v1/messages", isThere ? Fault::answerLost() : Fault::brokenOff());
    room.send("رسید؟");
    if (isThere) {
        QTRY_VERIFY_WITH_TIMEOUT(!room.rows().first().isPending, 10'000);
        QCOMPARE(room.shown("رسید؟"), 1);
        QCOMPARE(room.text(), "");
        // A second message with the same words is a message of its own.
        room.send("رسید؟");
        QTRY_COMPARE(room.destinations("رسید؟").size(), 2);
    } else {
        // The service may still be working on the request, so
        // the message doesn't count as failed yet.
        QTRY_VERIFY(!room.rows().first().banners.isEmpty());
        QCOMPARE(room.rows().first().state, DeliveryState::Sending);
        const ShiftedClock aMinuteLater(std::chrono::minutes(1));
        QTRY_COMPARE(room.text(), "رسید؟");
        QCOMPARE(room.shown("رسید؟"), 0);
        room.composer().send();
        QTRY_COMPARE(room.destinations("رسید؟").size(), 1);
    }
}

void SendingTest::asksTheRoomOnTheNextVisit_data()
{
    QTest::addColumn<bool>("isThere");
    QTest::newRow("the message is there") << true;
    QTest::newRow("its draft is back") << false;
}

void SendingTest::asksTheRoomOnTheNextVisit()
{
    QFETCH(bool, isThere);
    {
        Room room(*m_stage);
        // An earlier message with the same words must not be
        // taken for the one whose answer is lost.
        room.send("رسید؟");
        QTRY_COMPARE(room.destinations("رسید؟").size(), 1);
        service().next("POST /api/v1/messages", isThere ? Fault::answerLost() : Fault::brokenOff());
        service().next("GET /api/v1/messages", Fault::refused(500), StandIn::always);
        service().forgetRequests();
        room.send("رسید؟");
        QVERIFY(service().waitFor("GET /api/v1/messages"));
        QTest::qWait(100);
    }
    service().clearFaults();
    const ShiftedClock aMinuteLater(std::chrono::minutes(1));
    Room room(*m_stage);
    QTRY_COMPARE(room.text(), isThere ? "" : "رسید؟");
    QTRY_COMPARE(room.shown("رسید؟"), isThere ? 2 : 1);
    QTRY_VERIFY(!room.rows().first().isPending);
}

void SendingTest::takesNoEarlierMessageForTheLostOne()
{
    {
        Room earlier(*m_stage);
        message::SendTimeChoice choice;
        earlier.composer().offerTime(&choice);
        QVERIFY(earlier.composer().schedule(&choice));
        earlier.send("بعداً");
        earlier.send("رسید؟");
        QTRY_COMPARE(earlier.destinations("رسید؟").size(), 1);
    }
    Room room(*m_stage);
    // With this filter, the newest message in the list is older than the one with the same words.
    auto& messages = *room.page->messages();
    messages.show("scheduled");
    QTRY_VERIFY(messages.askedAt() && messages.list()->rowCount() == 1);
    service().next("POST /api/v1/messages", Fault::brokenOff());
    room.send("رسید؟");
    QTRY_VERIFY(!room.rows().first().banners.isEmpty());
    const ShiftedClock aMinuteLater(std::chrono::minutes(1));
    QTRY_COMPARE(room.text(), "رسید؟");
    QCOMPARE(room.destinations("رسید؟").size(), 1);
}

void SendingTest::keepsTheBubbleWhenTheReloadFails()
{
    Room room(*m_stage);
    service().next("GET /api/v1/messages", Fault::refused(500), StandIn::always);
    room.send("ماندنی");
    service().forgetRequests();
    QVERIFY(service().waitFor("GET /api/v1/messages", 1, 10'000));
    QTRY_VERIFY(!room.page->messages()->list()->loading().error.isEmpty());
    QCOMPARE(room.shown("ماندنی"), 1);
    service().clearFaults();
    room.page->refresh();
    QTRY_VERIFY(!room.rows().first().isPending);
    QCOMPARE(room.shown("ماندنی"), 1);
}

void SendingTest::keepsTheScheduleOfTheNextMessage()
{
    Room room(*m_stage);
    message::SendTimeChoice choice;
    room.send("همین حالا");
    room.composer().offerTime(&choice);
    QVERIFY(room.composer().schedule(&choice));
    QTRY_VERIFY_WITH_TIMEOUT(!room.rows().first().isPending, 10'000);
    QVERIFY(room.composer().isScheduled());

    room.send("بعداً");
    QVERIFY(!room.composer().isScheduled());
    QTRY_COMPARE_WITH_TIMEOUT(room.rows().first().state, DeliveryState::Scheduled, 10'000);
    QTRY_VERIFY(!room.rows().first().isPending);
    QVERIFY(room.rows().first().message->canCancel);

    // Somebody chooses the time first, and gets the text from another page.
    room.composer().offerTime(&choice);
    QVERIFY(room.composer().schedule(&choice));
    room.page.reset();
    Room back(*m_stage);
    QTRY_VERIFY(back.composer().isScheduled());
    back.composer().send();
    QCOMPARE(service().requests("POST /api/v1/messages").size(), 2);
}

void SendingTest::tellsWhichChatsTheRoomHasNow()
{
    Room room(*m_stage);
    auto wish = rooms::wishOf(room.page->room());
    wish.chatIds.removeLast();
    const auto colleague = std::make_shared<rooms::ChatRooms>(m_stage->container);
    await(colleague->save(Room::id, wish));
    Q_EMIT qGuiApp->applicationStateChanged(Qt::ApplicationActive);
    QTRY_COMPARE(room.page->room().chatIds, wish.chatIds);
}

void SendingTest::followsAPlannedMessageWhenItsTimeComes()
{
    Room room(*m_stage);
    message::SendTimeChoice choice;
    room.composer().offerTime(&choice);
    QVERIFY(room.composer().schedule(&choice));
    room.send("بعداً");
    QTRY_VERIFY_WITH_TIMEOUT(!room.rows().first().isPending, 10'000);
    QCOMPARE(room.rows().first().state, DeliveryState::Scheduled);

    const ShiftedClock clock(std::chrono::minutes(90));
    service().passTime(90 * 60'000);
    room.page->messages()->followTime();
    QTRY_COMPARE(room.rows().first().state, DeliveryState::Read);
}

void SendingTest::sendsAnAlbumBeforeTheFileBesideIt()
{
    Room room(*m_stage);
    room.composer().attach({ note });
    room.composer().attach({ photo, video });
    QTRY_VERIFY(!room.composer().attachments()->isUploading());
    room.composer().send();
    QTRY_VERIFY(room.composer().attachments()->hasFile());
    QTRY_VERIFY(!room.composer().attachments()->isUploading());
    room.composer().send();
    QVERIFY(service().waitFor("POST /api/v1/messages", 2));

    const auto posted = service().requests("POST /api/v1/messages");
    const auto newest = [&] {
        const auto list = service().data("/api/v1/messages?per_page=2&chat_room_id=2");
        return fromJson<QList<message::Message>>(*find(list, "data"));
    };
    QTRY_COMPARE(newest().first().fileName, "d.ogg");
    QCOMPARE(newest().last().albumItemNames, (QList<std::optional<QString>> { "a.jpg", "b.mp4" }));
}

void SendingTest::takesAllFilesThatArePickedOneByOne()
{
    Room room(*m_stage);
    auto& composer = room.composer();
    composer.attach({ photo });
    composer.attach({ video });
    composer.attach({ leaflet });
    QCOMPARE(composer.attachments()->files().size(), 3);
    // A voice note goes out by itself, after the other files, whichever of them came first.
    composer.attach({ note });
    composer.attach({ photo });
    QCOMPARE(composer.attachments()->files().last().name, "a.jpg");
    composer.attachments()->clear();
    QCOMPARE(composer.attachments()->fileName(), "d.ogg");
}

void SendingTest::keepsWhatIsWrittenForTheNextVisit()
{
    {
        Room room(*m_stage);
        service().next("POST /api/v1/messages", Fault::refused(500).held());
        room.send("در راه");
        QVERIFY(service().waitFor("POST /api/v1/messages"));
        room.write("نیمه‌کاره");
    }
    QVERIFY(service().release());
    {
        Room other(*m_stage, 3);
        QCOMPARE(other.text(), "");
        QCOMPARE(other.rows().size(), 0);
    }
    Room room(*m_stage);
    QTRY_COMPARE(room.text(), "نیمه‌کاره");
    room.composer().send();
    QTRY_COMPARE(room.text(), "در راه");
}

void SendingTest::storesWhatIsWrittenWhileFilesAreUploaded()
{
    auto room = std::make_unique<Room>(*m_stage);
    room->write("نیمه‌کاره");
    // An upload reports its progress again and again, here for
    // longer than a draft may wait to be stored.
    for (const QDeadlineTimer upload(3500); !upload.hasExpired(); QTest::qWait(100))
        Q_EMIT room->composer().attachments()->changed();
    m_stage->restart([&] {
        m_stage->container.read(message::outboxProvider)->dispose();
        room.reset();
    });
    room = std::make_unique<Room>(*m_stage);
    QTRY_COMPARE(room->text(), "نیمه‌کاره");
}

void SendingTest::knowsEachMessageAfterTheEndOfTheProgram()
{
    service().next("POST /api/v1/messages", Fault::none().held());
    auto room = std::make_unique<Room>(*m_stage);
    for (const auto* text : { "زاغچه", "سنجاب", "روباه" })
        room->send(text);
    QVERIFY(service().waitFor("POST /api/v1/messages"));
    // The program ends a second time while the first message,
    // which has failed, stands in the composer.
    for (int run = 0; run < 2; ++run) {
        m_stage->restart([&] {
            m_stage->container.read(message::outboxProvider)->dispose();
            room.reset();
        });
        room = std::make_unique<Room>(*m_stage);
        QTRY_COMPARE(room->text(), "سنجاب");
        QTRY_COMPARE(room->shown("زاغچه"), 1);
        QCOMPARE(room->shown("سنجاب"), 0);
        QCOMPARE(room->rows().first().text(), "روباه");
        QCOMPARE(room->rows().first().state, DeliveryState::Failed);
    }
    QCOMPARE(service().requests("POST /api/v1/messages").size(), 1);
    room->composer().send();
    QTRY_COMPARE(room->text(), "روباه");
    room->composer().send();
    QTRY_COMPARE(room->destinations("روباه").size(), 1);
    QCOMPARE(room->destinations("زاغچه").size() + room->destinations("سنجاب").size(), 2);
}

void SendingTest::tellsOfMissingFilesBesideTheReason()
{
    m_stage->container.read(message::outboxProvider)
        ->keep({ .text = markdownToQuillDocument("با عکس"),
            .chatRoomId = Room::id,
            .problem = "نه",
            .lacksFiles = true });
    Room room(*m_stage);
    QTRY_COMPARE(room.text(), "با عکس");
    const auto words = room.composer().problem();
    QVERIFY2(words.startsWith("نه\n") && words.contains("بدون فایل"), qPrintable(words));
}

void SendingTest::tellsElsewhereWhichMessageFailed()
{
    service().failDeliveries("telegram", "ربات از کانال حذف شده است.");
    {
        Room room(*m_stage);
        service().next("POST /api/v1/messages", Fault::none().held());
        room.send("زاغچه");
        QVERIFY(service().waitFor("POST /api/v1/messages"));
    }
    QVERIFY(service().release());
    QTRY_COMPARE(m_stage->notice(), "پیام «زاغچه»: بخشی از ارسال انجام نشد");
}

void SendingTest::losesNothingToAPageThatStillLoads()
{
    {
        Room left(*m_stage);
        service().forgetRequests();
        service().next("GET /api/v1/chat-rooms/*", Fault::none().held());
        left.page->refresh();
        QVERIFY(service().waitFor("GET /api/v1/chat-rooms/*"));
    }
    m_stage->container.read(message::outboxProvider)
        ->keep({ .text = markdownToQuillDocument("در راه"), .chatRoomId = Room::id });
    await(m_stage->container.read(message::sendableChatsProvider)->load());
    QTest::qWait(50);
    Room room(*m_stage);
    QTRY_COMPARE(room.text(), "در راه");
}

void SendingTest::leavesNothingToTheNextUser()
{
    {
        Room room(*m_stage);
        service().next("POST /api/v1/messages", Fault::refused(500));
        room.send("راز");
        QTRY_COMPARE(room.text(), "راز");
        m_stage->container.read(authStateProvider)->endSession();
        room.page->messages()->list()->refresh();
        m_stage->container.endSession();
        m_stage->container.read(preferencesProvider)->clear();
        // The user types another letter while the page is being closed.
        room.write("ر");
        QTest::qWait(20);
    }
    m_stage->signIn();
    Room room(*m_stage);
    QTest::qWait(50);
    QCOMPARE(room.text(), "");
}

void SendingTest::refusesWhatCanNotGoOut()
{
    Room room(*m_stage);
    room.composer().send();
    QCOMPARE(m_stage->notice(), "");

    room.composer().setSplitLong(false);
    room.write(QString("متن ").repeated(1100));
    QTRY_VERIFY(room.composer().isLong());
    room.composer().send();
    QVERIFY2(m_stage->notice().contains("بیش از حد مجاز"), qPrintable(m_stage->notice()));
    room.composer().editor()->clear();

    service().next("POST /api/v1/media", Fault::refused(500));
    room.composer().attach({ photo });
    room.composer().send();
    QCOMPARE(m_stage->notice(), "در حال بارگذاری فایل…");
    QTRY_VERIFY(room.composer().attachments()->hasFailed());
    room.composer().send();
    QCOMPARE(m_stage->notice(), "بارگذاری ناموفق بود. فایل را دوباره انتخاب کنید.");
    QCOMPARE(service().requests("POST /api/v1/messages").size(), 0);
}

PALINDORVEX_TEST(SendingTest)
#include "sending_test.moc"
