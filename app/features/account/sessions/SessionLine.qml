import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Account

Item {
    id: root

    required property sessionRow row
    required property bool isFirst
    required property bool canEnd

    signal endWanted

    implicitHeight: Math.max(68, texts.height + 24)

    Divider {
        x: 12
        width: parent.width - 24
        visible: !root.isFirst
    }
    IconTile {
        id: tile
        anchors { left: parent.left; leftMargin: 12; verticalCenter: parent.verticalCenter }
        icon: root.row.icon
        tint: root.row.isCurrent ? Theme.primary : Theme.onSurfaceVariant
    }
    Column {
        id: texts
        anchors {
            left: tile.right
            leftMargin: 12
            right: end.visible ? end.left : parent.right
            rightMargin: end.visible ? 8 : 12
            verticalCenter: parent.verticalCenter
        }
        spacing: 6

        Item {
            width: parent.width
            height: Math.max(device.height, current.visible ? current.height : 0)

            Label {
                id: device
                anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                width: Math.min(implicitWidth, parent.width - (current.visible ? current.width + 8 : 0))
                text: root.row.device
                font: Theme.font(14, 700)
                elide: Text.ElideRight
            }
            Chip {
                id: current
                anchors { left: device.right; leftMargin: 8; verticalCenter: parent.verticalCenter }
                visible: root.row.isCurrent
                text: App.text("فعلی", "This device")
                color: Theme.alpha(Theme.success, Theme.dark ? 40 : 26)
                ink: Theme.success
            }
        }
        Flow {
            width: parent.width
            spacing: 12

            SessionFact {
                icon: "language_rounded"
                text: root.row.browser
            }
            SessionFact {
                icon: "clock"
                text: root.row.lastUse
            }
        }
    }
    ToolButton {
        id: end
        objectName: "endSession-" + root.row.id
        anchors { right: parent.right; rightMargin: 8; verticalCenter: parent.verticalCenter }
        visible: !root.row.isCurrent
        enabled: root.canEnd
        busy: root.row.isEnding
        icon.name: "close"
        icon.width: 18
        accent: Theme.error
        text: App.text("پایان نشست", "End session")
        Accessible.description: root.row.device
        onClicked: root.endWanted()
    }
}
