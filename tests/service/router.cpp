#include "service/router.h"

#include <QRegularExpression>

namespace palindorvex::service {

namespace {

Answer envelope(bool status, const QString& message, const std::optional<Json>& data)
{
    boost::json::object body { { "status", status }, { "message", toJsonString(message) } };
    if (data)
        body["data"] = *data;
    return { .body = toBytes(body) };
}

bool isPlace(const QString& segment) { return segment.startsWith('{'); }

/// The parts of the path that stand in the places of the route; empty when the path doesn't fit the
/// route.
std::optional<QHash<QString, QString>> places(const QStringList& route, const QStringList& path)
{
    QHash<QString, QString> found;
    for (qsizetype i = 0; i < route.size(); ++i) {
        if (i >= path.size())
            return {};
        if (route[i].endsWith("*}")) {
            found.insert(route[i].mid(1, route[i].size() - 3), path.mid(i).join('/'));
            return found;
        }
        if (isPlace(route[i]))
            found.insert(route[i].mid(1, route[i].size() - 2), path[i]);
        else if (route[i] != path[i])
            return {};
    }
    return route.size() == path.size() ? std::optional(found) : std::nullopt;
}

/// Whether the route fits a path more closely than the other: at the first difference from the
/// left, it has a word where the other has a place.
bool isCloser(const QStringList& route, const QStringList& other)
{
    for (qsizetype i = 0; i < std::min(route.size(), other.size()); ++i) {
        if (isPlace(route[i]) != isPlace(other[i]))
            return isPlace(other[i]);
    }
    return route.size() > other.size();
}

}

EventStream::EventStream(std::shared_ptr<Connection> connection, int breakAfter)
    : m_connection(std::move(connection))
    , m_remaining(breakAfter)
{
}

void EventStream::send(const Json& event)
{
    m_connection->send("data: " + toBytes(event) + "\n\n");
    if (m_remaining > 0 && --m_remaining == 0)
        m_connection->breakOff();
}

void EventStream::end() { m_connection->end(); }

Answer done(const QString& message, std::optional<Json> data)
{
    return envelope(true, message, data);
}

Answer declined(const QString& message, std::optional<Json> data)
{
    return envelope(false, message, data);
}

Answer refused(int status, const QString& message, const Headers& headers)
{
    auto answer = declined(message);
    answer.status = status;
    answer.headers += headers;
    return answer;
}

Answer file(const QByteArray& bytes, const QByteArray& contentType)
{
    return { .headers = { { "Content-Type", contentType } }, .body = bytes };
}

void Router::on(const QString& route, Handler handler)
{
    const auto split = route.indexOf(' ');
    m_routes.push_back(
        { route.left(split).toUtf8(), route.mid(split + 1).split('/'), std::move(handler) });
}

const Router::Route* Router::match(const Request& request) const
{
    const auto method = request.method == "HEAD" ? QByteArray("GET") : request.method;
    const auto path = request.path.split('/');
    const Route* best = nullptr;
    for (const auto& route : m_routes) {
        if (route.method == method && places(route.segments, path)
            && (!best || isCloser(route.segments, best->segments)))
            best = &route;
    }
    return best;
}

std::optional<Answer> Router::handle(Request request) const
{
    const auto* route = match(request);
    if (!route)
        return {};
    request.parameters = *places(route->segments, request.path.split('/'));
    return route->handler(request);
}

bool fits(const QString& pattern, const Request& request)
{
    const auto split = pattern.indexOf(' ');
    if (split > 0 && pattern.left(split).toUtf8() != request.method)
        return false;
    const auto path = QRegularExpression::escape(pattern.mid(split + 1)).replace("\\*", ".*");
    return QRegularExpression(QRegularExpression::anchoredPattern(path))
        .match(request.path)
        .hasMatch();
}

}
