#include "core/system/pictures.h"
#include "core/text/isolation.h"
#include "features/rooms/bubble/message_words.h"
#include "features/rooms/contents/album.h"
#include "features/rooms/contents/file_row.h"
#include "features/rooms/contents/special_rows.h"
#include "harness/test.h"
#include "message/players.h"
#include "prepared_recorder.h"
#include "room.h"
#include "rooms/contents.h"

#include <QDir>
#include <QTcpSocket>

using namespace palindorvex;
using namespace palindorvex::rooms;

/// Loads, plays and looks at what messages carry.
class ContentsTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void init()
    {
        m_stage = std::make_unique<Stage>();
        m_stage->signIn();
        m_files = m_stage->container.read(mediaFilesProvider);
        QDir(m_files->folder()).removeRecursively();
    }
    void cleanup()
    {
        m_files.reset();
        m_stage.reset();
    }

    void namesFilesByTheirPlace_data();
    void namesFilesByTheirPlace();
    void keepsFilesForThreeDays();
    void namesFilesAsTheyAre();
    void neverTakesAHalfForTheWhole();
    void loadsAgainAfterAFailure();
    void loadsPicturesWhoseAddressesHaveRunOut();
    void loadsAStickerAgain();
    void loadsAGifAgain();
    void showsWhatIsGone();
    void asksAgainForWhatWasRefused();
    void knowsAGifByItsFirstBytes();
    void cancelsAndStartsAgain();
    void endsWithThePage();
    void showsHowLongAVoiceNoteIs();
    void saysNothingOfAVoiceNoteUntilItIsPressed();
    void preparesAFewVoiceNotesWhileThePageIsThere();
    void playsOnWhileScrolledAway();
    void playsWhatWasPressedLast();
    void stopsWhatNobodyCouldStop();
    void loadsDamagedSoundsAnew();
    void opensEveryFileOfAnAlbum();
    void guessesTheKindsOfAlbums_data();
    void guessesTheKindsOfAlbums();
    void findsPlaces_data();
    void findsPlaces();
    void opensPlacesAndCalls();
    void opensLinksAndTheMenuBesideThem_data();
    void opensLinksAndTheMenuBesideThem();
    void leadsThroughLinksByKeyboard();
    void looksCloselyAtAPhoto();
    void keepsTheViewerWhenItsMessageGoes();
    void loadsAndPlaysAVideo();
    void asksBeforeItShowsAGif();
    void leavesTheKeyboardWithTheText();
    void opensTheMenuOfWhatIsHeld();
    void isAsWideAsItsWidestLine();

private:
    void open(Contents& contents)
    {
        contents.serve();
        m_page = m_stage->open("Rooms/RoomScreen", { { "roomId", Room::id } });
        m_room = m_page->property("room").value<RoomController*>();
        QTRY_VERIFY(m_room->messages()->askedAt());
        m_stage->settle();
    }
    /// The address of a message's file, as the service has signed it for the page.
    QString signedAddress(const QString& id) const
    {
        const auto rows = m_room->messages()->list()->rows();
        return std::ranges::find(rows, id.toInt(), [](const auto& row) {
            return row.id();
        })->message.fileUrl;
    }
    QStringList files() const
    {
        auto names = QDir(m_files->folder()).entryList(QDir::Files | QDir::Hidden);
        // Wine keeps the mark "from the internet" as a file of its own.
        names.removeIf([](const QString& name) { return name.contains(':'); });
        return names;
    }

    std::unique_ptr<Stage> m_stage;
    std::shared_ptr<MediaFiles> m_files;
    QQuickItem* m_page = nullptr;
    RoomController* m_room = nullptr;
};

namespace {

/// A server that promises a hundred bytes, and breaks off after ten.
class BreakingServer : public QTcpServer {
public:
    BreakingServer()
    {
        listen(QHostAddress::LocalHost);
        connect(this, &QTcpServer::newConnection, this, [this] {
            auto* socket = nextPendingConnection();
            connect(socket, &QTcpSocket::readyRead, socket, [socket] {
                socket->write("HTTP/1.1 200 OK\r\nContent-Type: video/mp4\r\n"
                              "Content-Length: 100\r\n\r\n0123456789");
                socket->disconnectFromHost();
            });
        });
    }
    QString address() const { return QString("http://127.0.0.1:%1/a.mp4").arg(serverPort()); }
};

}

