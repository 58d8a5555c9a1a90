#pragma once

#include "common/record.h"

namespace palindorvex::news {

/// The hours in which nothing is sent, as "23:00" and "07:00".
struct NewsQuietHours {
    QString start;
    QString end;
    bool operator==(const NewsQuietHours&) const = default;
};

struct NewsMessageOptions {
    /// Of the posted message: "fa" or "en".
    QString digits = "fa";
    bool operator==(const NewsMessageOptions&) const = default;
};

/// What to look for in the news, and where and how to post it.
struct NewsWatch {
    qint64 id = 0;
    QString title;
    /// One of them is enough.
    QStringList keywords;
    /// One of them rules a story out.
    QStringList excludedKeywords;
    /// Ids of agencies; nothing stands for every agency.
    std::optional<QStringList> sources;
    QList<qint64> chatIds;
    bool isActive = true;
    /// "instant", or "hourly" for the next full hour.
    QString delivery = "instant";
    std::optional<NewsQuietHours> quietHours;
    bool aiSummary = false;
    /// Nothing for the service's own text.
    std::optional<QString> messageTemplate;
    /// "lead" for headline, summary and opening, or "full".
    QString searchScope = "lead";
    /// What the user is after, in their own words: the service checks each story against it.
    std::optional<QString> aiFilter;
    /// Stories that came from another agency already are left out.
    bool dedupe = false;
    NewsMessageOptions messageOptions;
    bool exactWords = false;
    bool sendImage = false;
    /// The user's own sites.
    QList<qint64> feedIds;
    /// No agency, only those sites.
    bool onlyFeeds = false;

    bool searchesWholeStory() const { return searchScope == "full"; }
    bool operator==(const NewsWatch&) const = default;
};

}

namespace palindorvex {

template <> struct Schema<news::NewsQuietHours> {
    using Hours = news::NewsQuietHours;
    static constexpr auto name = "NewsQuietHours";
    static constexpr auto fields
        = std::tuple { required("start", &Hours::start), required("end", &Hours::end) };
};

template <> struct Schema<news::NewsMessageOptions> {
    static constexpr auto name = "NewsMessageOptions";
    static constexpr auto fields
        = std::tuple { optional("digits", &news::NewsMessageOptions::digits) };
};

template <> struct Schema<news::NewsWatch> {
    using Watch = news::NewsWatch;
    static constexpr auto name = "NewsWatch";
    static constexpr auto fields = std::tuple {
        required("id", &Watch::id),
        required("title", &Watch::title),
        optional("keywords", &Watch::keywords),
        optional("excluded_keywords", &Watch::excludedKeywords),
        optional("sources", &Watch::sources),
        optional("chat_ids", &Watch::chatIds),
        optional("is_active", &Watch::isActive),
        optional("delivery", &Watch::delivery),
        optional("quiet_hours", &Watch::quietHours),
        optional("ai_summary", &Watch::aiSummary),
        optional("message_template", &Watch::messageTemplate),
        optional("search_scope", &Watch::searchScope),
        optional("ai_filter", &Watch::aiFilter),
        optional("dedupe", &Watch::dedupe),
        optional("message_options", &Watch::messageOptions),
        optional("exact_words", &Watch::exactWords),
        optional("send_image", &Watch::sendImage),
        optional("feed_ids", &Watch::feedIds),
        optional("only_feeds", &Watch::onlyFeeds),
    };
};

}
