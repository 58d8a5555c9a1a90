#include "core/access/popups.h"
#include "core/design/theme.h"
#include "core/design/toasts.h"
#include "harness/screen_reader.h"
#include "harness/stage.h"
#include "harness/test.h"

using namespace palindorvex;

namespace {

QRectF placeOf(const QQuickItem* item) { return item->mapRectToScene(item->boundingRect()); }

/// The page of somebody at work.
struct Work {
    Stage stage;
    QQuickItem* page = stage.open("Gallery/AtWork");

    QString pressed() const { return page->property("pressed").toString(); }
    QString written() const { return page->property("written").toString(); }
    QString focus() { return stage.window().activeFocusItem()->objectName(); }
    void reach(const QString& name)
    {
        stage.find(name)->forceActiveFocus(Qt::TabFocusReason);
        QTest::qWait(1);
    }
    void open(const QString& popup)
    {
        page->setProperty("opened", popup);
        stage.settle();
    }
    void doubleClick(const QString& name)
    {
        stage.doubleClick(name);
        stage.settle();
    }
    void press(std::initializer_list<Qt::Key> keys)
    {
        for (const auto key : keys)
            stage.press(key);
    }
};
}

/// Without a mouse, or without a screen.
class AccessTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void aTooltipGoesWhenItsButtonOpensAMenu()
    {
        Work work;
        auto& window = work.stage.window();
        const auto isSeen = [&] {
            return std::ranges::any_of(overlayOf(window)->childItems(), [](const auto* item) {
                const auto* tip = item->parent();
                return tip->inherits("QQuickToolTip") && item->isVisible()
                    && tip->property("contentItem").template value<QQuickItem*>()->isVisible();
            });
        };
        const auto place = placeOf(work.stage.find("more")).center().toPoint();
        QTest::mouseMove(&window, place);
        QTRY_VERIFY(isSeen());
        QTest::mouseClick(&window, Qt::LeftButton, {}, place);
        // Long enough for it to come back.
        work.stage.settle(900);
        QVERIFY(!isSeen());
        work.stage.press(Qt::Key_Escape);
        work.stage.settle();
        QVERIFY(!topPopup(window));
    }

    void enterPressesWhatHasTheFocus_data()
    {
        QTest::addColumn<QString>("control");
        QTest::addColumn<QString>("pressed");
        QTest::newRow("button") << "send"
                                << "s";
        QTest::newRow("check box") << "tick"
                                   << "t";
        QTest::newRow("row") << "row"
                             << "r";
    }
    void enterPressesWhatHasTheFocus()
    {
        QFETCH(QString, control);
        QFETCH(QString, pressed);
        Work work;
        work.reach(control);
        work.press({ Qt::Key_Return, Qt::Key_Enter, Qt::Key_Space });
        QCOMPARE(work.pressed(), pressed.repeated(3));
    }

    void aPressLeavesTheKeyboardToWhoeverWrites_data()
    {
        using Act = std::function<void(Stage&)>;
        QTest::addColumn<QString>("control");
        QTest::addColumn<Act>("act");
        QTest::addColumn<QString>("pressed");
        const Act nothing = [](Stage&) {};
        QTest::newRow("button") << "send" << nothing << "s";
        QTest::newRow("check box") << "tick" << nothing << "t";
        QTest::newRow("row") << "row" << nothing << "r";
        QTest::newRow("list of a combo box")
            << "combo" << Act([](Stage& stage) { stage.click("بله"); }) << "1";
        // While it is open, the keys are for it.
        QTest::newRow("combo box by keys") << "combo" << Act([](Stage& stage) {
            stage.press(Qt::Key_Down);
            stage.press(Qt::Key_Down);
            stage.press(Qt::Key_Return);
        }) << "2";
    }
    void aPressLeavesTheKeyboardToWhoeverWrites()
    {
        QFETCH(QString, control);
        QFETCH(std::function<void(Stage&)>, act);
        QFETCH(QString, pressed);
        Work work;
        work.reach("field");
        work.stage.type("a");
        work.stage.click(control);
        work.stage.settle();
        act(work.stage);
        work.stage.settle();
        work.stage.type(" b ");
        QCOMPARE(work.written(), "a b ");
        QCOMPARE(work.pressed(), pressed);
    }

    void aPressedControlHasTheKeyboardWhereNobodyWrites()
    {
        Work work;
        work.stage.click("field");
        work.stage.click("tick");
        QCOMPARE(work.focus(), "field");
        work.reach("row");
        work.stage.click("tick");
        QCOMPARE(work.focus(), "tick");
    }

    void aPopupHasTheKeyboardWhileItOpens()
    {
        Work work;
        work.stage.container.read(themeProvider)->setReducedMotion(false);
        work.reach("send");
        work.page->setProperty("opened", "question");
        const auto* question = topPopup(work.stage.window());
        QVERIFY(question && !question->property("opened").toBool());
        QVERIFY(hasKeyboard(*question));
    }

    /// Enter might be meant for the text that somebody wrote before the click.
    void enterLeavesWhatWasClicked()
    {
        Work work;
        work.stage.click("tick");
        work.press({ Qt::Key_Return });
        QCOMPARE(work.pressed(), "t");
        work.press({ Qt::Key_Tab, Qt::Key_Return });
        QCOMPARE(work.pressed(), "tr");
    }

    void tabSelectsWhatAFieldHolds()
    {
        Work work;
        work.stage.click("field");
        work.stage.type("یاس");
        work.press({ Qt::Key_Tab, Qt::Key_Backtab });
        QCOMPARE(work.focus(), "field");
        work.stage.type("نرگس");
        QCOMPARE(work.written(), "نرگس");

        work.press({ Qt::Key_Tab });
        work.stage.click("field");
        work.press({ Qt::Key_End });
        work.stage.type("ها");
        QCOMPARE(work.written(), "نرگسها");
    }

    /// A button that is at work can't be pressed, and has the keyboard no more.
    void tabGoesOnFromWhatIsBusy()
    {
        Work work;
        for (const auto key : { Qt::Key_Tab, Qt::Key_Backtab }) {
            work.reach("send");
            work.press({ key });
            const auto next = work.focus();
            work.reach("send");
            work.stage.find("send")->setEnabled(false);
            work.press({ key });
            QCOMPARE(work.focus(), next);
            work.stage.find("send")->setEnabled(true);
        }
    }

    void aHeldKeyPressesOnce()
    {
        Work work;
        work.reach("send");
        const auto send = [&](QEvent::Type type, bool isRepeated) {
            QKeyEvent event(type, Qt::Key_Return, Qt::NoModifier, "\r", isRepeated);
            QCoreApplication::sendEvent(&work.stage.window(), &event);
        };
        send(QEvent::KeyPress, false);
        for (int repeats = 0; repeats < 5; ++repeats) {
            send(QEvent::KeyRelease, true);
            send(QEvent::KeyPress, true);
        }
        send(QEvent::KeyRelease, false);
        work.stage.settle();
        QCOMPARE(work.pressed(), "s");
    }

    void aMenuIsUsedByKeys()
    {
        Work work;
        work.reach("more");
        work.press({ Qt::Key_Return });
        work.stage.settle();
        work.press({ Qt::Key_Down, Qt::Key_Down, Qt::Key_Return });
        QTRY_COMPARE(work.pressed(), "2");
    }

    /// A typed blank must not answer a question that nobody has asked for.
    void whoeverWritesGoesOnWriting_data()
    {
        QTest::addColumn<QString>("popup");
        QTest::newRow("question") << "question";
        QTest::newRow("failure") << "failure";
    }
    void whoeverWritesGoesOnWriting()
    {
        QFETCH(QString, popup);
        Work work;
        work.reach("field");
        work.stage.type("a");
        work.open(popup);
        work.stage.type(" b");
        QCOMPARE(work.written(), "a b");
        // Enter might send the text, and the next one answer the question.
        work.press({ Qt::Key_Return });
        QCOMPARE(work.page->property("opened").toString(), popup);
        work.press({ Qt::Key_Return, Qt::Key_Space });
        QCOMPARE(work.pressed(), "");
        QCOMPARE(work.written(), "a b");
    }

    void whatIsCoveredIsNotPressed()
    {
        Work work;
        work.reach("send");
        work.open("failure");
        work.press({ Qt::Key_Space, Qt::Key_Return });
        QCOMPARE(work.pressed(), "");
        work.press({ Qt::Key_Tab });
        QCOMPARE(work.focus(), "retry");
        work.press({ Qt::Key_Return });
        QCOMPARE(work.pressed(), "!");
    }

    /// What has nothing to scroll is gone through by them.
    void anArrowReachesWhatHasOpened()
    {
        Work work;
        work.reach("send");
        work.open("failure");
        work.press({ Qt::Key_Down, Qt::Key_Down });
        QCOMPARE(work.focus(), "retry");
    }

    void backClosesWhatIsOpen_data()
    {
        QTest::addColumn<std::function<void(Stage&)>>("act");
        using Act = std::function<void(Stage&)>;
        QTest::newRow("escape") << Act([](Stage& stage) { stage.press(Qt::Key_Escape); });
        QTest::newRow("back") << Act([](Stage& stage) { stage.press(Qt::Key_Back); });
        QTest::newRow("alt and left")
            << Act([](Stage& stage) { stage.press(Qt::Key_Left, Qt::AltModifier); });
        QTest::newRow("mouse") << Act([](Stage& stage) {
            QTest::mouseClick(&stage.window(), Qt::BackButton, {}, { 40, 600 });
        });
    }
    void backClosesWhatIsOpen()
    {
        QFETCH(std::function<void(Stage&)>, act);
        Work work;
        // With the keyboard, and without it.
        for (const bool isWriting : { false, true }) {
            work.reach("field");
            if (isWriting)
                work.stage.type("a");
            else
                work.press({ Qt::Key_Control });
            work.open("question");
            QCOMPARE(work.focus() == "field", isWriting);
            act(work.stage);
            QTRY_COMPARE(work.page->property("opened").toString(), "");
        }
    }

    void aListIsGoneThroughByKeys()
    {
        Work work;
        work.reach("header");
        work.press({ Qt::Key_Tab });
        QCOMPARE(work.focus(), "row-0");
        for (int rows = 0; rows < 30; ++rows)
            work.press({ Qt::Key_Down });
        QCOMPARE(work.focus(), "row-30");
        auto* list = work.stage.find("list");
        QTRY_VERIFY(placeOf(list).contains(placeOf(work.stage.find("row-30"))));

        // Rows that come back into sight are made after those below them.
        for (int rows = 0; rows < 25; ++rows)
            work.press({ Qt::Key_Up });
        QTest::qWait(50);
        work.press({ Qt::Key_Tab, Qt::Key_Tab });
        QCOMPARE(work.focus(), "row-7");
    }

    void aListScrollsByKeys()
    {
        Work work;
        work.reach("row-0");
        const auto isShown = [&](const char* name) {
            auto* item = work.stage.find(name);
            return item && placeOf(work.stage.find("list")).contains(placeOf(item));
        };
        work.press({ Qt::Key_PageDown });
        QTRY_VERIFY(isShown("row-20") && !isShown("row-2"));
        work.press({ Qt::Key_End });
        QTRY_VERIFY(isShown("footer"));
        // What is out of sight is not pressed.
        work.press({ Qt::Key_Return });
        QCOMPARE(work.pressed(), "");
        work.press({ Qt::Key_Home });
        QTRY_VERIFY(isShown("header"));
    }

    void aNoticeTakesItsPresses()
    {
        Work work;
        const auto toasts = work.stage.container.read(toastsProvider);
        const int notice = toasts->showInfo("پیام رسید", 600'000);
        const auto place = placeOf(work.stage.await("پیام رسید"));
        work.stage.settle();
        QTest::mouseClick(&work.stage.window(), Qt::LeftButton, {}, place.center().toPoint());
        QCOMPARE(work.pressed(), "");
        toasts->dismiss(notice);
        work.stage.settle();
        QTest::mouseClick(&work.stage.window(), Qt::LeftButton, {}, place.center().toPoint());
        QVERIFY(work.pressed() != "");
    }

    /// What lies below a question that closes at the first press, or opens at it, is not meant.
    void aDoubleClickPressesOneThing_data()
    {
        QTest::addColumn<bool>("isStill");
        QTest::newRow("while it closes") << false;
        QTest::newRow("once it has closed") << true;
    }
    void aDoubleClickPressesOneThing()
    {
        QFETCH(bool, isStill);
        Work work;
        work.stage.container.read(themeProvider)->setReducedMotion(isStill);
        work.open("question");
        work.doubleClick("platform-unlink-confirm");
        QCOMPARE(work.pressed(), "!");
        work.stage.settle();
        work.doubleClick("more");
        QVERIFY(work.stage.await("دو"));
        work.stage.settle();
        work.doubleClick("دو");
        QCOMPARE(work.pressed(), "!2");
        // What stays where it is takes both.
        work.stage.settle();
        work.doubleClick("send");
        QCOMPARE(work.pressed(), "!2ss");
    }

    /// Its neighbours are other buttons: the next key would press what nobody has chosen.
    void aButtonThatGoesLeavesTheKeyboardToTheText()
    {
        Work work;
        work.reach("send");
        delete work.stage.find("send");
        work.stage.settle();
        QTest::keyClick(&work.stage.window(), Qt::Key_Space);
        QCOMPARE(work.pressed(), "");
        // It goes on from where the button was.
        work.press({ Qt::Key_Tab });
        QCOMPARE(work.focus(), "field");

        work.reach("tick");
        delete work.stage.find("tick");
        QTRY_COMPARE(work.focus(), "field");
        QTest::keyClick(&work.stage.window(), Qt::Key_Space);
        QCOMPARE(work.written(), " ");
    }

    void aDisabledRowStaysDark()
    {
        Work work;
        const auto place = placeOf(work.stage.find("disabled")).toRect();
        QTest::mouseMove(&work.stage.window(), { 700, 700 });
        work.stage.settle();
        const auto before = work.stage.picture().copy(place);
        QTest::mouseMove(&work.stage.window(), place.center());
        work.stage.settle();
        QCOMPARE(work.stage.picture().copy(place), before);
    }

    void everyControlIsReadAloud_data()
    {
        QTest::addColumn<QString>("page");
        QTest::addColumn<QString>("shown");
        for (const QString page : { "Buttons", "Fields", "Pieces" })
            QTest::newRow(qPrintable(page)) << page << "";
        for (const QString shown :
            { "dialog", "confirm", "failed", "sheet", "menu", "drawer", "combo" })
            QTest::newRow(qPrintable(shown)) << "Overlays" << shown;
    }
    void everyControlIsReadAloud()
    {
        QFETCH(QString, page);
        QFETCH(QString, shown);
        ScreenReader reader;
        Stage stage;
        stage.open("Gallery/" + page,
            shown.isEmpty() ? QVariantMap() : QVariantMap { { "shown", shown } });
        if (shown == "combo")
            stage.click("combo");
        stage.settle();
        const auto missing = reader.missing(stage.window());
        QVERIFY2(missing.isEmpty(), qPrintable(missing.join('\n')));
    }

    void whatComesUnaskedIsAnnounced()
    {
        ScreenReader reader;
        Work work;
        work.stage.settle();
        QVERIFY(reader.heard.isEmpty());
        work.stage.container.read(toastsProvider)->showError("پیام فرستاده نشد.");
        QTRY_COMPARE(reader.heard, QStringList { "پیام فرستاده نشد." });
        work.open("failure");
        QCOMPARE(reader.heard.value(1), "سرویس جواب نمی‌دهد.");
    }
};

PALINDORVEX_TEST(AccessTest)
#include "access_test.moc"
