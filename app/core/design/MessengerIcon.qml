import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// A messenger's icon, with a coloured dot for the state of something there, such as a delivery.
Rectangle {
    id: root

    property string platform
    property real size: 26
    // The colour of the dot; undefined when there is none.
    property var dot
    // The small icon in the dot.
    property string mark
    property bool muted

    implicitWidth: size
    implicitHeight: size
    radius: 0.3 * size
    color: Theme.surface
    border.color: Theme.outline
    Accessible.ignored: true

    ToolTip.text: Messengers.name(platform)
    ToolTip.visible: pointer.hovered
    ToolTip.delay: 500

    HoverHandler {
        id: pointer
    }
    AppIcon {
        anchors.centerIn: parent
        icon: Messengers.icon(root.platform)
        size: 0.6 * root.size
        opacity: root.muted ? 0.45 : 1
    }
    Rectangle {
        anchors { right: parent.right; bottom: parent.bottom; margins: -4 }
        width: Math.round(0.36 * root.size) + 4
        height: width
        radius: width / 2
        visible: root.dot !== undefined
        color: Theme.surfaceContainerHighest

        Rectangle {
            anchors { fill: parent; margins: 2 }
            radius: width / 2
            // A release build gets `root.dot ?? "transparent"` wrong; see docs/qt.md.
            color: root.dot === undefined ? "transparent" : root.dot

            AppIcon {
                anchors.centerIn: parent
                visible: root.mark
                icon: root.mark
                size: parent.width
                color: Theme.surfaceContainerHighest
            }
        }
    }
}
