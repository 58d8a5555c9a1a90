#include "features/send/send_controller.h"

#include "core/design/toasts.h"
#include "core/rich_text/markdown.h"
#include "core/text/text.h"
#include "features/message/sending/message_form.h"
#include "features/message/sending/scheduled_search.h"
#include "features/send/submission.h"

namespace palindorvex::send {

SendController::SendController(Container& container)
    : m_messages(container.read(message::messageControllerProvider))
    , m_editor(container.read(message::contentControllerProvider))
    , m_attachments(container.read(compose::attachmentsProvider))
    , m_unsent(*container.read(message::unsentFormProvider))
    , m_drafts(container, [this] { return draft(); })
{
    connect(m_messages.get(), &Controller::changed, this, &SendController::follow);
    connect(m_attachments.get(), &Controller::changed, this, &SendController::noteChange);
    connect(
        m_attachments.get(), &compose::Attachments::leftOut, this, [this](const QString& notice) {
            m_error = notice;
            touch();
        });
    connect(
        m_editor.get(), &RichTextController::documentChanged, this, &SendController::noteChange);
    connect(&m_time, &message::SendTimeChoice::changed, this, &SendController::noteChange);
}

void SendController::onDispose()
{
    m_drafts.stop();
    m_editor->disconnect(this);
    m_attachments->disconnect(this);
    m_messages->disconnect(this);
    // A call that still runs keeps this object alive, which must not keep the others.
    m_attachments.reset();
    m_messages.reset();
}

SendController::View SendController::view() const
{
    const auto& state = m_messages->state();
    if (state.isChatLoading)
        return Loading;
    if (m_scheduledMessage)
        return ScheduledDone;
    if (!state.isChatSuccessful && state.platforms.isEmpty())
        return LoadFailed;
    return state.streamStatus.isEmpty() ? Form : Sending;
}

QString SendController::loadError() const
{
    const auto& reason = m_messages->state().message;
    return reason.isEmpty()
        ? text("اینترنتت رو چک کن و دوباره امتحان کن.", "Check your internet and try again.")
        : reason;
}

void SendController::setPoll(const message::PollDraft& poll)
{
    m_poll = poll;
    touch();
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
    if (scheduled && !std::exchange(m_isTimeChosen, true))
        m_time.start(message::scheduleInHour());
    noteChange();
}

QStringList SendController::chosenMessengers(bool takingPolls) const
{
    QStringList names;
    for (const auto& platform : m_messages->state().platforms) {
        if (platform.isChosen() && message::rulesOf(platform.name).takesPolls == takingPolls)
            names.append(platform.name);
    }
    return names;
}

void SendController::deselect(const QStringList& messengers)
{
    for (const auto& messenger : messengers) {
        for (const auto* type : { "publication", "channel", "group", "private" })
            m_messages->toggleAllSelection(messenger, type, false);
    }
}

// Opening the form

void SendController::start(int year, int month, int day)
{
    if (m_unsent.isKept() && m_isHandingOver)
        return;
    // The form of the last visit may still be there.
    m_drafts.stop();
    if (m_unsent.isKept() && message::evaluateSend(facts()).hasContent) {
        returnToForm();
        m_attachments->reclaimPlace();
    } else {
        startAnew();
    }
    // What may be planned already keeps its time, by which it is found again.
    if (year && month && day && !m_mayBeSent)
        preselect({ year, month, day });
    open();
}

void SendController::preselect(SolarDate day)
{
    const auto now = QDateTime::currentDateTime();
    const auto time = QDateTime(fromSolar(day), now.time()).addSecs(60 * 60);
    if (!time.isValid() || time < now)
        return;
    m_time.start(time);
    m_isTimeChosen = true;
    m_scheduled = true;
}

QCoro::Task<> SendController::open()
{
    const Call call(this);
    co_await m_messages->indexChat();
    // Without its chats the draft waits for the next attempt.
    if (call.isOver() || view() != Form || m_drafts.isStarted())
        co_return;
    const auto draft = m_drafts.load();
    if (m_unsent.isKept())
        restoreShared(draft.value_or(SendDraft()));
    else if (draft && m_editor->plainText().trimmed().isEmpty())
        restore(*draft);
    m_recipients = m_messages->getSelectedChatIds();
    m_drafts.start();
}

void SendController::restoreShared(const SendDraft& draft)
{
    m_messages->applySelectionByIds(draft.chats);
    m_messages->setClientReference(draft.reference);
    m_isDraftRestored = true;
    touch();
}

void SendController::restore(const SendDraft& draft)
{
    const bool hasText = !draft.text.plainText().trimmed().isEmpty();
    if (hasText)
        m_editor->setDocument(draft.text);
    if (!draft.chats.isEmpty())
        m_messages->applySelectionByIds(draft.chats);
    if (!m_scheduled && draft.schedule && *draft.schedule > QDateTime::currentDateTime()) {
        m_time.start(*draft.schedule);
        m_isTimeChosen = true;
        m_scheduled = true;
    }
    m_messages->setClientReference(draft.reference);
    if (draft.mayBeSent)
        restoreHandedOver(draft);
    m_lacksFiles = draft.hadFiles;
    m_isDraftRestored = hasText || !m_messages->getSelectedChatIds().isEmpty();
    touch();
}

void SendController::restoreHandedOver(const SendDraft& draft)
{
    m_mayBeSent = true;
    m_error = message::interruptionNotice();
    m_applySignature = !draft.withoutSignature;
    m_applyReplacements = !draft.withoutReplacements;
    m_splitLong = !draft.unsplit;
    m_messages->setReply(draft.reply);
}

SendDraft SendController::draft() const
{
    return { .text = m_editor->document(),
        .chats = m_messages->getSelectedChatIds(),
        .schedule = m_scheduled ? m_time.picked() : std::nullopt,
        .reference = m_messages->clientReference(),
        .mayBeSent = m_mayBeSent || m_isHandingOver,
        .hadFiles = m_lacksFiles || !m_attachments->isEmpty(),
        .reply = m_messages->state().selectedReplyMessage,
        .withoutSignature = !m_applySignature,
        .withoutReplacements = !m_applyReplacements,
        .unsplit = !m_splitLong };
}

QString SendController::draftNote() const
{
    // They may have been added again since.
    return m_lacksFiles && m_attachments->isEmpty()
        ? text("پیام نیمه‌کاره‌ت برگشت، ولی بدون فایل‌هاش.",
            "Your unsent message is back, but without its files.")
        : text("پیام نیمه‌کاره‌ت برگشت.", "Your unsent message is back.");
}

void SendController::follow()
{
    const auto recipients = m_messages->getSelectedChatIds();
    if (std::exchange(m_recipients, recipients) != recipients)
        m_drafts.noteChange();
    if (isAccepted()) {
        m_drafts.clear();
        m_unsent.letGo();
    }
    touch();
}

void SendController::noteChange()
{
    m_drafts.noteChange();
    touch();
}

void SendController::discardDraft()
{
    m_drafts.clear();
    startAnew();
}

void SendController::closeDraftNote()
{
    m_isDraftRestored = false;
    touch();
}

// Sending

message::SendFacts SendController::facts() const
{
    const auto& state = m_messages->state();
    const auto text = m_editor->plainText().trimmed();
    const auto& files = *m_attachments;
    const auto time = m_time.picked();
    return {
        .platforms = state.platforms,
        .textLength = m_poll.isEmpty() ? int(text.size()) : 0,
        .codePoints = int(text.toUcs4().size()),
        .hasFile = files.hasFile() || files.isReading(),
        .fileBytes = files.hasFile() ? std::optional(files.fileBytes().size()) : std::nullopt,
        .albumCount = int(files.album().size()),
        .totalBytes = files.isEmpty() ? std::nullopt : std::optional(files.totalBytes()),
        .formats = files.formats(),
        .forceDocument = files.forceDocument(),
        .fileUploading = files.isReading() || (files.hasFile() && state.isUploading),
        .hasUploadedMedia = files.isUploaded(),
        .albumUploading = files.isAlbumUploading(),
        .albumItemFailed = files.hasAlbumFailed(),
        .hasPoll = !m_poll.isEmpty(),
        .splitLong = m_splitLong,
        .applySignature = m_applySignature,
        .scheduled = m_scheduled,
        .scheduleInFuture
        = time ? std::optional(*time > QDateTime::currentDateTime()) : std::nullopt,
    };
}

QString SendController::objection()
{
    const auto words = objectionTo(facts());
    if (words.isEmpty() && m_scheduled && !m_time.confirmed())
        return m_time.error();
    return words;
}

QString SendController::kind() const
{
    if (!m_poll.isEmpty())
        return "poll";
    if (!m_attachments->album().isEmpty())
        return "album";
    return m_attachments->hasFile() ? "document" : "text";
}

void SendController::submit()
{
    if (isBusy())
        return;
    m_error = objection();
    touch();
    if (m_error.isEmpty())
        handOver();
}

QCoro::Task<> SendController::handOver()
{
    const Call call(this);
    const auto message = written();
    m_sentKind = kind();
    m_isDraftRestored = false;
    m_isHandingOver = true;
    m_unsent.keep(Container::current().read(sendControllerProvider));
    auto storing = message.sendAt ? schedule(message) : store({});
    // The message has its reference now, which the draft keeps.
    m_drafts.pause();

    const auto refusal = co_await std::move(storing);
    if (call.isOver())
        co_return;
    m_isTaken = !refusal || isAccepted();
    m_isHandingOver = false;
    if (refusal) {
        keepForm(*refusal);
        co_return;
    }
    m_drafts.clear();
    m_unsent.letGo();
    if (message.sendAt)
        showScheduled(message);
    touch();
}

void SendController::showScheduled(const message::Message& message)
{
    const auto scheduled = m_messages->state().item.value_or(message);
    const auto chats = m_messages->getSelectedChatIds().size();
    startAnew();
    m_scheduledMessage = scheduled;
    m_scheduledChats = int(chats);
}

QCoro::Task<SendController::Refusal> SendController::schedule(message::Message message)
{
    const Call call(this);
    if (m_mayBeSent) {
        const auto isThere = co_await isScheduled(message);
        if (!isThere)
            co_return isThere.error().message;
        if (call.isOver() || *isThere)
            co_return std::nullopt;
        m_mayBeSent = false;
        m_attachments->reclaimPlace();
    }
    const auto refusal = co_await store(message.sendAt);
    if (call.isOver() || refusal != message::interruptionNotice())
        co_return refusal;
    const auto isThere = co_await isScheduled(message);
    if (isThere && *isThere)
        co_return std::nullopt;
    co_return refusal;
}

QCoro::Task<SendController::Refusal> SendController::store(std::optional<QDateTime> sendAt)
{
    const Call call(this);
    // What is left on is the service's own choice.
    const auto unlessOn = [](bool isOn) { return isOn ? std::nullopt : std::optional(false); };
    m_messages->setExtras(unlessOn(m_applySignature), unlessOn(m_applyReplacements));
    const message::Sending sending { .withMedia = m_attachments->hasFile(),
        .sendAt = sendAt,
        .splitLong = m_splitLong,
        .albumItems = m_attachments->albumItems(),
        .forceDocument = m_attachments->forceDocument() };
    auto storing = m_poll.isEmpty() ? m_messages->store(sending)
                                    : m_messages->storePoll(m_poll.toJson(), sendAt);
    const bool isTaken = co_await std::move(storing);
    co_return isTaken || call.isOver() ? std::nullopt : Refusal(m_messages->state().message);
}

message::Message SendController::written() const
{
    const auto& state = m_messages->state();
    message::Message message { .sendAt = m_scheduled ? m_time.picked() : std::nullopt };
    if (m_poll.isEmpty()) {
        message.content = quillDeltaToMarkdown(m_editor->document());
        message.fileName = m_attachments->fileName();
        for (const auto& file : m_attachments->album())
            message.albumItemNames.append(file.name);
    } else {
        message.poll = m_poll.toJson();
    }
    if (state.selectedReplyMessage)
        message.replyToId = state.selectedReplyMessage->id;
    for (const auto& platform : state.platforms) {
        message::PlatformChatIndex chosen { platform.name };
        for (const auto& chat : platform.chats) {
            if (chat.isSelected)
                chosen.chats.append({ .title = chat.title });
        }
        message.chats.append(chosen);
    }
    return message;
}

QCoro::Task<ServiceResult<bool>> SendController::isScheduled(message::Message message)
{
    const Call call(this);
    const auto service = Container::current().read(message::messageServiceProvider);
    const auto found = co_await findScheduled(service, std::move(message));
    if (!found)
        co_return found.error();
    if (!call.isOver() && *found)
        m_messages->setData(**found);
    co_return found->has_value();
}

void SendController::keepForm(const QString& reason)
{
    // What did not get out of this device says nothing about an earlier attempt.
    const bool isSettled = !m_messages->state().streamStatus.isEmpty();
    m_mayBeSent = reason == message::interruptionNotice() || (m_mayBeSent && !isSettled);
    // It stays in the form when the notice has gone.
    m_error = m_mayBeSent ? message::interruptionNotice() : reason;
    // What the service has, the outcome follows and explains by itself.
    if (!isAccepted()) {
        m_drafts.resume();
        m_drafts.noteChange();
        if (!reason.isEmpty())
            failedDialog(reason);
    }
    touch();
}

bool SendController::isAccepted() const
{
    // The service names the message as soon as it has it.
    return m_isTaken || (m_isHandingOver && m_messages->state().sendMessageId);
}

message::Message SendController::scheduledMessage() const
{
    const auto& current = m_messages->state().item;
    const auto scheduled = m_scheduledMessage.value_or(message::Message());
    return current && current->id == scheduled.id ? *current : scheduled;
}

void SendController::onReset()
{
    m_poll = {};
    m_applySignature = true;
    m_applyReplacements = true;
    m_scheduled = false;
    m_error.clear();
    m_isDraftRestored = false;
    m_isHandingOver = false;
    m_isTaken = false;
    m_unsent.letGo();
    m_mayBeSent = false;
    m_lacksFiles = false;
    m_scheduledMessage.reset();
    m_attachments->clear();
    m_messages->restartSendMessage();
    m_drafts.resume();
}

void SendController::returnToForm()
{
    const auto recipients = m_messages->getSelectedChatIds();
    m_messages->restartSendMessage(false, true);
    m_messages->applySelectionByIds(recipients);
}

void SendController::backFromSending()
{
    if (m_messages->state().streamStatus != "finished")
        infoDialog(text("ارسال هنوز تموم نشده؛ چند لحظه صبر کن.", "Still sending — one moment."));
    else if (isAccepted())
        startAnew();
    else
        returnToForm();
}

}
