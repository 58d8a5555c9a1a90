import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Connecting

// A chat that was found by its address, and what stands between it and the bot.
PlatformSurface {
    id: root

    required property ClassicChatAdding adding

    readonly property var chat: adding.found

    objectName: "classic-chat-found"

    Column {
        width: parent.width
        spacing: 12

        Item {
            width: parent.width
            height: state.height

            AppIcon {
                id: sign
                anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                icon: "check_circle_outlined"
                size: 18
                color: PlatformDesign.success
            }
            Label {
                id: state
                anchors { left: sign.right; leftMargin: 8; right: parent.right }
                text: App.text("چت شناسایی شد", "Chat discovered")
                font: Theme.font(13, 700)
                color: PlatformDesign.success
                Accessible.role: Accessible.AlertMessage
                Accessible.name: text + ": " + root.chat.title
            }
        }
        Label {
            width: parent.width
            text: root.chat.title
            font: Theme.font(17, 800)
            wrapMode: Text.Wrap
        }
        ChatCapabilities {
            width: parent.width
            canSend: root.chat.canSend
            canReceive: root.chat.canReceive
            role: root.chat.role
        }
        Repeater {
            model: root.adding.obstacles

            PanelNote {
                required property string modelData

                width: parent.width
                text: SetupTexts.display(modelData)
            }
        }
        Button {
            objectName: "classic-add-found"
            width: parent.width
            busy: root.adding.busy.includes("add")
            enabled: root.adding.canAddFound && !root.adding.isBusy
            icon.name: "add_rounded"
            text: root.chat.alreadyExists ? App.text("افزوده‌شده", "Already added")
                                            : App.text("افزودن", "Add")
            onClicked: root.adding.addFound()
        }
    }
}
