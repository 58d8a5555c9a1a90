import QtQuick
import Palindorvex.Core

// The framed ground of what belongs together. It is as high as its content unless it is given a height.
Rectangle {
    id: root

    default property alias content: place.data
    property real padding: 16

    implicitWidth: place.childrenRect.width + 2 * padding
    implicitHeight: place.childrenRect.height + 2 * padding
    radius: 16
    color: Theme.surfaceContainerHighest
    border.width: 1
    border.color: Theme.outline

    Item {
        id: place
        anchors { fill: parent; margins: root.padding }
    }
}
