import QtQuick
import Palindorvex.Core
import Palindorvex.Notifications

// The messenger or the kind that a notification is about, with a dot while it is unread.
Rectangle {
    id: root

    required property notificationRow row
    property real logoSize: 24
    property real iconSize: 20
    property real dotSize: 12
    readonly property color accent: Theme.dark ? row.darkAccent : row.lightAccent

    implicitWidth: 44
    implicitHeight: implicitWidth
    radius: 12
    color: Theme.alpha(accent, 24)

    AppIcon {
        anchors.centerIn: parent
        icon: root.row.icon
        size: root.row.isLogo ? root.logoSize : root.iconSize

        // Logos keep their own colours.
        Binding on color {
            when: !root.row.isLogo
            value: root.accent
        }
    }
    Rectangle {
        anchors { left: parent.left; top: parent.top; margins: -root.dotSize / 4 }
        width: root.dotSize
        height: root.dotSize
        radius: root.dotSize / 2
        visible: root.row.isUnread
        color: Theme.primary
        border.width: 2
        border.color: Theme.surfaceContainerHighest
    }
}
