#include "core/storage/preferences.h"
#include "features/rooms/conversation/room_controller.h"
#include "features/send/send_controller.h"
#include "harness/destinations.h"
#include "harness/stage.h"
#include "harness/test.h"

#include <QRandomGenerator>

using namespace palindorvex;

namespace {

/// Sending forms and rooms that open, close and send over each other through a run of bad luck,
/// which is the same each time for the same number.
class Story {
public:
    explicit Story(int number)
        : m_chance(quint32(number))
    {
        m_stage.signIn();
    }

    void goOn()
    {
        switch (m_chance.bounded(12)) {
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
        default:
            act();
            wait();
        }
    }

    /// Nothing goes wrong any more, and the user sends whatever has come back to a page.
    void end()
    {
        service().clearFaults();
        while (service().release())
            ;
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
        for (auto message = m_written.begin(); message != m_written.end(); ++message) {
            const auto reached = destinations(service(), message.key());
            QVERIFY2(reached == QStringList(*message),
                qPrintable(message.key() + " went to " + reached.join(" and to ") + " in place of "
                    + *message + ": " + m_events));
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
    /// Ends the program, whatever is under way, and starts it again.
    void restart()
    {
        note("restart");
        m_forms.clear();
        m_rooms.clear();
        m_stage.container.read(message::outboxProvider)->reset();
        m_stage.container.read(message::sendableChatsProvider)->reset();
    }

    QString newText(const QString& destination)
    {
        const auto text = QString("نامه‌ی %1").arg(100 + m_written.size());
        m_written.insert(text, destination);
        note(text);
        return text;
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
        form.editor()->insertAtCursor(newText(messenger));
        form.selection()->applySelectionByIds({ messenger + (":" + chat) });
        // Sometimes it is left half-written.
        if (m_chance.bounded(3)) {
            note("send");
            form.submit();
            form.submit();
        }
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
        if (form.editor()->isEmpty())
            return false;
        form.submit();
        return true;
    }
    bool isAtRest(send::SendController& form) { return !goOn(form); }

    void write(rooms::RoomController& room)
    {
        if (!room.isKnown()
            || !m_stage.container.read(message::sendableChatsProvider)->loading().isLoaded())
            return;
        auto& composer = *room.composer();
        if (composer.editor()->isEmpty())
            composer.editor()->insertAtCursor(newText(room.room().messengers().join(',')));
        if (m_chance.bounded(3)) {
            note("send");
            composer.send();
        }
    }
    bool isAtRest(rooms::RoomController& room)
    {
        if (!room.isKnown())
            return false;
        room.composer()->send();
        const auto newest = room.rows()->index(0, 0).data(Qt::UserRole).value<rooms::BubbleRow>();
        return room.composer()->editor()->isEmpty() && !newest.isPending
            && newest.state != rooms::DeliveryState::Failed;
    }

    /// A page takes up what waits for it a moment after it has opened.
    template <class Page> void awaitRest(Page& page)
    {
        int calm = 0;
        QTRY_VERIFY_WITH_TIMEOUT((calm = isAtRest(page) ? calm + 1 : 0) >= 3, 20'000);
    }

    QRandomGenerator m_chance;
    Stage m_stage;
    QList<Form> m_forms;
    QList<Room> m_rooms;
    /// Each message's text with the messengers that it is for.
    QMap<QString, QString> m_written;
    QString m_events;
};

}

/// However many pages write at once, and whatever becomes of them: each message goes out once, and
/// to the chats that were chosen for it.
class PagesAtOnceTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void everyMessageFindsItsWay_data();
    void everyMessageFindsItsWay();
};

void PagesAtOnceTest::everyMessageFindsItsWay_data()
{
    QTest::addColumn<int>("number");
    // STORIES=500 looks further.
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
