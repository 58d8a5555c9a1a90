#include "core/updates/windows_updater.h"

#include <QCoroFuture>

#include <QCryptographicHash>
#include <QDir>
#include <QPromise>
#include <QRegularExpression>
#include <QThreadPool>

namespace palindorvex {

namespace {

constexpr auto setupName = "palindorvex-windows-setup.exe";
const QStringList setupSwitches { "/VERYSILENT", "/SUPPRESSMSGBOXES", "/NORESTART", "/SP-",
    "/CLOSEAPPLICATIONS", "/RELAUNCH=1" };

/// A fresh folder, without the files of earlier attempts; nothing when it can't be made.
std::optional<QDir> workFolder(const QString& version)
{
    QDir updates(QDir::tempPath() + "/palindorvex-update");
    updates.removeRecursively();
    QDir folder(updates.filePath(version));
    if (folder.exists() && !folder.removeRecursively())
        return std::nullopt;
    return folder.mkpath(".") ? std::optional(folder) : std::nullopt;
}

}

WindowsUpdater::WindowsUpdater(QUrl downloadSite, std::shared_ptr<Processes> processes)
    : m_downloadSite(std::move(downloadSite))
    , m_processes(std::move(processes))
{
}

QUrl WindowsUpdater::setupUrl(const QString& version) const
{
    return m_downloadSite.resolved(QUrl("windows/v" + version + "/" + setupName));
}

QCoro::Task<Updater::Download> WindowsUpdater::download(
    QString version, CancelToken cancel, Progress progress)
{
    if (!isVersionName(version))
        co_return UpdateError::Integrity;
    const auto folder = workFolder(version);
    if (!folder)
        co_return UpdateError::Download;
    auto setup = co_await downloadFile(
        setupUrl(version), folder->filePath(setupName), cancel, std::move(progress));
    if (!setup)
        co_return setup;

    const auto published = co_await publishedChecksum(version, cancel);
    const bool isProven = published && *published == co_await sha256Of(*setup);
    if (isProven && !cancel.isCancelled())
        co_return setup;
    QFile::remove(*setup);
    co_return cancel.isCancelled() ? UpdateError::Cancelled : UpdateError::Integrity;
}

QCoro::Task<std::optional<QByteArray>> WindowsUpdater::publishedChecksum(
    QString version, CancelToken cancel)
{
    HttpRequest request { .path = setupUrl(version).toString(QUrl::FullyEncoded) + ".sha256" };
    request.cancel = cancel;
    HttpClient client;
    const auto answer = co_await client.send(std::move(request));
    co_return answer ? parseChecksum(answer->body) : std::nullopt;
}

QCoro::Task<bool> WindowsUpdater::install(QString file)
{
    QStringList quoted;
    for (const auto& option : setupSwitches)
        quoted.append('"' + option + '"');
    // The path travels beside the command, so that nothing in it is read as one.
    const Processes::Command command { "powershell.exe",
        { "-NoProfile", "-NonInteractive", "-Command",
            "Start-Process -FilePath $env:PV_SETUP -ArgumentList $env:PV_ARGS" },
        { { "PV_SETUP", QDir::toNativeSeparators(file) }, { "PV_ARGS", quoted.join(' ') } } };
    if (co_await m_processes->run(command) != 0)
        co_return false;
    m_processes->exit();
    co_return true;
}

std::optional<QByteArray> parseChecksum(const QByteArray& text)
{
    static const QRegularExpression checksum(QRegularExpression::anchoredPattern("[0-9a-f]{64}"));
    const auto word = text.simplified().split(' ').first().toLower();
    return checksum.match(QString::fromLatin1(word)).hasMatch() ? std::optional(word)
                                                                : std::nullopt;
}

QCoro::Task<QByteArray> sha256Of(QString path)
{
    const auto promise = std::make_shared<QPromise<QByteArray>>();
    promise->start();
    QThreadPool::globalInstance()->start([promise, path] {
        QFile file(path);
        QCryptographicHash hash(QCryptographicHash::Sha256);
        const bool isRead = file.open(QIODevice::ReadOnly) && hash.addData(&file);
        promise->addResult(isRead ? hash.result().toHex() : QByteArray());
        promise->finish();
    });
    co_return co_await promise->future();
}

}
