/*
 * Decides which agency tiles are shown, and in what order. order() takes a snapshot of the
 * agencies with the chosen ones in front, and show() filters that snapshot into the tile model and
 * announces the change. Changes of the choice, width, search or folding all end in show(), but few
 * of them sort again.
 */
#include "features/news/watch/news_agency_grid.h"

#include "core/text/search.h"

#include <algorithm>

namespace palindorvex::news {

void NewsAgencyGrid::setSources(NewsSourceChoice* sources)
{
    m_sources = sources;
    connect(sources, &NewsSourceChoice::changed, this, &NewsAgencyGrid::follow);
    connect(sources, &NewsSourceChoice::begun, this, [this] { setOpen(false); });
    setOpen(false);
}

void NewsAgencyGrid::setWidth(qreal width)
{
    m_width = width;
    show();
}

void NewsAgencyGrid::setOpen(bool isOpen)
{
    m_isOpen = isOpen;
    m_search.clear();
    // Closing sorts again, while opening keeps the order, so the tiles already in sight stay in
    // place.
    if (!isOpen)
        order();
    show();
}

void NewsAgencyGrid::setSearch(const QString& search)
{
    m_search = search;
    show();
}

void NewsAgencyGrid::order()
{
    if (!m_sources)
        return;
    m_listed = m_sources->agencies();
    m_ordered = m_listed;
    const auto chosen = m_sources->chosenAgencies();
    // A stable partition keeps the agencies' given order within the chosen and the other group.
    std::ranges::stable_partition(
        m_ordered, [&](const NewsSource& agency) { return chosen.contains(agency.id); });
}

void NewsAgencyGrid::follow()
{
    // A mere change of choice leaves the list equal, so the order stays and just the tiles' marks
    // change.
    if (m_sources->agencies() != m_listed)
        order();
    show();
}

void NewsAgencyGrid::show()
{
    if (!m_sources)
        return;
    const auto chosen = m_sources->chosenAgencies();
    const bool isFolded = isFoldable() && !m_isOpen;
    QList<NewsAgencyTile> tiles;
    // With two columns, folding shows 3 * 2 = 6 agencies, but it starts only at 9, so the button
    // reveals at least three more.
    for (const auto& agency : isFolded ? m_ordered.mid(0, foldedRows * columns()) : m_ordered) {
        if (isFound(agency))
            tiles.append(
                { agency.id, newsFace(agency), agency.feedOnly, chosen.contains(agency.id) });
    }
    m_tiles.update(tiles);
    Q_EMIT changed();
}

bool NewsAgencyGrid::isFound(const NewsSource& agency) const
{
    const auto search = m_search.trimmed();
    return hasWords(agency.name, search) || hasWords(agency.id, search);
}

}
