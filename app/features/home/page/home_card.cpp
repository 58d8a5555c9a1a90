#include "features/home/page/home_card.h"

#include "features/home/cards/figure_cards.h"
#include "features/home/cards/list_cards.h"
#include "features/home/cards/message_cards.h"
#include "features/home/cards/setup_checklist.h"

#include <algorithm>

namespace palindorvex::home {

namespace {

/// Makes the card for a block of any kind.
struct CardOf {
    const QString& key;
    CardLists& lists;

    HomeCard operator()(const HeroBlock& block) const { return card("hero", heroRow(block)); }
    HomeCard operator()(const NoticeBlock& block) const { return card("notice", noticeRow(block)); }
    HomeCard operator()(const SetupBlock& block) const
    {
        return card("setup", setupRow(block, key, lists));
    }
    HomeCard operator()(const HealthBlock&) const { return { key, "messengers", {} }; }
    HomeCard operator()(const QuotaBlock& block) const
    {
        return card("quota", quotaRow(block, key, lists));
    }
    HomeCard operator()(const DeliveryBlock& block) const
    {
        return card("delivery", deliveryRow(block, key, lists));
    }
    HomeCard operator()(const ActivityBlock&) const { return { key, "activity", {} }; }
    HomeCard operator()(const RecentBlock& block) const
    {
        return card("recent", recentRow(block, key, lists));
    }
    HomeCard operator()(const UpcomingBlock& block) const
    {
        return card("upcoming", upcomingRow(block, key, lists));
    }
    HomeCard operator()(const AutoSendBlock& block) const
    {
        return card("autoSend", autoSendRow(block, key, lists));
    }
    HomeCard operator()(const SupportBlock& block) const
    {
        return card("support", supportRow(block, key, lists));
    }

    HomeCard card(const QString& kind, const auto& row) const
    {
        return { key, kind, QVariant::fromValue(row) };
    }
};

bool isFigure(const HomeCard& card) { return card.kind == "activity" || card.kind == "delivery"; }

/// Moves the side cards to the main column if there are no others, so that they get the whole
/// width.
HomeLayout arranged(HomeLayout layout)
{
    if (layout.main.isEmpty())
        layout.main.swap(layout.side);
    return layout;
}

}

HomeCard homeCard(const DashboardBlock& block, const QString& key, CardLists& lists)
{
    return std::visit(CardOf { key, lists }, block.content);
}

HomeLayout feedLayout(const QList<DashboardBlock>& blocks, bool isWide, CardLists& lists)
{
    HomeLayout layout;
    UniqueKeys keys;
    bool hasHero = false;
    for (const auto& block : blocks) {
        // The key also tells the kind of the block, so that no card turns into one of another kind.
        const auto card = homeCard(
            block, keys.of(QString::number(block.content.index()) + "-" + block.id), lists);
        if (!hasHero && block.as<HeroBlock>()) {
            hasHero = true;
            layout.top.prepend(card);
        } else if (block.area == BlockArea::Top) {
            layout.top.append(card);
        } else if (isWide && block.area == BlockArea::Side) {
            layout.side.append(card);
        } else {
            layout.main.append(card);
        }
    }
    if (!isWide)
        std::stable_partition(layout.main.begin(), layout.main.end(), isFigure);
    return arranged(layout);
}

HomeLayout ownLayout(const SetupBlock& setup, bool isWide, CardLists& lists)
{
    HomeLayout layout;
    if (remainingSteps(setup) > 0)
        layout.main.append(homeCard({ .content = setup }, "own-setup", lists));
    layout.main.append({ "own-activity", "activity", {} });
    (isWide ? layout.side : layout.main).append({ "own-messengers", "messengers", {} });
    return layout;
}

}
