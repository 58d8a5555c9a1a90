#pragma once

#include <cstdint>
#include <filesystem>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#if defined(_WIN32) && defined(PALINDORVEX_ENGINE_BUILD)
#define PALINDORVEX_ENGINE __declspec(dllexport)
#elif defined(_WIN32)
#define PALINDORVEX_ENGINE __declspec(dllimport)
#else
#define PALINDORVEX_ENGINE __attribute__((visibility("default")))
#endif

// What a host program uses of the engine, in plain C++, because a host links no Qt.
namespace palindorvex::engine {

/// The folder with the application library and its data, and the arguments the application gets.
struct Project {
    explicit Project(std::filesystem::path dataFolder)
        : folder(std::move(dataFolder))
    {
    }

    /// The folder with the application library, relative to the program's own folder.
    std::filesystem::path folder;
    /// The arguments of the program in UTF-8, without its own path.
    std::vector<std::string> entryArguments;
};

/// Takes the service of one plug-in into the engine.
class PluginRegistrar;

/// The native window of the operating system: an HWND on Windows.
using NativeWindow = void*;

class PALINDORVEX_ENGINE Engine {
public:
    virtual ~Engine() = default;
    virtual PluginRegistrar* registrarForPlugin(const std::string& registrationName) = 0;
    /// Sets a function that runs once, when the next frame is ready to be shown.
    virtual void setNextFrameCallback(std::function<void()> callback) = 0;
    virtual void reloadSystemFonts() = 0;
};

class PALINDORVEX_ENGINE View {
public:
    virtual ~View() = default;
    virtual NativeWindow nativeWindow() const = 0;
};

/// Starts the engine with its view; either may be missing when the start failed.
class PALINDORVEX_ENGINE ViewController {
public:
    ViewController(int width, int height, const Project& project);
    ~ViewController();
    ViewController(const ViewController&) = delete;
    ViewController& operator=(const ViewController&) = delete;

    Engine* engine() const;
    View* view() const;
    void forceRedraw();
    /// Gets every message of the host's top-level window. A value means that the engine has handled
    /// it.
    std::optional<std::intptr_t> handleTopLevelWindowProc(
        NativeWindow window, unsigned message, std::uintptr_t word, std::intptr_t longWord);

private:
    class Private;
    std::unique_ptr<Private> m_private;
};

/// Whether the program already runs for this user of the PC, whose window then comes forward. The
/// host that was started second has to end.
PALINDORVEX_ENGINE bool bringRunningProgramForward();

/// The dots per inch of a monitor (an HMONITOR on Windows); 96 is unscaled.
PALINDORVEX_ENGINE unsigned dpiForMonitor(void* monitor);

/// Makes the engine's own output follow the standard streams after a console was attached.
PALINDORVEX_ENGINE void resyncOutputStreams();

}
