#pragma once

namespace palindorvex {

/// Gives all views to come their typefaces, their controls and their direction. Once a program,
/// before the first view.
void applyLook();

}
