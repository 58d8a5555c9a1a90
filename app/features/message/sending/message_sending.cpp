#include "features/message/sending/message_controller.h"

#include "core/rich_text/markdown.h"
#include "features/message/schedule/schedule.h"
#include "features/message/sending/message_form.h"
#include "features/message/sending/send_rules.h"

namespace palindorvex::message {

namespace {

QString chosenChats(const QList<SendMessagePlatform>& platforms)
{
    QStringList ids;
    for (const auto& platform : platforms) {
        for (const auto& chat : platform.chats) {
            if (chat.isSelected)
                ids.append(QString::number(chat.id));
        }
    }
    return ids.join(',');
}

QString formMarkdown()
{
    return quillDeltaToMarkdown(Container::current().read(contentControllerProvider)->document());
}

void clearForm() { Container::current().read(contentControllerProvider)->clear(); }

}

QCoro::Task<bool> MessageController::store(Sending sending) { return send(std::move(sending), {}); }

QCoro::Task<bool> MessageController::storePoll(
    Json poll, std::optional<QDateTime> sendAt, bool isCallerClosed, std::optional<int> chatRoomId)
{
    return send({ .sendAt = sendAt, .isCallerClosed = isCallerClosed, .chatRoomId = chatRoomId },
        std::move(poll));
}

void MessageController::setExtras(
    std::optional<bool> applySignature, std::optional<bool> applyReplacements)
{
    m_applySignature = applySignature;
    m_applyReplacements = applyReplacements;
}

QCoro::Task<bool> MessageController::send(Sending sending, std::optional<Json> poll)
{
    if (m_state.isLoadingStore)
        co_return false;
    ++m_operations;
    auto message = requestFor(sending, poll);
    if (sending.withMedia && m_state.media && m_state.media->size > largestAttachment)
        co_return refuseToSend("حجم فایل نباید بیشتر از ۵۰ مگابایت باشد.");

    for (auto& platform : m_state.platforms)
        platform.forgetProgress();
    m_state.isLoadingStore = true;
    m_state.message.clear();
    m_state.item.reset();
    m_state.sendMessageId = 0;
    touch();
    if (message.sendAt)
        co_return co_await sendLater(std::move(message), !sending.markdownContent && !poll);
    if (sending.isCallerClosed)
        co_return refuseToSend({});
    co_return co_await sendNow(std::move(message));
}

StoreRequest MessageController::requestFor(const Sending& sending, const std::optional<Json>& poll)
{
    StoreRequest message;
    if (!poll)
        message.content = sending.markdownContent ? *sending.markdownContent : formMarkdown();
    if (sending.withMedia && m_state.media)
        message.mediaId = m_state.media->id;
    if (sending.sendAt)
        message.sendAt = sendTimeText(*sending.sendAt);
    if (!sending.chatRoomId)
        message.chats = chosenChats(m_state.platforms);
    message.chatRoomId = sending.chatRoomId;
    if (m_state.selectedReplyMessage)
        message.replyTo = m_state.selectedReplyMessage->id;
    if (!sending.albumItems.isEmpty())
        message.albumItems = sending.albumItems;
    if (sending.forceDocument && sending.withMedia)
        message.forceDocument = true;
    message.splitLongMessages = sending.splitLong;
    message.splitLongCaptions = sending.splitLong;
    message.poll = poll;
    message.applySignature = std::exchange(m_applySignature, {});
    message.applyReplacements = std::exchange(m_applyReplacements, {});
    return message;
}

bool MessageController::refuseToSend(const QString& reason)
{
    m_state.isLoadingStore = false;
    m_state.isSuccessful = false;
    m_state.message = reason;
    touch();
    return false;
}

QCoro::Task<bool> MessageController::sendLater(StoreRequest message, bool isFromEditor)
{
    const Call call(this);
    const auto answer = co_await m_service->store(std::move(message));
    if (call.isOver())
        co_return false;
    if (!answer) {
        // An answer that can't be read may be a yes.
        const bool isUnknown = !answer.error().transport || isAnswerLost(answer.error());
        co_return refuseToSend(isUnknown ? interruptionNotice() : answer.error().message);
    }
    if (answer->hasData)
        m_state.item = answer->data;
    if (!answer->status)
        co_return refuseToSend(answer->message);

    if (isFromEditor)
        clearForm();
    m_state.isLoadingStore = false;
    m_state.isSuccessful = true;
    m_state.message = answer->message;
    m_account->updateIntro("message");
    touch();
    co_return true;
}

QCoro::Task<bool> MessageController::sendNow(StoreRequest message)
{
    const Call call(this);
    const auto send = m_sends.take();
    const auto isFollowed = [&] { return !call.isOver() && m_sends.isNewest(send); };
    const auto session = m_auth->session();
    // Named before the first wait, so that the caller can store the name at once.
    auto body = toJson(message);
    const auto reference = toJsonString(m_clientReference.of(body));
    body.get_object()["client_ref"] = reference;

    const auto token = co_await m_immediateSend->freshToken();
    if (call.isOver())
        co_return false;
    if (!token)
        co_return refuseToSend(token.error().message);

    m_state.streamStatus = "running";
    m_stream = CancelToken();
    touch();
    const auto outcome = co_await m_immediateSend->post(
        std::move(body), *token,
        [&](const SendProgress& progress) {
            if (isFollowed())
                showProgress(progress);
        },
        *m_stream);
    if (!isFollowed())
        co_return false;
    m_state.streamStatus = "finished";
    // Signed out meanwhile: the next user has nothing to do with it.
    if (session != m_auth->session())
        co_return refuseToSend({});
    if (outcome.kind == SendOutcome::Unreached) {
        m_state.streamStatus.clear();
        co_return refuseToSend(outcome.message);
    }
    finishSending(outcome);
    co_return m_state.isSuccessful;
}

void MessageController::showProgress(const SendProgress& progress)
{
    if (progress.messageId)
        m_state.sendMessageId = *progress.messageId;
    for (auto& platform : m_state.platforms) {
        if (platform.name != progress.platform)
            continue;
        platform.sendStatus = progress.status;
        platform.sendStatusMessage = progress.statusMessage;
        platform.successCount = progress.successCount;
        platform.failedCount = progress.failedCount;
    }
    touch();
}

void MessageController::finishSending(const SendOutcome& outcome)
{
    m_state.isLoadingStore = false;
    m_state.isSuccessful = outcome.isAccepted();
    m_state.message = outcome.message;
    if (const auto queued = queuedSendMessageId(outcome.queued)) {
        m_state.sendMessageId = *queued;
        m_state.platforms = queuedSendPlatforms(m_state.platforms, outcome.queued);
    }
    if (outcome.isAccepted()) {
        m_clientReference.forget();
        m_account->updateIntro("message");
    } else if (outcome.kind == SendOutcome::Broken && m_state.sendMessageId) {
        QSet<QString> awaited;
        for (const auto& platform : m_state.platforms) {
            if (platform.sendStatus != Delivery::NotChosen)
                awaited.insert(platform.name);
        }
        awaitDelivery(m_state.sendMessageId, awaited);
    }
    touch();
    if (m_state.sendMessageId)
        refreshDeliveryStatuses({ m_state.sendMessageId });
}

void MessageController::restartSendMessage(bool clearEditor, bool keepMedia)
{
    deselectAllChats();
    if (clearEditor)
        clearForm();
    // The service has the last message: the same text again is a new one.
    if (m_state.sendMessageId)
        m_clientReference.forget();
    // It may still be on its way, and its end must not come over the next one.
    if (m_state.streamStatus == "running") {
        m_sends.invalidate();
        m_state.isLoadingStore = false;
    }
    m_state.streamStatus.clear();
    m_state.sendMessageId = 0;
    if (!keepMedia)
        restartMedia();
}

}
