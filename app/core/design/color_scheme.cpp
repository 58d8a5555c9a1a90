#include "core/design/color_scheme.h"

namespace palindorvex {

namespace {

using Role = QColor ColorScheme::*;

constexpr Role roles[] = { &ColorScheme::primary, &ColorScheme::onPrimary,
    &ColorScheme::primaryContainer, &ColorScheme::onPrimaryContainer, &ColorScheme::secondary,
    &ColorScheme::onSecondary, &ColorScheme::secondaryContainer, &ColorScheme::onSecondaryContainer,
    &ColorScheme::tertiary, &ColorScheme::onTertiary, &ColorScheme::tertiaryContainer,
    &ColorScheme::onTertiaryContainer, &ColorScheme::error, &ColorScheme::onError,
    &ColorScheme::surface, &ColorScheme::onSurface, &ColorScheme::surfaceContainerHigh,
    &ColorScheme::surfaceContainerHighest, &ColorScheme::onSurfaceVariant, &ColorScheme::outline,
    &ColorScheme::outlineVariant, &ColorScheme::shadow, &ColorScheme::scrim, &ColorScheme::field,
    &ColorScheme::tooltip };

}

QColor mixed(const QColor& from, const QColor& to, qreal progress)
{
    const auto mix = [progress](int from, int to) { return qRound(from + (to - from) * progress); };
    return QColor(mix(from.red(), to.red()), mix(from.green(), to.green()),
        mix(from.blue(), to.blue()), mix(from.alpha(), to.alpha()));
}

const ColorScheme& ColorScheme::light()
{
    static const ColorScheme scheme {
        .primary = "#4F46E5",
        .onPrimary = "#FFFFFF",
        .primaryContainer = "#EEF0FF",
        .onPrimaryContainer = "#3730A3",
        .secondary = "#C7CDF9",
        .onSecondary = "#101426",
        .secondaryContainer = "#EEF0FF",
        .onSecondaryContainer = "#3730A3",
        .tertiary = "#B45309",
        .onTertiary = "#FFFFFF",
        .tertiaryContainer = "#FEF3C7",
        .onTertiaryContainer = "#78350F",
        .error = "#E11D48",
        .onError = "#FFFFFF",
        .surface = "#F7F8FB",
        .onSurface = "#101426",
        .surfaceContainerHigh = "#EEF1F7",
        .surfaceContainerHighest = "#FFFFFF",
        .onSurfaceVariant = "#626C80",
        .outline = "#E6E9F2",
        .outlineVariant = "#F0F2F7",
        .shadow = "#101426",
        .scrim = "#0E1220",
        .field = "#F7F8FB",
        .tooltip = "#101426",
    };
    return scheme;
}

const ColorScheme& ColorScheme::dark()
{
    static const ColorScheme scheme {
        .primary = "#A5AEF4",
        .onPrimary = "#0E1220",
        .primaryContainer = "#252C4A",
        .onPrimaryContainer = "#E2E5FF",
        .secondary = "#2F3760",
        .onSecondary = "#E8ECF6",
        .secondaryContainer = "#1C2235",
        .onSecondaryContainer = "#E2E5FF",
        .tertiary = "#FBBF24",
        .onTertiary = "#1C1305",
        .tertiaryContainer = "#3A2A0B",
        .onTertiaryContainer = "#FDE68A",
        .error = "#FDA4AF",
        .onError = "#4C0519",
        .surface = "#0E1220",
        .onSurface = "#E8ECF6",
        .surfaceContainerHigh = "#1C2235",
        .surfaceContainerHighest = "#151A2A",
        .onSurfaceVariant = "#A3ACC0",
        .outline = "#2A3145",
        .outlineVariant = "#1F2538",
        .shadow = "#000000",
        .scrim = "#000000",
        .field = "#0E1220",
        .tooltip = "#1C2235",
    };
    return scheme;
}

ColorScheme ColorScheme::between(const ColorScheme& from, const ColorScheme& to, qreal progress)
{
    ColorScheme scheme;
    for (const auto role : roles)
        scheme.*role = mixed(from.*role, to.*role, progress);
    return scheme;
}

}