void ContentsTest::namesFilesByTheirPlace_data()
{
    QTest::addColumn<QString>("address");
    QTest::addColumn<QString>("ending");
    QTest::newRow("its own") << "https://a.example/f/photo.JPG?signature=1"
                             << ".JPG";
    QTest::newRow("none") << "https://a.example/f/photo"
                          << "";
    QTest::newRow("of a folder") << "https://a.example/f/clip.mp4/"
                                 << ".mp4";
    QTest::newRow("of the query") << "https://a.example/f/a?name=b.exe"
                                  << "";
    QTest::newRow("a way out") << "https://a.example/f/a.%2e%2e%2f%2e%2e%2fx"
                               << "";
    QTest::newRow("a stream of Windows") << "https://a.example/f/a.mp4:x"
                                         << "";
    QTest::newRow("endless") << "https://a.example/f/a." + QString(300, 'a') << "";
}

void ContentsTest::namesFilesByTheirPlace()
{
    QFETCH(QString, address);
    QFETCH(QString, ending);
    const auto name = mediaFileName(address);
    static const QRegularExpression number("^\\d+");
    QCOMPARE(QString(name).remove(number), ending);
    QCOMPARE(mediaFileName(address.section('?', 0, 0) + "?other=2"), name);
    QVERIFY(mediaFileName("https://b.example/" + address.section('/', 3)) != name);
}

void ContentsTest::keepsFilesForThreeDays()
{
    QDir().mkpath(m_files->folder() + "/folder");
    const auto write = [&](const QString& name, int hours, bool isReadOnly = true) {
        QFile file(m_files->folder() + "/" + name);
        QVERIFY(file.open(QIODevice::WriteOnly));
        QVERIFY(file.setFileTime(
            QDateTime::currentDateTime().addSecs(-hours * 3600), QFile::FileModificationTime));
        file.close();
        if (isReadOnly)
            QVERIFY(file.setPermissions(QFile::ReadOwner));
    };
    const auto old = mediaFileName("https://a.example/old.png");
    write(old, 73);
    // The program ended while it was loading this one.
    write(old + ".dYqwzA", 73, false);
    write(mediaFileName("https://a.example/new.png"), 71);
    // The user has saved these here.
    const QStringList own { "0012345678.pdf", "1403-09 فاکتور.docx", "report.pdf" };
    for (const auto& name : own)
        write(name, 1000, false);
    await(m_files->tidy());
    QVERIFY(m_files->find("https://a.example/old.png").isEmpty());
    const auto kept = m_files->find("https://a.example/new.png?signed=again");
    auto left = files();
    QVERIFY(left.removeOne(QFileInfo(kept).fileName()));
    QCOMPARE(left, own);
    QVERIFY(QDir(m_files->folder() + "/folder").exists());
}

void ContentsTest::neverTakesAHalfForTheWhole()
{
    const BreakingServer server;
    const auto loaded = await(m_files->load(server.address(), {}, {}));
    QVERIFY(!loaded.isWhole);
    QVERIFY(!loaded.isGone);
    QVERIFY(!loaded.error.isEmpty());
    QVERIFY(m_files->find(server.address()).isEmpty());
    QCOMPARE(files(), QStringList());

    // A web page that the network sends in place of the file doesn't count as the file either.
    const auto address = Contents(*m_stage).address("a.avi");
    m_stage->service.next("GET /storage/*", Fault::notJson());
    QVERIFY(!await(m_files->load(address, {}, {})).isWhole);
    QCOMPARE(files(), QStringList());
}

void ContentsTest::loadsAgainAfterAFailure()
{
    Contents contents(*m_stage);
    const auto id = QString::number(contents.add("document", "list.pdf"));
    open(contents);
    m_stage->service.next("GET /storage/*", Fault::refused(503));
    m_stage->click("file-" + id);
    QTRY_VERIFY(m_room->media()->state(contents.address("list.pdf")).status == MediaState::Failed);
    m_stage->click("file-" + id);
    QTRY_VERIFY(m_room->media()->state(contents.address("list.pdf")).status == MediaState::Here);
    QCOMPARE(files().size(), 1);

    // The file is here now, so that the next press opens it.
    m_stage->click("file-" + id);
    QTRY_COMPARE(m_stage->launcher->opened.size(), 1);
    QCOMPARE(m_stage->launcher->opened.first().toLocalFile(),
        m_files->find(contents.address("list.pdf")));
}

void ContentsTest::loadsPicturesWhoseAddressesHaveRunOut()
{
    Contents contents(*m_stage);
    const auto photo = "photo-" + QString::number(contents.add("photo", "a.png"));
    const auto again = "sticker-again-" + QString::number(contents.add("sticker", "d.webp"));
    open(contents);
    m_stage->service.expireFileAddresses();
    Pictures::clear();
    // The room is shown with its former messages until the service has answered.
    open(contents);
    m_stage->await(photo);
    QTRY_VERIFY(!m_stage->find(photo)->property("hasFailed").toBool());
    QTRY_VERIFY(!m_stage->find(again));
    m_stage->settle();
    QVERIFY(!m_stage->find(photo)->property("hasFailed").toBool());
    QVERIFY(!m_stage->find(again));
}

