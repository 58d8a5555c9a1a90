import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// The title of a group of destinations, with a line to the end of the row.
Item {
    property alias text: title.text

    implicitHeight: Math.max(28, title.implicitHeight + 10)

    Label {
        id: title
        anchors { left: parent.left; leftMargin: 14; bottom: parent.bottom; bottomMargin: 3 }
        font: Theme.font(11, 700)
        color: Theme.onSurfaceVariant
        Accessible.role: Accessible.Heading
    }
    Divider {
        anchors { left: title.right; leftMargin: 10; right: parent.right; rightMargin: 4; verticalCenter: title.verticalCenter }
    }
}
