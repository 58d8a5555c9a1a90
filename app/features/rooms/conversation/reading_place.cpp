#include "features/rooms/conversation/reading_place.h"

#include "features/rooms/bubble/bubble_row.h"

namespace palindorvex::rooms {

namespace {

/// 0 for what is no message, or one that has gone.
qint64 messageIn(const QQuickItem& item)
{
    const auto row = item.isVisible() ? item.property("row").value<BubbleRow>() : BubbleRow();
    return row.isPending ? -row.number : row.id;
}

}

/// Comes after the list has laid out its rows, and before they are painted.
void ReadingPlace::updatePolish()
{
    if (!m_list)
        return;
    // A list comes to rest at whole pixels by itself: that is no scrolling.
    if (!m_list->property("moving").toBool() && std::abs(end() - m_end) < 1)
        hold();
    measure();
}

qreal ReadingPlace::end() const { return m_list->property("contentY").toReal() + m_list->height(); }

void ReadingPlace::hold()
{
    const auto edge = std::ranges::find_if(
        m_edges, [](const Edge& edge) { return edge.row && messageIn(*edge.row) == edge.message; });
    if (edge == m_edges.end())
        return;
    const auto way = edge->current() - edge->place;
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
    // The lowest one that is seen counts.
    std::ranges::sort(m_edges, std::greater(), &Edge::place);
}

}
