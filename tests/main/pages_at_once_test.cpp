#include "features/auth/auth_controller.h"
#include "features/rooms/conversation/room_controller.h"
#include "features/send/send_controller.h"
#include "harness/shifted_clock.h"
#include "harness/stage.h"
#include "harness/test.h"

#include <QRandomGenerator>

using namespace palindorvex;

namespace {

/// A message as its writer wants it to arrive.
struct Wanted {
    /// The messengers to which it goes, such as "telegram,bale".
    QString messengers;
    QStringList files;
    bool isPoll = false;
    bool isPlanned = false;
    qint64 answered = 0;
    /// How often the same words are sent.
    int times = 1;
    /// Whether it has left the page. Before that, its last words may be lost with the program.
    bool isSent = false;
    /// Whether its writer has signed out before it had arrived, or never sent it the second time.
    bool isGivenUp = false;
};

/// A story in which sending forms and rooms open, close and send at the same time, while much goes
/// wrong and the program is killed. It is the same each time for the same number.
class Story {
public:
    explicit Story(int number)
        : m_chance(quint32(number))
    {
        m_stage.signIn();
    }

    void goOn()
    {
        switch (m_chance.bounded(14)) {
        case 0:
            note("the service is down");
            service().setDown(true);
            act();
            wait();
            return service().setDown(false);
        case 1:
            return m_forms.size() < 2 ? openForm() : leave(m_forms);
        case 2:
            return leave(m_forms);
        case 3:
            return m_rooms.size() < 3 ? openRoom(m_chance.bounded(2, 4)) : leave(m_rooms);
        case 4:
            return leave(m_rooms);
        case 5:
            return restart();
        case 6:
        case 7:
            service().next("POST /api/v1/messages", mishap());
            return act();
        case 8:
            return closeWindow();
        case 9:
            if (m_chance.bounded(4))
                return act();
            return m_chance.bounded(2) ? signOut() : endSession();
        default:
            act();
            wait();
        }
    }

    /// Ends all faults, and sends again whatever has come back to a page.
    void end()
    {
        service().clearFaults();
        while (service().release())
            ;
        // After two minutes, the service won't get what it doesn't have by then.
        const ShiftedClock later(std::chrono::minutes(2));
        while (!m_forms.isEmpty())
            leave(m_forms);
        while (!m_rooms.isEmpty())
            leave(m_rooms);
        for (const int room : { 2, 3 }) {
            openRoom(room);
            awaitRest(*m_rooms.last());
            leave(m_rooms);
        }
        openForm();
        awaitRest(*m_forms.last());
    }

    void checkTheService()
    {
        const auto page = service().data("/api/v1/messages?per_page=1000");
        const auto all = fromJson<QList<message::Message>>(*find(page, "data"));
        for (auto wanted = m_written.cbegin(); wanted != m_written.cend(); ++wanted) {
            QStringList found;
            for (const auto& message : all) {
                if (message.content == wanted.key() || message.poll == poll(wanted.key()).toJson())
                    found.append(words(message));
            }
            const bool mayBeMissing = !wanted->isSent || wanted->isGivenUp;
            const auto least = mayBeMissing ? 0 : wanted->times;
            if (found.size() >= least && found.size() <= wanted->times
                && found.count(words(*wanted)) == found.size())
                continue;
            qWarning().noquote() << m_events;
            QFAIL(qPrintable(wanted.key() + " is there as " + found.join(" and as ")
                + QString(" in place of %1 times ").arg(wanted->times) + words(*wanted)));
        }
    }

private:
    using Form = std::shared_ptr<send::SendController>;
    using Room = std::shared_ptr<rooms::RoomController>;

    StandIn& service() { return m_stage.service; }
    void wait() { QTest::qWait(m_chance.bounded(60)); }
    void note(const QString& event) { m_events += event + ", "; }

    Fault mishap()
    {
        const QList<Fault> mishaps { Fault::answerLost(), Fault::answerLost().late(30),
            Fault::brokenOff(), Fault::refused(500), Fault::refused(422, "نه").late(50),
            Fault::declined("نه"), Fault::brokenAfter(1), Fault::none().late(100) };
        const int which = m_chance.bounded(int(mishaps.size()));
        note("mishap " + QString::number(which));
        return mishaps[which];
    }

