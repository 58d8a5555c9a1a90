import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// Shows the content of a dialog, one item below the other. Where the window is too low for it, it scrolls, with
// the bar at the dialog's edge.
Flickable {
    id: root

    default property alias content: column.data
    property alias spacing: column.spacing

    implicitHeight: column.implicitHeight
    contentHeight: column.implicitHeight
    clip: contentHeight > height
    boundsBehavior: Flickable.StopAtBounds
    ScrollBar.vertical: ScrollBar {
        parent: root.parent
        x: mirrored ? 2 : (parent?.width ?? 0) - width - 2
        y: root.y
        height: root.height
    }

    Column {
        id: column
        width: parent.width
    }
}
