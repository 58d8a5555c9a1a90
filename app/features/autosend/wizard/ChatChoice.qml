import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Style
import Palindorvex.Autosend

// A chat to choose as a source or for the reports.
T.AbstractButton {
    id: root

    required property autosendChoice row
    property bool isMultiple

    objectName: "autosend-chat-" + row.id
    implicitHeight: Math.max(58, texts.height + 18)
    enabled: row.isEnabled
    opacity: Shown.enabled ? 1 : 0.5
    checked: row.isChosen
    text: row.face.title
    Accessible.role: isMultiple ? Accessible.CheckBox : Accessible.RadioButton
    Accessible.description: row.subtitle
    Accessible.checkable: true
    Accessible.checked: checked

    background: Rectangle {
        radius: 12
        color: root.row.isChosen ? Theme.alpha(Theme.primary, Theme.dark ? 40 : 20) : Theme.surface
        border.width: root.row.isChosen ? 1.5 : 1
        border.color: root.row.isChosen ? Theme.primary : Theme.outline

        Ink {
            anchors.fill: parent
            control: root
            color: Theme.primary
            radius: parent.radius
            ringDistance: -2
        }
    }
    contentItem: Item {
        ChatFace {
            id: face
            anchors { left: parent.left; leftMargin: 11; verticalCenter: parent.verticalCenter }
            face: root.row.face
            size: 36
        }
        Column {
            id: texts
            anchors { left: face.right; leftMargin: 12; right: mark.left; rightMargin: 8; verticalCenter: parent.verticalCenter }

            Label {
                width: parent.width
                text: root.text
                font: Theme.font(14, 700)
                elide: Text.ElideRight
                Accessible.ignored: true
            }
            Label {
                width: parent.width
                text: root.row.subtitle
                font: Theme.bodySmall
                color: Theme.onSurfaceVariant
                wrapMode: Text.Wrap
                Accessible.ignored: true
            }
        }
        CheckMark {
            id: mark
            anchors { right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter }
            // The mark is round where only one chat can be chosen, and square where several can.
            radius: root.isMultiple ? 6 : width / 2
            control: root
        }
    }
}
