#include "core/network/http_client.h"

#include "core/network/body_device.h"
#include "core/state/next_signal.h"

#include <QFutureWatcher>
#include <QLoggingCategory>
#include <QNetworkProxy>
#include <QNetworkReply>
#include <QThreadPool>
#include <QTimer>
#include <QtConcurrent>

#include <array>

namespace palindorvex {

namespace {

Q_LOGGING_CATEGORY(log, "palindorvex.http", QtInfoMsg)

constexpr int maximumRedirects = 5;
/// The property of a reply that tells that its request has left this device.
constexpr auto hasLeft = "hasLeft";
/// After such a silence, a connection counts as dead: a VPN that drops tells nobody. Some VPNs
/// accept connections even during the drop, so new ones may be dead as well. One that has just been
/// encrypted lives: there, a silent service is slow, and would be slower if it were asked again.
constexpr std::array<std::chrono::milliseconds, 3> silences { 10s, 20s, 30s };

bool isChange(const HttpRequest& request)
{
    return request.method != "GET" && request.method != "HEAD";
}

/// Whether the request gets a connection of its own. Qt opens only six to a site, and a request
/// that takes its time would hold up all others. A change can't be sent once more, so it must not
/// leave over a connection that has died since it was last used.
bool needsOwnConnection(const HttpRequest& request)
{
    return isChange(request) || request.timeouts.receive > Timeouts().receive;
}

/// Whether the load may be sent again without the caller noticing.
bool isRepeatable(const HttpRequest& request)
{
    return !needsOwnConnection(request) && !request.onData;
}

/// Watches one running request: its three time limits, its progress, and whether it is cancelled.
class Exchange : public QObject {
    Q_OBJECT

public:
    Exchange(QNetworkReply* reply, const HttpRequest& request, qint64 bodyLength,
        std::chrono::milliseconds silence)
        : m_reply(reply)
        , m_request(request)
        , m_bodyLength(bodyLength)
        , m_silence(silence)
    {
        m_limit.setSingleShot(true);
        connect(&m_limit, &QTimer::timeout, this, [this] { stop(m_phase); });
        enter(TransportErrorKind::ConnectionTimeout, request.timeouts.connect);
        connect(reply, &QNetworkReply::socketStartedConnecting, this, [this] {
            enterDoubtful(TransportErrorKind::ConnectionTimeout, m_request.timeouts.connect);
        });
        connect(reply, &QNetworkReply::encrypted, this, [this] {
            m_isAlive = true;
            enter(TransportErrorKind::ConnectionTimeout, m_request.timeouts.connect);
        });
        connect(reply, &QNetworkReply::uploadProgress, this, &Exchange::onUpload);
        connect(reply, &QNetworkReply::requestSent, this, &Exchange::onHeadSent);
        connect(reply, &QNetworkReply::metaDataChanged, this, &Exchange::readHead);
        connect(reply, &QNetworkReply::readyRead, this, &Exchange::read);
        connect(reply, &QNetworkReply::downloadProgress, this, [this](qint64 done, qint64 total) {
            if (m_request.onReceived && done > 0)
                m_request.onReceived(done, total);
        });
        if (request.cancel) {
            request.cancel->onCancel([self = QPointer(this)] {
                if (self)
                    self->stop(TransportErrorKind::Cancelled);
            });
        }
    }

    HttpResult result()
    {
        if (m_stopped)
            return TransportError { *m_stopped, {}, m_reply->errorString(), hasNeverLeft(),
                m_isDoubtful && *m_stopped != TransportErrorKind::Cancelled };
        if (m_reply->isOpen())
            read();
        if (m_response.status >= 200 && m_response.status < 300 && isComplete())
            return std::move(m_response);
        // Qt counts an answer with an error status as an error, but it is a complete answer.
        if (m_response.status >= 300)
            return TransportError { TransportErrorKind::BadResponse, std::move(m_response), {} };
        const bool hasBroken
            = !hasNeverLeft() && kindOfError() == TransportErrorKind::ConnectionError;
        return TransportError { kindOfError(), {}, m_reply->errorString(), hasNeverLeft(),
            hasBroken && isRepeatable(m_request) };
    }

private:
    bool isComplete() const { return m_reply->error() == QNetworkReply::NoError; }

