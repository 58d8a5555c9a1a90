import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Support

// The files that will be sent with the message, each with a button to remove it.
Flow {
    id: root

    required property TicketFiles files

    spacing: 8
    visible: files.count > 0

    Repeater {
        model: root.files.rows

        Rectangle {
            id: pill

            required property ticketFile row

            width: name.width + 70
            height: 36
            radius: 10
            color: Theme.surfaceContainerHigh
            border.width: 1
            border.color: Theme.outline

            AppIcon {
                id: kind
                anchors { left: parent.left; leftMargin: 10; verticalCenter: parent.verticalCenter }
                icon: pill.row.icon
                size: 18
                color: Theme.primary
            }
            Label {
                id: name
                anchors { left: kind.right; leftMargin: 6; verticalCenter: parent.verticalCenter }
                width: Math.min(Math.ceil(implicitWidth), 120)
                text: App.leftToRight(pill.row.name)
                font: Theme.font(12, 600)
                elide: Text.ElideMiddle
            }
            ToolButton {
                objectName: "removeFile"
                anchors { right: parent.right; rightMargin: 2; verticalCenter: parent.verticalCenter }
                implicitWidth: 32
                implicitHeight: 32
                icon { name: "close"; width: 16; height: 16 }
                text: App.text("حذف %1", "Remove %1").arg(pill.row.name)
                onClicked: root.files.remove(pill.row.id)
            }
        }
    }
}
