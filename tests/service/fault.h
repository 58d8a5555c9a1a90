#pragma once

#include "service/http.h"

namespace palindorvex {

/// What goes wrong with a request, or is only different this time.
///
///     service.next("POST /api/v1/messages", Fault::refused(503));
///     service.next("GET /api/v1/me", Fault::changed({ { "data", { { "min_version", "9.0" } } }
///     })); service.next("GET /api/v1/platforms/bale", Fault::none().held());
class Fault {
public:
    using Headers = service::Headers;

    /// The usual answer; useful with `late` or `held`.
    static Fault none() { return {}; }
    /// An HTTP error; the service does nothing of what was asked.
    static Fault refused(int status, const QString& message = {}, const Headers& headers = {});
    /// 200 with `status` false, with or without `data`; the service does nothing either.
    static Fault declined(const QString& message, std::optional<Json> data = {});
    /// This JSON in place of the answer.
    static Fault answered(const Json& json, int status = 200);
    /// A page in place of JSON.
    static Fault notJson();
    static Fault page(int status, const QByteArray& html);
    /// The page of the web server in front of the service, which refuses by itself what is too
    /// large (413) or comes too often (429).
    static Fault webServer(int status);
    /// The usual answer with these keys put over it, at any depth; null takes a key away.
    static Fault changed(const Json& keys);
    /// The connection closes and the service has done nothing. Qt repeats a GET by itself when that
    /// happens: plan it with StandIn::always.
    static Fault brokenOff();
    /// The service has done as asked, but the connection closes before its answer.
    static Fault answerLost();
    /// A streamed answer ends in mid-air after so many events, at least one.
    static Fault brokenAfter(int events);

    /// So many real milliseconds later. The answer is made when the request comes in.
    Fault late(int milliseconds) const;
    /// Not until StandIn::release().
    Fault held() const;

    /// As POST /stand-in/faults takes it; nothing when it says nothing known.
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
};

}
