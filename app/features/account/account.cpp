/*
 * Turns a JSON object with one member for each day into a list of counts, dropping the keys.
 */
#include "features/account/account.h"

namespace palindorvex {

namespace {

// `read` decides how strict a count is: fromJson<int> for DailyCounts, wholeNumber() for
// ExactDailyCounts.
QList<int> countsOf(const Json& json, int (*read)(const Json&))
{
    if (!json.is_object())
        throw ParseError("counts by day are due");
    QList<int> counts;
    for (const auto& day : json.get_object())
        counts.append(read(day.value()));
    return counts;
}

int wholeNumber(const Json& json)
{
    if (!json.is_int64())
        throw ParseError("a whole number is due");
    return fromJson<int>(json);
}

}

account::DailyCounts Wire<account::DailyCounts>::read(const Json& json)
{
    return { countsOf(json, fromJson<int>) };
}

account::ExactDailyCounts Wire<account::ExactDailyCounts>::read(const Json& json)
{
    return { { countsOf(json, wholeNumber) } };
}

}
