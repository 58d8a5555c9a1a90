import QtQuick
import QtQuick.Controls
import Palindorvex.Account
import Palindorvex.Core
import Palindorvex.Setting

// The running version and where it came from, with a button that looks for a newer one.
Card {
    id: root

    readonly property UpdatePrompts updates: App.watch(root, "updatePromptsProvider")
    readonly property SettingController setting: App.watch(root, "settingControllerProvider")
    readonly property bool isWide: width - 2 * padding >= 300 * Math.min(3, Math.max(1, Theme.textScale))

    Item {
        width: parent.width
        implicitHeight: root.isWide ? Math.max(texts.height, check.height) : texts.height + 12 + check.height

        Column {
            id: texts
            anchors {
                left: parent.left
                right: root.isWide ? check.left : parent.right
                rightMargin: root.isWide ? 12 : 0
            }
            y: root.isWide ? (parent.height - height) / 2 : 0
            spacing: 4

            Label {
                width: parent.width
                text: App.text("نسخه‌ی ", "Version ") + App.digits(App.version)
                font: Theme.font(14, 700)
                wrapMode: Text.Wrap
            }
            Label {
                width: parent.width
                text: App.text("نصب‌شده از ", "Installed from ") + root.setting.store
                font: Theme.bodySmall
                color: Theme.onSurfaceVariant
                wrapMode: Text.Wrap
            }
        }
        Button {
            id: check
            objectName: "settings-check-update"
            anchors.right: parent.right
            y: root.isWide ? (parent.height - height) / 2 : texts.height + 12
            width: root.isWide ? implicitWidth : parent.width
            outlined: true
            busy: root.updates.isChecking
            icon.name: "system_update_rounded"
            text: App.text("بررسی به‌روزرسانی", "Check for updates")
            onClicked: root.updates.check()
        }
    }
}
