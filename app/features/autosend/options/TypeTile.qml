import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Autosend

// The tile of one kind of post, such as photos. A press decides whether the rule sends that kind.
T.AbstractButton {
    id: root

    required property autosendTypeTile tile

    readonly property color ink: tile.isSent ? Theme.primary : Theme.alpha(Theme.onSurfaceVariant, 150)

    objectName: "autosend-type-" + tile.type
    implicitHeight: 68
    text: tile.label
    Accessible.role: Accessible.CheckBox
    Accessible.description: tile.isSent ? App.text("ارسال می‌شه", "Sent") : App.text("ارسال نمی‌شه", "Not sent")
    Accessible.checkable: true
    Accessible.checked: tile.isSent

    background: Rectangle {
        radius: 12
        color: root.tile.isSent ? Theme.alpha(Theme.primary, Theme.dark ? 30 : 16) : "transparent"
        border.width: 1
        border.color: root.tile.isSent ? Theme.alpha(Theme.primary, 120) : Theme.outline

        Behavior on color {
            ColorAnimation { duration: Theme.duration(200) }
        }
        Ink {
            anchors.fill: parent
            control: root
            color: Theme.primary
            radius: parent.radius
        }
    }
    contentItem: Item {
        Column {
            anchors.centerIn: parent
            width: parent.width
            spacing: 5

            AppIcon {
                anchors.horizontalCenter: parent.horizontalCenter
                icon: root.tile.icon
                size: 22
                color: root.ink
            }
            Label {
                width: parent.width
                leftPadding: 4
                rightPadding: 4
                text: root.tile.label
                font.family: Theme.bodySmall.family
                font.pixelSize: Theme.bodySmall.pixelSize
                font.weight: root.tile.isSent ? 800 : 500
                font.strikeout: !root.tile.isSent
                color: root.tile.isSent ? Theme.onSurface : root.ink
                horizontalAlignment: Text.AlignHCenter
                elide: Text.ElideRight
                Accessible.ignored: true
            }
        }
        AppIcon {
            anchors { right: parent.right; top: parent.top; margins: 5 }
            icon: root.tile.isSent ? "check_circle_rounded" : "remove_circle_outline_rounded"
            size: 15
            color: root.ink
        }
    }
}
