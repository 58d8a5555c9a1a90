import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Compose
import Palindorvex.Style

// A chat that can be ticked as a recipient. One that takes no messages says why.
ItemDelegate {
    id: root

    required property chatRow row
    // False while no chat uses this item. It is hidden then, and kept for the next chat that comes into sight.
    required property bool isRow

    objectName: "chat-" + row.id
    y: row.y
    height: row.height
    leftPadding: 8
    rightPadding: 8
    visible: isRow
    enabled: isRow && row.canSend
    // The keyboard was in the chat that has been scrolled away, and must not pass to the chat that comes next.
    onIsRowChanged: if (!isRow) focus = false
    Accessible.role: Accessible.CheckBox
    Accessible.name: row.title
    Accessible.description: row.objection || row.rule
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
        ChatAvatar {
            id: avatar
            anchors { left: mark.right; leftMargin: 12; verticalCenter: parent.verticalCenter }
            row: root.row
        }
        Column {
            anchors {
                left: avatar.right
                leftMargin: 10
                right: kind.left
                rightMargin: 8
                verticalCenter: parent.verticalCenter
            }

            Label {
                width: parent.width
                text: root.row.title
                font: Theme.font(14, root.row.isSelected ? 700 : 400)
                color: root.row.canSend ? Theme.onSurface : Theme.onSurfaceVariant
                elide: Text.ElideRight
            }
            Loader {
                width: parent.width
                active: root.row.rule
                visible: active
                sourceComponent: Label {
                    text: root.row.rule
                    font: Theme.labelSmall
                    color: Theme.onSurfaceVariant
                    elide: Text.ElideRight
                }
            }
            Loader {
                width: parent.width
                active: root.row.objection
                visible: active
                sourceComponent: Label {
                    text: root.row.objection
                    font: Theme.labelSmall
                    color: Theme.error
                    elide: Text.ElideRight
                    wrapMode: Text.Wrap
                    maximumLineCount: 2
                }
            }
        }
        AppIcon {
            id: kind
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            icon: root.row.icon
            size: 16
            color: Theme.alpha(Theme.onSurface, 110)
        }
    }
}