    void openForm()
    {
        note("a form opens");
        m_forms.append(m_stage.container.read(send::sendControllerProvider));
        m_forms.last()->start();
        wait();
    }
    void openRoom(int id)
    {
        note("room " + QString::number(id) + " opens");
        m_rooms.append(m_stage.container.read(rooms::roomControllerProvider));
        m_rooms.last()->open(id);
        wait();
    }
    template <class Pages> void leave(Pages& pages)
    {
        if (pages.isEmpty())
            return;
        note("a page is left");
        pages.removeAt(m_chance.bounded(int(pages.size())));
    }
    /// Whether the user leaves in the end, after having been told what is still on its way.
    bool insists()
    {
        const auto leaving = m_stage.container.read(leavingProvider);
        wait();
        if (!leaving->isHeldUp())
            return true;
        const bool insists = m_chance.bounded(2);
        note(insists ? "anyway" : "stay");
        insists ? leaving->leaveAnyway() : leaving->stay();
        return insists;
    }
    void closeWindow()
    {
        note("the window closes");
        m_stage.container.read(leavingProvider)->leave(Leaving::Close, [] { });
        if (!insists())
            return;
        m_forms.clear();
        m_rooms.clear();
        restart();
    }
    void signOut()
    {
        note("sign out");
        m_stage.container.read(auth::authControllerProvider)->logout();
        if (insists())
            letSomebodyElseIn();
    }
    /// The service ends the session: the user has to sign in anew.
    void endSession()
    {
        note("the session ends");
        service().expireAccessTokens();
        service().next("POST /api/v1/auth/refresh", Fault::refused(498, "دوباره وارد شوید."));
        std::ignore
            = await(m_stage.container.read(networkServiceProvider)->send({ .path = "/api/v1/me" }));
        letSomebodyElseIn();
    }
    /// Another user signs in for a moment.
    void letSomebodyElseIn()
    {
        QTRY_VERIFY(!m_stage.container.read(authStateProvider)->isSignedIn());
        m_forms.clear();
        m_rooms.clear();
        for (auto& wanted : m_written)
            wanted.isGivenUp = true;
        m_stage.signIn("09129876543");
        openForm();
        QVERIFY(m_forms.last()->editor()->isEmpty() && !m_forms.last()->outgoing());
        QCOMPARE(m_stage.container.read(leavingProvider)->standing().onTheirWay, 0);
        m_forms.clear();
        m_stage.signIn();
    }
    /// Kills the program, whatever is under way, and starts it again.
    void restart()
    {
        note("restart");
        m_stage.restart([this] {
            // An outbox that still waits for an answer would go on sending.
            m_stage.container.read(message::outboxProvider)->dispose();
            m_forms.clear();
            m_rooms.clear();
        });
    }

    static message::PollDraft poll(const QString& name) { return { name, { "این", "آن" } }; }
    static QString words(const Wanted& wanted)
    {
        return QString("%1, %2, %3 %4")
            .arg(wanted.messengers, wanted.files.join('+'), wanted.isPlanned ? "planned" : "")
            .arg(wanted.answered);
    }
    static QString words(const message::Message& message)
    {
        Wanted seen { .isPlanned = message.sendAt.has_value(),
            .answered = message.replyToId.value_or(0) };
        QStringList messengers;
        for (const auto& messenger : message.chats)
            messengers.append(messenger.name);
        seen.messengers = messengers.join(',');
        if (!message.fileName.isEmpty())
            seen.files = { message.fileName };
        for (const auto& name : message.albumItemNames)
            seen.files.append(name.value_or(QString()));
        return words(seen);
    }

    QString newMessage(const QString& messengers, bool takesPolls)
    {
        const auto name = QString("نامه‌ی %1").arg(100 + m_written.size());
        Wanted wanted { .messengers = messengers };
        wanted.isPoll = takesPolls && m_chance.bounded(6) == 0;
        if (!wanted.isPoll) {
            wanted.files
                = QStringList { "a.jpg", "b.pdf" }.first(std::max(0, m_chance.bounded(5) - 2));
            wanted.isPlanned = m_chance.bounded(5) == 0;
            wanted.answered = m_chance.bounded(5) ? 0 : 51201;
        }
        m_written.insert(name, wanted);
        note(name + (wanted.isPoll ? " poll " : " ") + words(wanted));
        return name;
    }
    std::optional<message::Message> answered(const Wanted& wanted)
    {
        if (!wanted.answered)
            return std::nullopt;
        const auto id = QString::number(wanted.answered);
        return fromJson<message::Message>(service().data("/api/v1/messages/" + id));
    }
    /// Adds the files that have not come back with the message, as the page asks the user to do.
    static void bringFiles(compose::Attachments& attachments, const Wanted& wanted)
    {
        QList<compose::Attachments::File> files;
        for (const auto& name : wanted.files)
            files.append({ "content of " + name.toUtf8(), name });
        if (attachments.files().size() != files.size())
            attachments.attach(files);
        else if (attachments.hasFailed())
            attachments.uploadAgain();
    }

    void act()
    {
        const auto pages = m_forms.size() + m_rooms.size();
        const auto page = m_chance.bounded(int(pages) + 1) - 1;
        if (page < 0)
            return;
        if (page >= m_forms.size())
            return write(*m_rooms[page - m_forms.size()]);
        write(*m_forms[page]);
    }

