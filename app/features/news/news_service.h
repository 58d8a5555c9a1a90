#pragma once

#include "core/network/network_service.h"
#include "features/message/records/send_platform.h"
#include "features/news/records/news_history.h"
#include "features/news/records/news_offer.h"

namespace palindorvex::news {

template <class Data> using NewsAnswer = Answer<Data, StatusKey::Required, MessageKey::Optional>;
template <class Data> using NewsTask = QCoro::Task<ServiceResult<NewsAnswer<Data>>>;

/// The service's operations on news. A failure has its words for the user; see newsFailureCode for
/// what else it says.
class NewsService {
public:
    explicit NewsService(std::shared_ptr<NetworkService> network);

    NewsTask<NewsWatchesResult> watches();
    /// The fields of the watch that are to change, or all those of a new one.
    NewsTask<NewsWatch> save(Json body, std::optional<qint64> id);
    NewsTask<NewsWatch> toggle(qint64 id, bool isActive);
    /// Gives what is left.
    NewsTask<NewsWatchesResult> deleteWatch(qint64 id);
    /// Keywords that fit the description, beside those that are there.
    NewsTask<NewsSuggestion> suggest(
        QString description, QStringList excluded, QStringList keywords);

    NewsTask<NewsSources> sources();
    /// All messengers with their chats, also those that can't send now.
    NewsTask<QList<message::SendMessagePlatform>> chats();
    NewsTask<Page<NewsHistoryItem>> history(int page);

    NewsTask<NewsLegalStatus> legal();
    NewsTask<NewsLegalStatus> acknowledge(QString version);

    /// Without a title, the site's own counts.
    NewsTask<NewsUserFeed> addFeed(QString url, QString title);
    NewsTask<NewsUserFeed> renameFeed(qint64 id, QString title);
    NewsTask<Nothing> deleteFeed(qint64 id);

private:
    template <class Data> NewsTask<Data> ask(HttpRequest request);

    std::shared_ptr<NetworkService> m_network;
};

inline const Provider<NewsService> newsServiceProvider { "newsServiceProvider", Lifetime::Run,
    [](Container& container) {
        return std::make_shared<NewsService>(container.read(networkServiceProvider));
    } };

}
