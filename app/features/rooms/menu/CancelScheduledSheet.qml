import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Message
import Palindorvex.Rooms

// Asks the user before a scheduled message is cancelled.
SheetShell {
    id: root

    required property message subject

    title: App.text("لغو زمان‌بندی", "Cancel this send")
    icon: "cancel_schedule_send_rounded"
    maximumWidth: 420
    // The sheet may have been left by its other button, which would get the next Enter.
    onAboutToShow: decline.focus = true

    action: Row {
        id: answers
        width: parent.width
        spacing: 12

        Button {
            id: decline
            objectName: "cancel-decline"
            width: (answers.width - answers.spacing) / 3
            outlined: true
            accent: Theme.onSurface
            edge: Theme.outline
            text: App.text("انصراف", "Keep it")
            onClicked: root.reject()
        }
        Button {
            objectName: "cancel-confirm"
            width: (answers.width - answers.spacing) * 2 / 3
            accent: ChatTokens.danger
            icon.name: "cancel_schedule_send_rounded"
            text: App.text("بله، لغو شود", "Yes, cancel it")
            onClicked: root.accept()
        }
    }

    Rectangle {
        anchors.horizontalCenter: parent.horizontalCenter
        width: time.width + 52
        height: time.height + 16
        visible: time.text
        radius: 16
        color: Theme.alpha(ChatTokens.warning, Theme.dark ? 30 : 18)

        AppIcon {
            anchors { left: parent.left; leftMargin: 15; verticalCenter: parent.verticalCenter }
            icon: "schedule_rounded"
            size: 14
            color: ChatTokens.warning
        }
        Label {
            id: time
            anchors { left: parent.left; leftMargin: 37; verticalCenter: parent.verticalCenter }
            text: MessageMenus.plannedFor(root.subject)
            font: Theme.font(12, 700)
            color: Theme.readable(ChatTokens.warning)
        }
    }
    ChatLabel {
        width: parent.width
        look: ChatTokens.caption
        text: App.text("این کار بازگشت‌پذیر نیست.", "This can't be undone.")
        horizontalAlignment: Text.AlignHCenter
        wrapMode: Text.Wrap
    }
}
