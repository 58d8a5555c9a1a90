/*
 * Turns each ticket operation into one HTTP request and leaves the sending and the reading of the
 * answer to NetworkService. It keeps no tickets and doesn't retry; TicketController takes care of
 * both lists and lost answers.
 */
#include "features/support/ticket_service.h"

#include <QMimeDatabase>

namespace palindorvex::support {

namespace {

// The action brings its own slash: 5 with "/reply" gives "/api/v1/tickets/5/reply", and without an
// action the path is that of the ticket itself.
QString ticketPath(qint64 id, const QString& action = {})
{
    return "/api/v1/tickets/" + QString::number(id) + action;
}

HttpRequest post(
    const QString& path, QList<std::pair<QString, QString>> fields, const QList<TicketFile>& files)
{
    MultipartForm form { .fields = std::move(fields) };
    for (const auto& file : files) {
        // The type comes from the extension alone, without reading the file: "scan.pdf" gives
        // application/pdf, and an unknown extension gives Qt's default, application/octet-stream.
        const auto type
            = QMimeDatabase().mimeTypeForFile(file.name, QMimeDatabase::MatchExtension).name();
        // Each file repeats the same field name; the brackets are the usual sign for a list in a
        // form.
        form.files.append({ "attachments[]", file.name, type.toLatin1(), file.source });
    }
    return { .method = "POST", .path = path, .body = std::move(form) };
}

}

TicketService::TicketService(std::shared_ptr<NetworkService> network)
    : m_network(std::move(network))
{
}

QCoro::Task<ServiceResult<IndexResponse>> TicketService::index()
{
    return m_network->fetch<IndexResponse>({ .path = "/api/v1/tickets" });
}

QCoro::Task<ServiceResult<ShowResponse>> TicketService::show(qint64 id)
{
    return m_network->fetch<ShowResponse>({ .path = ticketPath(id) });
}

QCoro::Task<ServiceResult<StoreResponse>> TicketService::store(
    StoreRequest request, QList<TicketFile> files)
{
    return m_network->fetch<StoreResponse>(post("/api/v1/tickets",
        { { "subject", request.subject }, { "category", request.category },
            { "message", request.message } },
        files));
}

QCoro::Task<ServiceResult<ReplyResponse>> TicketService::reply(
    qint64 id, QString message, QList<TicketFile> files)
{
    return m_network->fetch<ReplyResponse>(
        post(ticketPath(id, "/reply"), { { "message", message } }, files));
}

QCoro::Task<ServiceResult<CloseResponse>> TicketService::close(qint64 id)
{
    return m_network->fetch<CloseResponse>({ .method = "PATCH", .path = ticketPath(id, "/close") });
}

QCoro::Task<ServiceResult<FaqIndexResponse>> TicketService::faqs()
{
    return m_network->fetch<FaqIndexResponse>({ .path = "/api/v1/faqs/user" });
}

}
