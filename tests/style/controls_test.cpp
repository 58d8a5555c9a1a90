#include "core/design/toasts.h"
#include "harness/stage.h"
#include "harness/test.h"

using namespace palindorvex;

namespace {

const QPoint outsideEveryDialog(1200, 700);

}

class ControlsTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void aBusyButtonTakesNoPress();
    void aButtonThatWasBusyInADisabledFormTakesPressesAgain();
    void escapeClearsASearchBeforeItClosesAnything();
    void aQuestionIsConfirmedByItsButtonOnly_data();
    void aQuestionIsConfirmedByItsButtonOnly();
    void aBlockingFailureIsLeftByItsButtonsOnly_data();
    void aBlockingFailureIsLeftByItsButtonsOnly();
    void aQuestionCanBeAnsweredInALowWindow_data();
    void aQuestionCanBeAnsweredInALowWindow();
    void aSheetComesAndGoesWithoutAWarning();
    void aNoticeOverADialogClosesAlone();
    void aNoticeLeavesByItselfUnlessThePointerRestsOnIt();
    void anEqualNoticeTakesThePlaceOfTheFormer();
    void aTextReadsInTheInterfacesDirection_data();
    void aTextReadsInTheInterfacesDirection();
    void aFieldStaysInOrderWhileSomebodyWrites();
    void anEmojiIsDrawnWhole();
    void aNameWithLineBreaksStaysInItsLine();
    void aTabKeepsItsWidth();
};

void ControlsTest::aBusyButtonTakesNoPress()
{
    Stage stage;
    auto* page = stage.open("Gallery/Questions", { { "asked", "busy" } });
    stage.click("busy");
    stage.find("busy")->forceActiveFocus();
    stage.press(Qt::Key_Space);
    QCOMPARE(page->property("answer").toString(), QString());

    page->setProperty("asked", "nothing");
    stage.click("busy");
    QCOMPARE(page->property("answer").toString(), "pressed");
}

void ControlsTest::aButtonThatWasBusyInADisabledFormTakesPressesAgain()
{
    Stage stage;
    auto* page = stage.open("Gallery/Questions");
    page->setProperty("isFormOn", false);
    page->setProperty("asked", "saving");
    page->setProperty("asked", "nothing");
    page->setProperty("isFormOn", true);
    for (const auto* button : { "save", "reload" }) {
        stage.click(button);
        QCOMPARE(page->property("answer").toString(), button);
    }
}

void ControlsTest::escapeClearsASearchBeforeItClosesAnything()
{
    Stage stage;
    auto* page = stage.open("Gallery/Questions");
    stage.click("search");
    stage.press(Qt::Key_Escape);
    QCOMPARE(page->property("search").toString(), QString());
}

void ControlsTest::aQuestionIsConfirmedByItsButtonOnly_data()
{
    QTest::addColumn<std::function<void(Stage&)>>("act");
    QTest::addColumn<QString>("answer");
    using Act = std::function<void(Stage&)>;
    QTest::newRow("confirm") << Act([](Stage& stage) { stage.click("platform-unlink-confirm"); })
                             << "accepted";
    QTest::newRow("cancel") << Act([](Stage& stage) { stage.click("platform-unlink-cancel"); })
                            << "rejected";
    QTest::newRow("escape") << Act([](Stage& stage) { stage.press(Qt::Key_Escape); }) << "rejected";
    QTest::newRow("outside") << Act([](Stage& stage) {
        QTest::mouseClick(&stage.window(), Qt::LeftButton, {}, outsideEveryDialog);
    }) << "rejected";
}

void ControlsTest::aQuestionIsConfirmedByItsButtonOnly()
{
    QFETCH(std::function<void(Stage&)>, act);
    QFETCH(QString, answer);
    Stage stage;
    auto* page = stage.open("Gallery/Questions", { { "asked", "confirm" } });
    QVERIFY(stage.await("platform-unlink-confirm"));
    stage.settle();
    act(stage);
    QTRY_COMPARE(page->property("answer").toString(), answer);
}

void ControlsTest::aBlockingFailureIsLeftByItsButtonsOnly_data()
{
    QTest::addColumn<QString>("button");
    QTest::newRow("retry") << "retry";
    QTest::newRow("signOut") << "signOut";
}

void ControlsTest::aBlockingFailureIsLeftByItsButtonsOnly()
{
    QFETCH(QString, button);
    Stage stage;
    auto* page = stage.open("Gallery/Questions", { { "asked", "failed" } });
    QVERIFY(stage.await(button));
    stage.press(Qt::Key_Escape);
    QTest::mouseClick(&stage.window(), Qt::LeftButton, {}, outsideEveryDialog);
    stage.settle();
    QVERIFY(stage.find(button));
    QCOMPARE(page->property("answer").toString(), QString());

    stage.click(button);
    QTRY_COMPARE(page->property("answer").toString(), button);
}

