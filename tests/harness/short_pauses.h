#pragma once

namespace palindorvex {

/// Whatever the program waits for comes ten times sooner for as long as this lives: its clock runs
/// on while the thread that made this has nothing to do. Work takes its time.
class ShortPauses {
public:
    ShortPauses();
    ~ShortPauses();
    ShortPauses(const ShortPauses&) = delete;
    ShortPauses& operator=(const ShortPauses&) = delete;
};

}
