#pragma once

#include "features/platform_data/chat.h"

namespace palindorvex::autosend {

/// A chat that a rule may use.
struct AutosendChat {
    qint64 id = 0;
    QString title;
    /// The kind of the chat: "channel", "group" or "private", or "publication" for a place to
    /// publish on Instagram.
    QString type;
    QString avatarUrl;
    /// Whether the service can post in the chat.
    bool canSend = true;
    /// Whether the service sees what is posted in the chat.
    bool canReceive = true;
    /// The place on Instagram: "feed", "story", "reel" and the like; empty on other messengers.
    QString destinationKind;
    platform::JsonMap destinationOptions;
    std::optional<platform::InstagramCapabilities> capabilities;
    bool operator==(const AutosendChat&) const = default;
};

/// A messenger with the chats that rules may use.
struct AutosendPlatform {
    /// The messenger's key, such as "bale".
    QString name;
    /// Whether sending is on: false while it is paused, and nothing while the messenger isn't
    /// connected.
    std::optional<bool> status;
    /// Whether rules can take posts from the messenger; nothing where that follows from `status`.
    std::optional<bool> canReceive;
    QList<AutosendChat> chats;
    bool operator==(const AutosendPlatform&) const = default;
};

/// A chat of a rule, with its messenger, and with the signature and replacements for messages to
/// it.
struct AutosendChatWithPlatform : AutosendChat {
    QString platformName;
    std::optional<bool> platformStatus;
    QString status;
    QList<platform::ChatReplacement> replacements;
    QString signature;
    platform::ChatSignatureOptions signatureOptions;
    bool extrasPaused = false;
    bool operator==(const AutosendChatWithPlatform&) const = default;
};
AutosendChatWithPlatform withPlatform(const AutosendPlatform& platform, const AutosendChat& chat);
/// The chat in the form that the sheet for signatures and replacements needs.
platform::Chat chatForExtras(const AutosendChatWithPlatform& chat);
/// Takes over the signature and replacements that were saved in that sheet.
void setExtras(AutosendChatWithPlatform& chat, const platform::Chat& saved);

/// The kind of a chat in words: "کانال", "گروه", "پیج من" or "چت خصوصی".
QString autosendChatTypeLabel(const QString& type);

/// The messengers from which rules can take posts, in the order in which they are offered.
const QStringList& sourceMessengers();
bool canSelectAutosendSource(const AutosendPlatform& platform);
bool canUseChatAsSource(const QString& platform, const AutosendChat& chat);
bool canUseChatAsDestination(const QString& platform, const AutosendChat& chat);
/// The kinds of chats that can be destinations, in the order in which they are offered.
const QStringList& destinationTypes();

}

namespace palindorvex {

template <> struct Schema<autosend::AutosendChat> {
    using Chat = autosend::AutosendChat;
    static constexpr auto name = "AutosendChat";
    static constexpr auto fields
        = std::tuple { required("id", &Chat::id), required("title", &Chat::title),
              required("type", &Chat::type), optional("avatar_url", &Chat::avatarUrl),
              optional("can_send", &Chat::canSend), optional("can_receive", &Chat::canReceive),
              optional("destination_kind", &Chat::destinationKind),
              optional("destination_options", &Chat::destinationOptions),
              optional("capabilities", &Chat::capabilities) };
};

template <> struct Schema<autosend::AutosendPlatform> {
    using Platform = autosend::AutosendPlatform;
    static constexpr auto name = "AutosendPlatform";
    static constexpr auto fields
        = std::tuple { required("name", &Platform::name), optional("status", &Platform::status),
              optional("can_receive", &Platform::canReceive), optional("chats", &Platform::chats) };
};

template <> struct Schema<autosend::AutosendChatWithPlatform> {
    using Chat = autosend::AutosendChatWithPlatform;
    static constexpr auto name = "AutosendChatWithPlatform";
    static constexpr auto fields = std::tuple_cat(Schema<autosend::AutosendChat>::fields,
        std::tuple { required("platform_name", &Chat::platformName),
            optional("platform_status", &Chat::platformStatus), optional("status", &Chat::status),
            optional("replacements", &Chat::replacements), optional("signature", &Chat::signature),
            optional("signature_options", &Chat::signatureOptions),
            optional("extras_paused", &Chat::extrasPaused) });
};

}
