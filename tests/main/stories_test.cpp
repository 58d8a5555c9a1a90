#include "core/startup/logout.h"
#include "features/send/outcome/sending_outcome.h"
#include "features/send/send_controller.h"
#include "harness/shifted_clock.h"
#include "harness/short_pauses.h"
#include "harness/test.h"
#include "rooms/room.h"

#include <QRandomGenerator>

using namespace palindorvex;

namespace {

constexpr auto post = "POST /api/v1/messages";
constexpr auto list = "GET /api/v1/messages";

// A message without a planned time is not over at any moment; one planned for right now already
// is.
bool isOver(const std::optional<WrittenTime>& time)
{
    return time && *time <= QDateTime::currentDateTime();
}

/// A story in which somebody writes to two rooms and in the sending form while much goes wrong. It
/// is the same each time for the same number.
class Story {
public:
    explicit Story(int number)
        : m_number(number)
        , m_chance(quint32(number))
    {
        m_stage.signIn();
        open();
        // Counted before the first event, so that messages which the service has from the start
        // aren't taken for those of the story.
        m_before = total();
    }
    // Releases the room and the form while the clock is still shifted. By the order of the members
    // alone, m_clock would be destroyed before them.
    ~Story() { leave(); }

    // Each draw moves the generator on, so an added or removed draw gives the same number another
    // story from that point.
    void goOn()
    {
        // Nine of the 18 values have a case of their own. The other nine go to the default, so
        // about half of the events write something.
        switch (m_chance.bounded(18)) {
        case 0:
            note("away");
            leave();
            wait();
            // Chosen before open(), which builds the room from m_roomId.
            m_roomId = isOneOf(2) ? Room::id : otherRoom;
            return open();
        case 1:
            note("killed");
            return restart();
        case 2:
            return closeWindow();
        case 3:
            return signOut();
        case 4:
            if (isOneOf(3)) {
                note("a night passes");
                return passMinutes(13 * 60);
            }
            note("a minute passes");
            return passMinutes(1);
        case 5:
            note("down");
            // The field is set along with the service, because write() reads it and attaches no
            // files while the service is down.
            service().setDown(m_isDown = true);
            write();
            wait();
            return service().setDown(m_isDown = false);
        case 6:
            note("wait");
            return QTest::qWait(1200);
        case 7:
            return changeWhatWasSent();
        case 8:
            return setTrouble(!m_isInTrouble);
        // Two of three times the next message request gets a fault, and independently one of three
        // times the next one to four list requests are refused. Both are queued before the writing
        // that they are meant to hit.
        default:
            if (!isOneOf(3))
                service().next(post, isOneOf(8) ? Fault::none().held() : mishap());
            if (isOneOf(3))
                service().next(list, Fault::refused(500), 1 + int(m_chance.bounded(4)));
            isOneOf(3) ? writeInForm() : write();
            wait();
        }
    }

    /// Ends all faults, and sends again what is shown as not sent.
    void end()
    {
        note("the end");
        service().clearFaults();
        setTrouble(false);
        // The list is built once, before the loop changes m_roomId, so it holds the present room
        // and then the other one.
        for (const int room : { m_roomId, m_roomId == Room::id ? otherRoom : Room::id }) {
            if (room != m_roomId) {
                // Nothing can come back in a room to which nothing was written, so it isn't
                // opened.
                if (!std::ranges::count(m_written, room, &Written::room))
                    continue;
                leave();
                m_roomId = room;
                open();
            }
            // When a connection breaks, Qt sometimes leaves a request without an answer, and it
            // ends only after its time limit: 330 seconds for a message.
            for (int quiet = 0, turn = 0; quiet < 3 && turn < 2000; ++turn) {
                // Lets a minute pass at turns 2, 10, 18 and so on. The sixth jump, at turn 42,
                // makes 360 seconds, which is more than the time limit.
                if (turn % 8 == 2)
                    passMinutes(1);
                // From turn 11 on, the user counts as having waited long enough to look whether a
                // message with a lost answer has arrived. See isFormFree().
                m_hasWaited = turn > 10;
                // The first two calls act as well as ask: each may send what it finds. The
                // evaluation stops at the first that wasn't idle, and the turn then doesn't count
                // as quiet.
                const bool wasIdle = isFormFree() && !sendWhatIsThere() && !isAnythingPending();
                // Three idle turns in a row are needed, since a message may come back a moment
                // after everything looked finished.
                quiet = wasIdle ? quiet + 1 : 0;
                QTest::qWait(wasIdle ? 400 : 200);
            }
        }
    }

