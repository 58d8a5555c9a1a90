#include "features/message/delivery/sent_messages.h"

#include "core/design/toasts.h"
#include "core/text/text.h"
#include "features/message/delivery/outcomes.h"
#include "features/message/sending/immediate_send.h"

namespace palindorvex::message {

namespace {

using enum MessagePart;

constexpr qsizetype mostRefreshed = 5;

QList<qint64> firstDistinct(const QList<qint64>& ids)
{
    QList<qint64> distinct;
    for (const auto id : ids) {
        if (!distinct.contains(id) && distinct.size() < mostRefreshed)
            distinct.append(id);
    }
    return distinct;
}

QSet<QString> retryableMessengers(const Message& message)
{
    QSet<QString> messengers;
    for (const auto& messenger : message.platformStatus) {
        if (messenger.canRetry())
            messengers.insert(messenger.name);
    }
    return messengers;
}

QString keyOf(const char* operation, qint64 id) { return operation + QString::number(id); }

}

void SentMessages::onReset()
{
    m_unconfirmed = {};
    m_refreshing.clear();
}

void SentMessages::announce(const MessageChanges::Question& question, const Message& answer,
    MessageParts made, MessageParts seen)
{
    const auto change = m_changes.add(question, answer, made, seen);
    if ((made | seen) & Progress)
        m_unconfirmed.settle(change.fresh);
    Q_EMIT messageChanged(change);
    touch();
}

QCoro::Task<ServiceResult<ShowResponse>> SentMessages::show(
    qint64 id, std::optional<qint64> chatRoomId)
{
    const Call call(this);
    const MessageChanges::Question question(m_changes);
    auto answer = co_await m_service->show(id, chatRoomId);
    if (!call.isOver() && answer && answer->status) {
        m_changes.bringUpToDate(question, answer->data);
        announce(question, answer->data, {}, delivery);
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
        m_refreshing.insert(id);
        co_await show(id, chatRoomId);
        if (call.isOver())
            co_return;
        m_refreshing.remove(id);
    }
}

void SentMessages::awaitDelivery(qint64 id, const QSet<QString>& messengers, Attempt attempt)
{
    m_unconfirmed.add(id, messengers, attempt);
    touch();
}

QCoro::Task<Outcome> SentMessages::retry(
    Message message, std::optional<QString> platform, std::optional<qint64> chatRoomId)
{
    if (isUnconfirmed(message.id))
        co_return {};
    Action action(this, keyOf("retry:", message.id));
    if (action.isRepeated())
        co_return {};
    const MessageChanges::Question question(m_changes);
    const auto answer = co_await m_service->retry(message.id, platform, chatRoomId);
    action.accepts(answer);
    if (action.isOver())
        co_return action.outcome();
    // Refused or not, the service tells how it stands.
    if (answer && answer->hasData)
        announce(question, answer->data, Progress | Chats, Plan | Removal);
    if (answer || !isAnswerLost(answer.error()))
        co_return action.outcome();
    awaitDelivery(message.id, platform ? QSet { *platform } : retryableMessengers(message),
        Attempt::Repeated);
    co_return { false, interruptionNotice() };
}

QCoro::Task<Outcome> SentMessages::cancelScheduled(qint64 id)
{
    Action action(this, keyOf("cancel:", id));
    if (action.isRepeated())
        co_return {};
    const MessageChanges::Question question(m_changes);
    const auto answer = co_await m_service->cancelScheduled(id);
    if (action.accepts(answer))
        announce(question, answer->data, Plan | Progress);
    lookAgain(action, id);
    co_return action.outcome();
}

QCoro::Task<Outcome> SentMessages::reschedule(qint64 id, WrittenTime time)
{
    Action action(this, keyOf("reschedule:", id));
    if (action.isRepeated())
        co_return {};
    const MessageChanges::Question question(m_changes);
    auto answer = co_await m_service->reschedule(id, time);
    if (action.accepts(answer)) {
        answer->data.sendAt = answer->data.sendAt.value_or(time);
        announce(question, answer->data, Plan);
    }
    lookAgain(action, id);
    co_return action.outcome();
}

QCoro::Task<Result<Message, QString>> SentMessages::edit(qint64 id, QString content)
{
    Action action(this, keyOf("edit:", id));
    if (action.isRepeated())
        co_return QString();
    const MessageChanges::Question question(m_changes);
    const auto answer = co_await m_service->edit(id, content);
    if (action.accepts(answer))
        announce(question, answer->data, Text, Progress);
    if (!action.outcome().isSuccessful)
        co_return action.outcome().message;
    co_return answer->data;
}

QCoro::Task<Result<Message, QString>> SentMessages::removeFromMessengers(
    qint64 id, bool deleteSource)
{
    Action action(this, keyOf("remove:", id));
    if (action.isRepeated())
        co_return QString();
    const MessageChanges::Question question(m_changes);
    const auto answer = co_await m_service->remove(id, deleteSource);
    if (action.accepts(answer))
        announce(question, answer->data, Removal, Progress);
    lookAgain(action, id);
    if (!action.outcome().isSuccessful)
        co_return action.outcome().message;
    co_return answer->data;
}

void SentMessages::lookAgain(const Action& action, qint64 id)
{
    if (!action.isOver() && !action.outcome().isSuccessful)
        show(id);
}

QCoro::Task<> SentMessages::tellRemoval(qint64 id, bool deleteSource)
{
    const Call call(this);
    const auto removed = co_await removeFromMessengers(id, deleteSource);
    if (call.isOver())
        co_return;
    if (!removed && !removed.error().isEmpty())
        failedDialog(removed.error());
    else if (removed && removed->isRemovalPending())
        successDialog(text(
            "ارسال به چت‌هایی که هنوز نرسیده متوقف می‌شه و هر جا رفته باشه، بعد از تموم شدن ارسال حذف می‌شه.",
            "Sending stops for the chats it hasn't reached yet, and it's deleted wherever it was sent once sending is done."));
    else if (removed)
        showRemovalOutcome(*removed);
}

QCoro::Task<> SentMessages::tellCancel(qint64 id)
{
    const Call call(this);
    const auto outcome = co_await cancelScheduled(id);
    if (!call.isOver() && !outcome.message.isEmpty())
        outcome.isSuccessful ? successDialog(outcome.message) : failedDialog(outcome.message);
}

QCoro::Task<> SentMessages::tellRetry(
    Message message, std::optional<QString> platform, std::optional<qint64> chatRoomId)
{
    const Call call(this);
    const auto outcome = co_await retry(message, platform, chatRoomId);
    if (!call.isOver() && !outcome.isSuccessful && !outcome.message.isEmpty())
        failedDialog(outcome.message);
}

QCoro::Task<bool> SentMessages::editAndTell(qint64 id, QString content)
{
    const Call call(this);
    const auto edited = co_await edit(id, content);
    if (call.isOver())
        co_return false;
    if (edited)
        showEditOutcome(*edited);
    else if (!edited.error().isEmpty())
        failedDialog(edited.error());
    co_return bool(edited);
}

}
