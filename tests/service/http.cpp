#include "service/http.h"

#include <QTcpSocket>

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

/// The headers of a request, or of a part of its body, by their names in lower case.
QHash<QByteArray, QByteArray> readHeaders(const QByteArray& lines)
{
    QHash<QByteArray, QByteArray> headers;
    for (const auto& line : lines.split('\n')) {
        const auto colon = line.indexOf(':');
        headers.insert(line.left(colon).trimmed().toLower(), line.mid(colon + 1).trimmed());
    }
    return headers;
}

std::pair<QString, FormField> readPart(const QByteArray& part)
{
    const auto split = part.indexOf("\r\n\r\n");
    const auto headers = readHeaders(part.left(split));
    const auto names = headers.value("content-disposition");
    return { QString::fromUtf8(attribute(names, "name")),
        { .value = part.mid(split + 4),
            .fileName = QString::fromUtf8(attribute(names, "filename")),
            .contentType = headers.value("content-type") } };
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

/// Takes the first request out of what a client has sent; nothing while a part of it is missing.
std::optional<Request> takeRequest(QByteArray& received)
{
    const auto split = received.indexOf("\r\n\r\n");
    if (split < 0)
        return {};
    const auto lineEnd = received.indexOf('\n');
    const auto headers = readHeaders(received.mid(lineEnd, split - lineEnd));
    const auto length = headers.value("content-length").toLongLong();
    if (received.size() < split + 4 + length)
        return {};
    const auto words = received.left(lineEnd).split(' ');
    const auto url = QUrl::fromEncoded(words.value(1));
    const Request request {
        .method = words.first(),
        .path = url.path(QUrl::FullyDecoded),
        .query = QUrlQuery(url.query(QUrl::FullyEncoded)),
        .headers = headers,
        .body = received.mid(split + 4, length),
    };
    received.remove(0, split + 4 + length);
    return request;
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

Connection::Connection(QTcpSocket* socket)
    : m_socket(socket)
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

HttpServer::HttpServer(const Handler& handler)
{
    connect(this, &QTcpServer::newConnection, this, [this, handler] {
        auto* socket = nextPendingConnection();
        connect(socket, &QTcpSocket::disconnected, socket, &QObject::deleteLater);
        connect(socket, &QTcpSocket::readyRead, socket,
            [socket, handler, received = QByteArray()]() mutable {
                received += socket->readAll();
                while (auto request = takeRequest(received))
                    handler(std::move(*request), std::make_shared<Connection>(socket));
            });
    });
}

}
