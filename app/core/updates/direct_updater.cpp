#include "core/updates/direct_updater.h"

#include <QDir>

namespace palindorvex {

namespace {

constexpr auto fallbackAbi = "arm64-v8a";

}

DirectUpdater::DirectUpdater(QUrl downloadSite, std::shared_ptr<PackageInstaller> installer)
    : m_downloadSite(std::move(downloadSite))
    , m_installer(std::move(installer))
{
}

QString DirectUpdater::abi() const
{
    const auto supported = m_installer ? m_installer->supportedAbis() : QStringList();
    return supported.isEmpty() ? fallbackAbi : supported.first();
}

QUrl DirectUpdater::apkUrl(const QString& version, const QString& abi) const
{
    if (!isVersionName(version))
        return {};
    static const QStringList served { fallbackAbi, "armeabi-v7a", "x86_64" };
    const QString name = served.contains(abi) ? abi : fallbackAbi;
    return m_downloadSite.resolved(
        QUrl("apk/v" + version + "/palindorvex-" + name + "-release.apk"));
}

QCoro::Task<bool> DirectUpdater::canInstall() { co_return co_await m_installer->mayInstall(); }

QCoro::Task<Updater::Download> DirectUpdater::download(
    QString version, CancelToken cancel, Progress progress)
{
    const auto package = apkUrl(version, abi());
    const QDir folder(QDir::tempPath() + "/updates");
    if (package.isEmpty() || !folder.mkpath("."))
        co_return UpdateError::Download;
    co_return co_await downloadFile(
        package, folder.filePath("update.apk"), cancel, std::move(progress));
}

QCoro::Task<bool> DirectUpdater::install(QString file)
{
    co_return co_await m_installer->open(file);
}

}
