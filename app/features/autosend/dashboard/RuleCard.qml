import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Autosend

// The card of a rule in RuleSwitcher: where its posts come from, to how many chats they go, and whether it runs.
T.AbstractButton {
    id: root

    required property autosendRuleRow row
    required property int index

    readonly property color stateColor: row.isOn ? Theme.success : Theme.onSurfaceVariant

    objectName: "autosend-item-" + row.id
    padding: 12
    text: row.title
    Accessible.description: row.summary + "، " + row.status
    Accessible.selectable: true
    Accessible.selected: row.isShown

    background: Rectangle {
        radius: 16
        color: root.row.isShown ? Qt.tint(Theme.surfaceContainerHighest, Theme.alpha(Theme.primary, 22)) : Theme.surfaceContainerHighest
        border.width: root.row.isShown ? 1.6 : 1
        border.color: root.row.isShown ? Theme.primary : Theme.outline

        Behavior on color {
            ColorAnimation { duration: Theme.duration(250) }
        }
        Ink {
            anchors.fill: parent
            control: root
            color: Theme.primary
            radius: parent.radius
            ringDistance: -3
        }
    }
    contentItem: Item {
        AutosendMark {
            visible: !root.row.face.platform
            anchors.left: parent.left
            size: 34
        }
        ChatFace {
            visible: root.row.face.platform
            anchors.left: parent.left
            face: root.row.face
            size: 34
        }
        Rectangle {
            anchors.right: parent.right
            width: 20
            height: 20
            radius: 10
            color: Theme.primary
            scale: root.row.isShown ? 1 : 0

            Behavior on scale {
                SoftAnimation { }
            }
            AppIcon {
                anchors.centerIn: parent
                icon: "check"
                size: 12
                color: Theme.onPrimary
            }
        }
        Column {
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
            spacing: 2

            Label {
                width: parent.width
                text: root.row.title
                font: Theme.font(14, 800)
                elide: Text.ElideRight
            }
            Label {
                width: parent.width
                text: root.row.summary
                font: Theme.labelSmall
                color: Theme.onSurfaceVariant
                elide: Text.ElideRight
            }
            Row {
                anchors.left: parent.left
                topPadding: 4
                spacing: 5

                Rectangle {
                    anchors.verticalCenter: status.verticalCenter
                    width: 7
                    height: 7
                    radius: 3.5
                    color: root.stateColor
                }
                Label {
                    id: status
                    text: root.row.status
                    font: Theme.font(11, 800)
                    color: Theme.readable(root.stateColor)
                }
            }
        }
    }
}