    void checkTheService()
    {
        qsizetype known = 0;
        for (const auto& written : std::as_const(m_written)) {
            const auto same = atTheService(written.text);
            known += same.size();
            const auto told = written.text + ": " + m_events;
            // With three equal messages of which one was lost at a sign-out, the service may have
            // two or three: a message given up may still have arrived. More than three would mean
            // that one went out twice.
            QVERIFY2(same.size() <= written.times && same.size() >= written.times - written.lost,
                qPrintable(QString("%1 of %2, %3").arg(same.size()).arg(written.times).arg(told)));
            for (const auto& message : same) {
                // A single file is found in fileName, several in albumItemNames. A message without
                // files gives an empty list here, as in the record.
                const auto files = message.fileName.isEmpty()
                    ? message.albumItemNames
                    : QList<std::optional<QString>> { message.fileName };
                QVERIFY2(files == written.files, qPrintable(told));
                // One entry stands for all equal messages, so after isLate some of them may have
                // kept the planned time while others went out without one.
                const bool isInTime = message.sendAt == written.sendAt
                    || (written.isLate && !message.sendAt)
                    || (written.isPostponed && message.sendAt > written.sendAt);
                QVERIFY2(isInTime, qPrintable(told));
            }
        }
        // No other message has gone out, to any chat.
        QVERIFY2(total() == m_before + known, qPrintable(m_events));
    }

    /// Checks that a message that was requested several times was the same each time, for the same
    /// chats.
    void checkTheRequests()
    {
        // The chat that writeInForm() selects. A request without a room must name this chat and no
        // other.
        const auto chat = QString::number(service().chats("telegram").first());
        for (const auto& request : service().requests(post)) {
            const auto asked = fromJson<message::StoreRequest>(request.json());
            const auto written = std::ranges::find(m_written, wordsOf(asked), &Written::text);
            const auto told = QString::fromUtf8(request.body) + " " + m_events;
            QVERIFY2(written != m_written.end(), qPrintable(told));
            // A missing room counts as 0, which is how the record marks the sending form.
            QVERIFY2(asked.chatRoomId.value_or(0) == written->room, qPrintable(told));
            QVERIFY2(asked.chatRoomId || asked.chats == chat, qPrintable(told));
            QVERIFY2(asked.poll.has_value() == written->isPoll, qPrintable(told));
            QVERIFY2(asked.replyTo == written->reply, qPrintable(told));
            QVERIFY2(asked.applySignature == written->applySignature, qPrintable(told));
            QVERIFY2(
                asked.forceDocument.value_or(false) == written->forceDocument, qPrintable(told));
        }
    }

private:
    static constexpr int otherRoom = 3;
    static constexpr auto edited = "، ویرایش‌شده";

    // What the story knows of a message, which is found by its words. Equal messages share one
    // entry and are counted in it, so room, files, reply and signature must be the same for all of
    // them.
    struct Written {
        QString text;
        /// The room to which it was written; 0 for the sending form.
        int room = 0;
        // How many messages with these words are expected in total, including those that were
        // lost.
        int times = 1;
        /// How many of these messages were lost because the user signed out all the same.
        int lost = 0;
        bool isPoll = false;
        std::optional<WrittenTime> sendAt = {};
        /// Whether it came back after the time for which it was planned, and the user was told.
        bool isLate = false;
        // Whether a move to a later time has reached the service.
        bool isPostponed = false;
        QList<std::optional<QString>> files = {};
        bool forceDocument = false;
        std::optional<qint64> reply = {};
        /// Whether the signature is added; nothing where the user has not changed that.
        std::optional<bool> applySignature = {};
        // The session in which it was written, for mayRepeat().
        int session = 0;
    };

