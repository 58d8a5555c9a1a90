#pragma once

#include "core/updates/processes.h"
#include "core/updates/updater.h"

namespace palindorvex {

/// Updates the Windows edition: downloads the setup program, checks it against the published
/// checksum, and lets it replace this program.
class WindowsUpdater : public Updater {
public:
    WindowsUpdater(QUrl downloadSite, std::shared_ptr<Processes> processes);

    QUrl setupUrl(const QString& version) const;

    QCoro::Task<bool> canInstall() override { co_return true; }
    QCoro::Task<Download> download(QString version, CancelToken cancel, Progress progress) override;
    /// Starts the setup program, which opens the new version, and ends this one.
    QCoro::Task<bool> install(QString file) override;

private:
    QCoro::Task<std::optional<QByteArray>> publishedChecksum(QString version, CancelToken cancel);

    QUrl m_downloadSite;
    std::shared_ptr<Processes> m_processes;
};

/// The checksum in lower case: the first word of the file that stands beside the setup program.
std::optional<QByteArray> parseChecksum(const QByteArray& text);

/// The checksum of a file in lower-case hexadecimal digits; empty when the file can't be read.
QCoro::Task<QByteArray> sha256Of(QString file);

}
