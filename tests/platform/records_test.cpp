/*
 * Turns short JSON texts into the platform's records and checks which gaps are filled with
 * defaults, which values are converted or dropped, and which make the whole text unreadable. No
 * service is involved: fromJson either gives a record or throws a ParseError. The other tests look
 * at what is worked out from a record: whether an account must sign in again, which name is shown,
 * and what its text leaves out.
 */
#include "features/platform/platform_service.h"
#include "harness/test.h"

using namespace palindorvex;
using namespace palindorvex::platform;

namespace {

Json json(const char* text) { return boost::json::parse(text); }

// Only a ParseError counts as unreadable. Other exceptions pass through, so they aren't taken for
// a refused record.
template <class Record> bool isReadable(const char* text)
{
    try {
        fromJson<Record>(json(text));
        return true;
    } catch (const ParseError&) {
        return false;
    }
}

}

class RecordsTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void readsARow();
    void tellsWhetherALinkIsUp_data();
    void tellsWhetherALinkIsUp();
    void readsTheUsualDefaults();
    void refusesWhatMakesNoSense();
    void knowsWhenAnAccountMustSignInAgain_data();
    void knowsWhenAnAccountMustSignInAgain();
    void showsNoMadeUpName();
    void readsAPageOfEitaaChats();
    void masksSecrets();
};

void RecordsTest::readsARow()
{
    // The name alone is enough. All other fields must equal those of a record in which only the
    // name was set.
    const auto bare = fromJson<IndexPlatform>(json(R"({"name": "bale"})"));
    QCOMPARE(bare, (IndexPlatform { .name = "bale" }));

    // Three values here need care: the count 3.9 is cut to 3, the empty array is read as empty
    // metadata, and the null falls back to enabled.
    const auto row = fromJson<IndexPlatform>(json(R"({"name": "telegram", "status": false,
        "channels_count": 3.9, "connection": {"metadata": []},
        "video_compression": {"video_bytes": 16777216, "enabled": null}})"));
    QCOMPARE(row.status, false);
    QCOMPARE(row.channelsCount, 3);
    QVERIFY(row.connection->metadata.isEmpty());
    QVERIFY(row.videoCompression->enabled);
}

void RecordsTest::tellsWhetherALinkIsUp_data()
{
    QTest::addColumn<QByteArray>("connection");
    QTest::addColumn<bool>("isConnected");
    QTest::newRow("as sent") << QByteArray(R"({"connected": true})") << true;
    // The session outweighs the connected flag: signed in and with its transport up, the link
    // counts as connected despite the false.
    QTest::newRow("its session decides")
        << QByteArray(R"({"connected": false, "auth": "authenticated", "transport": "connected"})")
        << true;
    // This state outweighs both the flag and the session.
    QTest::newRow("no gateway") << QByteArray(R"({"state": "service_unavailable", "connected": true,
        "auth": "authenticated", "transport": "connected"})")
                                << false;
    // Here the session takes the flag's true back.
    QTest::newRow("signed out") << QByteArray(R"({"connected": true, "auth": "auth_required"})")
                                << false;
    // The null counts as not given, so the session is looked up in the metadata.
    QTest::newRow("the session in its metadata") << QByteArray(R"({"auth": null,
        "metadata": {"auth": "authenticated", "transport": "connected"}})")
                                                 << true;
}

void RecordsTest::tellsWhetherALinkIsUp()
{
    QFETCH(QByteArray, connection);
    QTEST(fromJson<WhatsappConnection>(json(connection)).connected, "isConnected");
}

void RecordsTest::readsTheUsualDefaults()
{
    // The optional parts are mostly left out or of the wrong kind. An array in place of the
    // options gives none, the 3 among the formats is skipped, and a replacement without further
    // details becomes an enabled one of the kind "text".
    const auto chat = fromJson<Chat>(json(R"({"id": 7.0, "title": "کتاب", "type": "channel",
        "status": "approved", "destination_options": [1], "signature_options": {"position": "top"},
        "replacements": [{"from": "a", "to": "b"}],
        "capabilities": {"formats": ["feed", 3, "story"]}})"));
    QVERIFY(chat.canSend && chat.canReceive && chat.destinationOptions.isEmpty());
    QCOMPARE(chat.signatureOptions, (ChatSignatureOptions { .position = "top" }));
    QCOMPARE(chat.replacements, (QList { ChatReplacement { "a", "b", "text", true } }));
    QCOMPARE(chat.capabilities->formats, QStringList({ "feed", "story" }));

    const auto found
        = fromJson<WhatsappChat>(json(R"({"jid": "1", "title": "a", "type": "group"})"));
    // Without being told, a found chat can be selected but neither sends nor receives. A Chat and
    // a PreviewChat start with both allowed.
    QVERIFY(found.selectable && !found.canSend && !found.canReceive);
    const auto preview = fromJson<PreviewChat>(
        json(R"({"identifier": "1", "title": "a", "type": "group", "already_exists": false})"));
    QVERIFY(preview.canSend && preview.canReceive);

    const auto login = fromJson<EitaaAccountLogin>(json(R"({"state": "x", "expires_at": "soon"})"));
    // A text that isn't a time is dropped here, and the rest of the login stays readable.
    QVERIFY(!login.expiresAt);
    QVERIFY(!fromJson<ShowResponse>(json(R"({"status": true})")).data);
}

