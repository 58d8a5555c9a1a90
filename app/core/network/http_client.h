#pragma once

#include "core/network/http.h"

#include <QCoroTask>

#include <QAbstractNetworkCache>
#include <QNetworkAccessManager>

#include <map>

namespace palindorvex {

/// Sends a request, and gives its answer or the error. It knows nothing of sessions.
///
/// A change leaves only once, even when the connection breaks: whether to repeat it is for the
/// caller to decide. A load whose connection has died is sent again, three times at most.
class HttpClient : public QObject {
    Q_OBJECT

public:
    explicit HttpClient(QUrl site = {}, Headers headers = {});
    /// Takes answers from `cache`, and keeps them there. The cache must live longer.
    explicit HttpClient(QAbstractNetworkCache& cache);

    QCoro::Task<HttpResult> send(HttpRequest request);

Q_SIGNALS:
    void loadEnded();

private:
    using Network = std::unique_ptr<QNetworkAccessManager>;

    QUrl addressOf(const HttpRequest& request) const;
    /// Sends the request again, over new connections, when its own is dead and that does no harm.
    QCoro::Task<HttpResult> sendSafely(HttpRequest request, QUrl address);
    /// `silence` is how long a connection that may be dead is waited for.
    QCoro::Task<HttpResult> sendOnce(
        HttpRequest request, QUrl address, std::chrono::milliseconds silence);
    Network newNetwork() const;
    /// Makes the next loads use new connections.
    void leaveConnections();

    QAbstractNetworkCache* m_cache = nullptr;
    Network m_network = newNetwork();
    /// Those that have been left. They live until their requests have ended.
    std::vector<Network> m_left;
    /// How many loads are under way to each host.
    std::map<QString, int> m_loads;
    /// How long the service took for its last answer to a load. While it is slow, a silence that
    /// much longer is no sign of a dead connection.
    std::chrono::milliseconds m_lastDelay {};
    QUrl m_site;
    Headers m_headers;
};

}
