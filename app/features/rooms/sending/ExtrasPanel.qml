import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Rooms

// Switches the signatures and the text replacements of the room's chats on or off, for the next message alone.
Popup {
    id: root

    required property RoomComposer composer

    objectName: "extras-panel"
    width: 300
    padding: 12
    closePolicy: Popup.CloseOnEscape | Popup.CloseOnPressOutsideParent
    // The panel takes the keyboard only when it is not in a text: whoever writes can go on writing.
    onAboutToShow: focus = !parent.Window.activeFocusItem?.cursorRectangle

    contentItem: Column {
        spacing: 4

        Label {
            width: parent.width
            leftPadding: 8
            rightPadding: 8
            text: App.text("فقط برای این پیام", "Only for this message")
            font: Theme.font(14, 700)
            wrapMode: Text.Wrap
            Accessible.role: Accessible.Heading
        }
        ChatLabel {
            width: parent.width
            leftPadding: 8
            rightPadding: 8
            bottomPadding: 4
            look: ChatTokens.caption
            text: App.text("پیام بعدی دوباره طبق تنظیم اتاق ارسال می‌شود.", "The next one goes out by the room's setting again.")
            wrapMode: Text.Wrap
        }
        ExtrasRow {
            objectName: "extras-signature"
            width: parent.width
            icon.name: "draw_outlined"
            text: App.text("امضای خودکار", "Automatic signature")
            isAvailable: root.composer.hasSignature
            isChosen: root.composer.applySignature
            isOwn: root.composer.hasOwnSignature
            onPicked: value => root.composer.applySignature = value
        }
        ExtrasRow {
            objectName: "extras-replacements"
            width: parent.width
            icon.name: "find_replace_rounded"
            text: App.text("جایگزینی متن", "Text replacement")
            isAvailable: root.composer.hasReplacements
            isChosen: root.composer.applyReplacements
            isOwn: root.composer.hasOwnReplacements
            onPicked: value => root.composer.applyReplacements = value
        }
        Button {
            objectName: "extras-reset"
            anchors.left: parent.left
            visible: root.composer.hasOwnExtras
            flat: true
            icon.name: "undo_rounded"
            text: App.text("برگشت به تنظیم اتاق", "Back to the room's setting")
            onClicked: root.composer.resetExtras()
        }
        Item {
            width: parent.width
            height: 9

            Divider {
                anchors.verticalCenter: parent.verticalCenter
                width: parent.width
            }
        }
        Item {
            width: parent.width
            height: note.height

            AppIcon {
                id: sign
                anchors { left: parent.left; leftMargin: 8 }
                icon: "info"
                size: 16
            }
            ChatLabel {
                id: note
                anchors { left: sign.right; leftMargin: 8; right: parent.right; rightMargin: 8 }
                look: ChatTokens.caption
                text: App.text("امضا و جایگزینی هر چت را در صفحه پیام‌رسان همان چت تنظیم کنید.", "Set each chat's signature and replacements on the page of its messenger.")
                wrapMode: Text.Wrap
            }
        }
    }
}
