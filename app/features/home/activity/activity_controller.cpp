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
    takeAccountSeries();
}

void ActivityController::onReset()
{
    m_lastFeed.reset();
    m_kind = Normal;
    m_wanted = usualPeriod;
    m_loading.forget();
    m_renewal.forget();
    take({}, usualPeriod);
}

void ActivityController::followAccount()
{
    const auto& loading = m_account->loading();
    const bool hasLoaded
        = std::exchange(m_wasAccountLoading, loading.isRunning) && !loading.isRunning;
    if (hasLoaded && loading.error.isEmpty())
        takeAccountSeries();
}

void ActivityController::takeAccountSeries()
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
    // The feed changes when something is sent or a new day begins: the series are out of date then.
    if (std::exchange(m_lastFeed, m_feed->feed()) && !isLoading())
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
    if (!isLoading())
        load(days);
}

QCoro::Task<ServiceResult<Answer<ActivityController::AllSeries>>> ActivityController::fetch(
    int days)
{
    QCoro::Task<ServiceResult<account::StatsResponse>> requests[]
        = { m_service->stats("normal", days), m_service->stats("auto", days),
              m_service->stats("scheduled", days) };
    Answer<AllSeries> all;
    std::optional<Failure> failure;
    for (int kind = Normal; kind <= Scheduled; ++kind) {
        const auto answer = co_await requests[kind];
        if (answer && answer->status)
            std::ranges::copy(answer->data.stats.counts, std::back_inserter(all.data[kind]));
        else
            failure = answer ? Failure { refusalOf(answer), nullptr } : answer.error();
    }
    if (failure)
        co_return *failure;
    co_return all;
}

QCoro::Task<> ActivityController::load(int days)
{
    m_wanted = days;
    m_renewal.forget();
    Load load(this, m_loading);
    if (const auto answer = co_await load.answer([=, this] { return fetch(days); }))
        take(answer->data, days);
}

QCoro::Task<> ActivityController::loadUnnoticed()
{
    const int days = m_period;
    Load load(this, m_renewal);
    if (const auto answer = co_await load.answer([=, this] { return fetch(days); }))
        take(answer->data, days);
}

}
