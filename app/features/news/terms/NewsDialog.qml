import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// A dialog with its icon beside the title.
Dialog {
    id: root

    property string icon
    property color tint: Theme.primary

    maximumWidth: 568

    header: Item {
        implicitHeight: Math.max(sign.height, heading.height) + 24

        IconTile {
            id: sign
            anchors { left: parent.left; leftMargin: 24; bottom: parent.bottom }
            icon: root.icon
            tint: root.tint
            size: 40
        }
        Label {
            id: heading
            anchors {
                left: sign.right
                leftMargin: 12
                right: parent.right
                rightMargin: 24
                verticalCenter: sign.verticalCenter
            }
            text: root.title
            font: Theme.font(16, 900)
            wrapMode: Text.Wrap
            Accessible.role: Accessible.Heading
            Accessible.name: text
        }
    }
}
