#include "core/updates/updater.h"

#include <QFile>
#include <QRegularExpression>

namespace palindorvex {

bool isVersionName(const QString& version)
{
    static const QRegularExpression dottedNumbers(
        QRegularExpression::anchoredPattern("[0-9]+(\\.[0-9]+)*"));
    return dottedNumbers.match(version).hasMatch();
}

QCoro::Task<Updater::Download> downloadFile(
    QUrl address, QString path, CancelToken cancel, Progress progress)
{
    QFile file(path);
    if (!file.open(QIODevice::WriteOnly))
        co_return UpdateError::Download;
    // A token of its own, which also ends the transfer when the disk is full.
    const CancelToken transfer;
    cancel.onCancel([transfer] { transfer.cancel(); });

    HttpRequest request { .path = address.toString(QUrl::FullyEncoded) };
    request.cancel = transfer;
    request.onReceived = std::move(progress);
    request.onData = [&file, transfer](const QByteArray& data) {
        if (file.write(data) != data.size())
            transfer.cancel();
    };
    HttpClient client;
    const auto answer = co_await client.send(std::move(request));
    if (answer && file.flush())
        co_return path;
    file.remove();
    co_return cancel.isCancelled() ? UpdateError::Cancelled : UpdateError::Download;
}

}
