#include "record.h"

#include <windows.h>

extern "C" __declspec(dllexport) HRESULT WINAPI DwmSetWindowAttribute(
    HWND, DWORD attribute, const void* value, DWORD size)
{
    constexpr DWORD useImmersiveDarkMode = 20;
    if (attribute != useImmersiveDarkMode || size != sizeof(BOOL))
        return E_INVALIDARG;
    record(*static_cast<const BOOL*>(value) ? "dark title bar" : "light title bar");
    return S_OK;
}
