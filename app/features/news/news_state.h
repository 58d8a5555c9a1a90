#pragma once

#include "features/message/records/send_platform.h"
#include "features/news/records/news_offer.h"

namespace palindorvex::news {

/// What the service has told of the user's news monitoring.
struct NewsState {
    /// In the service's order.
    QList<NewsWatch> watches;
    NewsLimits limits;
    NewsMessageInfo message;
    /// All agencies.
    QList<NewsSource> sources;
    /// The user's own sites.
    QList<NewsUserFeed> feeds;
    /// The messengers with the chats to post to.
    QList<message::SendMessagePlatform> platforms;

    const NewsWatch* watch(qint64 id) const;
    /// The first one can always be made.
    bool canAddWatch() const;
    QList<NewsWatch> activeWatches() const;
    /// How many agencies the active watches read, each counted once.
    int followedSources() const;
    /// The user's own sites that the watch reads.
    QList<NewsUserFeed> feedsOf(const NewsWatch& watch) const;
};

}
