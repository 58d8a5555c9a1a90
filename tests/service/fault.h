#pragma once

#include "service/http.h"

namespace palindorvex {

/// A planned fault of one request, or another answer than usual.
///
///     service.next("POST /api/v1/messages", Fault::refused(503));
///     service.next("GET /api/v1/me", Fault::changed({ { "message", "…" } }));
///     service.next("GET /api/v1/platforms/bale", Fault::none().held());
class Fault {
public:
    using Headers = service::Headers;

    /// The usual answer, for use with `late` or `held`.
    static Fault none() { return {}; }
    /// An HTTP error. The service does not do what was asked.
    static Fault refused(int status, const QString& message = {}, const Headers& headers = {});
    /// An answer with HTTP status 200, but `status` false. The service does not do what was asked.
    static Fault declined(const QString& message, std::optional<Json> data = {});
    /// Replaces the answer by this JSON.
    static Fault answered(const Json& json, int status = 200);
    /// Replaces the answer by an HTML page.
    static Fault notJson();
    static Fault page(int status, const QByteArray& html);
    /// The error page of the web server in front of the service, which itself refuses requests that
    /// are too large (413) or too frequent (429).
    static Fault webServer(int status);
    /// The usual answer, into which these keys are merged at any depth; null removes a key.
    static Fault changed(const Json& keys);
    /// The connection closes before the service has done anything. Qt then repeats a GET by itself,
    /// so plan this fault with StandIn::always.
    static Fault brokenOff();
    /// The service does what was asked, but the connection closes before the answer.
    static Fault answerLost();
    /// The connection closes after this many events of a streamed answer, at least one.
    static Fault brokenAfter(int events);

    /// Sends the answer this many real milliseconds later. It is still made when the request
    /// arrives.
    Fault late(int milliseconds) const;
    /// Holds the answer back until StandIn::release() is called.
    Fault held() const;
    /// Lets the request and its answer cross a line of that bandwidth.
    Fault slow(int bytesPerSecond) const;
    /// Lets the connection die without a word, as when a VPN drops: it stays open, but nothing
    /// crosses it any more. That happens where the fault would close it, or else after the answer.
    /// `brokenOff().silent()` already happens when the request's body begins to come.
    Fault silent() const;

    /// Reads the JSON that POST /stand-in/faults takes; empty when it describes no fault.
    static std::optional<Fault> fromJson(const Json& json);

private:
    friend class StandIn;
    enum class Kind { None, Replaced, Changed, BrokenOff, AnswerLost, BrokenAfter };

    Kind m_kind = Kind::None;
    int m_status = 200;
    Headers m_headers;
    QByteArray m_body;
    Json m_changes;
    int m_events = -1;
    int m_delay = 0;
    bool m_held = false;
    int m_bytesPerSecond = 0;
    bool m_silent = false;
};

}
