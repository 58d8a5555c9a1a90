/*
 * Sends the requests about the Instagram page and turns the answers into typed results or an
 * InstagramFailure. Each operation goes through request(), which gives the `data` of an accepted
 * answer; fetch() makes a record of it, order() drops it, and officialAuthorize() takes the
 * sign-in address from it. A failed request keeps its transport error. An answer that came but was
 * not as expected gives the default code without one.
 */
#include "features/platform/instagram_service.h"

#include "config/build_settings.h"

#include <QRegularExpression>
#include <QSet>

namespace palindorvex::platform {

namespace {

constexpr auto instagram = "/api/v1/platforms/instagram";

QString chatPath(qint64 id) { return "/api/v1/chats/" + QString::number(id); }

/// Whether the code tells why the request failed, whatever the HTTP status is.
bool isKnown(const QString& code)
{
    static const QSet<QString> known { "invalid_credentials", "login_required", "login_expired",
        "account_not_found", "account_mismatch", "disconnected", "service_unavailable",
        "account_busy", "instagram_rate_limited", "gateway_rate_limited", "connection_changed",
        "invalid_code", "two_factor_invalid", "challenge_code_invalid" };
    return known.contains(code);
}

int retryAfterIn(const JsonMap& body)
{
    const auto* seconds = body.value("retry_after");
    // A missing wait, or one that is not a number, gives 0. Others are held between 0 and 86400
    // seconds, one day: -5 gives 0, 90.7 gives 90, and a million gives 86400. The limits come
    // before the cast, as a double too large for an int has no defined result.
    return seconds && seconds->is_number()
        ? int(std::clamp(seconds->to_number<double>(), 0.0, 86400.0))
        : 0;
}

InstagramFailure failureOf(const TransportError& error)
{
    // The whole text must be 1 to 64 lowercase letters or underscores, so a sentence or an empty
    // code does not match.
    static const QRegularExpression machineCode(
        QRegularExpression::anchoredPattern("[a-z_]{1,64}"));
    const auto body = fromJson<JsonMap>(error.response ? error.response->json() : Json());
    const auto code = body.text("code");
    // The order decides. On a 422 any well-formed code is passed on with its wait; on another
    // status only a known code is; after that the status alone chooses. So "too_soon" stays
    // "too_soon" on a 422, becomes "rate_limited" on a 429, and the default "request_failed" on a
    // 500.
    if (error.status() == 422 && machineCode.match(code).hasMatch())
        return { code, retryAfterIn(body) };
    if (isKnown(code))
        return { code };
    switch (error.status()) {
    case 401:
        return { "session_expired" };
    case 404:
        return { "unavailable" };
    case 422:
        return { "invalid_input" };
    case 429:
        return { "rate_limited" };
    default:
        return {};
    }
}

/// Whether the address leads to a page where the user signs in to Instagram, and nowhere else.
bool isSignInPage(const QUrl& address)
{
    const auto hosts = BuildSettings::instagramSignInHosts();
    const auto host = address.host().toLower();
    // Text before an @ in an address can pass for its host, so an address with user info is
    // refused.
    return address.isValid() && address.scheme() == "https" && address.userInfo().isEmpty()
        && std::ranges::any_of(hosts, [&](const QString& allowed) {
               return allowed.startsWith('.') ? host.endsWith(allowed) : host == allowed;
           });
}

}

InstagramService::InstagramService(std::shared_ptr<NetworkService> network)
    : m_network(std::move(network))
{
}

QCoro::Task<InstagramResult<Platform>> InstagramService::show(bool live)
{
    return fetch<Platform>("GET", live ? QString(instagram) + "/check" : instagram);
}

QCoro::Task<InstagramResult<Done>> InstagramService::toggle(bool isOn)
{
    return order("PATCH", instagram, Json { { "status", isOn } });
}

QCoro::Task<InstagramResult<Done>> InstagramService::unlink() { return order("DELETE", instagram); }

QCoro::Task<InstagramResult<QString>> InstagramService::officialAuthorize()
{
    const auto data = co_await request("POST", QString(instagram) + "/official/authorize");
    if (!data)
        co_return data.error();
    const auto address = data->text("authorize_url");
    // The user's browser is to open this address, so one that does not pass is not handed on. An
    // answer without an address ends here as well.
    if (!isSignInPage(QUrl(address)))
        co_return InstagramFailure {};
    co_return address;
}

QCoro::Task<InstagramResult<Chat>> InstagramService::options(qint64 chatId, Json options)
{
    return fetch<Chat>("PATCH", chatPath(chatId) + "/instagram-options", std::move(options));
}

QCoro::Task<InstagramResult<Done>> InstagramService::remove(qint64 chatId)
{
    return order("DELETE", chatPath(chatId));
}

QCoro::Task<InstagramResult<JsonMap>> InstagramService::request(
    QByteArray method, QString path, Body body)
{
    // The service may first ask Instagram.
    const auto response = co_await m_network->send(
        { .method = method, .path = path, .body = body, .takesLong = true });
    if (!response) {
        auto failure = failureOf(response.error());
        // Copied, because the failure outlives `response`, which goes when this coroutine ends.
        failure.transport = std::make_shared<TransportError>(response.error());
        co_return failure;
    }
    const auto answer = fromJson<JsonMap>(response->json());
    // The service can refuse in the body of a request that itself went well, so the HTTP status is
    // not enough.
    if (!answer.isTrue("status"))
        co_return InstagramFailure {};
    const auto* data = answer.value("data");
    // An answer without `data` is still a success, as order() needs none.
    co_return data ? fromJson<JsonMap>(*data) : JsonMap();
}

template <class Record>
QCoro::Task<InstagramResult<Record>> InstagramService::fetch(
    QByteArray method, QString path, Body body)
{
    const auto data = co_await request(method, path, body);
    if (!data)
        co_return data.error();
    try {
        // A record of the wrong shape becomes an ordinary failure here, so callers have one way of
        // handling both.
        co_return fromJson<Record>(data->object);
    } catch (const ParseError&) {
        co_return InstagramFailure {};
    }
}

QCoro::Task<InstagramResult<Done>> InstagramService::order(
    QByteArray method, QString path, Body body)
{
    const auto data = co_await request(method, path, body);
    if (!data)
        co_return data.error();
    co_return Done {};
}

}
