#pragma once

#include "features/news/records/news_watch.h"

namespace palindorvex::news {

/// What the user may have and has used. A limit below 0 means that there is none. A tool can be
/// used while it is "available", and isn't shown at all while it is "off".
struct NewsLimits {
    int watches = 0;
    /// The most keywords of one watch. `channels` and `sources` are limits of one watch, too.
    int keywords = 0;
    int channels = 0;
    int sources = 0;
    /// The most messages that may be posted. A story counts once for each chat that gets it.
    int messages = 0;
    int messagesUsed = 0;
    int messagesRemaining = 0;
    /// When the posted messages are counted anew: "daily" for every day.
    std::optional<QString> resets;
    QString aiSummary = "off";
    QString aiTools = "off";
    bool aiIncluded = false;
    /// The most sites of their own that the user may add.
    int feeds = 0;
    int feedsUsed = 0;
    QString userFeeds = "off";
    bool operator==(const NewsLimits&) const = default;
};

/// A news agency that the service reads for everybody.
struct NewsSource {
    QString id;
    QString name;
    /// Whether only headline and summary of the agency's stories are read.
    bool feedOnly = false;
    std::optional<QString> site;
    std::optional<QString> logo;
    bool operator==(const NewsSource&) const = default;
};

/// A site that only this user's watches read, by its RSS address.
struct NewsUserFeed {
    qint64 id = 0;
    std::optional<QString> url;
    QString title;
    /// The name that the user gave the site, if any.
    std::optional<QString> label;
    /// Whether the site may be read: "active", "pending" until it is approved, or "blocked".
    QString status = "active";
    /// Whether the site can be read: "failing" while it can't.
    QString health = "checking";
    std::optional<QString> lastArticleAt;

    /// The host in the site's address without "www."; empty if the address has none.
    QString host() const;
    bool operator==(const NewsUserFeed&) const = default;
};

/// Texts by their keys, in the service's order.
struct NewsTexts : QList<std::pair<QString, QString>> {
    using QList::QList;
    /// The text with this key, if there is one.
    std::optional<QString> find(const QString& key) const;
};

/// How the posted messages are written; see NewsTemplateController for the form of templates.
struct NewsMessageInfo {
    QString defaultTemplate
        = "📰 **{title}**\n\n{summary}\n\n🔗 [ادامه‌ی خبر در {source}]({link})\n🕒 {time}";
    /// The names of a template's fields for users, by the fields as they are stored: "{title}" is
    /// the headline.
    NewsTexts placeholders;
    int maxLength = 1000;
    /// Ready-made templates by their names.
    NewsTexts presets;
    bool operator==(const NewsMessageInfo&) const = default;
};

/// The terms of news monitoring, and whether this user has accepted them.
struct NewsLegalStatus {
    QString version;
    bool required = false;
    bool accepted = false;

    bool needsAcceptance() const { return required && !accepted && !version.isEmpty(); }
    bool operator==(const NewsLegalStatus&) const = default;
};

struct NewsWatchesResult {
    QList<NewsWatch> watches;
    NewsLimits limits;
    NewsMessageInfo message;
    std::optional<NewsLegalStatus> legal;
    QList<NewsUserFeed> feeds;
};

struct NewsSources {
    QList<NewsSource> sources;
};

/// The words that the service suggests for a description of the wanted news.
struct NewsSuggestion {
    /// A name for the watch; empty when the service suggests none.
    QString title;
    QStringList keywords;
    QStringList excluded;
    bool exactWords = false;
    bool operator==(const NewsSuggestion&) const = default;
};

}

namespace palindorvex {

template <> struct Wire<news::NewsTexts> {
    static news::NewsTexts read(const Json& json);
    static Json write(const news::NewsTexts& texts);
    static QString text(const news::NewsTexts& texts) { return toText(write(texts)); }
};
template <> struct Wire<news::NewsLegalStatus> {
    static news::NewsLegalStatus read(const Json& json);
};
template <> struct Wire<news::NewsWatchesResult> {
    static news::NewsWatchesResult read(const Json& json);
};
template <> struct Wire<news::NewsSources> {
    static news::NewsSources read(const Json& json);
};
template <> struct Wire<news::NewsSuggestion> {
    static news::NewsSuggestion read(const Json& json);
};

template <> struct Schema<news::NewsLimits> {
    using Limits = news::NewsLimits;
    static constexpr auto name = "NewsLimits";
    static constexpr auto fields = std::tuple {
        optional("watches", &Limits::watches),
        optional("keywords", &Limits::keywords),
        optional("channels", &Limits::channels),
        optional("sources", &Limits::sources),
        optional("messages", &Limits::messages),
        optional("messages_used", &Limits::messagesUsed),
        optional("messages_remaining", &Limits::messagesRemaining),
        optional("resets", &Limits::resets),
        optional("ai_summary", &Limits::aiSummary),
        optional("ai_tools", &Limits::aiTools),
        optional("ai", &Limits::aiIncluded),
        optional("feeds", &Limits::feeds),
        optional("feeds_used", &Limits::feedsUsed),
        optional("user_feeds", &Limits::userFeeds),
    };
};

template <> struct Schema<news::NewsSource> {
    using Source = news::NewsSource;
    static constexpr auto name = "NewsSource";
    static constexpr auto fields = std::tuple { required("id", &Source::id),
        required("name", &Source::name), optional("feed_only", &Source::feedOnly),
        optional("site", &Source::site), optional("logo", &Source::logo) };
};

template <> struct Schema<news::NewsUserFeed> {
    using Feed = news::NewsUserFeed;
    static constexpr auto name = "NewsUserFeed";
    static constexpr auto fields = std::tuple { required("id", &Feed::id),
        optional("url", &Feed::url), optional("title", &Feed::title),
        optional("label", &Feed::label), optional("status", &Feed::status),
        optional("health", &Feed::health), optional("last_article_at", &Feed::lastArticleAt) };
};

template <> struct Schema<news::NewsMessageInfo> {
    using Info = news::NewsMessageInfo;
    static constexpr auto name = "NewsMessageInfo";
    static constexpr auto fields = std::tuple {
        optional("default_template", &Info::defaultTemplate),
        optional("placeholders", &Info::placeholders),
        optional("max_length", &Info::maxLength),
        optional("presets", &Info::presets),
    };
};

}
