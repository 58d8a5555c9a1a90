#pragma once

#include "service/http.h"

namespace palindorvex::service {

/// The events of one streamed answer.
class EventStream {
public:
    /// `breakAfter` is the number of events after which the connection breaks; -1 for never.
    EventStream(std::shared_ptr<Connection> connection, int breakAfter);

    void send(const Json& event);
    void end();

private:
    std::shared_ptr<Connection> m_connection;
    int m_remaining;
};

/// The service's answer to one request: a body, or a stream of events that is filled over time.
struct Answer {
    int status = 200;
    Headers headers { { "Content-Type", "application/json" } };
    QByteArray body;
    std::function<void(std::shared_ptr<EventStream>)> stream;
    /// Makes the real answer, `after` milliseconds of the service's time later.
    std::function<Answer()> later;
    int after = 0;
};

/// A success: {status: true, message, data}. The key `data` is missing if there is none.
Answer done(const QString& message, std::optional<Json> data = {});
/// A refusal with HTTP status 200 and `status` false, as the service sends it for a request that it
/// understands.
Answer declined(const QString& message, std::optional<Json> data = {});
/// An HTTP error with a message for the user.
Answer refused(int status, const QString& message, const Headers& headers = {});
Answer file(const QByteArray& bytes, const QByteArray& contentType);

/// Finds the handler of a request: router.on("GET /api/v1/messages/{id}", …). The last part may be
/// {name*}, for the whole rest of the path. If several routes fit, one with a word wins over one
/// with a {name}.
class Router {
public:
    using Handler = std::function<Answer(const Request&)>;

    void on(const QString& route, Handler handler);
    std::optional<Answer> handle(Request request) const;

private:
    struct Route {
        QByteArray method;
        QStringList segments;
        Handler handler;
    };
    const Route* match(const Request& request) const;

    std::vector<Route> m_routes;
};

/// Whether the request fits a pattern such as "POST /api/v1/messages", "/api/v1/messages" or "GET
/// /api/v1/chats/*".
bool fits(const QString& pattern, const Request& request);

}
