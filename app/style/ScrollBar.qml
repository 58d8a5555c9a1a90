import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

// A thin line that widens under the pointer.
T.ScrollBar {
    id: control

    implicitWidth: implicitContentWidth + leftPadding + rightPadding
    implicitHeight: implicitContentHeight + topPadding + bottomPadding
    padding: 3
    minimumSize: orientation === Qt.Horizontal ? Math.min(1, 32 / width) : Math.min(1, 32 / height)
    visible: policy !== T.ScrollBar.AlwaysOff && size < 1

    contentItem: Item {
        implicitWidth: 8
        implicitHeight: 8

        Rectangle {
            property real thickness: control.hovered || control.pressed ? 8 : 4

            anchors.centerIn: parent
            width: control.orientation === Qt.Horizontal ? parent.width : thickness
            height: control.orientation === Qt.Horizontal ? thickness : parent.height
            radius: thickness / 2
            color: Theme.alpha(Theme.onSurface, control.pressed ? 130 : control.hovered ? 100 : 60)

            Behavior on thickness {
                NumberAnimation {
                    duration: Theme.duration(150)
                }
            }
        }
    }
}
