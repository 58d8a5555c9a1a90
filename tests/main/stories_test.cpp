#include "core/startup/logout.h"
#include "features/send/send_controller.h"
#include "harness/shifted_clock.h"
#include "harness/test.h"
#include "rooms/room.h"

#include <QRandomGenerator>

using namespace palindorvex;

namespace {

constexpr auto post = "POST /api/v1/messages";
constexpr auto list = "GET /api/v1/messages";

/// What somebody writes to one room and in the sending form through a run of bad luck, which is the
/// same each time for the same number.
class Story {
public:
    explicit Story(int number)
        : m_number(number)
        , m_chance(quint32(number))
    {
        m_stage.signIn();
        open();
        m_before = total();
    }
    ~Story() { leave(); }

    void goOn()
    {
        switch (m_chance.bounded(16)) {
        case 0:
            note("away");
            leave();
            wait();
            return open();
        case 1:
            note("killed");
            return restart();
        case 2:
            return closeWindow();
        case 3:
            return signOut();
        case 4:
            if (m_chance.bounded(3) == 0) {
                note("a night passes");
                return passMinutes(13 * 60);
            }
            note("a minute passes");
            return passMinutes(1);
        case 5:
            note("down");
            service().setDown(m_isDown = true);
            write();
            wait();
            return service().setDown(m_isDown = false);
        case 6:
            note("wait");
            return QTest::qWait(1200);
        default:
            if (m_chance.bounded(3))
                service().next(post, mishap());
            if (m_chance.bounded(3) == 0)
                service().next(list, Fault::refused(500), 1 + int(m_chance.bounded(4)));
            m_chance.bounded(3) ? write() : writeInForm();
            wait();
        }
    }

    /// Nothing goes wrong any more, and the user sends what stands there as not sent.
    void end()
    {
        note("the end");
        service().clearFaults();
        while (service().release()) { }
        for (int quiet = 0, turn = 0; quiet < 3 && turn < 60; ++turn) {
            if (turn % 8 == 2)
                passMinutes(1);
            const bool wasIdle = isFormFree() && !sendWhatIsThere() && !isAnythingPending();
            quiet = wasIdle ? quiet + 1 : 0;
            QTest::qWait(wasIdle ? 400 : 200);
        }
    }

    void checkTheService()
    {
        qsizetype known = 0;
        for (const auto& written : std::as_const(m_written)) {
            const auto same = atTheService(written.text);
            known += same.size();
            const auto told = written.text + ": " + m_events;
            QVERIFY2(same.size() <= written.times && same.size() >= written.times - written.lost,
                qPrintable(QString("%1 of %2, %3").arg(same.size()).arg(written.times).arg(told)));
            for (const auto& message : same) {
                QVERIFY2(message.poll.is_object() == written.isPoll, qPrintable(told));
                const auto files = message.fileName.isEmpty() ? message.albumItemNames.size() : 1;
                QVERIFY2(files == written.files, qPrintable(told));
                QVERIFY2(message.replyToId.value_or(0) == written.reply, qPrintable(told));
                QVERIFY2(message.sendAt.has_value() == written.isPlanned, qPrintable(told));
                if (written.isPlanned)
                    QVERIFY2(*message.sendAt == m_time, qPrintable(told));
                QVERIFY2(message.chats.size() == (written.isOfForm ? 1 : 3), qPrintable(told));
            }
        }
        // Nothing else went out, to whatever chats.
        QVERIFY2(total() == m_before + known, qPrintable(m_events));
    }

private:
    struct Written {
        QString text;
        int times = 1;
        /// With a session that the user has ended all the same.
        int lost = 0;
        bool isOfForm = false;
        bool isPoll = false;
        bool isPlanned = false;
        int files = 0;
        qint64 reply = 0;
    };

    StandIn& service() { return m_stage.service; }
    qint64 total()
    {
        return find(*find(service().data("/api/v1/messages"), "meta"), "total")
            ->to_number<qint64>();
    }
    QList<message::Message> atTheService(const QString& text)
    {
        const auto found = service().data("/api/v1/messages?per_page=200");
        QList<message::Message> same;
        for (const auto& message : fromJson<QList<message::Message>>(*find(found, "data"))) {
            const auto words = message.poll.is_object()
                ? toQString(message.poll.at("question").as_string())
                : message.content.trimmed();
            if (words == text)
                same.append(message);
        }
        return same;
    }
    rooms::RoomComposer& composer() { return m_room->composer(); }
    void wait() { QTest::qWait(m_chance.bounded(120)); }
    void note(const QString& event) { m_events += event + ", "; }

