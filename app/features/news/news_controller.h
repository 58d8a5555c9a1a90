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

/// The state of the news page: the watches, the stories that they found, and the user's own sites.
///
/// `busy` names each action that is under way: "toggle:5", "delete:5", "deleteFeed:7",
/// "renameFeed:7", "wholeStory".
class NewsController : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by newsControllerProvider")
    /// Whether the page's data has been loaded. It stays in sight while it is loaded again.
    Q_PROPERTY(bool isLoaded READ isLoaded NOTIFY changed)
    Q_PROPERTY(bool isLoading READ isLoading NOTIFY changed)
    Q_PROPERTY(QString error READ error NOTIFY changed)
    /// False when news monitoring isn't on for this user, so that trying again is no use.
    Q_PROPERTY(bool canRetry READ canRetry NOTIFY changed)

    Q_PROPERTY(QAbstractItemModel* watches READ watches CONSTANT)
    Q_PROPERTY(bool hasWatches READ hasWatches NOTIFY changed)
    Q_PROPERTY(bool isRunning READ isRunning NOTIFY changed)
    /// A sentence that tells how many watches are on and how many agencies they read.
    Q_PROPERTY(QString status READ status NOTIFY changed)
    Q_PROPERTY(int agencyCount READ agencyCount NOTIFY changed)
    /// A note on how much of a story is searched, and which agencies give only headline and
    /// summary.
    Q_PROPERTY(QString searchNote READ searchNote NOTIFY changed)
    /// True while a watch doesn't search whole stories and the user hasn't answered the offer to
    /// change that.
    Q_PROPERTY(bool offersWholeStory READ offersWholeStory NOTIFY changed)

    /// The stories that the watches have found, newest first. The page's list loads them.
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

    /// Loads the page, and asks for the introduction if the user hasn't seen it yet.
    Q_INVOKABLE void start() { openFirst(); }
    Q_INVOKABLE void refresh() { load(); }
    /// Emits watchWanted() if the user may have one more watch and accepts the terms.
    Q_INVOKABLE void newWatch() { askForWatch(); }
    // These functions start the tasks below from QML, and tell the user when one fails.
    Q_INVOKABLE void switchWatch(qint64 id, bool isOn) { tellFailure(toggle(id, isOn)); }
    Q_INVOKABLE void removeWatch(qint64 id) { tellFailure(deleteWatch(id)); }
    Q_INVOKABLE void removeFeed(qint64 id) { tellFailure(deleteFeed(id)); }
    Q_INVOKABLE void nameFeed(qint64 id, const QString& title)
    {
        tellFailure(renameFeed(id, title));
    }
    Q_INVOKABLE void searchWholeStories() { tellFailure(searchWholeStory()); }

    QCoro::Task<Outcome> load();

    /// Switches a watch on or off. To switch it on, the user must have accepted the terms.
    QCoro::Task<Outcome> toggle(qint64 id, bool isOn);
    QCoro::Task<Outcome> deleteWatch(qint64 id);
    /// Deletes one of the user's own sites. All watches lose it.
    QCoro::Task<Outcome> deleteFeed(qint64 id);
    /// Renames one of the user's own sites. An empty title gives it its own name back.
    QCoro::Task<Outcome> renameFeed(qint64 id, QString title);
    /// Lets all watches search whole stories, one after the other.
    QCoro::Task<Outcome> searchWholeStory();

    /// Changes the fields in `body` of the watch with this id, or makes a new watch when the id is
    /// 0.
    NewsTask<NewsWatch> save(Json body, qint64 id,
        std::shared_ptr<UnconfirmedRecord<NewsWatch>> unconfirmed
        = std::make_shared<UnconfirmedRecord<NewsWatch>>());
    NewsTask<NewsUserFeed> addFeed(QString url, QString title);

Q_SIGNALS:
    /// The page should open the introduction, which this user hasn't seen yet.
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
    /// Gives the request's answer. If the service refused because the terms have changed, the new
    /// terms are read, and the failure's message says so.
    template <class Data> NewsTask<Data> withTerms(NewsTask<Data> request);

    /// After a lost answer, an Action calls this to load everything again and see whether `find`
    /// finds the change there.
    template <class Find> auto look(Find find)
    {
        return Load::again(this, m_loading, [this] { return load(); }, find);
    }

    void change(qint64 id, const std::function<void(NewsWatch&)>& change);
    void put(const NewsWatch& watch);
    bool isSwitching(qint64 id) const;
    /// Called after each change that the service has made: a load that was started before it is
    /// dropped and repeated.
    void noteChange();
    void showRows();

    std::shared_ptr<NewsService> m_service;
    std::shared_ptr<NewsLegalController> m_terms;
    std::shared_ptr<NewsIntro> m_intro;
    /// The sites that may have been added although the answer was lost, by their addresses.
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
