#include "features/rooms/sending/room_composer.h"

#include "core/design/toasts.h"
#include "core/rich_text/markdown.h"
#include "core/rich_text/styling.h"
#include "core/text/text.h"
#include "editor/clipboard.h"
#include "features/rooms/sending/room_objection.h"
#include "features/rooms/sending/send_time_label.h"

#include <QQmlEngine>

namespace palindorvex::rooms {

using namespace std::chrono_literals;

namespace {

constexpr auto pauseInWriting = 1s;
/// Whoever empties the composer by hand is about to write something else.
constexpr auto pauseAfterEmptying = 5s;
/// Many people look at the keyboard while they begin.
constexpr auto timeToNotice = 4s;

void tellOfRefusal(compose::Attachments::Refusal refusal)
{
    switch (refusal) {
    case compose::Attachments::AllTooLarge:
        failedDialog(text("حجم فایل نباید بیش از ۵۰ مگابایت باشد", "Files can be up to 50 MB"));
        break;
    case compose::Attachments::SomeTooLarge:
        warningDialog(
            text("برخی فایل‌ها بزرگ‌تر از ۵۰ مگابایت بودند",
                "Some files were over 50 MB"));
        break;
    case compose::Attachments::NotAllowed:
        warningDialog(
            text("برخی فایل‌ها مجاز نبودند و اضافه نشدند",
                "Some files aren't allowed and were left out"));
    }
}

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
    , m_file(attachmentsOfItsOwn(container))
    , m_album(attachmentsOfItsOwn(container))
    , m_voice(std::make_shared<VoiceRecorder>(container))
    , m_recentFiles(container)
    , m_drafts(container, [this] { return drafts(); })
{
    // Otherwise QML deletes it.
    QQmlEngine::setObjectOwnership(m_editor.get(), QQmlEngine::CppOwnership);
    compose::Attachments::takeTurns(*m_file, *m_album);
    m_writing.setSingleShot(true);
    connect(&m_writing, &QTimer::timeout, this, &RoomComposer::takeUp);
    connect(m_editor.get(), &RichTextController::replaced, this, &RoomComposer::noteEdit);
    connect(m_editor.get(), &RichTextController::documentChanged, this, [this] {
        m_isUsed = true;
        m_writing.start(m_editor->isEmpty() ? pauseAfterEmptying : pauseInWriting);
        touch();
    });
    // Also those of a messenger that is back.
    connect(m_chats.get(), &Controller::changed, this,
        [this] { m_selection->applySelectionByIds(m_room.chatIds); });
    connect(m_outbox.get(), &Controller::changed, this, &RoomComposer::takeUp);
    connect(m_selection.get(), &Controller::changed, this, &RoomComposer::touch);
    connect(m_sends.get(), &Controller::changed, this, &RoomComposer::touch);
    // Otherwise the conversation shows it, and then the composer.
    const auto auth = container.read(authStateProvider);
    connect(m_sends.get(), &RoomSends::failed, this, [this, auth](const QString& problem) {
        // A sign-out tells by itself what is lost.
        if (m_isHeld && auth->hasUser())
            failedDialog(problem);
    });
    connect(m_voice.get(), &Controller::changed, this, &RoomComposer::touch);
    connect(m_voice.get(), &VoiceRecorder::recorded, this, &RoomComposer::attachVoice);
    connect(this, &Controller::changed, this, &RoomComposer::noteChange);
}

std::shared_ptr<compose::Attachments> RoomComposer::attachmentsOfItsOwn(Container& container)
{
    auto attachments = std::make_shared<compose::Attachments>(container);
    attachments->setTaker([this](const auto& files) { attach(files); });
    connect(attachments.get(), &Controller::changed, this, &RoomComposer::touch);
    attachments->setTeller(tellOfRefusal);
    return attachments;
}

void RoomComposer::onDispose()
{
    makeWayForText();
    m_drafts.leave();
    m_file->dispose();
    m_album->dispose();
    m_voice->dispose();
}

QList<message::WrittenMessage> RoomComposer::drafts() const
{
    if (!m_id)
        return {};
    QList<message::WrittenMessage> drafts { written() };
    drafts.first().problem = m_problem;
    drafts.first().lacksFiles = m_lacksFiles && next()->isEmpty();
    auto polls = m_polls;
    if (!polls.isEmpty()) {
        polls.first() = written(poll());
        polls.first().problem = m_polls.first().problem;
    }
    drafts += polls;
    if (next() != m_file)
        drafts.append({ .files = m_file->written(), .chatRoomId = m_id });
    return drafts;
}

void RoomComposer::noteChange()
{
    // An answer that still comes keeps the controllers of a page that has gone.
    if (isDisposed())
        return;
    if (m_file->isPicking() || m_album->isPicking())
        makeWay();
    const bool hadContent = std::exchange(m_hadContent, canSend());
    if (!m_hadContent)
        m_reference.reset();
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

void RoomComposer::loadChats()
{
    if (!m_chats->loading().isLoaded())
        m_chats->load();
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
    m_unseen = {};
    // Taken back, it is not to show again.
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
    makeWay();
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
    // What came back right before isn't seen meanwhile.
    if (!m_unseen.hasExpired())
        m_unseen = isHeld ? QDeadlineTimer(QDeadlineTimer::Forever) : QDeadlineTimer(timeToNotice);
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
    m_unseen = {};
    m_problem.clear();
    m_lacksFiles = false;
    touch();
}

void RoomComposer::closePollProblem()
{
    m_pollProblem.clear();
    touch();
}

// Files

void RoomComposer::attach(const QList<compose::Attachments::File>& files)
{
    makeWay();
    // What is left of an album is a single file like any other.
    if (m_album->hasFile() && m_file->isEmpty())
        std::swap(m_album, m_file);
    (files.size() > 1 || m_album->hasFile() ? m_album : m_file)->attach(files);
    if (files.size() == 1)
        m_recentFiles.add(files.first().name, files.first().bytes.size());
}

void RoomComposer::attachVoice(const QByteArray& recording, const QString& name)
{
    m_album->clear();
    m_file->attach({ { recording, name, "voice" } });
}

bool RoomComposer::isCompressible() const
{
    return next()->hasFile() && next()->files().first().kind.isEmpty()
        && compose::isCompressible(next()->fileName());
}

// Sending

message::SendFacts RoomComposer::facts() const
{
    auto facts = next()->facts();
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
        .files = next()->written(),
        .forceDocument = next()->forceDocument(),
        .recipients = m_selection->recipients(),
        .chatRoomId = m_id,
        .reply = m_reply,
        .applySignature = m_choices.applySignature,
        .applyReplacements = m_choices.applyReplacements,
        .splitLong = m_splitLong,
        .sendAt = m_choices.sendAt,
        .reference = m_reference };
}

message::WrittenMessage RoomComposer::written(const message::PollDraft& poll) const
{
    // What is chosen beside a text is the text's, and a new poll's.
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
    makeWayForText();
    const auto message = written();
    if (message.isBlank() || !m_room.id)
        return;
    if (const auto words = objection(); !words.isEmpty()) {
        const bool isLost = next()->hasFailed() && !next()->isUploading();
        isLost ? failedDialog(words) : warningDialog(words);
        return;
    }
    m_sends->send(message);
    m_editor->setDocument({});
    m_writing.start(pauseInWriting);
    next()->clear();
    m_reply.reset();
    m_choices = {};
    m_reference.reset();
    closeProblem();
    m_drafts.save();
    Q_EMIT sent();
}

void RoomComposer::sendPoll(const message::PollDraft& poll)
{
    const auto message = written(poll);
    // What it began with was one of them.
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

// What comes back

bool RoomComposer::isWriting() const
{
    return !m_editor->isEmpty() || !m_file->isEmpty() || !m_album->isEmpty() || m_file->isPicking()
        || m_album->isPicking() || m_voice->isStarting() || m_voice->isRecording() || m_reply;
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
    // One that failed stands in the conversation meanwhile.
    if (const auto waiting = m_outbox->takeWaiting(m_id)) {
        // What stands there from the beginning is seen, and gone on with.
        const bool isNews = m_isUsed;
        fill(*waiting);
        if (!isNews)
            m_unseen = {};
        m_drafts.save();
    } else if (const auto failed = m_sends->takeBack()) {
        fill(failed->unsent());
        m_drafts.save();
        m_outbox->takeBack(failed);
    }
}

void RoomComposer::fill(message::WrittenMessage message)
{
    if (message.sendAt && *message.sendAt <= QDateTime::currentDateTime()) {
        message.sendAt.reset();
        message.problem = (message.problem + "\n" + message::lateNotice()).trimmed();
    }
    if (!message.poll.isEmpty()) {
        m_polls.append(message);
        // Of the one that opens: another one may have come before.
        m_pollProblem = pollNotice(m_polls.first().problem);
        touch();
        return;
    }
    m_problem = message.problem;
    m_lacksFiles = message.lacksFiles;
    m_reference = message.reference;
    m_editor->setDocument(message.text);
    const auto& files = message.files.size() > 1 ? m_album : m_file;
    files->restore(message.files);
    files->setForceDocument(message.forceDocument);
    m_reply = message.reply;
    m_splitLong = message.splitLong;
    m_choices = { .applySignature = message.applySignature,
        .applyReplacements = message.applyReplacements,
        .sendAt = message.sendAt };
    m_returned = message.text;
    if (canSend())
        m_unseen.setRemainingTime(timeToNotice);
    touch();
}

void RoomComposer::makeWay()
{
    const auto begunAt = std::exchange(m_begunAt, {});
    if (std::exchange(m_unseen, {}).hasExpired())
        return;
    const RichText begun(begunAt ? begunText(*begunAt) : TextPiece());
    auto returned = written();
    returned.text = m_returned;
    returned.problem = m_problem;
    returned.lacksFiles = m_lacksFiles;
    next()->clear();
    m_reply.reset();
    m_choices = {};
    m_reference.reset();
    closeProblem();
    m_editor->setDocument(begun);
    m_outbox->keep(returned);
    m_drafts.save();
}

void RoomComposer::noteEdit(qsizetype place, qsizetype removed)
{
    if (m_begunAt || m_unseen.hasExpired())
        return;
    // Whoever has put the caret into it has seen it.
    if (removed > 0 || (place > 0 && place < m_returned.length() - 1)) {
        m_unseen = {};
        return;
    }
    m_begunAt = place;
    // The editor is still busy. Whoever sends or leaves before that has it done at once.
    QMetaObject::invokeMethod(this, &RoomComposer::makeWayForText, Qt::QueuedConnection);
}

void RoomComposer::makeWayForText()
{
    // More may have happened in the same turn.
    if (m_begunAt)
        makeWay();
}

TextPiece RoomComposer::begunText(qsizetype place) const
{
    const auto& text = m_editor->document();
    auto begun = text.piece(place, std::max<qsizetype>(0, text.length() - m_returned.length()));
    // It goes on as bold as what it was written beside.
    const auto inherited = typedStyle(m_returned, place, 0);
    for (auto& insert : begun)
        insert.attributes.removeIf(
            [&](const auto& style) { return inherited.value(style.key()) == style.value(); });
    return begun;
}

}
