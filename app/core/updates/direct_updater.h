#pragma once

#include "core/state/container.h"
#include "core/updates/updater.h"

namespace palindorvex {

/// What only Android itself does for an update.
class PackageInstaller {
public:
    virtual ~PackageInstaller() = default;
    /// The kinds of processor that the device takes programs for, the best one first.
    virtual QStringList supportedAbis() = 0;
    /// Whether this program may install packages. Asks the user if they have not decided yet.
    virtual QCoro::Task<bool> mayInstall() = 0;
    /// Whether the system's installer has opened the package.
    virtual QCoro::Task<bool> open(QString package) = 0;
    /// Shows this application's page in the system's settings, and ends when the user comes back.
    virtual QCoro::Task<> openSettings() = 0;
};

/// Set by the host of the Android edition; null in all others.
inline const Provider<PackageInstaller> packageInstallerProvider { "packageInstallerProvider",
    Lifetime::Run, [](Container&) -> std::shared_ptr<PackageInstaller> { return nullptr; } };

/// Updates the Android edition that is distributed outside the stores.
class DirectUpdater : public Updater {
public:
    /// `installer` may be null: then only the addresses of packages can be asked for.
    DirectUpdater(QUrl downloadSite, std::shared_ptr<PackageInstaller> installer);

    QString abi() const;
    /// The address of a version's package; empty for a version that can't stand in an address.
    QUrl apkUrl(const QString& version, const QString& abi) const;

    QCoro::Task<bool> canInstall() override;
    QCoro::Task<Download> download(QString version, CancelToken cancel, Progress progress) override;
    QCoro::Task<bool> install(QString file) override;

private:
    QUrl m_downloadSite;
    std::shared_ptr<PackageInstaller> m_installer;
};

}
