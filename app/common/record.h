#pragma once

#include "common/json.h"
#include "common/written_time.h"

#include <QDateTime>
#include <QList>
#include <QMap>
#include <QString>

#include <cmath>
#include <optional>
#include <stdexcept>
#include <tuple>
#include <type_traits>

// A record is a plain struct. Its Schema names the fields on the wire once, and from that come the
// reader, the writer and the text form:
//
//     template <> struct Schema<Chat> {
//         static constexpr auto name = "Chat";
//         static constexpr auto fields = std::tuple { required("id", &Chat::id), … };
//     };
//
// Where the service's form needs a repair first, the Schema has a `static Json prepare(const
// Json&)`, which gets the object as it came.
namespace palindorvex {

/// Thrown when a JSON value does not hold the record that was asked for.
struct ParseError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

template <class Record> struct Schema;

template <class Record>
concept HasSchema = requires { Schema<Record>::fields; };

enum class Presence { Required, Optional, Secret, OptionalSecret, OmittedWhenAbsent };

template <class Record, class Value> struct Field {
    const char* key;
    Value Record::* member;
    Presence presence;

    constexpr bool isRequired() const
    {
        return presence == Presence::Required || presence == Presence::Secret;
    }
    constexpr bool isSecret() const
    {
        return presence == Presence::Secret || presence == Presence::OptionalSecret;
    }
};

/// A field whose key must be there, with a value of the right type.
template <class Record, class Value>
constexpr Field<Record, Value> required(const char* key, Value Record::* member)
{
    return { key, member, Presence::Required };
}

/// A field that keeps its default when its key is absent or null.
template <class Record, class Value>
constexpr Field<Record, Value> optional(const char* key, Value Record::* member)
{
    return { key, member, Presence::Optional };
}

/// An optional field that is left out of the written JSON while it has no value.
template <class Record, class Value>
constexpr Field<Record, std::optional<Value>> omitted(
    const char* key, std::optional<Value> Record::* member)
{
    return { key, member, Presence::OmittedWhenAbsent };
}

/// A required field whose value never shows in the text form.
template <class Record, class Value>
constexpr Field<Record, Value> secret(const char* key, Value Record::* member)
{
    return { key, member, Presence::Secret };
}

template <class Record, class Value>
constexpr Field<Record, Value> optionalSecret(const char* key, Value Record::* member)
{
    return { key, member, Presence::OptionalSecret };
}

/// Reads and writes one value; specialise it for a type with a form of its own on the wire.
template <class Value> struct Wire;

template <class Value> Value fromJson(const Json& json) { return Wire<Value>::read(json); }

template <class Value> Json toJson(const Value& value) { return Wire<Value>::write(value); }

/// The record's name and its fields with their values, for logs and tests.
template <class Value> QString toText(const Value& value) { return Wire<Value>::text(value); }

template <> struct Wire<bool> {
    static bool read(const Json& json)
    {
        if (!json.is_bool())
            throw ParseError("a boolean is due");
        return json.get_bool();
    }
    static Json write(bool value) { return value; }
    static QString text(bool value) { return value ? "true" : "false"; }
};

/// Whole numbers are read from any JSON number, cut toward zero.
template <class Integer>
    requires std::is_integral_v<Integer> && (!std::is_same_v<Integer, bool>)
struct Wire<Integer> {
    static Integer read(const Json& json)
    {
        if (json.is_int64())
            return checked(json.get_int64());
        if (!json.is_double() || !(std::abs(json.get_double()) < 9.0e18))
            throw ParseError("a whole number is due");
        return checked(std::int64_t(json.get_double()));
    }
    static Json write(Integer value) { return std::int64_t(value); }
    static QString text(Integer value) { return QString::number(value); }

private:
    static Integer checked(std::int64_t value)
    {
        if (!std::in_range<Integer>(value))
            throw ParseError("the number is out of range");
        return Integer(value);
    }
};

template <> struct Wire<double> {
    static double read(const Json& json)
    {
        if (!json.is_number())
            throw ParseError("a number is due");
        return json.to_number<double>();
    }
    static Json write(double value) { return value; }
    static QString text(double value) { return QString::number(value); }
};

template <> struct Wire<QString> {
    static QString read(const Json& json)
    {
        if (!json.is_string())
            throw ParseError("a text is due");
        return toQString(json.get_string());
    }
    static Json write(const QString& value) { return toJsonString(value); }
    static QString text(const QString& value) { return value; }
};

/// A date and time is an ISO 8601 text. One without a zone is this PC's time.
template <> struct Wire<QDateTime> {
    static QDateTime read(const Json& json)
    {
        auto time = timeFromText(Wire<QString>::read(json).replace(' ', 'T'));
        if (!time.isValid())
            throw ParseError("a date and time is due");
        return time;
    }
    static Json write(const QDateTime& value) { return toJsonString(text(value)); }
    static QString text(const QDateTime& value) { return value.toString(Qt::ISODateWithMs); }
};

template <> struct Wire<WrittenTime> {
    static WrittenTime read(const Json& json)
    {
        auto time = WrittenTime::fromText(Wire<QString>::read(json).replace(' ', 'T'));
        if (!time.isValid())
            throw ParseError("a date and time is due");
        return time;
    }
    static Json write(const WrittenTime& value) { return toJsonString(text(value)); }
    static QString text(const WrittenTime& value)
    {
        return value.toString("yyyy-MM-ddTHH:mm:ss.zzz");
    }
};

/// A field of the type Json keeps whatever the service sent.
template <> struct Wire<Json> {
    static Json read(const Json& json) { return json; }
    static Json write(const Json& value) { return value; }
    static QString text(const Json& value) { return toQString(serialize(value)); }
};

template <class Value> struct Wire<std::optional<Value>> {
    static std::optional<Value> read(const Json& json)
    {
        return json.is_null() ? std::nullopt : std::optional(fromJson<Value>(json));
    }
    static Json write(const std::optional<Value>& value) { return value ? toJson(*value) : Json(); }
    static QString text(const std::optional<Value>& value)
    {
        return value ? toText(*value) : "null";
    }
};

template <class Value> struct Wire<QList<Value>> {
    static QList<Value> read(const Json& json)
    {
        if (!json.is_array())
            throw ParseError("a list is due");
        QList<Value> values;
        values.reserve(qsizetype(json.get_array().size()));
        for (const auto& item : json.get_array())
            values.append(fromJson<Value>(item));
        return values;
    }
    static Json write(const QList<Value>& values)
    {
        boost::json::array items;
        for (const auto& value : values)
            items.push_back(toJson(value));
        return items;
    }
    static QString text(const QList<Value>& values)
    {
        QStringList texts;
        for (const auto& value : values)
            texts.append(toText(value));
        return "[" + texts.join(", ") + "]";
    }
};

/// A map is a JSON object with any keys, and sorted by them.
template <class Value> struct Wire<QMap<QString, Value>> {
    static QMap<QString, Value> read(const Json& json)
    {
        if (!json.is_object())
            throw ParseError("an object is due");
        QMap<QString, Value> values;
        for (const auto& item : json.get_object())
            values.insert(toQString(item.key()), fromJson<Value>(item.value()));
        return values;
    }
    static Json write(const QMap<QString, Value>& values)
    {
        boost::json::object object;
        for (auto item = values.begin(); item != values.end(); ++item)
            object[item.key().toStdString()] = toJson(item.value());
        return object;
    }
    static QString text(const QMap<QString, Value>& values)
    {
        QStringList texts;
        for (auto item = values.begin(); item != values.end(); ++item)
            texts.append(item.key() + ": " + toText(item.value()));
        return "{" + texts.join(", ") + "}";
    }
};

template <HasSchema Record> struct Wire<Record> {
    static Record read(const Json& json)
    {
        if (!json.is_object())
            throw ParseError(std::string(Schema<Record>::name) + ": an object is due");
        if constexpr (requires { Schema<Record>::prepare(json); })
            return readFields(Schema<Record>::prepare(json));
        else
            return readFields(json);
    }

    static Json write(const Record& record)
    {
        boost::json::object object;
        forEachField([&](const auto& field) {
            auto value = toJson(record.*field.member);
            if (field.presence != Presence::OmittedWhenAbsent || !value.is_null())
                object[field.key] = std::move(value);
        });
        return object;
    }

    static QString text(const Record& record)
    {
        QStringList texts;
        forEachField([&](const auto& field) {
            const auto value = toText(record.*field.member);
            const bool shown = !field.isSecret() || value == "null";
            texts.append(camelCase(field.key) + ": " + (shown ? value : "***"));
        });
        return QString(Schema<Record>::name) + "(" + texts.join(", ") + ")";
    }

private:
    static Record readFields(const Json& json)
    {
        Record record;
        forEachField([&](const auto& field) { readField(json.get_object(), field, record); });
        return record;
    }

    static void forEachField(auto&& visit)
    {
        std::apply([&](const auto&... field) { (visit(field), ...); }, Schema<Record>::fields);
    }

    static void readField(const boost::json::object& object, const auto& field, Record& record)
    {
        using Value = std::remove_cvref_t<decltype(record.*field.member)>;
        const auto* value = object.if_contains(field.key);
        if ((!value || value->is_null()) && !field.isRequired())
            return;
        try {
            record.*field.member = fromJson<Value>(orNull(value));
        } catch (const ParseError& error) {
            throw ParseError(
                std::string(Schema<Record>::name) + "." + field.key + ": " + error.what());
        }
    }

    static QString camelCase(const char* key)
    {
        QString name;
        for (const char* letter = key; *letter; ++letter) {
            if (*letter == '_' && letter[1])
                name += QChar(*++letter).toUpper();
            else
                name += QChar(*letter);
        }
        return name;
    }
};

}
