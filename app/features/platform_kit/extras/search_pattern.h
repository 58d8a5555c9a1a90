#pragma once

#include <QString>

namespace palindorvex::platform_kit {

/// Whether the service can search by it: a regular expression of ECMAScript in Unicode mode. What
/// only a newer edition of the language knows counts as valid.
bool validRegex(const QString& pattern);

}
