#include "features/message/files/clip_player.h"
#include "features/message/files/message_file.h"
#include "features/message/sending/message_controller.h"
#include "harness/stage.h"
#include "harness/test.h"
#include "message/players.h"
#include "service/data/pictures.h"

#include <QStandardPaths>

using namespace palindorvex;
using namespace palindorvex::message;

/// The file of a sent message on its page.
class MessageFileTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void namesDocuments_data();
    void namesDocuments();
    void showsOnlyWhatTheWebOffers_data();
    void showsOnlyWhatTheWebOffers();
    void loadsWhatIsNotThere();
    void looksCloselyAtPhotos();
    void playsOnWhileItsAddressIsSignedAnew();
    void playsMovingPictures();
    void playsGifsThatAreVideos_data();
    void playsGifsThatAreVideos();
    void opensDocumentsOutside();
    void saysWhatDidNotWork();
    void playsSounds();
    void playsWhatHidesItsDuration();
};

namespace {

QVariantMap on(MessageController& messages)
{
    return { { "messages", QVariant::fromValue(&messages) } };
}

}

// The rows go from the strongest source of a name to the weakest: the message's own name, the
// path, the address and a fixed name.
void MessageFileTest::namesDocuments_data()
{
    QTest::addColumn<message::Message>("message");
    QTest::addColumn<QString>("name");
    using message::Message;
    // The path would give `b.pdf`, but the message's own name comes first.
    QTest::newRow("its own") << Message { .path = "a/1+b.pdf", .fileName = "فهرست.pdf" }
                             << "فهرست.pdf";
    // What follows the last plus sign is the name, so both numbers before it are cut off.
    QTest::newRow("in the path") << Message { .path = "a/1+2+b.pdf" } << "b.pdf";
    // The query behind the question mark is not part of the name.
    QTest::newRow("in the address")
        << Message { .fileUrl = "https://example.com/f/c.pdf?s=1" } << "c.pdf";
    QTest::newRow("none") << Message {} << "document.pdf";
}

void MessageFileTest::namesDocuments()
{
    QFETCH(message::Message, message);
    Stage stage;
    const auto messages = std::make_shared<MessageController>(stage.container);
    messages->setData(message);
    MessageFile file;
    file.setMessages(messages.get());
    QTEST(file.name(), "name");
}

// The address comes with the message, so it must not make the page read a file of this computer or
// of its network. The last two rows try a host within a file address and a path without a scheme.
void MessageFileTest::showsOnlyWhatTheWebOffers_data()
{
    QTest::addColumn<QString>("address");
    QTest::addColumn<bool>("isShown");
    QTest::newRow("web") << "https://example.com/a.mp3" << true;
    QTest::newRow("file of this computer") << "file:///etc/hostname" << false;
    QTest::newRow("shared folder") << "file://other/share/a.mp3" << false;
    QTest::newRow("path") << "/etc/hostname" << false;
}

void MessageFileTest::showsOnlyWhatTheWebOffers()
{
    QFETCH(QString, address);
    Stage stage;
    const auto messages = std::make_shared<MessageController>(stage.container);
    messages->setData({ .id = 5, .fileUrl = address, .type = "audio" });
    MessageFile file;
    file.setMessages(messages.get());
    QTEST(!file.source().isEmpty(), "isShown");
    // The type says audio in every row, but without an accepted source there is no player to show.
    QTEST(file.view() == MessageFile::Sound, "isShown");
}

void MessageFileTest::loadsWhatIsNotThere()
{
    Stage stage;
    stage.signIn();
    usePlayers(stage.container);
    const auto messages = std::make_shared<MessageController>(stage.container);
    const auto media = stage.container.read(media::mediaServiceProvider);
    const auto stored = await(media->store(service::photo(1), "shelf.jpg", "messages"));
    QVERIFY(stored);
    // The message has a path but neither bytes nor an address, which is why the page offers a
    // download instead of the picture.
    messages->setData({ .id = 5, .path = stored->data.path, .type = "photo" });
    stage.open("MessageGallery/FilePage", on(*messages));
    stage.click("file-download");
    stage.await("file-picture");
}

