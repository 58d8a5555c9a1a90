#pragma once

#include <QColor>

namespace palindorvex::splash {

/// The colours of the splash scene. They follow the system's brightness, whatever theme the user
/// has chosen.
struct Palette {
    QColor background, surface, tileBorder, accent, secondAccent, dashedLine, wordmark, gridDots;
    QColor firstGlow, secondGlow, progressTrack, success, tileShadow;
    qreal tileShadowBlur;
    qreal tileShadowOffset;
    bool isDark;

    static const Palette& of(bool isDark);
};

}
