import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// Takes an Iranian mobile number, however it is written or pasted, and shows it as people read it:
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
    // A number begins at the left in every language.
    horizontalAlignment: mirrored ? TextInput.AlignRight : TextInput.AlignLeft
    // A pasted number takes the place of whatever was there.
    Keys.onPressed: event => event.matches(StandardKey.Paste) && selectAll()
}
