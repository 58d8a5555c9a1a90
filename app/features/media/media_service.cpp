#include "features/media/media_service.h"

#include <QMimeDatabase>

namespace palindorvex::media {

namespace {

/// The path as part of an address: whatever a segment holds stays in that segment.
QString escaped(const QString& path)
{
    return QString::fromLatin1(QUrl::toPercentEncoding(path, "/"));
}

}

MediaService::MediaService(std::shared_ptr<NetworkService> network)
    : m_network(std::move(network))
{
}

QCoro::Task<ServiceResult<StoreResponse>> MediaService::store(QByteArray bytes, QString fileName,
    QString directory, Progress onSent, QString type, std::optional<CancelToken> cancel)
{
    MultipartForm form;
    form.fields.append({ "directory", directory });
    if (!type.isEmpty())
        form.fields.append({ "type", type });
    form.files.append({ "file", fileName, contentTypeOf(bytes, fileName), bytes });

    HttpRequest request { .method = "POST", .path = "/api/v1/media" };
    request.body = std::move(form);
    request.timeouts.send = 600s;
    request.timeouts.receive = 300s;
    request.onSent = std::move(onSent);
    request.cancel = std::move(cancel);
    return m_network->fetch<StoreResponse>(std::move(request));
}

QCoro::Task<ServiceResult<HttpResponse>> MediaService::show(QString path, Progress onReceived)
{
    // No escaping keeps these in their place: they would lead out of the store.
    if (path.split('/').contains(".."))
        co_return unexpectedFailure();
    HttpRequest request { .path = "/api/v1/media/" + escaped(path) };
    request.headers = { { "Accept", "*/*" } };
    request.onReceived = std::move(onReceived);
    auto response = co_await m_network->send(std::move(request));
    if (!response)
        co_return mapTransportErrorToFailure(response.error());
    co_return *std::move(response);
}

QByteArray contentTypeOf(const QByteArray& bytes, const QString& fileName)
{
    const QMimeDatabase types;
    const auto content = types.mimeTypeForData(bytes);
    const auto named = types.mimeTypeForFile(fileName, QMimeDatabase::MatchExtension);
    // Plain text has no signature, and a document's is only that of the archive it is packed in.
    const bool hasSignature = !content.isDefault() && content.name() != "text/plain";
    return (hasSignature && !named.inherits(content.name()) ? content : named).name().toLatin1();
}

}
