#include "runner/windows/engine_window.h"

#include "runner/plugin_registrant.h"

namespace palindorvex::runner {

EngineWindow::EngineWindow(const engine::Project& project)
    : m_project(project)
{
}

EngineWindow::~EngineWindow()
{
    destroy(); // the base class would no longer reach onDestroy()
}

bool EngineWindow::onCreate()
{
    if (!Win32Window::onCreate())
        return false;

    const RECT area = clientArea();
    auto controller = std::make_unique<engine::ViewController>(
        area.right - area.left, area.bottom - area.top, m_project);
    if (!controller->engine() || !controller->view())
        return false;
    m_controller = std::move(controller);

    registerPlugins(*m_controller->engine());
    attachContent(static_cast<HWND>(m_controller->view()->nativeWindow()));
    m_controller->engine()->setNextFrameCallback([this] { show(); });
    // The first frame may have been drawn before the callback was set.
    m_controller->forceRedraw();
    return true;
}

void EngineWindow::onDestroy()
{
    // `m_controller` is null before the engine shuts down, so that messages of the shutdown don't
    // reach it.
    const auto controller = std::move(m_controller);
}

LRESULT EngineWindow::handleMessage(HWND window, UINT message, WPARAM word, LPARAM longWord)
{
    // Windows disables this window while a file dialog is open. A setup program, for example, could
    // still close it, and the dialog would crash without the engine.
    if (message == WM_CLOSE && !IsWindowEnabled(window))
        return 0;
    if (m_controller) {
        const auto handled
            = m_controller->handleTopLevelWindowProc(window, message, word, longWord);
        if (handled)
            return *handled;
    }
    // The engine may have closed the window while it handled the message.
    if (message == WM_FONTCHANGE && m_controller)
        m_controller->engine()->reloadSystemFonts();
    return Win32Window::handleMessage(window, message, word, longWord);
}

}
