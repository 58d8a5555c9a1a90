#include "features/media/media_service.h"

#include <QMimeDatabase>

namespace palindorvex::media {

namespace {

/// The path for use in an address, with everything escaped but the slashes between its segments.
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
    request.patience = 300s;
    request.onSent = std::move(onSent);
    request.cancel = std::move(cancel);
    return m_network->fetch<StoreResponse>(std::move(request));
}

QCoro::Task<ServiceResult<HttpResponse>> MediaService::show(QString path, Progress onReceived)
{
    // A segment ".." would lead out of the service's store, even when it is escaped.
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
    // Some signatures say nothing: plain text has none, and that of a document is only that of the
    // archive in which it is packed.
    const bool hasSignature = !content.isDefault() && content.name() != "text/plain";
    return (hasSignature && !named.inherits(content.name()) ? content : named).name().toLatin1();
}

}