    void write(send::SendController& form)
    {
        if (goOn(form) || form.view() != send::SendController::Form || form.isBusy()
            || form.selection()->offered().isEmpty())
            return;
        const auto messenger = m_chance.bounded(2) ? "telegram" : "bale";
        const auto chat = QString::number(service().chats(messenger).first());
        const auto name = newMessage(messenger, messenger == QString("telegram"));
        if (m_written[name].isPoll)
            form.setPoll(poll(name));
        else
            form.editor()->insertAtCursor(name);
        form.selection()->applySelectionByIds({ messenger + (":" + chat) });
        // Sometimes the message is left half written.
        if (m_chance.bounded(3))
            submit(form);
    }
    /// Sends the form with all that its message has to have.
    void submit(send::SendController& form)
    {
        const auto name
            = form.poll().isEmpty() ? form.editor()->plainText().trimmed() : form.poll().question;
        auto& wanted = m_written[name];
        bringFiles(*form.attachments(), wanted);
        if (wanted.isPlanned && !form.scheduled())
            form.setScheduled(true);
        // The form still has the reply of the message before.
        form.messages()->setReply(answered(wanted));
        QTRY_VERIFY(!form.attachments()->isUploading());
        note("send " + name);
        form.submit();
        form.submit();
        wanted.isSent |= form.outgoing() != nullptr;
    }

    /// Does with the form what its user would do now; false when it is free.
    bool goOn(send::SendController& form)
    {
        if (form.view() == send::SendController::Loading)
            return true;
        if (form.view() == send::SendController::LoadFailed) {
            form.loadChats();
            return true;
        }
        if (form.isBusy())
            return true;
        if (form.outgoing()) {
            form.isAccepted() ? form.startAnew() : form.returnToForm();
            return true;
        }
        if (form.editor()->isEmpty() && form.poll().isEmpty())
            return false;
        submit(form);
        return true;
    }
    bool isAtRest(send::SendController& form) { return !goOn(form); }

    void write(rooms::RoomController& room)
    {
        if (!room.isKnown()
            || !m_stage.container.read(message::sendableChatsProvider)->loading().isLoaded())
            return;
        auto& composer = *room.composer();
        if (composer.editor()->isEmpty()) {
            const auto name = newMessage(room.room().messengers().join(','), true);
            if (m_written[name].isPoll)
                return sendPoll(composer, poll(name));
            composer.editor()->insertAtCursor(name);
        }
        if (!m_chance.bounded(3))
            return;
        const auto name = composer.editor()->plainText().trimmed();
        send(composer);
        if (!composer.editor()->isEmpty() || m_chance.bounded(4))
            return;
        composer.editor()->insertAtCursor(name);
        send(composer);
        ++m_written[name].times;
        m_written[name].isGivenUp |= !composer.editor()->isEmpty();
    }
    void sendPoll(rooms::RoomComposer& composer, const message::PollDraft& poll)
    {
        note("send " + poll.question);
        composer.sendPoll(poll);
        m_written[poll.question].isSent = true;
    }
    void send(rooms::RoomComposer& composer)
    {
        const auto name = composer.editor()->plainText().trimmed();
        auto& wanted = m_written[name];
        bringFiles(*composer.attachments(), wanted);
        if (wanted.isPlanned && !composer.isScheduled()) {
            message::SendTimeChoice choice;
            composer.offerTime(&choice);
            composer.schedule(&choice);
        }
        if (wanted.answered && !composer.reply().id)
            composer.answer(*answered(wanted));
        QTRY_VERIFY(!composer.attachments()->isUploading());
        note("send " + name);
        composer.send();
        wanted.isSent |= composer.editor()->isEmpty();
    }
    bool isAtRest(rooms::RoomController& room)
    {
        if (!room.isKnown())
            return false;
        auto& composer = *room.composer();
        if (!composer.poll().isEmpty())
            sendPoll(composer, composer.poll());
        else if (!composer.editor()->isEmpty())
            send(composer);
        const auto newest = room.rows()->index(0, 0).data(Qt::UserRole).value<rooms::BubbleRow>();
        return composer.editor()->isEmpty() && composer.poll().isEmpty() && !newest.isPending;
    }

    /// Waits until a page has taken up all that came back to it, which it does a moment after it
    /// has opened.
    template <class Page> void awaitRest(Page& page)
    {
        int calm = 0;
        QTRY_VERIFY_WITH_TIMEOUT((calm = isAtRest(page) ? calm + 1 : 0) >= 3, 20'000);
    }

    QRandomGenerator m_chance;
    Stage m_stage;
    QList<Form> m_forms;
    QList<Room> m_rooms;
    /// What was written, by its text or by the question of its poll.
    QMap<QString, Wanted> m_written;
    QString m_events;
};

}

/// Tests that each message goes out once, whole, at its time and to its chats, however many pages
/// write at once and whatever happens to them and to the program.
class PagesAtOnceTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void everyMessageFindsItsWay_data();
    void everyMessageFindsItsWay();
};

void PagesAtOnceTest::everyMessageFindsItsWay_data()
{
    QTest::addColumn<int>("number");
    // With STORIES=500 in the environment, this tries more stories.
    const int stories = std::max(8, qEnvironmentVariableIntValue("STORIES"));
    for (int number = 0; number < stories; ++number)
        QTest::addRow("%d", number) << number;
}

void PagesAtOnceTest::everyMessageFindsItsWay()
{
    QFETCH(int, number);
    Story story(number);
    for (int event = 0; event < 40 && !QTest::currentTestFailed(); ++event)
        story.goOn();
    story.end();
    story.checkTheService();
}

PALINDORVEX_TEST(PagesAtOnceTest)
#include "pages_at_once_test.moc"
