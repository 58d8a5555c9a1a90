#pragma once

#include "core/network/http.h"

#include <QCoroTask>

#include <QNetworkAccessManager>

namespace palindorvex {

/// Sends a request, and gives its answer or the error. It knows nothing of sessions.
///
/// Each request is sent only once, even when the connection breaks: whether to repeat it is for the
/// caller to decide.
class HttpClient {
public:
    explicit HttpClient(QUrl site = {}, Headers headers = {});

    QCoro::Task<HttpResult> send(HttpRequest request);

private:
    QUrl addressOf(const HttpRequest& request) const;
    QCoro::Task<HttpResult> sendOnce(HttpRequest request, QUrl address);

    QNetworkAccessManager m_network;
    QUrl m_site;
    Headers m_headers;
};

}
