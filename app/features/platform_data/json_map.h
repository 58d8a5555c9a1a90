#pragma once

#include "common/record.h"

namespace palindorvex::platform {

/// A JSON object with open keys. Anything else that stands in its place counts as empty.
struct JsonMap {
    Json object = boost::json::object();

    bool isEmpty() const { return object.get_object().empty(); }
    /// Null when the key is absent.
    const Json* value(std::string_view key) const { return find(object, key); }
    bool isTrue(std::string_view key) const
    {
        const auto* found = value(key);
        return found && found->is_bool() && found->get_bool();
    }
    /// Empty when the key is absent or holds no text.
    QString text(std::string_view key) const
    {
        const auto* found = value(key);
        return found && found->is_string() ? toQString(found->get_string()) : QString();
    }

    bool operator==(const JsonMap&) const = default;
};

}

namespace palindorvex {

template <> struct Wire<platform::JsonMap> {
    static platform::JsonMap read(const Json& json)
    {
        return json.is_object() ? platform::JsonMap { json } : platform::JsonMap {};
    }
    static Json write(const platform::JsonMap& map) { return map.object; }
    static QString text(const platform::JsonMap& map) { return toText(map.object); }
};

}