    StandIn& service() { return m_stage.service; }
    qint64 total()
    {
        return find(*find(service().data("/api/v1/messages"), "meta"), "total")
            ->to_number<qint64>();
    }
    /// The words of a message as they were first written.
    static QString wordsOf(const auto& message)
    {
        // Wrapping in std::optional lets one function serve both types: a plain value becomes an
        // optional, and an optional stays as it is instead of being nested.
        const Json poll = std::optional(message.poll).value_or(Json());
        return poll.is_object()
            ? toQString(poll.at("question").as_string())
            : std::optional(message.content).value_or(QString()).remove(edited).trimmed();
    }
    QList<message::Message> atTheService(const QString& text)
    {
        // One page of 50 is read, so the messages of a story have to fit into it.
        const auto found = service().data("/api/v1/messages?per_page=50");
        auto same = fromJson<QList<message::Message>>(*find(found, "data"));
        same.removeIf([&](const auto& message) { return wordsOf(message) != text; });
        return same;
    }
    message::Message atTheService(qint64 id)
    {
        return fromJson<message::Message>(service().data(QString("/api/v1/messages/%1").arg(id)));
    }
    rooms::RoomComposer& composer() { return m_room->composer(); }
    bool isOneOf(int cases) { return m_chance.bounded(cases) == 0; }
    void wait() { QTest::qWait(m_chance.bounded(120)); }
    // The list doesn't shrink, so its size makes the name unique: with three entries, story 7 gets
    // a name that ends in "7-3".
    QString nameOfNext(const char* kind)
    {
        return QString("%1%2-%3").arg(kind).arg(m_number).arg(m_written.size());
    }
    /// Sets whether all deliveries of one messenger fail.
    void setTrouble(bool isInTrouble)
    {
        note(isInTrouble ? "trouble" : "no trouble");
        service().failDeliveries("telegram", isInTrouble ? "نه" : "");
        m_isInTrouble = isInTrouble;
    }
    void note(const QString& event) { m_events += event + ", "; }

    void open()
    {
        // Faults that still wait for a request would otherwise hit the requests of opening the
        // room.
        service().clearFaults();
        // The new room is built before the assignment destroys an old one, so leave() has to come
        // first wherever a room is open.
        m_room = std::make_unique<Room>(m_stage, m_roomId);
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
        // The callback disposes of the outbox and gives up the old room and form; open() then
        // takes new ones from the restarted stage.
        m_stage.restart([this] {
            m_stage.container.read(message::outboxProvider)->dispose();
            leave();
        });
        open();
    }
    void passMinutes(int minutes)
    {
        m_minutes += minutes;
        // The old shift ends before the new one begins, so that two don't exist at once. The shift
        // is the sum of all jumps: a night and then a minute make 781 minutes.
        m_clock.reset();
        m_clock = std::make_unique<ShiftedClock>(std::chrono::minutes(m_minutes));
    }

    Fault mishap()
    {
        // All ten have the same chance. The last one is no failure, just a slow answer.
        const QList<Fault> mishaps { Fault::answerLost(), Fault::answerLost().late(200),
            Fault::brokenOff(), Fault::brokenOff().late(100), Fault::refused(500),
            Fault::refused(503), Fault::refused(422, "نه").late(80), Fault::declined("نه"),
            Fault::brokenAfter(1), Fault::none().late(400) };
        return mishaps[m_chance.bounded(int(mishaps.size()))];
    }

    // Messages that come back

