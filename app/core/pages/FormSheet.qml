import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// A form over the page. It stays open until the service has taken it, shows why when it refuses, and asks
// before something that was written is thrown away. While it saves, its content takes no input: what would be
// written then is not in what was sent, and would go with the sheet.
//
//     FormSheet {
//         id: form
//         title: App.text("نام اتاق", "The room's name")
//         onAboutToShow: name.text = room.name       // a binding would take back what is being written
//         isChanged: name.text !== room.name
//         canSubmit: name.text.trim()
//         submit: () => room.rename(name.text)       // a Q_INVOKABLE that returns a QmlTask with its Outcome
//
//         TextField { id: name; width: parent.width; label: …; onAccepted: form.save() }
//     }
GuardedSheet {
    id: root

    property bool canSubmit: true
    required property var submit
    property string submitText: App.text("ذخیره", "Save")
    property string submitIcon: "check"
    // The words on a button that leaves the form. Without them, there is none.
    property string cancelText

    readonly property alias isSaving: saving.isRunning
    // Why the form was refused. A form that knows the reason itself binds this, and forgets the reason on
    // `refusalClosed`.
    property string refusal: saving.refusal

    signal refusalClosed

    function save() { if (canSubmit) saving.start(); }
    // Takes the reason of a refusal away, once the user has changed what it was about.
    function forgetRefusal() { saving.refusal = ""; }

    isHeld: isSaving
    onAboutToShow: saving.reset()

    action: Column {
        width: parent.width
        spacing: 12

        Notice {
            width: parent.width
            visible: text
            kind: Notice.Error
            text: root.refusal
            isClosable: true
            onClosed: {
                root.forgetRefusal();
                root.refusalClosed();
            }
        }
        Row {
            id: answers
            width: parent.width
            spacing: 10
            // The main button stands last, but Tab leads from the text to it first.
            layoutDirection: Qt.RightToLeft

            Button {
                objectName: "submit"
                width: cancel.visible ? cancel.width : answers.width
                enabled: root.canSubmit
                busy: root.isSaving
                icon.name: root.submitIcon
                text: root.submitText
                onClicked: root.save()
            }
            Button {
                id: cancel
                objectName: "cancel"
                width: (answers.width - answers.spacing) / 2
                visible: text
                enabled: !root.isSaving
                outlined: true
                accent: Theme.onSurface
                edge: Theme.outline
                text: root.cancelText
                onClicked: root.leave()
            }
        }
    }

    Saving {
        id: saving
        submit: root.submit
        onDone: root.accept()
    }
    Binding {
        target: root.contentItem
        property: "enabled"
        value: !root.isSaving
    }
}
