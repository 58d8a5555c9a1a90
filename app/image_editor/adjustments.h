#pragma once

#include "image_editor/edit.h"

#include <QStringList>

namespace palindorvex::image_editor {

/// Makes new values for red, green and blue (0 to 255) out of the old ones.
struct ColorMatrix {
    /// A row for each new value: the factors for the old red, green and blue, and what is added.
    std::array<std::array<float, 4>, 3> rows { { { 1, 0, 0, 0 }, { 0, 1, 0, 0 }, { 0, 0, 1, 0 } } };

    /// The matrix that applies this one first, and then the other.
    ColorMatrix then(const ColorMatrix& other) const;
    bool operator==(const ColorMatrix&) const = default;
};

/// The colours of an edit: its filter and its tunings together.
ColorMatrix colorsOf(const Edit& edit);

/// The names of the filters. The first one changes nothing.
QStringList filterNames();

}
