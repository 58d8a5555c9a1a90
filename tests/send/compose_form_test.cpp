#include "features/send/form/compose_form.h"
#include "form.h"
#include "harness/shifted_clock.h"
#include "harness/test.h"

#include <QSignalSpy>

using namespace palindorvex;
using namespace palindorvex::send;
using namespace std::chrono_literals;

/// What the sending form says about a message while it is being written.
class ComposeFormTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void fitsTheTextToTheRecipients_data();
    void fitsTheTextToTheRecipients();
    void saysWhatIsInTheWay();
    void countsTheHourFromThePress();
    void offersTheChatsOfToday();
};

void ComposeFormTest::fitsTheTextToTheRecipients_data()
{
    QTest::addColumn<QStringList>("messengers");
    QTest::addColumn<bool>("withFile");
    QTest::addColumn<bool>("splitLong");
    QTest::addColumn<int>("longest");
    QTest::addColumn<QString>("hint");

    const QString telegram = "کپشن برای تلگرام حداکثر ۱۰۲۴ کاراکتره";
    QTest::newRow("nobody, text") << QStringList {} << false << false << 4096 << "";
    QTest::newRow("nobody, caption") << QStringList {} << true << false << 1024 << "";
    QTest::newRow("text") << QStringList { "telegram" } << false << false << 4096 << "";
    QTest::newRow("shortest caption")
        << QStringList { "bale", "telegram" } << true << false << 1024 << telegram;
    QTest::newRow("split caption")
        << QStringList { "telegram" } << true << true << 4096 << telegram;
    QTest::newRow("whatever the order") << QStringList { "eitaa", "rubika_plus" } << true << false
                                        << 1404 << "کپشن برای ایتا (ربات) حداکثر ۱۴۰۴ کاراکتره";
    QTest::newRow("long captions")
        << QStringList { "bale", "whatsapp" } << true << false << 4096 << "";
}

void ComposeFormTest::fitsTheTextToTheRecipients()
{
    QFETCH(QStringList, messengers);
    QFETCH(bool, withFile);
    QFETCH(bool, splitLong);
    Form page;
    ComposeForm form;
    form.setSend(page.send.get());
    page.choose(messengers);
    page.send->setSplitLong(splitLong);
    if (withFile)
        page.send->attachments()->attach({ { "x", "cover.jpg" } });
    QSignalSpy changes(&form, &ComposeForm::changed);
    QVERIFY(changes.wait());
    QTEST(form.maximumLength(), "longest");
    QTEST(form.captionHint(), "hint");
}

void ComposeFormTest::saysWhatIsInTheWay()
{
    Form page;
    ComposeForm form;
    form.setSend(page.send.get());
    const auto texts = [&] {
        QStringList texts;
        for (const auto& row : form.summary().rows)
            texts.append(row.text);
        return texts;
    };
    QVERIFY(texts().isEmpty());
    form.submit();
    QCOMPARE(texts(), QStringList("یه متن بنویس یا فایل اضافه کن"));
    page.write(QString("ک").repeated(1100));
    QTRY_COMPARE(texts(), QStringList("حداقل یه چت انتخاب کن"));
    page.choose({ "telegram", "bale" });
    QTRY_VERIFY(texts().isEmpty());
    QCOMPARE(form.summary().action, "ارسال به ۲ چت");

    // The notice about files shows only once no other problem is left.
    page.send->setApplySignature(false);
    page.send->setSplitLong(false);
    page.send->attachments()->attach({ { "x", "cover.jpg" } });
    Q_EMIT page.send->attachments()->leftOut("جا ماند");
    QTRY_COMPARE(
        texts(), QStringList("کپشن برای تلگرام ۷۶ کاراکتر از حد مجاز بیشتره (حداکثر ۱۰۲۴)"));
    QVERIFY(form.isLong());
    page.send->deselect(form.summary().rows.first().removable);
    QTRY_COMPARE(texts(), QStringList("جا ماند"));
    QCOMPARE(form.summary().recipients, "۱ چت در ۱ پیام‌رسان");
}

void ComposeFormTest::countsTheHourFromThePress()
{
    Form page;
    page.send->setScheduled(true);
    // An hour and a half passes before the user picks "in an hour".
    const ShiftedClock clock(90min);
    page.send->time()->pick(0);
    QCOMPARE(*page.send->time()->picked(), message::scheduleInHour());
}

void ComposeFormTest::offersTheChatsOfToday()
{
    Form page;
    page.write("سلام");
    const auto chosen = page.choose({ "bale" });
    const auto come = [] { Q_EMIT qGuiApp->applicationStateChanged(Qt::ApplicationActive); };
    const auto readings = [&] { return page.stage.service.requests("GET /api/v1/chats").size(); };
    const auto before = readings();
    come();
    {
        const ShiftedClock clock(61min);
        come();
        come();
    }
    QTRY_COMPARE(readings(), before + 1);
    QTest::qWait(50);
    QCOMPARE(readings(), before + 1);
    QCOMPARE(page.chosen(), chosen);
    QCOMPARE(page.text(), "سلام");
}

PALINDORVEX_TEST(ComposeFormTest)
#include "compose_form_test.moc"
