#include "harness/shifted_clock.h"

#include <QtGlobal>

#include <atomic>

#include <sys/time.h>

namespace {

std::atomic<long> secondsAhead = 0;

}

/// Takes the place of the system's function, from which Qt has the time.
extern "C" Q_DECL_EXPORT int gettimeofday(timeval* time, void*) noexcept
{
    timespec now;
    clock_gettime(CLOCK_REALTIME, &now);
    *time = { now.tv_sec + secondsAhead, now.tv_nsec / 1000 };
    return 0;
}

namespace palindorvex {

ShiftedClock::ShiftedClock(std::chrono::minutes ahead)
{
    secondsAhead = std::chrono::seconds(ahead).count();
}

ShiftedClock::~ShiftedClock() { secondsAhead = 0; }

}
