#include "form.h"
#include "harness/test.h"

#include <QRandomGenerator>

using namespace palindorvex;
using namespace palindorvex::send;

namespace {

/// One message and the accidents that happen to it. They are random, and the same each time for the
/// same number.
class Story {
public:
    explicit Story(int number)
        : m_chance(quint32(number))
        , m_text(QString("رویداد %1.").arg(number))
        , m_hasFile(number % 3 == 0)
        , m_isScheduled(number % 2 == 0)
    {
        m_form.write(m_text);
        m_form.choose({ "telegram", "bale" });
        m_form.send->setScheduled(m_isScheduled);
    }

    void goOn()
    {
        switch (m_chance.bounded(10)) {
        case 0:
            service().setDown(true);
            submit("while the service is down");
            wait();
            return service().setDown(false);
        case 1:
            note("away");
            m_form.leave();
            wait();
            return m_form.reopen();
        case 2:
            note("restart");
            return m_form.restart();
        case 3:
            note("token expired");
            return service().expireAccessTokens();
        default:
            if (m_chance.bounded(4))
                service().next("POST /api/v1/messages", mishap());
            if (m_chance.bounded(2))
                service().next("GET /api/v1/messages", Fault::refused(500));
            submit("submit");
            wait();
        }
    }

    /// Ends the accidents, and tries until the message is out.
    void end()
    {
        service().clearFaults();
        for (int attempt = 0; attempt < 4 && !isOut(); ++attempt) {
            QTRY_VERIFY(!m_form.send->isBusy());
            submit("last submit");
            QTRY_VERIFY(!m_form.send->isBusy());
        }
        QVERIFY2(isOut(), qPrintable(m_events + m_form.send->error()));
    }

    void checkTheService()
    {
        const auto found = service().data("/api/v1/messages?per_page=9&search="
            + QString::fromLatin1(QUrl::toPercentEncoding(m_text)));
        const auto messages = fromJson<QList<message::Message>>(*find(found, "data"));
        QVERIFY2(messages.size() == 1,
            qPrintable(QString("%1 messages: %2").arg(messages.size()).arg(m_events)));
        const auto& message = messages.first();
        QCOMPARE(message.fileName, m_hasFile ? "a.jpg" : "");
        QCOMPARE(message.sendAt.has_value(), m_isScheduled);
        QCOMPARE(std::ranges::count_if(message.chats,
                     [](const auto& messenger) { return !messenger.chats.isEmpty(); }),
            2);
    }

private:
    StandIn& service() { return m_form.stage.service; }
    void wait() { QTest::qWait(m_chance.bounded(60)); }
    void note(const QString& event) { m_events += event + ", "; }

    Fault mishap()
    {
        const QList<Fault> mishaps { Fault::answerLost(), Fault::answerLost().late(30),
            Fault::brokenOff(), Fault::refused(500), Fault::refused(503), Fault::declined("نه"),
            m_isScheduled ? Fault::changed({ { "data", { { "id", "unreadable" } } } })
                          : Fault::brokenAfter(1) };
        return mishaps[m_chance.bounded(int(mishaps.size()))];
    }

    void submit(const QString& event)
    {
        if (m_form.send->view() == SendController::Sending)
            m_form.send->backFromSending();
        if (m_form.send->view() != SendController::Form || isOut())
            return;
        if (m_hasFile)
            bringFile();
        note(event);
        m_form.send->submit();
        m_form.send->submit();
    }

    /// Adds the message's file where it is missing, as the form would show the user.
    void bringFile()
    {
        auto& files = *m_form.send->attachments();
        if (!files.hasFile())
            files.attach({ { "image", "a.jpg" } });
        else if (files.hasFailed())
            files.uploadAgain();
        QTRY_VERIFY(!files.isUploading());
    }

    /// Whether the message is out, as far as the user can see: the screen says so, or the form is
    /// empty.
    bool isOut() const
    {
        const auto view = m_form.send->view();
        return m_form.send->isAccepted() || view == SendController::ScheduledDone
            || (view == SendController::Form && m_form.text().isEmpty());
    }

    QRandomGenerator m_chance;
    Form m_form;
    QString m_text;
    bool m_hasFile;
    bool m_isScheduled;
    QString m_events;
};

}

/// Whatever happens, and in whatever order: a message that the user wants to send goes out once,
/// whole, and to the chosen chats.
class OrderOfEventsTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void everyMessageGoesOutOnce_data();
    void everyMessageGoesOutOnce();
};

void OrderOfEventsTest::everyMessageGoesOutOnce_data()
{
    QTest::addColumn<int>("number");
    // With STORIES=500 in the environment, more orders of events are tried.
    const int stories = std::max(12, qEnvironmentVariableIntValue("STORIES"));
    for (int number = 0; number < stories; ++number)
        QTest::addRow("%d", number) << number;
}

void OrderOfEventsTest::everyMessageGoesOutOnce()
{
    QFETCH(int, number);
    Story story(number);
    for (int event = 0; event < 14 && !QTest::currentTestFailed(); ++event)
        story.goOn();
    story.end();
    story.checkTheService();
}

PALINDORVEX_TEST(OrderOfEventsTest)
#include "order_of_events_test.moc"
