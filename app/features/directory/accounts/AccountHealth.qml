import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Directory

// How the link to an account is doing, what is wrong with it, and the ways out.
//
//     AccountHealth { width: parent.width; account: page.account; order: order; onReconnectWanted: … }
Column {
    id: root

    required property accountState account
    required property MessengerOrder order

    readonly property string messenger: order.messenger

    signal reconnectWanted

    spacing: 14

    Item {
        width: parent.width
        height: Math.max(48, state.height)

        readonly property color ink: PlatformDesign.tones[root.account.status.tone]

        AppIcon {
            id: sign
            anchors { left: parent.left; verticalCenter: parent.verticalCenter }
            icon: root.account.icon
            size: 20
            color: parent.ink
        }
        Column {
            id: state
            anchors {
                left: sign.right
                leftMargin: 10
                right: check.left
                rightMargin: 4
                verticalCenter: parent.verticalCenter
            }

            Label {
                objectName: root.messenger + "-account-status"
                width: parent.width
                text: root.account.status.label
                font: Theme.font(13, 700)
                color: state.parent.ink
                wrapMode: Text.Wrap
            }
            PanelNote {
                width: parent.width
                text: root.account.checkedAt
            }
        }
        ToolButton {
            id: check
            objectName: root.messenger + "-check-connection"
            anchors { right: parent.right; rightMargin: -8; verticalCenter: parent.verticalCenter }
            implicitWidth: 48
            implicitHeight: 48
            icon { name: "refresh"; width: 18; height: 18 }
            text: App.text("بررسی اتصال", "Check connection")
            busy: root.order.task === "check"
            enabled: !root.order.isBusy
            onClicked: root.order.check()
        }
    }
    PanelNote {
        width: parent.width
        text: root.account.problem
    }
    Notice {
        width: parent.width
        visible: text
        kind: Notice.Warning
        icon: "hourglass_empty_rounded"
        text: root.account.advice
    }
    Button {
        objectName: root.messenger + "-open-reconnect"
        width: parent.width
        visible: text
        enabled: !root.order.isBusy
        outlined: true
        icon.name: root.messenger === "instagram" ? "login_rounded" : "link_rounded"
        text: root.account.reconnect
        onClicked: root.reconnectWanted()
    }
    Button {
        objectName: root.messenger + "-retry-check"
        width: parent.width
        visible: text
        busy: root.order.task === "check"
        enabled: !root.order.isBusy
        outlined: true
        icon.name: "refresh"
        text: root.account.checkAgain
        onClicked: root.order.check()
    }
    Button {
        objectName: root.messenger + "-contact-support"
        width: parent.width
        visible: root.account.needsSupport
        outlined: true
        icon.name: "support_agent_rounded"
        text: App.text("تماس با پشتیبانی", "Contact support")
        onClicked: Router.goNamed("tickets")
    }
}
