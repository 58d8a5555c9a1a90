import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Messengers

// Shows whether an account is connected, what is wrong, and buttons that help:
//
//     AccountHealth { width: parent.width; account: page.account; tasks: tasks; onReconnectWanted: … }
Column {
    id: root

    required property accountState account
    required property MessengerTasks tasks

    readonly property string messenger: tasks.messenger

    signal reconnectWanted

    spacing: 14

    PanelHealth {
        width: parent.width
        tasks: root.tasks
        status: root.account.status
        icon: root.account.icon
        checkedAt: root.account.checkedAt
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
        enabled: !root.tasks.isBusy
        outlined: true
        icon.name: root.messenger === "instagram" ? "login_rounded" : "link_rounded"
        text: root.account.reconnect
        onClicked: root.reconnectWanted()
    }
    Button {
        objectName: root.messenger + "-retry-check"
        width: parent.width
        visible: text
        busy: root.tasks.task === "check"
        enabled: !root.tasks.isBusy
        outlined: true
        icon.name: "refresh"
        text: root.account.checkAgain
        onClicked: root.tasks.check()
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
