/*
 * Runs the program on Windows: it ends at once when a running one has come forward, and otherwise
 * opens the window and passes on messages until that is destroyed.
 */
#include "engine/embedding.h"
#include "runner/windows/command_line.h"
#include "runner/windows/console.h"
#include "runner/windows/engine_window.h"

#include <windows.h>

#include <objbase.h>

#include <cstdlib>

namespace {

using namespace palindorvex;

void runMessageLoop()
{
    MSG message;
    // The result is 0 for WM_QUIT but -1 for an error, so a mere test for non-zero would go on
    // after a failure.
    while (GetMessageW(&message, nullptr, 0, 0) > 0) {
        TranslateMessage(&message);
        DispatchMessageW(&message);
    }
}

}

int WINAPI wWinMain(HINSTANCE, HINSTANCE, wchar_t*, int)
{
    runner::prepareConsole();
    CoInitializeEx(nullptr, COINIT_APARTMENTTHREADED);
    if (engine::bringRunningProgramForward())
        return EXIT_SUCCESS;

    engine::Project project("data");
    project.entryArguments = runner::commandLineArguments();

    runner::EngineWindow window(project);
    if (!window.create(L"پالیندورکس", { 10, 10 }, { 1280, 720 }))
        return EXIT_FAILURE;
    window.setQuitOnClose(true);
    runMessageLoop();

    CoUninitialize();
    return EXIT_SUCCESS;
}
