#pragma once

#include "common/written_time.h"
#include "service/router.h"

namespace palindorvex::service {

namespace json = boost::json;

/// The text under the key; empty when there is none.
QString text(const json::object& object, std::string_view key);
/// The number under the key; 0 when there is none.
int number(const json::object& object, std::string_view key);
/// True only for the JSON true.
bool isTrue(const json::object& object, std::string_view key);
// The same for any value. With these alone, each object would be copied into one.
QString text(const Json& json, std::string_view key);
int number(const Json& json, std::string_view key);
bool isTrue(const Json& json, std::string_view key);
Json orNull(const QString& text);

/// An instant as the service writes it, in UTC.
Json instant(const QDateTime& time);
/// Local wall-clock time without a zone, as messages carry it.
Json wallClock(const WrittenTime& time);
WrittenTime fromWallClock(const QString& text);

/// "1404-01-05 14:30:00" or "1404-01-05", in the Solar Hijri calendar; invalid when it is neither.
WrittenTime fromSolarHijri(const QString& text);
QString toSolarHijri(QDate date, QChar separator = '-');

/// The page that the request asks for, with its links and figures.
Json page(const Request& request, const std::vector<const json::object*>& items);

}
