#include "core/design/theme.h"

#include "core/design/system_settings.h"

#include <QQmlEngine>

namespace palindorvex {

namespace {

constexpr int maximumContentWidth = 1120;

}

Theme::Theme()
    : m_reducedMotion(SystemSettings::reducesMotion())
{
    QQmlEngine::setObjectOwnership(this, QQmlEngine::CppOwnership);
    showScheme(isDark() ? ColorScheme::dark() : ColorScheme::light());
    m_change.setDuration(200);
    connect(&m_change, &QVariantAnimation::valueChanged, this, [this](const QVariant& darkness) {
        showScheme(ColorScheme::between(
            ColorScheme::light(), ColorScheme::dark(), darkness.toReal()));
    });
    SystemSettings::onChange(this, [this] {
        if (m_mode == Mode::System)
            followMode();
    });
}

Theme* Theme::create(QQmlEngine*, QJSEngine*)
{
    return Container::current().read(themeProvider).get();
}

void Theme::setMode(Mode mode)
{
    if (mode == m_mode)
        return;
    m_mode = mode;
    followMode();
}

bool Theme::isDark() const
{
    return m_mode == Mode::Dark || (m_mode == Mode::System && SystemSettings::isDark());
}

void Theme::setReducedMotion(bool reduced)
{
    if (reduced == m_reducedMotion)
        return;
    m_reducedMotion = reduced;
    Q_EMIT motionChanged();
}

int Theme::duration(int milliseconds) const
{
    return m_reducedMotion ? 0 : milliseconds;
}

QColor Theme::alpha(QColor color, int alpha) const
{
    color.setAlpha(alpha);
    return color;
}

QFont Theme::font(qreal size, int weight) const
{
    QFont font("Dana");
    font.setPixelSize(qRound(size));
    font.setWeight(QFont::Weight(weight));
    return font;
}

qreal Theme::side(qreal windowWidth, qreal areaWidth) const
{
    return std::max<qreal>(gutter(windowWidth), (areaWidth - maximumContentWidth) / 2);
}

void Theme::showScheme(const ColorScheme& scheme)
{
    static_cast<ColorScheme&>(*this) = scheme;
    Q_EMIT colorsChanged();
}

void Theme::followMode()
{
    const qreal darkness = isDark() ? 1 : 0;
    Q_EMIT modeChanged();
    if (m_reducedMotion) {
        showScheme(isDark() ? ColorScheme::dark() : ColorScheme::light());
        return;
    }
    m_change.stop();
    m_change.setStartValue(1 - darkness);
    m_change.setEndValue(darkness);
    m_change.start();
}

}
