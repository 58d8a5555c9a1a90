/*
 * Checks where the keyboard focus is while the message editor is open and something else appears:
 * a panel of the header, a notice or an update prompt. Each test opens the send page signed in,
 * types or presses keys, and reads the editor's text or the active item to learn who received
 * them.
 */
#include "config/store_config.h"
#include "core/design/toasts.h"
#include "harness/test.h"
#include "shell/frame.h"

using namespace palindorvex;

/// A user who is writing keeps the keyboard, or gets it back, whatever happens around the page.
class WritingTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void aPanelOfTheHeaderGivesTheKeyboardBack()
    {
        Stage stage;
        openSignedIn(stage, "/messages/send");
        const auto router = stage.container.read(goRouterProvider);
        // Looks the editor up anew at each call and reads its current text.
        const auto text = [&] { return stage.find("editorText")->property("text").toString(); };
        stage.type("a");
        for (const auto& [button, first] : { std::pair("notificationsBell", "seeAllNotifications"),
                 std::pair("accountMenu", "openSettings") }) {
            stage.click(button);
            stage.settle();
            stage.type("b");
            // The number of Tab stops before the item isn't fixed, so Tab is pressed until the
            // item has the focus, at most 20 times.
            for (int presses = 0; presses < 20 && !stage.find(first)->hasActiveFocus(); ++presses)
                stage.press(Qt::Key_Tab);
            QVERIFY(stage.find(first)->hasActiveFocus());
            // Alt+Left closes only the panel, and leaves the page open.
            stage.press(Qt::Key_Left, Qt::AltModifier);
            QTRY_VERIFY(!stage.find("openSettings") && !stage.find("seeAllNotifications"));
            stage.type("c");
        }
        // Each b was typed while a panel was open and must not reach the editor. The a from the
        // start and one c after each of the two panels give "acc".
        QCOMPARE(text(), "acc");
        // Alt+Left must not have reached the router as a step back.
        QCOMPARE(router->path(), "/messages/send");
    }

    void aNoticeGivesTheKeyboardBack()
    {
        Stage stage;
        openSignedIn(stage, "/messages/send");
        stage.container.read(toastsProvider)->showInfo("پیام رسید", 60'000);
        // The button gets the focus as if by Tab, so that Return presses it and the focus then has
        // to find its way back.
        stage.await("بستن")->forceActiveFocus(Qt::TabFocusReason);
        stage.press(Qt::Key_Return);
        QTRY_COMPARE(stage.window().activeFocusItem()->objectName(), "editorText");
    }

    void anUpdateIsNotStartedByTyping_data()
    {
        QTest::addColumn<QString>("minimum");
        QTest::addColumn<QString>("prompt");
        QTest::newRow("offered") << "1.0.0"
                                 << "postponeUpdate";
        QTest::newRow("forced") << "1.10.0"
                                << "startUpdate";
    }
    void anUpdateIsNotStartedByTyping()
    {
        QFETCH(QString, minimum);
        QFETCH(QString, prompt);
        StoreConfig::setType(StoreType::Windows);
        Stage stage;
        // The answer has to be in place before the page opens, because the prompt depends on it.
        stage.service.next("GET /api/v1/me",
            Fault::changed({ { "data",
                { { "store_versions", { { "windows", "1.10.0" } } },
                    { "min_version", minimum.toStdString() } } } }));
        openSignedIn(stage, "/messages/send");
        QVERIFY(stage.await(prompt));
        stage.type("سلام دوستان");
        QCOMPARE(stage.find("editorText")->property("text").toString(), "سلام دوستان");
        // Return and Space would press a button that had the focus. Here they must end up in the
        // text, as the line break and the space after the greeting.
        stage.press(Qt::Key_Return);
        stage.press(Qt::Key_Space);
        stage.settle();
        QVERIFY(stage.find(prompt));
        QVERIFY(!stage.find("انصراف"));
        QCOMPARE(stage.find("editorText")->property("text").toString(), "سلام دوستان\n ");

        // The prompt takes no focus by itself but stays within reach: one Tab from the editor
        // leads to startUpdate in both rows.
        stage.press(Qt::Key_Tab);
        QCOMPARE(stage.window().activeFocusItem()->objectName(), "startUpdate");
    }
};

PALINDORVEX_TEST(WritingTest)
#include "writing_test.moc"
