import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Support

// A file that was sent with a message. A press opens it with the program that the system has for it.
T.AbstractButton {
    id: root

    required property attachmentRow file
    property color tint
    property color ink
    property bool busy

    objectName: "file:" + file.id
    implicitWidth: name.width + 78
    implicitHeight: 46
    enabled: !busy
    text: file.name
    Accessible.name: App.text("باز کردن %1", "Open %1").arg(file.name) + "، " + file.size

    background: Rectangle {
        radius: 10
        color: Theme.alpha(root.tint, 32)

        Ink {
            anchors.fill: parent
            control: root
            color: root.tint
            radius: parent.radius
        }
    }
    contentItem: Item {
        AppIcon {
            id: kind
            anchors { left: parent.left; leftMargin: 10; verticalCenter: parent.verticalCenter }
            icon: root.file.icon
            size: 22
            color: root.tint
        }
        Column {
            anchors { left: kind.right; leftMargin: 8; verticalCenter: parent.verticalCenter }

            Label {
                id: name
                width: Math.max(60, Math.min(Math.ceil(implicitWidth), 110))
                text: App.leftToRight(root.file.name)
                font: Theme.font(12, 700)
                color: root.ink
                elide: Text.ElideMiddle
                Accessible.ignored: true
            }
            Label {
                anchors.left: parent.left
                text: root.file.size
                font: Theme.font(10)
                color: Theme.alpha(root.ink, 190)
                Accessible.ignored: true
            }
        }
        AppIcon {
            anchors { right: parent.right; rightMargin: 10; verticalCenter: parent.verticalCenter }
            visible: !root.busy
            icon: "download_rounded"
            size: 18
            color: root.tint
        }
        ProgressRing {
            anchors { right: parent.right; rightMargin: 10; verticalCenter: parent.verticalCenter }
            visible: root.busy
            width: 18
            height: 18
            stroke: 2
            spinning: visible
            color: root.tint
        }
    }
}
