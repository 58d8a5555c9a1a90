#pragma once

#include <QString>

namespace palindorvex {

/// The first character as people see it, whatever it is made of. A chat without a picture shows
/// that of its title.
QString firstCharacter(const QString& text);

}
