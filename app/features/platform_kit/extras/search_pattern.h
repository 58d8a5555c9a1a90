#pragma once

#include <QString>

namespace palindorvex::platform_kit {

/// Whether the service can search with the pattern, which must be a regular expression of
/// JavaScript in Unicode mode.
bool validRegex(const QString& pattern);

}