    void enter(TransportErrorKind phase, std::chrono::milliseconds limit)
    {
        m_phase = phase;
        m_isDoubtful = false;
        m_limit.start(limit);
    }

    /// Waits for a sign of life of a connection that may be dead.
    void enterDoubtful(TransportErrorKind phase, std::chrono::milliseconds limit)
    {
        enter(phase, std::min(m_silence, limit));
        m_isDoubtful = true;
    }

    /// Qt tells when the request's head has been sent. Its body, if it has one, is sent after that.
    void onHeadSent()
    {
        m_reply->setProperty(hasLeft, true);
        if (m_bodyLength == 0)
            awaitAnswer();
        else if (m_phase == TransportErrorKind::ConnectionTimeout)
            enter(TransportErrorKind::SendTimeout, m_request.timeouts.send);
    }

    /// Qt tells no length for a body that it can't rewind, so `m_bodyLength` is used.
    void onUpload(qint64 done)
    {
        if (done <= 0)
            return;
        if (done == m_bodyLength)
            awaitAnswer();
        else
            enter(TransportErrorKind::SendTimeout, m_request.timeouts.send);
        if (m_request.onSent)
            m_request.onSent(done, m_bodyLength);
    }

    void awaitAnswer()
    {
        const auto limit = m_request.timeouts.receive;
        if (m_isAlive || !isRepeatable(m_request))
            enter(TransportErrorKind::ReceiveTimeout, limit);
        else
            enterDoubtful(TransportErrorKind::ReceiveTimeout, limit);
    }

    void readHead()
    {
        m_response.status = m_reply->attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt();
        m_response.headers.clear();
        for (const auto& [name, value] : m_reply->rawHeaderPairs())
            m_response.headers.append({ name, value });
        m_isAlive = false;
        awaitAnswer();
        if (m_request.onHead)
            m_request.onHead(m_response);
    }

    void read()
    {
        const auto data = m_reply->readAll();
        if (data.isEmpty())
            return;
        if (m_phase == TransportErrorKind::ReceiveTimeout)
            awaitAnswer();
        if (m_request.onData && m_response.status >= 200 && m_response.status < 300)
            m_request.onData(data);
        else
            m_response.body += data;
    }

    void stop(TransportErrorKind reason)
    {
        if (m_stopped || !m_reply || m_reply->isFinished())
            return;
        m_stopped = reason;
        m_reply->abort();
    }

    /// Whether the request certainly never left this device. A connection may break before Qt has
    /// told that something was sent, so only an error of the connecting itself is certain.
    bool hasNeverLeft() const
    {
        if (m_phase != TransportErrorKind::ConnectionTimeout)
            return false;
        // Filters and VPNs break new connections off before they are encrypted.
        if (needsOwnConnection(m_request) && m_reply->url().scheme() == "https" && !m_isAlive)
            return true;
        switch (m_reply->error()) {
        case QNetworkReply::ConnectionRefusedError:
        case QNetworkReply::HostNotFoundError:
        case QNetworkReply::ProxyConnectionRefusedError:
        case QNetworkReply::ProxyNotFoundError:
        case QNetworkReply::SslHandshakeFailedError:
        case QNetworkReply::TimeoutError:
        case QNetworkReply::UnknownNetworkError: // There is no network.
            return true;
        default:
            return m_stopped == TransportErrorKind::ConnectionTimeout;
        }
    }

    TransportErrorKind kindOfError() const
    {
        switch (m_reply->error()) {
        case QNetworkReply::SslHandshakeFailedError:
            return TransportErrorKind::BadCertificate;
        case QNetworkReply::TimeoutError:
            return TransportErrorKind::ConnectionTimeout;
        case QNetworkReply::ProtocolUnknownError:
        case QNetworkReply::ProtocolInvalidOperationError:
        case QNetworkReply::ProtocolFailure:
            return TransportErrorKind::Unknown;
        default:
            return TransportErrorKind::ConnectionError;
        }
    }