    /// Sends the message that has come back, as it is or with one letter more.
    bool sendWhatIsThere()
    {
        // The result tells whether there was anything to send. write() then writes nothing new,
        // and end() doesn't count the turn as quiet.
        const bool hasText = composer().canSend();
        if (hasText) {
            auto& written = returned(m_room->text());
            addMissingFiles(written);
            // A time that has passed can't be kept. The message must have been shown as late, and
            // then goes out without a time.
            if (isOver(written.sendAt)) {
                noteLate(written, composer().isScheduled(), composer().problem());
                composer().clearSchedule();
            }
            if (isOneOf(5)) {
                composer().editor()->replaceText(1, 0, "ا");
                // From here on, written must not be used: change() may append to the record, which
                // can move its entries.
                change(written);
            }
            note("again " + m_room->text());
            composer().send();
            // A message that can't be sent yet is stored a moment after its last change.
            if (composer().canSend())
                QTest::qWait(700);
        } else {
            // The user has read the notice, which keeps other messages out while it is open.
            composer().closeProblem();
        }
        const auto poll = composer().poll();
        if (!poll.isEmpty()) {
            auto& written = returned(poll.question);
            if (isOver(written.sendAt)) {
                noteLate(written, composer().isPollScheduled(), composer().pollProblem());
                composer().clearSchedule();
            }
            note("again " + poll.question);
            composer().sendPoll(poll);
        }
        return hasText || !poll.isEmpty();
    }
    // Ends the whole run when the words are unknown, since there is no entry that could be
    // returned, and a text that nobody wrote leaves nothing to compare with.
    Written& returned(const QString& text)
    {
        const auto written = std::ranges::find(m_written, text, &Written::text);
        if (written == m_written.end())
            qFatal("%s came back, %s", qPrintable(text), qPrintable(m_events));
        return *written;
    }
    /// Begins to write just when a message comes back. That one has to wait until the new one has
    /// been sent.
    bool writeOverWhatIsThere()
    {
        if (m_room->text().isEmpty() || !isOneOf(3))
            return false;
        auto& back = returned(m_room->text());
        const auto text = nameOfNext("رویداد ");
        note("begins " + text + " over " + back.text);
        m_room->write(text);
        QTest::qWait(1);
        // When the message has been there for a while, the user goes on writing in it.
        if (m_room->text() != text) {
            // The letters have gone into the old message, so its changed text is recorded. The
            // false result lets write() go on to sendWhatIsThere(), which sends it.
            change(back);
            return false;
        }
        m_written.append({ .text = text, .room = m_roomId, .session = m_session });
        composer().send();
        return true;
    }
    /// Notes that a message was changed, and is another one from here on.
    void change(Written& written)
    {
        // One message moves from the old words to the new ones. If two equal messages existed, one
        // stays in the old entry and the other is counted under the changed text.
        --written.times;
        // Two equal messages may both have got the same letter.
        const auto same = std::ranges::find(m_written, m_room->text(), &Written::text);
        if (same != m_written.end()) {
            ++same->times;
            same->isLate |= written.isLate;
            return;
        }
        // Copied before the append, which can move the entry that written refers to. Room, files,
        // time and signature go along, as they still hold for the changed message.
        auto changed = written;
        changed.text = m_room->text();
        changed.times = 1;
        changed.lost = 0;
        m_written.append(changed);
    }
    void noteLate(Written& written, bool isScheduled, const QString& problem)
    {
        // A message may lose its time only if the user can see it: the time is still set, or the
        // notice names it as late. A failed check leaves just this method; the test stops the
        // story after the event.
        QVERIFY2(written.isLate || isScheduled || problem.contains(message::lateNotice()),
            qPrintable(written.text + " " + m_events));
        written.isLate = true;
    }
    void addMissingFiles(const Written& written)
    {
        auto* files = composer().attachments();
        // A failed upload is repeated. If files are missing altogether, the composer must have
        // told so before they are attached again.
        if (files->hasFailed()) {
            files->uploadAgain();
        } else if (files->files().size() != written.files.size()) {
            QVERIFY2(!composer().problem().isEmpty(), qPrintable(written.text + " " + m_events));
            attach(written);
        }
        QVERIFY(QTest::qWaitFor([&] { return !composer().attachments()->isUploading(); }));
    }
    /// Whether the form is free for a new message. If not, its present message goes out first.
    bool isFormFree()
    {
        // An accepted message makes room for the next one. One that is neither accepted nor on its
        // way is taken back into the form, where the lines below send it again.
        if (m_form->isAccepted()) {
            sendAgainWhereItFailed();
            m_form->startAnew();
        } else if (m_form->outgoing() && !m_form->isBusy())
            m_form->returnToForm();
        // With an empty editor there is nothing to send again, so the form is free unless a
        // message is still outgoing.
        if (m_form->outgoing() || m_form->editor()->isEmpty())
            return !m_form->outgoing();
        const auto text = m_form->editor()->plainText().trimmed();
        if (auto& written = returned(text); isOver(written.sendAt)) {
            // The message may have gone out in time. A user who has waited long enough looks
            // whether it has.
            if (m_form->error().contains(message::lostAnswerNotice())) {
                // If the service already has as many messages with these words as were written,
                // the one in the form has arrived. Submitting it again would send it twice.
                if (m_hasWaited && atTheService(text).size() == written.times)
                    m_form->startAnew();
                // Either it is too early to look, or the form was just emptied. Nothing is
                // submitted in this turn.
                if (!m_hasWaited || m_form->editor()->isEmpty())
                    return false;
            }
            noteLate(written, m_form->scheduled(), m_form->error());
            m_form->setScheduled(false);
        }
        note("form again " + text);
        m_form->submit();
        return false;
    }
    /// Sends a message again from the page that tells that it has failed. It stays the same
    /// message.
    void sendAgainWhereItFailed()
    {
        send::SendingOutcome outcome;
        outcome.setOutgoing(m_form->outgoing());
        // Deliveries fail only during trouble, so without it there is no retry to wait for.
        if (!m_isInTrouble || !QTest::qWaitFor([&] { return outcome.canRetry(); }, 1000))
            return;
        note("retry");
        // Half of the time the trouble goes on, so that the repeated delivery fails as well. The
        // request for the retry gets a mishap of its own.
        setTrouble(isOneOf(2));
        service().next("POST /api/v1/messages/*/retry", mishap());
        outcome.retry();
        QVERIFY(QTest::qWaitFor([&] { return !outcome.isRetrying(); }));
        const auto id = outcome.messageId();
        await(
            m_stage.container.read(message::sentMessagesProvider)->refreshDeliveryStatuses({ id }));
        // The page must not offer a retry when the service has no delivery left that can be
        // retried.
        QVERIFY2(
            atTheService(id).hasRetryableDelivery() || !outcome.canRetry(), qPrintable(m_events));
    }
    bool isAnythingPending()
    {
        return std::ranges::any_of(m_room->rows(), &rooms::BubbleRow::isPending);
    }

