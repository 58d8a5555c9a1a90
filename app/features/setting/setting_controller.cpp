/*
 * Reads and writes the theme choice in the preferences as a word and applies it to the shared
 * theme; it also names the build's source.
 */
#include "features/setting/setting_controller.h"

#include "config/store_config.h"
#include "core/text/text.h"

namespace palindorvex {

namespace {

constexpr auto themeKey = "theme";
// The position of a word is the number of its Theme::Mode, in both directions: "dark" is read as
// Mode(2). Reordering either list would change what stored words mean.
const QStringList modeNames { "system", "light", "dark" };

}

SettingController::SettingController(
    std::shared_ptr<Preferences> preferences, std::shared_ptr<Theme> theme)
    : m_preferences(std::move(preferences))
    , m_theme(std::move(theme))
{
}

QString SettingController::store()
{
    if (StoreConfig::isBazaar())
        return text("کافه‌بازار", "Cafe Bazaar");
    if (StoreConfig::isMyket())
        return text("مایکت", "Myket");
    return text("سایت پالیندورکس", "the Palindorvex website");
}

void SettingController::loadSettings()
{
    // A missing or unknown word gives -1, and the theme keeps its mode.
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
