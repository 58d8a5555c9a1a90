#include "harness/test.h"
#include "send_form.h"

using namespace palindorvex;
using namespace palindorvex::message;

/// Lists, messages, recipients and files while they load, and answers that come in another order.
class LoadingTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void loadsMessagesByPages();
    void showsOnlyTheNewestList();
    void showsOnlyTheNewestMessage();
    void choosesOnlyChatsThatTakeMessages();
    void keepsTheChatsInSight();
    void givesAFileToItsOwnMessage();
};

void LoadingTest::loadsMessagesByPages()
{
    SendForm form({}, Pace::ByHand);
    form.stage.service.keepSignatures();
    // Unless it is encoded, the `&` would split the search into two parameters and the `%` would
    // start an escape.
    await(form.messages->index(true, { .perPage = 5, .search = "50% & more", .withReply = true }));
    const auto query = form.stage.service.requests("GET /api/v1/messages").last();
    QCOMPARE(query.value("search"), "50% & more");
    QCOMPARE(query.value("with_reply"), "true");
    // A filter that is not set is left out of the address altogether.
    QVERIFY(!query.query.hasQueryItem("status"));

    await(form.messages->index(true, { .perPage = 5 }));
    const auto first = form.messages->items();
    QCOMPARE(first.size(), 5);
    QVERIFY(form.messages->lastPage() > 1);
    await(form.messages->index(false, { .page = 2, .perPage = 5 }));
    // The second page is added behind the first: 5 and 5 make 10.
    QCOMPARE(form.messages->items().size(), 10);
    QCOMPARE(form.messages->currentPage(), 2);

    form.stage.service.next(
        "GET /api/v1/messages", Fault::refused(422, "جست‌وجو کوتاه است."));
    // Had this load succeeded, the list would have started over. The ten messages that remain show
    // that a failure leaves them alone.
    await(form.messages->index(false, {}));
    QCOMPARE(form.messages->indexError(), "جست‌وجو کوتاه است.");
    QCOMPARE(form.messages->items().size(), 10);
    form.stage.service.next("GET /api/v1/messages", Fault::declined("فعلاً نه."));
    await(form.messages->index(false, {}));
    QCOMPARE(form.messages->items().size(), 10);
    // No page is named, so the list starts over and the ten messages become the first five again.
    await(form.messages->index(false, { .perPage = 5 }));
    QCOMPARE(form.messages->items(), first);
}

void LoadingTest::showsOnlyTheNewestList()
{
    SendForm form;
    // Both list requests are held, and each `release` below lets one go, the older first.
    form.stage.service.next("GET /api/v1/messages", Fault::none().held(), 2);
    auto old = form.messages->index(true, { .perPage = 1 });
    auto newer = form.messages->index(true, { .perPage = 2 });
    // Both requests must be waiting before the first release, or it would not be certain which
    // answer it lets go.
    QVERIFY(form.stage.service.waitFor("GET /api/v1/messages", 2));
    form.stage.service.release();
    await(std::move(old));
    // The older answer has come but is ignored: nothing is listed, and the loading goes on for the
    // newer one.
    QVERIFY(form.messages->isLoadingIndex() && form.messages->items().isEmpty());

    const Message kept { .id = 5, .content = "مانده" };
    // Showing kept messages outdates the load that is still under way, so its answer may not
    // replace them.
    form.messages->showKept({ kept });
    form.stage.service.release();
    await(std::move(newer));
    QCOMPARE(form.messages->items(), QList { kept });
    QVERIFY(!form.messages->isLoadingIndex());
}

void LoadingTest::showsOnlyTheNewestMessage()
{
    SendForm form;
    await(form.messages->index(true, { .perPage = 2 }));
    const auto first = form.messages->items().first().id;
    const auto second = form.messages->items().last().id;
    // Only one answer is held, so the second message loads at once and overtakes the first.
    form.stage.service.next("GET /api/v1/messages/*", Fault::none().held());
    auto old = form.messages->show(first);
    QVERIFY(form.stage.service.waitFor("GET /api/v1/messages/*"));
    await(form.messages->show(second));
    form.stage.service.release();
    await(std::move(old));
    QCOMPARE(form.messages->item()->id, second);

    form.stage.service.next("GET /api/v1/messages/*", Fault::refused(404, "این پیام پیدا نشد."));
    await(form.messages->show(first));
    // A failed load leaves no message behind, not even the second one that was shown before.
    QVERIFY(!form.messages->item() && !form.messages->showing().isRunning);
    QCOMPARE(form.messages->showing().error, "این پیام پیدا نشد.");
}

