#pragma once

#include "core/network/network_service.h"
#include "features/message/records/send_platform.h"
#include "features/news/records/news_history.h"
#include "features/news/records/news_offer.h"

namespace palindorvex::news {

template <class Data> using NewsAnswer = Answer<Data, StatusKey::Required, MessageKey::Optional>;
template <class Data> using NewsTask = QCoro::Task<ServiceResult<NewsAnswer<Data>>>;

/// The service's operations on news. A failure's message is for the user; newsFailureCode() gives
/// the reason for the program.
class NewsService {
public:
    explicit NewsService(std::shared_ptr<NetworkService> network);

    NewsTask<NewsWatchesResult> watches();
    /// Changes these fields of a watch, or makes a new watch when there is no id.
    NewsTask<NewsWatch> save(Json body, std::optional<qint64> id);
    NewsTask<NewsWatch> toggle(qint64 id, bool isActive);
    /// Deletes a watch, and gives the remaining ones with the new limits.
    NewsTask<NewsWatchesResult> deleteWatch(qint64 id);
    /// Suggests words that fit the description, in addition to the given ones.
    NewsTask<NewsSuggestion> suggest(
        QString description, QStringList excluded, QStringList keywords);

    NewsTask<NewsSources> sources();
    /// All messengers with their chats, also the chats to which nothing can be sent now.
    NewsTask<QList<message::SendMessagePlatform>> chats();
    NewsTask<Page<NewsHistoryItem>> history(int page);

    NewsTask<NewsLegalStatus> legal();
    NewsTask<NewsLegalStatus> acknowledge(QString version);

    /// Adds a site by the address of its RSS feed. Without a title, it keeps its own name.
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
