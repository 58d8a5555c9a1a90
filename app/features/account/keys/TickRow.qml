import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Style

// A row with a tick box at its start. A press doesn't change `isTicked`: the row's owner does.
T.AbstractButton {
    id: root

    required property bool isTicked
    property string explanation

    implicitHeight: Math.max(44, texts.height + 16)
    Accessible.role: Accessible.CheckBox
    Accessible.description: explanation
    Accessible.checkable: true
    Accessible.checked: isTicked

    background: Ink {
        control: root
        color: Theme.primary
        ringDistance: -2
        radius: 12
    }
    contentItem: Item {
        CheckMark {
            id: mark
            anchors { left: parent.left; leftMargin: 12; verticalCenter: parent.verticalCenter }
            control: root
            checkState: root.isTicked ? Qt.Checked : Qt.Unchecked
        }
        Column {
            id: texts
            anchors {
                left: mark.right
                leftMargin: 12
                right: parent.right
                rightMargin: 12
                verticalCenter: parent.verticalCenter
            }
            spacing: 2

            Label {
                width: parent.width
                text: root.text
                wrapMode: Text.Wrap
                maximumLineCount: 2
                elide: Text.ElideRight
                Accessible.ignored: true
            }
            Label {
                width: parent.width
                visible: text
                text: root.explanation
                font: Theme.bodySmall
                color: Theme.onSurfaceVariant
                wrapMode: Text.Wrap
                Accessible.ignored: true
            }
        }
    }
}
