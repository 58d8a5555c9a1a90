import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Home

// A notice from the service. The user may close it for good.
Rectangle {
    id: root

    required property noticeRow row

    readonly property toneColors look: FeedColors.tones[row.tone]

    // Whether the card has room for the button beside its text.
    readonly property bool isBroad: width >= 720
    readonly property real actionHeight: action.visible && !isBroad ? action.height + 8 : 0

    signal dismissed

    implicitHeight: Math.max(36, content.height) + actionHeight + 24
    radius: 16
    color: look.fill
    border.color: look.border

    IconTile {
        id: tile
        anchors { left: parent.left; leftMargin: 14; top: parent.top; topMargin: 12 }
        size: 36
        radius: 18
        color: Theme.alpha(root.look.accent, 36)
        icon: root.row.icon
        tint: root.look.ink
    }
    Column {
        id: content
        anchors {
            left: tile.right
            leftMargin: 12
            right: closing.left
            // Beside the text, the button needs room that the text leaves free.
            rightMargin: root.isBroad && action.visible ? action.width + 16 : 8
            top: parent.top
            topMargin: 12
        }
        spacing: 2

        Label {
            width: parent.width
            visible: text
            text: root.row.title
            font: Theme.font(14, 800)
            color: root.look.ink
            wrapMode: Text.Wrap
        }
        Label {
            width: parent.width
            topPadding: root.row.title ? 0 : 7
            text: root.row.body
            font: Theme.font(14, root.row.title ? 400 : 600)
            color: root.look.ink
            lineHeight: 1.1
            wrapMode: Text.Wrap
        }
    }
    Button {
        id: action
        anchors {
            left: tile.right
            leftMargin: root.isBroad ? content.width + 20 : 12
            top: parent.top
            topMargin: root.isBroad ? (root.height - height) / 2 : content.height + 20
        }
        implicitHeight: 36
        visible: root.row.action && root.row.target
        accent: root.look.accent
        accentInk: "white"
        font: Theme.font(13, 800)
        text: root.row.action
        onClicked: DashLinks.open(root.row.target)
    }
    ToolButton {
        id: closing
        objectName: "closeNotice"
        anchors { right: parent.right; rightMargin: 6; top: parent.top; topMargin: root.isBroad ? (root.height - height) / 2 : 10 }
        width: visible ? implicitWidth : 0
        visible: root.row.dismissKey
        icon.name: "close"
        icon.width: 18
        icon.color: root.look.ink
        text: App.text("بستن", "Close")
        onClicked: root.dismissed()
    }
}
