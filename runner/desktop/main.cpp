/*
 * Runs the program without a host window: the engine's own window is the top-level one, and is
 * shown with the first frame.
 */
#include "engine/embedding.h"
#include "runner/plugin_registrant.h"

#include <QGuiApplication>
#include <QWindow>

using namespace palindorvex;

int main(int argc, char** argv)
{
    if (engine::bringRunningProgramForward())
        return 0;

    engine::Project project("data");
    project.entryArguments.assign(argv + 1, argv + argc);

    engine::ViewController controller(1280, 720, project);
    if (!controller.engine() || !controller.view())
        return 1;
    // The first redraw starts the application, so the services have to be registered before it.
    runner::registerPlugins(*controller.engine());

    controller.engine()->setNextFrameCallback(
        [] { QGuiApplication::allWindows().first()->show(); });
    controller.forceRedraw();
    return QGuiApplication::exec();
}
