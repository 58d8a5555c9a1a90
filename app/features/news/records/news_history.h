#pragma once

#include "common/answer.h"

namespace palindorvex::news {

struct NewsHistoryArticle {
    QString title;
    QString url;
    std::optional<QString> imageUrl;
    std::optional<QString> sourceId;
    std::optional<QString> sourceName;
    std::optional<QString> publishedAt;
    bool operator==(const NewsHistoryArticle&) const = default;
};

/// A story that a watch has found, and what became of it.
struct NewsHistoryItem {
    qint64 id = 0;
    /// What became of the story: "sent", "skipped", "failed", or "held" until `sendAfter`. Any
    /// other status means that it waits to be sent.
    QString status;
    /// Why the story was skipped or failed, such as "quota".
    std::optional<QString> reason;
    std::optional<QString> aiReason;
    /// The headline of the earlier story that this one repeats.
    std::optional<QString> duplicateOf;
    std::optional<QString> sendAfter;
    /// The id of the posted message.
    std::optional<qint64> messageId;
    int chatsCount = 0;
    /// The names of the watches that found the story.
    QStringList watches;
    std::optional<NewsHistoryArticle> article;
    std::optional<QString> createdAt;
    bool operator==(const NewsHistoryItem&) const = default;
};

}

namespace palindorvex {

/// Reads a page of stories. If the service leaves the page numbers out, it is the only page.
template <> struct Wire<Page<news::NewsHistoryItem>> {
    static Page<news::NewsHistoryItem> read(const Json& json);
};

template <> struct Schema<news::NewsHistoryArticle> {
    using Article = news::NewsHistoryArticle;
    static constexpr auto name = "NewsHistoryArticle";
    static constexpr auto fields = std::tuple { required("title", &Article::title),
        required("url", &Article::url), optional("image_url", &Article::imageUrl),
        optional("source_id", &Article::sourceId), optional("source_name", &Article::sourceName),
        optional("published_at", &Article::publishedAt) };
};

template <> struct Schema<news::NewsHistoryItem> {
    using Item = news::NewsHistoryItem;
    static constexpr auto name = "NewsHistoryItem";
    static constexpr auto fields = std::tuple {
        required("id", &Item::id),
        required("status", &Item::status),
        optional("reason", &Item::reason),
        optional("ai_reason", &Item::aiReason),
        optional("duplicate_of", &Item::duplicateOf),
        optional("send_after", &Item::sendAfter),
        optional("message_id", &Item::messageId),
        optional("chats_count", &Item::chatsCount),
        optional("watches", &Item::watches),
        optional("article", &Item::article),
        optional("created_at", &Item::createdAt),
    };
};

}
