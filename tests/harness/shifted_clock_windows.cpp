#include "harness/shifted_clock.h"

#include <QtGlobal>

#include "harness/replaced_import.h"

#include <atomic>

namespace {

std::atomic<qint64> minutesAhead = 0;

void shift(SYSTEMTIME* time)
{
    ULARGE_INTEGER ticks;
    FILETIME file;
    SystemTimeToFileTime(time, &file);
    ticks.LowPart = file.dwLowDateTime;
    ticks.HighPart = file.dwHighDateTime;
    ticks.QuadPart += minutesAhead * 600'000'000;
    file = { ticks.LowPart, ticks.HighPart };
    FileTimeToSystemTime(&file, time);
}

void WINAPI systemTime(SYSTEMTIME* time)
{
    GetSystemTime(time);
    shift(time);
}

void WINAPI localTime(SYSTEMTIME* time)
{
    GetLocalTime(time);
    shift(time);
}

}

namespace palindorvex {

ShiftedClock::ShiftedClock(std::chrono::minutes ahead)
{
    static const ReplacedImport system(
        L"Qt6Core.dll", "GetSystemTime", reinterpret_cast<void*>(systemTime));
    static const ReplacedImport local(
        L"Qt6Core.dll", "GetLocalTime", reinterpret_cast<void*>(localTime));
    minutesAhead = ahead.count();
}

ShiftedClock::~ShiftedClock() { minutesAhead = 0; }

}
