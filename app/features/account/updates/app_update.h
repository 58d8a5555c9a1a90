#pragma once

#include "core/leaving/leaving.h"
#include "core/router/router.h"
#include "core/state/controller.h"
#include "core/updates/direct_updater.h"
#include "core/updates/macos_updater.h"
#include "core/updates/processes.h"
#include "features/account/update_info.h"

#include <QCoroTask>

namespace palindorvex::account {

/// One button of the update dialog.
struct UpdateAction {
    Q_GADGET
    QML_VALUE_TYPE(updateAction)
    Q_PROPERTY(int kind MEMBER kind)
    Q_PROPERTY(QString label MEMBER label)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(bool flat MEMBER flat)
    Q_PROPERTY(bool outlined MEMBER outlined)
public:
    enum Kind { Close, Retry, OpenSite, OpenSettings, Install };
    Q_ENUM(Kind)

    /// A Kind. As such, compiled QML couldn't read it.
    int kind = Close;
    QString label;
    QString icon;
    /// How the button looks; it is filled when it is neither flat nor outlined.
    bool flat = false;
    bool outlined = false;
    bool operator==(const UpdateAction&) const = default;
};

/// Updates the application, in the way that its edition allows.
///
/// The editions that install the new version themselves show a dialog while they do; the others
/// send the user to where they get it.
class AppUpdate : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by appUpdateProvider")
    Q_PROPERTY(palindorvex::account::AppUpdate::Step step READ step NOTIFY changed)
    Q_PROPERTY(QString icon READ icon NOTIFY changed)
    Q_PROPERTY(QString title READ title NOTIFY changed)
    Q_PROPERTY(QString message READ message NOTIFY changed)
    /// Why the installation did not start; empty when nothing went wrong.
    Q_PROPERTY(QString error READ error NOTIFY changed)
    Q_PROPERTY(bool isInstalling READ isInstalling NOTIFY changed)
    /// How much is downloaded, from 0 to 1; -1 while the size is unknown.
    Q_PROPERTY(qreal progress READ progress NOTIFY changed)
    Q_PROPERTY(QString progressLabel READ progressLabel NOTIFY changed)
    Q_PROPERTY(QList<palindorvex::account::UpdateAction> actions READ actions NOTIFY changed)

public:
    enum Step { Closed, Permission, Downloading, Failed, Ready };
    Q_ENUM(Step)

    explicit AppUpdate(Container& container);

    void startUpdate(const UpdateInfo& info);
    /// The macOS edition's own updater looks for a new version and shows what it finds.
    QCoro::Task<> checkMacOSUpdate();

    Step step() const { return m_step; }
    QString icon() const;
    QString title() const;
    QString message() const;
    const QString& error() const { return m_error; }
    bool isInstalling() const { return m_isInstalling; }
    qreal progress() const;
    QString progressLabel() const;
    QList<UpdateAction> actions() const;

    Q_INVOKABLE void run(int kind);
    /// Closes the dialog, and ends a download that is under way.
    Q_INVOKABLE void close();

private:
    void onDispose() override { m_cancel.cancel(); }

    void openDialog(std::shared_ptr<Updater> updater, const QString& version);
    QCoro::Task<> download();
    QCoro::Task<> install();
    QCoro::Task<> openSettings();
    void enter(Step step);

    QUrl m_downloadSite;
    std::shared_ptr<Processes> m_processes;
    std::shared_ptr<Leaving> m_leaving;
    std::shared_ptr<Router> m_router;
    std::shared_ptr<PackageInstaller> m_packages;
    std::shared_ptr<MacOSUpdater> m_macOS;

    std::shared_ptr<Updater> m_updater;
    QString m_version;
    Step m_step = Closed;
    CancelToken m_cancel;
    qint64 m_received = 0;
    qint64 m_total = 0;
    /// The downloaded file.
    QString m_file;
    QString m_error;
    bool m_isInstalling = false;
};

/// The site from which new versions are downloaded. Tests put another one in its place.
struct DownloadSite {
    QUrl url;
};
extern const Provider<DownloadSite> downloadSiteProvider;

inline const Provider<AppUpdate> appUpdateProvider { "appUpdateProvider", Lifetime::Watched,
    [](Container& container) { return std::make_shared<AppUpdate>(container); } };

}
