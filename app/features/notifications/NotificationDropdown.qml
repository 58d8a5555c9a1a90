import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Notifications

// The bell in the header with the number of unread notifications. A press shows the latest ones.
ToolButton {
    id: root

    readonly property NotificationsController bell: App.watch(root, "notificationsBellProvider")

    objectName: "notificationsBell"
    implicitWidth: 44
    implicitHeight: 44
    text: bell.bellLabel
    Accessible.checkable: true
    Accessible.checked: dropdown.isOpen
    ToolTip.visible: hovered && !down && !dropdown.isOpen
    onClicked: if (dropdown.isOpen || Router.path !== "/notifications") dropdown.toggle()

    contentItem: Item {
        AppIcon {
            anchors.centerIn: parent
            icon: "assets/icons/notification.svg"
            size: 20
            color: dropdown.isOpen || root.bell.badge ? Theme.onSurface : Theme.onSurfaceVariant
        }
        Rectangle {
            anchors { left: parent.horizontalCenter; bottom: parent.verticalCenter; leftMargin: 1; bottomMargin: 1 }
            width: Math.max(height, count.implicitWidth + 8)
            height: 16
            radius: 8
            visible: root.bell.badge
            color: Theme.error

            Text {
                id: count
                objectName: "unreadBadge"
                anchors.centerIn: parent
                text: root.bell.badge
                font: Theme.font(10, 800)
                color: Theme.onError
            }
        }
    }
    background: Rectangle {
        radius: 12
        color: dropdown.isOpen ? Theme.primaryContainer : "transparent"

        Ink {
            anchors.fill: parent
            control: root
            color: Theme.primary
            radius: parent.radius
        }
    }

    Dropdown {
        id: dropdown
        panelWidth: 380

        NotificationsPreview {
            feed: root.bell
            available: dropdown.available
            onChosen: notification => dropdown.closeThen(() => root.bell.open(notification) || Router.goNamed("notifications"))
        }
    }
}
