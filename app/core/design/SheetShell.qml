import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// The frame that the sheets of a conversation share: icon, title and close button above, the main action
// below, and a content that scrolls between them.
//
//     SheetShell { title: …; icon: "poll_outlined"; action: Button { width: parent.width; … } … }
Sheet {
    id: root

    property string icon
    property string subtitle
    // What stands at the end of the header in place of the close button.
    property Item trailing
    property alias action: actionPlace.data
    // The greatest height that the content can get. A list needs it, since it scrolls by itself.
    readonly property real room: highest - around
    readonly property real highest: Math.min(available, Math.round(0.92 * roomHeight))

    height: Math.min(highest, contentItem.contentHeight + around)
    topPadding: 8
    leftPadding: 20
    rightPadding: 20
    bottomPadding: footer.visible ? 0 : 20
    onTrailingChanged: if (trailing) trailing.parent = trailingPlace

    header: Item {
        implicitHeight: heading.height + 28 + (root.atBottom ? 12 : 0)

        Row {
            id: heading

            readonly property real endWidth: trailingPlace.visible ? trailingPlace.width : close.width

            anchors {
                left: parent.left
                right: parent.right
                bottom: parent.bottom
                leftMargin: 20
                rightMargin: root.trailing ? 16 : 12
                bottomMargin: 8
            }
            height: Math.max(40, texts.height)
            spacing: 12

            Rectangle {
                id: tile
                anchors.verticalCenter: parent.verticalCenter
                visible: root.icon
                width: 36
                height: 36
                radius: 11
                color: Theme.alpha(ChatTokens.accent, Theme.dark ? 30 : 20)

                AppIcon {
                    anchors.centerIn: parent
                    icon: root.icon
                    size: 20
                    color: ChatTokens.accent
                }
            }
            Column {
                id: texts
                anchors.verticalCenter: parent.verticalCenter
                width: parent.width - parent.endWidth - parent.spacing - (tile.visible ? tile.width + parent.spacing : 0)

                ChatLabel {
                    width: parent.width
                    look: ChatTokens.title
                    text: root.title
                    elide: Text.ElideRight
                    Accessible.role: Accessible.Heading
                }
                Label {
                    width: parent.width
                    visible: root.subtitle
                    text: root.subtitle
                    font: Theme.bodySmall
                    color: Theme.onSurfaceVariant
                    wrapMode: Text.Wrap
                }
            }
            Item {
                id: trailingPlace
                anchors.verticalCenter: parent.verticalCenter
                visible: root.trailing
                width: childrenRect.width
                height: childrenRect.height
            }
            ToolButton {
                id: close
                objectName: "sheet-close"
                anchors.verticalCenter: parent.verticalCenter
                visible: !root.trailing
                icon.name: "close"
                enabled: root.closePolicy !== Popup.NoAutoClose
                text: App.text("بستن", "Close")
                onClicked: root.close()
            }
        }
    }
    footer: Item {
        visible: actionPlace.children.length > 0
        implicitHeight: actionPlace.childrenRect.height + 36

        Divider {
            width: parent.width
            visible: root.height === root.highest
        }
        Item {
            id: actionPlace
            anchors { fill: parent; leftMargin: 20; rightMargin: 20; topMargin: 16; bottomMargin: 20 }
        }
    }
}
