import QtQuick
import Palindorvex.Core

// Centres a page's content and keeps it from getting wider than a page should.
Item {
    id: root

    default property alias content: place.data
    // The width that the content adds to each side, such as for a shadow or a padding of its own.
    property real inset

    Item {
        id: place
        anchors { top: parent.top; bottom: parent.bottom; horizontalCenter: parent.horizontalCenter }
        width: Math.min(root.width, Theme.pageWidth + 2 * root.inset)
    }
}
