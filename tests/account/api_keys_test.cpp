/*
 * Checks how API keys are read, asked for, shown and revoked, partly on the controller and partly
 * through the screen. Keys joins a signed-in Stage with the controller, and open shows the screen,
 * while tests without it await read first where they need the chats and scopes or an existing
 * list. A new secret stays in the controller until the user confirms it or the session ends. When
 * the answer to a creation is lost, the list decides whether the key was made, and secretLost
 * tells of a key that nobody has the secret of.
 */
#include "core/design/theme.h"
#include "features/account/keys/api_key_form.h"
#include "harness/stage.h"
#include "harness/test.h"

#include <QClipboard>
#include <QGuiApplication>

using namespace palindorvex;
using namespace palindorvex::account;

namespace {

constexpr auto listing = "GET /api/v1/me/api-keys";
constexpr auto creation = "POST /api/v1/me/api-keys";
// The star stands in for the key's id, so that a fault meets the revocation of whichever key a
// test picks.
constexpr auto revocation = "DELETE /api/v1/me/api-keys/*";

struct Keys {
    Stage stage;
    // Declared before the controller, because the constructor reads the controller from this
    // stage's container. It is also destroyed after the test's own pointer to the controller.
    std::shared_ptr<ApiKeysController> keys;

    Keys()
    {
        // Without motion the sheets need no time to fade. makesOneKeyWhenPressedTwice turns motion
        // on again, since it needs a sheet that is still fading.
        stage.container.read(themeProvider)->setReducedMotion(true);
        stage.signIn();
        keys = stage.container.read(apiKeysControllerProvider);
    }
    void open()
    {
        stage.open("Account/ApiKeysScreen");
        // Waits for the button of key 61, so the list is on the screen before a test clicks
        // anything.
        stage.await("revoke-61");
    }
    bool has(const QString& name) const
    {
        // Asks the controller and not the screen, so it also works in tests that never open one.
        return std::ranges::any_of(
            keys->keys().keys, [&](const ApiKey& key) { return key.name == name; });
    }
};

}

class ApiKeysTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void readsWhatTheServiceLeavesOut();
    void refusesWhatMakesNoSense();
    void offersValidities_data();
    void offersValidities();
    void asksForWhatWasChosen();
    void sendsNothingIncomplete();
    void findsChats();
    void showsTheSecretOnce();
    void keepsTheSheetOpenWhileAKeyIsMade();
    void makesOneKeyWhenPressedTwice();
    void looksForAKeyWhoseAnswerWasLost();
    void tellsOfAKeyWithoutItsSecret();
    void tellsHowARevocationEnded_data();
    void tellsHowARevocationEnded();
    void leavesNothingToTheNextUser();
};

void ApiKeysTest::readsWhatTheServiceLeavesOut()
{
    // Json() is null, and null reads as an empty set of keys instead of an error.
    const auto nothing = fromJson<ApiKeys>(Json());
    QCOMPARE(nothing, ApiKeys());
    // Holds several oddities that are tolerated: 30.9 days become 30, the number 7 becomes text,
    // an ftp address is dropped, and a null among the scopes is skipped, which leaves one.
    const auto keys = fromJson<ApiKeys>(Json { { "max_key_days", 30.9 }, { "base_url", 7 },
        { "docs_url", "ftp://docs.example" }, { "scopes", { nullptr, { { "scope", "a" } } } },
        { "keys",
            { { { "id", 3 }, { "last_used_at", "soon" }, { "allowed_chat_ids", { 4 } } },
                { { "id", 4 }, { "expires_at", "2024-04-28T05:35:00Z" } } } } });
    QCOMPARE(keys.mostDays, 30);
    QCOMPARE(keys.address, "7");
    QVERIFY(keys.documentation.isEmpty());
    QCOMPARE(keys.scopes.size(), 1);
    // A time that can't be read becomes an invalid one and doesn't spoil the key.
    QVERIFY(!keys.keys[0].lastUsedAt.isValid());
    QCOMPARE(keys.keys[0].allowedChats, QList<qint64> { 4 });
    // A key without a list of chats has no value here, which is different from a list that is
    // empty.
    QVERIFY(!keys.keys[1].allowedChats);
    // Compared in UTC, so the time zone of the machine doesn't matter.
    QCOMPARE(keys.keys[1].expiresAt.toUTC().time(), QTime(5, 35));
}

