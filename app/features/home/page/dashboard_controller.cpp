/*
 * Runs one open home page: it has the feed loaded in the rhythm that the service asks for, and
 * spreads the cards over three lists. A refresh stops the timer and starts a load; once the feed
 * controller reports a change with no load running, followFeed starts the timer for the next
 * round. Changes of the feed, the account or the width all end in update, which lays out the cards
 * afresh. Until there is a feed, the layout is made from the account's setup steps.
 */
#include "features/home/page/dashboard_controller.h"

#include "core/text/digits.h"
#include "core/text/text.h"
#include "features/home/cards/setup_checklist.h"
#include "features/home/page/help_tiles.h"

namespace palindorvex::home {

using namespace std::chrono_literals;

namespace {

QString timeGreeting(int hour)
{
    if (hour >= 5 && hour < 12)
        return text("صبح بخیر", "Good morning");
    if (hour >= 12 && hour < 17)
        return text("روز بخیر", "Hello");
    // Each range leaves out its last hour, so 17 is already evening. Night runs over midnight,
    // from 21 to 4, and is what remains.
    if (hour >= 17 && hour < 21)
        return text("عصر بخیر", "Good evening");
    return text("شب بخیر", "Good night");
}

}

DashboardController::DashboardController(Container& container, std::chrono::milliseconds second)
    : m_feed(container.read(dashboardFeedProvider))
    , m_dismissed(container.read(dismissedNoticesProvider))
    , m_account(container.read(account::baseControllerProvider))
    , m_second(second)
{
    connect(m_feed.get(), &Controller::changed, this, &DashboardController::followFeed);
    connect(m_account.get(), &Controller::changed, this, &DashboardController::update);
    connect(&m_refreshTimer, &QTimer::timeout, this, &DashboardController::refresh);
    m_refreshTimer.setSingleShot(true);
    // Comes before the refresh, so that a feed kept from an earlier visit shows without waiting
    // for the network.
    update();
    refresh();
}

void DashboardController::onDispose()
{
    m_refreshTimer.stop();
    disconnect(m_feed.get(), nullptr, this, nullptr);
    disconnect(m_account.get(), nullptr, this, nullptr);
}

void DashboardController::refresh()
{
    // The next round is counted from the end of this load, so a countdown from before must not go
    // off in between.
    m_refreshTimer.stop();
    if (!isRefreshing())
        m_feed->load();
}

void DashboardController::followFeed()
{
    // The feed controller can report a change while the timer runs; starting it again each time
    // would put off the refresh. An interval of 60 s with a second of 10 ms gives 600 ms.
    if (!isRefreshing() && !m_refreshTimer.isActive())
        m_refreshTimer.start(
            (m_feed->feed() ? m_feed->feed()->refreshAfter : 60s).count() * m_second);
    update();
}

bool DashboardController::isReady() const
{
    const bool isAccountKnown = m_account->state().user.id != 0;
    // A failed first load also makes the page ready, since it can show its own layout without a
    // feed.
    return isAccountKnown && (m_feed->feed() || !m_feed->loading().error().isEmpty());
}

bool DashboardController::hasRefreshFailed() const
{
    // This stays true while the page tries again, or the notice would go and come back, and the
    // cards would jump.
    return m_feed->feed() && !m_feed->loading().error().isEmpty();
}

void DashboardController::setWide(bool isWide)
{
    if (std::exchange(m_isWide, isWide) != isWide)
        update();
}

void DashboardController::update()
{
    const auto cards = layout();
    m_top.update(cards.top);
    m_main.update(cards.main);
    m_side.update(cards.side);
    touch();
}

HomeLayout DashboardController::layout()
{
    if (!m_feed->feed())
        return ownLayout(setup(), m_isWide, m_lists);
    // A copy, so that the stored feed keeps its closed notices and each layout filters them anew.
    // A notice that isn't dismissible stays even if its key has been remembered.
    auto blocks = m_feed->feed()->blocks;
    blocks.removeIf([this](const DashboardBlock& block) {
        const auto* notice = block.as<NoticeBlock>();
        return notice && notice->dismissible && m_dismissed->contains(notice->dismissKey);
    });
    return feedLayout(blocks, m_isWide, m_lists);
}

SetupBlock DashboardController::setup() const
{
    const auto& account = m_account->state();
    return { account.platformConnected, account.hasChats, account.hasMessages };
}

QString DashboardController::greeting() const
{
    const auto name = m_account->state().user.firstname.trimmed();
    return timeGreeting(QTime::currentTime().hour())
        + (name.isEmpty() ? QString() : text("، ", ", ") + name) + " 👋";
}

QString DashboardController::question() const
{
    if (m_feed->feed())
        return {};
    const int steps = remainingSteps(setup());
    if (steps == 0)
        return text("امروز چی می‌فرستیم؟", "What are we sending today?");
    return steps == 1
        ? text("فقط یه قدم تا اولین ارسال", "One step to your first send")
        : text("%1 قدم تا اولین ارسال", "%1 steps to your first send").arg(localizedDigits(steps));
}

QVariantList DashboardController::help() const { return helpTiles(m_account->state().videosCount); }

}
