import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// Opens the form for a new ticket, or closes it. While the form is open, the plus is turned into a
// cross.
Button {
    id: root

    property bool isOpen

    objectName: "newTicket"
    text: isOpen ? App.text("بستن", "Close") : App.text("تیکت جدید", "New ticket")
    accent: isOpen ? Theme.error : Theme.primary
    leftPadding: 16
    rightPadding: 16

    Behavior on accent {
        ColorAnimation { duration: Theme.duration(220) }
    }
    contentItem: Item {
        implicitWidth: sign.width + 6 + label.implicitWidth
        implicitHeight: 20

        AppIcon {
            id: sign
            anchors { left: parent.left; verticalCenter: parent.verticalCenter }
            icon: "plus"
            size: 18
            color: root.ink
            rotation: root.isOpen ? 45 : 0

            Behavior on rotation {
                NumberAnimation { duration: Theme.duration(260); easing.type: Easing.InOutCubic }
            }
        }
        Label {
            id: label
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            text: root.text
            font: root.font
            color: root.ink
            Accessible.ignored: true
        }
    }
}
