import QtQuick
import Palindorvex.Core
import Palindorvex.Compose

// Switches that leave the chats' signatures, or their text replacements, out of one message. The owner keeps
// the choices:
//
//     MessageExtrasToggles { showSignature: …; applySignature: form.applySignature; onSignatureChanged: apply => form.applySignature = apply }
Column {
    id: root

    property bool showSignature
    property bool showReplacements
    property bool applySignature: true
    property bool applyReplacements: true

    signal signatureChanged(bool apply)
    signal replacementsChanged(bool apply)

    // The switches come with the first chat that needs them, above what the user may be about to press.
    Unfolding {
        width: parent.width
        bottomPadding: 8
        isOpen: root.showSignature

        OptionRow {
            objectName: "send-extras-signature"
            width: parent.width
            icon.name: "draw_outlined"
            text: App.text("افزودن امضای خودکار", "Add the chats' signature")
            explanation: App.text("خاموش: این پیام بدون امضای خودکار چت‌ها ارسال می‌شود", "Off: this message goes without its chats' automatic signature")
            value: root.applySignature
            isHighlighted: !value
            font: Theme.font(14, 600)
            onPicked: value => root.signatureChanged(value)
        }
    }
    Unfolding {
        width: parent.width
        bottomPadding: 8
        isOpen: root.showReplacements

        OptionRow {
            objectName: "send-extras-replacements"
            width: parent.width
            icon.name: "find_replace_rounded"
            text: App.text("اعمال جایگزینی متن", "Apply text replacements")
            explanation: App.text("خاموش: این پیام همان‌طور که نوشته‌اید، بدون جایگزینی‌های چت‌ها ارسال می‌شود", "Off: this message goes as written, without its chats' replacements")
            value: root.applyReplacements
            isHighlighted: !value
            font: Theme.font(14, 600)
            onPicked: value => root.replacementsChanged(value)
        }
    }
}
