import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Auth

StepKeyboard {
    id: root

    required property AuthForm form

    readonly property string error: form.phoneError
    readonly property color success: "#11C68A"

    implicitHeight: column.implicitHeight
    isOn: !form.isCodeStep

    Column {
        id: column
        width: parent.width
        spacing: 8

        Label {
            width: parent.width
            text: App.text("شماره موبایل", "Mobile number")
            font: Theme.font(14, 700)
        }
        Rectangle {
            width: parent.width
            height: 64
            radius: 18
            color: Theme.surface
            border.width: root.error || root.form.isPhoneValid ? 1.6 : 1
            border.color: root.error ? Theme.error : root.form.isPhoneValid ? root.success : input.activeFocus ? Theme.focus : Theme.outline
            // A number reads from the left in every language.
            LayoutMirroring.enabled: false
            LayoutMirroring.childrenInherit: true

            TextInput {
                id: input
                objectName: "phone"
                anchors.fill: parent
                anchors.leftMargin: 18
                anchors.rightMargin: 56
                focus: true
                activeFocusOnTab: true
                text: root.form.phone
                validator: PhoneFormatter {}
                readOnly: root.form.isSendingCode
                font.family: "Dana"
                font.pixelSize: 22
                font.weight: Font.Bold
                font.letterSpacing: 1.2
                color: Theme.onSurface
                selectionColor: Theme.alpha(Theme.primary, 80)
                selectedTextColor: Theme.onSurface
                selectByMouse: true
                clip: true
                horizontalAlignment: TextInput.AlignLeft
                verticalAlignment: TextInput.AlignVCenter
                inputMethodHints: Qt.ImhDialableCharactersOnly
                Accessible.role: Accessible.EditableText
                Accessible.name: App.text("شماره موبایل", "Mobile number")
                Accessible.description: root.error || placeholder.text

                onTextChanged: root.form.phone = text
                onAccepted: root.form.submitPhone()
                // Selects the old number before a new one is pasted, so that the new one replaces it.
                Keys.onPressed: event => event.matches(StandardKey.Paste) && selectAll()

                FieldDirection {
                    field: input
                }
                Text {
                    id: placeholder
                    anchors.verticalCenter: parent.verticalCenter
                    visible: !input.text && !input.preeditText
                    text: "0912 345 6789"
                    font: input.font
                    color: Theme.onSurfaceVariant
                }
            }
            AppIcon {
                anchors.right: parent.right
                anchors.rightMargin: 18
                anchors.verticalCenter: parent.verticalCenter
                visible: root.form.isPhoneValid
                icon: "check_circle_rounded"
                size: 26
                color: root.success
                Accessible.ignored: false
                Accessible.name: App.text("شماره موبایل", "Mobile number")
            }
            ToolButton {
                objectName: "clearPhone"
                anchors.right: parent.right
                anchors.rightMargin: 10
                anchors.verticalCenter: parent.verticalCenter
                visible: input.text && !root.form.isPhoneValid
                icon.name: "close_rounded"
                text: App.text("پاک کردن", "Clear")
                onClicked: input.clear()
            }
        }
        Label {
            objectName: "phoneError"
            width: parent.width
            visible: root.error
            text: root.error
            font: Theme.bodySmall
            color: Theme.error
            wrapMode: Text.Wrap
            Accessible.role: Accessible.AlertMessage
            Accessible.name: text
        }
    }
}
