#pragma once

#include "core/design/theme.h"
#include "core/state/controller.h"
#include "core/storage/preferences.h"

#include <QtQml/qqmlregistration.h>

namespace palindorvex {

/// The one setting of this device: whether the theme is light, dark or the system's.
class SettingController : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by settingControllerProvider")
    Q_PROPERTY(palindorvex::Theme::Mode themeMode READ themeMode NOTIFY changed)
    /// The store or the site from which this build came, as the user knows it.
    Q_PROPERTY(QString store READ store CONSTANT)

public:
    SettingController(std::shared_ptr<Preferences> preferences, std::shared_ptr<Theme> theme);

    Theme::Mode themeMode() const { return m_theme->mode(); }
    static QString store();

    /// Applies the stored theme. Without a readable one, the theme follows the system.
    void loadSettings();
    Q_INVOKABLE void setTheme(palindorvex::Theme::Mode mode);

private:
    void onReset() override { m_theme->setMode(Theme::Mode::System); }

    std::shared_ptr<Preferences> m_preferences;
    std::shared_ptr<Theme> m_theme;
};

inline const Provider<SettingController> settingControllerProvider { "settingControllerProvider",
    Lifetime::Session, [](Container& container) {
        return std::make_shared<SettingController>(
            container.read(preferencesProvider), container.read(themeProvider));
    } };

}
