#pragma once

#include "common/answer.h"
#include "core/network/http_client.h"
#include "core/storage/preferences.h"
#include "core/storage/secure_storage.h"

namespace palindorvex {

struct RenewedTokens {
    QString accessToken;
    QDateTime accessTokenExpiresAt;
    QString refreshToken;
    QDateTime refreshTokenExpiresAt;
    QString tokenType;
    bool operator==(const RenewedTokens&) const = default;
};
template <> struct Schema<RenewedTokens> {
    static constexpr auto name = "Data";
    static constexpr auto fields = std::tuple { secret("access_token", &RenewedTokens::accessToken),
        required("access_token_expires_at", &RenewedTokens::accessTokenExpiresAt),
        secret("refresh_token", &RenewedTokens::refreshToken),
        required("refresh_token_expires_at", &RenewedTokens::refreshTokenExpiresAt),
        required("token_type", &RenewedTokens::tokenType) };
};

/// The session's pair of tokens: kept in the secure store, renewed at the service.
class TokenService {
public:
    template <class T> using Outcome = SecureStorage::Outcome<T>;

    TokenService(std::shared_ptr<SecureStorage> storage, std::shared_ptr<Preferences> preferences);

    QCoro::Task<Outcome<std::optional<QString>>> getAccessToken();
    QCoro::Task<Outcome<std::optional<QString>>> getRefreshToken();
    /// The id of the user whose session is stored.
    QCoro::Task<Outcome<std::optional<QString>>> getUserId();
    /// Stores the new pair after a renewal.
    QCoro::Task<Outcome<Done>> saveToken(QString accessToken, QString refreshToken);
    /// Stores the session after signing in.
    QCoro::Task<Outcome<Done>> storeToken(QString accessToken, QString refreshToken, int userId);
    /// Removes the session from the secure store at a sign-out. What the store fails to remove
    /// counts as removed from now on.
    QCoro::Task<Outcome<Done>> forgetSession();
    /// Whether an earlier sign-out could not remove everything.
    bool hasLeftovers() const;

    /// Asks the service for a new pair of tokens, and stores nothing. `client` must not add the
    /// session's own token.
    QCoro::Task<Result<RenewedTokens, TransportError>> refreshToken(
        QString refreshToken, HttpClient& client);

private:
    QCoro::Task<Outcome<std::optional<QString>>> readToken(QString key);

    std::shared_ptr<SecureStorage> m_storage;
    std::shared_ptr<Preferences> m_preferences;
};

inline const Provider<TokenService> tokenServiceProvider { "tokenServiceProvider", Lifetime::Run,
    [](Container& container) {
        return std::make_shared<TokenService>(
            container.read(secureStorageProvider), container.read(preferencesProvider));
    } };

}
