/*
 * Builds the faults that a test plans for a request. Each static function starts from a default
 * Fault and sets the kind with only the fields that this kind needs; replaced answers are made
 * complete here, with status, headers and body. late, held, slow and silent work on top of any
 * kind and return a changed copy, so they can be chained. fromJson selects among the same
 * functions by name and then fills in the delay, bandwidth and silence itself.
 */
#include "service/fault.h"

#include "service/data/wire.h"
#include "service/router.h"

namespace palindorvex {

Fault Fault::refused(int status, const QString& message, const Headers& headers)
{
    // Takes headers and body from the service's own refusal, so a planned one has the same form as
    // a usual one.
    const auto answer = service::refused(status,
        message.isEmpty()
            ? "فعلاً نمی‌توانیم این کار را انجام دهیم."
            : message,
        headers);
    Fault fault;
    fault.m_kind = Kind::Replaced;
    fault.m_status = status;
    fault.m_headers = answer.headers;
    fault.m_body = answer.body;
    return fault;
}

Fault Fault::declined(const QString& message, std::optional<Json> data)
{
    // Only the body of the service's answer is used; answered adds status 200 and the content
    // type.
    return answered(parseJson(service::declined(message, std::move(data)).body));
}

Fault Fault::answered(const Json& json, int status)
{
    Fault fault;
    fault.m_kind = Kind::Replaced;
    fault.m_status = status;
    fault.m_headers = { { "Content-Type", "application/json" } };
    fault.m_body = toBytes(json);
    return fault;
}

Fault Fault::notJson()
{
    return page(200,
        "<!doctype html><title>در حال به‌روزرسانی</title><h1>به‌زودی برمی‌گردیم</h1>");
}

Fault Fault::page(int status, const QByteArray& html)
{
    Fault fault;
    fault.m_kind = Kind::Replaced;
    fault.m_status = status;
    fault.m_headers = { { "Content-Type", "text/html; charset=utf-8" } };
    fault.m_body = html;
    return fault;
}

Fault Fault::webServer(int status)
{
    // 413 gives "413 Request Entity Too Large" and 429 gives "429 Too Many Requests".
    const auto title = QByteArray::number(status)
        + (status == 413 ? " Request Entity Too Large" : " Too Many Requests");
    return page(status,
        "<html>\r\n<head><title>" + title + "</title></head>\r\n<body>\r\n<center><h1>" + title
            + "</h1></center>\r\n<hr><center>nginx</center>\r\n</body>\r\n</html>\r\n");
}

Fault Fault::changed(const Json& keys)
{
    Fault fault;
    fault.m_kind = Kind::Changed;
    // Stores just the keys, since there is no answer yet into which they could be merged.
    fault.m_changes = keys;
    return fault;
}

Fault Fault::brokenOff()
{
    Fault fault;
    fault.m_kind = Kind::BrokenOff;
    return fault;
}

Fault Fault::answerLost()
{
    Fault fault;
    fault.m_kind = Kind::AnswerLost;
    return fault;
}

Fault Fault::brokenAfter(int events)
{
    Fault fault;
    fault.m_kind = Kind::BrokenAfter;
    fault.m_events = events;
    return fault;
}

Fault Fault::late(int milliseconds) const
{
    // Works on a copy, so a Fault kept in a variable can serve as the base of several variants.
    auto fault = *this;
    fault.m_delay = milliseconds;
    return fault;
}

Fault Fault::held() const
{
    auto fault = *this;
    fault.m_held = true;
    return fault;
}

Fault Fault::slow(int bytesPerSecond) const
{
    auto fault = *this;
    fault.m_bytesPerSecond = bytesPerSecond;
    return fault;
}

Fault Fault::silent() const
{
    auto fault = *this;
    fault.m_silent = true;
    return fault;
}

std::optional<Fault> Fault::fromJson(const Json& json)
{
    const auto message = service::text(json, "message");
    const auto status = service::number(json, "status");
    const auto kind = service::text(json, "fault");
    Fault fault;
    // A missing status reads as 0 and fails this test. Like any kind that lacks a field it needs,
    // it then matches no later branch either and ends in the empty result, the same as an unknown
    // name.
    if (kind == "refused" && status >= 400) {
        Headers headers;
        // A missing or zero "retry_after" adds no header.
        if (const auto wait = service::number(json, "retry_after"))
            headers.emplaceBack("Retry-After", QByteArray::number(wait));
        fault = refused(status, message, headers);
    } else if (kind == "declined") {
        const auto* data = find(json, "data");
        fault = declined(message, data ? std::optional(*data) : std::nullopt);
    } else if (const auto* answer = find(json, "answer"); kind == "answered" && answer) {
        // The answer is sent with the default status 200; a "status" in the JSON is not used for
        // this kind.
        fault = answered(*answer);
    } else if (const auto* keys = find(json, "keys"); kind == "changed" && keys) {
        fault = changed(*keys);
    } else if (kind == "not_json") {
        fault = notJson();
    } else if (kind == "web_server" && status >= 400) {
        fault = webServer(status);
    } else if (kind == "broken_off") {
        fault = brokenOff();
    } else if (kind == "answer_lost") {
        fault = answerLost();
    } else if (const auto events = service::number(json, "events");
        kind == "broken_after" && events) {
        // Reached only with a count other than 0, so a missing "events" gives the empty result.
        fault = brokenAfter(events);
    } else if (kind != "none") {
        return {};
    }
    // These apply to every kind, also to "none": a fault of "none" with "late" 500 delays the
    // usual answer by 500 milliseconds. No key sets m_held, so holding an answer back is possible
    // only from C++.
    fault.m_delay = service::number(json, "late");
    fault.m_bytesPerSecond = service::number(json, "slow");
    fault.m_silent = service::isTrue(json, "silent");
    return fault;
}

}
