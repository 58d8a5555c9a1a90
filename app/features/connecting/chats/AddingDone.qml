import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Connecting

// The chats that were just added, with buttons to add another one or to finish.
StepKeyboard {
    id: root

    required property ChatAdding adding
    required property bool isOfBot
    required property real side

    isOn: true
    onEntered: bar.step.finished()

    Flickable {
        anchors { top: parent.top; bottom: foot.top }
        width: parent.width
        contentHeight: column.height
        clip: true
        ScrollBar.vertical: ScrollBar { }

        Column {
            id: column
            x: root.side
            width: parent.width - 2 * x
            bottomPadding: 24

            ChatAdded {
                width: parent.width
                heading: root.adding.success
                chats: root.adding.added
                fallback: root.isOfBot ? App.text("چت", "Chat") : App.text("کانال", "Channel")
                tint: root.isOfBot ? "#F59E0B" : "#F47B20"
                areOfBot: root.isOfBot
                haveRegistered: root.adding.haveRegistered
            }
            Notice {
                width: parent.width
                visible: !root.isOfBot
                text: App.text("ایتا فقط پیام می فرستد. کانال ایتا می تواند مقصد ارسال خودکار باشد، نه منبع آن.",
                               "Eitaa only sends. An Eitaa channel can be an AutoSend destination, not a source.")
            }
        }
    }
    Rectangle {
        id: foot
        anchors.bottom: parent.bottom
        width: parent.width
        height: 75
        color: Theme.surface

        Divider {
            width: parent.width
        }
        StepBar {
            id: bar
            x: root.side
            y: 12
            width: parent.width - 2 * x
            isForm: false
            step: FlowStep {
                next: App.text("تمام", "Done")
                nextIcon: "check_rounded"
                side: root.isOfBot ? App.text("افزودن چت دیگر", "Add another chat")
                                   : App.text("افزودن کانال دیگر", "Add another channel")
                sideIcon: "add_rounded"
                onFinished: Router.goBack()
                onTurnedAside: root.adding.restart()
            }
        }
    }
}
