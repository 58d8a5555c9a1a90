#include "core/startup/logout.h"
#include "core/text/text.h"
#include "features/platform_kit/chats/account_chat_picker.h"
#include "platform/shop.h"

#include <QSignalSpy>

using namespace palindorvex;
using namespace palindorvex::platform_kit;
using platform::WhatsappChat;

/// The chats of the user's accounts, from which they pick those that they send to.
class AccountChatsTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void cleanup() { setLanguage(Language::Persian); }

    void tellsWhatAChatIsFor_data();
    void tellsWhatAChatIsFor();
    void tellsHowManyReadAChat_data();
    void tellsHowManyReadAChat();
    void countsTheChats();

    void searchesWhileTheListLoads();
    void saysThatNothingIsThereOnlyWhenTheServiceHas();
    void loadsASearchedListAnew();
    void asksAnewOnEachPage();
    void refreshes_data();
    void refreshes();
    void goesOnInALongList();
    void triesAgainAfterAFailure();
    void leavesNoFailureToTheNextUser();
    void addsAChatThatWasRemoved();
    void tellsWhyAChatWasNotAdded();
    void addsOneAtATime();
    void addsByKeyboard();

private:
    static constexpr auto groups = "GET /api/v1/chats/group";

    struct Account : Shop {
        std::shared_ptr<AccountChatPicker> picker = container.read(accountChatPickerProvider);

        explicit Account(const QString& messenger = "whatsapp")
        {
            service.setCondition(messenger, "connected");
            palindorvex::await(messengers->index());
            picker->open(messenger, "group");
        }
        QStringList titles() const
        {
            QStringList titles;
            for (const auto& chat : picker->rows())
                titles.append(chat.title);
            return titles;
        }
        QStringList searches(const QString& request = groups) const
        {
            QStringList searches;
            for (const auto& asked : service.requests(request))
                searches.append(asked.value("search"));
            return searches;
        }
    };

    static QStringList words(const QList<ChatMark>& marks)
    {
        QStringList words;
        for (const auto& mark : marks)
            words.append(mark.text);
        return words;
    }
    static Json manyChats(int count);
};

void AccountChatsTest::tellsWhatAChatIsFor_data()
{
    QTest::addColumn<QString>("messenger");
    QTest::addColumn<WhatsappChat>("chat");
    QTest::addColumn<bool>("isAddable");
    QTest::addColumn<QStringList>("abilities");
    const WhatsappChat readable { .type = "group", .canReceive = true };
    const WhatsappChat open { .type = "group", .canSend = true, .canReceive = true };
    const auto added = [](WhatsappChat chat) {
        chat.alreadyAdded = true;
        return chat;
    };
    auto community = open;
    community.selectable = false;
    QTest::newRow("a source") << "whatsapp" << readable << true
                              << QStringList { "Receiving messages", "Read only" };
    QTest::newRow("no use where nothing is received")
        << "rubika_plus" << readable << false << QStringList { "Read only", "Unavailable" };
    QTest::newRow("simply a chat") << "rubika_plus" << open << true << QStringList();
    QTest::newRow("both") << "eitaa_account" << open << true
                          << QStringList { "Send messages", "Receiving messages" };
    QTest::newRow("added") << "splus" << added(open) << true
                           << QStringList { "Send messages", "Already added" };
    QTest::newRow("a community itself")
        << "whatsapp" << community << false
        << QStringList { "Send messages", "Receiving messages", "Unavailable" };
}

void AccountChatsTest::tellsWhatAChatIsFor()
{
    QFETCH(QString, messenger);
    QFETCH(WhatsappChat, chat);
    setLanguage(Language::English);
    const auto row = accountChat(chat, messenger);
    QTEST(row.isAddable, "isAddable");
    QTEST(words(row.abilities), "abilities");
    QCOMPARE(!row.communityHint.isEmpty(), !chat.selectable);
}

