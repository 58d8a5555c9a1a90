#include "config/store_config.h"
#include "core/design/toasts.h"
#include "core/router/back_guard.h"
#include "core/updates/windows_updater.h"
#include "features/account/updates/update_prompts.h"
#include "harness/stage.h"
#include "harness/test.h"

#include <QDirIterator>
#include <QSignalSpy>
#include <QTemporaryDir>

using namespace palindorvex;
using account::AppUpdate;
using account::UpdateAction;

namespace {

constexpr auto setup = "GET /windows/v1.9.2/palindorvex-windows-setup.exe";
constexpr auto checksum = "GET /windows/v1.9.2/palindorvex-windows-setup.exe.sha256";

/// Remembers the commands that it was asked to start, and starts nothing.
class RecordingProcesses : public Processes {
public:
    QList<Command> commands;
    int exitCode = 0;
    bool hasExited = false;

    QCoro::Task<int> run(Command command) override
    {
        commands.append(command);
        co_return exitCode;
    }
    void exit() override { hasExited = true; }
};

/// An Android device whose user first has to allow the installation.
class AndroidDevice : public PackageInstaller {
public:
    bool isAllowed = false;
    QStringList opened;

    QStringList supportedAbis() override { return { "x86", "x86_64" }; }
    QCoro::Task<bool> mayInstall() override { co_return isAllowed; }
    QCoro::Task<bool> open(QString package) override
    {
        opened.append(package);
        co_return true;
    }
    QCoro::Task<> openSettings() override
    {
        isAllowed = true;
        co_return;
    }
};

/// A Windows build whose downloads come from the stand-in, with a temporary folder of its own.
struct UpdateStage : Stage {
#ifdef Q_OS_WIN
    static constexpr auto temporaryFolder = "TMP";
#else
    static constexpr auto temporaryFolder = "TMPDIR";
#endif
    QTemporaryDir temporary;
    std::shared_ptr<RecordingProcesses> processes = std::make_shared<RecordingProcesses>();

    UpdateStage()
    {
        qputenv(temporaryFolder, temporary.path().toUtf8());
        StoreConfig::setType(StoreType::Windows);
        container.replace<Processes>(processesProvider, processes);
        container.replace(
            account::downloadSiteProvider, std::make_shared<account::DownloadSite>(service.url()));
        signIn();
    }
    ~UpdateStage()
    {
        StoreConfig::setType(StoreType::Web);
        m_formerFolder.isNull() ? qunsetenv(temporaryFolder)
                                : qputenv(temporaryFolder, m_formerFolder);
    }

    void loadAccountOffering(const QString& version, const char* minimum = "1.0.0")
    {
        service.next("GET /api/v1/me",
            Fault::changed({ { "data",
                { { "store_versions", { { "windows", toJsonString(version) } } },
                    { "min_version", minimum } } } }));
        palindorvex::await(container.read(account::baseControllerProvider)->base());
    }
    Updater::Download download(const QString& version, CancelToken cancel = {})
    {
        WindowsUpdater updater(service.url(), processes);
        return palindorvex::await(updater.download(version, cancel, {}));
    }
    QStringList files() const
    {
        QStringList files;
        QDirIterator all(temporary.path(), QDir::Files, QDirIterator::Subdirectories);
        while (all.hasNext())
            files.append(QDir(temporary.path()).relativeFilePath(all.next()));
        return files;
    }

private:
    const QByteArray m_formerFolder = qgetenv(temporaryFolder);
};

}

class UpdateTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void readsAPublishedChecksum_data();
    void readsAPublishedChecksum();
    void keepsOnlyAProvenSetup();
    void leavesNothingBehind_data();
    void leavesNothingBehind();
    void cancelsWithoutATrace();
    void keepsForeignTextOutOfPaths();
    void startsTheSetupAndLeaves();
    void saysWhenTheSetupDoesNotStart();
    void sendsEachEditionToItsUpdate_data();
    void sendsEachEditionToItsUpdate();
    void installsAPackageOnceTheUserAllowsIt();
    void leavesARunningUpdateInSight();
    void asksAgainAfterThreeDays();
    void cannotBeSentAwayWhenForced();
    void tellsWhatACheckFound();
};

