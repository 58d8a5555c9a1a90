#pragma once

#include <windows.h>

#include <string>

namespace palindorvex::runner {

/// A top-level window that scales with its monitor, follows the system's light or dark title bar
/// and keeps one child window filling its client area.
class Win32Window {
public:
    /// A place on the screen in logical pixels, 96 to the inch.
    struct Point {
        int x = 0;
        int y = 0;
    };
    struct Size {
        int width = 0;
        int height = 0;
    };

    Win32Window();
    virtual ~Win32Window();
    Win32Window(const Win32Window&) = delete;
    Win32Window& operator=(const Win32Window&) = delete;

    /// Makes a hidden window. One that this object has already is destroyed.
    bool create(const std::wstring& title, Point origin, Size size);
    /// Shows the window; true when it was visible before.
    bool show();
    void destroy();

    void attachContent(HWND content);
    RECT clientArea() const;
    /// Sets whether the message loop ends with this window.
    void setQuitOnClose(bool quitOnClose);

protected:
    virtual LRESULT handleMessage(HWND window, UINT message, WPARAM word, LPARAM longWord);
    /// Called when the window was made. False makes create() fail.
    virtual bool onCreate();
    virtual void onDestroy();

private:
    static LRESULT CALLBACK windowProcedure(
        HWND window, UINT message, WPARAM word, LPARAM longWord);
    static void registerWindowClass();
    static void unregisterWindowClass();

    void fillClientArea();

    static int s_activeWindows;
    static bool s_classRegistered;

    bool m_quitOnClose = false;
    HWND m_window = nullptr;
    HWND m_content = nullptr;
};

}
