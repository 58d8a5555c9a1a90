#pragma once

#include "common/record.h"

namespace palindorvex::auto_reply {

/// One thing that a rule does.
struct AutoReplyAction {
    /// What the rule does: "send_message" in the chat, "reply_comment" under a comment, or
    /// "hide_comment".
    QString type;
    /// The text that is sent. In it, {name} becomes the name of the person who gets it.
    QString text;
    bool operator==(const AutoReplyAction&) const = default;
};

/// The hours of a day in which a rule answers. They go on past midnight if `to` comes before
/// `from`.
struct AutoReplyHours {
    QString from = "18:00";
    QString to = "09:00";
    bool operator==(const AutoReplyHours&) const = default;
};

/// A rule by which the service answers messages or comments automatically.
struct AutoReplyRule {
    /// The rule's id; 0 until the rule is stored.
    qint64 id = 0;
    QString platform = "instagram";
    /// The name that the user has given the rule. Nobody else sees it.
    QString name;
    QString description;
    bool enabled = true;
    /// The event that the rule answers: "message", "story_reply" or "comment".
    QString trigger = "message";
    /// Which messages the rule answers: "any", or "keywords" for those that contain one of the
    /// words.
    QString match = "any";
    QStringList keywords;
    QList<AutoReplyAction> actions;
    bool oncePerPerson = true;
    std::optional<AutoReplyHours> hours;
    int repliesCount = 0;
    /// Whether the service holds this rule back, since more rules are on than the limit allows.
    bool paused = false;

    bool isAnswering() const { return enabled && !paused; }
    bool has(const QString& action) const;
    /// The first text that the rule sends; empty when it sends none.
    QString replyText() const;
    bool operator==(const AutoReplyRule&) const = default;
};

/// The reply as a person with this name reads it.
QString autoReplyPreview(QString reply, const QString& name);

}

namespace palindorvex {

/// Reading puts the default in the place of whatever makes no sense. Writing leaves out what only
/// the service decides.
template <> struct Wire<auto_reply::AutoReplyRule> {
    static auto_reply::AutoReplyRule read(const Json& json);
    static Json write(const auto_reply::AutoReplyRule& rule);
};

}
