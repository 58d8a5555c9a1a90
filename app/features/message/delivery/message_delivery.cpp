/*
 * Lets a controller refresh, retry, cancel, reschedule, edit and delete sent messages. Each
 * operation awaits the service and then writes the answer into m_state, followed by touch to make
 * it known. Answers from refreshes and retries pass through takeDelivery, while the other
 * operations copy just the fields they concern. A Call is held across the wait, and once it is
 * over the state stays untouched. Retries, cancellations and edits raise m_operations, by which a
 * refresh notices that its answer may be outdated.
 */
#include "features/message/sending/message_controller.h"

#include "core/design/toasts.h"
#include "core/text/text.h"
#include "features/message/delivery/outcomes.h"

namespace palindorvex::message {

namespace {

constexpr qsizetype mostRefreshed = 5;

// Keeps the order and drops whatever exceeds the limit: 7, 7, 8, 9, 10, 11, 12 becomes 7, 8, 9,
// 10, 11.
QList<int> firstDistinct(const QList<int>& ids)
{
    QList<int> distinct;
    for (const int id : ids) {
        if (!distinct.contains(id) && distinct.size() < mostRefreshed)
            distinct.append(id);
    }
    return distinct;
}

/// Why the service did not do as asked.
QString refusal(const ServiceResult<ShowResponse>& answer)
{
    // A refusal comes as a response with its own message, whereas a request that failed altogether
    // carries the text in its error.
    return answer ? answer->message : answer.error().message;
}

}

QCoro::Task<> MessageController::refreshDeliveryStatuses(
    QList<int> ids, std::optional<int> chatRoomId)
{
    const Call call(this);
    for (const int id : firstDistinct(ids)) {
        // Tested before each id and not just once, because an operation can begin while the
        // previous answer is awaited. The remaining ids are then left for a later refresh.
        if (m_state.isLoadingStore || m_state.isLoadingRetry || m_state.isLoadingEdit)
            co_return;
        if (m_refreshing.contains(id))
            continue;
        // The mark stays during the wait, so an overlapping refresh skips this id instead of
        // asking twice.
        m_refreshing.insert(id);
        // If a retry starts during the wait, the counter goes from 4 to 5, say, and the answer is
        // dropped below, since it may describe the message before that retry.
        const auto operations = m_operations;
        const auto answer = co_await m_service->show(id, chatRoomId);
        if (call.isOver())
            co_return;
        m_refreshing.remove(id);
        if (answer && answer->status && operations == m_operations)
            takeDelivery(answer->data);
    }
}

void MessageController::takeDelivery(const Message& fresh)
{
    // The text and its edit result are left alone here; only delivery, plan and removal are taken
    // over.
    update(fresh.id, [&](Message& message) {
        message.platformStatus = fresh.platformStatus;
        message.chats = fresh.chats;
        message.status = fresh.status;
        message.sendAt = fresh.sendAt;
        message.isCancelled = fresh.isCancelled;
        message.canCancel = fresh.canCancel;
        message.removedAt = fresh.removedAt;
        message.removal = fresh.removal;
        message.removalRequested = fresh.removalRequested;
    });
    if (m_state.sendMessageId == fresh.id) {
        // The message sent last has its own delivery display in the state, which must follow too.
        // An item that is already set is not replaced at this point.
        showDelivery(m_state.platforms, fresh);
        if (!m_state.item)
            m_state.item = fresh;
    }
    // The notice goes only if it is still the one about the interruption, so that any other
    // message stays visible.
    if (m_unconfirmed.settle(fresh)) {
        m_state.unconfirmedDeliveryIds = m_unconfirmed.ids();
        if (m_state.message == interruptionNotice())
            m_state.message.clear();
    }
    touch();
}

void MessageController::awaitDelivery(int id, const QSet<QString>& messengers)
{
    // The ids in the state mirror m_unconfirmed and have to be copied after each change to it.
    // Calling touch is left to the caller.
    m_unconfirmed.add(id, messengers);
    m_state.unconfirmedDeliveryIds = m_unconfirmed.ids();
}

QCoro::Task<bool> MessageController::retry(
    int id, std::optional<QString> platform, std::optional<int> chatRoomId)
{
    // While the delivery is unconfirmed, the earlier attempt may have got through, so another one
    // is turned down before anything is sent.
    if (m_state.isLoadingRetry || isUnconfirmed(id))
        co_return false;
    const Call call(this);
    ++m_operations;
    m_state.isLoadingRetry = true;
    m_state.isSuccessful = false;
    // Without a platform this is empty, just as when no retry runs, so isLoadingRetry is what
    // tells the two apart.
    m_state.retryingPlatform = platform.value_or(QString());
    touch();

    const auto answer = co_await m_service->retry(id, platform, chatRoomId);
    if (call.isOver())
        co_return false;
    m_state.isLoadingRetry = false;
    m_state.retryingPlatform.clear();
    report(answer);
    // The status is not tested, so a refusal that carries data still updates the message.
    if (answer && answer->hasData)
        takeDelivery(answer->data);
    // With the answer lost, nobody knows whether the retry worked. The message is therefore
    // followed for the named messenger, or for those that could be retried by what is known here.
    // The notice is set after report, so that report cannot replace it.
    if (!answer && isAnswerLost(answer.error())) {
        m_state.message = interruptionNotice();
        awaitDelivery(id, platform ? QSet<QString> { *platform } : retryableMessengers(id));
    }
    touch();
    co_return m_state.isSuccessful;
}

QSet<QString> MessageController::retryableMessengers(int id) const
{
    // The open item takes precedence over the list entry with the same id. A message found in
    // neither place yields an empty set.
    const auto listed = std::ranges::find(m_state.items, id, &Message::id);
    const Message* message = m_state.item && m_state.item->id == id ? &*m_state.item
        : listed != m_state.items.end()                             ? &*listed
                                                                    : nullptr;
    QSet<QString> messengers;
    if (!message)
        return messengers;
    for (const auto& messenger : message->platformStatus) {
        if (messenger.canRetry())
            messengers.insert(messenger.name);
    }
    return messengers;
}

QCoro::Task<bool> MessageController::cancelScheduled(int id)
{
    const Call call(this);
    ++m_operations;
    m_state.isLoadingShow = true;
    m_state.isSuccessful = false;
    m_state.message.clear();
    touch();

    const auto answer = co_await m_service->cancelScheduled(id);
    if (call.isOver())
        co_return false;
    m_state.isLoadingShow = false;
    if (report(answer)) {
        // Copies only what a cancellation affects, and only once report has accepted the answer,
        // so a refusal leaves the message as it was.
        update(id, [&](Message& message) {
            message.canCancel = answer->data.canCancel;
            message.isCancelled = answer->data.isCancelled;
            message.platformStatus = answer->data.platformStatus;
        });
        refreshItem(answer->data);
    }
    touch();
    co_return m_state.isSuccessful;
}

QCoro::Task<std::optional<QString>> MessageController::reschedule(int id, QDateTime time)
{
    const Call call(this);
    const auto answer = co_await m_service->reschedule(id, time);
    // An empty result means success, and a text is the reason for the refusal. The caller gets
    // either one even if the call is over by then.
    if (!answer || !answer->status)
        co_return refusal(answer);
    if (!call.isOver()) {
        update(id, [&](Message& message) {
            // If the service names no time, the requested one is shown.
            message.sendAt = answer->data.sendAt.value_or(time);
            message.isCancelled = answer->data.isCancelled;
            message.canCancel = answer->data.canCancel;
        });
        touch();
    }
    co_return std::nullopt;
}

QCoro::Task<Result<Message, QString>> MessageController::edit(int id, QString content)
{
    const Call call(this);
    ++m_operations;
    m_state.isLoadingEdit = true;
    m_state.isSuccessful = false;
    m_state.message.clear();
    touch();

    const auto answer = co_await m_service->edit(id, content);
    // Only the work on the state depends on the call. The result below is returned in any case, so
    // the caller still learns how the edit went.
    if (!call.isOver()) {
        m_state.isLoadingEdit = false;
        if (report(answer)) {
            update(id, [&](Message& message) {
                message.content = answer->data.content;
                message.platformStatus = answer->data.platformStatus;
                message.editedAt = answer->data.editedAt;
                message.edit = answer->data.edit;
            });
            refreshItem(answer->data);
        }
        touch();
    }
    if (!answer || !answer->status)
        co_return refusal(answer);
    co_return answer->data;
}

QCoro::Task<Result<Message, QString>> MessageController::removeFromMessengers(
    int id, bool deleteSource)
{
    const Call call(this);
    const auto answer = co_await m_service->remove(id, deleteSource);
    if (!answer || !answer->status)
        co_return refusal(answer);
    // Unlike an edit, a deletion sets no loading flag and reports nothing in the state; a refusal
    // reaches the caller only as the returned text.
    if (!call.isOver()) {
        update(id, [&](Message& message) {
            message.removedAt = answer->data.removedAt;
            message.removal = answer->data.removal;
            message.removalRequested = answer->data.removalRequested;
            message.platformStatus = answer->data.platformStatus;
        });
        refreshItem(answer->data);
        touch();
    }
    co_return answer->data;
}

QCoro::Task<> MessageController::tellRemoval(int id, bool deleteSource)
{
    const Call call(this);
    const auto removed = co_await removeFromMessengers(id, deleteSource);
    if (call.isOver())
        co_return;
    // A refusal without a text falls back to the general failure message. A pending removal gets
    // its own wording because its results per messenger are not final yet.
    if (!removed)
        failedDialog(removed.error().isEmpty() ? unexpectedFailure().message : removed.error());
    else if (removed->isRemovalPending())
        successDialog(text(
            "ارسال به چت‌هایی که هنوز نرسیده متوقف می‌شه و هر جا رفته باشه، بعد از تموم شدن ارسال حذف می‌شه.",
            "Sending stops for the chats it hasn't reached yet, and it's deleted wherever it was sent once sending is done."));
    else
        showRemovalOutcome(*removed);
}

}
