#pragma once

#include "features/auto_reply/records/auto_reply_rule.h"

namespace palindorvex::auto_reply {

/// An event that rules can answer, such as a comment.
struct AutoReplyTrigger {
    QString key;
    QString title;
    QString hint;
    bool operator==(const AutoReplyTrigger&) const = default;
};

struct AutoReplyPlatform {
    QString key;
    QString title;
    /// Whether rules can be made for this messenger yet.
    bool ready = false;
    /// What stands on a messenger that isn't ready.
    QString badge;
    /// The events that rules can answer on this messenger; there is always one. The first is chosen
    /// for a rule whose own event isn't among them.
    QList<AutoReplyTrigger> triggers;
    /// Ready-made rules, with which the user can begin.
    QList<AutoReplyRule> templates;
    /// How many of the messenger's rules are on.
    int active = 0;

    bool hasTrigger(const QString& key) const;
    bool operator==(const AutoReplyPlatform&) const = default;
};

/// The user's account on a messenger.
struct AutoReplyAccount {
    QString platform;
    QString username;
    bool connected = false;
    /// Whether sending through the account is on.
    bool sending = true;
    bool operator==(const AutoReplyAccount&) const = default;
};

/// How many rules may answer, on all messengers together.
struct AutoReplyLimit {
    /// How many rules may answer; below 0, there is no limit.
    int max = 0;
    int used = 0;
    /// How many rules are on but held back because of the limit.
    int paused = 0;
    bool isFull() const { return max >= 0 && used >= max; }
    /// How many rules answer when this many are on: the limit holds the others back.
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

/// A message or a comment that came in, and what was answered.
struct AutoReplyHistoryItem {
    qint64 id = 0;
    bool isAnswered = false;
    /// Why nothing was answered.
    QString reason;
    QString sender;
    QString text;
    QString reply;
    /// When the message came, in local time; invalid when unknown.
    QDateTime createdAt;
    bool operator==(const AutoReplyHistoryItem&) const = default;
};
struct AutoReplyHistory {
    QList<AutoReplyHistoryItem> items;
};

/// The rule that would answer a text, and its reply. The rule has no name when none would answer.
struct AutoReplyMatch {
    std::optional<QString> name;
    QString reply;
    bool operator==(const AutoReplyMatch&) const = default;
};

}

// These records can always be read: what is missing in an answer, or makes no sense there, is left
// out.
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
