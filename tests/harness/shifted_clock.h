#pragma once

#include <chrono>

namespace palindorvex {

/// The program sees a later time for as long as this lives.
class ShiftedClock {
public:
    explicit ShiftedClock(std::chrono::minutes ahead);
    ~ShiftedClock();
    ShiftedClock(const ShiftedClock&) = delete;
    ShiftedClock& operator=(const ShiftedClock&) = delete;
};

}
