#pragma once

#include "core/network/http.h"

#include <QCoroTask>

#include <QNetworkAccessManager>

namespace palindorvex {

/// Sends one request and gives what came of it. It knows nothing of sessions.
///
/// Each request is sent once: whoever wants it repeated says so.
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
