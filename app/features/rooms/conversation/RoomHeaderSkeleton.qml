import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// Stands for the header of a room that isn't loaded yet. The button that leads back works already.
Rectangle {
    id: root

    // Whether the room couldn't be loaded, so that only the button that leads back is shown.
    property bool isEmpty

    implicitHeight: 60
    color: Theme.surface

    Divider {
        anchors.bottom: parent.bottom
        width: parent.width
    }
    Item {
        anchors.horizontalCenter: parent.horizontalCenter
        width: ChatTokens.isWide(Window.width) ? Math.min(parent.width, 900) : parent.width
        height: parent.height

        PageBackButton {
            id: back
            anchors { left: parent.left; leftMargin: 4; verticalCenter: parent.verticalCenter }
        }
        Skeleton {
            anchors { left: back.right; leftMargin: 4; verticalCenter: parent.verticalCenter }
            width: 180
            height: 40
            visible: !root.isEmpty

            SkeletonBox { anchors.left: parent.left; width: 40; height: 40; circle: true }
            SkeletonBox { anchors { left: parent.left; leftMargin: 50 } y: 5; width: 120; height: 13 }
            SkeletonBox { anchors { left: parent.left; leftMargin: 50 } y: 25; width: 70; height: 10 }
        }
    }
}
