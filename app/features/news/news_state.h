#pragma once

#include "features/message/records/send_platform.h"
#include "features/news/records/news_offer.h"

namespace palindorvex::news {

/// What the service has told of the user's news monitoring.
struct NewsState {
    QList<NewsWatch> watches;
    NewsLimits limits;
    NewsMessageInfo message;
    /// All agencies that the service reads.
    QList<NewsSource> sources;
    /// The user's own sites.
    QList<NewsUserFeed> feeds;
    /// The messengers with the chats to post to.
    QList<message::SendMessagePlatform> platforms;

    const NewsWatch* watch(qint64 id) const;
    /// Whether the limit has room for one more watch. The first one can always be made.
    bool canAddWatch() const;
    /// False once the last of the user's own sites is deleted that the watch reads: it finds
    /// nothing any more.
    bool hasSource(const NewsWatch& watch) const;
    /// Those that are on and have something to read.
    QList<NewsWatch> activeWatches() const;
    /// How many agencies the active watches read, each counted once.
    int followedSources() const;
    /// The user's own sites that the watch reads.
    QList<NewsUserFeed> feedsOf(const NewsWatch& watch) const;
};

}