void AccountChatsTest::tellsHowManyReadAChat_data()
{
    QTest::addColumn<QString>("messenger");
    QTest::addColumn<WhatsappChat>("chat");
    QTest::addColumn<QStringList>("marks");
    QTest::newRow("a person") << "whatsapp"
                              << WhatsappChat { .value = "989121112233@s.whatsapp.net",
                                     .type = "private",
                                     .role = "contact" }
                              << QStringList { "Contact", "\u2066+989121112233\u2069" };
    QTest::newRow("a group that doesn't tell")
        << "whatsapp" << WhatsappChat { .type = "group", .membersCount = 0 } << QStringList();
    QTest::newRow("a channel without readers")
        << "whatsapp" << WhatsappChat { .type = "channel", .membersCount = 0, .role = "editor" }
        << QStringList { "Your role: Publisher", "0 followers" };
    QTest::newRow("a part of a community")
        << "whatsapp"
        << WhatsappChat { .type = "group", .membersCount = 12, .communityRole = "announcements" }
        << QStringList { "Community announcements", "12 members" };
    QTest::newRow("on Eitaa") << "eitaa_account"
                              << WhatsappChat { .type = "group", .membersCount = 12 }
                              << QStringList();
}

void AccountChatsTest::tellsHowManyReadAChat()
{
    QFETCH(QString, messenger);
    QFETCH(WhatsappChat, chat);
    setLanguage(Language::English);
    QTEST(words(accountChat(chat, messenger).marks), "marks");
}

void AccountChatsTest::countsTheChats()
{
    const QList<WhatsappChat> chats { { .canSend = true }, { .canReceive = true },
        { .alreadyAdded = true }, {} };
    setLanguage(Language::English);
    QCOMPARE(words(accountChatCounts(chats, "whatsapp")),
        QStringList({ "Available: 2", "Added: 1", "Unavailable: 1" }));
    QVERIFY(accountChatCounts(chats, "splus").isEmpty());
}

Json AccountChatsTest::manyChats(int count)
{
    boost::json::array chats;
    for (int place = 0; place < count; ++place) {
        chats.push_back({ { "jid", std::to_string(place) + "@g.us" },
            { "title", "گروه " + std::to_string(place) }, { "type", "group" },
            { "can_send", true } });
    }
    return { { "status", true }, { "message", "" }, { "data", chats } };
}

void AccountChatsTest::searchesWhileTheListLoads()
{
    Shop shop;
    const auto picker = shop.container.read(accountChatPickerProvider);
    shop.service.next(groups, Fault::answered(manyChats(300)).held());
    picker->open("whatsapp", "group");
    QVERIFY(shop.service.waitFor(groups));
    shop.service.next(groups, Fault::answered(manyChats(30)));
    picker->setSearch("گروه 29 ");
    QCOMPARE(picker->face(), AccountChatPicker::Waiting);
    QTRY_COMPARE(picker->rows().size(), 1);
    QCOMPARE(shop.service.requests(groups).last().value("search"), "گروه 29");

    shop.service.release();
    picker->clearSearch();
    QVERIFY(shop.service.waitFor(groups, 3));
    QCOMPARE(shop.service.requests(groups).last().value("search"), "");
}

void AccountChatsTest::saysThatNothingIsThereOnlyWhenTheServiceHas()
{
    Account account;
    QTRY_VERIFY(!account.picker->rows().isEmpty());
    account.picker->setSearch("فوتبال");
    QVERIFY(account.picker->rows().isEmpty());
    QCOMPARE(account.picker->face(), AccountChatPicker::Waiting);
    QTRY_COMPARE(account.picker->face(), AccountChatPicker::NoMatch);
    QCOMPARE(account.searches(), QStringList({ "", "فوتبال" }));
}

