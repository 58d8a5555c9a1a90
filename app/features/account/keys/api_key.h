#pragma once

#include "common/answer.h"

// Keys with which the user's own site, shop or program sends through the service.
//
// A text that is missing in the service's answer is empty, and a number is read as a text.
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
    /// The first letters of the key's secret, by which the user knows it again.
    QString prefix;
    QStringList scopes;
    QStringList allowedIps;
    /// The chats to which the key may send; nothing for all chats.
    std::optional<QList<qint64>> allowedChats;
    /// Both times are local, and invalid when the key was never used or never expires.
    QDateTime lastUsedAt;
    QDateTime expiresAt;
    bool operator==(const ApiKey&) const = default;
};

/// The user's keys, and what new ones may be like.
struct ApiKeys {
    /// Whether keys can be made at the moment. If they can't, `notice` may say why.
    bool isAvailable = false;
    QString notice;
    /// How many days a key may be valid at most; 0 for no limit.
    qint64 mostDays = 0;
    qint64 mostKeys = 0;
    /// How many requests a minute all keys together may make.
    qint64 requestsPerMinute = 0;
    QString address;
    /// The address of the documentation; empty when the service names none.
    QString documentation;
    QList<ApiScope> scopes;
    /// The scopes that a key for a website needs.
    QStringList siteScopes;
    QList<ApiKey> keys;
    bool canRestrictChats = false;
    QList<ApiChat> chats;

    bool canMakeKey() const { return isAvailable && keys.size() < mostKeys; }
    bool operator==(const ApiKeys&) const = default;
};

/// A new key as the user wants it.
struct ApiKeyRequest {
    QString name;
    QStringList scopes;
    QStringList allowedIps;
    /// How many days the key is valid; nothing for no end.
    std::optional<int> days;
    /// The chats to which the key may send; nothing for all chats.
    std::optional<QList<qint64>> chats;
};

struct NewApiKey : ApiKey {
    /// The key's secret, which the service sends only once: in the answer that makes the key.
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
