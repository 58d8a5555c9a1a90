/*
 * Converts between JSON, Qt strings and dates, and cuts a list into the page that a request asks
 * for. The readers accept a missing key or a value of another type and then give an empty text, 0
 * or false, so callers need no checks of their own. The overloads for a value of any type pass
 * through objectIn to the ones for objects.
 */
#include "service/data/wire.h"

#include <QCalendar>

namespace palindorvex::service {

namespace {

const json::object& objectIn(const Json& json)
{
    // Static, because the function returns a reference that must outlive the call.
    static const json::object none;
    return json.is_object() ? json.get_object() : none;
}

}

QString text(const json::object& object, std::string_view key)
{
    const auto* value = object.if_contains(key);
    return value && value->is_string() ? toQString(value->get_string()) : QString();
}

int number(const json::object& object, std::string_view key)
{
    const auto* value = object.if_contains(key);
    return value && value->is_number() ? value->to_number<int>() : 0;
}

bool isTrue(const json::object& object, std::string_view key)
{
    const auto* value = object.if_contains(key);
    return value && value->is_bool() && value->get_bool();
}

QString text(const Json& json, std::string_view key) { return text(objectIn(json), key); }
int number(const Json& json, std::string_view key) { return number(objectIn(json), key); }
bool isTrue(const Json& json, std::string_view key) { return isTrue(objectIn(json), key); }

Json orNull(const QString& text) { return text.isEmpty() ? Json() : toJsonString(text); }

Json instant(const QDateTime& time)
{
    // The fraction is written as literal zeros, so the milliseconds of the time are dropped.
    return toJsonString(time.toUTC().toString("yyyy-MM-ddTHH:mm:ss.000000Z"));
}

Json wallClock(const WrittenTime& time)
{
    return toJsonString(time.toString("yyyy-MM-ddTHH:mm:ss"));
}

WrittenTime fromWallClock(const QString& text) { return WrittenTime::fromText(text); }

WrittenTime fromSolarHijri(const QString& text)
{
    const auto parts = text.split(' ');
    // Splitting an empty text still gives one part, so first() is valid here and the size check
    // then rejects it.
    const auto day = parts.first().split('-');
    if (day.size() != 3)
        return {};
    const auto date = QCalendar(QCalendar::System::Jalali)
                          .dateFromParts(day[0].toInt(), day[1].toInt(), day[2].toInt());
    // A date alone counts as midnight.
    const auto time = parts.size() > 1 ? QTime::fromString(parts[1], "HH:mm:ss") : QTime(0, 0);
    return date.isValid() && time.isValid() ? WrittenTime(date, time) : WrittenTime();
}

QString toSolarHijri(QDate date, QChar separator)
{
    const auto parts = QCalendar(QCalendar::System::Jalali).partsFromDate(date);
    // Gives month and day two digits: day 5 of month 1 in 1404 becomes 1404-01-05.
    const auto padded = [](int number) { return QString::number(number).rightJustified(2, '0'); };
    return QStringList { QString::number(parts.year), padded(parts.month), padded(parts.day) }.join(
        separator);
}

Json page(const Request& request, const std::vector<const json::object*>& items)
{
    // Text that is not a number reads as 0, which these limits turn into one item per page and
    // page 1.
    const auto perPage = std::clamp(request.value("per_page").toInt(), 1, 200);
    const auto current = std::max(request.value("page").toInt(), 1);
    const int total = int(items.size());
    // With 45 items and 20 per page, last is (45 + 19) / 20 = 3, and page 3 covers indexes 40 to
    // 44, reported as 41 to 45. Page 9 starts and ends at 45, so it is empty and reports null for
    // both. An empty list still has one page.
    const auto last = std::max((total + perPage - 1) / perPage, 1);
    const auto from = std::min((current - 1) * perPage, total);
    const auto to = std::min(from + perPage, total);

    // Gives null outside the existing pages, which leaves "prev" empty on the first page and
    // "next" empty on the last.
    const auto address = [&](int page) -> Json {
        if (page < 1 || page > last)
            return {};
        return toJsonString(request.path + "?page=" + QString::number(page));
    };
    json::array links;
    for (int page = 1; page <= last; ++page) {
        links.push_back({ { "url", address(page) }, { "label", std::to_string(page) },
            { "active", page == current } });
    }
    json::array shown;
    for (int i = from; i < to; ++i)
        shown.push_back(*items[std::size_t(i)]);

    return {
        { "data", shown },
        { "links",
            { { "first", address(1) }, { "last", address(last) }, { "prev", address(current - 1) },
                { "next", address(current + 1) } } },
        { "meta",
            { { "current_page", current }, { "from", from < to ? Json(from + 1) : Json() },
                { "last_page", last }, { "links", links }, { "path", toJsonString(request.path) },
                { "per_page", perPage }, { "to", from < to ? Json(to) : Json() },
                { "total", total } } },
    };
}

}
