#include "features/send/scheduled_search.h"

#include "features/message/application/schedule.h"

namespace palindorvex::send {

namespace {

using message::Message;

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

bool isSame(const Message& planned, const Message& wanted)
{
    return planned.canCancel && planned.sendAt && *planned.sendAt == *wanted.sendAt
        && planned.content.trimmed() == wanted.content.trimmed() && planned.poll == wanted.poll
        && planned.fileName == wanted.fileName && planned.albumItemNames == wanted.albumItemNames
        && planned.replyToId == wanted.replyToId && destinations(planned) == destinations(wanted);
}

}

QCoro::Task<ServiceResult<std::optional<Message>>> findScheduled(
    std::shared_ptr<message::MessageService> service, Message wanted)
{
    const auto day = message::sendTimeText(*wanted.sendAt).section(' ', 0, 0);
    const auto answer = co_await service->index(
        { .perPage = mostPlanned, .status = "scheduled", .sentFrom = day, .sentUntil = day });
    if (!answer)
        co_return answer.error();
    if (!answer->status || !answer->hasData)
        co_return Failure { answer->message, nullptr };
    const auto& planned = answer->data.data;
    const auto found = std::ranges::find_if(
        planned, [&](const Message& message) { return isSame(message, wanted); });
    co_return found == planned.end() ? std::optional<Message>() : *found;
}

}
