/*
 * Joins chats with their messengers, carries signatures and replacements to and from the form that
 * their sheet uses, and decides which chats can be sources or destinations. The source checks
 * start from the messenger's fixed configuration and then look at what the service reported for
 * the messenger or chat.
 */
#include "features/autosend/records/autosend_chat.h"

#include "core/text/text.h"
#include "features/platform_data/platform_config.h"

namespace palindorvex::autosend {

AutosendChatWithPlatform withPlatform(const AutosendPlatform& platform, const AutosendChat& chat)
{
    // Copies only the AutosendChat part; the signature, replacements and `status` keep their
    // defaults.
    AutosendChatWithPlatform made { chat };
    made.platformName = platform.name;
    made.platformStatus = platform.status;
    return made;
}

platform::Chat chatForExtras(const AutosendChatWithPlatform& chat)
{
    // An empty `status` becomes "approved" here, and setExtras() doesn't copy the status back.
    return { .id = chat.id,
        .title = chat.title,
        .avatarUrl = chat.avatarUrl,
        .type = chat.type,
        .status = chat.status.isEmpty() ? "approved" : chat.status,
        .replacements = chat.replacements,
        .signature = chat.signature,
        .signatureOptions = chat.signatureOptions,
        .extrasPaused = chat.extrasPaused };
}

void setExtras(AutosendChatWithPlatform& chat, const platform::Chat& saved)
{
    chat.replacements = saved.replacements;
    chat.signature = saved.signature;
    chat.signatureOptions = saved.signatureOptions;
    chat.extrasPaused = saved.extrasPaused;
}

QString autosendChatTypeLabel(const QString& type)
{
    if (type == "publication")
        return text("پیج من", "My page");
    if (type == "channel")
        return text("کانال", "Channel");
    return type == "group" ? text("گروه", "Group") : text("چت خصوصی", "Private chat");
}

const QStringList& sourceMessengers()
{
    // Built on the first call and kept, in the order of platformConfigs().
    static const QStringList messengers = [] {
        QStringList names;
        for (const auto& config : platform::platformConfigs()) {
            if (config.canReceive)
                names.append(config.name);
        }
        return names;
    }();
    return messengers;
}

bool canSelectAutosendSource(const AutosendPlatform& platform)
{
    const auto& config = platform::platformConfig(platform.name);
    // A value sent by the service wins over `status`. Without one, the messenger must not be an
    // account and its status must be true, so a paused or unconnected one is refused.
    return config.canReceive
        && platform.canReceive.value_or(!config.isAccount() && platform.status.value_or(false));
}

bool canUseChatAsSource(const QString& platform, const AutosendChat& chat)
{
    if (!platform::platformConfig(platform).canReceive)
        return false;
    if (platform == "rubika")
        return true;
    // On WhatsApp, a chat in which the service can post is enough, even if `canReceive` is false.
    return chat.canReceive || (platform == "whatsapp" && chat.canSend);
}

const QStringList& destinationTypes()
{
    static const QStringList types { "publication", "channel", "group", "private" };
    return types;
}

bool canUseChatAsDestination(const QString& platform, const AutosendChat& chat)
{
    // Only on these messengers does the service know beforehand whether it can post in a chat.
    static const QStringList checked { "whatsapp", "telegram", "bale", "soroush", "eitaa_account",
        "instagram" };
    // With `canSend` false, a chat on "rubika" can still be chosen, but one on "bale" can't.
    return chat.canSend || !checked.contains(platform);
}

}
