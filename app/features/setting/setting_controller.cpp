#include "features/setting/setting_controller.h"

namespace palindorvex {

namespace {

constexpr auto themeKey = "theme";
const QStringList modeNames { "system", "light", "dark" };

}

SettingController::SettingController(
    std::shared_ptr<Preferences> preferences, std::shared_ptr<Theme> theme)
    : m_preferences(std::move(preferences))
    , m_theme(std::move(theme))
{
}

void SettingController::loadSettings()
{
    const auto stored = modeNames.indexOf(m_preferences->value(themeKey).toString());
    if (stored >= 0)
        m_theme->setMode(Theme::Mode(stored));
    touch();
}

void SettingController::setTheme(Theme::Mode mode)
{
    m_theme->setMode(mode);
    touch();
    if (!m_preferences->setValue(themeKey, modeNames[int(mode)]))
        qWarning("the theme could not be stored");
}

}
