#pragma once

#include <chrono>

namespace palindorvex {

/// Moves the program's clock ahead for as long as this lives.
class ShiftedClock {
public:
    explicit ShiftedClock(std::chrono::minutes ahead);
    ~ShiftedClock();
    ShiftedClock(const ShiftedClock&) = delete;
    ShiftedClock& operator=(const ShiftedClock&) = delete;
};

}
