#include "core/network/network_service.h"

#include "config/build_settings.h"
#include "config/store_config.h"
#include "core/network/service_clock.h"

#include <QCoroFuture>
#include <QCoroTimer>

#include <QLoggingCategory>
#include <QPromise>
#include <QRegularExpression>
#include <QTimer>

namespace palindorvex {

namespace {

Q_LOGGING_CATEGORY(log, "palindorvex.network", QtInfoMsg)

Headers clientHeaders()
{
    const QByteArray system = StoreConfig::isMacOS() ? "macOS" : "Windows";
    return { { "X-Client-Capabilities", "instagram-v1,instagram-v2" },
        { "User-Agent", "Palindorvex-" + system + "/" + BuildSettings::appVersion },
        { "X-App-Store", StoreConfig::typeName().toUtf8() } };
}

bool isAuthPath(const QString& path)
{
    return path == "/api/v1/auth/send" || path == "/api/v1/auth/verify"
        || path == "/api/v1/auth/refresh";
}

/// Whether the request retries a delivery, which the service answers only when the delivery has
/// ended.
bool isDeliveryRetry(const HttpRequest& request)
{
    static const QRegularExpression path(
        QRegularExpression::anchoredPattern("/api/v1/messages/\\d+/retry"));
    return request.method == "POST" && path.match(QUrl(request.path).path()).hasMatch();
}

bool hasHeader(const HttpRequest& request, const QByteArray& name)
{
    return std::any_of(request.headers.begin(), request.headers.end(),
        [&](const Header& header) { return header.name.compare(name, Qt::CaseInsensitive) == 0; });
}

HttpResult sessionHasEnded()
{
    return TransportError { TransportErrorKind::Cancelled, {}, "the session has ended" };
}

QString messageIn(const TransportError& error)
{
    const auto body = error.response ? error.response->json() : Json();
    const auto* message = find(body, "message");
    return message && message->is_string() ? toQString(message->get_string()) : QString();
}

}

NetworkService::NetworkService(QUrl site, std::shared_ptr<TokenService> tokens,
    std::shared_ptr<AuthState> auth, std::shared_ptr<Logout> logout, std::shared_ptr<Outage> outage)
    : m_client(site, clientHeaders())
    , m_refreshClient(site, { { "Accept", "application/json" } })
    , m_tokens(std::move(tokens))
    , m_auth(std::move(auth))
    , m_logout(std::move(logout))
    , m_outage(std::move(outage))
{
}

QCoro::Task<Result<QString, TransportError>> NetworkService::ownToken()
{
    const auto stored = co_await m_tokens->getAccessToken();
    if (!stored)
        co_return TransportError { TransportErrorKind::Unknown, {}, stored.error().text, true };
    co_return stored->value_or(QString());
}

QCoro::Task<HttpResult> NetworkService::send(HttpRequest request)
{
    // To a request without a token, the service would answer that the session has expired. This
    // program would then end the session, which may be the next user's by then.
    if (!m_auth->hasUser() && !isAuthPath(request.path))
        co_return sessionHasEnded();
    const auto session = m_auth->session();
    const auto token = co_await ownToken();
    // The next user's token must not carry what the last one asked for.
    if (session != m_auth->session())
        co_return sessionHasEnded();
    if (!token)
        co_return token.error();
    if (isDeliveryRetry(request))
        request.patience = 330s;

    auto result = co_await sendWithToken(request, *token);
    // The user who asked has signed out: nobody may see the answer.
    if (session != m_auth->session())
        co_return sessionHasEnded();
    if (result)
        co_return result;

    if (isAuthPath(request.path)) {
        if (result.error().status() == 498)
            co_await m_logout->run(messageIn(result.error()));
        co_return result;
    }
    if (result.error().status() != 401 || co_await ensureFreshToken(*token) == Renewal::Failed)
        co_return result;
    const auto renewed = co_await ownToken();
    if (!renewed)
        co_return renewed.error();
    if (session != m_auth->session() || renewed->isEmpty())
        co_return result;
    result = co_await sendWithToken(request, *renewed);
    co_return session == m_auth->session() ? std::move(result) : sessionHasEnded();
}

QCoro::Task<HttpResult> NetworkService::sendWithToken(HttpRequest request, QString token)
{
    if (!hasHeader(request, "Accept"))
        request.headers.append(Header { "Accept", "application/json" });
    request.headers.append(Header { "Accept-Language", "fa" });
    if (!token.isEmpty())
        request.headers.append(Header { "Authorization", "Bearer " + token.toUtf8() });
    request.onHead = [next = std::move(request.onHead)](const HttpResponse& head) {
        followServiceTime(head);
        if (next)
            next(head);
    };
    return m_client.send(std::move(request));
}

QCoro::Task<NetworkService::Renewal> NetworkService::ensureFreshToken(QString usedToken)
{
    const auto session = m_auth->session();
    if (m_pendingRefresh && m_pendingRefresh->session == session)
        co_return co_await m_pendingRefresh->outcome;
    QPromise<Renewal> promise;
    promise.start();
    m_pendingRefresh = PendingRefresh { session, promise.future() };
    const auto outcome = co_await refreshIfNeeded(usedToken);
    if (m_pendingRefresh && m_pendingRefresh->session == session)
        m_pendingRefresh.reset();
    promise.addResult(outcome);
    promise.finish();
    co_return outcome;
}

QCoro::Task<NetworkService::Renewal> NetworkService::refreshIfNeeded(QString usedToken)
{
    const auto session = m_auth->session();
    const auto current = co_await m_tokens->getAccessToken();
    if (current && *current && !usedToken.isEmpty() && **current != usedToken)
        co_return Renewal::Renewed;

    const auto stored = co_await refreshTokenWithRetry();
    // When the key ring can't be read now, the session may still be valid.
    if (!stored || session != m_auth->session())
        co_return Renewal::Failed;
    const auto refreshToken = stored->value_or(QString());
    if (refreshToken.isEmpty()) {
        co_await m_logout->run();
        co_return Renewal::Failed;
    }

    const auto renewed = co_await m_tokens->refreshToken(refreshToken, m_refreshClient);
    // Signed out meanwhile: the old user's tokens must not come back.
    if (session != m_auth->session())
        co_return Renewal::Failed;
    if (renewed) {
        const auto saved
            = co_await m_tokens->saveToken(renewed->accessToken, renewed->refreshToken);
        co_return saved ? Renewal::Renewed : Renewal::Failed;
    }

    const int status = renewed.error().status();
    if (status != 401 && status != 498)
        co_return Renewal::Failed;
    const auto replaced = co_await m_tokens->getRefreshToken();
    if (replaced && *replaced && !(*replaced)->isEmpty() && **replaced != refreshToken)
        co_return Renewal::Renewed;
    if (session == m_auth->session())
        co_await m_logout->run(messageIn(renewed.error()));
    co_return Renewal::Failed;
}

QCoro::Task<TokenService::Outcome<std::optional<QString>>> NetworkService::refreshTokenWithRetry()
{
    auto stored = co_await m_tokens->getRefreshToken();
    if (!stored || *stored)
        co_return stored;
    QTimer pause;
    pause.setSingleShot(true);
    pause.start(200ms);
    co_await pause;
    co_return co_await m_tokens->getRefreshToken();
}

Failure NetworkService::unreadable(const ParseError& error)
{
    qCDebug(log) << "unreadable answer:" << error.what();
    return unexpectedFailure();
}

const Provider<ServiceAddress> serviceAddressProvider { "serviceAddressProvider", Lifetime::Run,
    [](Container&) { return std::make_shared<ServiceAddress>(BuildSettings::apiUrl()); } };

const Provider<NetworkService> networkServiceProvider { "networkServiceProvider", Lifetime::Run,
    [](Container& container) {
        return std::make_shared<NetworkService>(container.read(serviceAddressProvider)->url,
            container.read(tokenServiceProvider), container.read(authStateProvider),
            container.read(logoutProvider), container.read(outageProvider));
    } };

}
