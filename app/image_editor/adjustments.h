#pragma once

#include "image_editor/edit.h"

#include <QStringList>

namespace palindorvex::image_editor {

/// How red, green and blue (0 to 255) become new ones.
struct ColorMatrix {
    /// Three factors and what is added, for each of the three.
    std::array<std::array<float, 4>, 3> rows { { { 1, 0, 0, 0 }, { 0, 1, 0, 0 }, { 0, 0, 1, 0 } } };

    /// This one first, then the other.
    ColorMatrix then(const ColorMatrix& other) const;
    bool operator==(const ColorMatrix&) const = default;
};

/// The filter and the tunings together.
ColorMatrix colorsOf(const Edit& edit);

/// The presets by their names; the first one is no filter.
QStringList filterNames();

}
