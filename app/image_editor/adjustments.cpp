/*
 * Builds one colour matrix out of a picture's filter and tunings. Each row gives one output
 * channel from red, green and blue plus an amount to add, on a scale where 127.5 is the middle.
 * Small functions make a matrix for each kind of change, combined() chains them through then(),
 * and colorsOf() does so for a whole Edit. Since the steps merge before they are applied, no value
 * is clipped between them.
 */
#include "image_editor/adjustments.h"

#include <QtMath>

namespace palindorvex::image_editor {

namespace {

// The weights add up to 1, which saturation() and hue() need to leave greys as they are.
constexpr float redWeight = 0.2126F, greenWeight = 0.7152F, blueWeight = 0.0722F;

ColorMatrix brightness(float value)
{
    const float added = value * 80;
    return { { { { 1, 0, 0, added }, { 0, 1, 0, added }, { 0, 0, 1, added } } } };
}

ColorMatrix scaled(float red, float green, float blue, float added = 0)
{
    return { { { { red, 0, 0, added }, { 0, green, 0, added }, { 0, 0, blue, added } } } };
}

ColorMatrix contrast(float value)
{
    // The added part keeps 127.5 in place: 0.12 gives a factor of 1.12 and adds -15.3. Below zero
    // the effect is weaker, so -1 still leaves a factor of 0.3 and not a flat grey.
    const float factor = value > 0 ? 1 + value : 1 + value * 0.7F;
    return scaled(factor, factor, factor, 127.5F * (1 - factor));
}

ColorMatrix saturation(float factor)
{
    // Mixes each channel with the luminance: a factor of 1 changes nothing, 0 makes all three rows
    // equal and so gives grey, and more than 1 moves the channels apart.
    const float red = redWeight * (1 - factor), green = greenWeight * (1 - factor),
                blue = blueWeight * (1 - factor);
    return { { { { red + factor, green, blue, 0 }, { red, green + factor, blue, 0 },
        { red, green, blue + factor, 0 } } } };
}

ColorMatrix exposure(float value)
{
    const float factor = std::exp2(value);
    return scaled(factor, factor, factor);
}

/// Turns the colours round the axis of greys, and keeps their luminance.
ColorMatrix hue(float value)
{
    // A value of 1 is half a turn. In each row the parts with `s` add up to 0, also the
    // written-out 0.143, 0.140 and -0.283, so change those three only together.
    const float c = std::cos(value * float(M_PI)), s = std::sin(value * float(M_PI));
    const float r = redWeight, g = greenWeight, b = blueWeight;
    return { { { { r + c * (1 - r) - s * r, g - c * g - s * g, b - c * b + s * (1 - b), 0 },
        { r - c * r + s * 0.143F, g + c * (1 - g) + s * 0.140F, b - c * b - s * 0.283F, 0 },
        { r - c * r - s * (1 - r), g - c * g + s * g, b + c * (1 - b) + s * b, 0 } } } };
}

ColorMatrix temperature(float value)
{
    return scaled(1 + value * 0.25F, 1 + value * 0.04F, 1 - value * 0.25F);
}

/// Moves the colours towards an even light grey; below zero, the shadows grow deeper.
ColorMatrix fade(float value)
{
    // Above zero, 150 is the level that stays in place: 0.42 gives a factor of 0.79 and adds 31.5,
    // which is where black ends up. Below zero that level is 110.
    const float factor = 1 - value * 0.5F;
    return scaled(factor, factor, factor, (1 - factor) * (value > 0 ? 150 : 110));
}

/// Lifts the light parts more than the dark ones, without changing the colours' strength.
ColorMatrix luminance(float value)
{
    // Adds the same share of the luminance to all three channels, so their differences stay: at 1,
    // a grey of 100 becomes 160.
    const float k = value * 0.6F;
    return { { { { 1 + k * redWeight, k * greenWeight, k * blueWeight, 0 },
        { k * redWeight, 1 + k * greenWeight, k * blueWeight, 0 },
        { k * redWeight, k * greenWeight, 1 + k * blueWeight, 0 } } } };
}

struct Filter {
    QString name;
    ColorMatrix colors;
};

ColorMatrix combined(std::initializer_list<ColorMatrix> steps)
{
    // The chain starts from a default ColorMatrix, which therefore has to be the one that changes
    // nothing.
    ColorMatrix colors;
    for (const auto& step : steps)
        colors = colors.then(step);
    return colors;
}

const QList<Filter>& filters()
{
    static const ColorMatrix sepiaTone { { { { 0.393F, 0.769F, 0.189F, 0 },
        { 0.349F, 0.686F, 0.168F, 0 }, { 0.272F, 0.534F, 0.131F, 0 } } } };
    static const QList<Filter> filters {
        { "بدون فیلتر", {} },
        { "Vivid", combined({ saturation(1.4F), contrast(0.12F) }) },
        { "Bright", combined({ exposure(0.22F), saturation(1.1F), contrast(-0.06F) }) },
        { "Warm", combined({ temperature(0.45F), saturation(1.1F) }) },
        { "Cool", combined({ temperature(-0.45F), contrast(0.06F) }) },
        { "Golden", combined({ scaled(1.12F, 1.02F, 0.78F, 8), contrast(0.08F) }) },
        { "Sunset", combined({ scaled(1.16F, 0.94F, 0.88F, 4), saturation(1.25F) }) },
        { "Rose", combined({ scaled(1.08F, 0.95F, 1.02F, 10), contrast(-0.08F) }) },
        { "Forest", combined({ scaled(0.93F, 1.06F, 0.9F, 2), contrast(0.1F) }) },
        { "Ocean", combined({ scaled(0.86F, 1.0F, 1.12F, 4), saturation(1.1F) }) },
        { "Film", combined({ saturation(0.8F), contrast(0.1F), fade(0.22F), temperature(0.12F) }) },
        { "Faded", combined({ saturation(0.65F), fade(0.42F) }) },
        { "Vintage", combined({ saturation(0.55F), scaled(1.1F, 1.0F, 0.82F, 12), fade(0.12F) }) },
        { "Sepia", combined({ sepiaTone, scaled(0.86F, 0.86F, 0.86F) }) },
        { "Mono", saturation(0) },
        { "Noir", combined({ saturation(0), contrast(0.45F), brightness(-0.08F) }) },
        { "Silver", combined({ saturation(0), exposure(0.18F), fade(0.16F) }) },
    };
    return filters;
}

}

ColorMatrix ColorMatrix::then(const ColorMatrix& other) const
{
    ColorMatrix product;
    for (int row = 0; row < 3; ++row) {
        for (int column = 0; column < 4; ++column) {
            // The other matrix works on the result of this one, so its factors also scale what was
            // added here: adding 40 and then doubling gives 2x + 80, while the reverse order gives
            // 2x + 40.
            float sum = column == 3 ? other.rows[row][3] : 0;
            for (int k = 0; k < 3; ++k)
                sum += other.rows[row][k] * rows[k][column];
            product.rows[row][column] = sum;
        }
    }
    return product;
}

ColorMatrix colorsOf(const Edit& edit)
{
    const auto value = [&](Tuning tuning) { return float(edit.tuning(tuning)) / 100; };
    // Saturation is stretched above zero: 100 gives a factor of 2.5, while -100 gives 0, which is
    // grey. A tuning of 0 leaves the colours alone in each step.
    const float strength = value(Tuning::Saturation);
    return combined({ filters().value(edit.filter).colors, exposure(value(Tuning::Exposure)),
        temperature(value(Tuning::Temperature)), hue(value(Tuning::Hue)),
        saturation(strength > 0 ? 1 + strength * 1.5F : 1 + strength),
        luminance(value(Tuning::Luminance)), contrast(value(Tuning::Contrast)),
        brightness(value(Tuning::Brightness)), fade(value(Tuning::Fade)) });
}

QStringList filterNames()
{
    // The names keep the order of filters(), because Edit::filter is a position in that list;
    // moving an entry changes what a stored number selects.
    QStringList names;
    for (const auto& filter : filters())
        names.append(filter.name);
    return names;
}

}
