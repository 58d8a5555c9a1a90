import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Connecting
import Palindorvex.Scenes

// Explains that a chat registers itself with the bot when somebody sends /start in it.
PlatformSurface {
    id: root

    required property ChatAdding adding
    // Whether a small picture of the sent command stands beside the texts.
    property bool hasPicture

    Column {
        width: parent.width
        spacing: 12

        Label {
            width: parent.width
            text: root.adding.words.startTitle
            font: Theme.font(14, 800)
            wrapMode: Text.Wrap
        }
        Item {
            width: parent.width
            height: Math.max(texts.height, picture.visible ? picture.height : 0)

            Column {
                id: texts
                anchors.left: parent.left
                width: parent.width - (picture.visible ? picture.width + 12 : 0)
                spacing: 8

                Label {
                    width: parent.width
                    text: App.text("این دستور را داخل همان چت بفرستید، بعد دکمه پایین را بزنید.",
                                   "Send this command inside that same chat, then tap the button below.")
                    font: Theme.font(13, 600)
                    lineHeight: 1.2
                    wrapMode: Text.Wrap
                }
                StepLead {
                    width: parent.width
                    text: root.adding.words.startWarning
                }
            }
            TelegramScenePlayer {
                id: picture
                anchors.right: parent.right
                width: 120
                visible: root.hasPicture
                still: true
                brand: root.adding.brand
                controller: SceneController { moves: root.adding.startedChat }
            }
        }
        GuideCopyField {
            width: parent.width
            label: App.text("کپی دستور", "Copy command")
            value: "/start"
        }
        StepLead {
            width: parent.width
            text: App.text("بعد از شناسایی چت، می‌توانید این پیام را پاک کنید.",
                           "Once the chat is found, you can delete this message.")
        }
    }
}
