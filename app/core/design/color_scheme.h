#pragma once

#include <QColor>

namespace palindorvex {

/// The colour at `progress` (0 to 1) on the way from one to the other.
QColor mixed(const QColor& from, const QColor& to, qreal progress);

/// The colours of one theme, by their role. None is derived: each theme fixes its own.
struct ColorScheme {
    QColor primary, onPrimary, primaryContainer, onPrimaryContainer;
    QColor secondary, onSecondary, secondaryContainer, onSecondaryContainer;
    QColor tertiary, onTertiary, tertiaryContainer, onTertiaryContainer;
    QColor error, onError;
    QColor surface, onSurface, surfaceContainerHigh, surfaceContainerHighest, onSurfaceVariant;
    QColor outline, outlineVariant, shadow, scrim;
    /// The fill of input fields and the ground of tooltips.
    QColor field, tooltip;

    static const ColorScheme& light();
    static const ColorScheme& dark();
    /// The scheme at `progress` (0 to 1) on the way from one to the other.
    static ColorScheme between(const ColorScheme& from, const ColorScheme& to, qreal progress);
};

}
