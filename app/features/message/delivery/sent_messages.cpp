/*
 * Carries out what the user does to sent messages and spreads each answer to the pages through
 * messageChanged. Edits, deletions, cancellations and new send times run through change, while
 * show and retry ask the service themselves; all of them end in announce, which puts the answer in
 * order and settles unclear deliveries. A question must be opened before its request and live
 * until the answer is announced, or newer changes could be overwritten. The functions that tell
 * the user await these operations and stay silent once their call is over.
 */
#include "features/message/delivery/sent_messages.h"

#include "core/design/toasts.h"
#include "core/text/text.h"
#include "features/message/delivery/messenger_results.h"
#include "features/message/schedule/send_time_choice.h"
#include "features/message/sending/immediate_send.h"

namespace palindorvex::message {

namespace {

using enum MessagePart;

constexpr qsizetype mostRefreshed = 5;

// The ids are asked for one after another, so this limit also bounds how long a refresh takes.
// Later ids are dropped, not queued.
QList<qint64> firstDistinct(const QList<qint64>& ids)
{
    QList<qint64> distinct;
    for (const auto id : ids) {
        if (!distinct.contains(id) && distinct.size() < mostRefreshed)
            distinct.append(id);
    }
    return distinct;
}

// Works on the message it is given, so retry can apply it to the service's answer as well as to
// the page's own copy.
QSet<QString> retryableMessengers(const Message& message)
{
    QSet<QString> messengers;
    for (const auto& messenger : message.platformStatus) {
        if (messenger.canRetry())
            messengers.insert(messenger.name);
    }
    return messengers;
}

// The keys "edit:7" and "retry:7" differ, so only the same operation on the same message counts as
// a repetition.
QString keyOf(const char* operation, qint64 id) { return operation + QString::number(id); }

/// The answer to a new send time. Where the service names no time, it has taken the wanted one.
QCoro::Task<ServiceResult<ShowResponse>> withTime(
    QCoro::Task<ServiceResult<ShowResponse>> moving, WrittenTime time)
{
    auto answer = co_await std::move(moving);
    // The announcement copies the send time to every page, so an empty one would wipe out the time
    // shown there.
    if (answer && answer->status)
        answer->data.sendAt = answer->data.sendAt.value_or(time);
    co_return answer;
}

/// The answer to a cancellation. When the service refuses because the message was cancelled before,
/// that counts as a success.
QCoro::Task<ServiceResult<ShowResponse>> cancelledByNow(
    QCoro::Task<ServiceResult<ShowResponse>> cancelling)
{
    auto answer = co_await std::move(cancelling);
    // Turned into a success, the answer is announced like any other. The refusal text must go,
    // since tellCancel would show it as the success message.
    if (answer && !answer->status && answer->data.isCancelled) {
        answer->status = true;
        answer->message.clear();
    }
    co_return answer;
}

}

void SentMessages::onReset()
{
    // A refresh whose call is over returns without removing its id, which would block that message
    // from later refreshes if the set were kept.
    m_unclear = {};
    m_refreshing.clear();
}

void SentMessages::announce(const MessageChanges::Question& question, const Message& answer,
    MessageParts made, MessageParts seen)
{
    // The message is settled from the change and not from the raw answer, because add may have
    // replaced outdated progress with newer.
    const auto change = m_changes.add(question, answer, made, seen);
    if ((made | seen) & Progress)
        m_unclear.settle(change.fresh);
    Q_EMIT messageChanged(change);
    touch();
}

QCoro::Task<ServiceResult<ShowResponse>> SentMessages::show(
    qint64 id, std::optional<qint64> chatRoomId)
{
    const Call call(this);
    // Opened before the request, so that a change noted during the wait gets a higher number and
    // prevails over this answer.
    const MessageChanges::Question question(m_changes);
    auto answer = co_await m_service->show(id, chatRoomId);
    if (!call.isOver() && answer && answer->status) {
        // announce works on a copy, so the answer returned to the caller has to be brought up to
        // date separately. Nothing counts as made, as reading changes nothing; Text together with
        // delivery covers all five parts.
        m_changes.bringUpToDate(question, answer->data);
        announce(question, answer->data, {}, Text | delivery);
    }
    co_return answer;
}

QCoro::Task<> SentMessages::refreshDeliveryStatuses(
    QList<qint64> ids, std::optional<qint64> chatRoomId)
{
    const Call call(this);
    for (const auto id : firstDistinct(ids)) {
        if (m_refreshing.contains(id))
            continue;
        // Keeps overlapping refreshes from asking for the same message at once.
        m_refreshing.insert(id);
        std::ignore = co_await show(id, chatRoomId);
        if (call.isOver())
            co_return;
        m_refreshing.remove(id);
    }
}

void SentMessages::awaitDelivery(qint64 id, const QSet<QString>& messengers, Attempt attempt)
{
    m_unclear.add(id, messengers, attempt);
    touch();
}

QCoro::Task<Outcome> SentMessages::retry(
    Message message, std::optional<QString> platform, std::optional<qint64> chatRoomId)
{
    // The last attempt may have arrived after all, so no other is made until the delivery is
    // clear.
    if (isDeliveryUnclear(message.id))
        co_return {};
    Action action(this, keyOf("retry:", message.id));
    if (action.isRepeated())
        co_return {};
    const MessageChanges::Question question(m_changes);
    const auto answer = co_await m_service->retry(message.id, platform, chatRoomId);
    action.accepts(answer);
    if (action.isOver())
        co_return action.outcome();
    // Even when it refuses, the service tells how the message stands.
    if (answer && answer->hasData)
        announce(question, answer->data, Progress | Chats, Plan | Removal);
    // The service also calls a retry successful when the message has failed once more. A room shows
    // that at the message, and its retry leaves out the chats of other rooms.
    if (answer && answer->status && answer->hasData && !chatRoomId) {
        // A retry on one messenger is judged by that messenger alone: if it succeeds while another
        // can still be retried, the outcome is a success. Without a platform, a single retryable
        // messenger is enough for a failure.
        const auto failed = retryableMessengers(answer->data);
        if (platform ? failed.contains(*platform) : !failed.isEmpty())
            co_return { false,
                text("به بعضی چت‌ها باز هم نرسید.",
                    "Some chats still didn't get the message.") };
    }
    if (answer || !isAnswerLost(answer.error()))
        co_return action.outcome();
    // No answer tells which messengers were tried, so without a platform they are worked out from
    // the message as the caller knew it.
    awaitDelivery(message.id, platform ? QSet { *platform } : retryableMessengers(message),
        Attempt::Repeated);
    co_return { false, lostAnswerNotice() };
}

QCoro::Task<Outcome> SentMessages::cancelScheduled(qint64 id)
{
    // change also returns the message; awaiting it here reduces that to a plain outcome.
    co_return co_await change(
        "cancel:", id, Plan, [=, this] { return cancelledByNow(m_service->cancelScheduled(id)); },
        &Message::isCancelled);
}

QCoro::Task<Outcome> SentMessages::reschedule(qint64 id, WrittenTime time)
{
    // The check compares to the minute, so a stored time without the exact seconds still counts as
    // the wanted one.
    co_return co_await change(
        "reschedule:", id, Plan,
        [=, this] { return withTime(m_service->reschedule(id, time), time); },
        [time](const Message& now) { return now.sendAt && isSameMinute(*now.sendAt, time); });
}

QCoro::Task<OutcomeWith<Message>> SentMessages::edit(qint64 id, QString content)
{
    // White space around the text is ignored, so "Hello " and "Hello" count as the same edit.
    return change(
        "edit:", id, Text, [=, this] { return m_service->edit(id, content); },
        [content](const Message& now) { return now.content.trimmed() == content.trimmed(); });
}

QCoro::Task<OutcomeWith<Message>> SentMessages::removeFromMessengers(qint64 id, bool deleteSource)
{
    // A requested deletion is enough, because the actual one may have to wait until sending is
    // done.
    return change(
        "remove:", id, Removal, [=, this] { return m_service->remove(id, deleteSource); },
        [](const Message& now) { return now.removalRequested || now.removedAt; });
}

// `request` performs the operation, and `isDone` recognises its effect in a message that has been
// read again. `made` names the part the user changes, which later prevails over answers asked for
// earlier.
QCoro::Task<OutcomeWith<Message>> SentMessages::change(
    const char* operation, qint64 id, MessageParts made, Request request, IsDone isDone)
{
    Action action(this, keyOf(operation, id));
    if (action.isRepeated())
        co_return {};
    const MessageChanges::Question question(m_changes);
    const auto answer = co_await action.answer(request, [=, this] { return look(id, isDone); });
    if (action.accepts(answer)) {
        // Progress is only seen, so a page that loaded the message after this question keeps its
        // own.
        announce(question, answer->data, made, Progress);
        co_return OutcomeWith<Message> { action.outcome(), answer->data };
    }
    // The service may have refused because the message is going out already, so it is read again.
    if (!action.isOver() && (answer || !isUnanswered(answer.error())))
        show(id);
    co_return OutcomeWith<Message> { action.outcome() };
}

QCoro::Task<ServiceResult<std::optional<Message>>> SentMessages::look(qint64 id, IsDone isDone)
{
    const auto now = co_await show(id);
    // Three results are kept apart: a failure when the message cannot be read, the message when
    // the operation has taken effect, and an empty value when it has not.
    if (!now || !now->status)
        co_return Failure { refusalOf(now), nullptr };
    co_return isDone(now->data) ? std::optional(now->data) : std::nullopt;
}

QCoro::Task<> SentMessages::tellRemoval(qint64 id, bool deleteSource)
{
    const Call call(this);
    const auto removed = co_await removeFromMessengers(id, deleteSource);
    if (call.isOver())
        co_return;
    // An outcome with neither message nor value, as a repeated action returns, shows nothing.
    if (!removed.isSuccessful && !removed.message.isEmpty())
        failedDialog(removed.message);
    else if (removed.value && removed.value->isRemovalPending())
        successDialog(text(
            "ارسال به چت‌هایی که هنوز نرسیده متوقف می‌شه و هر جا رفته باشه، بعد از تموم شدن ارسال حذف می‌شه.",
            "Sending stops for the chats it hasn't reached yet, and it's deleted wherever it was sent once sending is done."));
    else if (removed.value)
        showRemovalOutcome(*removed.value);
}

QCoro::Task<> SentMessages::tellCancel(qint64 id)
{
    const Call call(this);
    const auto outcome = co_await cancelScheduled(id);
    if (call.isOver())
        co_return;
    // The service's own words take precedence over the standard text.
    if (outcome.isSuccessful)
        successDialog(outcome.message.isEmpty()
                ? text("ارسال این پیام لغو شد.", "The message won't be sent.")
                : outcome.message);
    else if (!outcome.message.isEmpty())
        failedDialog(outcome.message);
}

QCoro::Task<> SentMessages::tellRetry(
    Message message, std::optional<QString> platform, std::optional<qint64> chatRoomId)
{
    const Call call(this);
    const auto outcome = co_await retry(message, platform, chatRoomId);
    // A success stays silent.
    if (!call.isOver() && !outcome.isSuccessful && !outcome.message.isEmpty())
        failedDialog(outcome.message);
}

QCoro::Task<bool> SentMessages::editAndTell(qint64 id, QString content)
{
    const Call call(this);
    const auto edited = co_await edit(id, content);
    if (call.isOver())
        co_return false;
    // An accepted edit can still end in a warning about single chats, and the function returns
    // true all the same if the outcome is successful.
    if (edited.value)
        showEditOutcome(*edited.value);
    else if (!edited.message.isEmpty())
        failedDialog(edited.message);
    co_return edited.isSuccessful;
}

}
