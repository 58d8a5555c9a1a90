import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Home

// A messenger of the user: its account, its state, and the switch for sending.
Item {
    id: root

    required property messengerStateRow row

    readonly property color problem: row.tone < 0 ? "transparent" : FeedColors.tones[row.tone].accent

    signal switched(bool isOn)

    implicitHeight: body.implicitHeight

    Divider {
        anchors { left: parent.left; right: parent.right; margins: 20 }
    }
    T.AbstractButton {
        id: body
        anchors.fill: parent
        implicitHeight: implicitContentHeight + 24
        verticalPadding: 12
        leftPadding: mirrored ? 12 : 20
        rightPadding: mirrored ? 20 : 12
        text: root.row.name
        Accessible.name: root.row.spoken
        onClicked: Router.goNamed(root.row.route)

        background: Ink {
            control: body
            color: Theme.primary
            radius: 8
            ringDistance: -4
        }
        contentItem: Item {
            implicitHeight: Math.max(48, texts.height)

            MessengerFace {
                id: face
                anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                platform: root.row.key
                isSending: root.row.isSending
                dot: root.row.tone >= 0 ? root.problem : root.row.isSending ? Theme.success : Theme.tertiary
            }
            MessengerWords {
                id: texts
                anchors { left: face.right; leftMargin: 12; right: parent.right; rightMargin: 84; verticalCenter: parent.verticalCenter }
                row: root.row
                problem: root.problem
            }
            AppIcon {
                anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                icon: "chevron_right_rounded"
                size: 20
                color: Theme.onSurfaceVariant
            }
        }
    }
    Item {
        anchors { right: parent.right; rightMargin: 34; verticalCenter: parent.verticalCenter }
        width: 56
        height: 48

        ToolButton {
            anchors.centerIn: parent
            visible: root.row.needsReconnect
            icon.name: "refresh"
            text: App.text("اتصال مجدد", "Reconnect")
            onClicked: Router.goNamed(root.row.route)
        }
        ProgressRing {
            anchors.centerIn: parent
            width: 22
            height: 22
            stroke: 2.5
            visible: root.row.isBusy && !root.row.needsReconnect
            spinning: visible
            color: Theme.primary
        }
        Switch {
            id: sending
            objectName: "sending-" + root.row.key
            anchors.centerIn: parent
            padding: 0
            accent: Theme.success
            visible: !root.row.isBusy && !root.row.needsReconnect
            value: root.row.isSending
            onPicked: value => root.switched(value)
            ToolTip.text: root.row.isSending ? App.text("ارسال پیام فعال است", "Sending is enabled") : App.text("ارسال پیام متوقف است", "Sending is paused")
            ToolTip.visible: hovered && !down
            ToolTip.delay: 500
            Accessible.name: root.row.name + "، " + ToolTip.text
        }
    }
}
