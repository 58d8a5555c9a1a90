import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Connecting
import Palindorvex.Messengers

// The chats that were just added, with a button to add another one.
Column {
    id: root

    required property ChatAdding adding

    signal closed
    signal nextWanted

    width: parent?.width ?? 0
    Component.onCompleted: Qt.callLater(done.forceActiveFocus)

    ChatAdded {
        width: parent.width
        heading: root.adding.success
        chats: root.adding.added
        fallback: App.text("چت", "Chat")
        areOfBot: true
        haveRegistered: root.adding.haveRegistered
    }
    PlatformSetupActions {
        width: parent.width

        Button {
            id: done
            objectName: "classic-chat-done"
            text: App.text("تمام", "Done")
            onClicked: root.closed()
        }
        Button {
            objectName: "classic-add-another"
            outlined: true
            text: App.text("افزودن چت دیگر", "Add another chat")
            onClicked: root.nextWanted()
        }
    }
}
