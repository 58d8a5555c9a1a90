#pragma once

#include <windows.h>

#include <cstring>

namespace palindorvex {

/// Lets a library call another function in the place of one of Windows, for as long as this lives.
class ReplacedImport {
public:
    ReplacedImport(const wchar_t* library, const char* name, void* function)
        : m_place(placeOf(library, name))
    {
        if (!m_place)
            qFatal("%s is not called", name);
        m_usual = *m_place;
        write(function);
    }
    ~ReplacedImport() { write(m_usual); }
    ReplacedImport(const ReplacedImport&) = delete;

    /// The function that was replaced.
    template <class Function> Function* usual() const
    {
        return reinterpret_cast<Function*>(m_usual);
    }

private:
    static void** placeOf(const wchar_t* library, const char* name)
    {
        auto* base = reinterpret_cast<char*>(GetModuleHandleW(library));
        if (!base)
            return nullptr;
        const auto* dos = reinterpret_cast<IMAGE_DOS_HEADER*>(base);
        const auto* headers = reinterpret_cast<IMAGE_NT_HEADERS*>(base + dos->e_lfanew);
        const auto imports
            = headers->OptionalHeader.DataDirectory[IMAGE_DIRECTORY_ENTRY_IMPORT].VirtualAddress;
        for (auto* from = reinterpret_cast<IMAGE_IMPORT_DESCRIPTOR*>(base + imports); from->Name;
            ++from) {
            auto* names = reinterpret_cast<IMAGE_THUNK_DATA*>(base + from->OriginalFirstThunk);
            auto* places = reinterpret_cast<IMAGE_THUNK_DATA*>(base + from->FirstThunk);
            for (; names->u1.AddressOfData; ++names, ++places) {
                if (IMAGE_SNAP_BY_ORDINAL(names->u1.Ordinal))
                    continue;
                const auto* entry
                    = reinterpret_cast<IMAGE_IMPORT_BY_NAME*>(base + names->u1.AddressOfData);
                if (std::strcmp(reinterpret_cast<const char*>(entry->Name), name) == 0)
                    return reinterpret_cast<void**>(&places->u1.Function);
            }
        }
        return nullptr;
    }

    void write(void* function)
    {
        DWORD protection = 0;
        VirtualProtect(m_place, sizeof *m_place, PAGE_READWRITE, &protection);
        *m_place = function;
        VirtualProtect(m_place, sizeof *m_place, protection, &protection);
    }

    void** m_place;
    void* m_usual = nullptr;
};

}