void MessageFileTest::looksCloselyAtPhotos()
{
    Stage stage;
    const auto messages = std::make_shared<MessageController>(stage.container);
    // The bytes are in the message itself, so this test needs no service.
    messages->setData({ .id = 5, .file = service::photo(1), .type = "photo" });
    stage.open("MessageGallery/FilePage", on(*messages));
    stage.click("file-picture");
    auto* view = stage.await("photo-view");
    stage.settle();
    // Reads the view's geometry by name, and afresh at each call, since every gesture below
    // changes it.
    const auto number = [&](const char* name) { return view->property(name).toReal(); };

    // The wheel enlarges the picture around the point under the pointer.
    const QPoint place(900, 200);
    stage.turnWheel(place, -3);
    // The content is as wide as the view while the picture is whole, so this quotient is the
    // enlargement.
    const auto zoom = number("contentWidth") / view->width();
    QVERIFY2(zoom > 1.5 && zoom < 3, qPrintable(QString::number(zoom)));
    // Before the wheel turned, the point under the pointer was `place` itself. At a zoom of 2, for
    // example, contentX has to be 900, since (900 + 900) / 2 gives 900 again; likewise contentY
    // has to be 200.
    QCOMPARE(qRound((number("contentX") + place.x()) / zoom), place.x());
    QCOMPARE(qRound((number("contentY") + place.y()) / zoom), place.y());

    // A drag moves an enlarged picture. Only a whole one is closed by it.
    const auto top = number("contentY");
    // Dragging down brings higher parts of the picture into view, so contentY falls while the view
    // stays open.
    stage.drag(place, { 0, 200 });
    QVERIFY(number("contentY") < top);
    stage.settle();
    QVERIFY(stage.find("photo-view"));
    // Far more turns than are needed to get back: the picture stops at the width of the view, with
    // no offset left.
    stage.turnWheel(place, 20);
    stage.settle();
    QCOMPARE(number("contentWidth"), view->width());
    QCOMPARE(number("contentX"), 0);
    // The same drag as before now closes the view, because the picture is whole.
    stage.drag(place, { 0, 200 });
    QTRY_VERIFY(!stage.find("photo-view"));

    stage.click("file-picture");
    stage.await("photo-close");
    stage.settle();
    stage.click("photo-close");
    QTRY_VERIFY(!stage.find("photo-close"));
}

void MessageFileTest::playsOnWhileItsAddressIsSignedAnew()
{
    Stage stage;
    const auto sounds = usePlayers(stage.container);
    const auto messages = std::make_shared<MessageController>(stage.container);
    message::Message song { .id = 5, .fileUrl = "https://a.example/a.mp3?signature=1" };
    song.type = "audio";
    messages->setData(song);
    stage.open("MessageGallery/FilePage", on(*messages));
    QTRY_VERIFY(sounds->player);
    const auto* player = sounds->player;

    // Only the signature differs, so this is still the same song.
    song.fileUrl = "https://a.example/a.mp3?signature=2";
    messages->setData(song);
    stage.settle();
    // The same object is still in use, so playback was not begun again. The page had time to
    // settle first, or a late replacement would go unnoticed.
    QCOMPARE(sounds->player, player);
    // Once it has failed, the next address may work.
    Q_EMIT sounds->player->failed("expired");
    song.fileUrl = "https://a.example/a.mp3?signature=3";
    messages->setData(song);
    QTRY_COMPARE(sounds->player->source, QUrl(song.fileUrl));
}

