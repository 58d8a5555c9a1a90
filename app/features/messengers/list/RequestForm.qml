import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Messengers

Column {
    id: root

    required property MessengerRequest request

    signal canceled

    objectName: "platform-request-form"
    spacing: 12
    Component.onCompleted: wish.forceActiveFocus()

    TextArea {
        id: wish
        objectName: "platform-request-input"
        width: parent.width
        enabled: !root.request.isSending
        label: App.text("چه پلتفرمی نیاز دارید؟", "Which platform do you need?")
        placeholderText: App.text("نام پلتفرم و نحوه استفاده موردنظرتان را توضیح دهید...", "Describe the platform and how you would use it...")
        // The space keeps the line of the error free, so that the buttons don't move when there is one.
        help: " "
        error: root.request.wishError || root.request.error
        text: root.request.wish
        onTextChanged: root.request.wish = text

        CharacterLimit {
            field: wish
            most: 4900
        }
    }
    Flow {
        width: parent.width
        spacing: 8

        Button {
            objectName: "platform-request-submit"
            busy: root.request.isSending
            icon.name: "send"
            text: App.text("ثبت درخواست", "Submit request")
            Accessible.name: busy ? App.text("در حال ثبت درخواست", "Submitting request") : text
            onClicked: root.request.submit()
        }
        Button {
            objectName: "platform-request-cancel"
            flat: true
            enabled: !root.request.isSending
            text: App.text("انصراف", "Cancel")
            onClicked: root.canceled()
        }
    }
    // A screen reader doesn't read the error below the field by itself.
    Item {
        visible: wish.error
        Accessible.role: Accessible.AlertMessage
        Accessible.name: wish.error
    }
}
