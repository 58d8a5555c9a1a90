#pragma once

#include "core/design/color_scheme.h"
#include "core/design/system_settings.h"
#include "core/state/container.h"

#include <QFont>
#include <QGuiApplication>
#include <QJSValue>
#include <QObject>
#include <QVariantAnimation>
#include <QtQml/qqmlregistration.h>

class QJSEngine;
class QQmlEngine;

namespace palindorvex {

/// Colours, typefaces and motion for every view: `Theme.primary`, `Theme.bodyMedium`,
/// `Theme.duration(250)`.
class Theme : public QObject, public ColorScheme {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

    Q_PROPERTY(Mode mode READ mode NOTIFY modeChanged)
    Q_PROPERTY(bool dark READ isDark NOTIFY modeChanged)
    Q_PROPERTY(bool reducedMotion READ reducedMotion WRITE setReducedMotion NOTIFY motionChanged)
    /// The function `duration` for views. It is a property, so that bindings ask again when motion
    /// changes.
    Q_PROPERTY(QJSValue duration READ durationFunction NOTIFY motionChanged)
    /// `Theme.readable(tint)` is the colour for words beside an icon or on a surface of that tint:
    /// in the light theme a deeper one, as green or amber words would be too pale there.
    Q_PROPERTY(QJSValue readable READ readableFunction NOTIFY modeChanged)

    /// How many times larger than usual the user reads texts; `font` counts it in.
    Q_PROPERTY(qreal textScale MEMBER textScale CONSTANT)
    /// How many dots of the screen a pixel has. Read this and not `Screen.devicePixelRatio`: each
    /// item that asks `Screen` is connected to the screen, and cutting that connection takes the
    /// longer, the more items there are.
    Q_PROPERTY(qreal dotsPerPixel MEMBER m_dotsPerPixel NOTIFY dotsPerPixelChanged)
    /// The greatest width of a page's content.
    Q_PROPERTY(int pageWidth MEMBER pageWidth CONSTANT)

    Q_PROPERTY(QColor primary MEMBER primary NOTIFY colorsChanged)
    Q_PROPERTY(QColor onPrimary MEMBER onPrimary NOTIFY colorsChanged)
    Q_PROPERTY(QColor primaryContainer MEMBER primaryContainer NOTIFY colorsChanged)
    Q_PROPERTY(QColor onPrimaryContainer MEMBER onPrimaryContainer NOTIFY colorsChanged)
    Q_PROPERTY(QColor secondary MEMBER secondary NOTIFY colorsChanged)
    Q_PROPERTY(QColor onSecondary MEMBER onSecondary NOTIFY colorsChanged)
    Q_PROPERTY(QColor secondaryContainer MEMBER secondaryContainer NOTIFY colorsChanged)
    Q_PROPERTY(QColor onSecondaryContainer MEMBER onSecondaryContainer NOTIFY colorsChanged)
    Q_PROPERTY(QColor tertiary MEMBER tertiary NOTIFY colorsChanged)
    Q_PROPERTY(QColor onTertiary MEMBER onTertiary NOTIFY colorsChanged)
    Q_PROPERTY(QColor tertiaryContainer MEMBER tertiaryContainer NOTIFY colorsChanged)
    Q_PROPERTY(QColor onTertiaryContainer MEMBER onTertiaryContainer NOTIFY colorsChanged)
    Q_PROPERTY(QColor error MEMBER error NOTIFY colorsChanged)
    Q_PROPERTY(QColor onError MEMBER onError NOTIFY colorsChanged)
    Q_PROPERTY(QColor surface MEMBER surface NOTIFY colorsChanged)
    Q_PROPERTY(QColor onSurface MEMBER onSurface NOTIFY colorsChanged)
    Q_PROPERTY(QColor surfaceContainerHigh MEMBER surfaceContainerHigh NOTIFY colorsChanged)
    Q_PROPERTY(QColor surfaceContainerHighest MEMBER surfaceContainerHighest NOTIFY colorsChanged)
    Q_PROPERTY(QColor onSurfaceVariant MEMBER onSurfaceVariant NOTIFY colorsChanged)
    Q_PROPERTY(QColor outline MEMBER outline NOTIFY colorsChanged)
    Q_PROPERTY(QColor outlineVariant MEMBER outlineVariant NOTIFY colorsChanged)
    Q_PROPERTY(QColor shadow MEMBER shadow NOTIFY colorsChanged)
    Q_PROPERTY(QColor scrim MEMBER scrim NOTIFY colorsChanged)
    Q_PROPERTY(QColor field MEMBER field NOTIFY colorsChanged)
    Q_PROPERTY(QColor tooltip MEMBER tooltip NOTIFY colorsChanged)
    /// These colours are the same in both themes.
    Q_PROPERTY(QColor brand MEMBER brand CONSTANT)
    Q_PROPERTY(QColor focus MEMBER focus CONSTANT)
    Q_PROPERTY(QColor success MEMBER success CONSTANT)
    Q_PROPERTY(QColor warning MEMBER warning CONSTANT)
    Q_PROPERTY(QColor danger MEMBER danger CONSTANT)

