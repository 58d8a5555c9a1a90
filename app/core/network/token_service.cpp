#include "core/network/token_service.h"

namespace palindorvex {

namespace {

constexpr auto accessTokenKey = "access_token";
constexpr auto refreshTokenKey = "refresh_token";
constexpr auto userIdKey = "user_id";
/// Set in the preferences while the secure store still holds tokens of a session that has ended.
constexpr auto leftoversKey = "ended_session_remains";

/// The keys of everything that a session stores. They are listed here because a system's key ring
/// can't list what it holds.
QStringList sessionKeys() { return { accessTokenKey, refreshTokenKey, userIdKey }; }

}

TokenService::TokenService(
    std::shared_ptr<SecureStorage> storage, std::shared_ptr<Preferences> preferences)
    : m_storage(std::move(storage))
    , m_preferences(std::move(preferences))
{
}

QCoro::Task<TokenService::Outcome<std::optional<QString>>> TokenService::getAccessToken()
{
    return readToken(accessTokenKey);
}

QCoro::Task<TokenService::Outcome<std::optional<QString>>> TokenService::getRefreshToken()
{
    return readToken(refreshTokenKey);
}

QCoro::Task<TokenService::Outcome<std::optional<QString>>> TokenService::getUserId()
{
    return readToken(userIdKey);
}

QCoro::Task<TokenService::Outcome<Done>> TokenService::saveToken(
    QString accessToken, QString refreshToken)
{
    // The refresh token is stored first: with the old access token beside it, the next request just
    // renews again.
    return m_storage->writeAll(
        { { refreshTokenKey, refreshToken }, { accessTokenKey, accessToken } });
}

QCoro::Task<TokenService::Outcome<Done>> TokenService::storeToken(
    QString accessToken, QString refreshToken, int userId)
{
    const auto stored = co_await m_storage->writeAll({ { accessTokenKey, accessToken },
        { refreshTokenKey, refreshToken }, { userIdKey, QString::number(userId) } });
    if (stored)
        m_preferences->remove(leftoversKey);
    else
        // A session that is stored only in part would open the application without its user.
        std::ignore = co_await m_storage->removeAll(sessionKeys());
    co_return stored;
}

QCoro::Task<TokenService::Outcome<Done>> TokenService::forgetSession()
{
    m_preferences->setValue(leftoversKey, true);
    const auto removed = co_await m_storage->removeAll(sessionKeys());
    if (removed)
        m_preferences->remove(leftoversKey);
    co_return removed;
}

bool TokenService::hasLeftovers() const { return m_preferences->value(leftoversKey).toBool(); }

QCoro::Task<TokenService::Outcome<std::optional<QString>>> TokenService::readToken(QString key)
{
    auto stored = co_await m_storage->read(key);
    if (stored && hasLeftovers())
        co_return std::optional<QString>();
    co_return stored;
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