    void open()
    {
        service().clearFaults();
        m_room = std::make_unique<Room>(m_stage);
        m_form = m_stage.container.read(send::sendControllerProvider);
        m_form->start();
    }
    void leave()
    {
        m_room.reset();
        m_form.reset();
    }
    void restart()
    {
        m_stage.restart([this] {
            m_stage.container.read(message::outboxProvider)->dispose();
            leave();
        });
        open();
    }
    void passMinutes(int minutes)
    {
        m_minutes += minutes;
        m_clock.reset();
        m_clock = std::make_unique<ShiftedClock>(std::chrono::minutes(m_minutes));
    }

    Fault mishap()
    {
        const QList<Fault> mishaps { Fault::answerLost(), Fault::answerLost().late(200),
            Fault::brokenOff(), Fault::brokenOff().late(100), Fault::refused(500),
            Fault::refused(503), Fault::refused(422, "نه").late(80), Fault::declined("نه"),
            Fault::brokenAfter(1), Fault::none().late(400) };
        return mishaps[m_chance.bounded(int(mishaps.size()))];
    }

    /// What has come back goes out again, as it is.
    bool sendWhatIsThere()
    {
        bool hasSent = false;
        // The form shows when one is missing.
        if (auto* files = composer().attachments(); files->hasFailed()) {
            files->uploadAgain();
            std::ignore = QTest::qWaitFor([=] { return !files->isUploading(); });
        }
        if (composer().canSend()) {
            note("again " + composer().editor()->plainText().trimmed());
            composer().send();
            hasSent = true;
        }
        if (const auto poll = composer().poll(); !poll.isEmpty()) {
            note("again " + poll.question);
            composer().sendPoll(poll);
            hasSent = true;
        }
        return hasSent;
    }
    /// What stands in the form goes on its way first.
    bool isFormFree()
    {
        if (m_form->isAccepted())
            m_form->startAnew();
        else if (m_form->outgoing() && !m_form->isBusy())
            m_form->returnToForm();
        if (m_form->outgoing() || m_form->editor()->isEmpty())
            return !m_form->outgoing();
        note("form again " + m_form->editor()->plainText().trimmed());
        m_form->submit();
        return false;
    }
    bool isAnythingPending()
    {
        return std::ranges::any_of(m_room->rows(), &rooms::BubbleRow::isPending);
    }

    void write()
    {
        if (sendWhatIsThere())
            return;
        const bool isRepeated = !m_written.isEmpty() && m_chance.bounded(6) == 0;
        if (isRepeated) {
            auto& last = m_written.last();
            if (!last.isPoll && !last.files && !last.reply && !last.isOfForm) {
                ++last.times;
                return send(last);
            }
        }
        Written next { .text = QString("رویداد %1-%2").arg(m_number).arg(m_written.size()) };
        next.isPoll = m_chance.bounded(5) == 0;
        next.isPlanned = m_chance.bounded(4) == 0;
        if (!next.isPoll) {
            next.files = m_chance.bounded(3) || m_isDown ? 0 : 1 + int(m_chance.bounded(2));
            if (m_chance.bounded(4) == 0)
                next.reply = m_room->page->messages()->list()->rows().last().id();
        }
        m_written.append(next);
        send(next);
    }

    void writeInForm()
    {
        if (!isFormFree())
            return;
        const bool isPlanned = m_chance.bounded(3) == 0;
        // A shop writes the same each morning.
        const auto text
            = isPlanned ? QString("فرم %1-%2").arg(m_number).arg(m_written.size()) : "امروز بازیم";
        note((isPlanned ? "form later " : "form ") + text);
        const auto same = std::ranges::find(m_written, text, &Written::text);
        if (same != m_written.end())
            ++same->times;
        else
            m_written.append({ .text = text, .isOfForm = true, .isPlanned = isPlanned });
        const auto chat = service().chats("telegram").first();
        m_form->selection()->applySelectionByIds({ "telegram:" + QString::number(chat) });
        m_form->editor()->insertAtCursor(text);
        m_form->setScheduled(isPlanned);
        if (isPlanned)
            m_form->time()->start(m_time);
        m_form->submit();
    }

