import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit

// Greets a chat that was just added.
//
//     ChatAdded { width: parent.width; heading: …; chat: adding.added; fallback: kind.title }
Column {
    id: root

    required property string heading
    required property var chat
    // What it is called without a title.
    required property string fallback
    property color tint: Theme.primary

    readonly property string title: chat.title.trim()

    topPadding: 24
    bottomPadding: 24
    spacing: 10

    SuccessMark {
        width: parent.width
    }
    Label {
        width: parent.width
        text: root.heading
        font: Theme.font(26, 900)
        horizontalAlignment: Text.AlignHCenter
        wrapMode: Text.Wrap
        Accessible.role: Accessible.AlertMessage
        Accessible.name: text
    }
    Label {
        width: parent.width
        visible: root.title
        text: SetupTexts.display(App.text("«%1» اضافه شد", "“%1” was added").arg(root.title))
        font: Theme.font(14, 600)
        horizontalAlignment: Text.AlignHCenter
        wrapMode: Text.Wrap
    }
    Label {
        width: parent.width
        bottomPadding: 10
        text: root.chat.canSend ? App.text("از حالا می توانید به آن پیام بفرستید.", "You can send " +
                                                                                    "messages to it from " +
                                                                                    "now on.")
                                : SetupTexts.display(root.chat.cannotSendReason)
        visible: text
        font: Theme.font(14)
        color: Theme.onSurfaceVariant
        horizontalAlignment: Text.AlignHCenter
        wrapMode: Text.Wrap
    }
    PlatformSurface {
        width: parent.width

        Item {
            width: parent.width
            height: Math.max(face.height, name.height)

            Rectangle {
                id: face
                anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                width: 44
                height: 44
                radius: 22
                color: root.tint

                Label {
                    anchors.centerIn: parent
                    // A character may take two places.
                    text: Array.from(root.title)[0] ?? "?"
                    font: Theme.font(18, 800)
                    color: "white"
                    Accessible.ignored: true
                }
            }
            Label {
                id: name
                anchors {
                    left: face.right
                    leftMargin: 12
                    right: done.left
                    rightMargin: 10
                    verticalCenter: parent.verticalCenter
                }
                text: SetupTexts.display(root.title || root.fallback)
                font: Theme.font(15, 800)
                maximumLineCount: 2
                wrapMode: Text.Wrap
                elide: Text.ElideRight
            }
            AppIcon {
                id: done
                anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                icon: "check_circle_rounded"
                size: 24
                color: PlatformDesign.success
            }
        }
    }
}
