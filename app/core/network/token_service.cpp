#include "core/network/token_service.h"

namespace palindorvex {

namespace {

constexpr auto accessTokenKey = "access_token";
constexpr auto refreshTokenKey = "refresh_token";
constexpr auto userIdKey = "user_id";

}

TokenService::TokenService(std::shared_ptr<SecureStorage> storage)
    : m_storage(std::move(storage))
{
}

QCoro::Task<TokenService::Outcome<std::optional<QString>>> TokenService::getAccessToken()
{
    return m_storage->read(accessTokenKey);
}

QCoro::Task<TokenService::Outcome<std::optional<QString>>> TokenService::getRefreshToken()
{
    return m_storage->read(refreshTokenKey);
}

QCoro::Task<TokenService::Outcome<Done>> TokenService::saveToken(
    QString accessToken, QString refreshToken)
{
    // The refresh token first: with the old access token beside it, the next request just renews again.
    const auto stored = co_await m_storage->write(refreshTokenKey, refreshToken);
    if (!stored)
        co_return stored;
    co_return co_await m_storage->write(accessTokenKey, accessToken);
}

QCoro::Task<TokenService::Outcome<Done>> TokenService::storeToken(
    QString accessToken, QString refreshToken, int userId)
{
    auto stored = co_await m_storage->write(accessTokenKey, accessToken);
    if (stored)
        stored = co_await m_storage->write(refreshTokenKey, refreshToken);
    if (stored)
        stored = co_await m_storage->write(userIdKey, QString::number(userId));
    co_return stored;
}

QCoro::Task<> TokenService::clearToken()
{
    auto access = m_storage->remove(accessTokenKey);
    auto refresh = m_storage->remove(refreshTokenKey);
    std::ignore = co_await access;
    std::ignore = co_await refresh;
}

QCoro::Task<Result<RenewedTokens, TransportError>> TokenService::refreshToken(
    QString refreshToken, HttpClient& client)
{
    if (refreshToken.isEmpty())
        co_return TransportError { TransportErrorKind::Unknown, {}, "Missing refresh token" };
    HttpRequest request { .method = "POST", .path = "/api/v1/auth/refresh" };
    request.body = Json { { "refresh_token", toJsonString(refreshToken) } };
    auto response = co_await client.send(std::move(request));
    if (!response)
        co_return response.error();
    if (response->body.isEmpty())
        co_return TransportError { TransportErrorKind::BadResponse, *response, {} };
    try {
        const auto answer = fromJson<Answer<RenewedTokens>>(response->json());
        if (answer.status)
            co_return answer.data;
        co_return TransportError { TransportErrorKind::BadResponse, *response, answer.message };
    } catch (const ParseError& error) {
        co_return TransportError { TransportErrorKind::Unknown, {}, error.what() };
    }
}

}
