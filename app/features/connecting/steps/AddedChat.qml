import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Connecting

// One chat that was just added. For a bot's chat, it also shows what the bot may do there.
PlatformSurface {
    id: root

    required property var chat
    // The name to show for a chat without a title.
    required property string fallback
    property color tint: Theme.primary
    property bool isOfBot

    readonly property string title: chat.title.trim()
    readonly property string limit: !chat.canSend ? chat.cannotSendReason
        : isOfBot && !chat.canReceive ? chat.cannotReceiveReason : ""

    Column {
        width: parent.width
        spacing: 12

        Item {
            width: parent.width
            height: Math.max(face.height, names.height)

            Rectangle {
                id: face
                anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                width: 44
                height: 44
                radius: 22
                color: root.tint

                Label {
                    anchors.centerIn: parent
                    text: App.firstCharacter(root.title) || "?"
                    font: Theme.font(18, 800)
                    color: "white"
                    Accessible.ignored: true
                }
            }
            Column {
                id: names
                anchors {
                    left: face.right
                    leftMargin: 12
                    right: done.left
                    rightMargin: 10
                    verticalCenter: parent.verticalCenter
                }
                spacing: 2

                Label {
                    width: parent.width
                    text: SetupTexts.display(root.title || root.fallback)
                    font: Theme.font(15, 800)
                    maximumLineCount: 2
                    wrapMode: Text.Wrap
                    elide: Text.ElideRight
                }
                Label {
                    width: parent.width
                    visible: root.isOfBot && root.chat.username
                    text: App.leftToRight("@" + root.chat.username.replace(/^@/, ""))
                    font: Theme.font(12)
                    color: Theme.onSurfaceVariant
                    elide: Text.ElideRight
                }
            }
            AppIcon {
                id: done
                anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                icon: "check_circle_rounded"
                size: 24
                color: PlatformDesign.success
            }
        }
        ChatCapabilities {
            width: parent.width
            visible: root.isOfBot
            canSend: root.chat.canSend
            canReceive: root.chat.canReceive
            role: root.chat.role
        }
        Notice {
            width: parent.width
            visible: text
            kind: Notice.Warning
            text: SetupTexts.display(root.limit)
        }
    }
}
