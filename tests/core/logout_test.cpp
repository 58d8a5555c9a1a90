#include "core/selection/saved_selection.h"
#include "core/startup/logout.h"
#include "core/startup/start_up.h"
#include "engine/plugins.h"
#include "harness/stage.h"
#include "harness/test.h"

using namespace palindorvex;

namespace {

/// Whether a restart of the program finds a session on this device.
bool isSignedInAfterRestart(const std::shared_ptr<engine::SecureStore>& store)
{
    Container container;
    container.replace(platformSecureStorageProvider, store);
    await(container.read(startUpProvider)->start());
    return container.read(authStateProvider)->isSignedIn();
}

}

/// How a session is restored, and how it ends on this device.
class LogoutTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void restoresAStoredSession();
    void saysHowToGetAKeyRing();
    void keepsOnlyTheInstallationsName();
    void endsTheSessionThoughItsTokensRemain();
    void emptiesTheKeyRingWithoutAnySettings();
};

void LogoutTest::restoresAStoredSession()
{
    {
        Stage fresh;
    }
    const auto store = std::make_shared<MemoryStore>();
    QVERIFY(!isSignedInAfterRestart(store));
    store->items["access_token"] = "long expired";
    QVERIFY(isSignedInAfterRestart(store));
}

void LogoutTest::saysHowToGetAKeyRing()
{
    Stage stage;
    stage.secureStore->error = engine::SecureStore::Error::Unavailable;
    const auto startUp = stage.container.read(startUpProvider);

    await(startUp->start());

    QVERIFY(startUp->error().contains("gnome-keyring"));
    QVERIFY(!startUp->isDone());
}

void LogoutTest::keepsOnlyTheInstallationsName()
{
    Stage stage;
    stage.signIn();
    const auto preferences = stage.container.read(preferencesProvider);
    preferences->setValue("theme", "dark");
    preferences->setValue("fcm_token", "push");
    const auto id = installId(*preferences);
    const auto chosen = stage.container.read(savedSelectionProvider);
    chosen->save({ "bale:42" });
    const auto logout = stage.container.read(logoutProvider);

    QVERIFY(await(logout->run()));

    QVERIFY(stage.secureStore->items.isEmpty());
    QSettings settings;
    settings.setFallbacksEnabled(false);
    QCOMPARE(settings.allKeys(), QStringList("install_id_v1"));
    QCOMPARE(installId(*preferences), id);
    QVERIFY(chosen->chats().isEmpty());
    QVERIFY(!stage.container.read(authStateProvider)->isSignedIn());
}

void LogoutTest::endsTheSessionThoughItsTokensRemain()
{
    const auto store = std::make_shared<MemoryStore>();
    {
        Stage stage;
        stage.container.replace<engine::SecureStore>(platformSecureStorageProvider, store);
        store->items = { { "access_token", "a" }, { "refresh_token", "r" } };
        const auto auth = stage.container.read(authStateProvider);
        auth->setSignedIn();
        store->error = engine::SecureStore::Error::Other;

        QVERIFY(!await(stage.container.read(logoutProvider)->run()));

        QVERIFY(!auth->isSignedIn());
        QVERIFY(!auth->takeLogoutMessage().isEmpty());
        store->error = engine::SecureStore::Error::None;
        QCOMPARE(store->items.size(), 2);
        const auto token = await(stage.container.read(tokenServiceProvider)->getAccessToken());
        QVERIFY(token && !*token);
    }
    QVERIFY(!isSignedInAfterRestart(store));
    QVERIFY(store->items.isEmpty());
}

void LogoutTest::emptiesTheKeyRingWithoutAnySettings()
{
    engine::Services services;
    engine::PluginRegistrar registrar(services);
    plugins::registerSecureStorage(&registrar);
    const auto keyRing = services.get<engine::SecureStore>();
    {
        Stage stage;
        stage.container.replace<engine::SecureStore>(platformSecureStorageProvider, keyRing);
        const auto tokens = stage.container.read(tokenServiceProvider);
        QVERIFY(await(tokens->storeToken("access", "refresh", 7)));
        // The user's settings may be lost, or cleaned up by another program.
        QVERIFY(QDir(QFileInfo(QSettings().fileName()).path()).removeRecursively());
        QVERIFY(await(stage.container.read(logoutProvider)->run()));
    }
    QVERIFY(!isSignedInAfterRestart(keyRing));
}

PALINDORVEX_TEST(LogoutTest)
#include "logout_test.moc"
