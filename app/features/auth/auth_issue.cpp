#include "features/auth/auth_issue.h"

#include "core/network/transport_error.h"
#include "core/text/digits.h"

#include <QRegularExpression>

#include <cmath>

namespace palindorvex::auth {

namespace {

constexpr int usualWait = 60;
constexpr int longestWait = 24 * 60 * 60;

int boundedWait(double seconds)
{
    return int(std::ceil(std::clamp<double>(seconds, 0, longestWait)));
}

/// The time to wait that the service's message names: the first number in it.
std::optional<int> secondsIn(const QString& words)
{
    static const QRegularExpression number("[0-9]+(\\.[0-9]+)?");
    const auto match = number.match(latinDigits(words));
    return match.hasMatch() ? std::optional(boundedWait(match.captured().toDouble()))
                            : std::nullopt;
}

std::optional<int> retryAfter(const HttpResponse& response)
{
    bool isNumber = false;
    const auto seconds
        = response.header("Retry-After").value_or("").trimmed().toLongLong(&isNumber);
    return isNumber ? std::optional(boundedWait(double(seconds))) : std::nullopt;
}

QString wordsOf(const HttpResponse& response, const QString& fallback)
{
    const auto body = response.json();
    const auto* message = find(body, "message");
    const auto words = message && message->is_string() ? toQString(message->get_string()) : "";
    return words.trimmed().isEmpty() ? fallback : words;
}

/// Whether the message tells the user more than that something went wrong.
bool isExplanation(const QString& words)
{
    return !words.trimmed().isEmpty() && words != unexpectedFailure().message;
}

bool mentionsExpiry(const QString& words)
{
    return words.contains("منقضی") || words.contains("expire", Qt::CaseInsensitive);
}

}

AuthIssue AuthIssue::fromFailure(const Failure& failure, bool duringVerify)
{
    // Without a transport error, the service refused in an ordinary answer, or this device couldn't
    // store the session.
    if (!failure.transport)
        return { AuthIssueKind::Server, failure.message, {}, duringVerify,
            isExplanation(failure.message) };
    if (!failure.transport->response)
        return { AuthIssueKind::Network, {}, {}, duringVerify };

    const auto& response = *failure.transport->response;
    AuthIssue issue { AuthIssueKind::Server, wordsOf(response, failure.message), {}, duringVerify };
    if (response.status == 429) {
        const auto wait = retryAfter(response);
        // A status of 429 means that a code was already sent only if the service itself answers, in
        // JSON. A web server's own page means too many requests.
        const bool isLimit = wait || duringVerify || !response.json().is_object();
        issue.kind = isLimit ? AuthIssueKind::TooManyAttempts : AuthIssueKind::CodeAlreadySent;
        issue.waitSeconds = wait ? *wait : secondsIn(issue.message).value_or(usualWait);
    } else if (response.status == 422 && !duringVerify) {
        issue.kind = AuthIssueKind::InvalidPhone;
    } else if (response.status == 422) {
        issue.kind
            = mentionsExpiry(issue.message) ? AuthIssueKind::ExpiredCode : AuthIssueKind::WrongCode;
    }
    return issue;
}

}