void ContentsTest::loadsAStickerAgain()
{
    Contents contents(*m_stage);
    const auto again = "sticker-again-" + QString::number(contents.add("sticker", "d.webp"));
    m_stage->service.next("GET /storage/*", Fault::refused(503));
    open(contents);
    m_stage->await(again);
    m_stage->click(again);
    QTRY_VERIFY(!m_stage->find(again));
    m_stage->settle();
    QVERIFY(!m_stage->find(again));
    QCOMPARE(m_stage->service.requests("GET /storage/messages/d.webp").size(), 2);
}

void ContentsTest::loadsAGifAgain()
{
    Contents contents(*m_stage);
    const auto id = QString::number(contents.add("gif", "a.png"));
    m_stage->service.next("/storage/*", Fault::refused(503), 2);
    open(contents);
    QCOMPARE(m_stage->service.requests("/storage/*").size(), 2);
    m_stage->click("gif-" + id);
    QVERIFY(m_stage->service.waitFor("GET /storage/*", 2));
    m_stage->settle();
    m_stage->click("gif-" + id);
    m_stage->await("photo-view");
}

void ContentsTest::showsWhatIsGone()
{
    Contents contents(*m_stage);
    contents.add("voice", "b.wav", { { "created_at", "2026-11-02T10:00:00+03:30" } });
    const auto photo = QString::number(contents.add("photo", "missing.jpg"));
    const auto id = QString::number(contents.add("document", "missing.doc"));
    open(contents);
    m_stage->click("file-" + id);
    QTRY_VERIFY(!m_stage->find("file-" + id));
    QTRY_VERIFY(m_room->media()->state(signedAddress(photo)).status == MediaState::Gone);
    // A voice message whose file the service has deleted isn't requested.
    QCOMPARE(m_stage->service.requests("/storage/messages/b.wav").size(), 0);
}

void ContentsTest::asksAgainForWhatWasRefused()
{
    Contents contents(*m_stage);
    const auto id = QString::number(contents.add("document", "list.pdf"));
    contents.add("photo", "a.png");
    const auto status = [&](const char* signature) {
        return m_room->media()->state(signedAddress(id) + signature).status;
    };
    m_stage->service.next("GET /storage/messages/list.pdf", Fault::refused(403));
    m_stage->service.next("/storage/messages/a.png", Fault::refused(403), 3);
    open(contents);
    m_stage->click("file-" + id);
    QTRY_COMPARE(status(""), MediaState::Gone);
    // An address of the same file that was signed later may still work.
    QCOMPARE(status("&signature=new"), MediaState::Remote);
    m_stage->settle();
    for (int refused = 0; refused < 2; ++refused)
        m_stage->click("gone-again");
    QTRY_COMPARE(status(""), MediaState::Here);
    QCOMPARE(status("&signature=new"), MediaState::Here);
    m_stage->await("photo-" + QString::number(id.toInt() + 1));
    QTRY_VERIFY(!m_stage->find("gone-again"));
}

void ContentsTest::knowsAGifByItsFirstBytes()
{
    usePlayers(m_stage->container);
    Contents contents(*m_stage);
    contents.add("gif", "a.png");
    contents.add("gif", "b.avi");
    const auto video = QString::number(contents.add("video", "c.avi"));
    m_stage->service.next("HEAD /storage/*", Fault::refused(403), StandIn::always);
    open(contents);
    const auto kind
        = [&](const QString& file) { return m_room->media()->kind(contents.address(file)); };
    QTRY_COMPARE(kind("a.png"), RoomMedia::Kind::Picture);
    QTRY_COMPARE(kind("b.avi"), RoomMedia::Kind::Video);
    QTRY_COMPARE(m_room->media()->state(contents.address("b.avi")).status, MediaState::Here);
    QVERIFY(m_stage->find("video-" + video));
}

void ContentsTest::cancelsAndStartsAgain()
{
    Contents contents(*m_stage);
    const auto id = QString::number(contents.add("video", "a.avi"));
    open(contents);
    const auto address = contents.address("a.avi");
    const auto status = [&] { return m_room->media()->state(address).status; };
    m_stage->service.next("GET /storage/*", Fault::none().held());
    m_stage->click("video-" + id);
    QVERIFY(m_stage->service.waitFor("GET /storage/*"));
    QCOMPARE(status(), MediaState::Loading);
    m_stage->click("video-" + id);
    QCOMPARE(status(), MediaState::Remote);
    // The end of the cancelled download doesn't end the second one.
    m_stage->click("video-" + id);
    m_stage->service.release();
    QTRY_COMPARE(status(), MediaState::Here);
    QTRY_COMPARE(files().size(), 1);
}

