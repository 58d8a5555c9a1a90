#pragma once

#include "core/network/outage.h"
#include "core/network/token_service.h"
#include "core/network/transport_error.h"
#include "core/startup/logout.h"
#include "core/state/auth_state.h"

namespace palindorvex {

/// The address of the service; a test gives another one.
struct ServiceAddress {
    QUrl url;
};

/// The one way to the service. Its requests name this program and carry the session's token. When
/// the token has expired, it is renewed unnoticed: once for all requests that failed together, each
/// of which is then repeated once.
class NetworkService {
public:
    NetworkService(QUrl site, std::shared_ptr<TokenService> tokens, std::shared_ptr<AuthState> auth,
        std::shared_ptr<Logout> logout, std::shared_ptr<Outage> outage);

    /// The access token of whoever is signed in; empty when nobody is.
    QCoro::Task<Result<QString, TransportError>> ownToken();

    /// Sends the request, for callers that need more of the answer than its record, such as a
    /// stream.
    QCoro::Task<HttpResult> send(HttpRequest request);

    /// Sends the request and reads the answer as a record, for example an Answer<Chat>.
    template <class Record> QCoro::Task<ServiceResult<Record>> fetch(HttpRequest request)
    {
        auto response = co_await send(request);
        if (request.method == "GET" && m_auth->hasUser())
            m_outage->note(request, response);
        if (!response)
            co_return mapTransportErrorToFailure(response.error());
        try {
            co_return fromJson<Record>(response->json());
        } catch (const ParseError& error) {
            co_return unreadable(error);
        }
    }

private:
    enum class Renewal { Renewed, Failed };
    struct PendingRefresh {
        quint64 session;
        QFuture<Renewal> outcome;
    };

    static Failure unreadable(const ParseError& error);
    QCoro::Task<HttpResult> sendWithToken(HttpRequest request, QString token);
    /// Several requests that fail together share one renewal.
    QCoro::Task<Renewal> ensureFreshToken(QString usedToken);
    QCoro::Task<Renewal> refreshIfNeeded(QString usedToken);
    QCoro::Task<TokenService::Outcome<std::optional<QString>>> refreshTokenWithRetry();

    HttpClient m_client;
    /// Sends only the requests that renew the token, which need no session.
    HttpClient m_refreshClient;
    std::shared_ptr<TokenService> m_tokens;
    std::shared_ptr<AuthState> m_auth;
    std::shared_ptr<Logout> m_logout;
    std::shared_ptr<Outage> m_outage;
    std::optional<PendingRefresh> m_pendingRefresh;
};

extern const Provider<ServiceAddress> serviceAddressProvider;
extern const Provider<NetworkService> networkServiceProvider;

}
