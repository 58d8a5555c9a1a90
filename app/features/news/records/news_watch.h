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
    /// The digits in the posted message: Persian for "fa", Latin for "en".
    QString digits = "fa";
    bool operator==(const NewsMessageOptions&) const = default;
};

/// What to look for in the news, and where and how to post it.
struct NewsWatch {
    qint64 id = 0;
    QString title;
    /// A story is found when it has at least one of these words.
    QStringList keywords;
    /// A story that has one of these words is left out.
    QStringList excludedKeywords;
    /// The ids of the agencies that the watch reads. Without a value, it reads every agency.
    std::optional<QStringList> sources;
    QList<qint64> chatIds;
    bool isActive = true;
    /// When a story is posted: "instant", or "hourly" for the next full hour.
    QString delivery = "instant";
    std::optional<NewsQuietHours> quietHours;
    bool aiSummary = false;
    /// The template of the posted messages. Without a value, the service uses its own.
    std::optional<QString> messageTemplate;
    /// How much of a story is searched: "lead" is headline, summary and opening, "full" is all of
    /// it.
    QString searchScope = "lead";
    /// The wanted news in the user's own words. The service checks each story against this text.
    std::optional<QString> aiFilter;
    /// Whether to leave out stories that were already sent from another agency.
    bool dedupe = false;
    NewsMessageOptions messageOptions;
    bool exactWords = false;
    bool sendImage = false;
    /// The ids of those of the user's own sites that the watch reads.
    QList<qint64> feedIds;
    /// Whether the watch reads no agency, only the sites in `feedIds`.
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
