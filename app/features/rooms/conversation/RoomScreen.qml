import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Rooms

// The page of one room.
FocusScope {
    id: root

    required property real roomId

    readonly property RoomController room: App.watch(root, "roomControllerProvider")
    readonly property bool hasFailed: room.loading.error && !room.loading.isRunning

    focus: true

    Component.onCompleted: room.open(roomId)

    InTurn {
        anchors.fill: parent
        focus: true
        content: root.room.isKnown ? conversation : root.hasFailed ? failed : null
        skeleton: loading
    }

    Component {
        id: conversation
        FocusScope {
            focus: true

            ConversationView {
                id: view
                anchors { left: parent.left; right: details.left; top: parent.top; bottom: parent.bottom }
                focus: true
                room: root.room
            }
            Binding {
                target: view.header
                property: "isWide"
                value: root.width >= 1100
            }
            Loader {
                id: details
                anchors.right: parent.right
                width: active ? 320 : 0
                height: parent.height
                active: view.header.isWide && view.header.isDetailed
                sourceComponent: RoomDetails {
                    room: root.room.room
                    onEditWanted: view.header.edit()
                    onClosed: {
                        view.write();
                        view.header.isDetailed = false;
                    }
                }
            }
        }
    }
    Component {
        id: loading
        FocusScope {
            RoomHeaderSkeleton {
                id: waiting
                width: parent.width
            }
            ConversationSkeleton {
                anchors { fill: parent; topMargin: waiting.height }
            }
        }
    }
    Component {
        id: failed
        FocusScope {
            RoomHeaderSkeleton {
                width: parent.width
                isEmpty: true
            }
            ErrorState {
                anchors.centerIn: parent
                icon: root.room.loading.isGone ? "forum_rounded" : "cloudOff"
                title: root.room.loading.isGone ? App.text("اتاق چت پیدا نشد", "Room not found") : App.text("اتاق باز نشد", "Couldn't open the room")
                text: root.room.loading.isGone ? App.text("این اتاق حذف شده یا دیگر در دسترس نیست", "It was deleted, or you can't reach it any more") : root.room.loading.error
                onRetry: root.room.load()
            }
        }
    }
}
