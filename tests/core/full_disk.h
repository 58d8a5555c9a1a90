#pragma once

#ifdef Q_OS_WIN
#include "harness/replaced_import.h"
#else
#include <csignal>
#include <sys/resource.h>
#endif

namespace palindorvex {

#ifdef Q_OS_WIN

/// While a FullDisk exists, no file can grow and the registry takes no value, as on a disk without
/// room.
class FullDisk {
    static BOOL WINAPI refuseToWrite(
        HANDLE file, const void* bytes, DWORD size, DWORD* written, OVERLAPPED* overlapped)
    {
        if (GetFileType(file) != FILE_TYPE_DISK)
            return WriteFile(file, bytes, size, written, overlapped);
        SetLastError(ERROR_DISK_FULL);
        return FALSE;
    }
    static LSTATUS WINAPI refuseValue(HKEY, const wchar_t*, DWORD, DWORD, const BYTE*, DWORD)
    {
        return ERROR_DISK_FULL;
    }

    const ReplacedImport m_file { L"Qt6Core.dll", "WriteFile",
        reinterpret_cast<void*>(refuseToWrite) };
    const ReplacedImport m_registry { L"Qt6Core.dll", "RegSetValueExW",
        reinterpret_cast<void*>(refuseValue) };
};

#else

/// While a FullDisk exists, no file can grow, as on a disk without room.
class FullDisk {
public:
    FullDisk()
    {
        std::signal(SIGXFSZ, SIG_IGN);
        getrlimit(RLIMIT_FSIZE, &m_usual);
        const rlimit none { 0, m_usual.rlim_max };
        setrlimit(RLIMIT_FSIZE, &none);
    }
    ~FullDisk() { setrlimit(RLIMIT_FSIZE, &m_usual); }
    FullDisk(const FullDisk&) = delete;

private:
    rlimit m_usual {};
};

#endif

}
