#include "features/news/watch/news_source_choice.h"

#include <algorithm>

namespace palindorvex::news {

NewsSourceChoice::NewsSourceChoice(std::shared_ptr<NewsController> news)
    : m_news(std::move(news))
{
    connect(this, &NewsSourceChoice::changed, this, &NewsSourceChoice::showFeeds);
    connect(m_news.get(), &Controller::changed, this, &NewsSourceChoice::changed);
}

void NewsSourceChoice::begin(const NewsWatch& watch)
{
    m_agencies = watch.onlyFeeds ? QStringList() : watch.sources;
    m_feeds = watch.feedIds;
    Q_EMIT begun();
    Q_EMIT changed();
}

void NewsSourceChoice::writeTo(NewsWatch& watch) const
{
    watch.sources = m_agencies;
    watch.feedIds = chosenFeeds();
    watch.onlyFeeds = false;
}

QStringList NewsSourceChoice::chosenAgencies() const
{
    QStringList listed;
    for (const auto& agency : agencies())
        listed.append(agency.id);
    auto chosen = m_agencies.value_or(listed);
    chosen.removeIf([&](const QString& id) { return !listed.contains(id); });
    return chosen;
}

QList<qint64> NewsSourceChoice::listed(const QList<qint64>& feeds) const
{
    QList<qint64> listed;
    for (const auto& feed : m_news->state().feeds) {
        if (offersFeeds() && feeds.contains(feed.id))
            listed.append(feed.id);
    }
    return listed;
}

QString NewsSourceChoice::agencyCount() const
{
    return countOf(chosenAgencies().size(), limits().sources);
}

bool NewsSourceChoice::hasTooManyAgencies() const
{
    return isOverLimit(chosenAgencies().size(), limits().sources);
}

bool NewsSourceChoice::hasAllAgencies() const
{
    const auto chosen = chosenAgencies();
    return !chosen.isEmpty() && std::ranges::all_of(agencies(), [&](const NewsSource& agency) {
        return chosen.contains(agency.id);
    });
}

bool NewsSourceChoice::canChooseAll() const
{
    return !isOverLimit(agencies().size(), limits().sources);
}

void NewsSourceChoice::chooseAgency(const QString& id, bool isChosen)
{
    m_agencies = withChoice(chosenAgencies(), id, isChosen);
    if (hasAllAgencies())
        m_agencies.reset();
    Q_EMIT changed();
}

void NewsSourceChoice::chooseAllAgencies(bool areChosen)
{
    m_agencies = areChosen ? std::nullopt : std::optional(QStringList());
    Q_EMIT changed();
}

QString NewsSourceChoice::feedCount() const
{
    const bool isCounted = limits().userFeeds == "available";
    return isCounted ? countOf(m_news->state().feeds.size(), limits().feeds) : QString();
}

void NewsSourceChoice::chooseFeed(qint64 id, bool isChosen)
{
    m_feeds = withChoice(m_feeds, id, isChosen);
    Q_EMIT changed();
}

void NewsSourceChoice::showFeeds()
{
    const auto chosen = chosenFeeds();
    QList<NewsFeedRow> rows;
    for (const auto& feed : m_news->state().feeds)
        rows.append(newsFeedRow(feed, chosen.contains(feed.id)));
    m_feedRows.update(rows);
}

}
