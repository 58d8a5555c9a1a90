/*
 * Checks that the unlink dialog is accepted by its confirm button alone, while cancelling or
 * clicking beside it rejects it.
 */
#include "harness/test.h"
#include "platform/unlink_dialog.h"

#include <QSignalSpy>

using namespace palindorvex;

class UnlinkDialogTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void agreesOnlyByItsButton();
};

void UnlinkDialogTest::agreesOnlyByItsButton()
{
    Stage stage;
    auto* dialog = askToUnlink(stage);
    QSignalSpy accepted(dialog, SIGNAL(accepted()));
    QSignalSpy rejected(dialog, SIGNAL(rejected()));

    stage.click("platform-unlink-cancel");
    QTRY_COMPARE(rejected.size(), 1);
    QTRY_VERIFY(!dialog->property("visible").toBool());

    dialog->setProperty("visible", true);
    stage.await("platform-unlink-confirm");
    stage.settle();
    // The dialog must be open and at rest before this click near the window's corner, or there
    // would be nothing to reject.
    QTest::mouseClick(&stage.window(), Qt::LeftButton, {}, { 20, 20 });
    QTRY_COMPARE(rejected.size(), 2);
    QCOMPARE(accepted.size(), 0);

    dialog->setProperty("visible", true);
    stage.click("platform-unlink-confirm");
    QTRY_COMPARE(accepted.size(), 1);
}

PALINDORVEX_TEST(UnlinkDialogTest)
#include "unlink_dialog_test.moc"
