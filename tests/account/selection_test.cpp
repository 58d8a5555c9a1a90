/*
 * Checks that a saved choice of chats can be read by a new SavedSelection over the same
 * preferences, until clear() removes it.
 */
#include "core/selection/saved_selection.h"
#include "harness/stage.h"
#include "harness/test.h"

using namespace palindorvex;

class SelectionTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void outlivesTheRunButNotTheSignOut();
};

void SelectionTest::outlivesTheRunButNotTheSignOut()
{
    const QStringList chats { "bale:12", "telegram:3" };
    Stage stage;
    const auto preferences = stage.container.read(preferencesProvider);
    const auto selection = stage.container.read(savedSelectionProvider);
    QVERIFY(selection->save(chats));
    // A second object has only the preferences to read from, just like the next run of the app.
    QCOMPARE(SavedSelection(preferences).chats(), chats);

    selection->reset();
    QVERIFY(selection->chats().isEmpty());

    QVERIFY(selection->save(chats));
    // Unlike the check of reset() above, this one also looks into the preferences, where nothing
    // may be left.
    QVERIFY(selection->clear());
    QVERIFY(selection->chats().isEmpty());
    QVERIFY(SavedSelection(preferences).chats().isEmpty());
}

PALINDORVEX_TEST(SelectionTest)
#include "selection_test.moc"
