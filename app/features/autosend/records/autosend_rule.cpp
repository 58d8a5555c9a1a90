/*
 * Counts the active filters and works out which chats a rule uses in which role, with sources() as
 * the base for the other chat methods.
 */
#include "features/autosend/records/autosend_rule.h"

namespace palindorvex::autosend {

int AutosendFilters::activeCount() const
{
    // Each condition adds 0 or 1: three skip words and a delay of 30 seconds make 2.
    return skipForwarded + !skipKeywords.isEmpty() + !requiredKeywords.isEmpty()
        + !blockedTypes.isEmpty() + textOnly + quietHours.has_value() + (delaySeconds > 0)
        + (instagram && instagram->isTrue("enabled"));
}

QList<AutosendChatWithPlatform> ShowData::sources() const
{
    if (!sourceChats.isEmpty() || !sourceChat)
        return sourceChats;
    return { *sourceChat };
}

QList<AutosendChatWithPlatform> ShowData::destinations() const
{
    auto others = sourceIds();
    if (statusChat)
        others.insert(statusChat->id);
    auto destinations = chats;
    // With chats 5, 7 and 9, source 5 and reports to 9, only 7 is left.
    destinations.removeIf([&](const AutosendChat& chat) { return others.contains(chat.id); });
    return destinations;
}

QSet<qint64> ShowData::sourceIds() const
{
    QSet<qint64> ids;
    for (const auto& chat : sources())
        ids.insert(chat.id);
    return ids;
}

QSet<qint64> ShowData::usedIds() const
{
    auto ids = sourceIds();
    for (const auto& chat : chats)
        ids.insert(chat.id);
    if (statusChat)
        ids.insert(statusChat->id);
    return ids;
}

}
