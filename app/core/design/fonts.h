#pragma once

#include <QStringList>

namespace palindorvex {

/// Makes the typefaces "Dana" and "Poppins" available in every weight. Needs a QGuiApplication.
void loadFonts();

/// The typefaces that draw emoji in colour: those of Windows, Linux and macOS.
const QStringList& emojiFamilies();

}