void UpdateTest::readsAPublishedChecksum_data()
{
    const QByteArray digits(64, 'a');
    QTest::addColumn<QByteArray>("text");
    QTest::addColumn<bool>("isValid");
    QTest::newRow("in capitals, with the name") << digits.toUpper() + "  setup.exe\n" << true;
    QTest::newRow("too short") << digits.chopped(1) << false;
    QTest::newRow("a page") << QByteArray("<html>") << false;
    QTest::newRow("empty") << QByteArray() << false;
}

void UpdateTest::readsAPublishedChecksum()
{
    QFETCH(QByteArray, text);
    QTEST(parseChecksum(text) == QByteArray(64, 'a'), "isValid");
}

void UpdateTest::keepsOnlyAProvenSetup()
{
    UpdateStage stage;
    QVERIFY(stage.download("1.9.1"));
    const auto file = stage.download("1.9.2");
    QVERIFY(file);
    QCOMPARE(stage.files(), QStringList("palindorvex-update/1.9.2/palindorvex-windows-setup.exe"));
    QVERIFY(QFileInfo(*file).size() > 0);
}

void UpdateTest::leavesNothingBehind_data()
{
    QTest::addColumn<QString>("request");
    QTest::addColumn<int>("status");
    QTest::addColumn<UpdateError>("error");
    QTest::newRow("no setup") << setup << 404 << UpdateError::Download;
    QTest::newRow("no checksum") << checksum << 404 << UpdateError::Integrity;
    QTest::newRow("a checksum that is none") << checksum << 200 << UpdateError::Integrity;
    QTest::newRow("another setup") << setup << 200 << UpdateError::Integrity;
}

void UpdateTest::leavesNothingBehind()
{
    QFETCH(QString, request);
    QFETCH(int, status);
    UpdateStage stage;
    stage.service.next(
        request, status == 200 ? Fault::answered("something else") : Fault::refused(status));

    const auto file = stage.download("1.9.2");

    QVERIFY(!file);
    QTEST(file.error(), "error");
    QVERIFY(stage.files().isEmpty());
}

void UpdateTest::cancelsWithoutATrace()
{
    UpdateStage stage;
    for (const auto* request : { setup, checksum }) {
        const CancelToken cancel;
        stage.service.next(request, Fault::none().held());
        WindowsUpdater updater(stage.service.url(), stage.processes);
        auto downloading = updater.download("1.9.2", cancel, {});
        QVERIFY(stage.service.waitFor(request));
        cancel.cancel();
        const auto file = await(std::move(downloading));
        QVERIFY(!file);
        QCOMPARE(file.error(), UpdateError::Cancelled);
        QVERIFY(stage.files().isEmpty());
    }
}

void UpdateTest::keepsForeignTextOutOfPaths()
{
    UpdateStage stage;
    QFile mine(stage.temporary.filePath("mine"));
    QVERIFY(mine.open(QIODevice::WriteOnly));
    const DirectUpdater direct(stage.service.url(), nullptr);
    for (const auto* version : { "..", "../..", "1.9.2/../..", "", "1.9.2 ", "1.9.2\n", "۱.۹" }) {
        QVERIFY(!stage.download(version));
        QVERIFY(direct.apkUrl(version, direct.abi()).isEmpty());
    }
    QVERIFY(mine.exists());
    QVERIFY(stage.service.requests("GET /windows/*").isEmpty());
}

