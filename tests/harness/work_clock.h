#pragma once

#include <chrono>
#include <ctime>

namespace palindorvex {

/// Measures how long this thread has worked, however busy the machine is with other things.
class WorkClock {
public:
    double milliseconds() const
    {
        return std::chrono::duration<double, std::milli>(now() - m_start).count();
    }

private:
    static std::chrono::nanoseconds now()
    {
        timespec time;
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
        return std::chrono::seconds(time.tv_sec) + std::chrono::nanoseconds(time.tv_nsec);
    }

    const std::chrono::nanoseconds m_start = now();
};

}
