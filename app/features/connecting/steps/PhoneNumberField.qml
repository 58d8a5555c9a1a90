import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// An input field for an Iranian mobile number. It accepts every way of writing one, and formats it for reading:
//
//     PhoneNumberField { width: parent.width; text: setup.phone; onTextChanged: setup.phone = text }
TextField {
    id: root

    readonly property bool mirrored: LayoutMirroring.enabled

    label: App.text("شماره موبایل", "Mobile number")
    placeholderText: "0912 123 4567"
    icon: "phone_rounded"
    validator: PhoneFormatter { }
    inputMethodHints: Qt.ImhDialableCharactersOnly | Qt.ImhNoPredictiveText
    // Phone numbers are written from the left, also in a mirrored window.
    horizontalAlignment: mirrored ? TextInput.AlignRight : TextInput.AlignLeft
    // A pasted number replaces the whole text.
    Keys.onPressed: event => event.matches(StandardKey.Paste) && selectAll()
}
