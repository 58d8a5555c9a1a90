import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.AutoReply

// The tile of a messenger, with the state of its automatic replies.
T.AbstractButton {
    id: root

    required property autoReplyMessengerRow row
    required property int index

    readonly property bool isInviting: row.isReady && hovered
    readonly property color tone: [Theme.onSurfaceVariant, ReplyColors.amber, Theme.primary, Theme.success][row.tone]

    objectName: "auto-reply-platform-" + row.platform
    implicitHeight: 78
    padding: 16
    text: row.name
    scale: isInviting ? 1.015 : 1
    Accessible.description: row.status

    Behavior on scale {
        SoftAnimation { duration: Theme.duration(150) }
    }

    background: Rectangle {
        radius: 16
        color: Theme.surfaceContainerHighest
        border.width: root.row.isReady ? 1.4 : 1
        border.color: root.isInviting ? Theme.primary : root.row.isReady ? Theme.alpha(Theme.primary, 90) : Theme.outline

        Ink {
            anchors.fill: parent
            control: root
            color: Theme.primary
            radius: parent.radius
        }
    }
    contentItem: Item {
        opacity: root.row.isReady ? 1 : 0.6

        IconTile {
            id: logo
            anchors { left: parent.left; verticalCenter: parent.verticalCenter }
            size: 44
            messenger: root.row.platform
        }
        Column {
            anchors { left: logo.right; leftMargin: 12; right: arrow.left; rightMargin: 8; verticalCenter: parent.verticalCenter }
            spacing: 4

            Label {
                width: parent.width
                text: root.text
                font: Theme.font(15, 800)
                elide: Text.ElideRight
                Accessible.ignored: true
            }
            Row {
                anchors.left: parent.left
                spacing: 6

                Rectangle {
                    anchors.verticalCenter: parent.verticalCenter
                    width: 7
                    height: 7
                    radius: 3.5
                    color: root.tone
                }
                Label {
                    text: root.row.status
                    font: Theme.font(12, 700)
                    color: Theme.readable(root.tone)
                    Accessible.ignored: true
                }
            }
        }
        AppIcon {
            id: arrow
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            visible: root.row.isReady
            icon: "arrow_forward_rounded"
            size: 20
            color: Theme.primary
            transform: Translate {
                x: root.isInviting ? (arrow.LayoutMirroring.enabled ? -3 : 3) : 0

                Behavior on x {
                    SoftAnimation { duration: Theme.duration(150) }
                }
            }
        }
    }
}
