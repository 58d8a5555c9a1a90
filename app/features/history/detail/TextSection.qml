import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.History
import Palindorvex.Message

// The section with the message's text. While it is being edited, the editor stands in its place.
SectionCard {
    id: root

    required property MessagePage page

    readonly property MessageEditing editing: page.editing

    icon: "notes_rounded"
    title: App.text("متن پیام", "Message")

    action: Button {
        id: edit
        objectName: "editMessage"
        visible: !root.editing.isOpen
        enabled: !root.page.editObstacle
        flat: true
        horizontalPadding: 8
        icon.name: "edit"
        text: App.text("ویرایش", "Edit")
        Accessible.description: tip.text
        onClicked: root.page.edit()

        // A disabled button doesn't notice the pointer, so its parent does that for the tooltip.
        HoverHandler {
            id: pointer
            parent: edit.parent
        }
        ToolTip {
            id: tip
            visible: pointer.hovered && edit.visible
            delay: 500
            text: root.page.editObstacle || App.text("ویرایش متن این پیام", "Edit this message's text")
        }
    }

    QuoteBlock {
        width: parent.width
        visible: !!row.text
        row: root.page.quoted
    }
    MessageText {
        width: parent.width
        visible: !root.editing.isOpen && count > 0
        blocks: root.page.text
    }
    Label {
        width: parent.width
        visible: !root.editing.isOpen && !root.page.message.content.trim()
        text: root.page.message.preview || App.text("این پیام متنی نداره.", "This message has no text.")
        font.pixelSize: 14
        font.italic: true
        color: Theme.onSurfaceVariant
    }
    Loader {
        width: parent.width
        active: root.editing.isOpen
        visible: active
        onLoaded: item.forceActiveFocus()
        // When the editor closes, the keyboard goes back to the button that opened it.
        onActiveChanged: if (!active && activeFocus) edit.forceActiveFocus()
        sourceComponent: FocusScope {
            implicitHeight: column.height

            // Scrolls the whole editor into sight, with its buttons.
            IntoSight { }
            Column {
                id: column
                width: parent.width
                spacing: 12

                MessageEditor {
                    width: parent.width
                    focus: true
                    editing: root.editing
                    editorHeight: 232
                }
                Row {
                    id: answers
                    width: parent.width
                    spacing: 10

                    Button {
                        objectName: "cancelEdit"
                        width: (answers.width - answers.spacing) / 2
                        outlined: true
                        accent: Theme.onSurface
                        edge: Theme.outline
                        enabled: !root.editing.isSaving
                        text: App.text("انصراف", "Cancel")
                        onClicked: root.editing.close()
                    }
                    Button {
                        objectName: "saveEdit"
                        width: (answers.width - answers.spacing) / 2
                        enabled: !root.editing.problem
                        busy: root.editing.isSaving
                        icon.name: "check"
                        text: App.text("ذخیره‌ی تغییرات", "Save changes")
                        onClicked: root.editing.save()
                    }
                }
            }
        }
    }
}