    Q_PROPERTY(QFont bodyLarge MEMBER bodyLarge CONSTANT)
    Q_PROPERTY(QFont bodyMedium MEMBER bodyMedium CONSTANT)
    Q_PROPERTY(QFont bodySmall MEMBER bodySmall CONSTANT)
    Q_PROPERTY(QFont labelMedium MEMBER labelMedium CONSTANT)
    Q_PROPERTY(QFont labelSmall MEMBER labelSmall CONSTANT)

public:
    enum class Mode { System, Light, Dark };
    Q_ENUM(Mode)

    /// The constructor needs an argument, or QML would make a theme of its own.
    explicit Theme(Mode mode, qreal textScale = 1);

    static Theme* create(QQmlEngine*, QJSEngine* engine);

    Mode mode() const { return m_mode; }
    /// Changes the colours over 200 ms; at once before anything is shown.
    void setMode(Mode mode);
    bool isDark() const;

    bool reducedMotion() const { return m_reducedMotion; }
    void setReducedMotion(bool reduced);

    /// The duration of an animation, or 0 where the system asks for less motion.
    int duration(int milliseconds) const;
    QJSValue durationFunction() const { return m_reducedMotion ? m_noDuration : m_fullDuration; }
    QJSValue readableFunction() const { return isDark() ? m_sameColor : m_deeperColor; }
    /// The colour in which words of that tint can be read on white.
    Q_INVOKABLE static QColor deepened(const QColor& tint);
    /// The colour with an alpha of 0 to 255.
    Q_INVOKABLE QColor alpha(QColor color, int alpha) const;
    /// A font of the application: size in pixels, weight from 400 to 800.
    Q_INVOKABLE QFont font(qreal size, int weight = 400) const;

    /// The space left and right of a page in a window of that width.
    Q_INVOKABLE int gutter(qreal windowWidth) const { return windowWidth >= 600 ? 24 : 16; }
    /// The padding that centres a page's content of at most 1120 in an area of that width.
    Q_INVOKABLE qreal side(qreal windowWidth, qreal areaWidth) const;

    const int pageWidth = 1120;
    const qreal textScale;

    const QColor brand { "#4F46E5" };
    const QColor focus { "#818CF8" };
    const QColor success { "#11C68A" };
    const QColor warning { "#F97316" };
    const QColor danger { "#EF4444" };

    const QFont bodyLarge = font(16), bodyMedium = font(14), bodySmall = font(12);
    const QFont labelMedium = font(12, 500), labelSmall = font(11, 500);

Q_SIGNALS:
    void modeChanged();
    void colorsChanged();
    void motionChanged();
    void dotsPerPixelChanged();

private:
    /// Shows the colours at `darkness` between the light scheme, which is 0, and the dark one,
    /// which is 1.
    void showDarkness(qreal darkness);
    void followMode();

    Mode m_mode;
    qreal m_darkness = 0;
    QVariantAnimation m_change;
    bool m_reducedMotion = false;
    qreal m_dotsPerPixel = qGuiApp->devicePixelRatio();
    QJSValue m_fullDuration;
    QJSValue m_noDuration;
    QJSValue m_sameColor;
    QJSValue m_deeperColor;
};

inline const Provider<Theme> themeProvider { "themeProvider", Lifetime::Run, [](Container&) {
                                                return std::make_shared<Theme>(Theme::Mode::System,
                                                    SystemSettings::textScale());
                                            } };

}
