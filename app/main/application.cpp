#include "main/application.h"

#include "config/build_settings.h"
#include "config/store_config.h"
#include "core/design/icon_provider.h"
#include "core/design/look.h"
#include "core/design/system_settings.h"
#include "core/design/theme.h"
#include "core/leaving/leaving.h"
#include "core/push/fcm_service.h"
#include "core/router/router.h"
#include "core/startup/start_up.h"
#include "core/storage/preferences.h"
#include "core/storage/secure_storage.h"
#include "core/system/addresses.h"
#include "core/system/native_services.h"
#include "core/system/pictures.h"
#include "core/text/text.h"
#include "features/account/push.h"
#include "features/message/sending/outbox.h"
#include "features/setting/setting_controller.h"
#include "main/routes.h"
#include "splash/palette.h"

#include <QGuiApplication>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickItem>
#include <QQuickWindow>
#include <QTimer>

#ifdef __GLIBC__
#include <malloc.h>
#endif

namespace palindorvex {

namespace {

/// Collects JavaScript's garbage as soon as nothing moves any more after a long movement, and gives
/// the memory back to the system. Qt would do it in the middle of a scroll, which then misses a
/// frame.
void collectGarbageAtRest(QQmlEngine& qml, QQuickWindow& window)
{
    using namespace std::chrono_literals;
    constexpr int longMovement = 30;
    auto* rest = new QTimer(&window);
    rest->setSingleShot(true);
    rest->setInterval(300ms);
    const auto frames = std::make_shared<int>(0);
    QObject::connect(&window, &QQuickWindow::afterAnimating, rest, [=] {
        ++*frames;
        rest->start();
    });
    rest->callOnTimeout([=, &qml] {
        if (std::exchange(*frames, 0) < longMovement)
            return;
        qml.collectGarbage();
#ifdef __GLIBC__
        malloc_trim(0);
#endif
    });
#if QT_VERSION < QT_VERSION_CHECK(6, 8, 0)
    // Qt 6.4 keeps every buffer that it draws from as large as it has ever been.
    QObject::connect(
        qGuiApp, &QGuiApplication::applicationStateChanged, &window, [&window](auto state) {
            if (state != Qt::ApplicationActive)
                window.releaseResources();
        });
#endif
}

}

Application::Application(const engine::Context& context)
{
    // Qt keeps all small pictures in one texture, by itself as large as the window. Ours are only
    // icons and faces.
    qputenv("QSG_ATLAS_WIDTH", "512");
    qputenv("QSG_ATLAS_HEIGHT", "512");
#ifdef __GLIBC__
    // Large blocks of memory, such as pictures, go back to the system when they are freed.
    mallopt(M_MMAP_THRESHOLD, 256 * 1024);
#endif

    QGuiApplication::setApplicationVersion(BuildSettings::appVersion);

    StoreConfig::setType(StoreConfig::typeOf(BuildSettings::storeName()));
    provideServices(context.services);
    StoreConfig::loadBazaarRules(*m_container.read(preferencesProvider));
    m_container.read(settingControllerProvider)->loadSettings();

    context.window.setTitle(text("پالیندورکس", "Palindorvex"));
    context.window.setColor(splash::Palette::of(SystemSettings::isDark()).background);
    // The splash scene begins with an empty window. That is shown at once, and the rest is made
    // after it.
    QObject::connect(
        &context.window, &QQuickWindow::frameSwapped, &context.window,
        [this, &qml = context.qml, &window = context.window] {
            start();
            show(qml, window);
        },
        Qt::SingleShotConnection);
}

Application::~Application()
{
    // Views hold controllers of the container, so they go first.
    m_view.reset();
}

bool Application::mayClose(std::function<void()> close)
{
    const auto router = m_container.read(goRouterProvider);
    // What is being saved comes first: once it is, nothing needs to be asked about it.
    const auto closeOrAsk = [=] {
        if (!router->isHeld(close))
            close();
    };
    return !m_container.read(leavingProvider)->holdsUp(Leaving::Close, closeOrAsk)
        && !router->isHeld(close);
}

void Application::provideServices(const engine::Services& services)
{
    m_container.replace(platformSecureStorageProvider, services.get<engine::SecureStore>());
    m_container.replace(urlLauncherProvider, services.get<engine::UrlLauncher>());
    m_container.replace(fileSelectorProvider, services.get<engine::FileSelector>());
    m_container.replace(emojiSupportProvider, services.get<engine::EmojiSupport>());
    m_container.replace(pushCoreProvider, services.get<engine::PushCore>());
    m_container.replace(permissionsProvider, services.get<engine::Permissions>());
    m_container.replace(audioPlaybackProvider, services.get<engine::AudioPlayback>());
    m_container.replace(videoPlaybackProvider, services.get<engine::VideoPlayback>());
    m_container.replace(audioRecordingProvider, services.get<engine::AudioRecording>());
    m_container.replace(routeTableProvider, std::make_shared<RouteTable>(appRoutes()));
}

void Application::start()
{
    m_container.read(startUpProvider)->start();
    account::startPush(m_container);
    // The outbox tells what the last run has not sent, whichever page is the first.
    m_container.read(message::outboxProvider);
}

void Application::show(QQmlEngine& qml, QQuickWindow& window)
{
    applyLook();
    qml.addImportPath("qrc:/qt/qml");
    qml.addImageProvider("icon", new IconProvider);
    Pictures::serve(qml);

    QQmlComponent component(&qml, QUrl("qrc:/qt/qml/Palindorvex/Main/MainView.qml"));
    m_view.reset(component.create());
    auto* view = qobject_cast<QQuickItem*>(m_view.get());
    if (!view)
        qFatal("%s", qPrintable(component.errorString()));
    view->setParentItem(window.contentItem());
    window.setColor(m_container.read(themeProvider)->surface);
    collectGarbageAtRest(qml, window);
}

}
