import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// The choice of the theme: light, dark, or as the system has it.
Column {
    id: root

    readonly property var setting: App.watch(root, "settingControllerProvider")

    leftPadding: 12
    rightPadding: 12
    topPadding: 4
    bottomPadding: 8
    spacing: 8

    Label {
        anchors.left: parent.left
        anchors.leftMargin: 12
        text: App.text("پوسته", "Theme")
        font: Theme.font(12, 600)
        color: Theme.onSurfaceVariant
    }
    Rectangle {
        width: parent.width - 24
        height: 40
        radius: 12
        color: Theme.surface
        border.width: 1
        border.color: Theme.outline

        Row {
            anchors { fill: parent; margins: 3 }

            Repeater {
                model: [
                    { mode: Theme.Light, icon: "light_mode_outlined", label: App.text("روشن", "Light") },
                    { mode: Theme.Dark, icon: "dark_mode_outlined", label: App.text("تیره", "Dark") },
                    { mode: Theme.System, icon: "brightness_auto_outlined", label: App.text("خودکار", "Auto") }
                ]

                ThemeSegment {
                    required property var modelData

                    width: parent.width / 3
                    height: parent.height
                    checked: root.setting.themeMode === modelData.mode
                    icon.name: modelData.icon
                    text: modelData.label
                    onClicked: root.setting.setTheme(modelData.mode)
                }
            }
        }
    }
}
