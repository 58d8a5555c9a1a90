/*
 * Checks how a message's file is named, downloaded, opened outside the program and played. Each
 * test builds its own Stage, and those about a message write it into the controller of the stage's
 * container before the page or the MessageFile that shows it exists. Players are replaced through
 * the same container, again before anything can ask for them.
 */
#include "features/message/presentation/message_controller.h"
#include "features/send_parts/file_preview/clip_player.h"
#include "features/send_parts/file_preview/message_file.h"
#include "send_parts/players.h"
#include "service/data/pictures.h"
#include "support/stage.h"
#include "support/test.h"

using namespace palindorvex;
using namespace palindorvex::send_parts;

/// The file of a sent message on its page.
class MessageFileTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void namesDocuments_data();
    void namesDocuments();
    void loadsWhatIsNotThere();
    void opensDocumentsOutside();
    void playsSounds();
};

void MessageFileTest::namesDocuments_data()
{
    QTest::addColumn<message::Message>("message");
    QTest::addColumn<QString>("name");
    using message::Message;
    // The message's own file name wins, although the path would give "b.pdf".
    QTest::newRow("its own") << Message { .path = "a/1+b.pdf", .fileName = "فهرست.pdf" }
                             << "فهرست.pdf";
    // Only what follows the last plus sign is the name, so "1+2+" is dropped as a whole.
    QTest::newRow("in the path") << Message { .path = "a/1+2+b.pdf" } << "b.pdf";
    // The query "?s=1" must not end up in the name.
    QTest::newRow("in the address")
        << Message { .fileUrl = "https://example.com/f/c.pdf?s=1" } << "c.pdf";
    QTest::newRow("none") << Message {} << "document.pdf";
}

void MessageFileTest::namesDocuments()
{
    QFETCH(message::Message, message);
    Stage stage;
    const auto messages = stage.container.read(message::messageControllerProvider);
    messages->setData(message);
    // MessageFile takes no arguments, so the message set above reaches it only through the stage.
    QTEST(MessageFile().name(), "name");
}

void MessageFileTest::loadsWhatIsNotThere()
{
    Stage stage;
    stage.signIn();
    usePlayers(stage.container);
    const auto messages = stage.container.read(message::messageControllerProvider);
    const auto stored = await(messages->upload(service::photo(1), "shelf.jpg"));
    QVERIFY(stored);
    // The message gets the stored path but no bytes, which is why the page has to offer a download
    // first.
    messages->setData({ .id = 5, .path = stored->path, .type = "photo" });
    stage.open("SendPartsGallery/FilePage");
    stage.click("file-download");
    stage.await("file-picture");
    stage.click("file-picture");
    stage.await("photo-close");
    stage.settle();
    stage.click("photo-close");
    QTRY_VERIFY(!stage.find("photo-close"));
}

void MessageFileTest::opensDocumentsOutside()
{
    Stage stage;
    usePlayers(stage.container);
    const auto messages = stage.container.read(message::messageControllerProvider);
    // The bytes differ from what a file at this path would hold, so reading "%PDF" back shows that
    // the message's own content was opened.
    messages->setData({ .id = 5,
        .path = "/etc/hostname",
        .fileName = "../../list.pdf",
        .file = "%PDF",
        .type = "document" });
    stage.open("SendPartsGallery/FilePage");
    stage.click("document-open");
    QTRY_COMPARE(stage.launcher->opened.size(), 1);
    // The service's path is no path of this device, and its name leads nowhere else.
    QFile opened(stage.launcher->opened.first().toLocalFile());
    QVERIFY(opened.fileName().startsWith(QDir::tempPath()) && !opened.fileName().contains(".."));
    QVERIFY(opened.open(QIODevice::ReadOnly));
    QCOMPARE(opened.readAll(), "%PDF");
}

void MessageFileTest::playsSounds()
{
    Stage stage;
    const auto sounds = usePlayers(stage.container);
    ClipPlayer player;
    QCOMPARE(player.durationLabel(), "00:00");
    player.setSource(QUrl("https://example.com/a.mp3"));
    // The label is minutes and seconds: 65 seconds give "01:05".
    QCOMPARE(player.durationLabel(), "01:05");
    player.toggle();
    QVERIFY(player.isPlaying());
    QTRY_VERIFY(!player.property("showsControls").toBool());
    // Scrubbing moves only the label, here to "00:05", and leaves the player at 0; seek is what
    // moves the player.
    player.scrub(5'000);
    QCOMPARE(player.positionLabel(), "00:05");
    QCOMPARE(sounds->player->at, 0);
    QVERIFY(player.property("showsControls").toBool());
    player.seek(5'000);
    QCOMPARE(sounds->player->at, 5'000);
    // The failure is emitted by hand, and opening the clip again must clear it.
    Q_EMIT sounds->player->failed("no codec");
    QVERIFY(player.property("hasFailed").toBool());
    player.open();
    QVERIFY(!player.property("hasFailed").toBool());
}

PALINDORVEX_TEST(MessageFileTest)
#include "message_file_test.moc"