void ApiKeysTest::refusesWhatMakesNoSense()
{
    // Here the answer is refused as a whole: a limit given as text, keys that are no list, and a
    // key without an id, which couldn't be revoked.
    for (const auto& json : { Json { { "max_key_days", "30" } }, Json { { "keys", 5 } },
             Json { { "keys", { { { "name", "no id" } } } } } })
        QVERIFY_THROWS_EXCEPTION(ParseError, fromJson<ApiKeys>(json));
}

void ApiKeysTest::offersValidities_data()
{
    QTest::addColumn<int>("most");
    QTest::addColumn<QList<int>>("choices");
    // Zero stands for no limit, and only then is 0 offered as a choice.
    QTest::newRow("any") << 0 << QList<int> { 0, 30, 90, 365 };
    QTest::newRow("a year") << 365 << QList<int> { 30, 90, 365 };
    // The steps are 30, 90 and 365 as far as they fit, and the limit itself comes last. 60 leaves
    // 30 and adds 60, while 7 leaves none of the steps and stands alone. A limit of 365 is a step
    // already and isn't listed twice.
    QTest::newRow("between") << 60 << QList<int> { 30, 60 };
    QTest::newRow("a week") << 7 << QList<int> { 7 };
    QTest::newRow("more") << 400 << QList<int> { 30, 90, 365, 400 };
}

void ApiKeysTest::offersValidities()
{
    QFETCH(int, most);
    QTEST(validityChoices(most), "choices");
}

void ApiKeysTest::asksForWhatWasChosen()
{
    Keys test;
    // The form takes its scopes and chats from what the controller has read, so the list must be
    // there first.
    await(test.keys->read());
    const auto form = test.stage.container.read(apiKeyFormProvider);
    const auto chats = test.keys->keys().chats;
    form->setName("  کلید یک ");
    form->setByHand(true);
    // Comes on top of the four scopes that a site needs, which makes the five that are counted
    // below.
    form->give("messages:cancel", true);
    form->chats()->allowAll(false);
    // Chosen in the order 4, 1 but sent as 1, 4: the request follows the order of the list and not
    // that of the clicks.
    form->chats()->allow(chats[4].id, true);
    form->chats()->allow(chats[1].id, true);
    // The Latin and the Persian comma both separate addresses, and Persian digits are turned into
    // Latin ones, so the second address is sent as 2.2.2.2.
    form->setAddresses("1.1.1.1, ۲.۲.۲.۲،3.3.3.3 ");
    // The argument is a place in the list of choices, counted from zero, and not a number of days.
    // Here it stands for 90.
    form->setValidity(1);
    QVERIFY(await(form->create()).isSuccessful);

    // The user goes back to the scopes that a site needs: nothing that they chose by hand may stay.
    form->setName("کلید دو");
    form->setAddresses(" ");
    form->setByHand(false);
    QVERIFY(await(form->create()).isSuccessful);

    const auto asked = test.stage.service.requests(creation);
    const auto first = asked[0].json();
    QCOMPARE(toQString(first.at("name").get_string()), "کلید یک");
    QCOMPARE(first.at("scopes").get_array().size(), 5);
    QCOMPARE(first.at("allowed_chat_ids"), Json({ chats[1].id, chats[4].id }));
    QCOMPARE(first.at("allowed_ips"), Json({ "1.1.1.1", "2.2.2.2", "3.3.3.3" }));
    QCOMPARE(first.at("expires_in_days"), Json(90));
    const auto second = asked[1].json();
    QCOMPARE(second.at("scopes").get_array().size(), 4);
    // Without a restriction the fields are left out altogether instead of being sent as empty
    // lists.
    QVERIFY(!find(second, "allowed_chat_ids") && !find(second, "allowed_ips"));
}

