#include "core/design/system_settings.h"

#include <QEvent>
#include <QGuiApplication>
#include <QPalette>

#ifdef Q_OS_WIN
#include <qt_windows.h>

#include <QSettings>
#endif

namespace palindorvex::SystemSettings {

namespace {

class PaletteWatcher : public QObject {
public:
    PaletteWatcher(QObject* parent, std::function<void()> action)
        : QObject(parent)
        , m_action(std::move(action))
    {
        qApp->installEventFilter(this);
    }

    bool eventFilter(QObject* watched, QEvent* event) override
    {
        if (watched == qApp
            && (event->type() == QEvent::ApplicationPaletteChange
                || event->type() == QEvent::ThemeChange))
            m_action();
        return false;
    }

private:
    std::function<void()> m_action;
};

}

bool isDark()
{
#ifdef Q_OS_WIN
    const QSettings themes(
        "HKEY_CURRENT_USER\\Software\\Microsoft\\Windows\\CurrentVersion\\Themes\\"
        "Personalize",
        QSettings::NativeFormat);
    return themes.value("AppsUseLightTheme", 1).toInt() == 0;
#else
    const auto palette = QGuiApplication::palette();
    return palette.color(QPalette::WindowText).lightness()
        > palette.color(QPalette::Window).lightness();
#endif
}

bool reducesMotion()
{
#ifdef Q_OS_WIN
    BOOL animates = TRUE;
    SystemParametersInfoW(SPI_GETCLIENTAREAANIMATION, 0, &animates, 0);
    return !animates;
#else
    return false;
#endif
}

qreal textScale()
{
#ifdef Q_OS_WIN
    const QSettings accessibility(
        "HKEY_CURRENT_USER\\Software\\Microsoft\\Accessibility", QSettings::NativeFormat);
    return accessibility.value("TextScaleFactor", 100).toInt() / 100.0;
#else
    return 1;
#endif
}

void onChange(QObject* receiver, std::function<void()> action)
{
    new PaletteWatcher(receiver, std::move(action));
}

}
