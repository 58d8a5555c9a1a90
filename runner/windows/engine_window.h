#pragma once

#include "engine/embedding.h"
#include "runner/windows/win32_window.h"

#include <memory>

namespace palindorvex::runner {

/// The program's window: starts the engine and shows itself with the engine's first frame.
class EngineWindow : public Win32Window {
public:
    explicit EngineWindow(const engine::Project& project);
    ~EngineWindow() override;

protected:
    LRESULT handleMessage(HWND window, UINT message, WPARAM word, LPARAM longWord) override;
    bool onCreate() override;
    void onDestroy() override;

private:
    engine::Project m_project;
    std::unique_ptr<engine::ViewController> m_controller;
};

}
