#include "core/text/text.h"
#include "features/platform_kit/chats/chat_pages.h"
#include "features/platform_kit/chats/saved_chats.h"
#include "platform/shop.h"

#include <QStringListModel>

using namespace palindorvex;
using namespace palindorvex::platform_kit;
using platform::Chat;

/// The chats that the user has saved, as a messenger's page lists them.
class SavedChatsTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void cleanup() { setLanguage(Language::Persian); }

    void tellsWhatAChatIsUsedFor_data();
    void tellsWhatAChatIsUsedFor();
    void knowsWhatEachMessengerCan_data();
    void knowsWhatEachMessengerCan();
    void findsAndFilters();
    void neverHidesTheWayBackToAllChats();
    void showsTwentyAtATime();
    void keepsItsPageWhileRowsComeAndGo();
};

void SavedChatsTest::tellsWhatAChatIsUsedFor_data()
{
    QTest::addColumn<Chat>("chat");
    QTest::addColumn<ManagedChatLook>("look");
    QTest::addColumn<QString>("details");
    QTest::addColumn<QString>("reasons");
    QTest::newRow("with everything")
        << Chat { .type = "channel",
               .replacements = { { "a", "b" }, { " ", "c" } },
               .signature = "x" }
        << ManagedChatLook()
        << "Channel، Source and destination، Signature enabled، 1 text replacements"
        << "";
    QTest::newRow("of no use")
        << Chat { .type = "group",
               .canSend = false,
               .canReceive = false,
               .cannotSendReason = "Closed." }
        << ManagedChatLook { .detail = "Member" } << "Group، Member، Can't send or receive here"
        << "This chat cannot currently be used as an AutoSend source.\nClosed.";
    QTest::newRow("where nothing is received")
        << Chat { .type = "publication" }
        << ManagedChatLook { .canReceive = false, .explainsReceiving = false, .kind = "Story" }
        << "Story، Destination only"
        << "";
    QTest::newRow("for a reason of the messenger's")
        << Chat { .type = "private", .cannotReceiveReason = "Not this one." }
        << ManagedChatLook { .canReceive = false, .cannotReceiveReason = "Only sends." }
        << "User، Destination only"
        << "Only sends.";
}

void SavedChatsTest::tellsWhatAChatIsUsedFor()
{
    QFETCH(Chat, chat);
    QFETCH(ManagedChatLook, look);
    setLanguage(Language::English);
    const auto row = managedChat(chat, look);
    QTEST(row.details, "details");
    QTEST(row.reasons, "reasons");
}

void SavedChatsTest::knowsWhatEachMessengerCan_data()
{
    QTest::addColumn<QString>("messenger");
    QTest::addColumn<QString>("details");
    QTest::newRow("a bot") << "telegram"
                           << "Group، Admin، Destination only";
    QTest::newRow("WhatsApp hears where it speaks") << "whatsapp"
                                                    << "Group، Source and destination";
    QTest::newRow("an account that only sends") << "splus"
                                                << "Group، Destination only";
    QTest::newRow("the gateway") << "eitaa"
                                 << "Group، Destination only";
}

void SavedChatsTest::knowsWhatEachMessengerCan()
{
    QFETCH(QString, messenger);
    setLanguage(Language::English);
    const Stage stage;
    SavedChats saved;
    const Chat chat { .id = 1, .type = "group", .canReceive = false, .role = "admin" };
    saved.setDetail({ .name = messenger, .chats = QList { chat } });
    QTEST(saved.shown().first().details, "details");
}

void SavedChatsTest::findsAndFilters()
{
    Shop shop;
    shop.open("telegram");
    SavedChats saved;
    saved.setDetail(shop.detail());
    QCOMPARE(saved.count(), "۴۶");
    QVERIFY(saved.isSearchable());
    saved.setSearch("  NAARVAN ");
    QCOMPARE(saved.shown().size(), 1);
    saved.setType("group");
    QVERIFY(saved.hasNoMatch());
    saved.setSearch("  ");
    QVERIFY(!saved.hasNoMatch());
    for (const auto& chat : saved.shown())
        QCOMPARE(chat.chat.type, "group");
}

void SavedChatsTest::neverHidesTheWayBackToAllChats()
{
    SavedChats saved;
    QList<Chat> chats;
    for (int id = 1; id <= 7; ++id)
        chats.append({ .id = id, .type = id < 3 ? "group" : "channel" });
    saved.setDetail({ .chats = chats });
    saved.setType("group");
    // Few chats are left, and none of them is a group.
    saved.setDetail({ .chats = chats.mid(4) });
    QVERIFY(saved.hasNoMatch() && saved.isSearchable());
    saved.setType("all");
    QCOMPARE(saved.shown().size(), 3);
    QVERIFY(!saved.isSearchable());
}

void SavedChatsTest::showsTwentyAtATime()
{
    QStringList names;
    for (int number = 1; number <= 41; ++number)
        names.append(QString::number(number));
    QStringListModel chats(names);
    ChatPages pages;
    pages.setSourceModel(&chats);
    const auto shown = [&](int row) { return pages.index(row, 0).data().toString(); };
    QCOMPARE(pages.rowCount(), 20);
    QCOMPARE(pages.range(), "نمایش ۱ تا ۲۰ از ۴۱ مورد");
    QVERIFY(!pages.turnTo(-1) && !pages.turnTo(0) && !pages.turnTo(3));
    QVERIFY(pages.turnTo(2));
    QCOMPARE(pages.rowCount(), 1);
    QCOMPARE(shown(0), "41");
    setLanguage(Language::English);
    QCOMPARE(pages.range(), "Showing 41–41 of 41 items");

    pages.setResetKey("another search");
    QCOMPARE(shown(0), "1");
}

void SavedChatsTest::keepsItsPageWhileRowsComeAndGo()
{
    QStringListModel chats(QStringList(41, "chat"));
    ChatPages pages;
    pages.setSourceModel(&chats);
    pages.turnTo(1);
    chats.insertRow(0);
    chats.setData(chats.index(0), "new");
    QCOMPARE(pages.page(), 1);
    QCOMPARE(pages.rowCount(), 20);
    pages.turnTo(2);
    chats.removeRows(0, 2);
    QCOMPARE(pages.page(), 1);
    QCOMPARE(pages.rowCount(), 20);
    chats.removeRows(0, 40);
    QCOMPARE(pages.rowCount(), 0);
    QCOMPARE(pages.lastPage(), 0);
}

PALINDORVEX_TEST(SavedChatsTest)
#include "saved_chats_test.moc"
