import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Editor
import Palindorvex.Style

Dialog {
    id: root

    required property RichTextController controller

    function submit() { if (form.submit(textField.text, addressField.text)) root.close() }

    objectName: "linkDialog"
    implicitWidth: Math.min(400, parent.width - 48)
    margins: 24
    padding: 20
    topPadding: 16
    bottomPadding: 20
    onAboutToShow: form.begin(controller)
    onClosed: destroy()
    onVisibleChanged: if (visible) (form.text ? addressField : textField).forceActiveFocus()

    readonly property LinkForm form: LinkForm { }

    header: Item {
        implicitHeight: 56

        Rectangle {
            id: badge
            anchors { left: parent.left; leftMargin: 20; bottom: parent.bottom }
            width: 34
            height: 34
            radius: 8
            color: Theme.alpha(Theme.primary, 15)

            AppIcon {
                anchors.centerIn: parent
                icon: "link_rounded"
                size: 18
                color: Theme.primary
            }
        }
        Label {
            anchors { left: badge.right; leftMargin: 10; verticalCenter: badge.verticalCenter }
            text: "درج لینک"
            font: Theme.font(16, 800)
            Accessible.role: Accessible.Heading
        }
        ToolButton {
            anchors { right: parent.right; rightMargin: 12; verticalCenter: badge.verticalCenter }
            icon.name: "close_rounded"
            icon.width: 20
            icon.height: 20
            Accessible.name: "بستن"
            onClicked: root.close()
        }
    }
    footer: null
    background: PopupSurface {
        radius: 16
    }

    contentItem: Column {
        spacing: 14

        TextField {
            id: textField
            objectName: "linkText"
            width: parent.width
            label: "متن نمایشی"
            placeholderText: "مثلاً: کلیک کنید"
            text: root.form.text
            error: root.form.textError
            onAccepted: root.submit()
        }
        TextField {
            id: addressField
            objectName: "linkAddress"
            width: parent.width
            label: "آدرس لینک (URL)"
            icon: "language_rounded"
            placeholderText: "https://example.com"
            error: root.form.addressError
            validator: NoBlanks { }
            // The window is mirrored, so this is the left, where addresses begin.
            horizontalAlignment: TextInput.AlignRight
            inputMethodHints: Qt.ImhUrlCharactersOnly | Qt.ImhNoPredictiveText
            onAccepted: root.submit()
        }
        Row {
            id: answers
            width: parent.width
            topPadding: 4
            spacing: 10
            // As in a FormSheet, Tab leads to the main button first.
            layoutDirection: Qt.RightToLeft

            Button {
                objectName: "linkSubmit"
                width: (answers.width - answers.spacing) / 2
                icon.name: "link_rounded"
                icon.width: 16
                icon.height: 16
                text: "درج لینک"
                onClicked: root.submit()
            }
            Button {
                objectName: "linkCancel"
                width: (answers.width - answers.spacing) / 2
                outlined: true
                text: "انصراف"
                onClicked: root.close()
            }
        }
    }
}