void ContentsTest::endsWithThePage()
{
    Contents contents(*m_stage);
    const auto id = QString::number(contents.add("video", "a.avi"));
    open(contents);
    m_stage->service.next("GET /storage/*", Fault::none().held());
    m_stage->click("video-" + id);
    QVERIFY(m_stage->service.waitFor("GET /storage/*"));
    m_stage->open("Core/Error404");
    m_stage->service.release();
    // Files are written one after the other: once this one is
    // whole, the other would be there as well.
    QVERIFY(await(m_files->load(contents.address("b.avi"), {}, {})).isWhole);
    QCOMPARE(files(), QStringList(mediaFileName(contents.address("b.avi"))));
}

void ContentsTest::showsHowLongAVoiceNoteIs()
{
    Contents contents(*m_stage);
    const auto above = "play-" + QString::number(contents.add("voice", "above.wav"));
    contents.add("video", "a.avi");
    contents.add("video", "b.avi");
    contents.add("audio", "song.wav", { { "file_size", 20 << 20 } });
    contents.add("voice", "a.wav");
    open(contents);
    m_stage->await("۰۰:۰۰ / ۰۰:۰۳");
    QCOMPARE(m_stage->service.requests("GET /storage/messages/a.wav").size(), 1);
    // A song may be large, so it is only loaded when the user plays it.
    QCOMPARE(m_stage->service.requests("GET /storage/messages/song.wav").size(), 0);
    QVERIFY(m_stage->find("۲۰ مگابایت"));
    QVERIFY(await(m_files->load(contents.address("song.wav"), {}, {})).isWhole);
    QTRY_VERIFY(!m_stage->find("۲۰ مگابایت"));

    // The list has already made the row of the voice message above, but it wasn't in sight yet.
    QVERIFY(m_stage->find(above));
    QCOMPARE(m_stage->service.requests("GET /storage/messages/above.wav").size(), 0);
    auto* list = m_stage->await("conversation");
    list->setProperty("contentY", list->property("originY"));
    QVERIFY(m_stage->service.waitFor("GET /storage/messages/above.wav"));
}

void ContentsTest::saysNothingOfAVoiceNoteUntilItIsPressed()
{
    const auto sounds = usePlayers(m_stage->container);
    Contents contents(*m_stage);
    const auto play = "play-" + QString::number(contents.add("voice", "a.wav"));
    const QString trouble = "دریافت نشد؛ تلاش مجدد";
    m_stage->service.next("GET /storage/*", Fault::refused(503), 2);
    open(contents);
    QVERIFY(m_stage->service.waitFor("GET /storage/*"));
    m_stage->settle(600);
    QVERIFY(m_stage->find("۱۸۰ کیلوبایت"));
    QCOMPARE(m_stage->service.requests("GET /storage/*").size(), 1);
    m_stage->click(play);
    m_stage->await(trouble);
    m_stage->click(play);
    QTRY_VERIFY(sounds->player && sounds->player->plays);
}

void ContentsTest::preparesAFewVoiceNotesWhileThePageIsThere()
{
    Contents contents(*m_stage);
    for (int i = 0; i < 5; ++i)
        contents.add("voice", QString("%1.wav").arg(i));
    m_stage->service.next("GET /storage/*", Fault::none().held(), 5);
    open(contents);
    QVERIFY(m_stage->service.waitFor("GET /storage/*", 3));
    m_stage->settle(600);
    QCOMPARE(m_stage->service.requests("GET /storage/*").size(), 3);
    m_stage->open("Core/Error404");
    while (m_stage->service.release()) { }
    m_stage->service.clearFaults();
    // Files are written one after the other: once this one is
    // whole, the others would be there as well.
    QVERIFY(await(m_files->load(contents.address("b.avi"), {}, {})).isWhole);
    QCOMPARE(files(), QStringList(mediaFileName(contents.address("b.avi"))));
    QCOMPARE(m_stage->service.requests("GET /storage/*").size(), 4);
}

