#pragma once

#include "features/home/cards/card_lists.h"
#include "features/home/feed/dashboard_feed.h"

#include <QtQml/qqmlregistration.h>

namespace palindorvex::home {

/// One card of the home page.
struct HomeCard {
    Q_GADGET
    QML_VALUE_TYPE(homeCard)
    Q_PROPERTY(QString kind MEMBER kind)
    Q_PROPERTY(QVariant content MEMBER content)
public:
    QString key;
    /// The kind of card, such as "recent". It decides which view FeedBlock makes.
    QString kind;
    /// What the view shows, such as a ListCardRow. It is empty for views that get their content by
    /// themselves.
    QVariant content;
    bool operator==(const HomeCard&) const = default;
};

HomeCard homeCard(const DashboardBlock& block, const QString& key, CardLists& lists);

/// The cards of the home page, by the part of the page where they stand.
struct HomeLayout {
    QList<HomeCard> top;
    QList<HomeCard> main;
    QList<HomeCard> side;
};

/// The cards for the blocks of the feed. A narrow page has one column, which begins with the
/// activity and the deliveries.
HomeLayout feedLayout(const QList<DashboardBlock>& blocks, bool isWide, CardLists& lists);
/// The cards that the program can show by itself while there is no feed.
HomeLayout ownLayout(const SetupBlock& setup, bool isWide, CardLists& lists);

}
