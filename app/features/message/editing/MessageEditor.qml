import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Editor
import Palindorvex.Message

// The editor for the text of a sent message. Below the text stands why it can't be saved, or what it would replace.
FocusScope {
    id: root

    required property MessageEditing editing
    property alias editorHeight: field.editorHeight

    implicitHeight: column.height

    Column {
        id: column
        width: parent.width
        spacing: 12

        RichTextEditorWidget {
            id: field
            width: parent.width
            focus: true
            enabled: !root.editing.isSaving
            controller: root.editing.text
            hint: "متن خود را وارد کنید..."
            maxLength: root.editing.limit
            cutsOff: false
        }
        Notice {
            width: parent.width
            visible: text
            kind: Notice.Error
            text: root.editing.problem
        }
        Notice {
            objectName: "edit-warning"
            width: parent.width
            visible: text
            kind: Notice.Warning
            text: root.editing.warning
        }
    }
}
