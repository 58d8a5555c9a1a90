#include "core/network/http_client.h"

#include "core/network/body_device.h"
#include "core/state/next_signal.h"

#include <QElapsedTimer>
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
/// Qt opens no more connections to a host. Further loads wait for their turn here: among Qt's own,
/// nobody could tell whether a load waits for others or for a dead connection.
constexpr int mostLoads = 6;
/// After such a silence, a connection counts as dead: a VPN that drops tells nobody. Some VPNs
/// accept connections even during the drop, so new ones may be dead as well. The last one has more
/// time, since an overloaded service is slow to encrypt it.
constexpr std::array<std::chrono::milliseconds, 4> silences { 10s, 10s, 10s, 30s };
/// The longest time in which no byte of an upload leaves.
constexpr std::chrono::milliseconds longestStandstill = 60s;

bool isChange(const HttpRequest& request)
{
    return request.method != "GET" && request.method != "HEAD";
}

/// Whether the request gets a new connection, which nobody else uses. A change can't be sent once
/// more, so it must not leave over a connection that has died since it was last used.
bool needsOwnConnection(const HttpRequest& request)
{
    return isChange(request) || request.takesLong;
}

/// Whether the load may leave again without the caller noticing.
bool isRepeatable(const HttpRequest& request)
{
    return !needsOwnConnection(request) && !request.onData;
}

/// Whether the request has met a dead connection, and may be sent over another one.
bool isWorthRepeating(const HttpRequest& request, const HttpResult& result)
{
    if (result)
        return false;
    const auto& error = result.error();
    return error.neverLeft
        ? error.kind == TransportErrorKind::ConnectionTimeout
        : error.kind == TransportErrorKind::ConnectionError && isRepeatable(request);
}

/// Watches one running request: its silences, its progress, and whether it is cancelled.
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
        m_time.start();
        m_limit.setSingleShot(true);
        // The limit waits in line behind the signals that came before it, also when this thread was
        // busy. Otherwise a request that has just left would seem never to have left, and would be
        // sent twice.
        connect(&m_limit, &QTimer::timeout, this, &Exchange::onLimit, Qt::QueuedConnection);
        enter(TransportErrorKind::ConnectionTimeout, silence);
        connect(reply, &QNetworkReply::encrypted, this, [this] {
            m_isNew = true;
            awaitUpload();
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
            return TransportError { *m_stopped, {}, m_reply->errorString(), hasNeverLeft() };
        read();
        if (m_response.status >= 200 && m_response.status < 300 && isComplete())
            return std::move(m_response);
        // Qt counts an answer with an error status as an error, but it is a complete answer.
        if (m_response.status >= 300)
            return TransportError { TransportErrorKind::BadResponse, std::move(m_response), {} };
        return TransportError { kindOfError(), {}, m_reply->errorString(), hasNeverLeft() };
    }

    /// How long the service took to answer.
    std::chrono::milliseconds delay() const { return m_delay; }

private:
    bool isComplete() const { return m_reply->error() == QNetworkReply::NoError; }

    /// `phase` is the error that a longer silence will be.
    void enter(TransportErrorKind phase, std::chrono::milliseconds limit)
    {
        m_phase = phase;
        m_limit.start(limit);
    }

    void onLimit()
    {
        if (!m_limit.isActive())
            stop(m_phase);
    }

    /// Qt tells when the request's head has been sent. Its body, if it has one, is sent after that.
    void onHeadSent()
    {
        if (m_bodyLength == 0)
            awaitAnswer();
        else if (m_phase == TransportErrorKind::ConnectionTimeout)
            awaitUpload();
    }

    /// Qt tells no length for a body that it can't rewind, so `m_bodyLength` is used.
    void onUpload(qint64 done)
    {
        if (done <= 0)
            return;
        if (done == m_bodyLength)
            awaitAnswer();
        else
            awaitUpload();
        if (m_request.onSent)
            m_request.onSent(done, m_bodyLength);
    }

    void awaitUpload()
    {
        enter(TransportErrorKind::SendTimeout, std::min(longestStandstill, m_request.patience));
    }

    void awaitAnswer()
    {
        // A connection that has just been encrypted lives. When the service is silent there, it is
        // slow, and would be slower if it were asked again.
        const bool isServiceSlow = m_isNew && !m_response.status;
        if (isRepeatable(m_request) && !isServiceSlow && m_silence < m_request.patience)
            enter(TransportErrorKind::ConnectionError, m_silence);
        else
            enter(TransportErrorKind::ReceiveTimeout, m_request.patience);
    }

    void readHead()
    {
        m_response.status = m_reply->attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt();
        m_response.headers.clear();
        for (const auto& [name, value] : m_reply->rawHeaderPairs())
            m_response.headers.append({ name, value });
        m_delay = std::chrono::milliseconds(m_time.elapsed());
        awaitAnswer();
        if (m_request.onHead)
            m_request.onHead(m_response);
    }

    void read()
    {
        const auto data = m_reply->readAll();
        if (data.isEmpty())
            return;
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

    /// Whether the request certainly never left this device.
    bool hasNeverLeft() const
    {
        if (m_phase != TransportErrorKind::ConnectionTimeout)
            return false;
        // Nothing leaves over a new connection before it is encrypted. Filters and VPNs break some
        // off until then.
        if (needsOwnConnection(m_request) && m_reply->url().scheme() == "https")
            return true;
        // Any other connection may break before Qt has told that something was sent, so only an
        // error of the connecting itself is certain.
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
    QElapsedTimer m_time;
    std::chrono::milliseconds m_delay {};
    QTimer m_limit;
    TransportErrorKind m_phase = TransportErrorKind::ConnectionTimeout;
    /// Whether the connection was opened and encrypted for this request.
    bool m_isNew = false;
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
    HttpResult result = TransportError();
    for (const auto silence : silences) {
        result = co_await sendOnce(request, address, silence);
        if (!isWorthRepeating(request, result))
            break;
    }
    co_return result;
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
    auto* search = new QFutureWatcher<QNetworkProxy>(this);
    search->setFuture(findProxy(address));
    co_await NextSignal { search, &QFutureWatcherBase::finished };
    const auto proxy = search->result();
    search->deleteLater();
    const bool isShared = !needsOwnConnection(request);
    auto& loads = m_loads[address.host()];
    while (isShared && loads == mostLoads)
        co_await NextSignal { this, &HttpClient::loadEnded };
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
    const Network ownNetwork(isShared ? nullptr : new QNetworkAccessManager(this));
    auto& network = isShared ? *m_network : *ownNetwork;
    network.setProxy(proxy);
    // Qt uses the cache only for get(), and waits for the whole file after a HEAD that is not its
    // own head().
    const std::unique_ptr<QNetworkReply> reply(request.method == "GET" ? network.get(message)
            : request.method == "HEAD"
            ? network.head(message)
            : network.sendCustomRequest(message, request.method, body.get()));
    Exchange exchange(reply.get(), request, body ? body->length() : 0, silence + m_lastDelay);
    loads += isShared;
    if (!reply->isFinished())
        co_await NextSignal { reply.get(), &QNetworkReply::finished };
    auto result = exchange.result();
    if (isShared) {
        --loads;
        Q_EMIT loadEnded();
        if (result)
            m_lastDelay = exchange.delay();
        else if (&network == m_network.get() && isWorthRepeating(request, result))
            leaveConnections();
    }
    co_return result;
}

}

#include "http_client.moc"
