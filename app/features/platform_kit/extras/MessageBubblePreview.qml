import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// Shows what a message will look like, as a bubble under a heading. The owner puts the message's parts into it.
Rectangle {
    id: root

    default property alias content: parts.data

    implicitHeight: bubble.y + bubble.height + 12
    radius: 12
    color: Theme.alpha(Theme.primary, Theme.dark ? 20 : 14)

    Row {
        id: heading
        anchors { left: parent.left; leftMargin: 12 }
        y: 10
        spacing: 6

        AppIcon {
            anchors.verticalCenter: parent.verticalCenter
            icon: "visibility_outlined"
            size: 15
            color: Theme.primary
        }
        Label {
            text: App.text("نتیجه در پیام ارسالی", "Result in the sent message")
            font: Theme.labelMedium
            color: Theme.primary
        }
    }
    Rectangle {
        id: bubble
        anchors { left: parent.left; leftMargin: 12 }
        y: heading.y + heading.height + 8
        width: Math.min(root.width - 24, 440)
        height: parts.height + 20
        radius: 16
        color: Theme.surfaceContainerHighest

        SoftShadow {
            anchors.fill: parent
            z: -1
            blur: 10
            offset: 2
            color: Theme.alpha("black", 16)
        }
        // Makes one corner of the bubble less round, as messengers do on the side of the sender.
        Rectangle {
            anchors { left: parent.left; top: parent.top }
            width: 20
            height: 20
            radius: 4
            color: parent.color
        }
        Column {
            id: parts
            x: 14
            y: 10
            width: parent.width - 28
        }
    }
}
