import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Auth

// A notice that tells what went wrong. It has a button when something can be done about it.
Item {
    id: root

    required property var notice
    signal actionClicked

    readonly property bool isShown: !!notice.title
    readonly property color accent: Theme[notice.color] ?? Theme.primary

    implicitHeight: isShown ? box.height : 0
    visible: implicitHeight > 0
    clip: true

    Behavior on implicitHeight {
        NumberAnimation {
            duration: Theme.duration(200)
            easing.type: Easing.OutCubic
        }
    }

    Rectangle {
        id: box
        objectName: "notice"
        width: parent.width
        height: words.height + 28
        radius: 16
        color: Theme.alpha(root.accent, Theme.dark ? 26 : 16)
        border.color: Theme.alpha(root.accent, 60)
        Accessible.role: Accessible.AlertMessage
        Accessible.name: root.notice.title
        Accessible.description: root.notice.text

        Rectangle {
            id: badge
            anchors.left: parent.left
            anchors.leftMargin: 14
            y: 14
            width: 38
            height: 38
            radius: 19
            color: Theme.alpha(root.accent, 32)

            AppIcon {
                anchors.centerIn: parent
                icon: root.notice.icon
                size: 20
                color: root.accent
            }
        }
        Column {
            id: words
            anchors.left: badge.right
            anchors.leftMargin: 12
            anchors.right: parent.right
            anchors.rightMargin: 14
            y: 14
            spacing: 4

            Text {
                width: parent.width
                text: root.notice.title
                font: Theme.font(14, 700)
                color: Theme.onSurface
                wrapMode: Text.Wrap
                horizontalAlignment: Text.AlignLeft
            }
            Text {
                width: parent.width
                text: root.notice.text
                textFormat: Text.PlainText
                font: Theme.font(13)
                color: Theme.onSurfaceVariant
                wrapMode: Text.Wrap
                lineHeight: 1.1
                horizontalAlignment: Text.AlignLeft
            }
            Button {
                objectName: "noticeAction"
                anchors.left: parent.left
                anchors.leftMargin: -leftPadding
                visible: text
                flat: true
                text: root.notice.action
                accent: root.accent
                onClicked: root.actionClicked()
            }
        }
    }
}
