#pragma once

#include "core/network/http_client.h"

namespace palindorvex {

enum class UpdateError {
    Cancelled,
    /// The download broke off, or could not be kept on the disk.
    Download,
    /// The file is not proven to be the published one.
    Integrity,
};

/// How an edition of the client gets and installs its own next version.
class Updater {
public:
    using Download = Result<QString, UpdateError>;

    virtual ~Updater() = default;
    /// Whether the system lets this program install anything.
    virtual QCoro::Task<bool> canInstall() = 0;
    /// Downloads the version that the service names, and gives the path of the file.
    virtual QCoro::Task<Download> download(QString version, CancelToken cancel, Progress progress)
        = 0;
    /// Installs the downloaded file; false when that could not be started.
    virtual QCoro::Task<bool> install(QString file) = 0;
};

/// Whether the version can stand in a path or an address: dotted numbers only.
bool isVersionName(const QString& version);

/// Downloads an address into a file, without the session's token. When that fails, no file is left.
QCoro::Task<Updater::Download> downloadFile(
    QUrl address, QString file, CancelToken cancel, Progress progress);

}
