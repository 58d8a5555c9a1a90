#pragma once

namespace palindorvex::runner {

/// Writes to the console that the program was started from; under a debugger without one, opens
/// a console of its own.
void prepareConsole();

}