    // Writing new messages

    /// Whether the service may have a message whose answer was lost.
    bool isAnyUnclear()
    {
        return m_stage.container.read(leavingProvider)->standing().onTheirWay
            || m_form->error().contains(message::lostAnswerNotice());
    }
    /// Whether the same words may be sent once more. After a sign-out, the device doesn't know what
    /// it has sent before.
    bool mayRepeat(const Written& written) { return written.session == m_session; }

    WrittenTime someTime()
    {
        // The seconds are cut off: at 12:00:50 the result is 12:02, so it lies one to two minutes
        // ahead. One passing minute may leave it in the future, a night doesn't.
        const auto soon = QDateTime::currentDateTime().addSecs(120);
        return isOneOf(2)
            ? m_time
            : WrittenTime(soon.date(), QTime(soon.time().hour(), soon.time().minute()));
    }

    void write()
    {
        // What has come back goes first. A new message is written only when neither call found
        // something to send.
        if (writeOverWhatIsThere() || sendWhatIsThere())
            return;
        if (!m_written.isEmpty() && isOneOf(6)) {
            auto& last = m_written.last();
            // Equal words share one entry, so only a message without files, reply, poll or own
            // signature choice is repeated, and only in its own room.
            const bool isPlain = !last.isPoll && last.files.isEmpty() && !last.reply
                && !last.applySignature && last.room == m_roomId;
            if (isPlain && !isOver(last.sendAt) && mayRepeat(last)) {
                ++last.times;
                return send(last);
            }
        }
        const auto name = QString("%1-%2").arg(m_number).arg(m_written.size());
        Written next { .text = "رویداد " + name, .room = m_roomId, .session = m_session };
        next.isPoll = isOneOf(5);
        if (isOneOf(4))
            next.sendAt = someTime();
        // Chooses the opposite of the present setting, so that it is a real change. Otherwise the
        // field stays empty, and the request must not mention the signature either.
        if (isOneOf(4))
            next.applySignature = !composer().applySignature();
        if (!next.isPoll) {
            // No files while the service is down, because send() waits for the upload to end.
            if (isOneOf(3) && !m_isDown)
                next.files = isOneOf(2) ? QList<std::optional<QString>> { name + ".jpg" }
                                        : QList<std::optional<QString>> { name + ".jpg", "b.mp4" };
            next.forceDocument = next.files.size() == 1 && isOneOf(2);
            const auto& rows = m_room->page->messages()->list()->rows();
            if (isOneOf(4) && !rows.isEmpty())
                next.reply = rows.last().id();
        }
        m_written.append(next);
        send(next);
    }

