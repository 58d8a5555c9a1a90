import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Message

// A document that a press opens in the system's program for it.
CardButton {
    id: root

    required property MessageFile file

    // The buttons get a line of their own where there is little room.
    readonly property bool isNarrow: availableWidth < 340

    objectName: "document-open"
    implicitHeight: Math.max(72, (isNarrow ? 92 : 48) + 2 * padding)
    padding: 12
    radius: 14
    enabled: !file.isOpening
    Accessible.name: file.name
    onClicked: file.open()

    contentItem: Item {
        Rectangle {
            id: tile
            anchors.left: parent.left
            width: 48
            height: 48
            radius: 12
            color: Theme.primaryContainer

            AppIcon {
                anchors.centerIn: parent
                icon: "file"
                size: 24
                color: Theme.onPrimaryContainer
            }
        }
        Column {
            anchors {
                left: tile.right
                leftMargin: 12
                right: root.isNarrow ? parent.right : actions.left
                rightMargin: root.isNarrow ? 0 : 8
                verticalCenter: tile.verticalCenter
            }

            Label {
                width: parent.width
                text: App.leftToRight(root.file.name)
                font: Theme.font(14, 600)
                elide: Text.ElideMiddle
            }
            Label {
                width: parent.width
                text: App.text("برای باز کردن ضربه بزنید", "Tap to open")
                font: Theme.bodySmall
                color: Theme.onSurfaceVariant
                elide: Text.ElideRight
            }
        }
        Row {
            id: actions
            anchors.right: parent.right
            y: root.isNarrow ? parent.height - height : tile.y + (tile.height - height) / 2

            ToolButton {
                icon.name: "open_in_new_rounded"
                busy: root.file.isOpening
                text: App.text("باز کردن", "Open")
                onClicked: root.file.open()
            }
            ToolButton {
                objectName: "document-download"
                icon.name: "download_rounded"
                text: App.text("دانلود", "Download")
                onClicked: root.file.open()
            }
        }
    }
}
