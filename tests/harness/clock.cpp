#include "harness/short_pauses.h"

#include "harness/shifted_clock.h"

#include <QtGlobal>

#include <algorithm>
#include <atomic>
#include <chrono>

#include <poll.h>
#include <sys/syscall.h>
#include <sys/time.h>
#include <unistd.h>

namespace {

using namespace std::chrono;

thread_local int haste = 1;
/// How far the program's clock is ahead of the system's, in nanoseconds.
std::atomic<qint64> ahead = 0;
/// How far a test has moved the date and the time.
std::atomic<qint64> shift = 0;

nanoseconds durationOf(const timespec& time)
{
    return seconds(time.tv_sec) + nanoseconds(time.tv_nsec);
}

timespec timeOf(nanoseconds duration)
{
    const auto whole = floor<seconds>(duration);
    return { whole.count(), (duration - whole).count() };
}

/// The time by the system's own clock.
nanoseconds now()
{
    timespec time;
    syscall(SYS_clock_gettime, CLOCK_MONOTONIC, &time);
    return durationOf(time);
}

/// Waits for a part of the pause, and sets the program's clock ahead by the rest.
int shorten(nanoseconds pause, const auto& wait)
{
    const auto part = pause / haste;
    const auto before = now();
    const int result = wait(timeOf(part));
    ahead += (std::min(part, now() - before) * (haste - 1)).count();
    return result;
}

}

// These functions take the place of the system's, by which Qt waits.

extern "C" Q_DECL_EXPORT int clock_gettime(clockid_t clock, timespec* time) noexcept
{
    const auto result = int(syscall(SYS_clock_gettime, clock, time));
    if (clock == CLOCK_MONOTONIC || clock == CLOCK_REALTIME)
        *time = timeOf(
            durationOf(*time) + nanoseconds(ahead + (clock == CLOCK_REALTIME ? shift.load() : 0)));
    return result;
}

/// Qt 6.4 has the date and the time from here.
extern "C" Q_DECL_EXPORT int gettimeofday(timeval* time, void*) noexcept
{
    timespec now;
    clock_gettime(CLOCK_REALTIME, &now);
    *time = { now.tv_sec, now.tv_nsec / 1000 };
    return 0;
}

extern "C" Q_DECL_EXPORT int poll(pollfd* files, nfds_t count, int timeout)
{
    if (timeout < 0)
        return ppoll(files, count, nullptr, nullptr);
    return shorten(milliseconds(timeout),
        [=](const timespec& time) { return ppoll(files, count, &time, nullptr); });
}

extern "C" Q_DECL_EXPORT int nanosleep(const timespec* time, timespec* left)
{
    return shorten(durationOf(*time),
        [=](const timespec& part) { return int(syscall(SYS_nanosleep, &part, left)); });
}

namespace palindorvex {

ShortPauses::ShortPauses() { haste = 10; }

ShortPauses::~ShortPauses() { haste = 1; }

ShiftedClock::ShiftedClock(std::chrono::minutes ahead) { shift = nanoseconds(ahead).count(); }

ShiftedClock::~ShiftedClock() { shift = 0; }

}
