#pragma once

#include "features/messengers/accounts/account_state.h"
#include "features/platform_kit/chats/managed_chat.h"

namespace palindorvex::messengers {

/// A place on the Instagram page itself to which messages are published.
struct Publication {
    Q_GADGET
    QML_VALUE_TYPE(publication)
    Q_PROPERTY(palindorvex::platform_kit::ManagedChat chat MEMBER chat)
    Q_PROPERTY(QString kind MEMBER kind)
    Q_PROPERTY(bool isOn MEMBER isOn)
    Q_PROPERTY(bool takesTexts MEMBER takesTexts)
    Q_PROPERTY(int audience MEMBER audience)
public:
    platform_kit::ManagedChat chat;
    /// "feed", "story", "reel" or "note".
    QString kind;
    bool isOn = true;
    /// Whether a story also takes messages that have text, and publishes their media without the
    /// text.
    bool takesTexts = false;
    /// Who sees a note: 1 for close friends, 0 for followers who are followed back.
    int audience = 0;

    qint64 id() const { return chat.id(); }
    bool operator==(const Publication&) const = default;
};

/// Whether the user has linked an Instagram page, even if it is signed out now.
bool isInstagramLinked(const platform::Platform& detail);
AccountState instagramState(const platform::Platform& detail);
/// The state that the head of Instagram's page shows.
platform_kit::PlatformStatus instagramHeadline(const platform::Platform& detail);

QList<Publication> publicationsOf(const platform::Platform& detail);
/// The people, groups and channels among the page's chats.
QList<platform::Chat> conversationsOf(const platform::Platform& detail);
/// Whether the page shows people, groups and channels. One that was linked by the official sign-in
/// can only publish, so it shows only those that it has already.
bool hasConversations(const platform::Platform& detail);

}
