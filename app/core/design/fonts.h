#pragma once

namespace palindorvex {

/// Makes the typefaces "Dana" and "Poppins" available in every weight. Needs a QGuiApplication.
void loadFonts();

}
