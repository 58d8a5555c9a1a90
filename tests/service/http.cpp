#include "service/http.h"

#include <QTcpSocket>
#include <QTimer>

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

/// The first request in what a client has sent, without its body; nothing while a part of its
/// headers is missing.
std::optional<Request> readHead(const QByteArray& received)
{
    const auto split = received.indexOf("\r\n\r\n");
    if (split < 0)
        return {};
    const auto lineEnd = received.indexOf('\n');
    const auto words = received.left(lineEnd).split(' ');
    const auto url = QUrl::fromEncoded(words.value(1));
    return Request {
        .method = words.first(),
        .path = url.path(QUrl::FullyDecoded),
        .query = QUrlQuery(url.query(QUrl::FullyEncoded)),
        .headers = readHeaders(received.mid(lineEnd, split - lineEnd)),
    };
}

/// Takes the request of that head out of what a client has sent; nothing while a part of its body
/// is missing.
std::optional<Request> takeRequest(const Request& head, QByteArray& received)
{
    const auto start = received.indexOf("\r\n\r\n") + 4;
    const auto length = head.headers.value("content-length").toLongLong();
    if (received.size() < start + length)
        return {};
    auto request = head;
    request.body = received.mid(start, length);
    received.remove(0, start + length);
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
    // The answer to a HEAD request has no body, and already tells the length of the file.
    if (std::ranges::none_of(headers, [](const auto& h) { return h.first == "Content-Length"; }))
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
    m_isBroken = true;
    if (!m_socket)
        return;
    if (m_breaksSilently) {
        // What is never read fills the buffers, and at last the client can send no more.
        m_socket->setReadBufferSize(1);
        return;
    }
    m_socket->flush();
    m_socket->disconnectFromHost();
}

void Connection::slowDown(int bytesPerSecond)
{
    constexpr int timesASecond = 20;
    if (!m_socket || m_share)
        return;
    m_share = std::max(bytesPerSecond / timesASecond, 1);
    m_socket->setReadBufferSize(m_share);
    auto* pace = new QTimer(m_socket);
    pace->callOnTimeout(m_socket, [this] { goOn(); });
    pace->start(1000 / timesASecond);
}

void Connection::goOn()
{
    m_readable = m_share;
    m_socket->write(m_waiting.left(m_share));
    m_waiting.remove(0, m_share);
    if (m_socket->bytesAvailable())
        Q_EMIT m_socket->readyRead();
}

QByteArray Connection::read()
{
    if (m_isBroken)
        return {};
    return m_share ? m_socket->read(std::exchange(m_readable, 0)) : m_socket->readAll();
}

void Connection::write(const QByteArray& bytes)
{
    if (m_isBroken || !m_socket || m_socket->state() != QAbstractSocket::ConnectedState)
        return;
    if (m_share)
        m_waiting += bytes;
    else
        m_socket->write(bytes);
}

HttpServer::HttpServer(const Handler& onHead, const Handler& onRequest)
{
    connect(this, &QTcpServer::newConnection, this, [=, this] {
        auto* socket = nextPendingConnection();
        const auto connection = std::make_shared<Connection>(socket);
        connect(socket, &QTcpSocket::disconnected, socket, &QObject::deleteLater);
        connect(socket, &QTcpSocket::readyRead, socket,
            [=, received = QByteArray(), head = std::optional<Request>()]() mutable {
                received += connection->read();
                for (;;) {
                    if (!head && (head = readHead(received)))
                        onHead(*head, connection);
                    auto request = head ? takeRequest(*head, received) : std::nullopt;
                    if (!request || connection->isBroken())
                        return;
                    head.reset();
                    onRequest(std::move(*request), connection);
                }
            });
    });
}

}
