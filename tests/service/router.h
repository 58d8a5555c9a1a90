#pragma once

#include "service/http.h"

namespace palindorvex::service {

/// The events of one streamed answer.
class EventStream {
public:
    /// `breakAfter`: how many events get through before the connection breaks; -1 for all.
    EventStream(std::shared_ptr<Connection> connection, int breakAfter);

    void send(const Json& event);
    void end();

private:
    std::shared_ptr<Connection> m_connection;
    int m_remaining;
};

/// What the service says to one request: a body, or a stream of events that it fills by and by.
struct Answer {
    int status = 200;
    Headers headers { { "Content-Type", "application/json" } };
    QByteArray body;
    std::function<void(std::shared_ptr<EventStream>)> stream;
    /// Makes the real answer after so many milliseconds of the service's time.
    std::function<Answer()> later;
    int after = 0;
};

/// {status: true, message, data}; without a data key when there is none.
Answer done(const QString& message, std::optional<Json> data = {});
/// 200 with `status` false: the service understood, and says no.
Answer declined(const QString& message, std::optional<Json> data = {});
/// An HTTP error with the service's words.
Answer refused(int status, const QString& message, const Headers& headers = {});
Answer file(const QByteArray& bytes, const QByteArray& contentType);

/// Finds the handler of a request: router.on("GET /api/v1/messages/{id}", …). The last place may be
/// {name*}, for the whole rest of the path. Words win over places.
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

/// Whether a request fits "POST /api/v1/messages", "/api/v1/messages" or "GET /api/v1/chats/*".
bool fits(const QString& pattern, const Request& request);

}
