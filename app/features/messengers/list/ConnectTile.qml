import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Messengers

// A messenger that can be connected, with the way in which it is connected.
Card {
    id: root

    required property messengerOverview row

    // Whether the tile stacks its contents. In a narrow window it is a row instead.
    readonly property bool isTall: Window.width >= 600
    readonly property real logoSize: isTall ? 36 : 40

    implicitWidth: 230
    implicitHeight: isTall ? logoSize + 10 + method.height + 16 + connect.height + 2 * padding
                           : Math.max(logoSize, name.height + 2 + method.height) + 2 * padding
    padding: isTall ? 16 : 12

    MessengerLogo {
        id: logo
        anchors.left: parent.left
        y: root.isTall ? 0 : (parent.height - height) / 2
        messenger: root.row.key
        size: root.logoSize
    }
    Label {
        id: name
        anchors {
            left: logo.right
            leftMargin: 12
            right: root.isTall ? parent.right : connect.left
            rightMargin: 8
        }
        y: root.isTall ? (logo.height - height) / 2 : 0
        text: root.row.name
        font: Theme.font(15, 700)
        maximumLineCount: 1
        elide: Text.ElideRight
    }
    Label {
        id: method
        anchors {
            left: root.isTall ? logo.left : name.left
            right: root.isTall ? parent.right : name.right
            top: root.isTall ? logo.bottom : name.bottom
            topMargin: root.isTall ? 10 : 2
        }
        text: root.row.method
        font: Theme.font(12)
        color: Theme.onSurfaceVariant
        lineHeight: 1.15
        wrapMode: Text.Wrap
    }
    Button {
        id: connect
        objectName: "platform-action-" + root.row.key
        anchors.right: parent.right
        y: root.isTall ? parent.height - height : (parent.height - height) / 2
        width: root.isTall ? parent.width : implicitWidth
        horizontalPadding: root.isTall ? 20 : 12
        outlined: true
        icon.name: root.row.actionIcon
        text: root.row.action
        Accessible.name: text + "، " + root.row.name
        onClicked: Router.goNamed(root.row.key)
    }
}
