#pragma once

namespace palindorvex {

/// Lets whatever the program waits for come ten times sooner, for as long as this lives. The
/// program's clock runs ahead while the thread that made this has nothing to do; work takes its
/// usual time.
class ShortPauses {
public:
    ShortPauses();
    ~ShortPauses();
    ShortPauses(const ShortPauses&) = delete;
    ShortPauses& operator=(const ShortPauses&) = delete;
};

}
