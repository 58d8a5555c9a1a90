#pragma once

#include "common/record.h"

namespace palindorvex::auto_reply {

/// One thing that a rule does.
struct AutoReplyAction {
    /// "send_message" in the chat, "reply_comment" under a comment, "hide_comment".
    QString type;
    /// The reply; {name} becomes the writer's name.
    QString text;
    bool operator==(const AutoReplyAction&) const = default;
};

/// The hours of a day in which a rule answers, past midnight where the end comes first.
struct AutoReplyHours {
    QString from = "18:00";
    QString to = "09:00";
    bool operator==(const AutoReplyHours&) const = default;
};

/// What the service answers by itself, and to what.
struct AutoReplyRule {
    /// 0 until it is stored.
    qint64 id = 0;
    QString platform = "instagram";
    /// Only the user sees it.
    QString name;
    QString description;
    bool enabled = true;
    /// "message", "story_reply" or "comment".
    QString trigger = "message";
    /// "any", or "keywords": only what has one of the words.
    QString match = "any";
    QStringList keywords;
    QList<AutoReplyAction> actions;
    bool oncePerPerson = true;
    std::optional<AutoReplyHours> hours;
    int repliesCount = 0;
    /// More rules are on than the limit allows, and the service holds this one back.
    bool paused = false;

    bool isAnswering() const { return enabled && !paused; }
    bool has(const QString& action) const;
    /// The first text that it sends; empty when it sends none.
    QString replyText() const;
    bool operator==(const AutoReplyRule&) const = default;
};

/// The reply as a person of that name reads it.
QString autoReplyPreview(QString reply, const QString& name);

}

namespace palindorvex {

/// Whatever makes no sense in it has its default. What is written is what the user decides.
template <> struct Wire<auto_reply::AutoReplyRule> {
    static auto_reply::AutoReplyRule read(const Json& json);
    static Json write(const auto_reply::AutoReplyRule& rule);
};

}
