#include "core/words/word_list.h"
#include "harness/test.h"

using namespace palindorvex;

class WordListTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void leavesTheListToItsOwner();
    void keepsWhatHasNoRoom();
};

void WordListTest::leavesTheListToItsOwner()
{
    WordList words;
    QStringList picked;
    connect(&words, &WordList::picked, this, [&](const QStringList& list) { picked = list; });
    QVERIFY(words.add("a"));
    QCOMPARE(picked, QStringList("a"));
    QVERIFY(words.list().isEmpty());
}

void WordListTest::keepsWhatHasNoRoom()
{
    WordList words({ .most = 2 });
    connect(&words, &WordList::picked, &words, &WordList::show);
    words.show({ "a" });
    for (const char* typed : { "  ", " a ", "A, a", "b" }) {
        words.setDraft(typed);
        words.addDraft();
    }
    QCOMPARE(words.draft(), "b");
    QCOMPARE(words.list(), (QStringList { "a", "A, a" }));
    QCOMPARE(words.count(), "۲ از ۲");
    words.remove("a");
    QVERIFY(words.addDraft());
    QCOMPARE(words.list(), (QStringList { "A, a", "b" }));
    words.setMost(-1);
    QVERIFY(words.canAdd() && words.count().isEmpty());
}

PALINDORVEX_TEST(WordListTest)
#include "word_list_test.moc"
