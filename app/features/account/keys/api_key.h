#pragma once

#include "common/answer.h"

// Keys with which the user's own site, shop or program sends through the service.
//
// A text that is missing is empty, and one that came as a number is taken as it stands.
namespace palindorvex::account {

/// Something that a key may be allowed to do.
struct ApiScope {
    QString scope;
    QString label;
    bool operator==(const ApiScope&) const = default;
};

/// A chat to which a key may be restricted.
struct ApiChat {
    qint64 id = 0;
    QString messenger;
    QString title;
    bool operator==(const ApiChat&) const = default;
};

struct ApiKey {
    qint64 id = 0;
    QString name;
    /// How its secret begins.
    QString prefix;
    QStringList scopes;
    QStringList allowedIps;
    /// Nothing for a key that may send to all chats.
    std::optional<QList<qint64>> allowedChats;
    /// Local times; invalid for never.
    QDateTime lastUsedAt;
    QDateTime expiresAt;
    bool operator==(const ApiKey&) const = default;
};

/// The user's keys, and what new ones may be like.
struct ApiKeys {
    /// Otherwise no keys can be made for now; the notice may say why.
    bool isAvailable = false;
    QString notice;
    /// How long a key may last; 0 for as long as the user likes.
    qint64 mostDays = 0;
    qint64 mostKeys = 0;
    /// Of all keys together.
    qint64 requestsPerMinute = 0;
    QString address;
    /// Empty when the service names none.
    QString documentation;
    QList<ApiScope> scopes;
    /// What a site needs.
    QStringList siteScopes;
    QList<ApiKey> keys;
    bool canRestrictChats = false;
    QList<ApiChat> chats;

    bool canMakeKey() const { return isAvailable && keys.size() < mostKeys; }
    bool operator==(const ApiKeys&) const = default;
};

/// What a key is asked for with.
struct ApiKeyRequest {
    QString name;
    QStringList scopes;
    QStringList allowedIps;
    /// Nothing for a key without an end.
    std::optional<int> days;
    /// Nothing for all chats.
    std::optional<QList<qint64>> chats;
};

struct NewApiKey : ApiKey {
    /// Only the answer to its making ever holds it.
    QString secret;
};

}

namespace palindorvex {

template <> struct Wire<account::ApiKeys> {
    static account::ApiKeys read(const Json& json);
};

template <> struct Wire<account::NewApiKey> {
    static account::NewApiKey read(const Json& json);
};

}