void AccountChatsTest::loadsASearchedListAnew()
{
    Account account;
    QTRY_VERIFY(!account.picker->rows().isEmpty());
    const auto all = account.titles();
    account.picker->open("whatsapp", "group");
    QCOMPARE(account.titles(), all);

    account.picker->setSearch("ناشر");
    QVERIFY(account.service.waitFor(groups, 3));
    QTRY_VERIFY(!account.messengers->accountChatsLoading("whatsapp", "group").isRunning);
    account.picker->open("whatsapp", "group");
    QTRY_COMPARE(account.titles(), all);
    QCOMPARE(account.searches(), QStringList({ "", "", "ناشر", "" }));
}

void AccountChatsTest::refreshes_data()
{
    QTest::addColumn<QString>("messenger");
    QTest::addColumn<QString>("request");
    QTest::addColumn<QString>("refresh");
    QTest::newRow("whatsapp") << "whatsapp" << groups << "";
    QTest::newRow("rubika") << "rubika_plus"
                            << "GET /api/v1/chats/rubika_plus"
                            << "1";
    QTest::newRow("soroush") << "splus"
                             << "GET /api/v1/chats/splus"
                             << "1";
    QTest::newRow("eitaa") << "eitaa_account"
                           << "GET /api/v1/chats/eitaa_account"
                           << "";
}

void AccountChatsTest::refreshes()
{
    QFETCH(QString, messenger);
    QFETCH(QString, request);
    Account account(messenger);
    QTRY_VERIFY(!account.picker->rows().isEmpty());
    account.picker->setSearch("گروه");
    account.picker->refresh();
    QCOMPARE(account.picker->search(), "");
    QVERIFY(account.service.waitFor(request, 2));
    QTEST(account.service.requests(request).last().value("refresh"), "refresh");
    QCOMPARE(account.searches(request), QStringList({ "", "" }));
}

void AccountChatsTest::goesOnInALongList()
{
    Account account("eitaa_account");
    QTRY_COMPARE(account.picker->rows().size(), 20);
    QVERIFY(account.picker->hasMore());
    account.picker->loadMore();
    account.picker->loadMore();
    QTRY_COMPARE(account.picker->rows().size(), 40);

    // The user opens the list again to add another chat: it doesn't fall back to its first page.
    account.picker->open("eitaa_account", "group");
    QVERIFY(!account.messengers->accountChatsLoading("eitaa_account", "group").isRunning);
    QCOMPARE(account.picker->rows().size(), 40);
    QCOMPARE(account.service.requests("GET /api/v1/chats/eitaa_account").size(), 2);
}

void AccountChatsTest::triesAgainAfterAFailure()
{
    Shop shop;
    const auto picker = shop.container.read(accountChatPickerProvider);
    shop.service.next(groups, Fault::declined("این حساب وصل نیست."));
    picker->open("whatsapp", "group");
    QTRY_COMPARE(picker->face(), AccountChatPicker::Failed);
    QCOMPARE(picker->error(), "این حساب وصل نیست.");
    QCOMPARE(shop.service.requests(groups).size(), 1);
    picker->refresh();
    QTRY_COMPARE(picker->face(), AccountChatPicker::List);
    QCOMPARE(picker->error(), "");
}

void AccountChatsTest::leavesNoFailureToTheNextUser()
{
    Account account;
    QTRY_VERIFY(!account.picker->rows().isEmpty());
    await(account.container.read(logoutProvider)->run());
    // The page is still open for a moment after the sign-out.
    QTRY_VERIFY(account.picker->rows().isEmpty());
    account.signIn();
    const auto next = account.container.read(accountChatPickerProvider);
    next->open("whatsapp", "group");
    QTRY_VERIFY(!next->rows().isEmpty());
}

