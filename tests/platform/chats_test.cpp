#include "harness/short_pauses.h"
#include "platform/shop.h"

using namespace palindorvex;
using namespace palindorvex::platform;

/// The chats that the user sends to, and those in a linked account from which they pick.
class ChatsTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void listsAnAccountsChats();
    void keepsTheListWhenItCantBeLoaded();
    void asksASlowMessengerOnce();
    void asksForAListByOnePathSegment();
    void listsEitaaChatsByPages();
    void showsTheNewestEitaaSearch();
    void looksAChatUp();
    void givesEachLookUpToItsAsker();
    void addsAChat_data();
    void addsAChat();
    void tellsThatAChatMayHaveBeenAdded();
    void reportsAnAddOfAnotherMessenger();
    void removesAChat();
    void savesTheExtrasOfAChat();
    void refreshesTheChats();

private:
    static Shop& withEitaaAccount(Shop& shop);
};

void ChatsTest::listsAnAccountsChats()
{
    Shop shop;
    shop.open("rubika_plus");
    shop.service.setCondition("rubika_plus", "connected");
    // A function and not a value, since the flags are read both during and after the loading.
    const auto loading
        = [&] { return shop.messengers->accountChatsLoading("rubika_plus", "group"); };
    // The newest search counts, whichever answer comes first.
    shop.service.next("GET /api/v1/chats/rubika_plus", Fault::none().held());
    auto older = shop.messengers->loadRubikaPlus("group", "ک");
    // The older search has to reach the service first, or the newer one would take the held
    // answer.
    QVERIFY(shop.service.waitFor("GET /api/v1/chats/rubika_plus") && loading().isRunning);
    await(shop.messengers->loadRubikaPlus("group", "کتاب"));
    shop.service.release();
    await(std::move(older));

    const auto& list = shop.state().rubikaPlusChatsByType["group"];
    QVERIFY(loading().isLoaded && !loading().isRunning);
    // The older answer arrived last, yet the list still belongs to the newer search.
    QVERIFY(!list.chats.isEmpty() && list.chats.first().title.contains("کتاب"));

    // A percent sign, a space and a plus all have a meaning in a query, so they show whether the
    // text is encoded once and arrives unchanged. The last argument asks for a refresh.
    await(shop.messengers->loadRubikaPlus("group", "50% +1", true));
    const auto request = shop.service.requests("GET /api/v1/chats/rubika_plus").last();
    QCOMPARE(request.value("search"), "50% +1");
    QCOMPARE(request.value("refresh"), "1");
}

void ChatsTest::keepsTheListWhenItCantBeLoaded()
{
    Shop shop;
    await(shop.messengers->loadWhatsappChats("group"));
    // A copy to compare with, as the state may change below.
    const auto chats = shop.state().whatsappChatsByType["group"].chats;
    QVERIFY(!chats.isEmpty());
    const QString reason = "فعلاً نه.";
    // Three ways to refuse: without data, with an empty list as data, and by HTTP status 422. The
    // empty list is the tricky one, as it must not be taken for the new chats.
    for (const auto& fault : { Fault::declined(reason),
             Fault::declined(reason, Json(boost::json::array())), Fault::refused(422, reason) }) {
        shop.service.next("GET /api/v1/chats/group", fault);
        QCOMPARE(await(shop.messengers->loadWhatsappChats("group")), (Outcome { false, reason }));
        QCOMPARE(shop.state().whatsappChatsByType["group"].chats, chats);
    }
}

