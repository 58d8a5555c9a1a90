import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Compose
import Palindorvex.Message
import Palindorvex.Send

// Switches for what the chosen chats do to the message: split it, sign it or replace words in it. They come and
// go with the chats, so they stand below the list of chats, where they move no chat that is about to be ticked.
Unfolding {
    id: root

    required property SendController send
    required property ComposeForm form

    readonly property bool hasHint: form.captionHint && send.applySignature

    isOpen: send.poll.isEmpty && (form.isLong || form.hasSignature || form.hasReplacements || hasHint)
    bottomPadding: 8

    Unfolding {
        width: parent.width
        bottomPadding: 8
        isOpen: root.form.isLong

        SplitLongToggle {
            width: parent.width
            hasFile: !root.send.attachments.isEmpty
            value: root.send.splitLong
            onPicked: value => root.send.splitLong = value
        }
    }
    MessageExtrasToggles {
        width: parent.width
        showSignature: root.form.hasSignature
        showReplacements: root.form.hasReplacements
        applySignature: root.send.applySignature
        applyReplacements: root.send.applyReplacements
        onSignatureChanged: apply => root.send.applySignature = apply
        onReplacementsChanged: apply => root.send.applyReplacements = apply
    }
    Unfolding {
        width: parent.width
        bottomPadding: 8
        isOpen: root.hasHint

        Item {
            width: parent.width
            height: hint.height

            AppIcon {
                id: mark
                anchors.left: parent.left
                icon: "info"
                size: 16
                color: Theme.onSurfaceVariant
            }
            Label {
                id: hint
                anchors { left: mark.right; leftMargin: 8; right: parent.right }
                text: root.form.captionHint
                font: Theme.bodySmall
                color: Theme.onSurfaceVariant
                wrapMode: Text.Wrap
            }
        }
    }
}