void ContentsTest::playsOnWhileScrolledAway()
{
    const auto sounds = usePlayers(m_stage->container);
    Contents contents(*m_stage);
    for (int i = 0; i < 30; ++i)
        contents.add("photo", QString("%1.png").arg(i));
    const auto id = QString::number(contents.add("voice", "b.wav"));
    open(contents);
    m_stage->click("play-" + id);
    QTRY_VERIFY(sounds->player && sounds->player->plays);
    auto* list = m_stage->await("conversation");
    list->setProperty("contentY", list->property("originY"));
    m_stage->settle();
    QVERIFY(!m_stage->find("play-" + id));
    QVERIFY(sounds->player->plays);

    QMetaObject::invokeMethod(list, "showNewest");
    m_stage->settle();
    // The message has kept its player, with its place and its speed.
    m_stage->click("speed-" + id);
    m_stage->click("play-" + id);
    QVERIFY(!sounds->player->plays);
    QCOMPARE(m_room->media()->player(id.toLongLong())->rate(), 1.5);

    // A sound begins at the right end of its waveform.
    auto* wave = m_stage->await("wave-" + id);
    const auto place = wave->mapToScene({ wave->width() * 0.2, wave->height() / 2 }).toPoint();
    QTest::mouseClick(&m_stage->window(), Qt::LeftButton, {}, place);
    QVERIFY(std::abs(sounds->player->at - 52'000) < 1'000);
    // A drag along the waveform doesn't answer the message, as other drags do.
    m_stage->drag(place, { qRound(wave->width() * 0.6), 0 });
    QVERIFY(std::abs(sounds->player->at - 13'000) < 1'000);
    QCOMPARE(m_room->composer()->reply().id, 0);
}

void ContentsTest::playsWhatWasPressedLast()
{
    usePlayers(m_stage->container);
    Contents contents(*m_stage);
    const auto first = contents.add("voice", "a.wav");
    const auto second = contents.add("voice", "b.wav");
    // The first sound is loaded only when the second one is already playing.
    m_stage->service.next("GET /storage/messages/a.wav", Fault::none().held());
    open(contents);
    const auto plays = [&](int id) {
        const auto* player = m_room->media()->player(id);
        return player && player->isPlaying();
    };
    // Voice messages in sight are loaded without a press.
    QVERIFY(m_stage->service.waitFor("GET /storage/messages/a.wav"));
    m_stage->click("play-" + QString::number(first));
    m_stage->click("play-" + QString::number(second));
    QTRY_VERIFY(plays(second));
    m_stage->service.release();
    QTRY_VERIFY(m_room->media()->state(contents.address("a.wav")).status == MediaState::Here);
    QVERIFY(!plays(first) && plays(second));
    QCOMPARE(m_stage->service.requests("GET /storage/messages/a.wav").size(), 1);
    m_stage->click("play-" + QString::number(first));
    QTRY_VERIFY(plays(first) && !plays(second));
}

void ContentsTest::stopsWhatNobodyCouldStop()
{
    const auto sounds = usePlayers(m_stage->container);
    m_stage->container.replace<engine::AudioRecording>(
        audioRecordingProvider, std::make_shared<PreparedRecording>());
    Contents contents(*m_stage);
    const auto play = "play-" + QString::number(contents.add("voice", "a.wav"));
    open(contents);
    m_stage->click(play);
    QTRY_VERIFY(sounds->player && sounds->player->plays);
    // A recording pauses the sound, since the microphone would hear it.
    m_stage->click("room-send");
    QTRY_VERIFY(!sounds->player->plays);
    m_room->composer()->voice()->cancel();
    m_stage->click(play);
    QVERIFY(sounds->player->plays);
    // Another page covers the room, where nobody could pause the sound.
    m_page->setVisible(false);
    QVERIFY(!sounds->player->plays);
}

void ContentsTest::loadsDamagedSoundsAnew()
{
    const auto sounds = usePlayers(m_stage->container);
    Contents contents(*m_stage);
    const auto id = QString::number(contents.add("voice", "a.wav"));
    open(contents);
    m_stage->click("play-" + id);
    QTRY_VERIFY(sounds->player && sounds->player->plays);
    const auto loaded = m_stage->service.requests("GET /storage/messages/a.wav").size();
    Q_EMIT sounds->player->failed("damaged");
    sounds->player = nullptr;
    m_stage->settle();
    m_stage->click("play-" + id);
    QTRY_VERIFY(sounds->player && sounds->player->plays);
    QCOMPARE(m_stage->service.requests("GET /storage/messages/a.wav").size(), loaded + 1);
}

void ContentsTest::opensEveryFileOfAnAlbum()
{
    Contents contents(*m_stage);
    const auto id = QString::number(
        contents.addAlbum({ "1.png", "2.png", "3.png", "4.png", "5.png", "list.pdf" },
            { "photo", "photo", "photo", "photo", "photo", "document" }));
    open(contents);
    QVERIFY(!m_stage->find("tile-" + id + "-4"));
    m_stage->await("album-more")->forceActiveFocus(Qt::TabFocusReason);
    m_stage->press(Qt::Key_Return);
    auto* last = m_stage->await("tile-" + id + "-5");
    m_stage->settle();
    QTest::mouseClick(&m_stage->window(), Qt::LeftButton, {},
        last->mapToScene({ last->width() / 2, last->height() / 2 }).toPoint());
    QCOMPARE(
        m_stage->launcher->opened.last().toString(QUrl::RemoveQuery), contents.address("list.pdf"));
    // The tile that has counted the hidden files shows its picture now.
    auto* fourth = m_stage->await("tile-" + id + "-3");
    QTest::mouseClick(&m_stage->window(), Qt::LeftButton, {},
        fourth->mapToScene({ fourth->width() / 2, fourth->height() / 2 }).toPoint());
    m_stage->await("photo-view");
}

void ContentsTest::namesFilesAsTheyAre()
{
    // A mark in this name turns the rest round: it would be read as "priceexe.pdf".
    const auto row = fileRow({ .fileName = "price\u202Efdp.exe", .type = "document" });
    QCOMPARE(withoutIsolates(row.name), "pricefdp.exe");
}

void ContentsTest::guessesTheKindsOfAlbums_data()
{
    using enum AlbumTile::Kind;
    QTest::addColumn<QString>("path");
    QTest::addColumn<int>("kind");
    const auto row
        = [](const char* path, AlbumTile::Kind kind) { QTest::newRow(path) << path << int(kind); };
    row("archive.tar.gz", Document);
    row("IMG_0042.HEIC", Photo);
    row("song.ogg?type=video", Voice);
    row("clip", Video);
    row("download?id=5", Document);
    row("file/abc", Video);
    row("upload/image-12/", Photo);
    row("media/x?type=video", Video);
}

void ContentsTest::guessesTheKindsOfAlbums()
{
    QFETCH(QString, path);
    QFETCH(int, kind);
    const auto address = "https://a.example/" + path;
    // The service's list of types counts more than the address. It is shorter than the album here,
    // and the address decides about the rest.
    const message::Message album { .type = "album",
        .albumItems = { address, address, "file:///etc/passwd" },
        .albumItemTypes = { "audio" } };
    const auto tiles = albumTiles(album);
    QCOMPARE(int(tiles[0].kind), int(AlbumTile::Audio));
    QCOMPARE(int(tiles[1].kind), kind);
    QCOMPARE(tiles[2].address, "");
}

void ContentsTest::findsPlaces_data()
{
    QTest::addColumn<QString>("content");
    QTest::addColumn<QString>("address");
    QTest::newRow("decimals") << "35.7 ، 51.4"
                              << "geo:35.7,51.4?q=35.7,51.4";
    QTest::newRow("south west") << "-33,-70.5"
                                << "geo:-33,-70.5?q=-33,-70.5";
    QTest::newRow("none") << "میدان آزادی"
                          << "";
}

void ContentsTest::findsPlaces()
{
    QFETCH(QString, content);
    QTEST(placeRow({ .content = content, .type = "location" }).address, "address");
}

void ContentsTest::opensPlacesAndCalls()
{
    Contents contents(*m_stage);
    const auto place
        = QString::number(contents.add("location", {}, { { "content", "37.28, 49.58" } }));
    const auto contact
        = QString::number(contents.add("contact", {}, { { "content", "تلفن: 0912 123 4567" } }));
    open(contents);
    m_stage->launcher->accepts = false;
    m_stage->click("place-" + place);
    // This device has no program for maps, so a map on the web opens.
    QCOMPARE(m_stage->launcher->opened.size(), 2);
    QCOMPARE(m_stage->launcher->opened[0].toString(), "geo:37.28,49.58?q=37.28,49.58");
    QCOMPARE(m_stage->launcher->opened[1].scheme(), "https");
    m_stage->click("call-" + contact);
    QCOMPARE(m_stage->launcher->opened.last().toString(), "tel:0912 123 4567");
}

void ContentsTest::opensLinksAndTheMenuBesideThem_data()
{
    QTest::addColumn<QString>("text");
    QTest::newRow("an address") << "برنامهٔ هفته در https://naroon.example/week است.";
    QTest::newRow("a label") << "برنامهٔ **هفته** در [سایت نارون](https://naroon.example/week) است.";
    QTest::newRow("left to right") << "The **new** plan: https://naroon.example/week and more";
}

void ContentsTest::opensLinksAndTheMenuBesideThem()
{
    QFETCH(QString, text);
    Contents contents(*m_stage);
    const auto id = contents.add("text", {}, { { "content", toJsonString(text) } });
    open(contents);
    const auto* bubble = m_stage->await("message-" + QString::number(id));
    const auto* words = bubble->findChild<MessageWords*>();
    const auto address = words->links().value(0).value<WordsLink>().place;
    // A place beside the link: in the first word of the line, or in the last one.
    const auto isFirst = address.left() < 4;
    const QPointF other(isFirst ? words->width() - 4 : 4, address.center().y());
    const auto link = words->mapToScene(address.center()).toPoint();
    const auto beside = words->mapToScene(other).toPoint();
    for (const auto place : { link, beside }) {
        QTest::mouseMove(&m_stage->window(), place);
        QTRY_COMPARE(m_stage->window().cursor().shape() == Qt::PointingHandCursor, place == link);
    }
    QTest::mouseClick(&m_stage->window(), Qt::LeftButton, {}, link);
    QTRY_COMPARE(m_stage->launcher->opened.value(0), QUrl("https://naroon.example/week"));
    m_stage->settle();
    QVERIFY(!m_stage->find("message-show"));
    QTest::mouseClick(&m_stage->window(), Qt::LeftButton, {}, beside);
    QVERIFY(m_stage->await("message-show"));
    QCOMPARE(m_stage->launcher->opened.size(), 1);
}

void ContentsTest::leadsThroughLinksByKeyboard()
{
    Contents contents(*m_stage);
    const Json text = "[یک](https://naroon.example/1) و [دو](https://naroon.example/2)";
    contents.add("text", {}, { { "content", text } });
    const auto last = contents.add("text", {}, { { "content", text } });
    open(contents);
    auto* bubble = m_stage->await("message-" + QString::number(last));
    bubble->forceActiveFocus(Qt::TabFocusReason);
    for (const int link : { 1, 2 }) {
        m_stage->press(Qt::Key_Tab);
        QCOMPARE(m_stage->window().activeFocusItem()->property("text"), link == 1 ? "یک" : "دو");
        m_stage->press(Qt::Key_Return);
        QTRY_COMPARE(m_stage->launcher->opened.size(), link);
        QCOMPARE(m_stage->launcher->opened.last().path(), "/" + QString::number(link));
    }
    // The links of other messages can't be reached with Tab.
    m_stage->press(Qt::Key_Tab);
    QVERIFY(!bubble->isAncestorOf(m_stage->window().activeFocusItem()));
    m_stage->press(Qt::Key_Return);
    m_stage->settle();
    QCOMPARE(m_stage->launcher->opened.size(), 2);
    // Shift+Tab leads back through the links, beginning with the last one.
    m_stage->press(Qt::Key_Escape);
    bubble->nextItemInFocusChain()->forceActiveFocus(Qt::TabFocusReason);
    for (const auto* link : { "دو", "یک" }) {
        m_stage->press(Qt::Key_Backtab);
        QCOMPARE(m_stage->window().activeFocusItem()->property("text"), link);
    }
    m_stage->press(Qt::Key_Backtab);
    QCOMPARE(m_stage->window().activeFocusItem(), bubble);
}

void ContentsTest::looksCloselyAtAPhoto()
{
    Contents contents(*m_stage);
    const auto id = QString::number(contents.add("photo", "a.png"));
    open(contents);
    m_stage->click("photo-" + id);
    auto* view = m_stage->await("photo-view");
    m_stage->settle();
    const QPoint place(700, 300);
    QTest::mouseDClick(&m_stage->window(), Qt::LeftButton, {}, place);
    QTRY_COMPARE(view->property("zoom").toReal(), 3);
    QCOMPARE(qRound((view->property("contentX").toReal() + place.x()) / 3), place.x());
    // A drag moves an enlarged photo. A photo in its own size falls back after a
    // short drag, and closes after a long one.
    m_stage->drag(place, { 0, 200 });
    QVERIFY(m_stage->find("photo-view"));
    m_stage->settle();
    QTest::mouseDClick(&m_stage->window(), Qt::LeftButton, {}, place);
    QTRY_COMPARE(view->property("zoom").toReal(), 1);
    const auto* list = m_stage->await("conversation");
    const auto behind = list->property("contentY");
    m_stage->drag(place, { 0, 90 });
    QCOMPARE(view->property("lift").toReal(), 0);

    m_stage->click("viewer-save");
    m_stage->await("viewer-saved");
    QTRY_COMPARE(files().size(), 1);
    m_stage->drag(place, { 0, -160 });
    QTRY_VERIFY(!m_stage->find("photo-view"));
    // The drags have neither scrolled the conversation behind the photo nor answered a message.
    QCOMPARE(list->property("contentY"), behind);
    QCOMPARE(m_room->composer()->reply().id, 0);
}

void ContentsTest::keepsTheViewerWhenItsMessageGoes()
{
    Contents contents(*m_stage);
    for (int i = 0; i < 30; ++i)
        contents.add("photo", QString("%1.png").arg(i));
    const auto id = QString::number(contents.add("photo", "a.png"));
    open(contents);
    m_stage->click("photo-" + id);
    auto* view = m_stage->await("photo-view");
    const auto source = view->property("source");
    auto* list = m_stage->await("conversation");
    list->setProperty("contentY", list->property("originY"));
    m_stage->settle();
    QCOMPARE(view->property("source"), source);
    m_stage->press(Qt::Key_Escape);
    QTRY_VERIFY(!m_stage->find("photo-view"));
}

void ContentsTest::loadsAndPlaysAVideo()
{
    usePlayers(m_stage->container);
    Contents contents(*m_stage);
    const auto album
        = QString::number(contents.addAlbum({ "a.png", "b.avi" }, { "photo", "video" }));
    open(contents);
    m_stage->service.next("GET /storage/messages/b.avi", Fault::refused(503));
    auto* tile = m_stage->await("tile-" + album + "-1");
    QTest::mouseClick(&m_stage->window(), Qt::LeftButton, {},
        tile->mapToScene({ tile->width() / 2, tile->height() / 2 }).toPoint());
    m_stage->click("video-retry");
    QTRY_VERIFY(m_stage->find("توقف"));
    QCOMPARE(files().size(), 1);
    m_stage->press(Qt::Key_Space);
    QTRY_VERIFY(m_stage->find("پخش"));
    m_stage->press(Qt::Key_Escape);
    QTRY_VERIFY(!m_stage->find("پخش"));
}

void ContentsTest::asksBeforeItShowsAGif()
{
    usePlayers(m_stage->container);
    Contents contents(*m_stage);
    contents.add("gif", "a.png");
    contents.add("gif", "b.avi");
    contents.add("video", "c.avi");
    m_stage->service.next("HEAD /storage/messages/b.avi",
        Fault::refused(302, {}, { { "Location", "/storage/messages/moved.avi" } }));
    open(contents);
    QVERIFY(m_stage->service.waitFor("HEAD /storage/*", 4));
    QVERIFY(m_stage->service.waitFor("GET /storage/messages/b.avi"));
    QVERIFY(m_stage->service.waitFor("GET /storage/messages/a.png"));
    m_stage->settle();
    // A video isn't loaded as if it were its own preview picture.
    QCOMPARE(m_stage->service.requests("GET /storage/messages/c.avi").size(), 0);
    QCOMPARE(m_stage->service.requests("GET /storage/messages/b.avi").size(), 1);
}

void ContentsTest::leavesTheKeyboardWithTheText()
{
    usePlayers(m_stage->container);
    Contents contents(*m_stage);
    const auto id = [](int id) { return QString::number(id); };
    const auto file = id(contents.add("document", "list.pdf"));
    const auto voice = id(contents.add("voice", "b.wav"));
    const auto text = id(contents.add("text", {}, { { "content", "سلام به همه، خوش آمدید" } }));
    open(contents);
    QString typed;
    const auto types = [&](const char* after) {
        m_stage->settle();
        m_stage->type("a");
        typed += "a";
        QVERIFY2(m_room->composer()->editor()->plainText().trimmed() == typed, after);
    };
    types("nothing");
    m_stage->click("play-" + voice);
    types("play");
    m_stage->click("speed-" + voice);
    types("speed");
    m_stage->click("wave-" + voice);
    types("wave");
    m_stage->click("file-" + file);
    types("file");
    const auto* bubble = m_stage->await("message-" + text);
    m_stage->drag(bubble->mapToScene({ 40, 20 }).toPoint(), { -90, 0 });
    QCOMPARE(m_room->composer()->reply().id, text.toLongLong());
    types("answer");
}

void ContentsTest::opensTheMenuOfWhatIsHeld()
{
    Contents contents(*m_stage);
    const auto photo = contents.add("photo", "a.png");
    const auto text = contents.add("text", {}, { { "content", "سلام به همه، خوش آمدید" } });
    open(contents);
    for (const auto* name : { "message-%1", "photo-%1" }) {
        const auto* held = m_stage->await(QString(name).arg(*name == 'm' ? text : photo));
        const auto place = held->mapToScene({ 40, held->height() - 20 }).toPoint();
        QTest::mousePress(&m_stage->window(), Qt::LeftButton, {}, place);
        m_stage->await("message-show");
        QTest::mouseRelease(&m_stage->window(), Qt::LeftButton, {}, place);
        m_stage->settle();
        QVERIFY(m_stage->find("message-show") && !m_stage->find("photo-view"));
        m_stage->press(Qt::Key_Escape);
        QTRY_VERIFY(!m_stage->find("message-show"));
    }
}

void ContentsTest::isAsWideAsItsWidestLine()
{
    PALINDORVEX_NEEDS_EMOJI;
    Contents contents(*m_stage);
    const QString line = "یک سطر از فهرست کتاب‌ها";
    const auto add = [&](const QString& text) {
        return "message-"
            + QString::number(contents.add("text", {}, { { "content", toJsonString(text) } }));
    };
    const auto one = add(line);
    const auto three = add(line + "\n" + line + "\nو بس");
    const auto keys = add(QString("1️⃣").repeated(12));
    const auto flowers = add(QString("🌷").repeated(12));
    open(contents);
    QCOMPARE(m_stage->await(three)->width(), m_stage->await(one)->width());
    QCOMPARE(m_stage->await(keys)->width(), m_stage->await(flowers)->width());
}

PALINDORVEX_TEST(ContentsTest)
#include "contents_test.moc"
