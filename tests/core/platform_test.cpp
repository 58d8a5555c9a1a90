#include "core/network/network_service.h"
#include "core/router/router.h"
#include "core/system/addresses.h"
#include "core/system/pictures.h"
#include "full_disk.h"
#include "harness/stage.h"
#include "harness/test.h"

#include <QBuffer>

using namespace palindorvex;

namespace {

/// Stores a new picture at the service and returns its address.
QString storedPicture(Stage& stage)
{
    stage.signIn();
    QBuffer png;
    QImage image(40, 30, QImage::Format_RGB32);
    image.fill(Qt::red);
    image.save(&png, "PNG");
    HttpRequest upload { .method = "POST", .path = "/api/v1/media" };
    upload.body = MultipartForm { { { "directory", "messages" } },
        { { "file", "photo.png", "image/png", png.data() } } };
    const auto answer = await(stage.container.read(networkServiceProvider)->send(upload));
    const auto json = answer->json();
    return stage.service.url().toString() + "/storage/"
        + toQString(find(*find(json, "data"), "path")->get_string());
}

}

class PlatformTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void loadsAPictureOnceWhateverItsQuery();
    void staysWhileItsAddressIsSignedAnew();
    void loadsOnceItsAddressIsValidAgain();
    void keepsThePictureWhileAnotherLoads();
    void asksNoOtherComputerForAFile();
    void showsNothingHarmful_data();
    void showsNothingHarmful();
    void opensOnlyWebPagesInTheBrowser_data();
    void opensOnlyWebPagesInTheBrowser();
    void storesAgainOnceThereIsRoom();
    void leavesForTheBrowserAndReturns();
    void framesAnAreaUnderDraggedFiles();
};

void PlatformTest::loadsAPictureOnceWhateverItsQuery()
{
    Stage stage;
    const auto address = storedPicture(stage);
    Pictures::clear();
    const auto loads = [&](const QString& query) {
        auto* image = stage.open("Core/MediaImage",
            { { "address", address + query },
                { "headers", QVariantMap { { "Accept", "image/png" } } } });
        return QTest::qWaitFor([&] { return image->property("isReady").toBool(); });
    };

    QVERIFY(loads("?signature=1"));
    QVERIFY(loads("?signature=2"));
    const auto requests = stage.service.requests("GET /storage/*");
    QCOMPARE(requests.size(), 1);
    QCOMPARE(requests[0].headers["accept"], "image/png");

    await(stage.container.read(logoutProvider)->run());
    QVERIFY(loads("?signature=3"));
    QCOMPARE(stage.service.requests("GET /storage/*").size(), 2);
}

void PlatformTest::staysWhileItsAddressIsSignedAnew()
{
    const QString address = "https://a.example/storage/عکس ۱.png";
    const auto shown = Pictures::stored(address + "?signature=1");
    QCOMPARE(Pictures::stored(QUrl(address).toEncoded() + "?signature=2"), shown);
    // Some pages pass on what they got here, as a text.
    QCOMPARE(Pictures::media(shown.toString()), shown);
    QVERIFY(Pictures::stored("https://a.example/storage/b.png") != shown);
}

void PlatformTest::loadsOnceItsAddressIsValidAgain()
{
    Stage stage;
    const auto address = storedPicture(stage);
    Pictures::clear();
    // The next answer of the service comes while the old address is still being tried.
    stage.service.next("GET /storage/*", Fault::refused(403).held());
    auto* image = stage.open("Core/MediaImage", { { "address", address + "?signature=1" } });
    QVERIFY(stage.service.waitFor("GET /storage/*"));
    image->setProperty("address", address + "?signature=2");
    stage.service.release();
    QTRY_VERIFY(image->property("isReady").toBool());

    // It comes only after the old address has failed.
    Pictures::clear();
    const auto other = storedPicture(stage);
    stage.service.next("GET /storage/*", Fault::refused(403));
    image->setProperty("address", other + "?signature=3");
    QTRY_VERIFY(image->property("hasFailed").toBool());
    image->setProperty("address", other + "?signature=4");
    QTRY_VERIFY(!image->property("hasFailed").toBool());
    QTRY_VERIFY(image->property("isReady").toBool());
}

void PlatformTest::keepsThePictureWhileAnotherLoads()
{
    // A picture that can't be loaded is no warning in the log: that is for faults of the program.
    QTest::failOnWarning(QRegularExpression("Image: "));
    Stage stage;
    const auto address = storedPicture(stage);
    auto* image = stage.open("Core/MediaImage", { { "address", address } });
    QTRY_VERIFY(image->property("isReady").toBool());

    stage.service.next("GET /storage/*", Fault::refused(404).held());
    image->setProperty("address", address + "-gone");
    QVERIFY(stage.service.waitFor("GET /storage/*", 2));
    QVERIFY(image->property("isReady").toBool());
    stage.service.release();

    QTRY_VERIFY(image->property("hasFailed").toBool());
}

