#include "runner/windows/win32_window.h"

#include "engine/embedding.h"
#include "runner/windows/resource.h"

#include <dwmapi.h>

#include <algorithm>

namespace palindorvex::runner {

namespace {

constexpr wchar_t windowClassName[] = L"PALINDORVEX_WINDOW";

/// Lets Windows scale the title bar. The function is looked up at run time, because not every
/// supported Windows has it.
void enableNonClientDpiScaling(HWND window)
{
    const HMODULE user32 = LoadLibraryW(L"User32.dll");
    if (!user32)
        return;
    using Enable = BOOL(WINAPI*)(HWND);
    const auto enable = reinterpret_cast<Enable>(
        reinterpret_cast<void*>(GetProcAddress(user32, "EnableNonClientDpiScaling")));
    if (enable)
        enable(window);
    FreeLibrary(user32);
}

/// Makes the title bar light or dark, as the user has chosen for programs. Without such a choice,
/// it stays as it is.
void applyTitleBarTheme(HWND window)
{
    DWORD appsUseLightTheme = 0;
    DWORD size = sizeof appsUseLightTheme;
    const LSTATUS status = RegGetValueW(HKEY_CURRENT_USER,
        L"Software\\Microsoft\\Windows\\CurrentVersion\\Themes\\Personalize", L"AppsUseLightTheme",
        RRF_RT_REG_DWORD, nullptr, &appsUseLightTheme, &size);
    if (status != ERROR_SUCCESS)
        return;

    constexpr DWORD useImmersiveDarkMode = 20; // older SDKs don't name it
    const BOOL dark = appsUseLightTheme == 0;
    DwmSetWindowAttribute(window, useImmersiveDarkMode, &dark, sizeof dark);
}

void moveTo(HWND window, const RECT& area)
{
    MoveWindow(window, area.left, area.top, area.right - area.left, area.bottom - area.top, TRUE);
}

}

int Win32Window::s_activeWindows = 0;
bool Win32Window::s_classRegistered = false;

Win32Window::Win32Window() { ++s_activeWindows; }

Win32Window::~Win32Window()
{
    --s_activeWindows;
    destroy();
}

bool Win32Window::create(const std::wstring& title, Point origin, Size size)
{
    destroy();
    registerWindowClass();

    const HMONITOR monitor = MonitorFromPoint({ origin.x, origin.y }, MONITOR_DEFAULTTONEAREST);
    const double scale = engine::dpiForMonitor(monitor) / 96.0;
    const auto scaled = [scale](int length) { return static_cast<LONG>(length * scale); };
    const LONG left = scaled(origin.x);
    const LONG top = scaled(origin.y);
    // On a small screen, the task bar would cover the buttons at the lower edge.
    MONITORINFO screen {};
    screen.cbSize = sizeof screen;
    GetMonitorInfoW(monitor, &screen);
    const LONG width = std::min(scaled(size.width), screen.rcWork.right - left);
    const LONG height = std::min(scaled(size.height), screen.rcWork.bottom - top);
    const HWND window = CreateWindowExW(0, windowClassName, title.c_str(), WS_OVERLAPPEDWINDOW,
        left, top, width, height, nullptr, nullptr, GetModuleHandleW(nullptr), this);
    if (!window)
        return false;

    applyTitleBarTheme(window);
    return onCreate();
}

bool Win32Window::show() { return ShowWindow(m_window, SW_SHOWNORMAL); }

void Win32Window::destroy()
{
    onDestroy();
    m_content = nullptr;
    if (m_window) {
        DestroyWindow(m_window);
        m_window = nullptr;
    }
    if (s_activeWindows == 0)
        unregisterWindowClass();
}

void Win32Window::attachContent(HWND content)
{
    m_content = content;
    SetParent(content, m_window);
    fillClientArea();
    SetFocus(content);
}

RECT Win32Window::clientArea() const
{
    RECT area {};
    GetClientRect(m_window, &area);
    return area;
}

void Win32Window::setQuitOnClose(bool quitOnClose) { m_quitOnClose = quitOnClose; }

LRESULT Win32Window::handleMessage(HWND, UINT message, WPARAM word, LPARAM longWord)
{
    switch (message) {
    case WM_DESTROY:
        m_window = nullptr;
        destroy();
        if (m_quitOnClose)
            PostQuitMessage(0);
        return 0;

    case WM_DPICHANGED: {
        const RECT& suggested = *reinterpret_cast<const RECT*>(longWord);
        SetWindowPos(m_window, nullptr, suggested.left, suggested.top,
            suggested.right - suggested.left, suggested.bottom - suggested.top,
            SWP_NOZORDER | SWP_NOACTIVATE);
        // Windows tells the content next, and Qt then scales it once more: it is fitted again after
        // that.
        PostMessageW(m_window, WM_SIZE, SIZE_RESTORED, 0);
        return 0;
    }

    case WM_SIZE:
        // A minimised window has no room. Its content is hidden and keeps its size, or its lists
        // would have scrolled elsewhere when it comes back.
        if (m_content && word != SIZE_MINIMIZED)
            fillClientArea();
        if (m_content)
            ShowWindow(m_content, word == SIZE_MINIMIZED ? SW_HIDE : SW_SHOWNA);
        return 0;

    case WM_ACTIVATE:
        if (m_content)
            SetFocus(m_content);
        return 0;

    case WM_DWMCOLORIZATIONCOLORCHANGED:
        applyTitleBarTheme(m_window);
        return 0;

    default:
        return DefWindowProcW(m_window, message, word, longWord);
    }
}

bool Win32Window::onCreate() { return true; }

void Win32Window::onDestroy() { }

LRESULT CALLBACK Win32Window::windowProcedure(
    HWND window, UINT message, WPARAM word, LPARAM longWord)
{
    if (message == WM_NCCREATE) {
        const auto* creation = reinterpret_cast<const CREATESTRUCTW*>(longWord);
        auto* created = static_cast<Win32Window*>(creation->lpCreateParams);
        SetWindowLongPtrW(window, GWLP_USERDATA, reinterpret_cast<LONG_PTR>(created));
        enableNonClientDpiScaling(window);
        created->m_window = window;
    } else if (auto* object
        = reinterpret_cast<Win32Window*>(GetWindowLongPtrW(window, GWLP_USERDATA))) {
        return object->handleMessage(window, message, word, longWord);
    }
    return DefWindowProcW(window, message, word, longWord);
}

void Win32Window::registerWindowClass()
{
    if (s_classRegistered)
        return;
    const HINSTANCE program = GetModuleHandleW(nullptr);
    WNDCLASSW windowClass {};
    windowClass.style = CS_HREDRAW | CS_VREDRAW;
    windowClass.lpfnWndProc = &Win32Window::windowProcedure;
    windowClass.hInstance = program;
    windowClass.hIcon = LoadIconW(program, MAKEINTRESOURCEW(PALINDORVEX_ICON));
    windowClass.hCursor = LoadCursorW(nullptr, IDC_ARROW);
    windowClass.lpszClassName = windowClassName;
    s_classRegistered = RegisterClassW(&windowClass) != 0;
}

void Win32Window::unregisterWindowClass()
{
    // Windows refuses this while the last window is still closing. The next destroy() succeeds.
    if (UnregisterClassW(windowClassName, GetModuleHandleW(nullptr)))
        s_classRegistered = false;
}

void Win32Window::fillClientArea() { moveTo(m_content, clientArea()); }

}
