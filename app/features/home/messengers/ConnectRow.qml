import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core

T.AbstractButton {
    id: root

    implicitHeight: 66
    text: App.text("اتصال پیام‌رسان جدید", "Connect a messenger")
    onClicked: Router.goNamed("platforms")

    background: Item {
        Divider {
            width: parent.width
        }
        Ink {
            anchors.fill: parent
            control: root
            color: Theme.primary
            radius: 16
            ringDistance: -4
        }
    }
    contentItem: Item {
        Rectangle {
            id: tile
            anchors { left: parent.left; leftMargin: 20; verticalCenter: parent.verticalCenter }
            width: 42
            height: 42
            radius: 12
            color: Theme.primaryContainer

            AppIcon {
                anchors.centerIn: parent
                icon: "add_rounded"
                size: 22
                color: Theme.primary
            }
        }
        Label {
            anchors { left: tile.right; leftMargin: 12; right: parent.right; rightMargin: 20; verticalCenter: parent.verticalCenter }
            text: root.text
            font: Theme.font(15, 700)
            color: Theme.primary
            elide: Text.ElideRight
        }
    }
}
