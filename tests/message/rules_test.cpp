#include "core/text/text.h"
#include "features/message/sending/send_rules.h"
#include "harness/test.h"

#include <QScopeGuard>

using namespace palindorvex;
using namespace palindorvex::message;

/// What the messengers accept, as the sending form checks it.
class RulesTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void checksTheForm_data();
    void checksTheForm();
    void checksInstagram_data();
    void checksInstagram();
    void tellsPhotosFromOtherFiles_data();
    void tellsPhotosFromOtherFiles();
    void limitsAnEditToTheShortestCaption();
};

namespace {

SendMessagePlatform chosen(const QString& name, int count)
{
    SendMessagePlatform platform { .name = name };
    for (int id = 1; id <= count; ++id)
        platform.chats.append({ .id = id, .title = "چت" });
    return platform;
}

/// A text that goes to one chat on each of these messengers.
SendFacts textTo(const QStringList& messengers, int length = 1)
{
    SendFacts facts { .textLength = length, .codePoints = length };
    for (const auto& messenger : messengers)
        facts.recipients.append(chosen(messenger, 1));
    return facts;
}

SendFacts fileTo(const QStringList& messengers, int captionLength = 0)
{
    auto facts = textTo(messengers, captionLength);
    facts.hasFile = true;
    facts.hasUploadedMedia = true;
    return facts;
}

QString textOf(const SendIssue& issue)
{
    static const char* const kinds[] = { "long", "total", "chats", "large", "uploading", "upload",
        "album", "past", "place", "poll" };
    auto text = QString(kinds[int(issue.kind)]);
    if (!issue.platforms.isEmpty())
        text += " " + issue.platforms.join(',');
    if (issue.limit)
        text += QString(" %1/%2").arg(issue.value).arg(issue.limit);
    return issue.caption ? text + " caption" : text;
}

}

void RulesTest::checksTheForm_data()
{
    QTest::addColumn<SendFacts>("facts");
    QTest::addColumn<QString>("issues");
    const auto add = [](const char* name, SendFacts facts, const QString& issues, auto change) {
        change(facts);
        QTest::newRow(name) << facts << issues;
    };
    const auto asItIs = [](SendFacts&) { };

    add("a text", textTo({ "bale" }), "", asItIs);
    add("the longest text", textTo({ "bale" }, 4096), "", asItIs);
    add("one more", textTo({ "bale", "instagram", "eitaa" }, 4097),
        "place instagram long bale,eitaa 4097/4096", asItIs);
    add("split", textTo({ "bale" }, 9999), "", [](auto& facts) { facts.splitLong = true; });
    add("captions", fileTo({ "telegram", "eitaa", "bale" }, 1405),
        "long telegram,eitaa 1405/1024 caption", asItIs);
    add("with a signature", fileTo({ "telegram" }, 1001), "long telegram 1001/1000 caption",
        [](auto& facts) {
            facts.applySignature = true;
            facts.recipients[0].chats[0].signatureCaptionLength = 24;
        });

    add("200 chats", textTo({}), "",
        [](auto& facts) { facts.recipients = { chosen("telegram", 100), chosen("bale", 100) }; });
    add("too many in all and on two", textTo({}),
        "total 233/200 chats telegram 101/100 chats other 51/50", [](auto& facts) {
            facts.recipients = { chosen("telegram", 101), chosen("bale", 81), chosen("other", 51) };
        });

    add("a file at the limit", fileTo({ "bale" }), "", [](auto& facts) {
        facts.recipients[0].maxUploadSize = 1000;
        facts.fileBytes = 1024000;
    });
    add("one byte more", fileTo({ "bale", "rubika" }), "large bale", [](auto& facts) {
        facts.recipients[0].maxUploadSize = 1000;
        facts.fileBytes = 1024001;
    });
    const auto asVideo = [](auto& facts) {
        facts.recipients[0].maxUploadSize = 1000;
        facts.recipients[0].maxVideoUploadSize = 5000;
        facts.fileBytes = 2000000;
        facts.formats = { "video" };
    };
    add("a video has its own limit", fileTo({ "bale" }), "", asVideo);
    add("but not as a file", fileTo({ "bale" }), "large bale", [&](auto& facts) {
        asVideo(facts);
        facts.forceDocument = true;
    });

    add("a poll", textTo({ "telegram", "bale" }, 0), "poll bale",
        [](auto& facts) { facts.hasPoll = true; });
    add("still uploading", fileTo({ "bale" }), "uploading", [](auto& facts) {
        facts.albumUploading = facts.albumItemFailed = true;
        facts.hasUploadedMedia = false;
    });
    add("an album's file failed", textTo({ "bale" }, 0), "album", [](auto& facts) {
        facts.albumCount = 2;
        facts.albumItemFailed = true;
    });
    add("the file failed", fileTo({ "bale" }), "upload",
        [](auto& facts) { facts.hasUploadedMedia = false; });
    add("too late", textTo({ "bale" }), "past", [](auto& facts) {
        facts.scheduled = true;
        facts.scheduleInFuture = false;
    });
    add("at no time", textTo({ "bale" }), "", [](auto& facts) { facts.scheduled = true; });
}