void PlatformTest::asksNoOtherComputerForAFile()
{
    QVERIFY(!Pictures::media("file:///tmp/preview.png").isEmpty());
    for (const auto* address : { "file://server/share/a.png", "file:////server/share/a.png",
             "file:///\\server/share/a.png" })
        QVERIFY2(Pictures::media(address).isEmpty(), address);
    QVERIFY(Pictures::stored("file:///tmp/preview.png").isEmpty());
}

void PlatformTest::showsNothingHarmful_data()
{
    const QByteArray drawing = "<svg xmlns='http://www.w3.org/2000/svg' width='9' height='9'>"
                               "<rect width='9' height='9'/></svg>";
    QTest::addColumn<QByteArray>("file");
    QTest::newRow("plain") << drawing;
    QTest::newRow("with a heading") << "<?xml version='1.0'?>\n<!-- a -->" + drawing;
    QTest::newRow("compressed") << QByteArray::fromBase64(
        "H4sIAAAAAAACA7MpLktXqMjNySu2Vc8oKSmw0tcvLy/XKzfWyy9K1zcyMDDQB6pQVyjPTCnJsF"
        "W3VFfISM1MzygBMe1silKTS7BK6dvZgPTZAQAweXKDXwAAAA==");
    // Its two frames have one pixel each, but its screen has 5000 by 5000.
    QTest::newRow("a GIF that takes long") << QByteArray::fromBase64(
        "R0lGODlhiBOIE/AAAP8AAAAAACH5BAAKAAAAIf8LTkVUU0NBUEUyLjADAQAAACwAAAAAAQABAAACAkQBACH5BAAKAA"
        "AALAAAAAABAAEAgAAA/wAAAAICRAEAOw==");
}

void PlatformTest::showsNothingHarmful()
{
    QFETCH(QByteArray, file);
    QVERIFY(!QImage::fromData(file).isNull());
    Stage stage;
    stage.service.next("GET /storage/*", Fault::page(200, file), StandIn::always);
    const auto address = stage.service.url().toString() + "/storage/photo.png";
    auto* image = stage.open("Core/MediaImage", { { "address", address } });
    QTRY_VERIFY(image->property("hasFailed").toBool());
    auto* avatar = stage.open("Core/RoundImage", { { "source", Pictures::stored(address) } });
    constexpr int hasFailed = 3;
    QTRY_COMPARE(avatar->property("status").toInt(), hasFailed);
}

void PlatformTest::opensOnlyWebPagesInTheBrowser_data()
{
    QTest::addColumn<QString>("address");
    QTest::addColumn<bool>("opens");
    QTest::newRow("page") << "https://example.com/a?b=c" << true;
    QTest::newRow("file") << "file:///etc/passwd" << false;
    QTest::newRow("program") << "javascript:alert(1)" << false;
    QTest::newRow("mail") << "mailto:a@example.com" << false;
    QTest::newRow("no scheme") << "example.com" << false;
}

void PlatformTest::opensOnlyWebPagesInTheBrowser()
{
    QFETCH(QString, address);
    QFETCH(bool, opens);
    Stage stage;
    QCOMPARE(openWebPage(QUrl(address)), opens);
    QCOMPARE(stage.launcher->opened.size(), opens ? 1 : 0);
}

void PlatformTest::leavesForTheBrowserAndReturns()
{
    Stage stage;
    stage.container.replace(routeTableProvider,
        std::make_shared<RouteTable>(
            RouteTable { .routes = { { .path = "/", .name = "dashboard" },
                             { .path = "/auth", .name = "auth", .isPublic = true },
                             { .path = "/terms", .isPublic = true } } }));
    const auto router = stage.container.read(goRouterProvider);
    router->start();
    router->go("/terms");

    stage.open("Core/WebPageRedirect", { { "address", termsUrl() } });

    QTRY_COMPARE(router->path(), "/auth");
    QCOMPARE(stage.launcher->opened, QList<QUrl>({ termsUrl() }));
}

void PlatformTest::framesAnAreaUnderDraggedFiles()
{
    Stage stage;
    auto* target = stage.open("Core/FileDropTarget", { { "label", "رها کن" } });
    QVERIFY(!stage.find("dropLabel"));
    target->property("listener").value<QObject*>()->setProperty("hovering", true);
    QVERIFY(stage.find("dropLabel"));
    target->setProperty("listening", false);
    QVERIFY(!stage.find("dropLabel"));
}

void PlatformTest::storesAgainOnceThereIsRoom()
{
    Stage stage;
    const auto preferences = stage.container.read(preferencesProvider);
    {
        const FullDisk disk;
        QVERIFY(!preferences->setValue("theme", "dark"));
    }
    // The value counts for this run, but has to be written all the same.
    QVERIFY(preferences->setValue("theme", "dark"));
#ifdef Q_OS_WIN
    QCOMPARE(QSettings().value("theme"), "dark");
#else
    QFile file(QSettings().fileName());
    QVERIFY(file.open(QFile::ReadOnly));
    QVERIFY(file.readAll().contains("theme=dark"));
#endif
    QVERIFY(preferences->remove("theme"));
}

PALINDORVEX_TEST(PlatformTest)
#include "platform_test.moc"
