import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Message

// Changes the text of a sent message, or its caption.
FormSheet {
    id: root

    required property message subject

    objectName: "edit-message"
    icon: "edit_rounded"
    title: App.text("ویرایش پیام", "Edit message")
    isChanged: editing.isChanged
    canSubmit: !editing.problem
    submit: () => editing.save()
    submitIcon: "save_rounded"
    submitText: App.text("ذخیره و ویرایش", "Save and edit")
    cancelText: App.text("انصراف", "Cancel")
    onAboutToShow: editing.open(subject)
    onVisibleChanged: if (visible) editor.forceActiveFocus()

    MessageEditing {
        id: editing
    }
    MessageEditor {
        id: editor
        width: parent.width
        editing: editing
        editorHeight: Math.max(110, Math.min(230, (root.parent?.height ?? 0) - 190))
    }
}
