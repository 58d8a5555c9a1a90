#pragma once

#include <QStringList>

#include <optional>

namespace palindorvex {

/// The locations that were visited lately, for the way back.
class NavHistory {
public:
    /// Returning to the location before counts as going back.
    void visit(const QString& location);
    /// The location to go back to, if any.
    std::optional<QString> back();
    /// The current location was closed: it is no place to go back to.
    void leave();
    void clear() { m_locations.clear(); }
    const QStringList& locations() const { return m_locations; }

private:
    QStringList m_locations;
};

}
