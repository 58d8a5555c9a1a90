#include "core/access/popups.h"
#include "core/design/theme.h"
#include "core/design/toasts.h"
#include "harness/screen_reader.h"
#include "harness/stage.h"
#include "harness/test.h"

using namespace palindorvex;

namespace {

QRectF placeOf(const QQuickItem* item) { return item->mapRectToScene(item->boundingRect()); }

/// A page on which somebody writes, presses and goes through a list.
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

/// Use of the program without a mouse, or without seeing the screen.
class AccessTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void aTooltipStaysAwayAfterAPressUntilThePointerComesBack()
    {
#ifdef Q_OS_WIN
        QSKIP("Wine takes the pointer away again at once");
#endif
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
        // A tooltip that wrongly stays wanted comes back within this time.
        work.stage.settle(900);
        QVERIFY(!isSeen());
        work.stage.press(Qt::Key_Escape);
        work.stage.settle();
        QVERIFY(!topPopup(window));
        QTest::mouseMove(&window, { 1, 1 });
        work.stage.settle();
        QTest::mouseMove(&window, place);
        QTRY_VERIFY(isSeen());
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
        const Act nothing = [](Stage&) { };
        QTest::newRow("button") << "send" << nothing << "s";
        QTest::newRow("check box") << "tick" << nothing << "t";
        QTest::newRow("row") << "row" << nothing << "r";
        QTest::newRow("list of a combo box")
            << "combo" << Act([](Stage& stage) { stage.click("بله"); }) << "1";
        // While the list of the combo box is open, the keys choose in it.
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

    /// A question must not open with the keyboard on the button that has confirmed the last one.
    void enterConfirmsNoFurtherQuestion()
    {
        Work work;
        work.reach("send");
        work.open("question");
        work.press({ Qt::Key_Tab, Qt::Key_Return });
        work.stage.settle();
        QCOMPARE(work.pressed(), "!");
        work.open("question");
        work.press({ Qt::Key_Return });
        QTRY_COMPARE(work.page->property("opened").toString(), "");
        QCOMPARE(work.pressed(), "!");
    }

    /// Enter doesn't press the control that was clicked: it might be meant for the text that
    /// somebody wrote before.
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

    /// A button that is at work is disabled and loses the keyboard, but Tab goes on from its place.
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

    /// A typed space must not answer a question that nobody has asked for.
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
        // Nor does Enter answer the question: it might be meant to send the text.
        work.press({ Qt::Key_Return });
        QCOMPARE(work.page->property("opened").toString(), popup);
        work.press({ Qt::Key_Return, Qt::Key_Space });
        QCOMPARE(work.pressed(), "");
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

    /// In a popup that has nothing to scroll, arrows lead to its controls.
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
        // While somebody writes, the popup opens without the keyboard. It must close all the same.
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
        // Enter shows the row that has the keyboard before it can press it.
        work.press({ Qt::Key_Return });
        QCOMPARE(work.pressed(), "");
        work.press({ Qt::Key_Home });
        QTRY_VERIFY(isShown("header"));
    }

    /// What stands above a list and what stands below it are no rows: the arrow doesn't lead past
    /// all rows from one to the other.
    void anArrowScrollsFromWhatStandsAboveAList()
    {
        Work work;
        work.reach("header");
        const auto* list = work.stage.find("list");
        const auto before = list->property("contentY").toReal();
        work.press({ Qt::Key_Down });
        QVERIFY(list->property("contentY").toReal() > before);
        QCOMPARE(work.focus(), "header");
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

    /// The second click must not press what lies below a question that closes at the first one, or
    /// in a menu that opens at it.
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
        // A button that stays where it is takes both clicks.
        work.stage.settle();
        work.doubleClick("send");
        QCOMPARE(work.pressed(), "!2ss");
    }

    /// The keyboard must not go to a neighbouring button: the next key would press what nobody has
    /// chosen.
    void aButtonThatGoesLeavesTheKeyboardToTheText()
    {
        Work work;
        work.reach("send");
        delete work.stage.find("send");
        work.stage.settle();
        QTest::keyClick(&work.stage.window(), Qt::Key_Space);
        QCOMPARE(work.pressed(), "");
        // Tab goes on from where the button was.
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
