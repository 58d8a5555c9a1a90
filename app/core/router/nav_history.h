#pragma once

#include <QStringList>

#include <optional>

namespace palindorvex {

/// The locations that were visited lately, for the way back.
class NavHistory {
public:
    /// Notes a visit. A return to the location before the current one counts as going back.
    void visit(const QString& location);
    /// Forgets the current location and returns the one before it, if there is one.
    std::optional<QString> back();
    /// Forgets the current location, since its page was closed.
    void leave();
    void clear() { m_locations.clear(); }
    const QStringList& locations() const { return m_locations; }

private:
    QStringList m_locations;
};

}
