#include "features/news/news_service.h"

#include "features/news/news_failure.h"

namespace palindorvex::news {

namespace {

constexpr auto watchesPath = "/api/v1/news/watches";
constexpr auto feedsPath = "/api/v1/news/feeds";
constexpr int itemsPerPage = 20;

QString pathOf(const char* list, qint64 id) { return QString("%1/%2").arg(list).arg(id); }

}

NewsService::NewsService(std::shared_ptr<NetworkService> network)
    : m_network(std::move(network))
{
}

NewsTask<NewsWatchesResult> NewsService::watches()
{
    return ask<NewsWatchesResult>({ .path = watchesPath });
}

NewsTask<NewsWatch> NewsService::save(Json body, std::optional<qint64> id)
{
    return ask<NewsWatch>({ .method = id ? "PATCH" : "POST",
        .path = id ? pathOf(watchesPath, *id) : watchesPath,
        .body = std::move(body) });
}

NewsTask<NewsWatch> NewsService::toggle(qint64 id, bool isActive)
{
    return ask<NewsWatch>({ .method = "POST",
        .path = pathOf(watchesPath, id) + "/toggle",
        .body = Json { { "is_active", isActive } } });
}

NewsTask<NewsWatchesResult> NewsService::deleteWatch(qint64 id)
{
    return ask<NewsWatchesResult>({ .method = "DELETE", .path = pathOf(watchesPath, id) });
}

NewsTask<NewsSuggestion> NewsService::suggest(
    QString description, QStringList excluded, QStringList keywords)
{
    return ask<NewsSuggestion>({ .method = "POST",
        .path = QString(watchesPath) + "/suggest-keywords",
        .body = Json { { "description", toJsonString(description) },
            { "keywords", toJson(keywords) }, { "excluded", toJson(excluded) } } });
}

NewsTask<NewsSources> NewsService::sources()
{
    return ask<NewsSources>({ .path = "/api/v1/news/sources" });
}

NewsTask<QList<message::SendMessagePlatform>> NewsService::chats()
{
    return ask<QList<message::SendMessagePlatform>>({ .path = "/api/v1/chats" });
}

NewsTask<Page<NewsHistoryItem>> NewsService::history(int page)
{
    return ask<Page<NewsHistoryItem>>({ .path = "/api/v1/news/history",
        .query
        = { { "page", QString::number(page) }, { "per_page", QString::number(itemsPerPage) } } });
}

NewsTask<NewsLegalStatus> NewsService::legal()
{
    return ask<NewsLegalStatus>({ .path = "/api/v1/news/legal" });
}

NewsTask<NewsLegalStatus> NewsService::acknowledge(QString version)
{
    return ask<NewsLegalStatus>({ .method = "POST",
        .path = "/api/v1/news/legal/acknowledge",
        .body = Json { { "version", toJsonString(version) }, { "accepted", true } } });
}

NewsTask<NewsUserFeed> NewsService::addFeed(QString url, QString title)
{
    boost::json::object body { { "url", toJsonString(url.trimmed()) } };
    if (!title.trimmed().isEmpty())
        body["title"] = toJsonString(title.trimmed());
    return ask<NewsUserFeed>({ .method = "POST", .path = feedsPath, .body = Json(body) });
}

NewsTask<NewsUserFeed> NewsService::renameFeed(qint64 id, QString title)
{
    const auto name = title.trimmed();
    return ask<NewsUserFeed>({ .method = "PATCH",
        .path = pathOf(feedsPath, id),
        .body = Json { { "title", name.isEmpty() ? Json() : toJsonString(name) } } });
}

NewsTask<Nothing> NewsService::deleteFeed(qint64 id)
{
    return ask<Nothing>({ .method = "DELETE", .path = pathOf(feedsPath, id) });
}

template <class Data> NewsTask<Data> NewsService::ask(HttpRequest request)
{
    auto answer = co_await m_network->fetch<NewsAnswer<Data>>(std::move(request));
    if (!answer) {
        auto failure = answer.error();
        failure.message = newsFailureText(failure);
        co_return failure;
    }
    if (!answer->status && answer->message.trimmed().isEmpty())
        answer->message = newsFailureText();
    co_return answer;
}

}
