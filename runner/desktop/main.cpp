#include "engine/embedding.h"
#include "runner/plugin_registrant.h"

#include <QGuiApplication>
#include <QWindow>

using namespace palindorvex;

namespace {

/// Qt asks for the system's file dialogs only on the desktops that it knows.
void useSystemDialogs()
{
    if (!qEnvironmentVariableIsSet("QT_QPA_PLATFORMTHEME")
        && !qEnvironmentVariable("XDG_CURRENT_DESKTOP").contains("KDE"))
        qputenv("QT_QPA_PLATFORMTHEME", "gtk3");
}

}

int main(int argc, char** argv)
{
    useSystemDialogs();
    engine::Project project("data");
    project.entryArguments.assign(argv + 1, argv + argc);

    engine::ViewController controller(1280, 720, project);
    if (!controller.engine() || !controller.view())
        return 1;
    runner::registerPlugins(*controller.engine());

    controller.engine()->setNextFrameCallback(
        [] { QGuiApplication::allWindows().first()->show(); });
    controller.forceRedraw();
    return QGuiApplication::exec();
}
