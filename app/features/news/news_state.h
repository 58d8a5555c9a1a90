#pragma once

#include "features/message/records/send_platform.h"
#include "features/news/records/news_offer.h"

namespace palindorvex::news {

/// Everything that the service has told about the user's news monitoring.
struct NewsState {
    QList<NewsWatch> watches;
    NewsLimits limits;
    NewsMessageInfo message;
    /// All agencies that the service reads.
    QList<NewsSource> sources;
    /// The user's own sites.
    QList<NewsUserFeed> feeds;
    /// The messengers with the chats to which stories can be posted.
    QList<message::SendMessagePlatform> platforms;

    const NewsWatch* watch(qint64 id) const;
    /// Whether the limit has room for one more watch. The first one can always be made.
    bool canAddWatch() const;
    /// Whether the watch has anything to read. One that reads only the user's own sites has nothing
    /// left once they are deleted.
    bool hasSource(const NewsWatch& watch) const;
    /// The watches that are on and have something to read.
    QList<NewsWatch> activeWatches() const;
    /// How many agencies the active watches read, each counted once.
    int followedSources() const;
    /// The user's own sites that the watch reads.
    QList<NewsUserFeed> feedsOf(const NewsWatch& watch) const;
};

}
