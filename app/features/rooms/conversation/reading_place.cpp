#include "features/rooms/conversation/reading_place.h"

#include "features/rooms/bubble/bubble_row.h"

namespace palindorvex::rooms {

namespace {

/// The id of the message that an item of the list shows, negative for
/// one on its way; 0 when it shows none.
qint64 messageIn(const QQuickItem& item)
{
    const auto row = item.isVisible() ? item.property("row").value<BubbleRow>() : BubbleRow();
    return row.isPending ? -row.number : row.id;
}

}

/// Qt calls this after the list has laid out its rows, and before they are painted.
void ReadingPlace::updatePolish()
{
    if (!m_list)
        return;
    // When a list comes to rest, it moves to whole pixels by
    // itself: that doesn't count as scrolling.
    if (!m_list->property("moving").toBool() && std::abs(end() - m_end) < 1)
        hold();
    measure();
}

qreal ReadingPlace::end() const { return m_list->property("contentY").toReal() + m_list->height(); }

void ReadingPlace::hold()
{
    const auto edge = std::ranges::find_if(
        m_edges, [](const Edge& edge) { return edge.row && messageIn(*edge.row) == edge.message; });
    qreal way = 0;
    if (wasAtNewest())
        way = std::max(0.0, m_list->property("below").toReal());
    else if (edge != m_edges.end())
        way = edge->current() - edge->place;
    if (way != 0)
        m_list->setProperty("contentY", std::round(m_list->property("contentY").toReal() + way));
}

void ReadingPlace::measure()
{
    m_end = end();
    m_edges.clear();
    if (m_list->property("below").toReal() < 1)
        return;
    for (auto* row : m_list->property("contentItem").value<QQuickItem*>()->childItems()) {
        const bool isInSight
            = row->y() < m_end && row->y() + row->height() > m_end - m_list->height();
        const auto message = isInSight ? messageIn(*row) : 0;
        if (!message)
            continue;
        Edge edge { row, message, row->y() + row->height() <= m_end };
        edge.place = edge.current();
        m_edges.append(edge);
    }
    // The lowest edge comes first: `hold` keeps that one in place.
    std::ranges::sort(m_edges, std::greater(), &Edge::place);
}

}
