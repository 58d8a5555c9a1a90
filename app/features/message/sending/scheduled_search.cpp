#include "features/message/sending/scheduled_search.h"

#include "core/state/operations.h"
#include "features/message/schedule/schedule.h"

namespace palindorvex::message {

namespace {

/// As many as the calendar of scheduled messages asks for.
constexpr int mostPlanned = 200;

QStringList destinations(const Message& message)
{
    QStringList destinations;
    for (const auto& messenger : message.chats) {
        for (const auto& chat : messenger.chats)
            destinations.append(messenger.name + ":" + chat.title);
    }
    destinations.sort();
    return destinations;
}

/// Whether all but the chats is the same.
bool isAlike(const Message& planned, const Message& wanted)
{
    return planned.canCancel && planned.sendAt
        && sendTimeText(*planned.sendAt) == sendTimeText(*wanted.sendAt)
        && planned.content.trimmed() == wanted.content.trimmed() && planned.poll == wanted.poll
        && planned.fileName == wanted.fileName && planned.albumItemNames == wanted.albumItemNames
        && planned.replyToId == wanted.replyToId;
}

}

QCoro::Task<ServiceResult<std::optional<Message>>> findScheduled(
    std::shared_ptr<MessageService> service, Message wanted, std::optional<qint64> chatRoomId)
{
    const auto day = sendTimeText(*wanted.sendAt).section(' ', 0, 0);
    const auto answer = co_await service->index({ .perPage = mostPlanned,
        .status = "scheduled",
        .chatRoomId = chatRoomId,
        .sentFrom = day,
        .sentUntil = day });
    if (!answer)
        co_return answer.error();
    if (!answer->status || !answer->hasData)
        co_return Failure { refusalOf(answer), nullptr };
    for (auto planned : answer->data.data) {
        if (!isAlike(planned, wanted))
            continue;
        // The service knows the chats of a room itself.
        if (chatRoomId)
            co_return std::optional(planned);
        // A list need not tell the chats.
        if (planned.chats.isEmpty()) {
            const auto whole = co_await service->show(planned.id);
            if (!whole)
                co_return whole.error();
            // Taken for another one, it would be planned a second time.
            if (!whole->status || !whole->hasData)
                co_return Failure { refusalOf(whole), nullptr };
            planned = whole->data;
        }
        if (destinations(planned) == destinations(wanted))
            co_return std::optional(planned);
    }
    co_return std::optional<Message>();
}

}
