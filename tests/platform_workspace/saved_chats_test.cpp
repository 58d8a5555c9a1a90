/*
 * Checks how a saved chat is described in words and how `ChatPages` cuts a list into pages of
 * twenty. The descriptions are compared in English, with one row of data for each case. The paging
 * tests change the source model under the pages and watch the current page, its rows and its
 * range.
 */
#include "core/text/text.h"
#include "features/platform_kit/chats/chat_pages.h"
#include "features/platform_kit/chats/managed_chat.h"
#include "support/test.h"

#include <QStringListModel>

using namespace palindorvex;
using namespace palindorvex::platform_kit;
using platform::Chat;

/// The chats that the user has saved, as a messenger's page lists them.
class SavedChatsTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    // Tests switch to English midway, and the language is shared, so it goes back to Persian after
    // each one.
    void cleanup() { setLanguage(Language::Persian); }

    void tellsWhatAChatIsUsedFor_data();
    void tellsWhatAChatIsUsedFor();
    void showsTwentyAtATime();
    void keepsItsPageWhileRowsComeAndGo();
};

void SavedChatsTest::tellsWhatAChatIsUsedFor_data()
{
    QTest::addColumn<Chat>("chat");
    QTest::addColumn<ManagedChatLook>("look");
    QTest::addColumn<QString>("details");
    QTest::addColumn<QString>("reasons");
    // Two replacements are given but one is counted, because the other replaces a mere blank.
    QTest::newRow("with everything")
        << Chat { .type = "channel",
               .replacements = { { "a", "b" }, { " ", "c" } },
               .signature = "x" }
        << ManagedChatLook()
        << "Channel، Source and destination، Signature enabled، 1 text replacements"
        << "";
    // The chat gives no reason for not receiving, so a general sentence stands in its place,
    // followed by its own reason for not sending.
    QTest::newRow("of no use")
        << Chat { .type = "group",
               .canSend = false,
               .canReceive = false,
               .cannotSendReason = "Closed." }
        << ManagedChatLook { .detail = "Member" } << "Group، Member، Can't send or receive here"
        << "This chat cannot currently be used as an AutoSend source.\nClosed.";
    // With `explainsReceiving` off, a chat that can't receive gives no reason for it.
    QTest::newRow("where nothing is received")
        << Chat { .type = "publication" }
        << ManagedChatLook { .canReceive = false, .explainsReceiving = false, .kind = "Story" }
        << "Story، Destination only"
        << "";
    // Both the chat and the look carry a reason, and the look's one wins.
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
    // 41 rows make pages 0 to 2, so -1 and 3 are out of range. Page 0 is refused because it is
    // already shown.
    QVERIFY(!pages.turnTo(-1) && !pages.turnTo(0) && !pages.turnTo(3));
    QVERIFY(pages.turnTo(2));
    QCOMPARE(pages.rowCount(), 1);
    QCOMPARE(shown(0), "41");
    setLanguage(Language::English);
    QCOMPARE(pages.range(), "Showing 41–41 of 41 items");

    // A new key means a different list, so the pages go back to the first.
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
    // With 42 rows, page 1 is still full, and a row added before it doesn't move the reader to
    // another page.
    QCOMPARE(pages.page(), 1);
    QCOMPARE(pages.rowCount(), 20);
    pages.turnTo(2);
    // Page 2 held the last two of 42 rows. With 40 left it no longer exists, so the pages fall
    // back to page 1, which is full.
    chats.removeRows(0, 2);
    QCOMPARE(pages.page(), 1);
    QCOMPARE(pages.rowCount(), 20);
    chats.removeRows(0, 40);
    QCOMPARE(pages.rowCount(), 0);
    // An empty list still has page 0 as its last.
    QCOMPARE(pages.lastPage(), 0);
}

PALINDORVEX_TEST(SavedChatsTest)
#include "saved_chats_test.moc"
