#include "features/message/records/send_platform.h"

namespace palindorvex::message {

namespace {

const PlatformStatus* statusOn(const Message& message, const QString& messenger)
{
    const auto found = std::ranges::find(message.platformStatus, messenger, &PlatformStatus::name);
    return found == message.platformStatus.end() ? nullptr : &*found;
}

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

int SendMessagePlatform::selectedCount() const
{
    return int(std::ranges::count(chats, true, &SendMessageChat::isSelected));
}

void SendMessagePlatform::forgetProgress()
{
    sendStatus.reset();
    sendStatusMessage.clear();
    successCount.reset();
    failedCount.reset();
}

QString chatKey(const SendMessagePlatform& platform, const SendMessageChat& chat)
{
    return platform.name + ":" + QString::number(chat.id);
}

QStringList selectedChatKeys(const QList<SendMessagePlatform>& platforms)
{
    QStringList keys;
    for (const auto& platform : platforms) {
        for (const auto& chat : platform.chats) {
            if (chat.isSelected)
                keys.append(chatKey(platform, chat));
        }
    }
    return keys;
}

void selectChats(QList<SendMessagePlatform>& platforms, const ChatChoice& choice)
{
    for (auto& platform : platforms) {
        for (auto& chat : platform.chats) {
            if (const auto selected = choice(platform, chat))
                chat.isSelected = *selected && chat.canSend;
        }
    }
}

void showDelivery(QList<SendMessagePlatform>& platforms, const Message& message)
{
    for (auto& platform : platforms) {
        const auto* status = statusOn(message, platform.name);
        if (!status)
            continue;
        platform.forgetProgress();
        platform.sendStatus = status->status;
        platform.sendStatusMessage = firstReason(status->failures);
        const auto destinations
            = std::ranges::find(message.chats, platform.name, &PlatformChatIndex::name);
        // A chat of an album counts once, but its items fail one by one.
        if (message.type == "album" || destinations == message.chats.end()
            || destinations->chats.isEmpty())
            continue;
        platform.successCount = countOf(destinations->chats, Delivery::Success);
        platform.failedCount = countOf(destinations->chats, Delivery::Failed);
    }
}

}