void RulesTest::checksTheForm()
{
    QFETCH(SendFacts, facts);
    const auto check = evaluateSend(facts);
    QStringList issues;
    for (const auto& issue : check.issues)
        issues.append(textOf(issue));
    QTEST(issues.join(' '), "issues");
    QCOMPARE(check.ready(), issues.isEmpty());

    facts.recipients.clear();
    QVERIFY(!evaluateSend(facts).ready());
}

void RulesTest::checksInstagram_data()
{
    QTest::addColumn<QString>("destination");
    QTest::addColumn<InstagramPost>("post");
    QTest::addColumn<QString>("problems");
    const InstagramPost words { .codePoints = 61 };
    const InstagramPost photo { .hasMedia = true, .formats = { "photo" } };
    const InstagramPost voice { .hasMedia = true, .formats = { "voice" } };
    const InstagramPost video { .totalBytes = 104857600, .hasMedia = true, .formats = { "video" } };
    auto large = video;
    ++*large.totalBytes;
    const InstagramPost videos {
        .hasMedia = true, .mediaCount = 2, .formats = { "video", "video" }
    };
    auto asFile = photo;
    asFile.forceDocument = true;
    auto told = photo;
    told.codePoints = 2201;

    QTest::newRow("text post") << "feed" << words << "media";
    QTest::newRow("photo post") << "feed" << photo << "";
    QTest::newRow("voice post") << "feed" << voice << "format";
    QTest::newRow("photo as a file") << "feed" << asFile << "format";
    QTest::newRow("long caption") << "feed" << told << "text2200";
    QTest::newRow("story with text") << "story" << words << "media consent";
    QTest::newRow("long story") << "story" << told << "consent";
    QTest::newRow("reel") << "reel" << video << "";
    QTest::newRow("large reel") << "reel" << large << "large";
    QTest::newRow("photo as reel") << "reel" << photo << "reel";
    QTest::newRow("two videos as reel") << "reel" << videos << "reel count1";
    QTest::newRow("note") << "note" << words << "text60";
    QTest::newRow("note with photo") << "note" << photo << "note";
    QTest::newRow("voice message") << "direct" << voice << "";
    QTest::newRow("elsewhere") << "guide" << words << "off";
}

void RulesTest::checksInstagram()
{
    QFETCH(QString, destination);
    QFETCH(InstagramPost, post);
    static const char* const kinds[]
        = { "off", "media", "reel", "note", "consent", "format", "count", "text", "large" };
    auto instagram = chosen("instagram", 1);
    instagram.chats[0].destinationKind = destination;
    QStringList problems;
    for (const auto& problem : instagramSendProblems(post, { instagram, chosen("bale", 1) }))
        problems.append(
            kinds[int(problem.kind)] + (problem.limit ? QString::number(*problem.limit) : ""));
    QTEST(problems.join(' '), "problems");

    instagram.chats[0].canSend = false;
    const auto closed = instagramSendProblems(post, { instagram });
    QCOMPARE(closed.size(), 1);
    QCOMPARE(closed.first().kind, InstagramSendProblemKind::Disabled);
}

void RulesTest::tellsPhotosFromOtherFiles_data()
{
    QTest::addColumn<QString>("kind");
    QTest::addColumn<QString>("file");
    QTest::addColumn<QString>("format");
    QTest::newRow("video") << ""
                           << "trip.MOV"
                           << "video";
    QTest::newRow("gif") << "photo"
                         << "cat.GIF"
                         << "unsupported";
    QTest::newRow("photo") << "image"
                           << "cat.webp"
                           << "photo";
    QTest::newRow("video called a photo") << "photo"
                                          << "cat.mp4"
                                          << "unsupported";
    QTest::newRow("recorded") << "voice"
                              << "note.ogg"
                              << "voice";
    QTest::newRow("sound") << ""
                           << "song.mp3"
                           << "unsupported";
    QTest::newRow("nothing known") << ""
                                   << ""
                                   << "unsupported";
}

void RulesTest::tellsPhotosFromOtherFiles()
{
    QFETCH(QString, kind);
    QFETCH(QString, file);
    QTEST(instagramMediaFormat(kind, file), "format");
}

void RulesTest::limitsAnEditToTheShortestCaption()
{
    Message message { .type = "photo",
        .platformStatus = { { "telegram", Delivery::Success }, { "eitaa", Delivery::Failed } } };
    QCOMPARE(editLimit(message), 1024);
    message.platformStatus = { { "telegram", Delivery::NotChosen }, { "eitaa", Delivery::Success },
        { "elsewhere", Delivery::Success } };
    QCOMPARE(editLimit(message), 1404);
    message.type = "text";
    QCOMPARE(editLimit(message), 4096);
}

PALINDORVEX_TEST(RulesTest)
#include "rules_test.moc"
