#pragma once

#include <string>
#include <vector>

namespace palindorvex::runner {

/// The arguments that this process was started with, in UTF-8, without the program's own path.
std::vector<std::string> commandLineArguments();

}
