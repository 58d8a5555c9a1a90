#pragma once

#include "core/network/http.h"

#include <QCoroTask>

#include <QAbstractNetworkCache>
#include <QNetworkAccessManager>

namespace palindorvex {

/// Sends a request, and gives its answer or the error. It knows nothing of sessions.
///
/// A change is sent only once, even when the connection breaks: whether to repeat it is for the
/// caller to decide. A load whose connection has died is sent again, twice at most.
class HttpClient {
public:
    explicit HttpClient(QUrl site = {}, Headers headers = {});
    /// Takes answers from `cache`, and keeps them there. The cache must live longer.
    explicit HttpClient(QAbstractNetworkCache& cache);

    QCoro::Task<HttpResult> send(HttpRequest request);

private:
    using Network = std::unique_ptr<QNetworkAccessManager>;

    QUrl addressOf(const HttpRequest& request) const;
    /// Sends a load again, over new connections, when its own has died or broken.
    QCoro::Task<HttpResult> sendSafely(HttpRequest request, QUrl address);
    /// `silence` is how long a connection that may be dead is waited for.
    QCoro::Task<HttpResult> sendOnce(
        HttpRequest request, QUrl address, std::chrono::milliseconds silence);
    Network newNetwork() const;
    /// Makes the next requests use new connections.
    void leaveConnections();

    QAbstractNetworkCache* m_cache = nullptr;
    Network m_network = newNetwork();
    /// Those that have been left. They live until their requests have ended.
    std::vector<Network> m_left;
    /// The parent of what single requests wait for, so that none goes on without its client.
    QObject m_waits;
    QUrl m_site;
    Headers m_headers;
};

}
