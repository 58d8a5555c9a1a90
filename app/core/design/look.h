#pragma once

namespace palindorvex {

/// Gives all views their typefaces, their controls, their direction, and what keyboards and screen
/// readers find in them. Call it once, before the first view is made.
void applyLook();

}
