#include "features/rooms/sending/room_composer.h"

#include "core/design/toasts.h"
#include "core/rich_text/markdown.h"
#include "core/text/text.h"
#include "editor/clipboard.h"
#include "features/rooms/sending/room_objection.h"
#include "features/rooms/sending/send_time_label.h"

#include <QQmlEngine>

namespace palindorvex::rooms {

using namespace std::chrono_literals;

namespace {

/// Whoever has just sent a message or emptied the composer may go on writing at once, or still hold
/// the key down: no unsent message comes back before that.
constexpr auto pauseInWriting = 1s;

QString pollNotice(const QString& problem)
{
    return (text("نظرسنجیت اینجا منتظرته.", "Your poll waits here.") + "\n" + problem).trimmed();
}

QString objectionToTime(const std::optional<WrittenTime>& sendAt)
{
    if (sendAt && *sendAt <= QDateTime::currentDateTime())
        return text("زمان ارسال باید در آینده باشد.", "The send time has to be in the future.");
    return {};
}

}

RoomComposer::RoomComposer(Container& container, std::shared_ptr<RoomSends> sends)
    : m_outbox(container.read(message::outboxProvider))
    , m_chats(container.read(message::sendableChatsProvider))
    , m_selection(std::make_shared<message::ChatSelection>(container))
    , m_sends(std::move(sends))
    , m_editor(std::make_shared<RichTextController>())
    , m_files(std::make_shared<ComposerFiles>(container))
    , m_voice(std::make_shared<VoiceRecorder>(container))
    , m_drafts(container, [this] { return drafts(); })
{
    // QML would delete the editor, since it gets it from a property without a parent.
    QQmlEngine::setObjectOwnership(m_editor.get(), QQmlEngine::CppOwnership);
    connect(m_files.get(), &Controller::changed, this, &RoomComposer::touch);
    m_writing.setSingleShot(true);
    connect(&m_writing, &QTimer::timeout, this, &RoomComposer::takeUp);
    connect(m_editor.get(), &RichTextController::replaced, this, &RoomComposer::noteEdit);
    connect(m_editor.get(), &RichTextController::documentChanged, this, [this] {
        m_writing.start(pauseInWriting);
        touch();
    });
    // The chats of a messenger that was switched on again are selected, too.
    connect(m_chats.get(), &Controller::changed, this,
        [this] { m_selection->applySelectionByIds(m_room.chatIds); });
    connect(m_outbox.get(), &Controller::changed, this, &RoomComposer::takeUp);
    connect(m_selection.get(), &Controller::changed, this, &RoomComposer::touch);
    connect(m_sends.get(), &Controller::changed, this, &RoomComposer::touch);
    const auto auth = container.read(authStateProvider);
    connect(m_sends.get(), &RoomSends::failed, this, [this, auth](const QString& problem) {
        // A user who sees the room sees the refused message there. A sign-out tells by itself what
        // is lost.
        if (m_isHeld && auth->hasUser())
            failedDialog(problem);
    });
    connect(m_voice.get(), &Controller::changed, this, &RoomComposer::touch);
    connect(m_voice.get(), &VoiceRecorder::recorded, this,
        [this](const auto& note, const auto& name) { attach({ { note, name, "voice" } }); });
    connect(this, &Controller::changed, this, &RoomComposer::noteChange);
}

void RoomComposer::onDispose()
{
    m_drafts.leave();
    m_files->dispose();
    m_voice->dispose();
}

QList<message::WrittenMessage> RoomComposer::drafts() const
{
    if (!m_id)
        return {};
    QList<message::WrittenMessage> drafts { written() };
    drafts.first().problem = m_problem;
    drafts.first().lacksFiles = m_lacksFiles && attachments()->isEmpty();
    auto polls = m_polls;
    if (!polls.isEmpty()) {
        polls.first() = written(poll());
        polls.first().problem = m_polls.first().problem;
    }
    // Polls come back first: they leave room for the text, but the text none for them.
    drafts = polls + drafts;
    drafts.append({ .files = m_files->waiting(), .chatRoomId = m_id });
    return drafts;
}

void RoomComposer::noteChange()
{
    // A request that is still running keeps this composer alive after its page has closed.
    if (isDisposed())
        return;
    const bool hadContent = std::exchange(m_hadContent, canSend());
    if (!m_hadContent)
        m_refused.reset();
    if (hadContent && !m_hadContent)
        closeProblem();
    m_drafts.noteChange();
    takeUp();
}

void RoomComposer::open(qint64 room)
{
    m_id = room;
    loadChats();
    touch();
}

void RoomComposer::setRoom(const ChatRoom& room)
{
    m_room = room;
    m_selection->applySelectionByIds(room.chatIds);
    touch();
}

// Options

void RoomComposer::setApplySignature(bool apply)
{
    choose(&Choices::applySignature,
        apply == m_room.applySignature ? std::nullopt : std::optional(apply));
}

void RoomComposer::setApplyReplacements(bool apply)
{
    choose(&Choices::applyReplacements,
        apply == m_room.applyReplacements ? std::nullopt : std::optional(apply));
}

void RoomComposer::resetExtras()
{
    choose(&Choices::applySignature, std::nullopt);
    choose(&Choices::applyReplacements, std::nullopt);
}

template <class Value>
void RoomComposer::choose(
    Choice<Value> choice, const std::type_identity_t<std::optional<Value>>& value)
{
    m_choices.*choice = value;
    // The choice of an unsent poll is cleared, too: otherwise it would show again.
    if (!value && !m_polls.isEmpty() && !isWriting())
        m_polls.first().*choice = value;
    touch();
}

void RoomComposer::setSplitLong(bool split)
{
    m_splitLong = split;
    touch();
}

message::ChatsExtras RoomComposer::extras() const
{
    if (!m_chats->loading().isLoaded())
        return { true, true };
    QList<message::SendMessageChat> chats;
    for (const auto& messenger : m_selection->recipients())
        chats += messenger.chats;
    return message::chatsExtras(chats);
}

QStringList RoomComposer::messengers(bool takingPolls) const
{
    auto messengers = m_room.messengers();
    messengers.removeIf([=](const QString& messenger) {
        return message::rulesOf(messenger).takesPolls != takingPolls;
    });
    return messengers;
}

void RoomComposer::paste()
{
    if (const auto copied = editor::plainTextOnClipboard(); !copied.isEmpty())
        m_editor->insertAtCursor(copied);
}

void RoomComposer::answer(const message::Message& message)
{
    if (message.removedAt)
        return;
    m_reply = message;
    touch();
}

void RoomComposer::clearReply()
{
    m_reply.reset();
    touch();
}

QString RoomComposer::scheduleLabel() const
{
    const auto& sendAt = chosen(&Choices::sendAt);
    return sendAt ? sendTimeLabel(*sendAt) : QString();
}

void RoomComposer::offerTime(message::SendTimeChoice* choice) const
{
    choice->start(chosen(&Choices::sendAt).value_or(message::scheduleInHour()));
}

bool RoomComposer::schedule(message::SendTimeChoice* choice)
{
    const auto time = choice->confirmed();
    if (time)
        choose(&Choices::sendAt, time);
    return time.has_value();
}

void RoomComposer::clearSchedule() { choose(&Choices::sendAt, std::nullopt); }

void RoomComposer::setHeld(bool isHeld)
{
    m_isHeld = isHeld;
    touch();
}

QString RoomComposer::problem() const
{
    QStringList words;
    if (!m_problem.isEmpty())
        words.append(m_problem);
    if (m_lacksFiles)
        words.append(text(
            "پیام نیمه‌کاره‌ت برگشت، ولی بدون فایل‌هاش.",
            "Your unsent message is back, but without its files."));
    return words.join('\n');
}

void RoomComposer::closeProblem()
{
    m_problem.clear();
    m_lacksFiles = false;
    touch();
}

void RoomComposer::closePollProblem()
{
    m_pollProblem.clear();
    touch();
}

// Sending

message::SendFacts RoomComposer::facts() const
{
    auto facts = attachments()->facts();
    facts.recipients = m_selection->recipients();
    facts.textLength = int(quillDeltaToMarkdown(m_editor->document()).size());
    facts.codePoints = int(m_editor->plainText().trimmed().toUcs4().size());
    facts.splitLong = m_splitLong;
    facts.applySignature = applySignature();
    return facts;
}

bool RoomComposer::isLong() const { return rooms::isLong(facts()); }

QString RoomComposer::objection() const
{
    const auto words = objectionTo(facts(), m_room.chatIds);
    return words.isEmpty() ? objectionToTime(m_choices.sendAt) : words;
}

message::WrittenMessage RoomComposer::written() const
{
    return { .text = m_editor->document(),
        .files = attachments()->written(),
        .forceDocument = attachments()->forceDocument(),
        .recipients = m_selection->recipients(),
        .chatRoomId = m_id,
        .reply = m_reply,
        .applySignature = m_choices.applySignature,
        .applyReplacements = m_choices.applyReplacements,
        .splitLong = m_splitLong,
        .sendAt = m_choices.sendAt,
        .reference = m_refused ? m_refused->reference : std::nullopt };
}

message::WrittenMessage RoomComposer::written(const message::PollDraft& poll) const
{
    // What the user chooses while a text is being written is for that text and for new polls.
    const bool keepsItsOwn = !m_polls.isEmpty() && isWriting();
    const auto taken
        = [&](auto choice) { return keepsItsOwn ? m_polls.first().*choice : chosen(choice); };
    return { .poll = poll,
        .recipients = m_selection->recipients(),
        .chatRoomId = m_id,
        .applySignature = taken(&Choices::applySignature),
        .applyReplacements = taken(&Choices::applyReplacements),
        .sendAt = taken(&Choices::sendAt),
        .reference = m_polls.value(0).reference };
}

void RoomComposer::send()
{
    const auto message = written();
    if (!message.hasContent() || !m_room.id)
        return;
    if (const auto words = objection(); !words.isEmpty()) {
        const bool isLost = attachments()->hasFailed() && !attachments()->isUploading();
        isLost ? failedDialog(words) : warningDialog(words);
        return;
    }
    m_sends->send(message);
    m_editor->setDocument({});
    attachments()->clear();
    m_reply.reset();
    m_choices = {};
    closeProblem();
    m_drafts.save();
    Q_EMIT sent();
}

void RoomComposer::sendPoll(const message::PollDraft& poll)
{
    const auto message = written(poll);
    // The sheet has opened with the first unsent poll.
    if (!m_polls.isEmpty())
        m_polls.removeFirst();
    if (const auto words = objectionToTime(message.sendAt); !words.isEmpty()) {
        m_polls.prepend(message);
        m_pollProblem = pollNotice(words);
        touch();
        warningDialog(words);
        return;
    }
    m_sends->send(message);
    // The text that is being written keeps its time and options.
    if (!isWriting())
        m_choices = {};
    m_pollProblem = m_polls.isEmpty() ? QString() : pollNotice(m_polls.first().problem);
    m_drafts.save();
    Q_EMIT sent();
    touch();
}

// Unsent messages that come back

bool RoomComposer::isWriting() const
{
    return !m_editor->isEmpty() || !m_files->isEmpty() || m_files->isPicking()
        || m_voice->isStarting() || m_voice->isRecording() || m_reply;
}

bool RoomComposer::isFree() const
{
    return !isWriting() && !m_choices.sendAt && !m_isHeld && !m_writing.isActive()
        && problem().isEmpty();
}

void RoomComposer::takeUp()
{
    if (!m_id || isDisposed() || !isFree())
        return;
    // Half-written messages come first: they are seen nowhere else, while a refused one stands in
    // the conversation until it comes back.
    if (const auto waiting = m_outbox->takeWaiting(m_id)) {
        fill(*waiting);
        m_drafts.save();
    } else if (const auto failed = m_sends->takeBack()) {
        const auto refused = failed->unsent();
        fill(refused);
        if (refused.poll.isEmpty()) {
            m_editor->updateSelection(0, int(refused.text.length()) - 1);
            m_refused = refused;
        }
        m_drafts.save();
        m_outbox->takeBack(failed);
    }
}

void RoomComposer::fill(message::WrittenMessage message)
{
    if (message.sendAt && *message.sendAt <= QDateTime::currentDateTime()) {
        message.sendAt.reset();
        if (!message.isBlank())
            message.problem = (message.problem + "\n" + message::lateNotice()).trimmed();
    }
    if (!message.poll.isEmpty()) {
        m_polls.append(message);
        // The sheet opens with the first unsent poll.
        m_pollProblem = pollNotice(m_polls.first().problem);
        touch();
        return;
    }
    m_problem = message.problem;
    m_lacksFiles = message.lacksFiles;
    m_editor->setDocument(message.text);
    m_files->restore(message);
    m_reply = message.reply;
    m_splitLong = message.splitLong;
    m_choices = { .applySignature = message.applySignature,
        .applyReplacements = message.applyReplacements,
        .sendAt = message.sendAt };
    touch();
}

void RoomComposer::noteEdit(qsizetype, qsizetype removed)
{
    const auto refused = std::exchange(m_refused, {});
    // A confirmed text of the larger editor also replaces the whole text, but goes on with it.
    if (!refused || m_isHeld)
        return;
    // During the edit, the editor still has the selection from before. Whoever deletes the text
    // gives the message up.
    const auto& selection = m_editor->selection();
    const bool isAllReplaced = removed > 0 && m_editor->hasSelection() && selection.start() == 0
        && selection.end() == refused->text.length() - 1 && !m_editor->isEmpty();
    const bool isFormattedOnly = m_editor->plainText() == refused->text.plainText();
    if (isAllReplaced && !isFormattedOnly)
        giveBack(*refused);
}

void RoomComposer::giveBack(const message::WrittenMessage& refused)
{
    // Files, a reply or a time that the user has added since are for the new message.
    m_files->remove(refused.files);
    const auto leave = [](auto& own, const auto& itsOwn) {
        if (own == itsOwn)
            own.reset();
    };
    leave(m_reply, refused.reply);
    leave(m_choices.sendAt, refused.sendAt);
    leave(m_choices.applySignature, refused.applySignature);
    leave(m_choices.applyReplacements, refused.applyReplacements);
    closeProblem();
    m_outbox->keep(refused);
    // "Undo" would write the refused text here a second time, so the editor forgets its steps: once
    // the edit has ended.
    QMetaObject::invokeMethod(
        m_editor.get(),
        [editor = m_editor.get()] { editor->setDocument(editor->document(), editor->selection()); },
        Qt::QueuedConnection);
}

}