void UpdateTest::startsTheSetupAndLeaves()
{
    UpdateStage stage;
    stage.loadAccountOffering("1.9.2");
    stage.open("Account/UpdateLayer");
    const auto prompts = stage.container.read(account::updatePromptsProvider);
    const auto update = stage.container.read(account::appUpdateProvider);
    prompts->offerUpdate();
    stage.click("startUpdate");
    QTRY_COMPARE(update->step(), AppUpdate::Ready);
    QVERIFY(!prompts->isPromptOpen());
    QVERIFY(!stage.container.read(preferencesProvider)->value("update_snoozed").isValid());

    BackGuard form;
    form.setProperty("holdsPage", true);
    QSignalSpy questions(&form, &BackGuard::leaveRequested);
    stage.click("بستن و به‌روزرسانی");
    QTRY_COMPARE(questions.size(), 1);
    QVERIFY(stage.processes->commands.isEmpty());
    form.leave();
    QTRY_VERIFY(stage.processes->hasExited);
    const auto command = stage.processes->commands.first();
    QCOMPARE(command.program, "powershell.exe");
    QVERIFY(command.environment["PV_SETUP"].endsWith("palindorvex-windows-setup.exe"));
    QCOMPARE(command.environment["PV_ARGS"],
        R"("/VERYSILENT" "/SUPPRESSMSGBOXES" "/NORESTART" "/SP-" "/CLOSEAPPLICATIONS" "/RELAUNCH=1")");
    // The path is given in the environment: in the command, the shell could read it as code.
    QVERIFY(!command.arguments.join(' ').contains("setup.exe"));
}

void UpdateTest::saysWhenTheSetupDoesNotStart()
{
    UpdateStage stage;
    stage.processes->exitCode = 1;
    const auto update = stage.container.read(account::appUpdateProvider);
    stage.service.next(setup, Fault::refused(500));
    update->startUpdate({ .version = "1.9.2" });
    QTRY_COMPARE(update->step(), AppUpdate::Failed);
    update->run(UpdateAction::Retry);
    QTRY_COMPARE(update->step(), AppUpdate::Ready);

    update->run(UpdateAction::Install);
    QVERIFY(!update->error().isEmpty());
    QCOMPARE(update->step(), AppUpdate::Ready);
    QVERIFY(!stage.processes->hasExited);

    stage.processes->exitCode = 0;
    Leaving::Standing sending { .onTheirWay = 1 };
    const auto leaving = stage.container.read(leavingProvider);
    leaving->addSender(*update, [&] { return [&] { return sending; }; });
    update->run(UpdateAction::Install);
    QVERIFY(!stage.processes->hasExited);
    leaving->leaveAnyway();
    QVERIFY(stage.processes->hasExited);
}

void UpdateTest::sendsEachEditionToItsUpdate_data()
{
    QTest::addColumn<StoreType>("store");
    QTest::addColumn<bool>("isDirect");
    QTest::addColumn<QString>("page");
    const auto row = [](const char* name, StoreType store, bool isDirect, const char* page) {
        QTest::newRow(name) << store << isDirect << page;
    };
    row("a store that updates directly", StoreType::Bazaar, true,
        "/apk/v1.9.2/palindorvex-arm64-v8a-release.apk");
    row("a store", StoreType::Myket, false, "");
    row("Sibapp", StoreType::Sibapp, false, "/sibapp");
    row("the web", StoreType::Web, false, "/download");
    row("Android without an installer", StoreType::Direct, false, "/download");
}

void UpdateTest::sendsEachEditionToItsUpdate()
{
    QFETCH(StoreType, store);
    QFETCH(bool, isDirect);
    UpdateStage stage;
    StoreConfig::setType(store);
    const auto update = stage.container.read(account::appUpdateProvider);

    update->startUpdate({ .version = "1.9.2", .direct = isDirect });

    QTEST(stage.launcher->opened.value(0).path(), "page");
    QCOMPARE(update->step(), AppUpdate::Closed);
}

void UpdateTest::installsAPackageOnceTheUserAllowsIt()
{
    UpdateStage stage;
    StoreConfig::setType(StoreType::Direct);
    const auto device = std::make_shared<AndroidDevice>();
    stage.container.replace<PackageInstaller>(packageInstallerProvider, device);
    stage.service.next(
        "GET /apk/v1.9.2/palindorvex-arm64-v8a-release.apk", Fault::answered("a package"));
    const auto update = stage.container.read(account::appUpdateProvider);

    update->startUpdate({ .version = "1.9.2" });
    QCOMPARE(update->step(), AppUpdate::Permission);
    update->run(UpdateAction::OpenSettings);
    QTRY_COMPARE(update->step(), AppUpdate::Ready);
    update->run(UpdateAction::Install);

    const auto package = stage.temporary.filePath("updates/update.apk");
    QCOMPARE(device->opened, QStringList({ package, package }));
}