    /// Null once the HttpClient has been destroyed.
    QPointer<QNetworkReply> m_reply;
    const HttpRequest& m_request;
    qint64 m_bodyLength;
    std::chrono::milliseconds m_silence;
    QTimer m_limit;
    /// Whether the limit is that of a connection that may be dead.
    bool m_isDoubtful = false;
    /// Whether the service has just encrypted the connection, and the answer is still to begin.
    bool m_isAlive = false;
    TransportErrorKind m_phase = TransportErrorKind::ConnectionTimeout;
    std::optional<TransportErrorKind> m_stopped;
    HttpResponse m_response;
};

bool isSameSite(const QUrl& one, const QUrl& other)
{
    return one.scheme() == other.scheme() && one.host() == other.host()
        && one.port() == other.port();
}

/// The proxy that leads to the address. Qt would look for it in the thread that sends, and Windows
/// may need ten seconds for that. All searches share one thread, so that requests keep their order.
QFuture<QNetworkProxy> findProxy(const QUrl& address)
{
    // Never deleted: the end of the program would wait for a search.
    static auto* const thread = new QThreadPool;
    thread->setMaxThreadCount(1);
    return QtConcurrent::run(thread, [address] {
        return QNetworkProxyFactory::proxyForQuery(QNetworkProxyQuery(address)).constFirst();
    });
}

/// Keeps Qt from adding anything to the request, such as the last user's cookies, and from
/// following redirects by itself.
void keepPlain(QNetworkRequest& message)
{
    message.setAttribute(
        QNetworkRequest::RedirectPolicyAttribute, QNetworkRequest::ManualRedirectPolicy);
    message.setAttribute(QNetworkRequest::CookieLoadControlAttribute, QNetworkRequest::Manual);
    message.setAttribute(QNetworkRequest::CookieSaveControlAttribute, QNetworkRequest::Manual);
    // When an HTTP/2 connection breaks, Qt leaves its request without an answer.
    message.setAttribute(QNetworkRequest::Http2AllowedAttribute, false);
    // A connection that has lain idle for longer may have died without a word.
    message.setAttribute(QNetworkRequest::ConnectionCacheExpiryTimeoutSecondsAttribute, 15);
}

bool isFollowable(const HttpRequest& request, const HttpResult& result)
{
    if (result || !result.error().response || isChange(request))
        return false;
    const int status = result.error().status();
    return status == 301 || status == 302 || status == 303 || status == 307 || status == 308;
}

bool asksForJson(const Headers& headers)
{
    return std::ranges::any_of(headers, [](const Header& header) {
        return header.name.compare("Accept", Qt::CaseInsensitive) == 0
            && header.value == "application/json";
    });
}

/// The service's answer, whatever its status; null when there was none.
const HttpResponse* answerIn(const HttpResult& result)
{
    if (result)
        return &*result;
    const auto& refusal = result.error().response;
    return refusal ? &*refusal : nullptr;
}

/// Whether somebody else answers in the service's place: a hotel that wants a sign-in first, or a
/// filter. The service's own web server also answers with pages: for what is missing, too large,
/// asked for too often, or out of order.
bool isForeign(const HttpResponse& response)
{
    const int status = response.status;
    const bool isOwnPage
        = status == 404 || status == 413 || status == 429 || (status >= 500 && status < 511);
    const bool leadsElsewhere = status >= 300 && status < 400;
    return leadsElsewhere || (response.body.trimmed().startsWith('<') && !isOwnPage);
}

void removeAuthorization(Headers& headers)
{
    headers.removeIf([](const Header& header) {
        return header.name.compare("Authorization", Qt::CaseInsensitive) == 0;
    });
}

}

HttpClient::HttpClient(QUrl site, Headers headers)
    : m_site(std::move(site))
    , m_headers(std::move(headers))
{
}

HttpClient::HttpClient(QAbstractNetworkCache& cache)
    : m_cache(&cache)
{
}

QCoro::Task<HttpResult> HttpClient::send(HttpRequest request)
{
    auto address = addressOf(request);
    auto result = co_await sendSafely(request, address);
    for (int redirects = 0; redirects < maximumRedirects && isFollowable(request, result);
        ++redirects) {
        const auto location = result.error().response->header("Location");
        if (!location)
            break;
        const auto next = address.resolved(QUrl::fromEncoded(*location));
        // Another site never sees the session's token.
        if (!isSameSite(address, next))
            removeAuthorization(request.headers);
        address = next;
        result = co_await sendSafely(request, address);
    }
    const auto* answer = answerIn(result);
    const bool isJsonDue = asksForJson(request.headers) || asksForJson(m_headers);
    if (answer && isJsonDue && isForeign(*answer))
        co_return TransportError { TransportErrorKind::ConnectionError, {},
            "a web page came back" };
    co_return result;
}

QUrl HttpClient::addressOf(const HttpRequest& request) const
{
    QUrl address = m_site.resolved(QUrl(request.path, QUrl::StrictMode));
    if (!request.query.isEmpty()) {
        // The service would read a "+" as a space.
        address.setQuery(request.query.toString(QUrl::FullyEncoded).replace('+', "%2B"));
    }
    return address;
}

QCoro::Task<HttpResult> HttpClient::sendSafely(HttpRequest request, QUrl address)
{
    for (const auto silence : silences) {
        const auto* network = m_network.get();
        auto result = co_await sendOnce(request, address, silence);
        if (result || !result.error().isRepeatable || silence == silences.back())
            co_return result;
        if (network == m_network.get() && !needsOwnConnection(request))
            leaveConnections();
    }
    Q_UNREACHABLE();
}

HttpClient::Network HttpClient::newNetwork() const
{
    auto network = std::make_unique<QNetworkAccessManager>();
    if (m_cache) {
        // Qt would delete the cache together with this network.
        network->setCache(m_cache);
        m_cache->setParent(nullptr);
    }
    return network;
}

void HttpClient::leaveConnections()
{
    // Loads that still wait for a connection begin anew as well.
    for (auto* load : m_network->findChildren<QNetworkReply*>()) {
        if (!load->property(hasLeft).toBool())
            load->abort();
    }
    std::erase_if(m_left, [](const Network& left) { return !left->findChild<QNetworkReply*>(); });
    m_left.push_back(std::exchange(m_network, newNetwork()));
}

QCoro::Task<HttpResult> HttpClient::sendOnce(
    HttpRequest request, QUrl address, std::chrono::milliseconds silence)
{
    // A stranger's server may lead on to a shared folder of its own. Qt would open it, and Windows
    // sign in there with the hash of the user's password.
    if (!address.scheme().startsWith("http"))
        co_return TransportError { TransportErrorKind::Unknown, {}, "no web address", true };
    auto* search = new QFutureWatcher<QNetworkProxy>(&m_waits);
    search->setFuture(findProxy(address));
    co_await NextSignal { search, &QFutureWatcherBase::finished };
    const auto proxy = search->result();
    search->deleteLater();
    if (request.cancel && request.cancel->isCancelled())
        co_return TransportError { TransportErrorKind::Cancelled, {}, {}, true };

    // A change without a body gets an empty one, or Qt would repeat it too.
    const bool hasBody = !std::holds_alternative<std::monostate>(request.body);
    const auto body = hasBody || isChange(request) ? BodyDevice::of(request.body) : nullptr;
    if (hasBody && !body)
        co_return TransportError { TransportErrorKind::Unknown, {}, "a file can't be read", true };

    QNetworkRequest message(address);
    keepPlain(message);
    message.setAttribute(QNetworkRequest::DoNotBufferUploadDataAttribute, true);
    if (m_cache)
        message.setAttribute(
            QNetworkRequest::CacheLoadControlAttribute, QNetworkRequest::PreferCache);
    for (const auto& header : m_headers)
        message.setRawHeader(header.name, header.value);
    for (const auto& header : request.headers)
        message.setRawHeader(header.name, header.value);
    if (hasBody)
        message.setHeader(QNetworkRequest::ContentTypeHeader, body->contentType());
    if (body)
        message.setHeader(QNetworkRequest::ContentLengthHeader, body->length());

    qCDebug(log).noquote() << request.method << address.path();
    const std::unique_ptr<QNetworkAccessManager> ownNetwork(
        needsOwnConnection(request) ? new QNetworkAccessManager(&m_waits) : nullptr);
    auto& network = ownNetwork ? *ownNetwork : *m_network;
    network.setProxy(proxy);
    // Qt uses the cache only for get(), and waits for the whole file after a HEAD that is not its
    // own head().
    const std::unique_ptr<QNetworkReply> reply(request.method == "GET" ? network.get(message)
            : request.method == "HEAD"
            ? network.head(message)
            : network.sendCustomRequest(message, request.method, body.get()));
    Exchange exchange(reply.get(), request, body ? body->length() : 0, silence);
    if (!reply->isFinished())
        co_await NextSignal { reply.get(), &QNetworkReply::finished };
    co_return exchange.result();
}

}

#include "http_client.moc"
