/*
 * Holds the dark and the light colours of the splash scene and hands out one of the two sets by
 * reference.
 */
#include "splash/palette.h"

namespace palindorvex::splash {

const Palette& Palette::of(bool isDark)
{
    // Built on the first call and kept until the program ends, so the references that SplashScene
    // and ScenePainter hold stay valid.
    static const Palette dark {
        .background = "#0E1220",
        .surface = "#151A2A",
        .tileBorder = "#2A3145",
        .accent = "#818CF8",
        .secondAccent = "#22D3EE",
        .dashedLine = "#7A818CF8",
        .wordmark = "#E6E9F2",
        .gridDots = "#1F818CF8",
        .firstGlow = "#3D6366F1",
        .secondGlow = "#2422D3EE",
        .progressTrack = "#29818CF8",
        .success = "#34D399",
        .tileShadow = "#66000000",
        .tileShadowBlur = 20,
        .tileShadowOffset = 8,
        .isDark = true,
    };
    // As in the dark set, colours with eight digits begin with their alpha, and the shadow's blur
    // and offset are in logical pixels.
    static const Palette light {
        .background = "#F7F8FB",
        .surface = "#FFFFFF",
        .tileBorder = "#E9EDF5",
        .accent = "#4F46E5",
        .secondAccent = "#22D3EE",
        .dashedLine = "#614F46E5",
        .wordmark = "#4F46E5",
        .gridDots = "#214F46E5",
        .firstGlow = "#296366F1",
        .secondGlow = "#2622D3EE",
        .progressTrack = "#1F4F46E5",
        .success = "#0F9D6B",
        .tileShadow = "#243B4468",
        .tileShadowBlur = 14,
        .tileShadowOffset = 5,
        .isDark = false,
    };
    return isDark ? dark : light;
}

}
