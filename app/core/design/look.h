#pragma once

namespace palindorvex {

/// Gives all views to come their typefaces, their controls, their direction, and what keyboards and
/// screen readers find in them. Once a program, before the first view.
void applyLook();

}
