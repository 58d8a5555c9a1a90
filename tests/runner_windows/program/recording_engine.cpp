#include "engine/plugins.h"
#include "record.h"
#include "view_messages.h"

#include <windows.h>

#include <objbase.h>

#include <cstdlib>
#include <map>
#include <string_view>
#include <utility>

namespace palindorvex::engine {

namespace {

std::string setting(const char* name, const char* fallback)
{
    const char* value = std::getenv(name);
    return value ? value : fallback;
}

bool isSingleThreadedApartment()
{
    APTTYPE type {};
    APTTYPEQUALIFIER qualifier {};
    return CoGetApartmentType(&type, &qualifier) == S_OK
        && (type == APTTYPE_STA || type == APTTYPE_MAINSTA);
}

void recordInApartment(const std::string& line)
{
    record(isSingleThreadedApartment() ? line : line + ", outside a single-threaded apartment");
}

}

class PluginRegistrar {
public:
    std::string registrationName;
};

class ViewController::Private : public Engine, public View {
public:
    Private()
    {
        WNDCLASSW windowClass {};
        windowClass.lpfnWndProc = &Private::windowProcedure;
        windowClass.lpszClassName = L"RECORDING_VIEW";
        RegisterClassW(&windowClass);
        m_window = CreateWindowExW(0, L"RECORDING_VIEW", L"", WS_CHILD | WS_VISIBLE, 0, 0, 1, 1,
            HWND_MESSAGE, nullptr, nullptr, nullptr);
        SetWindowLongPtrW(m_window, GWLP_USERDATA, reinterpret_cast<LONG_PTR>(this));
    }

    ~Private() override { DestroyWindow(m_window); }

    PluginRegistrar* registrarForPlugin(const std::string& registrationName) override
    {
        auto& registrar = m_registrars[registrationName];
        registrar.registrationName = registrationName;
        return &registrar;
    }

    void setNextFrameCallback(std::function<void()> callback) override
    {
        m_nextFrameCallback = std::move(callback);
    }

    void reloadSystemFonts() override { record("fonts reloaded"); }

    NativeWindow nativeWindow() const override { return m_window; }

    void forceRedraw()
    {
        record("redraw");
        PostMessageW(m_window, announceReady, 0, 0);
    }

private:
    static constexpr UINT announceReady = WM_APP;

    static LRESULT CALLBACK windowProcedure(HWND window, UINT message, WPARAM word, LPARAM longWord)
    {
        if (message == drawFrame) {
            auto* self = reinterpret_cast<Private*>(GetWindowLongPtrW(window, GWLP_USERDATA));
            if (const auto callback = std::exchange(self->m_nextFrameCallback, {}))
                callback();
            return 0;
        }
        if (message == giveFocusAway) {
            SetFocus(GetParent(window));
            return 0;
        }
        if (message == announceReady) {
            const HANDLE ready = OpenEventW(EVENT_MODIFY_STATE, FALSE, readyEvent);
            SetEvent(ready);
            CloseHandle(ready);
            return 0;
        }
        if (message == topLevelIcon)
            return GetClassLongPtrW(GetParent(window), GCLP_HICON);
        return DefWindowProcW(window, message, word, longWord);
    }

    HWND m_window = nullptr;
    std::function<void()> m_nextFrameCallback;
    std::map<std::string, PluginRegistrar> m_registrars;
};

ViewController::ViewController(int width, int height, const Project& project)
    : m_private(std::make_unique<Private>())
{
    recordInApartment("engine started in " + project.folder.string());
    record("view of " + std::to_string(width) + " x " + std::to_string(height));
    for (const auto& argument : project.entryArguments)
        record("argument " + argument);
}

ViewController::~ViewController() { recordInApartment("engine shut down"); }

Engine* ViewController::engine() const
{
    return setting("TEST_MISSING", "") == "engine" ? nullptr : m_private.get();
}

View* ViewController::view() const
{
    return setting("TEST_MISSING", "") == "view" ? nullptr : m_private.get();
}

void ViewController::forceRedraw() { m_private->forceRedraw(); }

std::optional<std::intptr_t> ViewController::handleTopLevelWindowProc(
    NativeWindow, unsigned, std::uintptr_t word, std::intptr_t)
{
    if (word == claimedByEngine)
        return claimedByEngine;
    return std::nullopt;
}

bool bringRunningProgramForward()
{
    const bool isRunning = setting("TEST_RUNNING", "") == "yes";
    if (isRunning)
        record("running program brought forward");
    return isRunning;
}

unsigned dpiForMonitor(void*) { return std::stoul(setting("TEST_DPI", "96")); }

void resyncOutputStreams() { record("output on a new console"); }

}

namespace palindorvex::plugins {

namespace {

void recordPlugin(std::string_view kind, engine::PluginRegistrar* registrar)
{
    record("plug-in " + std::string(kind) + " as " + registrar->registrationName);
}

}

void registerDeepLinks(engine::PluginRegistrar* r) { recordPlugin("deep links", r); }
void registerAudioPlayback(engine::PluginRegistrar* r) { recordPlugin("audio playback", r); }
void registerEmojiPicker(engine::PluginRegistrar* r) { recordPlugin("emoji picker", r); }
void registerFileSelection(engine::PluginRegistrar* r) { recordPlugin("file selection", r); }
void registerPushCore(engine::PluginRegistrar* r) { recordPlugin("push core", r); }
void registerSecureStorage(engine::PluginRegistrar* r) { recordPlugin("secure storage", r); }
void registerPermissions(engine::PluginRegistrar* r) { recordPlugin("permissions", r); }
void registerAudioRecording(engine::PluginRegistrar* r) { recordPlugin("audio recording", r); }
void registerUrlLaunching(engine::PluginRegistrar* r) { recordPlugin("URL launching", r); }
void registerVideoPlayback(engine::PluginRegistrar* r) { recordPlugin("video playback", r); }

}