void ControlsTest::aQuestionCanBeAnsweredInALowWindow_data()
{
    QTest::addColumn<QString>("asked");
    QTest::addColumn<QString>("button");
    QTest::newRow("question") << "confirm"
                              << "platform-unlink-confirm";
    QTest::newRow("failure") << "failed"
                             << "signOut";
}

void ControlsTest::aQuestionCanBeAnsweredInALowWindow()
{
    QFETCH(QString, asked);
    QFETCH(QString, button);
    Stage stage;
    const auto longText = QString("این کار برگشت‌پذیر نیست. ").repeated(60);
    stage.open("Gallery/Questions", { { "asked", asked }, { "text", longText } }, { 420, 320 });
    auto* answer = stage.await(button);
    stage.settle();
    const auto place = answer->mapRectToScene(answer->boundingRect());
    QVERIFY(QRectF(0, 0, 420, 320).contains(place));
}

void ControlsTest::aSheetComesAndGoesWithoutAWarning()
{
    QTest::failOnWarning(QRegularExpression("TypeError"));
    Stage stage;
    stage.popUp("Gallery/LongSheet");
    stage.settle();
    stage.open("Gallery/Buttons");
}

void ControlsTest::aNoticeOverADialogClosesAlone()
{
    Stage stage;
    auto* page = stage.open("Gallery/Questions", { { "asked", "confirm" } });
    const auto toasts = stage.container.read(toastsProvider);
    failedDialog("پیام فرستاده نشد.");
    const auto dismiss = infoDialog("در حال آماده‌سازی", std::chrono::hours(1));
    dismiss();
    QCOMPARE(toasts->rowCount(), 1);
    QVERIFY(stage.await("پیام فرستاده نشد."));

    stage.click("بستن");
    QTRY_COMPARE(toasts->rowCount(), 0);
    QCOMPARE(page->property("answer").toString(), QString());
    QVERIFY(stage.find("platform-unlink-confirm"));
}

void ControlsTest::aNoticeLeavesByItselfUnlessThePointerRestsOnIt()
{
    Stage stage;
    stage.open("Gallery/Questions");
    const auto toasts = stage.container.read(toastsProvider);
    toasts->showInfo("زود می‌رود", 400);
    auto* notice = stage.await("زود می‌رود");
    QTest::mouseMove(&stage.window(), notice->mapToScene({ 100, 10 }).toPoint());
    QTest::qWait(800);
    QCOMPARE(toasts->rowCount(), 1);

    QTest::mouseMove(&stage.window(), outsideEveryDialog);
    QTRY_COMPARE(toasts->rowCount(), 0);
}

void ControlsTest::anEqualNoticeTakesThePlaceOfTheFormer()
{
    Stage stage;
    const auto toasts = stage.container.read(toastsProvider);
    const auto dismissFormer = infoDialog("در حال آماده‌سازی");
    const auto dismiss = infoDialog("در حال آماده‌سازی");
    QCOMPARE(toasts->rowCount(), 1);
    dismissFormer();
    QCOMPARE(toasts->rowCount(), 1);
    dismiss();
    QCOMPARE(toasts->rowCount(), 0);

    int undone = 0;
    for (int removal : { 1, 2 })
        successDialog("پاک شد", "برگردان", [&, removal] { undone += removal; });
    while (toasts->rowCount())
        toasts->runAction(toasts->index(0).data(Toasts::IdRole).toInt());
    QCOMPARE(undone, 3);
}

void ControlsTest::aTextReadsInTheInterfacesDirection_data()
{
    // A part of each text is a link, so that its place can be found.
    QTest::addColumn<QString>("text");
    QTest::addColumn<bool>("isWritten");
    QTest::addColumn<bool>("beginsAtTheRight");
    QTest::newRow("a name and its words") << "<a href='a'>gol.fan2</a>: سلام" << false << true;
    QTest::newRow("a flag") << "<a href='a'>🇮🇷</a> اخبار چای" << false << true;
    QTest::newRow("a digit") << "<a href='a'>24</a> ساعت" << false << true;
    QTest::newRow("nothing Persian") << "<a href='a'>Tea</a> House!" << false << false;
    QTest::newRow("a message") << "<a href='a'>Tea</a> یعنی چای" << true << false;
    QTest::newRow("a message after a flag") << "🇮🇷 اخبار <a href='a'>Tea</a>" << true << false;
}

