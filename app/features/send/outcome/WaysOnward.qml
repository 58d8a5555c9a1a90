import QtQuick
import QtQuick.Controls
import QtQuick.Layouts
import Palindorvex.Core
import Palindorvex.Send

// Where the user can go from the outcome. A message that the service never got still waits in its form.
ActionRow {
    id: root

    required property SendController send
    required property SendingOutcome outcome

    readonly property bool isLost: outcome.isFinished && !outcome.isAccepted
    // Until the service names the message, the row only keeps its place: nothing moves when it shows.
    readonly property bool isKept: !outcome.isFinished && !outcome.messageId

    enabled: !isKept
    opacity: isKept ? 0 : 1

    Button {
        objectName: "sending-back-to-form"
        Layout.fillWidth: true
        visible: root.isLost
        icon.name: "edit"
        text: App.text("برگشت به پیام", "Back to the message")
        onClicked: root.send.returnToForm()
    }
    Button {
        objectName: "sending-messages"
        Layout.fillWidth: true
        visible: root.outcome.isFinished && !root.outcome.messageId
        outlined: root.isLost
        icon.name: "history"
        text: App.text("پیام ها", "Messages")
        onClicked: Router.goNamed("messages")
    }
    Button {
        objectName: "sending-view-message"
        Layout.fillWidth: true
        visible: root.isKept || root.outcome.messageId
        icon.name: "mail"
        text: App.text("مشاهده پیام", "View Message")
        onClicked: {
            root.send.dismissOutcome();
            Router.goNamed("message", { id: root.outcome.messageId });
        }
    }
    Button {
        objectName: "sending-new"
        Layout.fillWidth: true
        visible: root.isKept || root.outcome.isAccepted
        outlined: true
        icon.name: root.outcome.messageId ? "plus" : "edit"
        text: App.text("ارسال پیام جدید", "Send New Message")
        onClicked: root.send.startAnew()
    }
}
