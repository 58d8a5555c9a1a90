#pragma once

#include "common/record.h"

#include <algorithm>

namespace palindorvex {

/// The values that the service gets when the user has made `mine` out of `before`, and another
/// device has changed the record to `now` meanwhile: only what the user has changed is theirs.
/// Chats and words that were added or removed in a list are added to or removed from the present
/// one.
inline Json merged(const Json& before, const Json& mine, const Json& now)
{
    if (mine == before || now == before)
        return mine == before ? now : mine;
    if (mine.is_object() && before.is_object() && now.is_object()) {
        auto record = now.get_object();
        for (const auto& [key, value] : mine.get_object())
            record[key] = merged(orNull(find(before, key)), value, orNull(find(now, key)));
        return record;
    }
    const auto isPlain = [](const Json& list) {
        return list.is_array() && std::ranges::none_of(list.get_array(), &Json::is_structured);
    };
    if (!isPlain(before) || !isPlain(mine) || !isPlain(now))
        return mine;
    const auto has = [](const Json& list, const Json& item) {
        return std::ranges::find(list.get_array(), item) != list.get_array().end();
    };
    boost::json::array list;
    for (const auto& item : now.get_array()) {
        if (has(mine, item) || !has(before, item))
            list.push_back(item);
    }
    for (const auto& item : mine.get_array()) {
        if (!has(before, item) && !has(now, item))
            list.push_back(item);
    }
    return list;
}

template <class Record> Record merged(const Record& before, const Record& mine, const Record& now)
{
    return fromJson<Record>(merged(toJson(before), toJson(mine), toJson(now)));
}

}