    void writeInForm()
    {
        if (!isFormFree())
            return;
        Written next { .text = "امروز بازیم", .session = m_session };
        // Sometimes the text is the same as before, as a shop writes the same each morning.
        if (isOneOf(3)) {
            const auto name = QString("%1-%2").arg(m_number).arg(m_written.size());
            next.text = "فرم " + name;
            next.sendAt = someTime();
            if (isOneOf(2) && !m_isDown)
                next.files = { name + ".jpg", "b.mp4" };
            if (isOneOf(2))
                next.applySignature = false;
        }
        auto same = std::ranges::find(m_written, next.text, &Written::text);
        // Words from an earlier session can't be sent once more, so the message gets a new name
        // and an entry of its own.
        if (same != m_written.end() && !mayRepeat(*same)) {
            next.text = nameOfNext("فرم ");
            same = m_written.end();
        }
        note((next.sendAt ? "form later " : "form ") + next.text);
        if (same != m_written.end())
            ++same->times;
        else
            m_written.append(next);
        const auto chat = service().chats("telegram").first();
        m_form->selection()->applySelectionByIds({ "telegram:" + QString::number(chat) });
        m_form->editor()->insertAtCursor(next.text);
        // Without a choice of the user the form keeps true, and checkTheRequests() then expects no
        // value in the request.
        m_form->setApplySignature(next.applySignature.value_or(true));
        m_form->attachments()->attach(filesOf(next));
        QVERIFY(QTest::qWaitFor([&] { return !m_form->attachments()->isUploading(); }));
        m_form->setScheduled(next.sendAt.has_value());
        if (next.sendAt)
            m_form->time()->start(*next.sendAt);
        m_form->submit();
    }

    static QList<compose::Attachments::File> filesOf(const Written& written)
    {
        QList<compose::Attachments::File> files;
        // The names are optional just to compare with those of the service; each one has to be set
        // here.
        for (const auto& name : written.files)
            files.append({ "x", *name });
        return files;
    }
    void attach(const Written& written)
    {
        composer().attach(filesOf(written));
        if (written.forceDocument)
            composer().attachments()->setForceDocument(true);
    }

