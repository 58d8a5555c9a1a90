import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Style

// One of several choices. A press alone doesn't choose it: the owner sets `isChosen`.
T.AbstractButton {
    id: root

    property bool isChosen
    property string hint

    implicitHeight: Math.max(40, texts.height) + 28
    padding: 14
    checked: isChosen
    Accessible.role: Accessible.RadioButton
    Accessible.description: hint
    Accessible.checkable: true
    Accessible.checked: isChosen

    background: Rectangle {
        radius: 16
        color: root.isChosen ? Theme.alpha(Theme.primary, Theme.dark ? 40 : 20) : Theme.surface
        border.width: root.isChosen ? 1.6 : 1
        border.color: root.isChosen ? Theme.primary : Theme.outline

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
        IconTile {
            id: sign
            anchors { left: parent.left; verticalCenter: parent.verticalCenter }
            size: 40
            icon: root.icon.name
            tint: root.isChosen ? Theme.primary : Theme.onSurfaceVariant

            Behavior on tint {
                ColorAnimation { duration: Theme.duration(250) }
            }
        }
        Column {
            id: texts
            anchors { left: sign.right; leftMargin: 12; right: mark.left; rightMargin: 10; verticalCenter: parent.verticalCenter }
            spacing: 2

            Label {
                width: parent.width
                text: root.text
                font: Theme.font(15, 800)
                wrapMode: Text.Wrap
                Accessible.ignored: true
            }
            Label {
                width: parent.width
                visible: text
                text: root.hint
                font: Theme.font(13)
                color: Theme.onSurfaceVariant
                lineHeight: 1.15
                wrapMode: Text.Wrap
                Accessible.ignored: true
            }
        }
        CheckMark {
            id: mark
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            radius: width / 2
            control: root
        }
    }
}