void LoadingTest::choosesOnlyChatsThatTakeMessages()
{
    SendForm form({});
    const auto chats = form.stage.container.read(sendableChatsProvider);
    // Replaces the chats the service offers and loads them. The events are processed so that a
    // selection can react before it is looked at.
    const auto offer = [&](const boost::json::array& messengers) {
        form.stage.service.next("GET /api/v1/chats",
            Fault::answered({ { "status", true }, { "message", "" }, { "data", messengers } }));
        await(chats->load());
        QCoreApplication::processEvents();
    };
    // Chat 2 takes no messages, chat 3 is a group among channels, and the messenger below is
    // switched off and has an id too large for 32 bits.
    const Json bale { { "name", "bale" }, { "status", true },
        { "chats",
            { { { "id", 1 }, { "title", "a" }, { "type", "channel" } },
                { { "id", 2 }, { "title", "b" }, { "type", "channel" }, { "can_send", false } },
                { { "id", 3 }, { "title", "c" }, { "type", "group" } } } } };
    const Json eitaa { { "name", "eitaa" }, { "status", false },
        { "chats", { { { "id", 9'000'000'000 }, { "title", "d" }, { "type", "channel" } } } } };
    offer({ bale, eitaa });
    auto& selection = *form.selection;
    const auto chosen = [&] { return selection.getSelectedChatIds().join(' '); };

    selection.selectAllChats();
    // Choosing all leaves out chat 2 and the whole messenger that is off.
    QCOMPARE(chosen(), "bale:1 bale:3");
    // Choosing by ids replaces the former choice. Chat 2 and the unknown 9 are dropped, the
    // repeated id counts once, and the chat of the messenger that is off is accepted. The result
    // follows the order of the offer, not of the ids.
    selection.applySelectionByIds(
        { "eitaa:9000000000", "bale:2", "bale:9", "bale:3", "eitaa:9000000000" });
    QCOMPARE(chosen(), "bale:3 eitaa:9000000000");
    selection.toggleAllSelection("bale", "channel", true);
    // Chat 3 is a group, so naming it as a channel changes nothing; the same call with the right
    // type removes it.
    selection.toggleSelection(3, "bale", "channel", false);
    QCOMPARE(chosen(), "bale:1 bale:3 eitaa:9000000000");
    selection.toggleSelection(3, "bale", "group", false);
    QCOMPARE(chosen(), "bale:1 eitaa:9000000000");

    // Each page has a choice of chats of its own.
    ChatSelection other(form.stage.container);
    QVERIFY(other.recipients().isEmpty());
    // A chat that goes and comes back is not chosen by itself.
    offer({ bale });
    offer({ bale, eitaa });
    // The choice of the other messenger's chat was lost when the chat went, and its return does
    // not restore it.
    QCOMPARE(chosen(), "bale:1");
    selection.deselectAllChats();
    QCOMPARE(chosen(), "");
}

void LoadingTest::keepsTheChatsInSight()
{
    SendForm form({});
    const auto chats = form.stage.container.read(sendableChatsProvider);
    const auto shown = chats->platforms();
    QVERIFY(!shown.isEmpty());
    form.stage.service.next("GET /api/v1/chats", Fault::refused(500).held());
    auto loading = chats->load();
    QCOMPARE(chats->platforms(), shown);
    // The count of 2 includes the request that filled the list. The release has to come second,
    // when there is an answer to let go.
    QVERIFY(form.stage.service.waitFor("GET /api/v1/chats", 2) && form.stage.service.release());
    await(std::move(loading));
    QCOMPARE(chats->platforms(), shown);
}

void LoadingTest::givesAFileToItsOwnMessage()
{
    SendForm form;
    const auto service = form.stage.container.read(media::mediaServiceProvider);
    const auto media = await(service->store("the file", "a.txt", "messages"))->data;
    form.messages->setData({ .id = 1, .path = media.path });
    QVERIFY(await(form.messages->download()).isSuccessful);
    QCOMPARE(form.messages->item()->file, "the file");

    form.stage.service.next("GET /api/v1/media/*", Fault::none().held());
    auto loading = form.messages->download();
    // The first download was request one, so the held one is the second.
    QVERIFY(form.stage.service.waitFor("GET /api/v1/media/*", 2));
    form.messages->setData({ .id = 2 });
    form.stage.service.release();
    // The file belongs to message 1, which is no longer shown. The download ends with an empty
    // outcome, and message 2 gets no file.
    QCOMPARE(await(std::move(loading)), Outcome());
    QVERIFY(form.messages->item()->file.isEmpty());
    QVERIFY(!form.messages->isDownloading());
}

PALINDORVEX_TEST(LoadingTest)
#include "loading_test.moc"