void RecordsTest::refusesWhatMakesNoSense()
{
    // A number written as text isn't converted.
    QVERIFY(!isReadable<IndexPlatform>(R"({"name": "bale", "channels_count": "3"})"));
    // Only an empty array passes for metadata. One with something in it is refused.
    QVERIFY(!isReadable<IndexPlatform>(R"({"name": "bale", "connection": {"metadata": [1]}})"));
    // Unlike the expiry of a login, a time that can't be read makes the whole connection
    // unreadable.
    QVERIFY(
        !isReadable<IndexPlatform>(R"({"name": "bale", "connection": {"checked_at": "soon"}})"));
    QVERIFY(!isReadable<IndexPlatform>(R"({"name": "bale", "video_compression": {}})"));
    // One incomplete chat is enough to refuse the whole answer.
    QVERIFY(!isReadable<ShowResponse>(R"({"status": true, "data": {"chats": [{"id": 1}]}})"));
    // A text without a time in it is forgiven in this field, but a number is the wrong kind of
    // value.
    QVERIFY(!isReadable<EitaaAccountLogin>(R"({"expires_at": 17})"));
    // A list without its data is refused, whereas a ShowResponse may come without it.
    QVERIFY(!isReadable<IndexResponse>(R"({"status": true, "message": ""})"));
}

void RecordsTest::knowsWhenAnAccountMustSignInAgain_data()
{
    QTest::addColumn<QString>("state");
    QTest::addColumn<QString>("nextAction");
    QTest::addColumn<bool>("must");
    QTest::newRow("session over") << "auth_required"
                                  << "" << true;
    // This state is enough by itself, whatever the next action is.
    QTest::newRow("signed out") << "unauthenticated"
                                << "wait" << true;
    // With action_required the next action decides: pairing again needs the user, while waiting,
    // in the row below, doesn't.
    QTest::newRow("pair again") << "action_required"
                                << "restart_pairing" << true;
    QTest::newRow("wait") << "action_required"
                          << "wait" << false;
    QTest::newRow("connected") << "connected"
                               << "reconnect" << false;
}

void RecordsTest::knowsWhenAnAccountMustSignInAgain()
{
    QFETCH(QString, state);
    QFETCH(QString, nextAction);
    const WhatsappConnection connection { .state = state, .nextAction = nextAction };
    QTEST(connection.needsReconnect(), "must");
    QTEST((Platform { .name = "splus", .connection = connection }).accountSignedOut(), "must");
    // For this messenger the answer is no in each row, even when the connection itself needs a new
    // sign-in.
    QVERIFY(!(Platform { .name = "eitaa_account", .connection = connection }).accountSignedOut());
}

void RecordsTest::showsNoMadeUpName()
{
    // Made-up names are recognised in upper and lower case and give an empty text, as blank ones
    // do.
    for (const auto* name : { "wa_u123", "WA456:7", "wa98:1", "  ", "" })
        QCOMPARE(whatsappAccountDisplayName(name), "");
    // Only the spaces around the name are removed. The joining mark inside it has to stay.
    QCOMPARE(whatsappAccountDisplayName("  کتاب‌سرا "), "کتاب‌سرا");
    // With digits right after the underscore it doesn't count as made up, and is shown as it is.
    QCOMPARE(whatsappAccountDisplayName("WA_123"), "WA_123");
}

void RecordsTest::readsAPageOfEitaaChats()
{
    const auto page = fromJson<EitaaAccountChatPage>(json(R"({"status": "true",
        "data": {"items": [{"jid": "1", "title": "a", "type": "group"}], "has_more": "true"}})"));
    // The text "true" isn't the value true, so both flags are false, yet the item beside them is
    // still read.
    QVERIFY(!page.status && !page.hasMore);
    QCOMPARE(page.items.size(), 1);
    // Here an empty array doesn't pass for an empty object: the page needs a real one.
    QVERIFY(!isReadable<EitaaAccountChatPage>(R"({"status": true, "data": []})"));
}

void RecordsTest::masksSecrets()
{
    const Platform detail { .name = "bale", .value = "1482:secret", .pairingCode = "K7QF" };
    const auto shown = toText(detail);
    // The record can still be recognised by its name, but neither the token nor the pairing code
    // may appear in the text.
    QVERIFY(shown.startsWith("Platform(name: bale"));
    QVERIFY(!shown.contains("secret") && !shown.contains("K7QF"));
}

PALINDORVEX_TEST(RecordsTest)
#include "records_test.moc"
