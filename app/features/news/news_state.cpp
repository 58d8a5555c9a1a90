#include "features/news/news_state.h"

#include <QSet>

#include <algorithm>

namespace palindorvex::news {

const NewsWatch* NewsState::watch(qint64 id) const
{
    const auto found = std::ranges::find(watches, id, &NewsWatch::id);
    return found == watches.end() ? nullptr : &*found;
}

bool NewsState::canAddWatch() const
{
    return watches.isEmpty() || limits.watches < 0 || watches.size() < limits.watches;
}

bool NewsState::hasSource(const NewsWatch& watch) const
{
    return !watch.onlyFeeds || !feedsOf(watch).isEmpty();
}

QList<NewsWatch> NewsState::activeWatches() const
{
    QList<NewsWatch> active;
    std::ranges::copy_if(watches, std::back_inserter(active),
        [this](const NewsWatch& watch) { return watch.isActive && hasSource(watch); });
    return active;
}

int NewsState::followedSources() const
{
    QSet<QString> followed;
    for (const auto& watch : activeWatches()) {
        if (!watch.sources)
            return int(sources.size());
        followed.unite({ watch.sources->begin(), watch.sources->end() });
    }
    return int(followed.size());
}

QList<NewsUserFeed> NewsState::feedsOf(const NewsWatch& watch) const
{
    QList<NewsUserFeed> used;
    std::ranges::copy_if(feeds, std::back_inserter(used),
        [&](const NewsUserFeed& feed) { return watch.feedIds.contains(feed.id); });
    return used;
}

}
