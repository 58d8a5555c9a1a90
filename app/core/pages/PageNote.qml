import QtQuick
import Palindorvex.Core

// Shows a note in place of a page's content, in the middle and with room around it.
Item {
    id: root

    required property Component note

    implicitHeight: place.height + 96

    Item {
        id: place
        y: 40
        width: parent.width
        height: childrenRect.height

        Repeater {
            model: 1
            delegate: root.note
            onItemAdded: (index, item) => item.anchors.horizontalCenter = place.horizontalCenter
        }
    }
}
