#pragma once

#include "common/json.h"

#include <QAbstractHttpServer>
#include <QHash>
#include <QHttpServerResponder>
#include <QPointer>
#include <QTcpSocket>
#include <QUrlQuery>

#include <functional>
#include <memory>

namespace palindorvex::service {

using Headers = QList<std::pair<QByteArray, QByteArray>>;

/// One field of a form, or one file of a multipart body.
struct FormField {
    QByteArray value;
    QString fileName;
    QByteArray contentType;
};

/// One request as the service got it.
struct Request {
    QByteArray method;
    /// Decoded, without the query.
    QString path;
    QUrlQuery query;
    /// By their names in lower case.
    QHash<QByteArray, QByteArray> headers;
    QByteArray body;
    /// What stood in the place of the route's {names}.
    QHash<QString, QString> parameters;
    /// The signed-in device that sent it; 0 when it carried no valid token.
    int session = 0;

    /// Null when the body is no JSON.
    Json json() const { return parseJson(body); }
    /// The fields of a multipart or form-encoded body.
    QMultiHash<QString, FormField> form() const;
    /// A value of the query, decoded; null when it is missing.
    QString value(const QString& key) const;
    int id() const { return parameters.value("id").toInt(); }
};

/// The way back to one client. Once the client has gone, everything here does nothing.
class Connection {
public:
    Connection(QHttpServerResponder responder);

    void answer(int status, const Headers& headers, const QByteArray& body);

    void begin(int status, const Headers& headers);
    void send(const QByteArray& piece);
    void end();

    /// Closes the connection with whatever was sent so far.
    void breakOff();

private:
    void write(const QByteArray& bytes);

    QHttpServerResponder m_responder;
    QPointer<QTcpSocket> m_socket;
};

class HttpServer : public QAbstractHttpServer {
public:
    using Handler = std::function<void(Request, std::shared_ptr<Connection>)>;

    explicit HttpServer(Handler handler)
        : m_handler(std::move(handler))
    {
    }

protected:
    bool handleRequest(const QHttpServerRequest& request, QTcpSocket* socket) override;
    void missingHandler(const QHttpServerRequest&, QTcpSocket*) override { }

private:
    Handler m_handler;
};

}
