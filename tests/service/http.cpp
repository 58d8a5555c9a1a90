#include "service/http.h"

#include <QHttpServerRequest>

namespace palindorvex::service {

namespace {

QByteArray reason(int status)
{
    switch (status) {
    case 200:
        return "OK";
    case 401:
        return "Unauthorized";
    case 404:
        return "Not Found";
    case 422:
        return "Unprocessable Entity";
    case 429:
        return "Too Many Requests";
    default:
        return "Answer";
    }
}

QByteArray head(int status, const Headers& headers)
{
    auto head = "HTTP/1.1 " + QByteArray::number(status) + ' ' + reason(status) + "\r\n";
    for (const auto& [name, value] : headers)
        head += name + ": " + value + "\r\n";
    return head + "\r\n";
}

/// The value of name="…" in a Content-Disposition or Content-Type header.
QByteArray attribute(const QByteArray& header, const QByteArray& name)
{
    for (const auto& part : header.split(';')) {
        const auto pair = part.trimmed();
        if (!pair.startsWith(name + '='))
            continue;
        auto value = pair.mid(name.size() + 1);
        if (value.startsWith('"') && value.endsWith('"'))
            value = value.mid(1, value.size() - 2);
        return value;
    }
    return {};
}

std::pair<QString, FormField> readPart(const QByteArray& part)
{
    const auto split = part.indexOf("\r\n\r\n");
    FormField field { .value = part.mid(split + 4) };
    QByteArray name;
    for (const auto& line : part.left(split).split('\n')) {
        const auto colon = line.indexOf(':');
        const auto key = line.left(colon).trimmed().toLower();
        const auto value = line.mid(colon + 1).trimmed();
        if (key == "content-disposition") {
            name = attribute(value, "name");
            field.fileName = QString::fromUtf8(attribute(value, "filename"));
        } else if (key == "content-type") {
            field.contentType = value;
        }
    }
    return { QString::fromUtf8(name), field };
}

QMultiHash<QString, FormField> readMultipart(const QByteArray& body, const QByteArray& boundary)
{
    QMultiHash<QString, FormField> fields;
    const auto mark = "--" + boundary;
    auto start = body.indexOf(mark);
    while (start >= 0) {
        start += mark.size() + 2;
        const auto end = body.indexOf("\r\n" + mark, start);
        if (end < 0)
            break;
        const auto [name, field] = readPart(body.mid(start, end - start));
        fields.insert(name, field);
        start = end + 2;
    }
    return fields;
}

}

QMultiHash<QString, FormField> Request::form() const
{
    const auto type = headers.value("content-type");
    if (type.startsWith("multipart/"))
        return readMultipart(body, attribute(type, "boundary"));
    QMultiHash<QString, FormField> fields;
    const auto encoded = QString::fromUtf8(body).replace('+', ' ');
    for (const auto& [name, value] : QUrlQuery(encoded).queryItems(QUrl::FullyDecoded))
        fields.insert(name, { .value = value.toUtf8() });
    return fields;
}

QString Request::value(const QString& key) const
{
    return query.hasQueryItem(key) ? query.queryItemValue(key, QUrl::FullyDecoded) : QString();
}

Connection::Connection(QHttpServerResponder responder)
    : m_responder(std::move(responder))
    , m_socket(m_responder.socket())
{
}

void Connection::answer(int status, const Headers& headers, const QByteArray& body)
{
    auto all = headers;
    all.emplaceBack("Content-Length", QByteArray::number(body.size()));
    write(head(status, all) + body);
}

void Connection::begin(int status, const Headers& headers)
{
    auto all = headers;
    all.emplaceBack("Transfer-Encoding", "chunked");
    write(head(status, all));
}

void Connection::send(const QByteArray& piece)
{
    write(QByteArray::number(piece.size(), 16) + "\r\n" + piece + "\r\n");
}

void Connection::end() { write("0\r\n\r\n"); }

void Connection::breakOff()
{
    if (!m_socket)
        return;
    m_socket->flush();
    m_socket->disconnectFromHost();
}

void Connection::write(const QByteArray& bytes)
{
    if (m_socket && m_socket->state() == QAbstractSocket::ConnectedState)
        m_socket->write(bytes);
}

bool HttpServer::handleRequest(const QHttpServerRequest& received, QTcpSocket* socket)
{
    static const QHash<QHttpServerRequest::Method, QByteArray> methods {
        { QHttpServerRequest::Method::Get, "GET" },
        { QHttpServerRequest::Method::Post, "POST" },
        { QHttpServerRequest::Method::Put, "PUT" },
        { QHttpServerRequest::Method::Patch, "PATCH" },
        { QHttpServerRequest::Method::Delete, "DELETE" },
        { QHttpServerRequest::Method::Head, "HEAD" },
    };
    Request request {
        .method = methods.value(received.method(), "OTHER"),
        .path = received.url().path(QUrl::FullyDecoded),
        .query = QUrlQuery(received.url().query(QUrl::FullyEncoded)),
        .body = received.body(),
    };
    for (const auto& [name, value] : received.headers())
        request.headers.insert(name.toLower(), value);
    m_handler(std::move(request), std::make_shared<Connection>(makeResponder(received, socket)));
    return true;
}

}
