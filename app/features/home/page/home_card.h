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
    /// Which view shows it, such as "recent".
    QString kind;
    /// What that view shows: a recent card's row, for example. None where the view finds it itself.
    QVariant content;
    bool operator==(const HomeCard&) const = default;
};

HomeCard homeCard(const DashboardBlock& block, const QString& key, CardLists& lists);

/// The cards by their place on the page.
struct HomeLayout {
    QList<HomeCard> top;
    QList<HomeCard> main;
    QList<HomeCard> side;
};

/// Those of the feed. A narrow page has one column, which begins with the figures.
HomeLayout feedLayout(const QList<DashboardBlock>& blocks, bool isWide, CardLists& lists);
/// What this client can show by itself while there is no feed.
HomeLayout ownLayout(const SetupBlock& setup, bool isWide, CardLists& lists);

}
