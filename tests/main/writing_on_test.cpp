/*
 * Opens pages of the program, alternates clicks with typed pieces of text, and checks that each
 * piece still lands in the message. init gives each test a new stage whose file chooser hands out
 * three small pictures. The tests never click into the editor between the pieces, so a click that
 * takes the keyboard away shows up as missing words. At the end they compare the joined text and
 * the attachments, and check that no message was sent.
 */
#include "features/rooms/conversation/room_controller.h"
#include "features/send/send_controller.h"
#include "harness/prepared_selector.h"
#include "harness/test.h"
#include "shell/frame.h"

using namespace palindorvex;
using namespace palindorvex::send;

/// Tests that somebody who is writing a message can press something with the mouse and write on,
/// without a look at where the keyboard is.
class WritingOnTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void init();
    void cleanup() { m_stage.reset(); }

    void toAllChats();
    void inARoom();

private:
    std::unique_ptr<Stage> m_stage;
    QTemporaryDir m_files;
};

void WritingOnTest::init()
{
    m_stage = std::make_unique<Stage>();
    const auto selector = std::make_shared<PreparedSelector>();
    for (const auto* name : { "a.png", "b.png", "c.png" }) {
        // The path goes into the list first, because the picture is then saved under the last path
        // in it.
        selector->paths.append(m_files.filePath(name));
        QImage picture(600, 400, QImage::Format_RGB32);
        picture.fill(Qt::darkCyan);
        QVERIFY(picture.save(selector->paths.last()));
    }
    // The chooser is replaced before a test opens its page, so that adding a file yields these
    // three pictures.
    m_stage->container.replace<engine::FileSelector>(fileSelectorProvider, selector);
}

void WritingOnTest::toAllChats()
{
    openSignedIn(*m_stage, "/messages/send");
    const auto* form = m_stage->find("send-steps");
    // The controller hangs on a parent of the steps, so this climbs until an item has the
    // property. It relies on one of them having it.
    while (!form->property("send").isValid())
        form = form->parentItem();
    const auto& message = *form->property("send").value<SendController*>();
    m_stage->type("فردا");
    const auto id = QString::number(m_stage->service.chats("bale").first());
    m_stage->click("messenger-bale");
    m_stage->click("chat-" + id);
    m_stage->type(" از");

    // The upload's answer is held back, so the next words and the press on the send button come
    // while the files are still uploading.
    m_stage->service.next("POST /api/v1/media", Fault::none().held());
    m_stage->click("send-add-file");
    // The albums count from 0, so the third picture is the sign that all three are shown.
    m_stage->await("album-2");
    m_stage->type(" ساعت");
    m_stage->click("send-submit");
    m_stage->type(" نه ");
    QVERIFY(m_stage->service.waitFor("POST /api/v1/media"));
    QVERIFY(m_stage->service.release());
    QTRY_VERIFY(!message.attachments()->isUploading());
    m_stage->type("باز هستیم ");
    m_stage->settle();
    // The five typed pieces bring their own spaces. Only the one at the end is trimmed.
    QCOMPARE(message.editor()->plainText().trimmed(), "فردا از ساعت نه باز هستیم");
    QCOMPARE(message.selection()->recipients().size(), 1);
    QCOMPARE(message.attachments()->files().size(), 3);
    QVERIFY(m_stage->service.requests("POST /api/v1/messages").isEmpty());
}

void WritingOnTest::inARoom()
{
    openSignedIn(*m_stage, "/chat-rooms/2");
    auto& composer = *m_stage->find("conversation")
                          ->property("room")
                          .value<rooms::RoomController*>()
                          ->composer();
    m_stage->type("عکس");
    m_stage->click("room-attach");
    m_stage->click("attach-file");
    m_stage->await("album-2");
    m_stage->type(" تازهٔ ");
    m_stage->click("album-remove-1");
    m_stage->type("فروشگاه ");
    // The same name removes another picture: after the first press, pictures 0 and 2 are left as 0
    // and 1, and this one takes the second of them. One of three stays.
    m_stage->click("album-remove-1");
    m_stage->type("ما ");
    m_stage->click("send-as-file");
    m_stage->type("در بازار ");
    m_stage->settle();
    QCOMPARE(composer.editor()->plainText().trimmed(), "عکس تازهٔ فروشگاه ما در بازار");
    QCOMPARE(composer.attachments()->files().size(), 1);
    QVERIFY(composer.attachments()->forceDocument());
    QVERIFY(!m_stage->find("editorDone"));
    QVERIFY(m_stage->service.requests("POST /api/v1/messages").isEmpty());
}

PALINDORVEX_TEST(WritingOnTest)
#include "writing_on_test.moc"
