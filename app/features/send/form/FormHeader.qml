import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Send

// The page's title, and the note that a draft is back.
Column {
    id: root

    required property SendController send

    Label {
        width: parent.width
        text: App.text("ارسال پیام جدید", "Send New Message")
        font: Theme.font(24, 800)
        Accessible.role: Accessible.Heading
    }
    Item {
        width: parent.width
        height: root.send.isDraftRestored ? note.height + 14 : 0
        visible: height > 0
        clip: true

        Behavior on height {
            NumberAnimation { duration: Theme.duration(250); easing.type: Easing.OutCubic }
        }
        DraftNote {
            id: note
            y: 14
            width: parent.width
            text: root.send.draftNote
            onDiscarded: root.send.discardDraft()
            onClosed: root.send.closeDraftNote()
        }
    }
}