void MessageFileTest::playsMovingPictures()
{
    Stage stage;
    const auto messages = std::make_shared<MessageController>(stage.container);
    // A GIF of one pixel that is red and blue by turns.
    const auto film = QByteArray::fromBase64(
        "R0lGODlhAQABAPAAAP8AAAAAACH5BAAKAAAAIf8LTkVUU0NBUEUyLjADAQAAACwAAAAAAQABAAACAkQBACH5BAAKAA"
        "AALAAAAAABAAEAgAAA/wAAAAICRAEAOw==");
    messages->setData({ .id = 5, .file = film, .type = "gif" });
    stage.open("MessageGallery/FilePage", on(*messages));
    // The point is taken within the picture and turned into one of the whole scene. Grabbed
    // pictures count device pixels, so at a ratio of 2 the point (300, 200) becomes (600, 400).
    const auto place = stage.await("file-picture")->mapToScene(QPointF(280, 116)).toPoint()
        * stage.picture().devicePixelRatio();
    // Seeing one colour and then the other proves that the picture moves; a still first frame
    // would pass only the first check.
    QTRY_COMPARE(stage.picture().pixelColor(place), QColor(Qt::red));
    QTRY_COMPARE(stage.picture().pixelColor(place), QColor(Qt::blue));

    // One that comes from the service moves again, too, once it was out of sight.
    stage.signIn();
    // The film is uploaded by a plain request, and the path in the answer becomes the address of
    // the next message, which carries no bytes of its own.
    HttpRequest upload { .method = "POST", .path = "/api/v1/media" };
    upload.body = MultipartForm { { { "directory", "messages" } },
        { { "file", "a.gif", "image/gif", film } } };
    const auto answer = await(stage.container.read(networkServiceProvider)->send(upload));
    const auto path = toQString(find(*find(answer->json(), "data"), "path")->get_string());
    messages->setData(
        { .id = 6, .fileUrl = stage.service.url().toString() + "/storage/" + path, .type = "gif" });
    auto* picture = stage.await("file-picture");
    QTRY_COMPARE(stage.picture().pixelColor(place), QColor(Qt::red));
    // Hidden while it is red, the picture has to change twice after it returns. One colour alone
    // could be a frame at which it had stopped.
    picture->setVisible(false);
    stage.settle();
    picture->setVisible(true);
    QTRY_COMPARE(stage.picture().pixelColor(place), QColor(Qt::blue));
    QTRY_COMPARE(stage.picture().pixelColor(place), QColor(Qt::red));
}

void MessageFileTest::playsGifsThatAreVideos_data()
{
    QTest::addColumn<bool>("isHere");
    QTest::newRow("on this device") << true;
    QTest::newRow("at the service") << false;
}

// The type says GIF, but the content is a film, so the page has to choose the video player over
// the picture.
void MessageFileTest::playsGifsThatAreVideos()
{
    QFETCH(bool, isHere);
    Stage stage;
    const auto videos = std::make_shared<SilentPlayback<engine::VideoPlayback>>();
    stage.container.replace<engine::VideoPlayback>(videoPlaybackProvider, videos);
    const auto messages = std::make_shared<MessageController>(stage.container);
    message::Message gif { .id = 5, .type = "gif" };
    if (isHere)
        gif.file = "RIFF0000AVI ";
    else
        gif.fileUrl = stage.service.url().toString() + "/storage/messages/a.avi";
    messages->setData(gif);
    stage.open("MessageGallery/FilePage", on(*messages));
    stage.await("file-film");
    // Wherever the film was, it is played from a file of this device, since it begins again and
    // again.
    QTRY_VERIFY(videos->player && videos->player->plays);
    // An address on the web has no local file name, so opening the file would fail if the player
    // had been given the service's address.
    QFile played(videos->player->source.toLocalFile());
    QVERIFY(played.open(QIODevice::ReadOnly));
    QVERIFY(played.readAll().startsWith("RIFF"));
    // The next message on the same page has a GIF that is a picture.
    messages->setData({ .id = 6, .file = service::photo(1), .type = "gif" });
    stage.await("file-picture");
}