void ApiKeysTest::sendsNothingIncomplete()
{
    Keys test;
    await(test.keys->read());
    const auto form = test.stage.container.read(apiKeyFormProvider);
    // The steps below mend the last mistake before they make the next one, so each message can be
    // put down to a single cause.
    const auto refusal = [&] { return await(form->create()).message; };
    // One letter is left without the spaces, and that is too short for a name.
    form->setName(" ک ");
    const auto name = refusal();
    form->setName("کلید");
    form->setByHand(true);
    for (const auto& scope : test.keys->keys().siteScopes)
        form->give(scope, false);
    const auto scopes = refusal();
    // Gives one scope back so that the check of the scopes passes and the missing chats are what
    // is refused.
    form->give("chats:read", true);
    form->chats()->allowAll(false);
    const auto chats = refusal();
    QVERIFY(!name.isEmpty() && !scopes.isEmpty() && !chats.isEmpty());
    QVERIFY(name != scopes && scopes != chats);
    // All three attempts were stopped in the form, before a request went out.
    QCOMPARE(test.stage.service.requests(creation).size(), 0);
}

void ApiKeysTest::findsChats()
{
    ChatAccess access;
    // The rows are grouped by messenger: chat 3 moves up to chat 1, ahead of the bale chat that
    // was given before it.
    access.begin(
        { { 1, "telegram", "Book News" }, { 2, "bale", "اخبار" }, { 3, "telegram", "باشگاه" } });
    const auto shown = [&] {
        QList<qint64> ids;
        for (int row = 0; row < access.rows()->rowCount(); ++row)
            ids.append(access.rows()->index(row, 0).data(Qt::UserRole).value<ApiChatRow>().id);
        return ids;
    };
    QCOMPARE(shown(), (QList<qint64> { 1, 3, 2 }));
    // The search ignores the spaces around the word and the difference between small and capital
    // letters.
    access.setSearch(" book ");
    QCOMPARE(shown(), QList<qint64> { 1 });
    // Neither telegram chat has this word in its name. It is the messenger's Persian name, which
    // the search knows as well.
    access.setSearch("تلگرام");
    QCOMPARE(shown(), (QList<qint64> { 1, 3 }));

    // Forbidding one chat leaves all others allowed, also those that the search hides.
    access.allow(3, false);
    QVERIFY(!access.isForAll());
    QCOMPARE(access.allowed(), (QList<qint64> { 1, 2 }));
}

void ApiKeysTest::showsTheSecretOnce()
{
    Keys test;
    test.open();
    test.stage.click("api-key-create");
    test.stage.await("api-key-name");
    test.stage.type("انبار");
    test.stage.press(Qt::Key_Return);
    test.stage.await("secret-kept");
    // Kept as a copy to compare with the clipboard, since the controller forgets its secret when
    // the user confirms.
    const auto secret = test.keys->secret();
    QVERIFY(secret.startsWith("pk_"));
    QTRY_VERIFY(!test.stage.find("api-key-name"));

    // Neither Escape nor a click beside the sheet may close it, because the secret can't be shown
    // again.
    test.stage.press(Qt::Key_Escape);
    QTest::mouseClick(&test.stage.window(), Qt::LeftButton, {}, { 5, 5 });
    test.stage.settle();
    QVERIFY(test.stage.find("secret-kept"));

    test.stage.click("کپی");
    QCOMPARE(QGuiApplication::clipboard()->text(), secret);
    test.stage.click("secret-kept");
    QTRY_VERIFY(!test.stage.find("secret-kept"));
    QVERIFY(test.keys->secret().isEmpty());
    QTRY_VERIFY(test.has("انبار"));

    // This key is made without the form, and still the screen shows its secret: the sheet follows
    // the controller.
    await(test.keys->create({ .name = "دفتر", .scopes = { "chats:read" }, .days = 30 }));
    QVERIFY(test.stage.await("secret-kept"));
}

