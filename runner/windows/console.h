#pragma once

namespace palindorvex::runner {

/// Lets the program write to the console that it was started from. Under a debugger without a
/// console, it opens one of its own.
void prepareConsole();

}
