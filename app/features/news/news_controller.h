#pragma once

#include "core/design/toasts.h"
#include "core/pages/paged_list.h"
#include "core/state/row_model.h"
#include "features/news/found/found_news_row.h"
#include "features/news/news_intro.h"
#include "features/news/news_service.h"
#include "features/news/news_state.h"
#include "features/news/terms/news_legal_controller.h"
#include "features/news/watch/news_watch_row.h"

namespace palindorvex::news {

/// What the news page shows, and what is done with watches and the user's own sites.
///
/// What is under way is in `busy`: "toggle:5", "delete:5", "deleteFeed:7", "renameFeed:7",
/// "wholeStory".
class NewsController : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by newsControllerProvider")
    /// There is a page to show; it stays while it loads again.
    Q_PROPERTY(bool isLoaded READ isLoaded NOTIFY changed)
    Q_PROPERTY(bool isLoading READ isLoading NOTIFY changed)
    Q_PROPERTY(QString error READ error NOTIFY changed)
    /// False when the feature isn't on for this user.
    Q_PROPERTY(bool canRetry READ canRetry NOTIFY changed)

    Q_PROPERTY(QAbstractItemModel* watches READ watches CONSTANT)
    Q_PROPERTY(bool hasWatches READ hasWatches NOTIFY changed)
    Q_PROPERTY(bool isRunning READ isRunning NOTIFY changed)
    /// How many watches are on, and what they read.
    Q_PROPERTY(QString status READ status NOTIFY changed)
    Q_PROPERTY(int agencyCount READ agencyCount NOTIFY changed)
    /// What of a story is searched, and of which agencies less than that.
    Q_PROPERTY(QString searchNote READ searchNote NOTIFY changed)
    /// Older watches don't search whole stories yet, and nobody has decided about that.
    Q_PROPERTY(bool offersWholeStory READ offersWholeStory NOTIFY changed)

    /// What the watches have found, newest first. The page's list loads it.
    Q_PROPERTY(palindorvex::PagedModel* found READ found CONSTANT)

    Q_PROPERTY(palindorvex::news::NewsLegalController* terms READ terms CONSTANT)

public:
    explicit NewsController(Container& container);

    const NewsState& state() const { return m_state; }

    bool isLoaded() const { return m_loading.isLoaded(); }
    bool isLoading() const { return m_loading.isRunning(); }
    QString error() const { return m_loading.error(); }
    bool canRetry() const { return m_canRetry; }
    QAbstractItemModel* watches() { return &m_watchRows; }
    bool hasWatches() const { return !m_state.watches.isEmpty(); }
    bool isRunning() const { return !m_state.activeWatches().isEmpty(); }
    QString status() const;
    int agencyCount() const { return int(m_state.sources.size()); }
    QString searchNote() const;
    bool offersWholeStory() const;
    PagedModel* found() { return &m_found; }
    NewsLegalController* terms() const { return m_terms.get(); }

    /// The page has opened.
    Q_INVOKABLE void start() { openFirst(); }
    Q_INVOKABLE void refresh() { load(); }
    /// The user wants a new watch, and gets one when there is room for it and the terms are
    /// accepted.
    Q_INVOKABLE void newWatch() { askForWatch(); }
    // The same as below; the user is told when it fails.
    Q_INVOKABLE void switchWatch(qint64 id, bool isOn) { tellFailure(toggle(id, isOn)); }
    Q_INVOKABLE void removeWatch(qint64 id) { tellFailure(deleteWatch(id)); }
    Q_INVOKABLE void removeFeed(qint64 id) { tellFailure(deleteFeed(id)); }
    Q_INVOKABLE void nameFeed(qint64 id, const QString& title)
    {
        tellFailure(renameFeed(id, title));
    }
    Q_INVOKABLE void searchWholeStories() { tellFailure(searchWholeStory()); }

    QCoro::Task<Outcome> load();

    /// Switched on only when the terms are accepted.
    QCoro::Task<Outcome> toggle(qint64 id, bool isOn);
    QCoro::Task<Outcome> deleteWatch(qint64 id);
    /// Takes the site out of all watches.
    QCoro::Task<Outcome> deleteFeed(qint64 id);
    /// An empty title gives the site its own name back.
    QCoro::Task<Outcome> renameFeed(qint64 id, QString title);
    /// Lets all watches search whole stories, one after the other.
    QCoro::Task<Outcome> searchWholeStory();

    /// The fields of the watch that are to change, or those of a new one.
    NewsTask<NewsWatch> save(Json body, qint64 id,
        std::shared_ptr<UnconfirmedRecord<NewsWatch>> unconfirmed
        = std::make_shared<UnconfirmedRecord<NewsWatch>>());
    NewsTask<NewsUserFeed> addFeed(QString url, QString title);

Q_SIGNALS:
    /// The user has never seen what the feature does.
    void introWanted();
    void watchWanted();

private:
    struct Everything {
        NewsWatchesResult watches;
        QList<NewsSource> sources;
        QList<message::SendMessagePlatform> platforms;
    };

    void onDispose() override { m_terms->decline(); }
    QCoro::Task<> openFirst();
    QCoro::Task<> askForWatch();
    /// Whether the user may have one more watch; asks the service again before it says no.
    QCoro::Task<bool> hasRoom();
    NewsTask<Everything> fetch();
    /// When the terms have changed, reads the new ones and says so.
    template <class Data> NewsTask<Data> withTerms(NewsTask<Data> request);

    /// For an Action to look with.
    template <class Find> auto look(Find find)
    {
        return Load::again(
            this, m_loading, [this] { return load(); }, find);
    }

    void change(qint64 id, const std::function<void(NewsWatch&)>& change);
    void put(const NewsWatch& watch);
    bool isSwitching(qint64 id) const;
    /// Whatever the service has agreed to makes older answers old.
    void noteChange();
    void showRows();

    std::shared_ptr<NewsService> m_service;
    std::shared_ptr<NewsLegalController> m_terms;
    std::shared_ptr<NewsIntro> m_intro;
    /// By their addresses.
    QHash<QString, std::shared_ptr<UnconfirmedRecord<NewsUserFeed>>> m_newFeeds;

    NewsState m_state;
    Loading m_loading;
    bool m_canRetry = true;
    RowModel<NewsWatchRow> m_watchRows { &NewsWatchRow::id };

    PagedList<NewsHistoryItem> m_found { this, &NewsHistoryItem::id,
        [this](int page) { return m_service->history(page); },
        [this](const QList<NewsHistoryItem>& items, qsizetype place) {
            return foundNewsRow(items[place], m_state.sources);
        } };
};

inline const Provider<NewsController> newsControllerProvider { "newsControllerProvider",
    Lifetime::Watched,
    [](Container& container) { return std::make_shared<NewsController>(container); } };

}
