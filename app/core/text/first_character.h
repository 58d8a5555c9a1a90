#pragma once

#include <QString>

namespace palindorvex {

/// The first character as people see it, whatever it is made of: of a title, what stands in place
/// of its picture.
QString firstCharacter(const QString& text);

}
