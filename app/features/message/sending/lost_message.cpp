#include "features/message/sending/lost_message.h"

#include "core/rich_text/markdown.h"
#include "core/state/operations.h"
#include "features/message/schedule/schedule.h"

#include <chrono>

namespace palindorvex::message {

namespace {

using namespace std::chrono_literals;

constexpr int pageSize = 50;
/// How many planned messages of a day are read at once: as many as their calendar reads.
constexpr int mostPlanned = 200;
/// A message that the service had this much before the lost one was sent is another message. The
/// clocks of this device and of the service differ a little, and the service may write its times in
/// another zone. The zone is allowed for only where ids tell the same words of an hour ago apart.
constexpr std::chrono::seconds clockDifference = 1h;
constexpr std::chrono::seconds zoneDifference = 12h;

QStringList destinations(const auto& messengers)
{
    QStringList destinations;
    for (const auto& messenger : messengers) {
        for (const auto& chat : messenger.chats)
            destinations.append(messenger.name + ":" + chat.title);
    }
    destinations.sort();
    return destinations;
}

IndexRequest listThatHas(const WrittenMessage& lost)
{
    IndexRequest list { .perPage = pageSize, .chatRoomId = lost.chatRoomId };
    if (lost.sendAt) {
        list.perPage = mostPlanned;
        list.status = "scheduled";
        list.sentFrom = list.sentUntil = sendTimeText(*lost.sendAt).section(' ', 0, 0);
    }
    return list;
}

/// Whether the found message goes to the same chats as the lost one. In a room it always does.
QCoro::Task<ServiceResult<bool>> goesTheSameWay(
    std::shared_ptr<MessageService> service, Message found, WrittenMessage lost)
{
    if (lost.chatRoomId)
        co_return true;
    // A list need not tell the chats of its messages.
    if (found.chats.isEmpty()) {
        const auto whole = co_await service->show(found.id);
        if (!whole)
            co_return whole.error();
        // When its chats can't be read, the search fails: if the found message were passed over, it
        // would be sent a second time.
        if (!whole->status || !whole->hasData)
            co_return Failure { refusalOf(whole), nullptr };
        found = whole->data;
    }
    co_return destinations(found.chats) == destinations(lost.recipients);
}

}

SentLikeness::SentLikeness(const WrittenMessage& message)
    : m_reference(message.reference.value_or(ClientReference()))
{
    if (message.sendAt)
        m_sendAt = sendTimeText(*message.sendAt);
    if (message.reply)
        m_replyTo = message.reply->id;
    if (!message.poll.isEmpty()) {
        m_poll = message.poll.toJson();
        return;
    }
    m_content = quillDeltaToMarkdown(message.text).trimmed();
    if (message.files.size() == 1)
        m_fileName = message.files.first().name;
    else
        for (const auto& file : message.files)
            m_albumNames.append(file.name);
}

bool SentLikeness::isLike(const Message& found) const
{
    if (isEarlier(found) || found.isCancelled)
        return false;
    // A message that still waits for its time is none that was to go out at once.
    const bool isInTime = m_sendAt.isEmpty()
        ? !found.canCancel
        : found.sendAt && sendTimeText(*found.sendAt) == m_sendAt;
    if (!isInTime)
        return false;
    return found.content.trimmed() == m_content && found.poll == m_poll
        && found.fileName == m_fileName && found.albumItemNames == m_albumNames
        && found.replyToId == m_replyTo;
}

bool SentLikeness::isEarlier(const Message& found) const
{
    if (found.id <= m_reference.newestBefore)
        return true;
    // Nobody plans the same words twice for one minute.
    if (!m_sendAt.isEmpty())
        return false;
    // Another message with the same words may have been sent the day before, from another device.
    const auto difference = m_reference.newestBefore ? zoneDifference : clockDifference;
    return found.createdAt.addSecs(difference.count()) < m_reference.since;
}

QCoro::Task<ServiceResult<std::optional<Message>>> findLost(
    std::shared_ptr<MessageService> service, WrittenMessage lost)
{
    const SentLikeness wanted(lost);
    for (auto list = listThatHas(lost);; ++list.page) {
        const auto answer = co_await service->index(list);
        if (!answer)
            co_return answer.error();
        if (!answer->status || !answer->hasData)
            co_return Failure { refusalOf(answer), nullptr };
        const auto& [found, links, meta] = answer->data;
        for (const auto& message : found) {
            if (!wanted.isLike(message))
                continue;
            const auto matches = co_await goesTheSameWay(service, message, lost);
            if (!matches)
                co_return matches.error();
            if (*matches)
                co_return std::optional(message);
        }
        const auto isEarlier = [&](const Message& message) { return wanted.isEarlier(message); };
        if (list.page >= meta.lastPage || std::ranges::all_of(found, isEarlier))
            co_return std::optional<Message>();
    }
}

}
