import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit

// The head of a PlatformChatBrowser, with its title and the button that closes it.
Item {
    id: root

    property string messenger
    property string title
    property string subtitle
    // Whether the head is smaller, so that a low window has room for the chats.
    readonly property bool isCompact: Window.height < 500

    signal closed

    implicitHeight: column.height

    Column {
        id: column
        anchors { left: parent.left; leftMargin: 20; right: parent.right; rightMargin: 8 }
        topPadding: root.isCompact ? 10 : 20

        Item {
            width: parent.width
            height: Math.max(42, title.height) + (root.isCompact ? 8 : 14)

            Rectangle {
                id: tile
                anchors.left: parent.left
                width: 42
                height: 42
                radius: 12
                color: PlatformDesign.fill

                PlatformBrandIcon {
                    anchors.centerIn: parent
                    messenger: root.messenger
                    size: 24
                }
            }
            Label {
                id: title
                anchors {
                    left: tile.right
                    leftMargin: 12
                    right: close.left
                    rightMargin: 8
                    verticalCenter: tile.verticalCenter
                }
                text: root.title
                font: Theme.font(16, 800)
                wrapMode: Text.Wrap
                Accessible.role: Accessible.Heading
            }
            ToolButton {
                id: close
                objectName: "chat-browser-close"
                anchors { right: parent.right; verticalCenter: tile.verticalCenter }
                icon { name: "close"; width: 21; height: 21 }
                text: App.text("بستن فهرست چت‌های قابل افزودن", "Close chat browser")
                onClicked: root.closed()
            }
        }
        Label {
            width: parent.width - 12
            visible: text && !root.isCompact
            bottomPadding: 18
            text: root.subtitle
            font: Theme.font(12)
            color: Theme.onSurfaceVariant
            lineHeight: 1.15
            wrapMode: Text.Wrap
        }
    }
}
