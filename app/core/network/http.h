#pragma once

#include "common/json.h"
#include "common/result.h"

#include <QByteArray>
#include <QList>
#include <QUrl>
#include <QUrlQuery>

#include <chrono>
#include <functional>
#include <memory>
#include <optional>
#include <variant>
#include <vector>

// What goes over the network, as values: the request, the answer and the error.
namespace palindorvex {

using namespace std::chrono_literals;

struct Header {
    QByteArray name;
    QByteArray value;
};
using Headers = QList<Header>;

/// A file of a multipart form. It is opened anew each time the form is sent.
struct FormFile {
    QString field;
    QString fileName;
    QByteArray contentType;
    /// The bytes, or the path of a local file.
    std::variant<QByteArray, QString> source;
};

struct MultipartForm {
    QList<std::pair<QString, QString>> fields;
    QList<FormFile> files;
};

/// The body of a request: nothing, JSON, a form-encoded form or a multipart one. The content type
/// follows from it.
using Body = std::variant<std::monostate, Json, QUrlQuery, MultipartForm>;

/// Cancels a request that is under way. Copies share the same state.
class CancelToken {
public:
    void cancel() const;
    bool isCancelled() const { return m_state->cancelled; }
    /// Calls the action when the request is cancelled, once at most.
    void onCancel(std::function<void()> action) const;

private:
    struct State {
        bool cancelled = false;
        std::vector<std::function<void()>> actions;
    };
    std::shared_ptr<State> m_state = std::make_shared<State>();
};

/// Gets the bytes that are done, and those in all; the second number is -1 while it is unknown.
using Progress = std::function<void(qint64, qint64)>;

struct HttpResponse {
    int status = 0;
    Headers headers;
    QByteArray body;

    /// The body as JSON; null when it is none.
    Json json() const { return parseJson(body); }
    /// The first header of that name, whatever its case.
    std::optional<QByteArray> header(const QByteArray& name) const;
};

struct HttpRequest {
    QByteArray method = "GET";
    /// A path on the client's own site, or a whole address.
    QString path;
    QUrlQuery query;
    Body body;
    Headers headers;
    /// The longest silence while waiting for the answer or reading it.
    std::chrono::milliseconds patience = 60s;
    /// For a load whose answer may take long, as when the service asks a messenger first. It holds
    /// up no other load, and is never sent twice.
    bool takesLong = false;
    std::optional<CancelToken> cancel;
    Progress onSent;
    Progress onReceived;
    /// Called once, when the answer's status and headers are there and its body is still on the
    /// way.
    std::function<void(const HttpResponse&)> onHead;
    /// Gets the answer's bytes as they come; the response's body then stays empty.
    std::function<void(const QByteArray&)> onData;
};

enum class TransportErrorKind {
    ConnectionTimeout,
    SendTimeout,
    ReceiveTimeout,
    BadCertificate,
    BadResponse, ///< the service answered with a status outside 200 to 299
    Cancelled,
    ConnectionError,
    Unknown,
};

struct TransportError {
    TransportErrorKind kind = TransportErrorKind::Unknown;
    std::optional<HttpResponse> response;
    /// The technical reason, for the log only: users could do nothing with it.
    QString cause;
    /// Whether the request never got out of this device, so that the service has done nothing of
    /// it.
    bool neverLeft = false;

    int status() const { return response ? response->status : 0; }
};

using HttpResult = Result<HttpResponse, TransportError>;

}
