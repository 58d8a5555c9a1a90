#pragma once

#include "features/autosend/records/autosend_rule.h"

namespace palindorvex::autosend {

/// What the service has told of the user's AutoSend rules, and which of them the page shows.
struct AutosendState : AutosendListData {
    /// 0 while there is none.
    qint64 autoSendId = 0;

    const ShowData* rule(qint64 id) const;
    const ShowData* shown() const { return rule(autoSendId); }
    bool canAddAutosend() const;

    // What rules other than this one use; for a new rule, with the id 0, all of them.
    QSet<qint64> otherSourceIds(qint64 rule) const;
    /// In any role.
    QSet<qint64> otherUsedIds(qint64 rule) const;
};

}
