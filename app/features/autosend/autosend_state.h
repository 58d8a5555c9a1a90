#pragma once

#include "features/autosend/records/autosend_rule.h"

namespace palindorvex::autosend {

/// The user's AutoSend rules as the service has sent them, and which of them the page shows.
struct AutosendState : AutosendListData {
    /// The id of the rule that the page shows; 0 while the user has none.
    qint64 autoSendId = 0;

    const ShowData* rule(qint64 id) const;
    const ShowData* shown() const { return rule(autoSendId); }
    bool canAddAutosend() const;

    // The sources of all rules except this one. A new rule has the id 0.
    QSet<qint64> otherSourceIds(qint64 rule) const;
    /// The chats that all rules except this one use as a source, as a destination or for reports.
    QSet<qint64> otherUsedIds(qint64 rule) const;
};

}
