#include "features/home/activity/activity_controller.h"

#include "core/text/digits.h"
#include "core/text/text.h"

#include <algorithm>
#include <cmath>
#include <numeric>

namespace palindorvex::home {

namespace {

constexpr int usualPeriod = 7;

int totalOf(const ActivityController::Series& series)
{
    return int(std::lround(std::accumulate(series.begin(), series.end(), 0.0)));
}

ActivityController::Series seriesOf(const account::Chart& chart)
{
    ActivityController::Series series;
    std::ranges::transform(chart, std::back_inserter(series), &QPointF::y);
    return series;
}

ActivityTotal totalRow(ActivityController::Kind kind, const ActivityController::Series& series)
{
    static const char* const icons[] = { "new-message", "auto-send", "scheduled-messages" };
    const QString labels[] = { text("معمولی", "Regular"), text("خودکار", "Auto"),
        text("زمان‌بندی", "Scheduled") };
    const QString names[] = { text("پیام معمولی", "Messages"), text("ارسال خودکار", "Auto-send"),
        text("زمان‌بندی", "Scheduled") };
    const int total = totalOf(series);
    return { kind, labels[kind], QString("assets/icons/%1.svg").arg(icons[kind]), total,
        names[kind] + ": " + text("%1 پیام", "%1 messages").arg(localizedDigits(total)) };
}

}

ActivityController::ActivityController(Container& container)
    : m_service(container.read(account::baseServiceProvider))
    , m_account(container.read(account::baseControllerProvider))
    , m_feed(container.read(dashboardFeedProvider))
    , m_lastFeed(m_feed->feed())
    , m_wasAccountLoading(m_account->loading().isRunning)
{
    connect(m_account.get(), &Controller::changed, this, &ActivityController::followAccount);
    connect(m_feed.get(), &Controller::changed, this, &ActivityController::followFeed);
    takeAccounts();
}

void ActivityController::onReset()
{
    m_lastFeed.reset();
    m_kind = Normal;
    m_wanted = usualPeriod;
    m_isLoading = false;
    m_hasFailed = false;
    take({}, usualPeriod);
}

void ActivityController::followAccount()
{
    const auto& loading = m_account->loading();
    const bool hasLoaded
        = std::exchange(m_wasAccountLoading, loading.isRunning) && !loading.isRunning;
    if (hasLoaded && loading.error.isEmpty())
        takeAccounts();
}

void ActivityController::takeAccounts()
{
    const auto& account = m_account->state();
    take({ seriesOf(account.normalStats), seriesOf(account.autosendStats),
             seriesOf(account.scheduledStats) },
        usualPeriod);
}

void ActivityController::followFeed()
{
    if (!m_feed->feed() || m_feed->feed() == m_lastFeed)
        return;
    // Something was sent, or a new day has begun: the figures of before are old.
    if (std::exchange(m_lastFeed, m_feed->feed()) && !m_isLoading)
        loadUnnoticed();
}

void ActivityController::take(const AllSeries& series, int days)
{
    m_series = series;
    m_period = days;
    m_totals.update({ totalRow(Normal, series[Normal]), totalRow(Auto, series[Auto]),
        totalRow(Scheduled, series[Scheduled]) });
    touch();
}

bool ActivityController::isEmpty() const
{
    return std::ranges::all_of(m_totals.rows(), [](const auto& row) { return row.total == 0; });
}

bool ActivityController::hasSends() const { return m_totals.rows()[m_kind].total > 0; }

void ActivityController::setKind(Kind kind)
{
    m_kind = kind;
    touch();
}

void ActivityController::show(int days)
{
    if (!m_isLoading)
        load(days);
}

QCoro::Task<std::optional<ActivityController::AllSeries>> ActivityController::fetch(int days)
{
    QCoro::Task<ServiceResult<account::StatsResponse>> requests[]
        = { m_service->stats("normal", days), m_service->stats("auto", days),
              m_service->stats("scheduled", days) };
    AllSeries series;
    bool isComplete = true;
    for (int kind = Normal; kind <= Scheduled; ++kind) {
        const auto answer = co_await requests[kind];
        isComplete = isComplete && answer && answer->status;
        if (isComplete)
            std::ranges::copy(answer->data.stats.counts, std::back_inserter(series[kind]));
    }
    co_return isComplete ? std::optional(series) : std::nullopt;
}

QCoro::Task<> ActivityController::load(int days)
{
    const Call call(this);
    m_loads.take();
    m_wanted = days;
    m_isLoading = true;
    m_hasFailed = false;
    touch();
    const auto series = co_await fetch(days);
    if (call.isOver())
        co_return;
    m_isLoading = false;
    m_hasFailed = !series;
    if (series)
        take(*series, days);
    touch();
}

QCoro::Task<> ActivityController::loadUnnoticed()
{
    const Call call(this);
    const auto ticket = m_loads.take();
    const int days = m_period;
    const auto series = co_await fetch(days);
    if (!call.isOver() && m_loads.isNewest(ticket) && series)
        take(*series, days);
}

}
