import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Autosend

// The line of a messenger in TargetPicker, with how many of its chats are chosen. A press shows or hides its chats.
T.AbstractButton {
    id: root

    required property autosendTargetRow row

    signal ticked
    signal opened(bool isOpen)

    objectName: "autosend-messenger-" + row.face.platform
    implicitHeight: Math.max(64, texts.height + 20)
    enabled: row.isUsable
    checked: row.isOpen
    text: row.title
    Accessible.description: row.subtitle
    onClicked: opened(!row.isOpen)

    background: Ink {
        control: root.enabled ? root : null
        color: Theme.primary
        ringDistance: -3
        radius: 12
    }
    contentItem: Item {
        Divider {
            width: parent.width
        }
        CheckBox {
            id: box
            objectName: "autosend-all-" + root.row.face.platform
            anchors { left: parent.left; leftMargin: 8; verticalCenter: parent.verticalCenter }
            width: 36
            visible: root.row.isUsable
            tristate: true
            checkState: root.row.ticks
            // A press alone doesn't change the tick: it changes when the messenger's chats have been chosen.
            nextCheckState: () => root.row.ticks
            Accessible.name: App.text("انتخاب همه‌ی ", "Select all of ") + root.row.title
            onClicked: root.ticked()
        }
        IconTile {
            id: logo
            anchors { left: parent.left; leftMargin: 52; verticalCenter: parent.verticalCenter }
            size: 36
            messenger: root.row.face.platform
            opacity: root.row.isUsable ? 1 : 0.45
        }
        Column {
            id: texts
            anchors { left: logo.right; leftMargin: 12; right: arrow.left; rightMargin: 8; verticalCenter: parent.verticalCenter }

            Label {
                width: parent.width
                text: root.row.title
                font: Theme.font(14, 700)
                color: root.row.isUsable ? Theme.onSurface : Theme.onSurfaceVariant
                elide: Text.ElideRight
                Accessible.ignored: true
            }
            Label {
                width: parent.width
                text: root.row.subtitle
                font: Theme.bodySmall
                color: root.row.isOverLimit ? Theme.error : root.row.ticks ? Theme.primary : Theme.onSurfaceVariant
                wrapMode: Text.Wrap
                Accessible.ignored: true
            }
        }
        AppIcon {
            id: arrow
            anchors { right: parent.right; rightMargin: 16; verticalCenter: parent.verticalCenter }
            visible: root.row.isUsable
            icon: "chevronDown"
            rotation: root.row.isOpen ? 180 : 0

            Behavior on rotation {
                SoftAnimation { }
            }
        }
    }
}
