#pragma once

#include "common/json.h"

#include <QHash>
#include <QPointer>
#include <QTcpServer>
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

/// One request that the service has received.
struct Request {
    QByteArray method;
    /// The path, decoded and without the query.
    QString path;
    QUrlQuery query;
    /// The headers, by their names in lower case.
    QHash<QByteArray, QByteArray> headers;
    QByteArray body;
    /// The parts of the path that stand in the places of the route's {names}.
    QHash<QString, QString> parameters;
    /// The id of the signed-in device that has sent the request; 0 without a valid token.
    int session = 0;

    /// The body as JSON; null if it is none.
    Json json() const { return parseJson(body); }
    /// The fields of a multipart or form-encoded body.
    QMultiHash<QString, FormField> form() const;
    /// A decoded value of the query; null when it is missing.
    QString value(const QString& key) const;
    int id() const { return parameters.value("id").toInt(); }
};

/// The connection to one client. After the client has disconnected, all functions do nothing.
class Connection {
public:
    explicit Connection(QTcpSocket* socket);

    /// From now on, only that many bytes a second come and go.
    void slowDown(int bytesPerSecond);
    /// Makes breakOff() leave the connection open. Nothing comes or goes any more then, and the
    /// client isn't told.
    void breakSilently() { m_breaksSilently = true; }

    /// What has come since the last call.
    QByteArray read();

    void answer(int status, const Headers& headers, const QByteArray& body);

    void begin(int status, const Headers& headers);
    void send(const QByteArray& piece);
    void end();

    /// Closes the connection, even in the middle of an answer.
    void breakOff();
    bool isBroken() const { return m_isBroken; }

private:
    void write(const QByteArray& bytes);
    void goOn();

    QPointer<QTcpSocket> m_socket;
    bool m_breaksSilently = false;
    bool m_isBroken = false;
    /// On a slow line: how many bytes go each time, how many may be read until the next time, and
    /// what waits to be written.
    int m_share = 0;
    int m_readable = 0;
    QByteArray m_waiting;
};

/// Gives each request to a function, together with the connection on which it is answered.
class HttpServer : public QTcpServer {
public:
    using Handler = std::function<void(Request, std::shared_ptr<Connection>)>;

    /// `onHead` gets each request before its body has come.
    HttpServer(const Handler& onHead, const Handler& onRequest);
};

}
