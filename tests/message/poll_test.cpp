#include "core/text/digits.h"
#include "features/message/poll/poll_form.h"
#include "harness/stage.h"
#include "harness/test.h"
#include "signals.h"

using namespace palindorvex;
using namespace palindorvex::message;

/// A poll while it is written in its sheet.
class PollTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void goesOutAsItWasWritten();
    void knowsWhenItIsReady_data();
    void knowsWhenItIsReady();
    void isWrittenWithTheKeyboard();
    void keepsOptionsApart();
    void holdsTenOptions();
    void countsWhatPeopleSee();
};

void PollTest::goesOutAsItWasWritten()
{
    const PollDraft poll { "ناهار؟", { "قیمه", "قورمه" }, false };
    QCOMPARE(toBytes(poll.toJson()),
        QByteArray(R"({"question":"ناهار؟","options":["قیمه","قورمه"],"multiple":false})"));
}

void PollTest::knowsWhenItIsReady_data()
{
    QTest::addColumn<QString>("question");
    QTest::addColumn<QStringList>("options");
    QTest::addColumn<bool>("isValid");
    QTest::addColumn<bool>("hasDuplicates");
    QTest::newRow("empty") << "" << QStringList {} << false << false;
    QTest::newRow("complete") << " Q " << QStringList { "a", "", " b " } << true << false;
    QTest::newRow("blank question") << "  " << QStringList { "a", "b" } << false << false;
    QTest::newRow("one option") << "Q" << QStringList { "a", " " } << false << false;
    QTest::newRow("the same twice") << "Q" << QStringList { "Yes", "no", " yes" } << false << true;
}

void PollTest::knowsWhenItIsReady()
{
    QFETCH(QString, question);
    QFETCH(QStringList, options);
    PollForm form;
    form.start({ question, options });
    QTEST(form.isValid(), "isValid");
    QTEST(form.hasDuplicates(), "hasDuplicates");
}

void PollTest::isWrittenWithTheKeyboard()
{
    Stage stage;
    auto* sheet = stage.popUp("Message/PollSheet");
    auto submitted = spyOn(sheet, "submitted");
    QTRY_VERIFY(stage.await("poll-question")->hasActiveFocus());
    // The beginning of the question is in sight.
    QCOMPARE(stage.find("poll-question")->parentItem()->position(), QPointF());
    stage.type("کی بریم؟");
    // A press beside the sheet closes nothing while a poll is being written.
    QTest::mouseClick(&stage.window(), Qt::LeftButton, {}, { 5, 5 });
    stage.settle();
    QVERIFY(stage.find("poll-question")->hasActiveFocus());
    stage.press(Qt::Key_Return, Qt::ControlModifier);
    QCOMPARE(submitted->size(), 0);

    stage.press(Qt::Key_Enter, Qt::KeypadModifier);
    for (const auto* option : { "شنبه", "یک‌شنبه", "جمعه" }) {
        stage.settle(20);
        stage.type(option);
        stage.press(Qt::Key_Return);
    }
    QVERIFY(stage.await("poll-option-3"));
    stage.click("poll-question");
    stage.press(Qt::Key_Tab);
    QVERIFY(stage.find("poll-option-0")->hasActiveFocus());
    stage.click("poll-multiple");
    stage.press(Qt::Key_Return, Qt::ControlModifier);
    QTRY_COMPARE(submitted->size(), 1);
    const PollDraft written { "کی بریم؟", { "شنبه", "یک‌شنبه", "جمعه" }, true };
    QCOMPARE(submitted->first().first().value<PollDraft>(), written);
    QTRY_VERIFY(!sheet->property("visible").toBool());
}

void PollTest::keepsOptionsApart()
{
    Stage stage;
    const PollDraft poll { "Q", { "a", "b", "c" } };
    stage.popUp("Message/PollSheet", { { "initial", QVariant::fromValue(poll) } });
    auto* last = stage.await("poll-option-2");
    stage.click("poll-option-2");
    stage.click("poll-remove-option-0");
    stage.click("poll-option-1");
    // The field has moved up with its text; it is no new one.
    QCOMPARE(stage.find("poll-option-1"), last);
    QCOMPARE(last->property("text").toString(), "c");
    stage.type("d");
    QVERIFY(last->property("text").toString().contains("d"));
    QCOMPARE(stage.find("poll-option-0")->property("text").toString(), "b");
    // A poll needs two options, so the last two can't be removed.
    QVERIFY(!stage.find("poll-remove-option-0"));
}

void PollTest::holdsTenOptions()
{
    PollForm form;
    QSignalSpy submitted(&form, &PollForm::submitted);
    form.setProperty("question", "Q");
    for (int place = 0; place < 10; ++place) {
        const bool isNearlyFull = place >= 6 && place < 9;
        QCOMPARE(form.freePlaces(),
            isNearlyFull ? localizedDigits(9 - place)
                    + " گزینه دیگر می‌توانید اضافه کنید"
                         : "");
        form.write(place, QString::number(place));
        form.next(place);
    }
    QVERIFY(!form.canAdd());
    QCOMPARE(form.options()->rowCount(), 10);
    QCOMPARE(submitted.size(), 1);
}

void PollTest::countsWhatPeopleSee()
{
    Stage stage;
    const QString family = "👩‍👩‍👧";
    const PollDraft poll { "Q", { family.repeated(99), "b" } };
    stage.popUp("Message/PollSheet", { { "initial", QVariant::fromValue(poll) } });
    auto* option = stage.await("poll-option-0");
    stage.click("poll-option-0");
    // In a full option, a letter that is too many is taken away where it was typed, and not at the
    // end.
    option->setProperty("cursorPosition", family.size());
    stage.type("xy");
    QTRY_COMPARE(option->property("text").toString(), family + "x" + family.repeated(98));
    QVERIFY(stage.find("\u200f۱۰۰ / ۱۰۰"));
}

PALINDORVEX_TEST(PollTest)
#include "poll_test.moc"
