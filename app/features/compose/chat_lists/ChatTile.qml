import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Compose
import Palindorvex.Style

// A chat that can be ticked, in a dense list.
ItemDelegate {
    id: root

    required property chatRow row

    objectName: "tile-" + row.id
    implicitHeight: 40
    leftPadding: 8
    rightPadding: 16
    Accessible.role: Accessible.CheckBox
    Accessible.name: row.title
    Accessible.checkable: true
    Accessible.checked: row.isSelected
    Accessible.selected: row.isSelected

    contentItem: Item {
        CheckMark {
            id: mark
            anchors { left: parent.left; verticalCenter: parent.verticalCenter }
            control: root
            checkState: root.row.isSelected ? Qt.Checked : Qt.Unchecked
        }
        Label {
            anchors { left: mark.right; leftMargin: 10; right: parent.right; verticalCenter: parent.verticalCenter }
            text: root.row.title
            elide: Text.ElideRight
        }
    }
}
