/*
 * Checks how a file gets its content type, and how it travels to the service and back. The first
 * test runs a plain function over a table of bytes and names. The others each sign in on a stage
 * of their own, call the media service, and compare its results, and in two of them also the
 * requests that the stage recorded.
 */
#include "features/media/media_service.h"
#include "harness/stage.h"
#include "harness/test.h"

using namespace palindorvex;
using media::MediaService;

class MediaTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void tellsTheContentByItsSignatureThenByItsName_data();
    void tellsTheContentByItsSignatureThenByItsName();
    void bringsBackWhatItStored();
    void keepsEachSegmentOfAPathInItsPlace();
    void saysWhyAFileWasRefused();
};

void MediaTest::tellsTheContentByItsSignatureThenByItsName_data()
{
    // Both samples contain zero bytes. Without the explicit lengths, 16 and 11, each array would
    // end at its first zero.
    const QByteArray png("\x89PNG\r\n\x1a\n\0\0\0\rIHDR", 16);
    const QByteArray jpeg("\xff\xd8\xff\xe0\0\x10JFIF\0", 11);
    QTest::addColumn<QByteArray>("bytes");
    QTest::addColumn<QString>("name");
    QTest::addColumn<QByteArray>("type");
    QTest::newRow("a picture") << png << "عکس.png" << QByteArray("image/png");
    // Bytes and name disagree here, and the bytes win.
    QTest::newRow("a photo with another's ending")
        << jpeg << "photo.png" << QByteArray("image/jpeg");
    QTest::newRow("text by its ending")
        << QByteArray("a,b\n1,2\n") << "prices.csv" << QByteArray("text/csv");
    // Many formats share the signature of this archive, so here the ending has to decide.
    QTest::newRow("a document in its archive")
        << QByteArray("PK\x03\x04\x14\0\0\0\x08\0", 10) << "letter.docx"
        << QByteArray("application/vnd.openxmlformats-officedocument.wordprocessingml.document");
    // Neither the bytes nor the ending is known, which leaves the general binary type.
    QTest::newRow("unknown") << QByteArray("\x01\x02\x03", 3) << "data.qqq"
                             << QByteArray("application/octet-stream");
}

void MediaTest::tellsTheContentByItsSignatureThenByItsName()
{
    QFETCH(QByteArray, bytes);
    QFETCH(QString, name);
    QTEST(media::contentTypeOf(bytes, name), "type");
}

void MediaTest::bringsBackWhatItStored()
{
    Stage stage;
    stage.signIn();
    const auto service = stage.container.read(media::mediaServiceProvider);
    const QByteArray note(200'000, 'n');
    qint64 sent = 0;
    qint64 total = 0;
    qint64 received = 0;

    const auto stored = await(service->store(
        note, "یادداشت.ogg", "chatroom",
        [&](qint64 done, qint64 all) {
            sent = done;
            total = all;
        },
        "voice"));
    QVERIFY(stored && stored->status);
    QCOMPARE(stored->data.size, note.size());
    // Progress counts the whole request, with the form around the file, and so the total is larger
    // than the 200,000 bytes of the note. The last report must have reached that total.
    QVERIFY(total > note.size());
    QCOMPARE(sent, total);

    const auto form = stage.service.requests("POST /api/v1/media").first().form();
    QCOMPARE(form["file"].fileName, "یادداشت.ogg");
    QCOMPARE(form["directory"].value, "chatroom");
    QCOMPARE(form["type"].value, "voice");

    const auto shown
        = await(service->show(stored->data.path, [&](qint64 done, qint64) { received = done; }));
    QVERIFY(shown);
    QCOMPARE(shown->body, note);
    // On the way back only the file itself is counted, so the last report equals its size.
    QCOMPARE(received, note.size());
}

void MediaTest::keepsEachSegmentOfAPathInItsPlace()
{
    Stage stage;
    stage.signIn();
    const auto service = stage.container.read(media::mediaServiceProvider);

    // A bare ? would start the query and a bare # would cut the path off, so both must travel as
    // part of the name, as must the percent sign. Only the request matters here, and the result is
    // ignored.
    std::ignore = await(service->show("messages/گزارش 100%?a=1#b.pdf"));

    const auto request = stage.service.requests("GET /api/v1/media/*").first();
    QCOMPARE(request.path, "/api/v1/media/messages/گزارش 100%?a=1#b.pdf");
    QVERIFY(request.query.isEmpty());

    // Resolved, this path would leave the media and become /api/v1/me. It must fail before any
    // request goes there.
    QVERIFY(!await(service->show("messages/../../me")));
    QVERIFY(stage.service.requests("GET /api/v1/me").isEmpty());
}

void MediaTest::saysWhyAFileWasRefused()
{
    Stage stage;
    stage.signIn();
    stage.service.next("POST /api/v1/media", Fault::refused(413, "حجم فایل زیاد است."));

    const auto stored
        = await(stage.container.read(media::mediaServiceProvider)->store("x", "x.txt", "messages"));

    // The caller gets the service's own words for the refusal, not a general notice.
    QVERIFY(!stored);
    QCOMPARE(stored.error().message, "حجم فایل زیاد است.");
}

PALINDORVEX_TEST(MediaTest)
#include "media_test.moc"
