#pragma once

#include "features/auto_reply/records/auto_reply_rule.h"

namespace palindorvex::auto_reply {

/// An event that rules can answer.
struct AutoReplyTrigger {
    QString key;
    QString title;
    QString hint;
    bool operator==(const AutoReplyTrigger&) const = default;
};

struct AutoReplyPlatform {
    QString key;
    QString title;
    /// Rules can be made for it.
    bool ready = false;
    /// What is said of one that isn't ready.
    QString badge;
    /// Never empty; the first is the usual one.
    QList<AutoReplyTrigger> triggers;
    /// Ready-made rules.
    QList<AutoReplyRule> templates;
    /// How many of its rules are on.
    int active = 0;

    bool hasTrigger(const QString& key) const;
    bool operator==(const AutoReplyPlatform&) const = default;
};

/// The user's account on a messenger.
struct AutoReplyAccount {
    QString platform;
    QString username;
    bool connected = false;
    /// Sending through it isn't switched off.
    bool sending = true;
    bool operator==(const AutoReplyAccount&) const = default;
};

/// How many rules can be on, over all messengers.
struct AutoReplyLimit {
    /// Below 0, there is no limit.
    int max = 0;
    int used = 0;
    /// Held back because of it.
    int paused = 0;
    bool isFull() const { return max >= 0 && used >= max; }
    /// How many of those that are on answer: the others are held back.
    int answering(int on) const { return max > 0 ? std::min(on, max) : on; }
    bool operator==(const AutoReplyLimit&) const = default;
};

struct AutoReplyCatalog {
    QList<AutoReplyPlatform> platforms;
    AutoReplyLimit limit;
    QList<AutoReplyAccount> accounts;

    const AutoReplyPlatform* platform(const QString& key) const;
    const AutoReplyAccount* account(const QString& platform) const;
    bool operator==(const AutoReplyCatalog&) const = default;
};

/// The rules of one messenger.
struct AutoReplyList {
    QList<AutoReplyRule> items;
    AutoReplyLimit limit;
    bool operator==(const AutoReplyList&) const = default;
};

/// Something that happened, and what the rules made of it.
struct AutoReplyHistoryItem {
    qint64 id = 0;
    bool isAnswered = false;
    /// Why nothing was sent.
    QString reason;
    QString sender;
    QString text;
    QString reply;
    /// Local time; invalid when unknown.
    QDateTime createdAt;
    bool operator==(const AutoReplyHistoryItem&) const = default;
};
struct AutoReplyHistory {
    QList<AutoReplyHistoryItem> items;
};

/// Which rule would answer a text, and how; without a name, none.
struct AutoReplyMatch {
    std::optional<QString> name;
    QString reply;
    bool operator==(const AutoReplyMatch&) const = default;
};

}

// Read without complaint: what is missing or makes no sense is left out.
namespace palindorvex {

template <> struct Wire<auto_reply::AutoReplyCatalog> {
    static auto_reply::AutoReplyCatalog read(const Json& json);
};
template <> struct Wire<auto_reply::AutoReplyList> {
    static auto_reply::AutoReplyList read(const Json& json);
};
template <> struct Wire<auto_reply::AutoReplyHistory> {
    static auto_reply::AutoReplyHistory read(const Json& json);
};
template <> struct Wire<auto_reply::AutoReplyMatch> {
    static auto_reply::AutoReplyMatch read(const Json& json);
};

}
