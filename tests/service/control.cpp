#include "service/service.h"
#include "service/stand_in.h"

// Lets a person who tries the program by hand plan the same faults as a test:
//
//   curl localhost:PORT/stand-in/faults -d
//       '{"match": "POST /api/v1/messages", "fault": "broken_after", "events": 1, "times": 2}'
//   curl -X DELETE localhost:PORT/stand-in/faults
//   curl localhost:PORT/stand-in/requests
//
// `fault` is none, refused (status, message, retry_after), declined (message, data), answered
// (answer), changed (keys), not_json, web_server (status), broken_off, answer_lost or broken_after
// (events), each with late (milliseconds), slow (bytes a second) and silent (true) where wanted;
// fault.h says what each does. Further: POST /stand-in/condition {messenger, condition},
// POST /stand-in/expire for the access tokens, POST /stand-in/clock {computer_ahead}, in seconds.

namespace palindorvex {

using service::Answer;
using service::number;
using service::text;

namespace {

Json written(const ServiceRequest& request)
{
    const auto json = request.json();
    return { { "method", request.method.toStdString() }, { "path", toJsonString(request.path) },
        { "query", toJsonString(request.query.toString(QUrl::FullyDecoded)) },
        { "body", json.is_null() ? Json(std::to_string(request.body.size()) + " bytes") : json } };
}

}

Answer StandIn::control(const ServiceRequest& request)
{
    const auto body = request.json();
    const auto asked = request.method + ' ' + request.path.toUtf8();
    if (asked == "GET /stand-in/requests") {
        boost::json::array list;
        for (const auto& known : m_requests)
            list.push_back(written(known));
        return service::done("درخواست‌ها تا اینجا.", list);
    }
    if (asked == "DELETE /stand-in/faults") {
        clearFaults();
        return service::done("همه‌چیز دوباره عادی است.");
    }
    if (asked == "POST /stand-in/faults") {
        const auto fault = Fault::fromJson(body);
        if (!fault || text(body, "match").isEmpty())
            return service::refused(422, "match و fault را درست بنویسید.");
        next(text(body, "match"), *fault, number(body, "times") ? number(body, "times") : 1);
        return service::done("آماده است.");
    }
    if (asked == "POST /stand-in/condition") {
        const auto condition = text(body, "condition");
        if (!service::isCondition(condition))
            return service::refused(422, "این وضعیت شناخته نیست.");
        setCondition(text(body, "messenger"), condition);
        return service::done("وضعیت عوض شد.");
    }
    if (asked == "POST /stand-in/clock") {
        setComputerAhead(std::chrono::seconds(number(body, "computer_ahead")));
        return service::done("ساعت سرویس عوض شد.");
    }
    if (asked == "POST /stand-in/expire") {
        expireAccessTokens();
        return service::done("توکن‌های دسترسی منقضی شدند.");
    }
    return service::refused(404, "چنین چیزی نیست.");
}

}