    // Puts a message into the room's composer and sends it. The caller has already put it into the
    // record, so it counts as written even if the story leaves the room before it goes out.
    void send(const Written& next)
    {
        note(QString("%1%2%3%4 %5")
                .arg(next.isPoll ? "poll" : "text",
                    next.sendAt ? " at " + next.sendAt->toString("d.M. HH:mm") : "",
                    next.files.isEmpty() ? "" : QString(" with %1").arg(next.files.size()),
                    next.reply ? " reply" : "", next.text));
        // Time and signature are set before the poll branches off, as they apply to polls too.
        if (next.sendAt) {
            message::SendTimeChoice choice;
            choice.start(*next.sendAt);
            QVERIFY(composer().schedule(&choice));
        }
        if (next.applySignature)
            composer().setApplySignature(*next.applySignature);
        if (next.isPoll)
            return composer().sendPoll({ next.text, { "یک", "دو" } });
        if (next.reply)
            composer().answer(*m_room->page->messages()->find(*next.reply));
        m_room->write(next.text);
        if (!next.files.isEmpty()) {
            attach(next);
            // The message isn't sent here. It has to come back as a draft with its files, and
            // sendWhatIsThere() sends it later; if it were lost, the final count would be too low.
            if (isOneOf(4)) {
                note("away while it uploads");
                leave();
                return isOneOf(2) ? open() : restart();
            }
            QVERIFY(QTest::qWaitFor([&] { return !composer().attachments()->isUploading(); }));
        }
        composer().send();
    }

    /// Takes back a message that is seen in the room, or changes its text or the time for which it
    /// is planned.
    void changeWhatWasSent()
    {
        // A message whose answer was lost is looked for by its words, and would not be found after
        // a change.
        if (isAnyUnclear())
            return;
        const auto sent = m_stage.container.read(message::sentMessagesProvider);
        // A copy, since the list may change while the answers below are awaited.
        const auto rows = m_room->page->messages()->list()->rows();
        for (const auto& listed : rows) {
            const auto& message = listed.message;
            const auto written = std::ranges::find(m_written, wordsOf(message), &Written::text);
            // Passes over messages that were there from the start, polls, and those whose time has
            // come, as these may go out at the same moment.
            if (written == m_written.end() || written->isPoll || isOver(written->sendAt))
                continue;
            const bool isGiveUp = isOneOf(4);
            note((isGiveUp ? "gone " : "changed ") + written->text);
            // The change itself may fail or lose its answer. What the program then reports is
            // compared with what the service holds.
            service().next("* /api/v1/messages/*/*", mishap());
            bool isTold = false;
            bool isDone = false;
            if (isGiveUp) {
                isTold = message.canCancel
                    ? await(sent->cancelScheduled(message.id)).isSuccessful
                    : await(sent->removeFromMessengers(message.id, false)).isSuccessful;
                const auto now = atTheService(message.id);
                isDone = now.isCancelled || now.removalRequested || now.removedAt;
            } else if (message.canCancel) {
                const auto later = message.sendAt->addSecs(3600);
                isTold = await(sent->reschedule(message.id, later)).isSuccessful;
                isDone = atTheService(message.id).sendAt == later;
                // Set only if the service has the new time, so that checkTheService() accepts a
                // later time just where it was really changed.
                written->isPostponed |= isDone;
            } else {
                const auto content = message.content + edited;
                isTold = await(sent->edit(message.id, content)).isSuccessful;
                isDone = atTheService(message.id).content == content;
            }
            // The program must not report a success that didn't happen, nor a failure for a change
            // that was made.
            QVERIFY2(isTold == isDone, qPrintable(m_events));
            return;
        }
    }

    // Leaving the program and the session

