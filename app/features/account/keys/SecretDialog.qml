import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// Shows the secret of a new key, which can't be shown again. The dialog closes only when the user says that they
// have kept it.
Dialog {
    id: root

    required property string secret

    maximumWidth: 480
    closePolicy: Popup.NoAutoClose
    // For the next key, the dialog must not open with the keyboard on this button: Enter would close it unread.
    onClosed: kept.focus = false
    title: App.text("کلید شما آماده است", "Your key is ready")

    contentItem: DialogColumn {
        spacing: 16

        Label {
            width: parent.width
            text: App.text("این کلید فقط همین یک بار نمایش داده می‌شود. آن را کپی کنید و در تنظیمات سایت یا افزونه بگذارید. اگر گمش کردید، باطلش کنید و کلید تازه بسازید.", "This key is shown only this once. Copy it into your site or plugin settings. If you lose it, revoke it and make a new one.")
            color: Theme.onSurfaceVariant
            lineHeight: 1.3
            wrapMode: Text.Wrap
        }
        CopyField {
            objectName: "secret"
            width: parent.width
            text: root.secret
            label: root.title
        }
    }
    footer: Item {
        implicitHeight: kept.height + 40

        Button {
            id: kept
            objectName: "secret-kept"
            anchors { left: parent.left; right: parent.right; leftMargin: 24; rightMargin: 24 }
            y: 16
            icon.name: "check"
            text: App.text("ذخیره کردم", "I saved it")
            onClicked: root.accept()
        }
    }
}
