#pragma once

#include "common/written_time.h"
#include "service/router.h"

namespace palindorvex::service {

namespace json = boost::json;

/// The text under the key; empty when there is none.
QString text(const json::object& object, std::string_view key);
/// The number under the key; 0 when there is none.
int number(const json::object& object, std::string_view key);
/// Whether the value under the key is the JSON `true`.
bool isTrue(const json::object& object, std::string_view key);
// The same functions for a value of any type. The ones above are needed too, because an object
// would be copied into a value.
QString text(const Json& json, std::string_view key);
int number(const Json& json, std::string_view key);
bool isTrue(const Json& json, std::string_view key);
Json orNull(const QString& text);

/// A moment in the form in which the service writes it, in UTC.
Json instant(const QDateTime& time);
/// A date and clock time without a zone, in the form that messages carry.
Json wallClock(const WrittenTime& time);
WrittenTime fromWallClock(const QString& text);

/// Reads a time such as "1404-01-05 14:30:00" or a date such as "1404-01-05" in the Solar Hijri
/// calendar; invalid when the text is neither.
WrittenTime fromSolarHijri(const QString& text);
QString toSolarHijri(QDate date, QChar separator = '-');

/// The part of the list that the request asks for, with the number of pages and the links to them.
Json page(const Request& request, const std::vector<const json::object*>& items);

}
