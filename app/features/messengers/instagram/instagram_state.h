#pragma once

#include "features/messengers/accounts/account_state.h"
#include "features/platform_kit/chats/managed_chat.h"

namespace palindorvex::messengers {

/// A place on the page itself to which messages are published.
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
    /// A story also shows the media of messages that have text, without the text.
    bool takesTexts = false;
    /// Of a note: 1 for close friends, 0 for followers who are followed back.
    int audience = 0;

    qint64 id() const { return chat.id(); }
    bool operator==(const Publication&) const = default;
};

/// A page is linked, signed in or not.
bool isInstagramLinked(const platform::Platform& detail);
AccountState instagramState(const platform::Platform& detail);
/// For the head of its page.
platform_kit::PlatformStatus instagramHeadline(const platform::Platform& detail);

QList<Publication> publicationsOf(const platform::Platform& detail);
/// The people, groups and channels among its chats.
QList<platform::Chat> conversationsOf(const platform::Platform& detail);
/// An official sign-in only publishes.
bool hasConversations(const platform::Platform& detail);

}
