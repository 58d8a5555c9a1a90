#include "harness/screens.h"
#include "core/design/theme.h"
#include "splash/splash_scene.h"

#include <QGuiApplication>
#include <QPalette>

void palindorvex::paintScreens(Screens& screens)
{
    for (const qreal time : { 0.7, 1.0, 1.5, 2.3, 2.7, 4.5 }) {
        const auto show = [time](Stage& stage, QSize size) {
            // The scene follows the system, not the application's theme.
            const auto theme = stage.container.read(themeProvider);
            QGuiApplication::setPalette(QColor(theme->isDark() ? Qt::black : Qt::white));
            // With reduced motion, the clock of the scene stands still, and the scene can be put at
            // one moment.
            theme->setReducedMotion(true);
            stage.open("Splash/AppSplashGate", { { "isReady", false } }, size);
            auto* scene = qobject_cast<splash::SplashScene*>(stage.await("splashScene"));
            for (qreal passed = 0; passed <= time; passed += 0.05)
                scene->advance(passed);
        };
        screens.paint("splash-" + QString::number(time), show);
    }
}