void ApiKeysTest::keepsTheSheetOpenWhileAKeyIsMade()
{
    Keys test;
    test.open();
    test.stage.service.next(creation, Fault::none().held());
    // The user has pressed other parts of the sheet before. When it opens again, the name has the
    // keyboard all the same.
    test.stage.click("api-key-create");
    // The name is still empty, so this press sends nothing. The single request counted at the end
    // proves it.
    test.stage.click("submit");
    test.stage.click("sheet-close");
    QTRY_VERIFY(!test.stage.find("api-key-name"));
    test.stage.click("api-key-create");
    test.stage.await("api-key-name");
    test.stage.type("انبار");
    test.stage.press(Qt::Key_Return);
    QVERIFY(test.stage.service.waitFor(creation));
    // While the answer is held, Escape and a click outside must not close the sheet, and a second
    // Return must not ask for another key.
    test.stage.press(Qt::Key_Escape);
    test.stage.press(Qt::Key_Return);
    QTest::mouseClick(&test.stage.window(), Qt::LeftButton, {}, { 5, 5 });
    test.stage.settle();
    QVERIFY(test.stage.find("api-key-name"));
    test.stage.service.release();
    QVERIFY(test.stage.await("secret-kept"));
    QCOMPARE(test.stage.service.requests(creation).size(), 1);
}

/// The button that makes the key can still be pressed while the sheet fades out.
void ApiKeysTest::makesOneKeyWhenPressedTwice()
{
    Keys test;
    // Has to come before the screen opens, so that the sheet really fades out.
    test.stage.container.read(themeProvider)->setReducedMotion(false);
    test.open();
    test.stage.click("api-key-create");
    test.stage.await("api-key-name");
    test.stage.type("انبار");
    auto* submit = test.stage.find("submit");
    // Calls the button's signal directly, because a click of the mouse might not reach a sheet
    // that is fading.
    const auto press = [&] { QMetaObject::invokeMethod(submit, "clicked"); };
    press();
    QTRY_VERIFY(!test.keys->secret().isEmpty());
    // If the button were gone already, the second press would prove nothing.
    QVERIFY(submit->isVisible());
    press();
    test.stage.settle();
    QCOMPARE(test.stage.service.requests(creation).size(), 1);
}

void ApiKeysTest::looksForAKeyWhoseAnswerWasLost()
{
    Keys test;
    await(test.keys->read());
    const ApiKeyRequest wanted { .name = "انبار", .scopes = { "chats:read" }, .days = 30 };
    // The service makes the key, but its answer never arrives. The controller then finds the key
    // in the list and counts the creation as successful.
    test.stage.service.next(creation, Fault::answerLost());
    // The key is made, but nobody knows its secret: the list says so until the key is revoked.
    QVERIFY(await(test.keys->create(wanted)).isSuccessful);
    QVERIFY(test.has("انبار"));
    QVERIFY(test.keys->secret().isEmpty() && !test.keys->secretLost().isEmpty());
    const auto& keys = test.keys->keys().keys;
    await(test.keys->revokeKey(std::ranges::find(keys, wanted.name, &ApiKey::name)->id));
    QVERIFY(test.keys->secretLost().isEmpty());

    // This time the list shows no such key, so the creation has failed.
    test.stage.service.next(creation, Fault::brokenOff());
    const auto unmade = await(test.keys->create(wanted));
    QVERIFY(!unmade.isSuccessful && !test.has("انبار"));

    // As long as nobody can tell whether the key was made, it isn't made again.
    test.stage.service.forgetRequests();
    // Handed to all three attempts, so that a later one knows of a creation whose end is still
    // open.
    const auto unconfirmed = std::make_shared<UnconfirmedRecord<NewApiKey>>();
    test.stage.service.next(creation, Fault::answerLost());
    // The first attempt sends the creation, loses the answer and is refused the list. The second
    // is refused the list again. The third can read it, finds the key and succeeds, all with one
    // creation sent.
    test.stage.service.next(listing, Fault::refused(503), 2);
    for (const bool isKnown : { false, false, true })
        QCOMPARE(await(test.keys->create(wanted, unconfirmed)).isSuccessful, isKnown);
    QVERIFY(!test.keys->secretLost().isEmpty());
    QCOMPARE(test.stage.service.requests(creation).size(), 1);

    // Users who don't try again also learn that a key without a secret was made.
    await(test.keys->revokeKey(test.keys->keys().keys.first().id));
    QVERIFY(test.keys->secretLost().isEmpty());
    test.stage.service.next(creation, Fault::answerLost());
    // The list stays out of reach until the faults are cleared, so the creation ends without an
    // answer.
    test.stage.service.next(listing, Fault::refused(503), StandIn::always);
    QVERIFY(!await(test.keys->create(wanted)).isSuccessful);
    test.stage.service.clearFaults();
    // The end of the outage is signalled by hand. The controller must then look at the list by
    // itself, without another attempt by the user.
    Q_EMIT test.stage.container.read(outageProvider)->ended();
    QTRY_VERIFY(!test.keys->secretLost().isEmpty());
}

