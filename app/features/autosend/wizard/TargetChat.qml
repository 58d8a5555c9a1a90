import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Style
import Palindorvex.Autosend

// The line of a chat in TargetPicker; a press makes the chat a destination, or no longer one.
T.AbstractButton {
    id: root

    required property autosendTargetRow row

    objectName: "autosend-target-" + row.id
    implicitHeight: Math.max(46, texts.height + 14)
    text: row.title
    Accessible.role: Accessible.CheckBox
    Accessible.description: row.subtitle
    Accessible.checkable: true
    Accessible.checked: row.ticks === Qt.Checked

    background: Ink {
        control: root
        color: Theme.primary
        ringDistance: -3
        radius: 12
    }
    contentItem: Item {
        CheckMark {
            id: mark
            anchors { left: parent.left; leftMargin: 16; verticalCenter: parent.verticalCenter }
            control: root
            checkState: root.row.ticks
        }
        ChatFace {
            id: face
            anchors { left: parent.left; leftMargin: 52; verticalCenter: parent.verticalCenter }
            visible: !root.row.icon
            face: root.row.face
            size: 30
        }
        IconTile {
            anchors.fill: face
            visible: root.row.icon
            size: 30
            icon: root.row.icon
        }
        Column {
            id: texts
            anchors { left: face.right; leftMargin: 12; right: parent.right; rightMargin: 16; verticalCenter: parent.verticalCenter }

            Label {
                width: parent.width
                text: root.row.title
                font: Theme.font(14, root.row.ticks ? 700 : 400)
                elide: Text.ElideRight
                Accessible.ignored: true
            }
            Label {
                width: parent.width
                visible: text
                text: root.row.subtitle
                font: Theme.bodySmall
                color: Theme.onSurfaceVariant
                elide: Text.ElideRight
                Accessible.ignored: true
            }
        }
    }
}
