#pragma once

#include <QString>

namespace palindorvex::platform_kit {

/// Whether the service can search by it: a regular expression of JavaScript in Unicode mode.
bool validRegex(const QString& pattern);

}