    void closeWindow()
    {
        note("close");
        const auto leaving = m_stage.container.read(leavingProvider);
        // True at once if nothing holds up the closing; otherwise the callback sets it when the
        // program lets go.
        bool hasClosed = !leaving->holdsUp(Leaving::Close, [&] { hasClosed = true; });
        // After half a second without a result, the user stays half of the time. Otherwise, and
        // after a failure, the window is closed regardless and the program restarts.
        if (!QTest::qWaitFor([&] { return hasClosed || leaving->hasFailed(); }, 500)
            && isOneOf(2)) {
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
        // Taken before the leaving begins, because the number of refused messages at this point
        // limits what may be lost.
        const auto before = leaving->standing();
        // Text that still stands in the room or the form counts as a draft, too. It was recorded
        // as written but may not have been sent.
        const bool hasDrafts = before.hasDrafts || composer().canSend()
            || !composer().poll().isEmpty() || !m_form->editor()->isEmpty();
        bool hasLeft = false;
        leaving->leave(Leaving::SignOut, [&] { hasLeft = true; });
        if (!QTest::qWaitFor([&] { return hasLeft || leaving->hasFailed(); }, 500)) {
            note("stay");
            return leaving->stay();
        }
        // True if the program let the user go by itself, without being forced.
        const bool hasWaited = hasLeft;
        if (!hasLeft) {
            note("anyway");
            leaving->leaveAnyway();
        }
        int lost = 0;
        for (auto& written : m_written) {
            // Counts what is missing at the service now and adds only what is new since the last
            // sign-out. With three written, two arrived and none lost before, this adds one. The
            // name hides the outer one, which is used again after the loop.
            const int before = std::exchange(
                written.lost, written.times - int(atTheService(written.text).size()));
            lost += written.lost - before;
        }
        // If the program let go by itself and there were no drafts, no more messages may be
        // missing than it had shown as refused.
        QVERIFY2(!hasWaited || hasDrafts || lost <= before.refused, qPrintable(m_events));
        await(m_stage.container.read(logoutProvider)->run());
        leave();
        m_stage.signIn();
        // From here on mayRepeat() is false for all entries written so far.
        ++m_session;
        open();
    }

    const int m_number;
    QRandomGenerator m_chance;
    // Declared before the room and the form, so that it is destroyed after them.
    Stage m_stage;
    int m_roomId = Room::id;
    std::unique_ptr<Room> m_room;
    std::shared_ptr<send::SendController> m_form;
    std::unique_ptr<ShiftedClock> m_clock;
    int m_minutes = 0;
    int m_session = 0;
    bool m_isDown = false;
    bool m_isInTrouble = false;
    bool m_hasWaited = false;
    // Fixed once for the story. Even twelve nights of 13 hours make just six and a half days, so
    // this time stays ahead while the near ones run out.
    const WrittenTime m_time = message::scheduleInHour(QDateTime::currentDateTime().addDays(30));
    qint64 m_before = 0;
    QList<Written> m_written;
    QString m_events;
};

}

/// Tests that each message goes out once, whole and at its time, or is shown as not sent, whatever
/// happens and in whatever order.
class StoriesTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void everyMessageGoesOutOnce_data()
    {
        QTest::addColumn<int>("number");
        // With STORIES=500 QTEST_FUNCTION_TIMEOUT=9999999 in the environment, this tries more
        // stories.
        const int first = qEnvironmentVariableIntValue("FIRST");
        const int stories = std::max(3, qEnvironmentVariableIntValue("STORIES"));
        for (int number = first; number < first + stories; ++number)
            QTest::addRow("%d", number) << number;
    }
    void everyMessageGoesOutOnce()
    {
        QFETCH(int, number);
        const ShortPauses pauses;
        // Made after the short pauses, so that they last until the story has been destroyed.
        Story story(number);
        for (int event = 0; event < 12 && !QTest::currentTestFailed(); ++event)
            story.goOn();
        // After a failure the record may no longer match what happened, so the final checks would
        // only add misleading messages.
        if (QTest::currentTestFailed())
            return;
        story.end();
        story.checkTheService();
        story.checkTheRequests();
    }
};

PALINDORVEX_TEST(StoriesTest)
#include "stories_test.moc"
