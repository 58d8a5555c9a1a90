#include "features/send/send_controller.h"

#include "core/design/toasts.h"
#include "core/text/text.h"
#include "features/send/submission.h"

#include <QGuiApplication>
#include <QQmlEngine>

namespace palindorvex::send {

namespace {

/// A time that has passed is taken out of the message, which says so: without it, the message goes
/// out at once.
message::WrittenMessage withoutPastTime(message::WrittenMessage message)
{
    if (message.sendAt && *message.sendAt <= QDateTime::currentDateTime()) {
        message.sendAt.reset();
        if (!message.isBlank())
            message.problem = (message.problem + "\n" + message::lateNotice()).trimmed();
    }
    return message;
}

}

SendController::SendController(Container& container)
    : m_chats(container.read(message::sendableChatsProvider))
    , m_outbox(container.read(message::outboxProvider))
    , m_editor(std::make_shared<RichTextController>())
    , m_messages(std::make_shared<message::MessageController>(container))
    , m_selection(std::make_shared<message::ChatSelection>(container))
    , m_attachments(std::make_shared<compose::Attachments>(container))
    , m_drafts(container, [this] { return QList { written() }; })
{
    // Without this line, QML would delete the editor.
    QQmlEngine::setObjectOwnership(m_editor.get(), QQmlEngine::CppOwnership);
    connect(m_chats.get(), &Controller::changed, this, &SendController::takeUp);
    connect(m_outbox.get(), &Controller::changed, this, &SendController::takeUp);
    connect(
        m_editor.get(), &RichTextController::documentChanged, this, &SendController::noteChange);
    connect(m_selection.get(), &Controller::changed, this, &SendController::noteChange);
    connect(m_attachments.get(), &Controller::changed, this, &SendController::noteChange);
    connect(
        m_attachments.get(), &compose::Attachments::leftOut, this, [this](const QString& notice) {
            m_error = notice;
            touch();
        });
    connect(&m_time, &message::SendTimeChoice::changed, this, &SendController::noteChange);
    // The form may stay open all day, while chats are added on other devices. The list of a large
    // account is too long to read it each time the user comes back to the window.
    connect(qGuiApp, &QGuiApplication::applicationStateChanged, this, [this](auto state) {
        constexpr int hour = 60 * 60;
        if (state == Qt::ApplicationActive
            && m_chatsRead.secsTo(QDateTime::currentDateTime()) > hour)
            loadChats();
    });
}

void SendController::onDispose()
{
    m_drafts.leave();
    if (m_outgoing)
        m_outbox->leave(m_outgoing);
    m_messages->dispose();
    m_attachments->dispose();
}

SendController::View SendController::view() const
{
    if (m_isFollowing)
        return Sending;
    if (isAccepted())
        return ScheduledDone;
    const auto& chats = m_chats->loading();
    if (chats.isLoaded())
        return Form;
    return chats.isRunning() || chats.error().isEmpty() ? Loading : LoadFailed;
}

QString SendController::loadError() const
{
    const auto& reason = m_chats->loading().error();
    return reason.isEmpty()
        ? text("اینترنتت رو چک کن و دوباره امتحان کن.", "Check your internet and try again.")
        : reason;
}

void SendController::setPoll(const message::PollDraft& poll)
{
    m_poll = poll;
    noteChange();
}

void SendController::setApplySignature(bool apply)
{
    m_applySignature = apply;
    touch();
}

void SendController::setApplyReplacements(bool apply)
{
    m_applyReplacements = apply;
    touch();
}

void SendController::setSplitLong(bool split)
{
    m_splitLong = split;
    touch();
}

void SendController::setScheduled(bool scheduled)
{
    m_scheduled = scheduled;
    // A time that was chosen for an earlier message may have passed.
    const bool isOver = m_time.picked() <= QDateTime::currentDateTime();
    if (scheduled && (isOver || !m_isTimeChosen))
        m_time.start(message::scheduleInHour());
    m_isTimeChosen |= scheduled;
    noteChange();
}

QStringList SendController::chosenMessengers(bool takingPolls) const
{
    QStringList names;
    for (const auto& recipient : m_selection->recipients()) {
        if (message::rulesOf(recipient.name).takesPolls == takingPolls)
            names.append(recipient.name);
    }
    return names;
}

void SendController::deselect(const QStringList& messengers)
{
    for (const auto& messenger : messengers)
        m_selection->toggleMessenger(messenger, false);
}

void SendController::noteChange()
{
    // A user who empties the form has read why the message came back.
    if (std::exchange(m_hasContent, written().hasContent()) && !m_hasContent) {
        m_returned.reset();
        forgetProblem();
    }
    m_drafts.noteChange();
    touch();
}

// Opening the form

void SendController::start(int year, int month, int day)
{
    if (year && month && day)
        preselect(m_day.emplace(year, month, day));
    takeUp();
    // Chats that are known already stay in sight while they are read again.
    loadChats();
}

void SendController::loadChats()
{
    m_chatsRead = QDateTime::currentDateTime();
    m_chats->load();
}

void SendController::preselect(SolarDate day)
{
    const auto now = QDateTime::currentDateTime();
    const WrittenTime thisTime(fromSolar(day), now.time());
    const auto inAnHour = thisTime.addSecs(60 * 60);
    // Shortly before midnight, a later day stays the day that was picked.
    const bool leavesTheDay = inAnHour.date() != thisTime.date() && thisTime.date() != now.date();
    const auto time = leavesTheDay ? thisTime : inAnHour;
    if (!time.isValid() || time < now)
        return;
    m_time.start(time);
    m_isTimeChosen = true;
    m_scheduled = true;
}

void SendController::takeUp()
{
    if (isDisposed())
        return;
    noteChange();
    if (!m_chats->loading().isLoaded() || m_outgoing || m_attachments->isPicking() || !isEmpty())
        return;
    if (const auto outgoing = m_outbox->resume({})) {
        // A form that was opened for a day of the calendar is for the next message.
        if (outgoing->state().isAccepted() && m_scheduled) {
            m_outbox->dismiss(outgoing);
            return;
        }
        fill(outgoing->unsent());
        show(outgoing);
        m_isDraftRestored = !m_outgoing;
        return;
    }
    const auto waiting = m_outbox->takeWaiting({});
    if (!waiting)
        return;
    fill(*waiting);
    m_isDraftRestored = !written().isBlank();
    m_drafts.save();
}

bool SendController::isEmpty() const
{
    auto message = written();
    message.sendAt.reset();
    return message.isBlank();
}

void SendController::fill(const message::WrittenMessage& written)
{
    const auto message = withoutPastTime(written);
    m_editor->setDocument(message.text);
    m_selection->applySelectionByIds(message::chatKeys(message.recipients));
    m_attachments->restore(message.files);
    m_attachments->setForceDocument(message.forceDocument);
    m_poll = message.poll;
    m_messages->setReply(message.reply);
    m_applySignature = message.applySignature.value_or(true);
    m_applyReplacements = message.applyReplacements.value_or(true);
    m_splitLong = message.splitLong;
    // A form that was opened for a day of the calendar keeps that day for a half-written message. A
    // message that was sent before is the same one only with its own time.
    if (message.sendAt && (!m_scheduled || message.reference)) {
        m_time.start(*message.sendAt);
        m_isTimeChosen = true;
        m_scheduled = true;
    }
    showProblem(message);
    m_lacksFiles = message.lacksFiles;
}

void SendController::showProblem(const message::WrittenMessage& message)
{
    m_error = m_problem = withoutPastTime(message).problem;
}

message::WrittenMessage SendController::written() const
{
    // An option that is on is not sent: the service decides for each chat.
    const auto unlessOn = [](bool isOn) { return isOn ? std::nullopt : std::optional(false); };
    return { .text = m_editor->document(),
        .poll = m_poll,
        .files = m_attachments->written(),
        .forceDocument = m_attachments->forceDocument(),
        .recipients = m_selection->recipients(),
        .reply = m_messages->selectedReplyMessage(),
        .applySignature = unlessOn(m_applySignature),
        .applyReplacements = unlessOn(m_applyReplacements),
        .splitLong = m_splitLong,
        .sendAt = m_scheduled ? m_time.picked() : std::nullopt,
        .reference = m_returned ? m_returned->written().reference : std::nullopt,
        .problem = m_problem,
        // The user may have added files again since.
        .lacksFiles = m_lacksFiles && m_attachments->isEmpty() };
}

QString SendController::draftNote() const
{
    if (written().lacksFiles)
        return text(
            "پیام نیمه‌کاره‌ت برگشت، ولی بدون فایل‌هاش.",
            "Your unsent message is back, but without its files.");
    return text("پیام نیمه‌کاره‌ت برگشت.", "Your unsent message is back.");
}

void SendController::closeDraftNote()
{
    m_isDraftRestored = false;
    m_lacksFiles = false;
    takeUp();
}

void SendController::forgetProblem()
{
    m_error.clear();
    m_problem.clear();
    m_lacksFiles = false;
}

// Sending the message

message::SendFacts SendController::facts() const
{
    const auto text = m_editor->plainText().trimmed();
    auto facts = m_attachments->facts();
    facts.recipients = m_selection->recipients();
    facts.textLength = m_poll.isEmpty() ? int(text.size()) : 0;
    facts.codePoints = int(text.toUcs4().size());
    if (m_attachments->hasFile())
        facts.fileBytes = m_attachments->fileSize();
    facts.hasPoll = !m_poll.isEmpty();
    facts.splitLong = m_splitLong;
    facts.applySignature = m_applySignature;
    facts.scheduled = m_scheduled;
    if (const auto time = m_time.picked())
        facts.scheduleInFuture = *time > QDateTime::currentDateTime();
    return facts;
}

QString SendController::objection()
{
    const auto words = objectionTo(facts());
    if (words.isEmpty() && m_scheduled && !m_time.confirmed())
        return m_time.error();
    return words;
}

void SendController::submit()
{
    // The message that is back in the form may have been found at the service just now.
    followReturned();
    if (m_outgoing)
        return;
    m_error = objection();
    touch();
    if (!m_error.isEmpty())
        return;
    m_isDraftRestored = false;
    m_problem.clear();
    const auto message = written();
    m_returned.reset();
    show(m_outbox->store(message));
}

void SendController::show(std::shared_ptr<message::Outgoing> outgoing)
{
    m_outgoing = std::move(outgoing);
    connect(m_outgoing.get(), &Controller::changed, this, &SendController::follow);
    m_drafts.pause();
    follow();
}

bool SendController::isBusy() const
{
    // Without an outcome to follow, a message that failed is about to return to the form.
    return m_outgoing && (m_outgoing->state().isBeingSent() || (!m_isFollowing && !isAccepted()));
}

void SendController::follow()
{
    const auto& state = m_outgoing->state();
    const bool hasLeft = state.step == message::SendStep::Posted || state.isAccepted();
    m_isFollowing |= hasLeft && !m_outgoing->written().sendAt;
    // The form is still in sight, and says there why the message did not leave.
    if (!m_isFollowing && !state.isBeingSent() && !state.isAccepted())
        returnToForm();
    touch();
}

std::shared_ptr<message::Outgoing> SendController::letGo()
{
    m_outgoing->disconnect(this);
    m_isFollowing = false;
    return std::exchange(m_outgoing, nullptr);
}

void SendController::returnToForm()
{
    if (!m_outgoing)
        return;
    const auto outgoing = letGo();
    showProblem(outgoing->unsent());
    m_returned = outgoing;
    connect(outgoing.get(), &Controller::changed, this, &SendController::followReturned);
    m_drafts.resume();
    m_drafts.save();
    m_outbox->takeBack(outgoing);
    // The service may have refused the message because of a chat that was removed elsewhere. Once
    // the chats are read again, that one is no longer chosen.
    if (outgoing->state().step == message::SendStep::Refused)
        loadChats();
    touch();
}

void SendController::followReturned()
{
    if (!m_returned || m_returned->state().step == message::SendStep::LookedFor)
        return;
    if (!m_returned->state().isAccepted()) {
        showProblem(m_returned->unsent());
    } else if (const auto found = std::exchange(m_returned, nullptr); !m_outgoing) {
        // If the user has changed the form since, it holds another message, and they have to know
        // that the first one has gone out. Another time alone doesn't make it another one.
        auto message = written();
        message.reference = found->written().reference;
        message.sendAt = found->written().sendAt;
        m_problem.clear();
        if (message.isUnchanged())
            show(found);
        else if (!message.isBlank())
            m_problem = text(
                "پیام قبلی، پیش از این تغییر، ارسال شده. اگه این رو هم بفرستی، گیرنده‌ها هر دو رو می‌گیرن.",
                "The earlier message, without your changes, was sent. If you send this one too, its recipients get both.");
        m_error = m_problem;
    }
    touch();
}

void SendController::startAnew()
{
    if (m_outgoing)
        m_outbox->dismiss(letGo());
    m_editor->clear();
    m_selection->deselectAllChats();
    m_attachments->clear();
    m_messages->clearReply();
    m_poll = {};
    m_applySignature = true;
    m_applyReplacements = true;
    m_scheduled = false;
    forgetProblem();
    m_isDraftRestored = false;
    m_returned.reset();
    m_drafts.resume();
    m_drafts.save();
    takeUp();
    loadChats();
}

void SendController::discardDraft()
{
    startAnew();
    // The next message is still for the day for which the form was opened.
    if (m_day && !m_scheduled)
        preselect(*m_day);
    noteChange();
}

void SendController::dismissOutcome()
{
    if (m_outgoing)
        m_outbox->dismiss(m_outgoing);
}

void SendController::backFromSending()
{
    if (isBusy())
        infoDialog(text("ارسال هنوز تموم نشده؛ چند لحظه صبر کن.", "Still sending — one moment."));
    else if (isAccepted())
        startAnew();
    else
        returnToForm();
}

}
