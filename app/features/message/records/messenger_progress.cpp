#include "features/message/records/messenger_progress.h"

namespace palindorvex::message {

namespace {

QString firstReason(const QList<FailureDetail>& failures)
{
    for (const auto& failure : failures) {
        if (!failure.failureReason.isEmpty())
            return failure.failureReason;
    }
    return {};
}

int countOf(const QList<PlatformChat>& chats, Delivery status)
{
    return int(std::ranges::count(chats, status, &PlatformChat::status));
}

}

void MessengerProgresses::take(const MessengerProgress& news)
{
    const auto known = std::ranges::find(*this, news.messenger, &MessengerProgress::messenger);
    if (known != end())
        *known = news;
    else if (news.status != Delivery::NotChosen)
        append(news);
}

void MessengerProgresses::take(const Message& message)
{
    for (const auto& messenger : message.platformStatus) {
        MessengerProgress news { messenger.name, messenger.status,
            firstReason(messenger.failures) };
        const auto destinations
            = std::ranges::find(message.chats, messenger.name, &PlatformChatIndex::name);
        // A chat of an album counts once, but its items fail one by one.
        if (message.type != "album" && destinations != message.chats.end()
            && !destinations->chats.isEmpty()) {
            news.successCount = countOf(destinations->chats, Delivery::Success);
            news.failedCount = countOf(destinations->chats, Delivery::Failed);
        }
        take(news);
    }
}

const MessengerProgress* MessengerProgresses::on(const QString& messenger) const
{
    const auto found = std::ranges::find(*this, messenger, &MessengerProgress::messenger);
    return found == end() ? nullptr : &*found;
}

}
