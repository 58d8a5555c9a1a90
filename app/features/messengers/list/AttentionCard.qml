import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Messengers

// A messenger that doesn't work, with the reason, what the user misses meanwhile, and a button that helps.
Rectangle {
    id: root

    required property messengerOverview row

    readonly property bool isWide: width - 32 >= 640

    objectName: "platform-attention-" + row.key
    implicitHeight: (isWide ? Math.max(words.height, button.height) : words.height + 12 + button.height) + 32
    radius: 16
    color: Theme.alpha(PlatformDesign.error, 12)
    border.width: 1
    border.color: Theme.alpha(PlatformDesign.error, 70)

    MessengerLogo {
        id: logo
        anchors { left: parent.left; leftMargin: 16 }
        y: 16
        messenger: root.row.key
    }
    Column {
        id: words
        anchors {
            left: logo.right
            leftMargin: 12
            right: root.isWide ? button.left : parent.right
            rightMargin: 16
        }
        y: root.isWide ? (root.height - height) / 2 : 16
        spacing: 4

        Label {
            width: parent.width
            text: root.row.name + ": " + root.row.status
            font: Theme.font(15, 800)
            color: PlatformDesign.error
            wrapMode: Text.Wrap
        }
        Label {
            width: parent.width
            visible: text && text !== root.row.status
            text: root.row.reason
            font: Theme.font(13)
            lineHeight: 1.15
            wrapMode: Text.Wrap
        }
        Label {
            width: parent.width
            visible: text
            text: root.row.consequence
            font: Theme.font(13)
            color: Theme.onSurfaceVariant
            lineHeight: 1.15
            wrapMode: Text.Wrap
        }
    }
    Button {
        id: button
        objectName: "platform-action-" + root.row.key
        anchors { right: parent.right; rightMargin: 16 }
        y: root.isWide ? (root.height - height) / 2 : words.y + words.height + 12
        width: root.isWide ? implicitWidth : root.width - 32
        icon.name: root.row.actionIcon
        text: root.row.action
        Accessible.name: text + "، " + root.row.name
        onClicked: Router.goNamed(root.row.key)
    }
}
