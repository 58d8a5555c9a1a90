/*
 * Keeps a trail of at most 30 locations, whose last entry is the current one.
 */
#include "core/router/nav_history.h"

namespace palindorvex {

namespace {

constexpr int maximumLocations = 30;

}

void NavHistory::visit(const QString& location)
{
    if (!m_locations.isEmpty() && m_locations.last() == location)
        return;
    // With A and B noted, a visit to A leaves only A instead of A, B, A.
    if (m_locations.size() >= 2 && m_locations[m_locations.size() - 2] == location) {
        m_locations.removeLast();
        return;
    }
    m_locations.append(location);
    if (m_locations.size() > maximumLocations)
        m_locations.removeFirst();
}

std::optional<QString> NavHistory::back()
{
    // A single location stays noted, as nothing lies before it.
    if (m_locations.size() < 2)
        return std::nullopt;
    m_locations.removeLast();
    return m_locations.last();
}

void NavHistory::leave()
{
    if (!m_locations.isEmpty())
        m_locations.removeLast();
}

}
