#pragma once

#include "common/record.h"

#include <algorithm>

namespace palindorvex {

/// Gives what to save of a record that another device may have changed: the record as it is `now`,
/// with only what the user has changed since it was `before`. A list of chats or of words gets what
/// the user has added to it, and loses what they have removed.
inline Json merged(const Json& before, const Json& mine, const Json& now)
{
    if (mine == before)
        return now;
    if (before.is_object() && mine.is_object() && now.is_object()) {
        auto record = now.get_object();
        for (const auto& [key, value] : before.get_object()) {
            if (!find(mine, key))
                record.erase(key);
        }
        for (const auto& [key, value] : mine.get_object()) {
            if (const auto* old = find(before, key); !old || *old != value)
                record[key] = merged(orNull(old), value, orNull(find(now, key)));
        }
        return record;
    }
    const auto isPlainList = [](const Json& value) {
        return value.is_array() && std::ranges::none_of(value.get_array(), &Json::is_structured);
    };
    if (!isPlainList(before) || !isPlainList(mine) || !isPlainList(now))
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
