#include "features/autosend/autosend_state.h"

#include <algorithm>

namespace palindorvex::autosend {

const ShowData* AutosendState::rule(qint64 id) const
{
    const auto rule = std::ranges::find(items, id, &ShowData::id);
    return rule == items.end() ? nullptr : &*rule;
}

bool AutosendState::canAddAutosend() const
{
    return limits.autosends < 0 || items.size() < limits.autosends;
}

QSet<qint64> AutosendState::otherSourceIds(qint64 rule) const
{
    QSet<qint64> ids;
    for (const auto& other : items) {
        if (other.id != rule)
            ids.unite(other.sourceIds());
    }
    return ids;
}

QSet<qint64> AutosendState::otherUsedIds(qint64 rule) const
{
    QSet<qint64> ids;
    for (const auto& other : items) {
        if (other.id != rule)
            ids.unite(other.usedIds());
    }
    return ids;
}

}
