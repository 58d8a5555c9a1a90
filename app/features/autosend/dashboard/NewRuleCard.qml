import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Autosend

// The card that makes a further rule, if there is room for one.
T.AbstractButton {
    id: root

    required property autosendRoom room
    property bool isNew

    readonly property color ink: room.canAdd ? Theme.primary : Theme.onSurfaceVariant

    objectName: "autosend-new-card"
    padding: 12
    enabled: room.canAdd
    text: App.text("ارسال خودکار تازه", "New auto-send")
    Accessible.description: room.left

    background: Rectangle {
        radius: 16
        color: Theme.alpha(root.ink, 10)

        DashedFrame {
            anchors.fill: parent
            radius: 16
            color: Theme.alpha(root.ink, root.room.canAdd ? 140 : 90)
        }
        Ink {
            anchors.fill: parent
            control: root
            color: root.ink
            radius: parent.radius
            ringDistance: -3
        }
    }
    contentItem: Item {
        IconDisc {
            anchors.left: parent.left
            size: 34
            icon: root.room.canAdd ? "plus" : "lock"
            tint: root.ink
        }
        NewFeatureBadge {
            anchors.right: parent.right
            visible: root.isNew && root.room.canAdd
        }
        Column {
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
            spacing: 2

            Label {
                width: parent.width
                text: root.text
                font: Theme.font(14, 800)
                color: root.ink
                elide: Text.ElideRight
            }
            Label {
                width: parent.width
                visible: text
                text: root.room.left
                font: Theme.labelSmall
                color: Theme.onSurfaceVariant
                wrapMode: Text.Wrap
                maximumLineCount: 2
                elide: Text.ElideRight
            }
        }
    }
}
