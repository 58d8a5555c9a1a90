import QtQuick
import Palindorvex.Core
import Palindorvex.Setting

// The choice of the theme: light, dark, or as the system has it.
Card {
    id: root

    readonly property SettingController setting: App.watch(root, "settingControllerProvider")

    padding: 8

    Row {
        id: options
        width: parent.width
        spacing: 8

        Repeater {
            model: [
                { mode: Theme.Light, name: "light", icon: "light_mode_outlined", label: App.text("روشن", "Light") },
                { mode: Theme.Dark, name: "dark", icon: "dark_mode_outlined", label: App.text("تیره", "Dark") },
                { mode: Theme.System, name: "system", icon: "brightness_auto_outlined", label: App.text("خودکار", "Auto") }
            ]

            ThemeOption {
                required property var modelData

                objectName: "theme-" + modelData.name
                width: (options.width - 2 * options.spacing) / 3
                checked: root.setting.themeMode === modelData.mode
                icon.name: modelData.icon
                text: modelData.label
                onClicked: root.setting.setTheme(modelData.mode)
            }
        }
    }
}
