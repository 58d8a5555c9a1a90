#include "features/account/updates/app_update.h"

#include "config/build_settings.h"
#include "config/store_config.h"
#include "core/design/toasts.h"
#include "core/system/addresses.h"
#include "core/text/digits.h"
#include "core/text/text.h"
#include "core/updates/windows_updater.h"

namespace palindorvex::account {

namespace {

QUrl sitePage(const QString& path) { return BuildSettings::siteUrl().resolved(QUrl(path)); }

QString megabytes(qint64 bytes)
{
    return localizedDigits(QString::number(bytes / 1048576.0, 'f', 1));
}

void showMacOSProblem(const QString& code)
{
    if (code == "busy") {
        infoDialog(
            text("بررسی یا نصب به‌روزرسانی در حال انجام است.",
                "An update check or installation is already in progress."));
    } else if (code == "not_configured" || code == "unavailable") {
        failedDialog(text(
            "این نسخه امکان بررسی به‌روزرسانی را ندارد؛ آخرین نسخه مک را از سایت دانلود و نصب کن.",
            "This copy can't check for updates. Download and install the latest Mac version from the website."));
    } else {
        failedDialog(text("بررسی نشد؛ اینترنتت رو چک کن و دوباره امتحان کن.",
            "Couldn't check; check your connection and try again."));
    }
}

}

AppUpdate::AppUpdate(Container& container)
    : m_downloadSite(container.read(downloadSiteProvider)->url)
    , m_processes(container.read(processesProvider))
    , m_leaving(container.read(leavingProvider))
    , m_router(container.read(goRouterProvider))
    , m_packages(container.read(packageInstallerProvider))
    , m_macOS(container.read(macOSUpdaterProvider))
{
}

void AppUpdate::startUpdate(const UpdateInfo& info)
{
    const DirectUpdater direct(m_downloadSite, m_packages);
    if (StoreConfig::isWindows())
        openDialog(std::make_shared<WindowsUpdater>(m_downloadSite, m_processes), info.version);
    else if (StoreConfig::isMacOS())
        checkMacOSUpdate();
    else if (info.direct && StoreConfig::isAndroidStore())
        openAddress(direct.apkUrl(info.version, direct.abi()));
    else if (StoreConfig::isDirect() && m_packages)
        openDialog(std::make_shared<DirectUpdater>(direct), info.version);
    else if (StoreConfig::isSibapp())
        openAddress(sitePage("sibapp"));
    // The Android stores update their builds by themselves.
    else if (!StoreConfig::isAndroidStore())
        openAddress(sitePage("download"));
}

QCoro::Task<> AppUpdate::checkMacOSUpdate()
{
    const Call call(this);
    const auto problem = m_macOS ? co_await m_macOS->checkForUpdates() : "unavailable";
    if (problem && !call.isOver())
        showMacOSProblem(*problem);
}

void AppUpdate::openDialog(std::shared_ptr<Updater> updater, const QString& version)
{
    m_updater = std::move(updater);
    m_version = version;
    download();
}

QCoro::Task<> AppUpdate::download()
{
    const Call call(this);
    const auto updater = m_updater;
    const auto cancel = m_cancel = {};
    m_received = 0;
    m_total = 0;
    enter(Downloading);

    const bool isAllowed = co_await updater->canInstall();
    if (call.isOver() || cancel.isCancelled())
        co_return;
    if (!isAllowed) {
        enter(Permission);
        co_return;
    }
    const auto file
        = co_await updater->download(m_version, cancel, [this, cancel](auto received, auto total) {
              if (cancel.isCancelled())
                  return;
              m_received = received;
              m_total = total;
              touch();
          });
    if (call.isOver() || cancel.isCancelled())
        co_return;
    if (!file) {
        enter(Failed);
        co_return;
    }
    m_file = *file;
    enter(Ready);
    // On Android the installation starts at once, as the system itself asks the user.
    if (StoreConfig::isDirect())
        co_await install();
}

QCoro::Task<> AppUpdate::install()
{
    const Call call(this);
    const auto updater = m_updater;
    m_isInstalling = true;
    m_error.clear();
    touch();
    const bool isStarted = co_await updater->install(m_file);
    if (call.isOver())
        co_return;
    m_isInstalling = false;
    if (!isStarted) {
        m_error = text("نصب شروع نشد؛ دوباره امتحان کن یا از سایت دانلودش کن.",
            "The installation didn't start. Try again, or get it from the website.");
    }
    touch();
}

QCoro::Task<> AppUpdate::openSettings()
{
    const Call call(this);
    co_await m_packages->openSettings();
    if (!call.isOver() && m_step == Permission)
        co_await download();
}

void AppUpdate::enter(Step step)
{
    m_step = step;
    m_error.clear();
    touch();
}

void AppUpdate::close()
{
    m_cancel.cancel();
    enter(Closed);
}

void AppUpdate::run(int kind)
{
    switch (kind) {
    case UpdateAction::Close:
        close();
        break;
    case UpdateAction::Retry:
        download();
        break;
    case UpdateAction::OpenSite:
        openAddress(sitePage("download"));
        break;
    case UpdateAction::OpenSettings:
        openSettings();
        break;
    case UpdateAction::Install:
        m_leaving->leave(Leaving::Update, [this, held = shared_from_this()] {
            if (!m_router->isHeld([this, held] { install(); }))
                install();
        });
        break;
    }
}

QString AppUpdate::icon() const
{
    switch (m_step) {
    case Closed:
    case Downloading:
        return {};
    case Permission:
        return "admin_panel_settings_rounded";
    case Failed:
        return "cloudOff";
    case Ready:
        return "check_circle_rounded";
    }
    Q_UNREACHABLE();
}

QString AppUpdate::title() const
{
    switch (m_step) {
    case Closed:
        return {};
    case Permission:
        return text(
            "اجازه‌ی نصب به‌روزرسانی", "Allow installing the update");
    case Downloading:
        return text(
            "در حال دانلود نسخه‌ی جدید…", "Downloading the new version…");
    case Failed:
        return text("دانلود کامل نشد", "Download didn't finish");
    case Ready:
        return StoreConfig::isDirect()
            ? text("دانلود شد", "Downloaded")
            : text("به‌روزرسانی آماده‌ست", "The update is ready");
    }
    Q_UNREACHABLE();
}

QString AppUpdate::message() const
{
    switch (m_step) {
    case Closed:
    case Downloading:
        return {};
    case Permission:
        return text(
            "اندروید برای نصب به‌روزرسانی اجازه می‌خواد. توی تنظیمات روشنش کن و برگرد.",
            "Android needs your OK for this app to install its update. Turn it on in settings, then come back.");
    case Failed:
        return text("اینترنتت رو چک کن و دوباره امتحان کن، یا از سایت دانلودش کن.",
            "Check your internet and try again, or get it from the website.");
    case Ready:
        return StoreConfig::isDirect()
            ? text("اگه صفحه‌ی نصب باز نشد، روی «نصب» بزن.",
                  "If the installer didn't open, tap Install.")
            : text(
                  "اپ بسته می‌شه و چند ثانیه بعد با نسخه‌ی جدید باز می‌شه. ورودت سر جاش می‌مونه.",
                  "The app closes and opens again in a few seconds with the new version. You stay signed in.");
    }
    Q_UNREACHABLE();
}

qreal AppUpdate::progress() const { return m_total >= 1 ? qreal(m_received) / qreal(m_total) : -1; }

QString AppUpdate::progressLabel() const
{
    if (m_total < 1)
        return text("در حال شروع…", "Starting…");
    return text("%1 از %2 مگابایت", "%1 of %2 MB").arg(megabytes(m_received), megabytes(m_total));
}

QList<UpdateAction> AppUpdate::actions() const
{
    const UpdateAction cancel {
        .kind = UpdateAction::Close, .label = text("انصراف", "Cancel"), .flat = true
    };
    const UpdateAction site { .kind = UpdateAction::OpenSite,
        .label = text("دانلود از سایت", "Download from the website"),
        .flat = true };
    switch (m_step) {
    case Closed:
        return {};
    case Permission:
        return { { UpdateAction::OpenSettings, text("باز کردن تنظیمات", "Open settings") },
            cancel };
    case Downloading:
        return { { .kind = UpdateAction::Close, .label = cancel.label, .outlined = true } };
    case Failed:
        return { { UpdateAction::Retry, text("تلاش مجدد", "Try again"), "refresh" }, site, cancel };
    case Ready:
        break;
    }
    if (StoreConfig::isDirect())
        return { { UpdateAction::Install, text("نصب", "Install"), "install_mobile_rounded" },
            cancel };
    QList<UpdateAction> actions { { UpdateAction::Install,
        text("بستن و به‌روزرسانی", "Close and update"), "restart_alt_rounded" } };
    if (!m_error.isEmpty())
        actions.append(site);
    actions.append({ .kind = UpdateAction::Close, .label = text("بعداً", "Later"), .flat = true });
    return actions;
}

const Provider<DownloadSite> downloadSiteProvider { "downloadSiteProvider", Lifetime::Run,
    [](Container&) { return std::make_shared<DownloadSite>(BuildSettings::downloadUrl()); } };

}
