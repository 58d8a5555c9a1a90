#include "main/application.h"

#include "config/build_settings.h"
#include "config/store_config.h"
#include "core/design/icon_provider.h"
#include "core/design/look.h"
#include "core/design/theme.h"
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
#include "features/setting/setting_controller.h"
#include "main/routes.h"

#include <QGuiApplication>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickItem>
#include <QQuickWindow>

namespace palindorvex {

Application::Application(const engine::Context& context)
{
    QGuiApplication::setOrganizationName("Palindorvex");
    QGuiApplication::setApplicationName("palindorvex");
    QGuiApplication::setApplicationVersion(BuildSettings::appVersion);

    StoreConfig::setType(StoreConfig::typeOf(BuildSettings::storeName()));
    provideServices(context.services);
    StoreConfig::loadBazaarRules(*m_container.read(preferencesProvider));
    m_container.read(settingControllerProvider)->loadSettings();

    applyLook();
    context.qml.addImportPath("qrc:/qt/qml");
    context.qml.addImageProvider("icon", new IconProvider);
    Pictures::serve(context.qml);

    show(context);
    m_container.read(startUpProvider)->start();
    account::startPush(m_container);
}

Application::~Application()
{
    // Views hold controllers: they go first.
    m_view.reset();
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

void Application::show(const engine::Context& context)
{
    auto& window = context.window;
    window.setTitle(text("پالیندورکس", "Palindorvex"));
    window.setColor(m_container.read(themeProvider)->surface);

    QQmlComponent component(&context.qml, QUrl("qrc:/qt/qml/Palindorvex/Main/MainView.qml"));
    m_view.reset(component.create());
    auto* view = qobject_cast<QQuickItem*>(m_view.get());
    if (!view)
        qFatal("%s", qPrintable(component.errorString()));
    view->setParentItem(window.contentItem());
}

}