void MessageFileTest::opensDocumentsOutside()
{
    Stage stage;
    usePlayers(stage.container);
    const auto messages = std::make_shared<MessageController>(stage.container);
    // The bytes are here, so the path is not needed, and neither it nor the climbing name may
    // decide where the file is written.
    messages->setData({ .id = 5,
        .path = "/etc/hostname",
        .fileName = "../../list.pdf",
        .file = "%PDF",
        .type = "document" });
    stage.open("MessageGallery/FilePage", on(*messages));
    stage.click("document-open");
    QTRY_COMPARE(stage.launcher->opened.size(), 1);
    // The document is opened from a file of its own: the service's path and the name lead nowhere
    // else on this device.
    QFile opened(stage.launcher->opened.first().toLocalFile());
    const auto cache = QStandardPaths::writableLocation(QStandardPaths::CacheLocation);
    // Both checks are needed: a path such as `cache/../../list.pdf` would begin with the cache
    // folder and still lead out of it.
    QVERIFY(opened.fileName().startsWith(cache) && !opened.fileName().contains(".."));
    QVERIFY(opened.open(QIODevice::ReadOnly));
    QCOMPARE(opened.readAll(), "%PDF");
}

void MessageFileTest::saysWhatDidNotWork()
{
    Stage stage;
    stage.signIn();
    const auto messages = std::make_shared<MessageController>(stage.container);
    messages->setData({ .id = 5, .path = "messages/a.jpg", .type = "photo" });
    stage.service.next("GET /api/v1/media/*", Fault::refused(404, "این فایل دیگر نیست."));
    stage.open("MessageGallery/FilePage", on(*messages));
    stage.click("file-download");
    // The service's own words reach the user.
    QTRY_COMPARE(stage.notice(), "این فایل دیگر نیست.");
    // The button is there again after the failure, so the user can try once more.
    stage.await("file-download");

    // Here the device refuses to open the file. The service has no part in this, so the notice is
    // the application's own.
    stage.launcher->accepts = false;
    messages->setData({ .id = 6, .file = "%PDF", .type = "document" });
    stage.click("document-open");
    QTRY_COMPARE(stage.notice(), "این فایل باز نشد.");
}

void MessageFileTest::playsSounds()
{
    Stage stage;
    const auto sounds = usePlayers(stage.container);
    ClipPlayer player;
    QCOMPARE(player.durationLabel(), "00:00");
    player.setSource(QUrl("https://example.com/a.mp3"));
    QCOMPARE(player.durationLabel(), "01:05");
    player.toggle();
    QVERIFY(player.isPlaying());
    // The controls disappear by themselves while the sound plays, some time after the start.
    QTRY_VERIFY(!player.property("showsControls").toBool());
    // Scrubbing moves the label to 5'000 ms but leaves the sound at 0, and it brings the controls
    // back. Only `seek` moves the sound itself.
    player.scrub(5'000);
    QCOMPARE(player.positionLabel(), "00:05");
    QCOMPARE(sounds->player->at, 0);
    QVERIFY(player.property("showsControls").toBool());
    player.seek(5'000);
    QCOMPARE(sounds->player->at, 5'000);
    Q_EMIT sounds->player->failed("no codec");
    QVERIFY(player.property("hasFailed").toBool());
    // Opening again clears the failure, so a clip that has failed once can be tried anew.
    player.open();
    QVERIFY(!player.property("hasFailed").toBool());
}

void MessageFileTest::playsWhatHidesItsDuration()
{
    Stage stage;
    const auto sounds = usePlayers(stage.container);
    ClipPlayer player;
    QVERIFY(!player.isReady());
    player.setSource(QUrl("https://example.com/a.webm"));
    sounds->player->tellsDuration = false;
    // Being ready depends on the source and not on a known duration, or such a clip could never be
    // played.
    QVERIFY(player.isReady());
    QCOMPARE(player.durationLabel(), "00:00");
    sounds->player->at = 7'000;
    // The position is told even where the total stays at 00:00.
    QCOMPARE(player.positionLabel(), "00:07");
}

PALINDORVEX_TEST(MessageFileTest)
#include "message_file_test.moc"
