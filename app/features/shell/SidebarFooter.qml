import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Account
import Palindorvex.Shell

// The product's pages on other networks, the banner of a new version, and the running version.
Item {
    id: root

    readonly property BaseController account: App.watch(root, "baseControllerProvider")
    readonly property UpdatePrompts updates: App.watch(root, "updatePromptsProvider")

    implicitHeight: column.height + 12

    Column {
        id: column
        y: 12
        width: parent.width
        spacing: 8
        bottomPadding: 6

        Divider {
            width: parent.width
        }
        Row {
            x: 16
            width: parent.width - 32
            spacing: (width - 30 * repeater.count) / (repeater.count - 1)
            Accessible.role: Accessible.Grouping
            Accessible.name: App.text("ما را دنبال کنید", "Follow us")

            Repeater {
                id: repeater
                model: SocialLinks.all

                SocialButton {
                    required property socialLink modelData

                    link: modelData
                }
            }
        }
        UpdateBanner {
            objectName: "updateBanner"
            x: 16
            width: parent.width - 32
            visible: root.account.updateInfo.version
            text: App.text("به‌روزرسانی به نسخه‌ی ", "Update to ") + App.digits(root.account.updateInfo.version)
            onClicked: root.updates.showUpdatePrompt()
        }
        Item {
            x: 16
            width: parent.width - 32
            height: version.height

            Button {
                id: version
                objectName: "sidebar-check-update"
                anchors.left: parent.left
                implicitHeight: 26
                leftPadding: 10
                rightPadding: 10
                flat: true
                busy: root.updates.isChecking
                text: App.version
                font.family: "monospace"
                font.pixelSize: 12
                font.weight: 700
                Accessible.name: ToolTip.text + ", " + text
                onClicked: root.updates.check()

                background: Rectangle {
                    radius: 8
                    color: Theme.alpha(Theme.primary, 24)

                    Ink {
                        anchors.fill: parent
                        control: version
                        color: Theme.primary
                        radius: parent.radius
                    }
                }

                ToolTip.text: App.text("بررسی به‌روزرسانی", "Check for updates")
                ToolTip.delay: 500
                ToolTip.visible: hovered && !down
            }
            Label {
                anchors { left: version.right; leftMargin: 10; right: parent.right; verticalCenter: parent.verticalCenter }
                text: App.rights
                font: Theme.font(11)
                color: Theme.onSurfaceVariant
                elide: Text.ElideRight
                horizontalAlignment: Text.AlignRight
            }
        }
    }
}
