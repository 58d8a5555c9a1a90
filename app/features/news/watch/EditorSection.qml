import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// A section of the watch editor. Beside its title there is room for a count and a button.
Card {
    id: root

    default property alias parts: column.data
    property alias title: heading.text
    property alias icon: sign.icon
    property alias tint: sign.tint
    // How many things are chosen and how many may be, such as "۳ از ۵".
    property alias count: counter.text
    property bool isOverfull
    property alias action: more.text

    signal triggered

    radius: 20

    Column {
        id: column
        width: parent.width
        spacing: 12

        Item {
            width: parent.width
            height: 36

            IconTile {
                id: sign
                anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                size: 32
            }
            Label {
                id: heading
                anchors {
                    left: sign.right
                    leftMargin: 12
                    right: ending.left
                    rightMargin: 8
                    verticalCenter: parent.verticalCenter
                }
                font: Theme.font(14, 900)
                elide: Text.ElideRight
                Accessible.role: Accessible.Heading
                Accessible.name: text
            }
            Row {
                id: ending
                anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                spacing: 4

                Label {
                    id: counter
                    anchors.verticalCenter: parent.verticalCenter
                    visible: text
                    font: Theme.font(12, 700)
                    color: root.isOverfull ? Theme.error : Theme.onSurfaceVariant
                }
                Button {
                    id: more
                    anchors.verticalCenter: parent.verticalCenter
                    implicitHeight: 36
                    visible: text
                    flat: true
                    onClicked: root.triggered()
                }
            }
        }
    }
}