void AccountChatsTest::addsAChatThatWasRemoved()
{
    Account account;
    await(account.messengers->show("whatsapp"));
    QTRY_VERIFY(!account.picker->rows().isEmpty());
    const auto chat = account.picker->rows().first();
    QSignalSpy added(account.picker.get(), &AccountChatPicker::added);
    const auto isAdded = [&] { return account.picker->rows().value(0).isAdded; };
    const auto first = await(account.picker->add(chat.value));
    QTRY_VERIFY(isAdded());
    QCOMPARE(added.size(), 1);

    QVERIFY(await(account.messengers->destroyChat("whatsapp", first.value->id)).isSuccessful);
    account.picker->open("whatsapp", "group");
    QTRY_VERIFY(!account.picker->rows().isEmpty() && !isAdded());
    QVERIFY(await(account.picker->add(chat.value)).isSuccessful);
    QTRY_VERIFY(isAdded());
    QVERIFY(account.detail("whatsapp").chats->last().title == chat.title);
}

void AccountChatsTest::asksAnewOnEachPage()
{
    Account account;
    QTRY_COMPARE(account.picker->face(), AccountChatPicker::List);
    const auto next = account.container.read(accountChatPickerProvider);
    next->open("whatsapp", "group");
    // A newly opened list shows the known chats while it loads.
    QCOMPARE(next->face(), AccountChatPicker::List);
    QTRY_VERIFY(!next->isRefreshing());
    QCOMPARE(account.searches().size(), 2);
}

void AccountChatsTest::tellsWhyAChatWasNotAdded()
{
    Account account;
    QTRY_VERIFY(!account.picker->rows().isEmpty());
    const auto chat = account.picker->rows().first();
    // The service adds the chat, but its answer is lost.
    account.service.next("POST /api/v1/chats", Fault::answerLost());
    QVERIFY(!await(account.picker->add(chat.value)).isSuccessful);
    QVERIFY(!account.picker->refusal().isEmpty());
    QTRY_VERIFY(account.picker->rows().first().isAdded);

    account.service.next("POST /api/v1/chats", Fault::refused(422, "این گروه بسته است."));
    const auto other = account.picker->rows().at(1).value;
    QVERIFY(!await(account.picker->add(other)).isSuccessful);
    QCOMPARE(account.picker->refusal(), "این گروه بسته است.");
    QVERIFY(await(account.picker->add(other)).isSuccessful);
    QCOMPARE(account.picker->refusal(), "");
}

void AccountChatsTest::addsOneAtATime()
{
    Account account;
    QTRY_VERIFY(!account.picker->rows().isEmpty());
    account.service.next("POST /api/v1/chats", Fault::none().held());
    auto adding = account.picker->add(account.picker->rows().at(0).value);
    QTRY_VERIFY(account.picker->rows().at(0).isBeingAdded);
    QVERIFY(!await(account.picker->add(account.picker->rows().at(1).value)).isSuccessful);
    QVERIFY(account.service.waitFor("POST /api/v1/chats"));
    account.service.release();
    QVERIFY(await(std::move(adding)).isSuccessful);
    QCOMPARE(account.service.requests("POST /api/v1/chats").size(), 1);
}

void AccountChatsTest::addsByKeyboard()
{
    Shop shop;
    shop.Stage::open("PlatformKit/ServerDrivenChatTab",
        { { "messenger", "whatsapp" }, { "chatType", "private" } });
    shop.Stage::await("account-list-count");
    shop.settle();
    const auto focused = [&] { return shop.window().activeFocusItem()->objectName(); };
    for (int press = 0; press < 10 && !focused().startsWith("add-"); ++press)
        shop.press(Qt::Key_Tab);
    const auto first = focused();
    shop.press(Qt::Key_Return);
    QTRY_VERIFY(!shop.find(first));
    QCOMPARE(shop.service.requests("POST /api/v1/chats").size(), 1);

    // Tab goes on from the added chat to the next one.
    shop.press(Qt::Key_Tab);
    QVERIFY(focused().startsWith("add-") && focused() != first);
}

PALINDORVEX_TEST(AccountChatsTest)
#include "account_chats_test.moc"