void UpdateTest::leavesARunningUpdateInSight()
{
    UpdateStage stage;
    const auto prompts = stage.container.read(account::updatePromptsProvider);
    const auto update = stage.container.read(account::appUpdateProvider);
    stage.service.next(setup, Fault::none().held());
    update->startUpdate({ .version = "1.9.2" });

    // During the download, a regular check finds that the running version is no longer supported.
    stage.loadAccountOffering("1.9.3", "1.9.3");
    prompts->offerUpdate();
    QVERIFY(!prompts->isForcedOpen());
    update->close();
    QTRY_VERIFY(prompts->isForcedOpen());
}

void UpdateTest::asksAgainAfterThreeDays()
{
    UpdateStage stage;
    stage.loadAccountOffering("1.9.2");
    const auto prompts = stage.container.read(account::updatePromptsProvider);
    const auto preferences = stage.container.read(preferencesProvider);
    stage.open("Account/UpdateLayer");
    prompts->offerUpdate();
    stage.await("postponeUpdate");
    stage.press(Qt::Key_Escape);
    QTRY_VERIFY(!prompts->isPromptOpen());
    prompts->offerUpdate();
    QVERIFY(!prompts->isPromptOpen());
    // When the user asks for the update, the prompt opens all the same.
    prompts->showUpdatePrompt();
    QVERIFY(prompts->isPromptOpen());

    const auto hoursAgo = [](int hours) {
        return QString::number(
            QDateTime::currentDateTime().addSecs(-3600 * hours).toMSecsSinceEpoch());
    };
    const auto isSnoozed = [&](const QString& entry) {
        preferences->setValue("update_snoozed", entry);
        return account::UpdateSnooze(preferences).isSnoozed("1.9.2");
    };
    QVERIFY(isSnoozed("1.9.2|" + hoursAgo(71)));
    QVERIFY(!isSnoozed("1.9.2|" + hoursAgo(72)));
    QVERIFY(!isSnoozed("1.9.3|" + hoursAgo(1)));
    QVERIFY(!isSnoozed("1.9.2|soon"));
    QVERIFY(!isSnoozed("1.9.2|1|" + hoursAgo(1)));
    QVERIFY(!isSnoozed("1.9.2"));
}

void UpdateTest::cannotBeSentAwayWhenForced()
{
    UpdateStage stage;
    stage.loadAccountOffering("1.9.2", "1.9.2");
    stage.open("Account/UpdateLayer");
    const auto prompts = stage.container.read(account::updatePromptsProvider);
    prompts->offerUpdate();
    stage.await("startUpdate");
    QVERIFY(!stage.find("postponeUpdate"));

    stage.press(Qt::Key_Escape);
    QTest::mouseClick(&stage.window(), Qt::LeftButton, {}, { 5, 5 });
    stage.settle();
    QVERIFY(stage.find("startUpdate"));

    // After a cancelled download, the forced update covers the window again.
    stage.service.next(setup, Fault::none().held());
    stage.click("startUpdate");
    stage.click("انصراف");
    stage.settle();
    QVERIFY(stage.find("startUpdate") && !stage.find("انصراف"));
}

void UpdateTest::tellsWhatACheckFound()
{
    UpdateStage stage;
    const auto prompts = stage.container.read(account::updatePromptsProvider);
    const auto toasts = stage.container.read(toastsProvider);
    const auto newestToast
        = [&] { return toasts->data(toasts->index(0), Toasts::KindRole).toInt(); };

    await(prompts->checkForUpdateNow());
    QCOMPARE(newestToast(), int(Toasts::Success));
    stage.service.next("GET /api/v1/me", Fault::declined("نشد."));
    await(prompts->checkForUpdateNow());
    QCOMPARE(newestToast(), int(Toasts::Error));

    stage.service.next("GET /api/v1/me",
        Fault::changed({ { "data", { { "store_versions", { { "windows", "1.9.2" } } } } } }));
    await(prompts->checkForUpdateNow());
    QVERIFY(prompts->isPromptOpen());
    QCOMPARE(prompts->offer().version, "۱.۹.۲");
    QVERIFY(!prompts->offer().points.isEmpty());
}

PALINDORVEX_TEST(UpdateTest)
#include "update_test.moc"