void ChatsTest::asksASlowMessengerOnce()
{
    // Stays in force until the end of the test, so it is made before the shop.
    const ShortPauses shortPauses;
    Shop shop;
    shop.open("splus");
    shop.service.next("GET /api/v1/chats/splus", Fault::none().late(15'000));
    QVERIFY(await(shop.messengers->loadSplus("group", {}, true)).isSuccessful);
    // The late answer is waited for. A second request in the meantime would show here as a size of
    // 2.
    QCOMPARE(shop.service.requests("GET /api/v1/chats/splus").size(), 1);
}

void ChatsTest::asksForAListByOnePathSegment()
{
    Shop shop;
    await(shop.messengers->loadWhatsappChats("../platforms?a=1#b"));
    // Slashes, "?" and "#" arrive as part of the path. Unencoded, "?" would begin a query and "#"
    // a fragment, and the service would see a shorter path.
    QCOMPARE(shop.service.requests().last().path, "/api/v1/chats/../platforms?a=1#b");
}

// Links the account in two steps, first the phone number and then the code, and returns the shop
// it was given. The tests of Eitaa lists call it before they load chats.
Shop& ChatsTest::withEitaaAccount(Shop& shop)
{
    shop.open("eitaa_account");
    await(shop.messengers->store("eitaa_account", "09121234560"));
    await(shop.messengers->eitaaAccountVerify("12345", false));
    return shop;
}

void ChatsTest::listsEitaaChatsByPages()
{
    Shop shop;
    withEitaaAccount(shop);
    // Returns a copy of the current list on every call, so the checks below see the state after
    // each load.
    const auto list = [&] { return shop.state().eitaaAccountChatsByType["group"]; };
    await(shop.messengers->loadEitaaAccount("group"));
    QCOMPARE(list().chats.size(), 20);
    QVERIFY(list().hasMore);

    // The service answers with a page that leads back to itself.
    shop.service.next("GET /api/v1/chats/eitaa_account",
        Fault::changed({ { "data", { { "next_cursor", "after-20" } } }, { "message", nullptr } }));
    // The page names as its successor the cursor it was asked for by. Accepting it would load the
    // same page over and over, so the call fails and the 20 chats stay.
    QCOMPARE(await(shop.messengers->loadEitaaAccount("group", {}, true)).message,
        "ادامه فهرست چت‌ها دریافت نشد. دوباره تلاش کنید.");
    QCOMPARE(list().chats.size(), 20);

    // The second page repeats a chat of the first.
    const Json repeated { { "jid", list().chats[3].value.toStdString() }, { "title", "تازه" },
        { "type", "group" } };
    shop.service.next("GET /api/v1/chats/eitaa_account",
        Fault::changed({ { "data", { { "items", boost::json::array { repeated } } } } }));
    await(shop.messengers->loadEitaaAccount("group", "نادیده", true));
    QCOMPARE(list().chats.size(), 20);
    QCOMPARE(list().chats[3].title, "تازه");
    // A further page belongs to the search that began the list, so the text given with this call
    // isn't sent.
    QVERIFY(
        shop.service.requests("GET /api/v1/chats/eitaa_account").last().value("search").isEmpty());

    await(shop.messengers->loadEitaaAccount("group", {}, true));
    QVERIFY(!list().hasMore && list().chats.size() > 20);
    const auto count = shop.service.requests("GET /api/v1/chats/eitaa_account").size();
    // With hasMore false the call ends without a request, which the unchanged count shows.
    await(shop.messengers->loadEitaaAccount("group", {}, true));
    QCOMPARE(shop.service.requests("GET /api/v1/chats/eitaa_account").size(), count);
}

// The same race as in listsAnAccountsChats, for the list that is loaded by pages: a late first
// page of an older search must not replace the newer result.
void ChatsTest::showsTheNewestEitaaSearch()
{
    Shop shop;
    withEitaaAccount(shop);
    shop.service.next("GET /api/v1/chats/eitaa_account", Fault::none().held());
    auto older = shop.messengers->loadEitaaAccount("group", "کوه");
    QVERIFY(shop.service.waitFor("GET /api/v1/chats/eitaa_account"));
    await(shop.messengers->loadEitaaAccount("group", "شعر"));
    shop.service.release();
    await(std::move(older));

    const auto& list = shop.state().eitaaAccountChatsByType["group"];
    QVERIFY(!list.chats.isEmpty());
    QVERIFY(list.chats.first().title.contains("شعر"));
}

void ChatsTest::looksAChatUp()
{
    Shop shop;
    shop.open("telegram");
    const auto found = await(shop.messengers->previewChat("telegram", "https://t.me/ketab_gilan"));
    QVERIFY(found.isSuccessful);
    // A whole link is accepted, and the identifier found is the bare name without the host.
    QCOMPARE(found.value->identifier, "ketab_gilan");

    const auto missing = await(shop.messengers->previewChat("telegram", "@missing"));
    // A failed look-up carries a message and no value, so callers have to check isSuccessful
    // before they use the value.
    QVERIFY(!missing.isSuccessful && !missing.message.isEmpty() && !missing.value);
}

void ChatsTest::givesEachLookUpToItsAsker()
{
    Shop shop;
    shop.service.next("POST /api/v1/chats/preview", Fault::none().held());
    auto first = shop.messengers->previewChat("telegram", "@ketab_gilan");
    QVERIFY(shop.service.waitFor("POST /api/v1/chats/preview"));
    // Finishes while the first look-up is still held. If the two shared one place for the result,
    // one asker would get the other's chat.
    const auto second = await(shop.messengers->previewChat("bale", "@shahr_ketab"));
    shop.service.release();
    QCOMPARE(await(std::move(first)).value->identifier, "ketab_gilan");
    QCOMPARE(second.value->identifier, "shahr_ketab");
}

void ChatsTest::addsAChat_data()
{
    QTest::addColumn<QString>("name");
    QTest::newRow("a bot's") << "telegram";
    QTest::newRow("a Rubika bot's") << "rubika";
}

void ChatsTest::addsAChat()
{
    QFETCH(QString, name);
    // A newcomer has no chats yet, so hasChats can be seen to change. The account is loaded first,
    // as that flag is part of its state.
    Shop shop(Shop::newcomer);
    await(shop.account->base());
    shop.open(name);
    await(shop.messengers->store(name, "BHDFC0KTMVLEWNQJXSYO"));

    shop.service.next("POST /api/v1/chats", Fault::declined("این چت مال کس دیگری است."));
    const auto refused = await(shop.messengers->storeChat(name, {}, "ketab_gilan"));
    // A refusal gives no value and must not mark the account as having chats.
    QVERIFY(!refused.isSuccessful && !refused.value && !shop.account->state().hasChats);
    QCOMPARE(refused.message, "این چت مال کس دیگری است.");

    const auto stored = await(shop.messengers->storeChat(name, {}, "ketab_gilan"));
    QVERIFY(stored.isSuccessful);
    // Compared as bytes, which fixes the order of the fields as well. The title and chat_id that
    // weren't given are sent as null and not left out.
    QCOMPARE(toBytes(shop.lastBody("POST /api/v1/chats")),
        QString(R"({"name":"%1","title":null,"value":"ketab_gilan","chat_id":null})")
            .arg(name)
            .toUtf8());
    QCOMPARE(stored.value->title, "ketab_gilan");
    // A new chat goes to the end of the open messenger's list, and the account learns of it
    // without being loaded again by the test.
    QCOMPARE(shop.detail().chats->last(), *stored.value);
    QVERIFY(shop.account->state().hasChats);

    // The service may answer with a chat that is listed already: it keeps its place.
    await(shop.messengers->storeChat(name, {}, "another"));
    auto known = *stored.value;
    known.title = "نام تازه";
    shop.service.next("POST /api/v1/chats",
        Fault::answered({ { "status", true }, { "message", "" }, { "data", toJson(known) } }));
    QCOMPARE(await(shop.messengers->storeChat(name, {}, "@ketab_gilan")).value, known);
    QCOMPARE(shop.detail().chats->size(), 2);
    // The chat is replaced where it stands: still 2 chats, the first of them with its new title.
    QCOMPARE(shop.detail().chats->first(), known);
}

void ChatsTest::tellsThatAChatMayHaveBeenAdded()
{
    Shop shop;
    shop.open("telegram");
    const auto count = shop.detail().chats->size();
    // The service adds the chat but its answer gets lost. The outcome is a failure whose message
    // says that the chat may have been added, while the list already shows one more.
    shop.service.next("POST /api/v1/chats", Fault::answerLost());
    const auto unheard = await(shop.messengers->storeChat("telegram", {}, "ketab_gilan"));
    QVERIFY(!unheard.isSuccessful && unheard.message.contains("شاید چت اضافه شده باشد"));
    QCOMPARE(shop.detail().chats->size(), count + 1);

    const auto again = await(shop.messengers->storeChat("telegram", {}, "ketab_gilan"));
    QCOMPARE(again.message, "این چت قبلاً اضافه شده است.");
    // The second try meets the chat that the first one added, and the list doesn't grow again.
    QCOMPARE(shop.detail().chats->size(), count + 1);
}

void ChatsTest::reportsAnAddOfAnotherMessenger()
{
    Shop shop;
    shop.open("bale");
    await(shop.messengers->loadWhatsappChats("group"));
    const auto chat = shop.state().whatsappChatsByType["group"].chats.first();
    // The chats of bale, the messenger that is open. Adding to another one must not put its chat
    // among them.
    const auto chats = shop.detail().chats;

    const auto outcome = await(shop.messengers->storeChat("whatsapp", chat.title, chat.value));
    QVERIFY(outcome.isSuccessful && !outcome.message.isEmpty());
    // The list to pick from marks the chat as added, so it can't be mistaken for one that is still
    // to be added.
    QVERIFY(shop.state().whatsappChatsByType["group"].chats.first().alreadyAdded);
    QCOMPARE(shop.detail().chats, chats);
}

void ChatsTest::removesAChat()
{
    Shop shop;
    shop.open("bale");
    const auto chat = shop.detail().chats->at(1);
    shop.service.next("DELETE /api/v1/chats/*", Fault::declined("فعلاً نه."));
    QVERIFY(!await(shop.messengers->destroyChat("bale", chat.id)).isSuccessful);
    // The chat goes away after the service agrees, not before: a declined removal leaves it in the
    // list.
    QVERIFY(shop.detail().chats->contains(chat));

    // A detail that was asked for before the removal still has the chat.
    shop.service.next("GET /api/v1/platforms/bale", Fault::none().held());
    auto refreshing = shop.messengers->refreshChats("bale");
    // The first request came from opening bale; the second is the refresh. It has to arrive before
    // the removal, so that its held answer is the outdated one.
    QVERIFY(shop.service.waitFor("GET /api/v1/platforms/bale", 2));
    QVERIFY(await(shop.messengers->destroyChat("bale", chat.id)).isSuccessful);
    QVERIFY(shop.service.release());
    QVERIFY(await(std::move(refreshing)).isSuccessful);
    // The refresh succeeds, but its older detail must not bring the removed chat back.
    QVERIFY(!shop.detail().chats->contains(chat));
}

void ChatsTest::savesTheExtrasOfAChat()
{
    Shop shop;
    shop.open("bale");
    const auto chat = shop.detail().chats->at(1);
    const ChatSignatureOptions options { .position = "top" };
    const QList<ChatReplacement> replacements { { "کتاب", "**کتاب**", "word", false } };

    const auto saved
        = await(shop.messengers->updateChatExtras("bale", chat.id, replacements, "نارون", options));
    QVERIFY(saved.isSuccessful);
    QCOMPARE(saved.message, "تنظیمات چت با موفقیت ذخیره شد.");
    // The saved extras show in the open detail at once, without another load by the test.
    QCOMPARE(shop.detail().chats->at(1).replacements, replacements);
    QCOMPARE(shop.detail().chats->at(1).signatureOptions, options);

    await(shop.messengers->updateChatExtras("bale", chat.id, {}, {}, {}));
    const auto body = toBytes(shop.lastBody("PATCH /api/v1/chats/*/extras"));
    // No replacements are sent as an empty list, and no signature as null. The start of the body
    // is enough here; the options that follow are left unchecked.
    QVERIFY(body.startsWith(R"({"replacements":[],"signature":null,)"));
    QVERIFY(shop.detail().chats->at(1).signature.isEmpty());

    shop.service.next("PATCH /api/v1/chats/*/extras", Fault::answerLost());
    // Unlike adding a chat, saving still succeeds when the answer is lost. Sending the same extras
    // twice leaves the same result, so there is no doubt to report to the user.
    QVERIFY(await(shop.messengers->updateChatExtras("bale", chat.id, {}, "نارون", options))
            .isSuccessful);
    QCOMPARE(shop.detail().chats->at(1).signature, "نارون");
}

void ChatsTest::refreshesTheChats()
{
    Shop shop;
    shop.open("telegram");
    const auto chats = shop.detail().chats;
    // The declined answer still carries a detail, but one with nothing except the name. Taking it
    // over would lose the chats.
    shop.service.next("GET /api/v1/platforms/telegram",
        Fault::declined("فعلاً نه.", Json { { "name", "telegram" } }));
    auto refreshing = shop.messengers->refreshChats("telegram");
    // Read before the outcome is awaited, while the call is still running. The entry joins the
    // action and the messenger, so the same action for two messengers can be told apart.
    QCOMPARE(shop.messengers->busy(), QStringList("refreshChats:telegram"));
    QCOMPARE(await(std::move(refreshing)), (Outcome { false, "فعلاً نه." }));
    QCOMPARE(shop.detail().chats, chats);
    // The fault was for one request, so the next refresh goes through.
    QVERIFY(await(shop.messengers->refreshChats("telegram")).isSuccessful);
}

PALINDORVEX_TEST(ChatsTest)
#include "chats_test.moc"
