#include "core/design/theme.h"
#include "splash/splash_scene.h"
#include "support/screens.h"

void palindorvex::paintScreens(Screens& screens)
{
    for (const qreal time : { 0.7, 1.0, 1.5, 2.3, 2.7, 4.5 }) {
        const auto show = [time](Stage& stage, QSize size) {
            // The clock stands still, so that the scene can be put at one moment.
            stage.container.read(themeProvider)->setReducedMotion(true);
            stage.open("Splash/AppSplashGate", { { "isReady", false } }, size);
            auto* scene = qobject_cast<splash::SplashScene*>(stage.await("splashScene"));
            for (qreal passed = 0; passed <= time; passed += 0.05)
                scene->advance(passed);
        };
        screens.paint("splash-" + QString::number(time), show);
    }
}