void ApiKeysTest::tellsOfAKeyWithoutItsSecret()
{
    Keys test;
    test.open();
    // The key is made and the answer arrives, but without the secret in it.
    test.stage.service.next(creation, Fault::changed({ { "data", { { "secret", nullptr } } } }));
    test.stage.click("api-key-create");
    test.stage.await("api-key-name");
    test.stage.type("انبار");
    test.stage.press(Qt::Key_Return);
    // The sheet closes, and the list tells of the lost secret.
    QVERIFY(test.stage.await("secret-lost"));
    QTRY_VERIFY(!test.stage.find("api-key-name"));
    QVERIFY(test.has("انبار") && !test.stage.find("secret-kept"));
}

void ApiKeysTest::tellsHowARevocationEnded_data()
{
    QTest::addColumn<Fault>("fault");
    QTest::addColumn<bool>("isRevoked");
    // An answer with no body is enough for a success, since a revocation has nothing to send back.
    QTest::newRow("without a body") << Fault::none() << true;
    QTest::newRow("answer lost") << Fault::answerLost() << true;
    QTest::newRow("declined") << Fault::declined("این کلید قفل است.") << false;
    QTest::newRow("refused") << Fault::refused(500) << false;
    // A page instead of JSON doesn't count as a success, although an empty body does.
    QTest::newRow("a page") << Fault::notJson() << false;
}

void ApiKeysTest::tellsHowARevocationEnded()
{
    QFETCH(Fault, fault);
    QFETCH(bool, isRevoked);
    Keys test;
    test.open();
    test.stage.service.next(revocation, fault);
    test.stage.click("revoke-61");
    // The button that confirms goes by this name here too, though it is a key that is revoked.
    test.stage.click("platform-unlink-confirm");
    // A notice comes in all of these cases. Its text tells success from failure.
    QTRY_VERIFY(!test.stage.notice().isEmpty());
    QCOMPARE(test.stage.notice() == "کلید باطل شد.", isRevoked);
    QTRY_COMPARE(!test.stage.find("revoke-61"), isRevoked);
}

void ApiKeysTest::leavesNothingToTheNextUser()
{
    Keys test;
    await(test.keys->read());
    await(test.keys->create({ .name = "انبار", .scopes = { "chats:read" }, .days = 30 }));
    QVERIFY(!test.keys->secret().isEmpty());
    test.stage.container.endSession();
    // The test still holds the controller, so the session's end has to clear it. Waiting for its
    // destruction wouldn't be enough.
    QVERIFY(test.keys->secret().isEmpty() && test.keys->isEmpty());
}

PALINDORVEX_TEST(ApiKeysTest)
#include "api_keys_test.moc"