void ControlsTest::aTextReadsInTheInterfacesDirection()
{
    PALINDORVEX_NEEDS_EMOJI;
    QFETCH(QString, text);
    QFETCH(bool, isWritten);
    QFETCH(bool, beginsAtTheRight);
    Stage stage;
    QQmlComponent component(qmlEngine(stage.open("Gallery/Questions")));
    component.setData("import QtQuick\nimport QtQuick.Controls\n"
                      "Label { textFormat: Text.StyledText }",
        QUrl());
    const std::unique_ptr<QObject> label(
        component.createWithInitialProperties({ { "text", text }, { "isWritten", isWritten } }));
    const auto linkAt = [&](qreal x) {
        QString link;
        QMetaObject::invokeMethod(label.get(), "linkAt", Q_RETURN_ARG(QString, link),
            Q_ARG(qreal, x), Q_ARG(qreal, label->property("height").toReal() / 2));
        return link;
    };
    const auto end = label->property("width").toReal();
    QCOMPARE(linkAt(end - 2), beginsAtTheRight ? "a" : "");
    QCOMPARE(linkAt(2), beginsAtTheRight ? "" : "a");
    // The text itself stays without marks, as it is read aloud or copied.
    QCOMPARE(label->property("text").toString(), text);
}

void ControlsTest::aFieldStaysInOrderWhileSomebodyWrites()
{
    const auto placeOf = [](QQuickItem* field, int position) {
        QRectF place;
        QMetaObject::invokeMethod(
            field, "positionToRectangle", Q_RETURN_ARG(QRectF, place), Q_ARG(int, position));
        return place.x();
    };
    Stage stage;
    for (const auto* kind : { "Style/TextField", "Style/TextArea" }) {
        auto* field = stage.open(kind, { { "text", "🌹 " } });
        field->forceActiveFocus();
        stage.press(Qt::Key_End);
        QVERIFY(placeOf(field, 0) > placeOf(field, 3));
        stage.type("گل");
        QVERIFY(placeOf(field, 0) > placeOf(field, 4));
        // When typing turns the direction of a line round, undo has no step of its own for that.
        field = stage.open(kind);
        field->forceActiveFocus();
        stage.type("@shop");
        QVERIFY(placeOf(field, 0) < placeOf(field, 4));
        stage.type(" گل");
        QVERIFY(placeOf(field, 0) > placeOf(field, 7));
        stage.press(Qt::Key_Z, Qt::ControlModifier);
        QCOMPARE(field->property("text").toString(), "");
        stage.press(Qt::Key_Z, Qt::ControlModifier | Qt::ShiftModifier);
        QCOMPARE(field->property("text").toString(), "@shop گل");
        // The window is mirrored, so `AlignRight` begins an address at the left.
        field = stage.open(kind, { { "horizontalAlignment", int(Qt::AlignRight) } });
        field->forceActiveFocus();
        stage.type("a.ir/گل/b");
        QVERIFY(placeOf(field, 0) < placeOf(field, 4));
        QVERIFY(placeOf(field, 4) < placeOf(field, 8));
    }
    auto* lines = stage.open("Style/TextArea", { { "text", "سلام\n@shop\n@shop گل" } });
    QVERIFY(placeOf(lines, 0) > placeOf(lines, 3));
    QVERIFY(placeOf(lines, 5) < placeOf(lines, 9));
    QVERIFY(placeOf(lines, 12) > placeOf(lines, 18));
}

void ControlsTest::anEmojiIsDrawnWhole()
{
    PALINDORVEX_NEEDS_EMOJI;
    Stage stage;
    const auto widthOf = [&stage](const QString& text) {
        return stage.open("Style/Label", { { "text", text } })->implicitWidth();
    };
    for (const auto* emoji : { "1️⃣", "🏳️\u200D🌈", "❤️\u200D🔥" })
        QCOMPARE(widthOf(QString(emoji).repeated(3)), widthOf("🌷🌷🌷"));
}

void ControlsTest::aNameWithLineBreaksStaysInItsLine()
{
    Stage stage;
    const auto heightOf = [&stage](const QString& text) {
        return stage.open("Style/Label", { { "text", text }, { "elide", int(Qt::ElideRight) } })
            ->implicitHeight();
    };
    QCOMPARE(heightOf("گل\nو\nگیاه"), heightOf("گل و گیاه"));
}

/// A tab that changes its width moves the others, and the line below them flies in from outside.
void ControlsTest::aTabKeepsItsWidth()
{
    Stage stage;
    stage.open("Gallery/Buttons");
    const auto* tab = stage.await("ارسال‌شده");
    const auto before = tab->implicitWidth();
    stage.click("ارسال‌شده");
    QTRY_VERIFY(tab->property("checked").toBool());
    QCOMPARE(tab->implicitWidth(), before);
}

PALINDORVEX_TEST(ControlsTest)
#include "controls_test.moc"
