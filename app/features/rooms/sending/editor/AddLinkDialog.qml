import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// Asks for the address of a link on the selected words.
Dialog {
    id: root

    signal chosen(string address)

    objectName: "add-link"
    title: App.text("افزودن پیوند", "Add a link")
    onAboutToShow: address.clear()
    onAccepted: if (address.text.trim()) chosen(address.text.trim())

    contentItem: DialogColumn {
        TextField {
            id: address
            objectName: "add-link-address"
            width: parent.width
            focus: true
            label: App.text("آدرس", "Address")
            icon: "link_rounded"
            placeholderText: "https://"
            // The window is mirrored, so this aligns the address to the left.
            horizontalAlignment: TextInput.AlignRight
            inputMethodHints: Qt.ImhUrlCharactersOnly | Qt.ImhNoPredictiveText
            onAccepted: root.accept()
        }
    }
    footer: DialogButtonBox {
        Button {
            objectName: "add-link-confirm"
            text: App.text("تأیید", "Confirm")
            onClicked: root.accept()
        }
        Button {
            flat: true
            text: App.text("انصراف", "Cancel")
            onClicked: root.reject()
        }
    }
}
