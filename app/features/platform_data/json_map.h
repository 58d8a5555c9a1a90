#pragma once

#include "common/record.h"

namespace palindorvex::platform {

/// A JSON object whose keys are not fixed. A value that is no object is read as an empty one.
struct JsonMap {
    Json object = boost::json::object();

    bool isEmpty() const { return object.get_object().empty(); }
    /// The value of that key, or null when the key is absent.
    const Json* value(std::string_view key) const { return find(object, key); }
    bool isTrue(std::string_view key) const
    {
        const auto* found = value(key);
        return found && found->is_bool() && found->get_bool();
    }
    /// The text of that key; empty when the key is absent or holds no text.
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
