#include "core/design/theme.h"

#include <QGuiApplication>
#include <QQmlEngine>
#include <QWindow>

#include <algorithm>

namespace palindorvex {

namespace {

struct DeepColor {
    int firstHue;
    int lastHue;
    const char* color;
};

/// Red, amber, green and sky blue that can be read on white.
constexpr DeepColor deepColors[] = { { 0, 10, "#BE123C" }, { 15, 50, "#B45309" },
    { 140, 175, "#047857" }, { 185, 200, "#0369A1" } };

bool isAnythingShown()
{
    const auto windows = QGuiApplication::topLevelWindows();
    return std::any_of(
        windows.begin(), windows.end(), [](auto* window) { return window->isVisible(); });
}

}

Theme::Theme(Mode mode, qreal textScale)
    : textScale(textScale)
    , m_mode(mode)
    , m_reducedMotion(SystemSettings::reducesMotion())
{
    QQmlEngine::setObjectOwnership(this, QQmlEngine::CppOwnership);
    showDarkness(isDark() ? 1 : 0);
    m_change.setDuration(200);
    connect(&m_change, &QVariantAnimation::valueChanged, this,
        [this](const QVariant& darkness) { showDarkness(darkness.toReal()); });
    SystemSettings::onChange(this, [this] {
        setReducedMotion(SystemSettings::reducesMotion());
        if (m_mode == Mode::System)
            followMode();
    });
}

Theme* Theme::create(QQmlEngine*, QJSEngine* engine)
{
    auto* theme = Container::current().read(themeProvider).get();
    theme->m_fullDuration = engine->evaluate("(milliseconds => milliseconds)");
    theme->m_noDuration = engine->evaluate("(() => 0)");
    theme->m_sameColor = engine->evaluate("(color => color)");
    theme->m_deeperColor = engine->newQObject(theme).property("deepened");
    return theme;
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

int Theme::duration(int milliseconds) const { return m_reducedMotion ? 0 : milliseconds; }

QColor Theme::deepened(const QColor& tint)
{
    const int hue = tint.hslHue();
    for (const auto& [first, last, deep] : deepColors) {
        if (hue >= first && hue <= last)
            return deep;
    }
    return tint;
}

QColor Theme::alpha(QColor color, int alpha) const
{
    color.setAlpha(alpha);
    return color;
}

QFont Theme::font(qreal size, int weight) const
{
    QFont font("Dana");
    font.setPixelSize(qRound(size * textScale));
    font.setWeight(QFont::Weight(weight));
    return font;
}

qreal Theme::side(qreal windowWidth, qreal areaWidth) const
{
    return std::max<qreal>(gutter(windowWidth), (areaWidth - pageWidth) / 2);
}

void Theme::showDarkness(qreal darkness)
{
    m_darkness = darkness;
    static_cast<ColorScheme&>(*this)
        = ColorScheme::between(ColorScheme::light(), ColorScheme::dark(), darkness);
    Q_EMIT colorsChanged();
}

void Theme::followMode()
{
    const qreal darkness = isDark() ? 1 : 0;
    m_change.stop();
    Q_EMIT modeChanged();
    if (m_reducedMotion || !isAnythingShown()) {
        showDarkness(darkness);
        return;
    }
    m_change.setStartValue(m_darkness);
    m_change.setEndValue(darkness);
    m_change.start();
}

}
