import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Platform
import Palindorvex.PlatformKit
import Palindorvex.Connecting

// Tells the user right after connecting a messenger that it worked, and leads to adding the first chat. It fills
// the page.
//
//     MessengerConnected {
//         platform: detail.platform                     // of a MessengerDetail
//         onAddWanted: …
//         onLater: page.isNew = false
//     }
//
// For Instagram, which has no chats to add, `canAdd: false` leaves only the button that goes on.
FocusScope {
    id: root

    required property var platform
    property bool canAdd: true

    readonly property welcome words: Welcomes.of(platform)
    readonly property string messenger: platform.name
    readonly property real side: Math.max(Theme.gutter(Window.width), (width - 560) / 2)

    signal addWanted
    signal later

    focus: true

    Flickable {
        id: view
        anchors { top: parent.top; bottom: foot.top }
        width: parent.width
        contentHeight: Math.max(height, column.height)
        clip: true
        ScrollBar.vertical: ScrollBar { }

        Column {
            id: column
            x: root.side
            y: Math.max(0, (view.height - height) / 3)
            width: parent.width - 2 * x
            topPadding: 16
            bottomPadding: 24
            spacing: 10

            SuccessMark {
                width: parent.width
            }
            Label {
                width: parent.width
                text: root.words.heading
                font: Theme.font(26, 900)
                horizontalAlignment: Text.AlignHCenter
                wrapMode: Text.Wrap
                Accessible.role: Accessible.AlertMessage
                Accessible.name: text
            }
            Label {
                width: parent.width
                bottomPadding: 10
                text: root.words.nextStep
                font: Theme.font(14)
                color: Theme.onSurfaceVariant
                horizontalAlignment: Text.AlignHCenter
                lineHeight: 1.2
                wrapMode: Text.Wrap
            }
            PlatformSurface {
                objectName: root.messenger + "-connected-bot"
                width: parent.width

                Item {
                    width: parent.width
                    height: Math.max(avatar.height, names.height)

                    PlatformAvatar {
                        id: avatar
                        anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                        address: root.platform.avatarUrl
                        icon: root.words.isAccount ? "person_outline_rounded" : "smart_toy_outlined"
                        size: 48
                    }
                    Column {
                        id: names
                        anchors {
                            left: avatar.right
                            leftMargin: 12
                            right: state.left
                            rightMargin: 10
                            verticalCenter: parent.verticalCenter
                        }
                        spacing: 2

                        Label {
                            width: parent.width
                            text: root.words.name
                            font: Theme.font(15, 800)
                            maximumLineCount: 2
                            wrapMode: Text.Wrap
                            elide: Text.ElideRight
                        }
                        Label {
                            width: parent.width
                            visible: root.words.detail
                            text: App.leftToRight(root.words.detail)
                            font: Theme.font(13)
                            color: Theme.onSurfaceVariant
                            elide: Text.ElideRight
                        }
                    }
                    Chip {
                        id: state
                        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                        ink: PlatformDesign.success
                        color: Theme.alpha(PlatformDesign.success, 26)
                        icon: "check_circle_rounded"
                        text: App.text("وصل", "Connected")
                    }
                }
            }
        }
    }
    Rectangle {
        id: foot
        anchors { bottom: parent.bottom; bottomMargin: PageInsets.bottom }
        width: parent.width
        height: buttons.height + 24
        color: Theme.surface

        Divider {
            width: parent.width
        }
        Column {
            id: buttons
            x: root.side
            y: 12
            width: parent.width - 2 * x
            spacing: 4

            Button {
                objectName: root.messenger + (root.canAdd ? "-connected-add-chat" : "-connected-done")
                width: parent.width
                height: 52
                focus: true
                icon.name: root.canAdd ? "add_rounded" : "arrow_forward_rounded"
                text: root.canAdd ? root.words.addLabel : App.text("ادامه", "Continue")
                onClicked: root.canAdd ? root.addWanted() : root.later()
            }
            Button {
                objectName: root.messenger + "-connected-later"
                width: parent.width
                visible: root.canAdd
                flat: true
                text: App.text("بعدا", "Later")
                onClicked: root.later()
            }
        }
    }
}