    void send(const Written& next)
    {
        note(QString("%1%2%3%4 %5")
                 .arg(next.isPoll ? "poll" : "text", next.isPlanned ? " later" : "",
                     next.files ? QString(" with %1").arg(next.files) : "",
                     next.reply ? " reply" : "", next.text));
        if (next.isPlanned) {
            message::SendTimeChoice choice;
            choice.start(m_time);
            QVERIFY(composer().schedule(&choice));
        }
        if (next.isPoll)
            return composer().sendPoll({ next.text, { "یک", "دو" } });
        if (next.files == 1)
            composer().attach({ { "x", "a.pdf" } });
        else if (next.files == 2)
            composer().attach({ { "x", "a.jpg" }, { "y", "b.jpg" } });
        if (next.reply) {
            composer().answer(*m_room->page->messages()->find(next.reply));
        }
        m_room->write(next.text);
        if (next.files) {
            const auto isUp = [this] { return !composer().attachments()->isUploading(); };
            QVERIFY(QTest::qWaitFor(isUp));
        }
        composer().send();
    }

    void closeWindow()
    {
        note("close");
        const auto leaving = m_stage.container.read(leavingProvider);
        bool hasClosed = !leaving->holdsUp(Leaving::Close, [&] { hasClosed = true; });
        if (!QTest::qWaitFor([&] { return hasClosed || leaving->hasFailed(); }, 500)
            && m_chance.bounded(2)) {
            note("stay");
            return leaving->stay();
        }
        if (!hasClosed) {
            note("anyway");
            leaving->leaveAnyway();
        }
        restart();
    }

    void signOut()
    {
        note("sign out");
        const auto leaving = m_stage.container.read(leavingProvider);
        const int unsent
            = leaving->standing().refused + composer().canSend() + !m_form->editor()->isEmpty();
        const bool hasPoll = !composer().poll().isEmpty();
        bool hasLeft = false;
        leaving->leave(Leaving::SignOut, [&] { hasLeft = true; });
        if (!QTest::qWaitFor([&] { return hasLeft || leaving->hasFailed(); }, 500)) {
            note("stay");
            return leaving->stay();
        }
        const bool hasWaited = hasLeft;
        if (!hasLeft) {
            note("anyway");
            leaving->leaveAnyway();
        }
        int lost = 0;
        for (auto& written : m_written) {
            const int before = std::exchange(
                written.lost, written.times - int(atTheService(written.text).size()));
            lost += written.lost - before;
        }
        QVERIFY2(!hasWaited || hasPoll || lost <= unsent, qPrintable(m_events));
        await(m_stage.container.read(logoutProvider)->run());
        leave();
        m_stage.signIn();
        open();
    }

    const int m_number;
    QRandomGenerator m_chance;
    Stage m_stage;
    std::unique_ptr<Room> m_room;
    std::shared_ptr<send::SendController> m_form;
    std::unique_ptr<ShiftedClock> m_clock;
    int m_minutes = 0;
    bool m_isDown = false;
    const WrittenTime m_time = message::scheduleInHour(QDateTime::currentDateTime().addDays(30));
    qint64 m_before = 0;
    QList<Written> m_written;
    QString m_events;
};

}

/// Whatever happens on the way, and in whatever order: what the user has sent goes out once, whole
/// and at its time, or stands there as not sent.
class StoriesTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void everyMessageGoesOutOnce_data()
    {
        QTest::addColumn<int>("number");
        // STORIES=500 QTEST_FUNCTION_TIMEOUT=9999999 looks further.
        const int first = qEnvironmentVariableIntValue("FIRST");
        const int stories = std::max(4, qEnvironmentVariableIntValue("STORIES"));
        for (int number = first; number < first + stories; ++number)
            QTest::addRow("%d", number) << number;
    }
    void everyMessageGoesOutOnce()
    {
        QFETCH(int, number);
        Story story(number);
        for (int event = 0; event < 12 && !QTest::currentTestFailed(); ++event)
            story.goOn();
        story.end();
        story.checkTheService();
    }
};

PALINDORVEX_TEST(StoriesTest)
#include "stories_test.moc"
