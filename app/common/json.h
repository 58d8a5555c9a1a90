#pragma once

#include <QString>

#include <boost/json.hpp>

namespace palindorvex {

/// A JSON value. It keeps the order of its keys and tells 2 from 2.0.
using Json = boost::json::value;

inline QString toQString(std::string_view text)
{
    return QString::fromUtf8(text.data(), qsizetype(text.size()));
}

inline Json toJsonString(const QString& text)
{
    const auto utf8 = text.toUtf8();
    return boost::json::string(std::string_view(utf8.constData(), std::size_t(utf8.size())));
}

/// Reads a JSON value; null when the bytes are no JSON.
inline Json parseJson(const QByteArray& bytes)
{
    boost::system::error_code error;
    return boost::json::parse({ bytes.constData(), std::size_t(bytes.size()) }, error);
}

inline QByteArray toBytes(const Json& json)
{
    return QByteArray::fromStdString(boost::json::serialize(json));
}

/// The value under the key, or null when there is none or the JSON is no object.
inline const Json* find(const Json& json, std::string_view key)
{
    const auto* object = json.if_object();
    return object ? object->if_contains(key) : nullptr;
}

/// The value itself, or a JSON null where there is none.
inline const Json& orNull(const Json* json)
{
    static const Json null;
    return json ? *json : null;
}

inline const Json& valueOf(const Json& json, std::string_view key)
{
    return orNull(find(json, key));
}

}
